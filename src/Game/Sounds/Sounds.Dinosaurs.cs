using Pawstead.Engine;

namespace Pawstead.Game;

// Nobody knows how they sounded: like birds that have grown too large.
public static partial class Sounds
{
    public static SoundClip velociraptor_squeak => field ??= One(new(1.1f, Rasp(0, 430, .3f), Rasp(.36f, 620, .65f)));
    public static SoundClip velociraptor_attack => field ??= One(new(.55f, Rasp(0, 400, .5f), new Click { At = .36f, Pitch = 2100 }));

    /// <summary>A throat that knocks, low and then high: the others answer.</summary>
    public static SoundClip velociraptor_call => field ??= One(new(.8f,
        new Click { Pitch = 900 }, new Click { At = .07f, Pitch = 980 }, new Click { At = .14f, Pitch = 1080 }, Rasp(.24f, 760, .34f))
    { Echo = (Places.Valley, .1f) });

    public static SoundClip compsognathus_squeak => field ??= One(new(.5f, Chirp(0, 1500), Chirp(.12f, 1750), Chirp(.26f, 1400)));
    public static SoundClip dimetrodon_attack => field ??= One(new(1,
        new Hiss { Pitch = [(0, 900), (.7f, 2300)], Width = .9f, Flutter = (.4f, 24), Loud = [(0, 0), (.2f, .7f), (.7f, 1), (.95f, 0)] },
        new Voice
        {
            Pitch = [(0, 62), (1, 48)], Loud = [(0, 0), (.2f, .4f), (.9f, 0)], Formants = Mouths.Growling, Edge = 20, Breath = .8f,
            Rough = .9f,
        }));

    public static SoundClip triceratops_squeak => field ??= One(Bellow(1.6f));
    public static SoundClip triceratops_attack => field ??= One(Bellow(.8f) with { Tone = 1.12f });
    public static SoundClip triceratops_idle => field ??= One(Grumble(1.6f, 46));
    public static SoundClip[] triceratops_step => field ??= Varied(2, Heavy_Step with { Tone = .8f });

    // Air runs all the way through the tube on its head and comes out as a horn call.
    public static SoundClip parasaurolophus_squeak => field ??= One(Horn((0, 88), (.3f, 132), (1.1f, 130), (1.8f, 92)));
    public static SoundClip parasaurolophus_attack => field ??= One(Horn((0, 96), (.15f, 150), (.8f, 105)));
    public static SoundClip parasaurolophus_idle => field ??= One(Horn((0, 90), (.5f, 92), (1.4f, 88)));
    public static SoundClip[] parasaurolophus_step => field ??= Varied(2, Heavy_Step with { Tone = .95f });

    static Voice Rasp(float at, float pitch, float seconds) => new()
    {
        At = at, Pitch = [(0, pitch * .8f), (seconds * .3f, pitch), (seconds, pitch * .7f)],
        Loud = [(0, 0), (seconds * .12f, 1), (seconds * .6f, .8f), (seconds, 0)],
        Formants = [(1100, 1), (2400, .9f), (3900, .5f)], Mouth = [(0, .7f), (seconds * .4f, 1.2f), (seconds, .8f)],
        Edge = 12, Breath = .5f, Rough = .8f, Growl = 58,
    };

    static SoundRecipe Bellow(float seconds) => new(seconds, new Voice
    {
        Pitch = [(0, 78), (seconds * .25f, 104), (seconds * .6f, 98), (seconds, 66)],
        Loud = [(0, 0), (seconds * .12f, 1), (seconds * .6f, .85f), (seconds * .97f, 0)],
        Formants = Mouths.Lowing, Mouth = [(0, .7f), (seconds * .35f, 1.25f), (seconds, .7f)], Edge = 20, Breath = .35f, Rough = .55f,
        Growl = 21,
    })
    { Echo = (Places.Valley, .08f) };

    static SoundRecipe Horn(params ReadOnlySpan<(float At, float Pitch)> call)
    {
        var seconds = call[^1].At;
        return new(seconds + .1f, new Voice
        {
            Pitch = Curve.Through(call), Loud = [(0, 0), (.12f, 1), (seconds * .7f, .85f), (seconds, 0)],
            Formants = [(270, 1), (540, .8f), (1080, .35f)], Edge = 8, Breath = .06f, Rough = .06f, Sway = (.008f, 4),
        })
        { Echo = (Places.Valley, .14f) };
    }
}
