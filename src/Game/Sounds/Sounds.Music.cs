using System.Runtime.CompilerServices;
using Pawstead.Engine;

namespace Pawstead.Game;

public static partial class Sounds
{
    // A howl goes through all of it: the quick leap up to a long note that sinks again.
    public static SoundClip[] music_title => field ??= Pieces(
        new() { Tempo = 78, Ground = 98, Scale = Scales.Major, Strings = .85f, Pad = .9f, Drum = .35f, Bells = .3f },
        [
            new("[1] 5 8:5 7 6 [5] 5:3 3 2:4 [6] 3 6:5 5 3 [4] 4:2 6:2 8:3 -",
                "[1] 5 8:5 9 10 [5] 9:3 7 5:4 [4] 6:2 8:2 6 5 4:2 [1] 5:2 3:2 1:3 -",
                "[6] 10:3 9 8:4 [4] 8:3 6 4:2 6:2 [1] 5:3 3 5:2 8:2 [5] 9:6 -:2"),
        ]);

    // Pines, streams and light.
    public static SoundClip[] music_forest_day => field ??= Pieces(
        new() { Tempo = 76, Ground = 98, Scale = Scales.Major, Strings = .65f, Pad = .55f, Drum = .2f },
        [
            new("[1] 5:3 6 5:2 3:2 [6] 1:2 2:2 3:4 [4] 6:3 8 6:2 5:2 [5] 5:2 3:2 2:3 -",
                "[1] 5:3 6 5:2 3:2 [6] 1:2 2 3 5:4 [4] 6:3 5 3:2 2:2 [1] 1:6 -:2",
                "[4] 8:3 9 8:2 6:2 [1] 5:3 6 5:2 3:2 [2] 2:2 3 5 6:4 [5] 5:5 -:3"),
            new("[1] 3:2 5 8:2 6 [4] 6:2 5 6:3 [1] 5:2 3 1:2 3 [5] 2:5 -",
                "[1] 3:2 5 8:2 9 [4] 8:2 6 5:2 6 [5] 5:2 3 2:2 3 [1] 1:5 -",
                "[6] 10:2 9 8:3 [4] 6:2 8 6:3 [2] 6:2 5 3:2 2 [5] 2:2 3 5:2 -")
            { Form = "aABABCAB" },
            new("[1] 5 8:5 5:2 [5] 5:5 3 2:2 [6] 3:3 5 6:4 [4] 6:2 5 6 8:3 -",
                "[1] 5 8:5 9:2 [5] 9:5 8 6:2 [4] 6:3 8 6:2 5:2 [1] 3:2 2:2 1:3 -",
                "[6] 3:2 5:2 6:4 [3] 5:3 3 5:4 [4] 6:2 5 6 8:4 [5] 9:6 -:2"),
        ]);
    public static SoundClip[] music_forest_night => field ??= Pieces(
        new()
        {
            Tempo = 60, Ground = 82.4f, Scale = Scales.Major, Lead = Lead.Strings, Second = Lead.Flute, Strings = .3f, Pad = .8f,
            Bells = .2f,
        },
        [
            new("[1] 5:3 3:3 [4] 6:3 5:3 [1] 5:2 3 2:3 [5] 2:5 -",
                "[1] 5:3 3:3 [6] 3:2 5 6:3 [5] 5:2 3 2:3 [1] 1:5 -",
                "[4] 8:3 6:3 [1] 5:2 6 5:3 [2] 6:2 5 2:3 [5] 5:5 -")
            { Form = "aABaCABa" },
            new("[1] 5 8:5 6:2 [6] 6:6 -:2 [4] 8:4 6:2 5:2 [1] 5:6 -:2",
                "[4] 6:4 8:2 6:2 [1] 5:6 3:2 [5] 2:4 3:2 5:2 [1] 1:6 -:2",
                "[6] 10:4 8:4 [4] 6:6 -:2 [1] 5:2 6:2 5:2 3:2 [5] 2:6 -:2")
            { Form = "AaBCAB" },
        ]);

