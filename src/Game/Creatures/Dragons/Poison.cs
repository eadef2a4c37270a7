using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>A green cloud in which the grass withers.</summary>
public sealed class Poison : Peril
{
    public const string Template = "Effect_Poison";

    protected override float Radius => 4;
    protected override float Settles => 3.2f;
    protected override float Stays => 6;
    protected override Vector3 Colour => Wonders.Poison_Danger;

    protected override void Break_Out() => World.Poison_Cloud(Ground, Radius, Stays);
}
