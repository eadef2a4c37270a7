using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Writes a piece of music in a mood: tunes that rise, answer and come home over a circle of chords.</summary>
sealed class Composer(Mood mood, Dice dice)
{
    const int Phrase = 4;

    // Rhythms of a bar in eighths.
    static readonly int[][] flowing = [[4, 2, 2], [3, 1, 4], [2, 2, 4], [3, 3, 2], [6, 2], [2, 1, 1, 4]];
    static readonly int[][] resting = [[8], [6], [3, 5], [2, 4]];

    // Which note of the chord a string plays at each eighth of a bar.
    static readonly int[][] patterns = [[0, 2, 3, 4, 5, 4, 3, 2], [0, 3, 2, 4, 3, 5, 4, 2], [0, 2, 4, 3, 5, 3, 4, 2]];

    readonly List<SoundPart> parts = [];
    readonly Dictionary<char, List<Note>> tunes = [];

    /// <param name="Eighth">Counted from the beginning of the phrase.</param>
    /// <param name="Step">Of the scale, going on above and below the first octave.</param>
    readonly record struct Note(int Eighth, int Length, int Step);

    float Eighth => mood.Bar / 8;

    public SoundRecipe Write()
    {
        var pattern = patterns[dice.Whole(0, patterns.Length)];
        for (var i = 0; i < mood.Form.Length; i++)
        {
            var letter = mood.Form[i];
            var chords = Chords(letter);
            // It swells towards the middle and comes back for the next round.
            var fullness = .75f + .25f * MathF.Sin(MathF.PI * (i + .5f) / mood.Form.Length);
            for (var bar = 0; bar < Phrase; bar++)
                Accompany((i * Phrase + bar) * mood.Bar, chords[bar % chords.Length], pattern, fullness, bar == Phrase - 1);
            if (letter != '-')
                Sing(i * Phrase * mood.Bar, Tune(letter), fullness);
        }
        return new(mood.Length, [.. parts]) { End = ClipEnd.RingsOn, Echo = (Places.Glade, .22f) };
    }

    int[] Chords(char letter) => letter == 'A' ? mood.Home : mood.Away;

    void Accompany(float at, int chord, int[] pattern, float fullness, bool ends)
    {
        // Wide below, close above.
        foreach (var step in (ReadOnlySpan<int>)[chord, chord + 4, chord + 9])
            if (mood.Pad > 0)
                parts.AddRange(Band.Pad(at, Pitch(step), mood.Bar, mood.Pad * fullness));
        int[] notes = [chord - 7, chord, chord + 4, chord + 7, chord + 9, chord + 11];
        for (var i = 0; i < pattern.Length; i++)
        {
            var (moment, accent) = (at + i * Eighth, i == 0 ? 1 : i == 4 ? .75f : .5f);
            if (i == 0 && mood.Strings > 0 || dice.Chance(mood.Strings * fullness))
                parts.Add(Band.String(Played(moment), Pitch(notes[pattern[i]]), accent * (.35f + .4f * mood.Strings)));
            Beat_Drum(moment, i, fullness, ends);
        }
        if (dice.Chance(mood.Bells))
            parts.Add(Band.Bell(Played(at + dice.Whole(1, 8) * Eighth), Pitch(chord + 14 + 2 * dice.Whole(0, 4)), dice.Real(.4f, .8f)));
    }

    void Beat_Drum(float at, int eighth, float fullness, bool ends)
    {
        var strength = mood.Drum * fullness * dice.Real(.85f, 1);
        if (strength <= 0)
            return;
        if (eighth is 0 or 5 || eighth == 3 && ends)
            parts.AddRange(Band.Drum(Played(at), eighth == 0 ? strength : strength * .6f));
        else if (eighth is 2 or 6 || dice.Chance(ends ? .5f : .2f))
            parts.AddRange(Band.Rim(Played(at), strength * (eighth % 2 == 0 ? .8f : .4f)));
    }

    void Sing(float at, List<Note> tune, float fullness)
    {
        foreach (var note in tune)
        {
            var (moment, seconds, pitch) = (Played(at + note.Eighth * Eighth), note.Length * Eighth, Pitch(note.Step));
            var strength = fullness * (note.Eighth % 8 == 0 ? 1 : .85f) * dice.Real(.9f, 1);
            parts.Add(mood.Lead switch
            {
                Lead.Flute => Band.Flute(moment, pitch, seconds * .93f, strength),
                Lead.Bells => Band.Bell(moment, pitch, strength * 1.2f),
                _ => Band.String(moment, pitch, strength),
            });
        }
    }

    List<Note> Tune(char letter)
    {
        if (tunes.TryGetValue(letter, out var known))
            return known;
        var chords = Chords(letter);
        // Away from home it climbs.
        var middle = letter == 'A' ? 14 : 17;
        var (motif, answer, end) = (Pick(flowing), Pick(flowing), Pick(resting));
        var moves = new int[8];
        for (var i = 0; i < moves.Length; i++)
            moves[i] = dice.Whole(0, 10) switch { < 4 => 1, < 8 => -1, 8 => 2, _ => -2 };
        List<Note> tune = [];
        var step = middle;
        for (var bar = 0; bar < Phrase; bar++)
        {
            var (eighth, chord) = (bar * 8, chords[bar % chords.Length]);
            var rhythm = bar == Phrase - 1 ? end : bar == 1 ? answer : motif;
            for (var i = 0; i < rhythm.Length; i++)
            {
                // Each bar stands on its chord, and the last one comes to rest on it.
                // Between, the motif moves as it did before, drawn back to the middle.
                var lands = i == (bar == Phrase - 1 ? rhythm.Length - 1 : 0);
                step = lands ? Nearest(step, chord) : Next(step, step > middle + 4 ? -1 : step < middle - 4 ? 1 : moves[i]);
                tune.Add(new(eighth, rhythm[i], step));
                eighth += rhythm[i];
            }
            step = Next(step, bar < 2 ? 1 : -1);
        }
        return tunes[letter] = tune;
    }

    int[] Pick(int[][] rhythms) => rhythms[dice.Whole(0, rhythms.Length)];

    /// <summary>So many notes of the tune's own scale further.</summary>
    int Next(int step, int moves)
    {
        for (; moves != 0; moves -= Math.Sign(moves))
            do
                step += Math.Sign(moves);
            while (!mood.Tune.Contains(Within_Octave(step)));
        return step;
    }

    /// <summary>The closest note that both the chord and the tune have.</summary>
    int Nearest(int step, int chord)
    {
        for (var away = 0; away < 7; away++)
            foreach (var note in (ReadOnlySpan<int>)[step - away, step + away])
                if (Within_Octave(note - chord) is 0 or 2 or 4 && mood.Tune.Contains(Within_Octave(note)))
                    return note;
        return step;
    }

    static int Within_Octave(int step) => (step % 7 + 7) % 7;

    float Pitch(int step)
    {
        var octave = (int)MathF.Floor(step / 7f);
        return mood.Ground * MathF.Pow(2, octave + mood.Scale[step - octave * 7] / 12f);
    }

    /// <summary>Nobody plays like a clock.</summary>
    float Played(float at) => MathF.Max(0, at + dice.Real(-.008f, .012f));
}