    // Wide, white and clear.
    public static SoundClip[] music_snow_day => field ??= Pieces(
        new()
        {
            Tempo = 68, Ground = 110, Scale = Scales.Dorian, Lead = Lead.Bells, Second = Lead.Flute, Strings = .5f, Pad = .75f,
            Bells = .25f,
        },
        [
            new("[1] 5 8:5 7:2 [7] 7:3 5 4:4 [4] 6:3 5 4:2 3:2 [1] 5:6 -:2",
                "[1] 5 8:5 9:2 [7] 9:3 8 7:4 [5] 7:2 5:2 4:2 2:2 [1] 3:2 1:5 -",
                "[3] 10:3 9 7:4 [7] 9:3 7 4:4 [4] 6:2 8:2 6:4 [5] 7:2 5:5 -"),
            new("[1] 1 3 5 8:3 [4] 8 6 4 6:3 [1] 5:2 3 1:3 [7] 2:5 -",
                "[1] 1 3 5 8:3 [4] 8 6 4 6:3 [7] 7:2 5 4:2 2 [1] 1:5 -",
                "[3] 7:2 8 10:3 [7] 9:2 7 9:3 [1] 8:2 5 3:3 [4] 4:2 6 8:2 -")
            { Form = "aABABCAB" },
            new("[1] 5:6 3:2 [3] 7:6 5:2 [7] 4:2 5:2 7:4 [4] 6:6 -:2",
                "[1] 5:4 8:4 [3] 10:6 9:2 [7] 9:2 7:2 4:2 2:2 [1] 1:6 -:2",
                "[4] 8:3 9 8:2 6:2 [1] 5:4 8:4 [4] 6:2 5:2 4:4 [5] 5:6 -:2"),
        ]);
    public static SoundClip[] music_snow_night => field ??= Pieces(
        new()
        {
            Tempo = 56, Ground = 92.5f, Scale = Scales.Dorian, Lead = Lead.Bells, Second = Lead.Strings, Strings = .25f, Pad = .85f,
            Bells = .35f,
        },
        [
            new("[1] 5:7 - [4] 6:4 4:4 [7] 7:7 - [1] 5:6 -:2",
                "[1] 8:7 - [7] 7:4 4:4 [5] 5:4 2:4 [1] 1:6 -:2",
                "[3] 10:4 7:4 [4] 8:4 6:4 [1] 5:7 - [7] 9:6 -:2")
            { Form = "AaBCB" },
            new("[1] 1:3 5:3 [3] 3:3 7:3 [4] 6:5 - [1] 5:5 -",
                "[1] 8:3 5:3 [7] 9:3 7:3 [4] 8:2 6 4:3 [1] 3:2 1:3 -",
                "[3] 10:5 - [7] 9:2 7 4:3 [4] 6:2 8 6:3 [5] 5:5 -")
            { Form = "aABaCAB" },
        ]);

