using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>How players of a scene reach each other, by writing and by speaking.</summary>
static class Talk
{
    public static void Add_Talk(this Canvas canvas)
    {
        var chat = canvas.World.Make(nameof(Chat)).Add<Chat>();
        canvas.Group().Sized(360, 206).At(Side.BottomLeft, 16, 200).With(out chat.window);
        chat.window.chat = chat;
        canvas.World.Make("Voices").Add<Corvane_Voice_Controller>();
    }
}
