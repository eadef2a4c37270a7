using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Pawstead.Engine;

/// <summary>
/// How a creature holds itself, in figures that fit every build: lengths are shares of the leg, angles degrees, and all 0 is standing.
/// Clips write these names in small letters: <c>neck.turn 20 fore.L.y .3</c>, or <c>fore.x .1</c> for both forefeet, outwards.
/// </summary>
struct Pose
{
    /// <summary>How high hips and shoulders are. The trunk tips by itself when they differ.</summary>
    public float Hips, Shoulders;

    /// <summary>1 lays the body on the ground, on its belly or, with <see cref="Lean"/>, on its flank.</summary>
    public float Down;

    /// <summary>Where the trunk goes while the feet stay: ahead, to the right.</summary>
    public float Ahead, Side;

    /// <summary>The trunk turned to the right, tipped onto its right side, its back rounded up, bent to the right.</summary>
    public float Turn, Lean, Arch, Bend;

    /// <summary>Neck and head look down and to the right; the head keeps its own angle whatever neck and trunk do.</summary>
    public float Neck, NeckTurn, Head, HeadTurn, HeadTilt;

    /// <summary>At 1 the neck stretches until the nose is <see cref="Nose"/> above the ground, and the shoulders help.</summary>
    public float Reach, Nose;

    /// <summary>Mouth open; ears laid back, and spread.</summary>
    public float Jaw, Ears, EarsOut;

    /// <summary>At 1 the eyes are closed.</summary>
    public float Lids;

    /// <summary>Raised, to the right, rolled up towards the tip.</summary>
    public float Tail, TailSide, TailCurl;
    public float Trunk, TrunkSide, TrunkCurl;

    public Foot ForeL, ForeR, HindL, HindR;

    /// <summary>At 1 no foot holds the ground: swimming, falling, lying.</summary>
    public float Loose;

    /// <summary>The whole trunk tipped forwards: diving, hovering upright, sliding on the belly.</summary>
    public float Tip;

    /// <summary>The neck drawn into an S: its root rises and its end comes down.</summary>
    public float NeckCurl;

    /// <summary>At 1 the legs go with the trunk, wherever it turns: flying, swimming.</summary>
    public float Hang;

    /// <summary>At 1 the wings on which it walks leave the ground and clips lead them, while the hind feet stand.</summary>
    public float Spread;

    /// <summary>Metres that the creature itself has gone since the clip began: ahead, and up.</summary>
    public float Go, Rise;

    /// <summary>Joints that clips lead by name: wings, arms, flippers. Three figures each: raised, swept back, twisted.</summary>
    public Turns Led;

    /// <summary>A foot to its right, up and ahead of where it stands at rest, and its heel raised.</summary>
    public struct Foot
    {
        public float X, Y, Z, Heel;
    }

    [InlineArray(3 * MostLed)]
    public struct Turns
    {
        float first;
    }

    public const int MostLed = 26;
    public static int Count => Unsafe.SizeOf<Pose>() / sizeof(float);

    [UnscopedRef]
    public Span<float> Values => MemoryMarshal.CreateSpan(ref Unsafe.As<Pose, float>(ref this), Count);

    public Foot Leg(int leg) => leg switch { 0 => ForeL, 1 => ForeR, 2 => HindL, _ => HindR };
}
