/*
 * Checks how keys become text and how text becomes lines. LineEditor is tested alone for Korean
 * syllables and erasing, then through an input field in a running world with limit, selection,
 * clipboard and submit. TextLayout is tested through its runs, which are pieces of the source text
 * with a start, a length, a look and a place.
 */
using Pawstead.Engine;

namespace Pawstead.Tests;

public class Writing
{
    /// <summary>
    /// In "dkssud" the first s closes 안 and the second opens 녕. A consonant first joins as a tail
    /// and moves on when a vowel follows, so "rkqt" is 값 until the l turns it into 갑시. Capitals
    /// without a letter of their own count as small ones, as A does in the last case.
    /// </summary>
    [Theory]
    [InlineData("dkssud", "안녕")]
    [InlineData("sork rkqtdl ajrdj", "내가 값이 먹어")]
    [InlineData("rkqtl", "갑시")] // the second half of a double tail goes along
    [InlineData("Rhc", "꽃")]
    [InlineData("dhkd", "왕")]
    [InlineData("dnpd dml", "웽 의")]
    [InlineData("ekfrdl ekfrl", "닭이 달기")]
    [InlineData("dlTdj dlTj", "있어 이써")]
    [InlineData("gEk ghRk", "ㅎ따 호까")]
    [InlineData("rkEk", "가따")] // no syllable ends in this letter
    [InlineData("zzz hk", "ㅋㅋㅋ ㅘ")]
    [InlineData("AhswlTK1!", "몬지싸1!")]
    public void Latin_keys_write_Korean(string keys, string text)
    {
        var line = new LineEditor();
        foreach (var key in keys)
            line.Type(key, hangul: true);
        Assert.Equal(text, line.Text);
    }

    [Fact]
    public void An_unfinished_syllable_is_taken_back_letter_by_letter()
    {
        var line = new LineEditor();
        foreach (var key in "dhkfrr")
            line.Type(key, hangul: true);
        var seen = new List<string>();
        // Six keys gave 왉ㄱ, and this takes the loose ㄱ away. What is left no longer counts as
        // being written, so the next keys start a new syllable.
        line.EraseBack(word: false);
        foreach (var key in "ekfr")
            line.Type(key, hangul: true);
        // 닭 goes back by one letter at a time: 달, 다, ㄷ. The fifth step removes 왉 whole, because it
        // was finished before.
        for (var i = 0; i < 5; i++)
        {
            seen.Add(line.Text);
            line.EraseBack(word: false);
        }
        Assert.Equal(["왉닭", "왉달", "왉다", "왉ㄷ", "왉"], seen);
        Assert.Equal("", line.Text);
    }

    [Fact]
    public void A_field_is_edited_as_everywhere()
    {
        var world = new World();
        var field = world.Canvas().Input("Name").Wide(300);
        var ends = 0;
        field.EndEdit = () => ends++;
        field.Limit = 12;
        field.Focus();

        // The limit of 12 counts spaces, so typing stops at the n of "north".
        Assert.Equal("Ash of the n", After(() => world.Input.Type("Ash of the north\u0007")));
        // One step left puts the caret before the n, and Control with Backspace then takes the
        // whole word "the " before it.
        Assert.Equal("Ash of n", After(() => Keys(false, Key.Left), () => Keys(true, Key.Backspace)));
        Assert.Equal("Ash of n", After(() => Keys(true, Key.A, Key.C)));
        // Eight letters leave room for four, so only "Ash " of the copied text fits.
        Assert.Equal("Ash of nAsh ", After(() => Keys(false, Key.End), () => Keys(true, Key.V)));
        Assert.Equal("A", After(() => Keys(true, Key.A), () => world.Input.Type("A")));
        field.DigitsOnly = true;
        // The rule holds for what is typed from now on: the A stays, and the minus and the x are
        // dropped.
        Assert.Equal("A20", After(() => world.Input.Type("-2x0")));

        var submitted = false;
        // Records whether focus was already gone when Submit ran, which fixes the order: editing
        // ends first, once, and then the text is submitted.
        field.Submit = () => submitted = !field.HasFocus;
        After(() => world.Input.Tap(Key.Enter));
        Assert.Equal((true, 1), (submitted, ends));

        string After(params Action[] acts)
        {
            foreach (var act in acts)
            {
                act();
                world.Tick();
                world.Tick();
            }
            return field.Text;
        }

        // Control is let go before the next tick, so a tap must be judged by the keys held at its
        // moment and not by those held at the end of the frame.
        void Keys(bool control, params Key[] keys)
        {
            world.Input.Set(Key.LeftControl, control);
            foreach (var key in keys)
                world.Input.Tap(key);
            world.Input.Set(Key.LeftControl, false);
        }
    }

    /// <summary>
    /// A colour mark without a value disappears and colours nothing, while an unknown mark such as
    /// &lt;i&gt; stays as text. A doubled &lt; gives one plain &lt;, so the &lt;b&gt; after it is
    /// shown and not obeyed.
    /// </summary>
    [Theory]
    [InlineData("<b>Ash</b> <#ff0000>howls</color>", true, "Ash*| |howls#ff0000")]
    [InlineData("<b>Ash</b>", false, "<b>Ash</b>")]
    [InlineData("<color=>no colour</color> <i>", true, "no colour| <i>")]
    [InlineData("1 < 2 > 1", true, "1 < 2 > 1")]
    [InlineData("<color=#00ff00><<b>typed</color>", true, "<b>typed#00ff00")]
    public void A_text_shows_marks_or_itself(string text, bool marked, string runs)
    {
        var layout = new TextLayout();
        layout.Break(text, new PlainTypeface(), 1000, marked, bold: false);
        var seen = new List<string>();
        foreach (var run in layout.Runs)
            seen.Add(text.Substring(run.Start, run.Length) + (run.Bold ? "*" : "")
                + (run.Colour is { } colour ? $"#{colour.Red:x2}{colour.Green:x2}{colour.Blue:x2}" : ""));
        Assert.Equal(runs, string.Join("|", seen));
    }

    /// <summary>
    /// The space at a break stays on the upper line even beyond the width: "aaaa bbbb " has ten
    /// letters at width 9. A no-break space offers no break, so that word is cut after six letters.
    /// </summary>
    [Theory]
    [InlineData("aaaa bbbb cc", 9, "aaaa bbbb |cc")]
    [InlineData("aaaaaaaaaaaa", 5, "aaaaa|aaaaa|aa")]
    [InlineData("aaaa\u00a0bb cc", 6, "aaaa\u00a0b|b cc")]
    [InlineData("aa\n\nbb", 9, "aa||bb")]
    public void Lines_break_between_words(string text, int letters, string lines)
    {
        var layout = new TextLayout();
        layout.Break(text, new Even(), letters, marked: false, bold: false);
        // An empty line has no run and leaves its entry null, which Join writes as nothing.
        var seen = new string[layout.Lines];
        foreach (var run in layout.Runs)
            seen[(int)MathF.Round(run.At.Y / Typeface.Line)] += text.Substring(run.Start, run.Length);
        Assert.Equal(lines, string.Join("|", seen));
    }

    /// <summary>
    /// Every letter is one unit wide, so the width given to Break is a number of letters.
    /// </summary>
    sealed class Even : Typeface
    {
        public override float Advance(char letter, bool bold) => 1;
    }
}
