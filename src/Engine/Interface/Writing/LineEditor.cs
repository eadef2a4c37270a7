namespace Pawstead.Engine;

/// <summary>A line of text while it is written: letters, caret and selection.</summary>
public sealed class LineEditor
{
    string text = "";

    /// <summary>The last syllable still takes letters.</summary>
    bool unfinished;

    /// <summary>Setting it puts the caret behind the text.</summary>
    public string Text
    {
        get => text;
        set
        {
            (text, unfinished) = (value, false);
            Caret = Other = value.Length;
        }
    }

    public int Caret { get; private set; }

    /// <summary>The end of the selection where the caret is not.</summary>
    public int Other { get; private set; }

    /// <summary>The most characters. 0 knows no limit.</summary>
    public int Limit { get; set; }
    public bool DigitsOnly { get; set; }

    public int From => Math.Min(Caret, Other);
    public int To => Math.Max(Caret, Other);
    public string Selected => text[From..To];

    public void Type(char letter, bool hangul)
    {
        if (!Fits(letter))
            return;
        var korean = hangul ? Hangul.OnKey(letter) : letter;
        if (hangul && unfinished && Caret == Other && Caret > 0 && korean != letter)
        {
            var (first, second) = Hangul.Join(text[Caret - 1], korean);
            if (second == null || !IsFull)
                Replace(Caret - 1, Caret, second == null ? $"{first}" : $"{first}{second}");
        }
        else
            Insert($"{korean}");
        unfinished = korean != letter;
    }

    /// <summary>Puts a text in the place of the selection, as far as it fits.</summary>
    public void Insert(string added)
    {
        added = string.Concat(added.Where(Fits));
        if (Limit > 0)
            added = added[..Math.Clamp(Limit - text.Length + To - From, 0, added.Length)];
        Replace(From, To, added);
    }

    public void EraseBack(bool word)
    {
        if (Caret != Other)
            Replace(From, To, "");
        else if (unfinished && !word && Caret > 0 && Hangul.WithoutLast(text[Caret - 1]) is { } rest)
        {
            Replace(Caret - 1, Caret, $"{rest}");
            unfinished = true;
        }
        else if (Caret > 0)
            Replace(word ? WordBefore : Caret - 1, Caret, "");
    }

    public void EraseForwards(bool word)
    {
        if (Caret != Other)
            Replace(From, To, "");
        else if (Caret < text.Length)
            Replace(Caret, word ? WordAfter : Caret + 1, "");
    }

    public void MoveBack(bool word, bool select) => MoveTo(Caret != Other && !select ? From : word ? WordBefore : Caret - 1, select);
    public void MoveForwards(bool word, bool select) => MoveTo(Caret != Other && !select ? To : word ? WordAfter : Caret + 1, select);

    public void MoveTo(int place, bool select)
    {
        Caret = Math.Clamp(place, 0, text.Length);
        if (!select)
            Other = Caret;
        unfinished = false;
    }

    public void SelectAll() => (Other, Caret, unfinished) = (0, text.Length, false);

    bool IsFull => Limit > 0 && text.Length >= Limit;

    int WordBefore
    {
        get
        {
            var at = Caret;
            while (at > 0 && text[at - 1] == ' ') at--;
            while (at > 0 && text[at - 1] != ' ') at--;
            return at;
        }
    }

    int WordAfter
    {
        get
        {
            var at = Caret;
            while (at < text.Length && text[at] != ' ') at++;
            while (at < text.Length && text[at] == ' ') at++;
            return at;
        }
    }

    bool Fits(char letter) => DigitsOnly ? char.IsAsciiDigit(letter) : !char.IsControl(letter) && !char.IsSurrogate(letter);

    void Replace(int from, int to, string added)
    {
        text = string.Concat(text.AsSpan(0, from), added, text.AsSpan(to));
        Caret = Other = from + added.Length;
        unfinished = false;
    }
}
