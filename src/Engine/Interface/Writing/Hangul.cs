namespace Pawstead.Engine;

/// <summary>
/// Builds Korean syllables from the letters of a keyboard, where no input method of the system does it.
/// A syllable is a lead, a vowel and perhaps a tail.
/// </summary>
public static class Hangul
{
    const string Keys = "qwertyuiopasdfghjklzxcvbnmQWERTOP";
    const string Letters = "ㅂㅈㄷㄱㅅㅛㅕㅑㅐㅔㅁㄴㅇㄹㅎㅗㅓㅏㅣㅋㅌㅊㅍㅠㅜㅡㅃㅉㄸㄲㅆㅒㅖ";
    const string Leads = "ㄱㄲㄴㄷㄸㄹㅁㅂㅃㅅㅆㅇㅈㅉㅊㅋㅌㅍㅎ";
    const string Vowels = "ㅏㅐㅑㅒㅓㅔㅕㅖㅗㅘㅙㅚㅛㅜㅝㅞㅟㅠㅡㅢㅣ";
    const string Tails = "\0ㄱㄲㄳㄴㄵㄶㄷㄹㄺㄻㄼㄽㄾㄿㅀㅁㅂㅄㅅㅆㅇㅈㅊㅋㅌㅍㅎ";
    const char First = '가', Last = '힣';

    /// <summary>Each letter that two others make, with these two.</summary>
    static readonly string[] doubles =
    [
        "ㅘㅗㅏ", "ㅙㅗㅐ", "ㅚㅗㅣ", "ㅝㅜㅓ", "ㅞㅜㅔ", "ㅟㅜㅣ", "ㅢㅡㅣ",
        "ㄳㄱㅅ", "ㄵㄴㅈ", "ㄶㄴㅎ", "ㄺㄹㄱ", "ㄻㄹㅁ", "ㄼㄹㅂ", "ㄽㄹㅅ", "ㄾㄹㅌ", "ㄿㄹㅍ", "ㅀㄹㅎ", "ㅄㅂㅅ",
    ];

    /// <summary>The Korean letter on a key, told by the Latin letter it types. Other characters stay as they are.</summary>
    public static char OnKey(char typed)
    {
        var at = Keys.IndexOf(typed);
        if (at < 0)
            at = Keys.IndexOf(char.ToLowerInvariant(typed));
        return at < 0 ? typed : Letters[at];
    }

    /// <summary>What stands in the text when a letter follows the unfinished syllable: one character, or two.</summary>
    public static (char First, char? Second) Join(char before, char letter)
    {
        if (!Vowels.Contains(letter) && !Leads.Contains(letter))
            return (before, letter);
        var (lead, vowel, tail) = TakeApart(before);
        if (Leads.Contains(letter))
            return lead != 0 && vowel != 0 && Follows(tail, letter) is { } end ? (Syllable(lead, vowel, end), null) : (before, letter);
        if (tail != 0)
        {
            // The new vowel takes the last consonant along.
            var (stays, goes) = Split(tail);
            return goes == 0
                ? (Syllable(lead, vowel, '\0'), Syllable(tail, letter, '\0'))
                : (Syllable(lead, vowel, stays), Syllable(goes, letter, '\0'));
        }
        if (vowel == 0)
            return lead != 0 ? (Syllable(lead, letter, '\0'), null) : (before, letter);
        return Merge(vowel, letter) is { } both ? (lead != 0 ? Syllable(lead, both, '\0') : both, null) : (before, letter);
    }

    /// <summary>The unfinished syllable without its last letter, or none when it was the only one.</summary>
    public static char? WithoutLast(char syllable)
    {
        var (lead, vowel, tail) = TakeApart(syllable);
        if (tail != 0)
            return Syllable(lead, vowel, Split(tail) is (var stays, not '\0') ? stays : '\0');
        if (vowel != 0 && Split(vowel) is (var first, not '\0'))
            return lead != 0 ? Syllable(lead, first, '\0') : first;
        return lead != 0 && vowel != 0 ? lead : null;
    }

    static char? Follows(char tail, char letter) =>
        tail != 0 ? Merge(tail, letter) : Tails.Contains(letter) ? letter : null;

    static char? Merge(char first, char second)
    {
        foreach (var entry in doubles)
            if (entry[1] == first && entry[2] == second)
                return entry[0];
        return null;
    }

    static (char First, char Second) Split(char letter)
    {
        foreach (var entry in doubles)
            if (entry[0] == letter)
                return (entry[1], entry[2]);
        return (letter, '\0');
    }

    static char Syllable(char lead, char vowel, char tail) =>
        (char)(First + (Leads.IndexOf(lead) * Vowels.Length + Vowels.IndexOf(vowel)) * Tails.Length + Tails.IndexOf(tail));

    static (char Lead, char Vowel, char Tail) TakeApart(char character)
    {
        if (character is < First or > Last)
            return (Leads.Contains(character) ? character : '\0', Vowels.Contains(character) ? character : '\0', '\0');
        var number = character - First;
        return (Leads[number / Tails.Length / Vowels.Length], Vowels[number / Tails.Length % Vowels.Length], Tails[number % Tails.Length]);
    }
}
