using Pawstead.Engine;

namespace Pawstead.Game;

public static partial class Sounds
{
    public static readonly SoundClip[] tiger_attack = Several([Cat_Growl(.6f), Cat_Growl(1)]);

    // The long roar of a great cat: it opens, carries, and dies away in a moan.
    public static readonly SoundClip tiger_squeak = One(new(2.4f, new Voice
    {
        Pitch = [(0, 95), (.2f, 165), (.6f, 172), (1.3f, 130), (2.4f, 62)], Loud = [(0, 0), (.12f, .8f), (.5f, 1), (1.2f, .8f), (2.3f, 0)],
        Formants = Mouths.Roaring, Mouth = [(0, .7f), (.35f, 1.35f), (1.1f, 1.1f), (2.4f, .65f)], Edge = 16, Breath = .35f, Rough = .6f,
    })
    { Echo = (Places.Valley, .08f) });

    static SoundRecipe Cat_Growl(float seconds) => new(seconds,
        new Voice
        {
            Pitch = [(0, 112), (seconds, 60)], Loud = [(0, 0), (seconds * .12f, 1), (seconds * .5f, .85f), (seconds * .97f, 0)],
            Formants = Mouths.Roaring, Mouth = [(0, .8f), (seconds * .3f, 1.25f), (seconds, .75f)], Edge = 20, Breath = .5f, Rough = .8f,
        },
        new Hiss
        {
            Pitch = [(0, 1500), (seconds, 800)], Width = 1.1f, Flutter = (.6f, 31), Loud = [(0, 0), (.06f, .35f), (seconds * .9f, 0)]
        });
}
