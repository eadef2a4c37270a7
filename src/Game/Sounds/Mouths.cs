namespace Pawstead.Game;

/// <summary>What the mouth makes of a voice: the pitches it favours in Hertz, and how much.</summary>
static class Mouths
{
    /// <summary>Pursed, the muzzle to the sky.</summary>
    public static readonly (float, float)[] Howling = [(520, 1), (1080, .7f), (1900, .3f), (2900, .12f)];

    /// <summary>Lips drawn back from the teeth.</summary>
    public static readonly (float, float)[] Snarling = [(480, 1), (1250, .8f), (2500, .5f), (3800, .25f)];

    /// <summary>Shut, with the chest humming along.</summary>
    public static readonly (float, float)[] Growling = [(280, 1), (720, .6f), (1500, .35f), (2700, .15f)];

    /// <summary>Wide open for a moment.</summary>
    public static readonly (float, float)[] Barking = [(700, 1), (1500, .8f), (2900, .35f)];
    public static readonly (float, float)[] Whining = [(800, 1), (1900, .4f), (3400, .2f)];
    public static readonly (float, float)[] Bleating = [(700, 1), (1600, .9f), (2900, .5f), (4200, .2f)];

    /// <summary>A big hollow head.</summary>
    public static readonly (float, float)[] Lowing = [(260, 1), (620, .55f), (1300, .25f), (2400, .08f)];
    public static readonly (float, float)[] Roaring = [(320, 1), (850, .7f), (1600, .4f), (2900, .2f)];

    /// <summary>Blown through a trunk, like brass.</summary>
    public static readonly (float, float)[] Trumpeting = [(750, 1), (1500, 1), (2600, .8f), (3900, .5f), (5600, .25f)];
}
