using System.Runtime.CompilerServices;
using Pawstead.Engine;

namespace Pawstead.Game;

public static partial class Sounds
{
    public static readonly SoundClip[] music_title = Pieces(2, new()
    {
        Tempo = 76, Ground = 98, Scale = Scales.Major, Home = [0, 4, 5, 3], Away = [3, 0, 1, 4],
        Form = "-ABACA", Strings = .85f, Pad = .9f, Drum = .35f, Bells = .3f,
    });

    // Pines, streams and light.
    public static readonly SoundClip[] music_forest_day = Pieces(3, new()
    {
        Tempo = 72, Ground = 98, Scale = Scales.Major, Home = [0, 5, 3, 0], Away = [3, 0, 1, 4],
        Form = "AB-ACA", Strings = .65f, Pad = .6f, Drum = .2f,
    });
    public static readonly SoundClip[] music_forest_night = Pieces(3, new()
    {
        Tempo = 58, Ground = 82.4f, Scale = Scales.Major, Home = [0, 3, 5, 0], Away = [5, 3, 1, 4],
        Form = "A-B-A", Lead = Lead.Strings, Strings = .3f, Pad = .8f, Bells = .2f,
    });

    // Wide, white and clear.
    public static readonly SoundClip[] music_snow_day = Pieces(3, new()
    {
        Tempo = 66, Ground = 110, Scale = Scales.Dorian, Tune = [0, 2, 3, 4, 5, 6], Home = [0, 6, 3, 0], Away = [2, 6, 3, 4],
        Form = "AB-ACA", Lead = Lead.Bells, Strings = .5f, Pad = .75f, Bells = .35f,
    });
    public static readonly SoundClip[] music_snow_night = Pieces(3, new()
    {
        Tempo = 54, Ground = 92.5f, Scale = Scales.Dorian, Tune = [0, 2, 3, 4, 6], Home = [0, 3, 6, 0], Away = [5, 6, 2, 4],
        Form = "A-B-", Strings = .2f, Pad = 1, Bells = .45f,
    });

    // Heat, dust and a hand drum.
    public static readonly SoundClip[] music_dry_day = Pieces(3, new()
    {
        Tempo = 84, Ground = 82.4f, Scale = Scales.Phrygian, Tune = [0, 1, 2, 3, 4, 6], Home = [0, 1, 6, 0], Away = [5, 6, 1, 0],
        Form = "-AB-ACA", Lead = Lead.Strings, Strings = .45f, Pad = .35f, Drum = .8f,
    });
    public static readonly SoundClip[] music_dry_night = Pieces(3, new()
    {
        Tempo = 60, Ground = 73.4f, Scale = Scales.Phrygian, Tune = [0, 1, 2, 3, 4, 6], Home = [0, 6, 1, 0], Away = [5, 1, 6, 0],
        Form = "A-B-A", Strings = .3f, Pad = .7f, Drum = .3f,
    });

    /// <summary>The wolf's own dance: eight seconds, for as long as it likes.</summary>
    public static readonly SoundClip wolf_dance = Piece(new()
    {
        Tempo = 120, Ground = 110, Scale = Scales.Dorian, Tune = [0, 2, 3, 4, 6], Home = [0, 6, 3, 0], Away = [0],
        Form = "A", Strings = 0, Pad = 0, Drum = 1,
    });

    static SoundClip[] Pieces(int count, Mood mood, [CallerMemberName] string name = "") =>
        [.. Enumerable.Range(0, count).Select(i => Piece(mood, name + i))];

    static SoundClip Piece(Mood mood, [CallerMemberName] string name = "") =>
        SoundRecipe.Make(name, mood.Length, dice => new Composer(mood, dice).Write());
}
