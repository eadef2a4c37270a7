using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// Sets a song for the players of a mood. Whoever hears a tune again hears it a little different: another lead, a turn at the end of a
/// long note, at last a second voice.
/// </summary>
sealed class Composer(Mood mood, Song song, Dice dice)
{
    // Which note of the chord a string plays at each eighth of a bar.
    static readonly int[][] even = [[0, 2, 3, 4, 5, 4, 3, 2], [0, 3, 2, 4, 3, 5, 4, 2], [0, 2, 4, 3, 5, 3, 4, 2]];
    static readonly int[][] swaying = [[0, 3, 4, 5, 4, 3], [0, 2, 4, 2, 5, 4], [0, 3, 5, 4, 3, 2]];

    readonly List<SoundPart> parts = [];

    // The steps that the two upper voices of the pad hold.
    int middle = 6, upper = 10;

    /// <param name="length">Seconds.</param>
    public SoundRecipe Write(float length, ClipEnd end)
    {
        var patterns = song.Eighths == 6 ? swaying : even;
        var pattern = patterns[dice.Whole(0, patterns.Length)];
        var bar = song.Eighths * mood.Eighth;
        for (var i = 0; i < song.Form.Length; i++)
        {
            var (letter, at) = (song.Form[i], i * Tune.Bars * bar);
            var tune = song[letter];
            // It swells towards the middle and comes back for the next round.
            var fullness = .75f + .25f * MathF.Sin(MathF.PI * (i + .5f) / song.Form.Length);
            // Where somebody sings, the others leave room.
            var others = char.IsUpper(letter) ? fullness * .72f : fullness;
            for (var count = 0; count < Tune.Bars; count++)
                Accompany(at + count * bar, tune.Chords[count], pattern, others, count == Tune.Bars - 1);
            if (char.IsUpper(letter))
                Sing(at, tune, song.Form.AsSpan(0, i).Count(letter), isLast: !song.Form.AsSpan(i + 1).Contains(letter), fullness);
        }
        return new(length, [.. parts]) { End = end, Echo = (Places.Glade, .22f) };
    }

    void Accompany(float at, int chord, int[] pattern, float fullness, bool ends)
    {
        var bar = pattern.Length * mood.Eighth;
        // The lowest goes with the chord. The others take its nearest notes, so that they glide and do not leap after it.
        (middle, upper) = (Nearest(Math.Clamp(middle, 5, 8), chord, 0, 4), Nearest(Math.Clamp(upper, 9, 12), chord, 2, 2));
        foreach (var step in (ReadOnlySpan<int>)[chord, middle, upper])
            if (mood.Pad > 0)
                parts.AddRange(Band.Pad(at, Pitch(step), bar, mood.Pad * fullness));
        int[] notes = [chord - 7, chord, chord + 4, chord + 7, chord + 9, chord + 11];
        for (var i = 0; i < pattern.Length; i++)
        {
            var (moment, accent) = (at + i * mood.Eighth, i == 0 ? 1 : i * 2 == pattern.Length ? .75f : .5f);
            if (i == 0 && mood.Strings > 0 || dice.Chance(mood.Strings * fullness))
                parts.Add(Band.String(Played(moment), Pitch(notes[pattern[i]]), accent * fullness * (.35f + .4f * mood.Strings)));
            Beat_Drum(moment, i, pattern.Length, fullness, ends);
        }
        if (dice.Chance(mood.Bells))
            parts.Add(Band.Bell(
                Played(at + dice.Whole(1, pattern.Length) * mood.Eighth), Pitch(chord + 14 + 2 * dice.Whole(0, 4)), dice.Real(.4f, .8f)));
    }

    void Beat_Drum(float at, int eighth, int of, float fullness, bool ends)
    {
        var strength = mood.Drum * fullness * dice.Real(.85f, 1);
        if (strength <= 0)
            return;
        var (strikes, answers) = of == 6
            ? (eighth is 0 or 3, eighth is 2 or 5)
            : (eighth is 0 or 5 || eighth == 3 && ends, eighth is 2 or 6);
        if (strikes)
            parts.AddRange(Band.Drum(Played(at), eighth == 0 ? strength : strength * .6f));
        else if (answers || dice.Chance(ends ? .5f : .2f))
            parts.AddRange(Band.Rim(Played(at), strength * (answers ? .8f : .4f)));
    }

    /// <param name="before">How often it has been heard.</param>
    void Sing(float at, Tune tune, int before, bool isLast, float fullness)
    {
        var lead = before % 2 == 0 ? mood.Lead : mood.Second;
        foreach (var note in tune.Notes)
        {
            var strength = fullness * (note.Eighth % tune.Eighths == 0 ? 1 : .85f) * dice.Real(.9f, 1);
            if (before > 0 && note.Length >= 4 && dice.Chance(.5f))
            {
                // A turn over the next step leads on.
                Play(lead, at, note with { Length = note.Length - 2 }, strength);
                Play(lead, at, new(note.Eighth + note.Length - 2, 1, note.Step + 1), strength * .7f);
                Play(lead, at, new(note.Eighth + note.Length - 1, 1, note.Step), strength * .7f);
            }
            else
                Play(lead, at, note, strength);
            if (before > 0 && isLast && note.Length >= 2)
                Play(Lead.Strings, at, note with { Step = Below(note.Step, tune.Chords[note.Eighth / tune.Eighths]) }, strength * .35f);
        }
    }

    void Play(Lead lead, float at, Note note, float strength)
    {
        var (moment, seconds, pitch) = (Played(at + note.Eighth * mood.Eighth), note.Length * mood.Eighth, Pitch(note.Step));
        parts.Add(lead switch
        {
            Lead.Flute => Band.Flute(moment, pitch, seconds * .93f, strength),
            Lead.Bells => Band.Bell(moment, pitch, strength * 1.2f),
            _ => Band.String(moment, pitch, strength * .7f),
        });
    }

    /// <summary>The nearest step that is this or that note of the chord.</summary>
    static int Nearest(int step, int chord, int one, int other)
    {
        for (var away = 0; ; away = away > 0 ? -away : 1 - away)
            if ((step + away - chord + 70) % 7 is var note && (note == one || note == other))
                return step + away;
    }

    /// <summary>The next note of the chord that lies at least a third below.</summary>
    static int Below(int step, int chord)
    {
        for (step -= 2; (step - chord + 70) % 7 is not (0 or 2 or 4); step--)
        {
        }
        return step;
    }

    float Pitch(int step)
    {
        var octave = (int)MathF.Floor(step / 7f);
        return mood.Ground * MathF.Pow(2, octave + mood.Scale[step - octave * 7] / 12f);
    }

    /// <summary>Nobody plays like a clock.</summary>
    float Played(float at) => MathF.Max(0, at + dice.Real(-.008f, .012f));
}
