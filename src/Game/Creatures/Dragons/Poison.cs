using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>A green cloud in which the grass withers.</summary>
public sealed class Poison : Peril
{
    public const string Template = "Effect_Poison";

    /// <summary>Seconds in which it drips from the dragon.</summary>
    public const float Gathers = 3.2f;

    protected override float Radius => 4;
    protected override float Settles => Gathers;
    protected override float Stays => 6;
    protected override Vector3 Colour => Wonders.Poison_Danger;

    protected override void Break_Out() => World.Poison_Cloud(Ground, Radius, Stays);
}
