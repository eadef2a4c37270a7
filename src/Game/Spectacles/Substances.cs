/*
 * Holds the palette and two particle kinds from which the spectacles in Wonders derive their own
 * by scaling, blending and copying with changes.
 */
using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Colours and dust that several wonders share.</summary>
static class Substances
{
    public static readonly Vector3 whiteHot = new(1.7f, 1.45f, .95f), yellow = new(1.42f, 1, .34f), orange = new(1.25f, .58f, .10f),
        red = new(.98f, .24f, .06f), soot = new(.15f, .13f, .14f), ice = new(.72f, .93f, 1.08f), paleIce = new(.92f, 1.04f, 1.12f),
        deepIce = new(.30f, .62f, .90f), sand = new(.80f, .66f, .44f);

    public static readonly ParticleKind stones =
        ParticleKinds.Stones with { Burst = 26, Size = (.14f, .55f), Speed = (5, 11), Spread = (5, 48), Radius = 1.6f };

    /// <summary>
    /// Reads sand, and static fields are set from top to bottom, so it must stay below the colours.
    /// The spread of 74 to 89 keeps the wave almost flat.
    /// </summary>
    public static readonly ParticleKind dustWave = new(ParticleShape.Puff)
    {
        Colour = sand * 1.12f, Alpha = (.85f, 0), Fades = .5f, Size = (.5f, 1.1f), Growth = 2.4f, Life = (.8f, 1.6f), Burst = 64,
        Duration = .1f,
        Radius = 2.2f, Spread = (74, 89), Speed = (9, 19), Drag = 2.6f, Gravity = -.6f, Spin = .2f,
    };
}
