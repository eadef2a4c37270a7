using System.Runtime.InteropServices;
using SDL;

namespace Pawstead.Desktop;

/// <summary>The language that the player has chosen for his system.</summary>
static unsafe class SystemLanguage
{
    public static Language Find()
    {
        int count;
        var wishes = SDL3.SDL_GetPreferredLocales(&count);
        if (wishes == null)
            return Language.Other;
        var first = count > 0 ? Marshal.PtrToStringUTF8((nint)wishes[0]->language) : null;
        SDL3.SDL_free(wishes);
        return Of(first);
    }

    public static Language Of(string? code) => code switch
    {
        "ko" => Language.Korean,
        "ja" => Language.Japanese,
        _ => Language.Other,
    };
}