    // Heat, dust and a hand drum.
    public static SoundClip[] music_dry_day => field ??= Pieces(
        new()
        {
            Tempo = 88, Ground = 82.4f, Scale = Scales.Phrygian, Lead = Lead.Strings, Second = Lead.Flute, Strings = .45f, Pad = .4f,
            Drum = .7f,
        },
        [
            new("[1] 5:2 6 5 4 3 4:2 [1] 5:3 4 3:2 1:2 [2] 4 3 2:2 4:2 6:2 [1] 5:5 -:3",
                "[1] 5:2 6 5 4 3 4:2 [1] 5 6 8:2 7 6 5:2 [2] 6 5 4 3 2:4 [1] 1:5 -:3",
                "[6] 8:3 9 8 7 6:2 [7] 7:3 8 7 5 4:2 [2] 6:2 5 4 3 4 2:2 [1] 3:2 1:3 -:3"),
            new("[1] 1 3 4 5:3 [1] 5 6 5 4:2 3 [2] 4 3 4 2:3 [1] 1:4 -:2",
                "[1] 5 7 8 8:3 [7] 9 8 7 7:2 5 [2] 6 5 4 4 3 2 [1] 1:4 -:2",
                "[6] 10:2 9 8:3 [2] 9:2 8 6:3 [6] 8:2 7 6:2 5 [7] 7:2 5 4:2 -")
            { Form = "aABABCAB" },
            new("[1] 5 8:5 7 6 [6] 6:2 8:2 6 5 3:2 [2] 4:3 3 2:4 [1] 1:2 3 1:2 -:3",
                "[1] 5 8:4 7 8 9 [6] 8:2 6:2 5 6 3:2 [2] 4 5 6:2 4 3 2:2 [1] 1:5 -:3",
                "[4] 8:2 9 8 6:4 [1] 5:2 6 5 3:4 [7] 4:2 5 7 9:2 7:2 [2] 6:5 -:3"),
        ]);
    public static SoundClip[] music_dry_night => field ??= Pieces(
        new() { Tempo = 62, Ground = 73.4f, Scale = Scales.Phrygian, Lead = Lead.Flute, Strings = .35f, Pad = .65f, Drum = .25f },
        [
            new("[1] 5:6 4 3 [2] 4:6 -:2 [1] 3:3 4 5:4 [7] 4:6 -:2",
                "[1] 5 8:5 7 6 [6] 6:4 5:2 3:2 [2] 4:2 3:2 2:4 [1] 1:6 -:2",
                "[4] 8:4 6:4 [1] 5:3 4 3:4 [6] 6:2 5:2 3:4 [7] 4:6 -:2")
            { Form = "aABCB" },
            new("[1] 1:2 3:2 5:4 [6] 6:6 -:2 [1] 5:2 4 3 1:4 [2] 2:6 -:2",
                "[1] 5:4 8:4 [7] 7:3 5 4:4 [2] 6:2 4:2 2:4 [1] 1:6 -:2",
                "[6] 10:4 8:4 [7] 9:2 7:2 4:4 [6] 8:3 6 5:2 3:2 [2] 2:6 -:2")
            { Form = "AaBCB" },
        ]);

    // Only the drums of those who guard it.
    public static SoundClip[] music_gate => field ??= Pieces(
        new() { Tempo = 92, Ground = 98, Scale = Scales.Dorian, Strings = 0, Pad = 0, Drum = 1 },
        [new("[1] 1:8 [1] 1:8 [1] 1:8 [1] 1:8") { Form = "aaaaaa" }]);

    // Out of breath, and never for long on one note.
    public static SoundClip[] music_hunt => field ??= Pieces(
        new()
        {
            Tempo = 140, Ground = 82.4f, Scale = Scales.Dorian, Lead = Lead.Strings, Second = Lead.Flute, Strings = .9f, Pad = .5f,
            Drum = .9f,
        },
        [
            new("[1] 5 5 4 3 4 5 1:2 [1] 5 5 4 3 4 5 8:2 [7] 7 7 5 4 5 7 4:2 [4] 6:3 5 4:4",
                "[1] 5 5 4 3 4 5 1:2 [1] 8 8 7 5 7 8 10:2 [7] 9:3 8 7:4 [1] 8:6 -:2",
                "[3] 10:3 9 10:2 7:2 [7] 9:3 8 7:2 4:2 [4] 8 9 8 6 4:4 [5] 5:2 7:2 9:3 -")
            { Form = "aABABCABa" },
        ]);

