using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>A burning rock that a dragon spits. It flies straight, and bursts at the first rock, column or ground in its way.</summary>
public sealed class Fireball : Peril
{
    public const string Template = "Effect_Fireball";

    protected override float Radius => 3.5f;
    protected override float Settles => 2.2f;
    protected override float Stays => 3.5f;
    protected override Vector3 Colour => Wonders.Fire_Danger;

    protected override Vector3 Find_Ground() => Find_Ground_Ahead();

    protected override void Begin()
    {
        base.Begin();
        var (from, to) = (Object.Position, Ground);
        World.Fireball(age => Vector3.Lerp(from, to, age / Settles), Settles);
    }

    protected override void Break_Out() => World.Blast(Ground, Radius);
}

/// <summary>Ground that the breath of a dragon has set on fire.</summary>
public sealed class Damager_Dragon_Guardian : Peril
{
    protected override float Radius => 3;
    protected override float Settles => 1.8f;
    protected override float Stays => 3.5f;
    protected override Vector3 Colour => Wonders.Fire_Danger;

    protected override void Break_Out() => World.Burning_Ground(Ground, Radius, Stays);
}