    // Warm stones, and waves that have nowhere to go.
    public static SoundClip[] music_coast => field ??= Pieces(
        new() { Tempo = 88, Ground = 110, Scale = Scales.Major, Second = Lead.Bells, Strings = .75f, Pad = .5f, Drum = .3f },
        [
            new("[1] 5:2 3 5:2 6 [4] 8:3 6:3 [1] 5:2 6 5:2 3 [5] 2:5 -",
                "[1] 5:2 3 5:2 8 [4] 10:2 9 8:3 [5] 9:2 8 7:2 5 [1] 8:5 -",
                "[6] 10:3 9 8 6 [4] 8:2 6 4:3 [2] 6:2 5 4:2 6 [5] 5:5 -")
            { Form = "aABABCABa" },
        ]);

    public static SoundClip[] music_jungle => field ??= Pieces(
        new() { Tempo = 80, Ground = 87.3f, Scale = Scales.Dorian, Strings = .5f, Pad = .7f, Drum = .55f, Bells = .15f },
        [
            new("[1] 1 3 5:3 4 5:2 [4] 6:3 5 4:4 [1] 5 4 3:2 1:4 [7] 2:6 -:2",
                "[1] 1 3 5:3 7 8:2 [4] 8:3 6 4:4 [7] 4 5 4 2 7:4 [1] 5:6 -:2",
                "[3] 7:5 8 7 5 [4] 6:5 8 6 4 [1] 5:3 4 3:4 [5] 2:6 -:2"),
        ]);

    // High, dark, and made for many.
    public static SoundClip[] music_hall => field ??= Pieces(
        new()
        {
            Tempo = 54, Ground = 73.4f, Scale = Scales.Dorian, Lead = Lead.Flute, Second = Lead.Bells, Strings = .15f, Pad = 1,
            Bells = .25f,
        },
        [
            new("[1] 5:4 8:4 [7] 7:6 4:2 [4] 6:4 8:4 [1] 5:7 -",
                "[1] 8:4 10:4 [7] 9:6 7:2 [5] 5:4 7:4 [1] 8:7 -",
                "[3] 10:4 7:4 [7] 9:4 4:4 [4] 8:4 6:4 [5] 7:4 5:3 -")
            { Form = "AaBCB" },
        ]);

    // For two, and for those who are still asleep under their tails.
    public static SoundClip[] music_home => field ??= Pieces(
        new() { Tempo = 66, Ground = 98, Scale = Scales.Major, Lead = Lead.Bells, Second = Lead.Flute, Strings = .45f, Pad = .6f },
        [
            new("[1] 3:2 5 8:3 [4] 6:2 8 6:3 [1] 5:2 3 5:2 3 [5] 2:5 -",
                "[1] 3:2 5 8:3 [4] 6:2 8 10:3 [5] 9:2 7 5:2 7 [1] 8:5 -",
                "[6] 8:3 5:3 [3] 7:2 5 3:3 [4] 4:2 6 8:2 6 [5] 5:5 -")
            { Form = "aABABCAB" },
        ]);

    /// <summary>The wolf's own dance: eight seconds, for as long as it likes.</summary>
    public static SoundClip wolf_dance => field ??= Piece(
        new() { Tempo = 120, Ground = 110, Scale = Scales.Dorian, Strings = 0, Pad = 0, Drum = 1 },
        new("[1] 5 5 8 7 5 4 5:2 [7] 4 4 7 5 4 3 4:2 [1] 5 5 8 7 8 9 8:2 [7] 7 5 4 3 1:3 -") { Form = "A" }, ClipEnd.RingsOn);

    static SoundClip[] Pieces(Mood mood, Song[] songs, [CallerMemberName] string name = "") =>
        [.. songs.Select((song, i) => Piece(mood, song, ClipEnd.RingsOut, name + i))];

    static SoundClip Piece(Mood mood, Song song, ClipEnd end, [CallerMemberName] string name = "")
    {
        const float LastNotes = 4; // seconds
        var length = song.Length * mood.Eighth + (end == ClipEnd.RingsOut ? LastNotes : 0);
        return SoundRecipe.Make(name, length, dice => new Composer(mood, song, dice).Write(length, end));
    }
}
