using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>
/// What the sky does to those below it. Nobody is to blame, so that each client decides about its own creatures: it alone knows for certain
/// where they stand.
/// </summary>
public abstract class Tempest : Peril
{
    protected override Vector3 Colour => Wonders.Storm_Danger;
    protected override bool Decides => true;

    /// <summary>Where it throws somebody.</summary>
    protected virtual Vector3 Push => Vector3.UnitY;

    /// <summary>Force beyond what throws him over.</summary>
    protected virtual float Lifts => 0;

    /// <summary>The least force, however light he is.</summary>
    protected virtual float Force => 0;

    /// <summary>The view of the animal that has sent it, if any has.</summary>
    protected virtual int Attacker => Damage_Controller.Nobody;

    // Grown dragons are known by their feet alone.
    protected override void Find_Creatures(List<SceneObject> found)
    {
        base.Find_Creatures(found);
        foreach (var foot in GameManager.In(World).dragon_legs)
            if (Vector3.Distance(foot.Position, Ground) <= Radius && foot.Root.Get<Dragon>() is { Object: var dragon }
                && Victims.Fits(dragon.Get<Animal_Data>()) && !found.Contains(dragon))
                found.Add(dragon);
    }

    protected override void Befall(SceneObject one)
    {
        if (one.Get<NetView>() is not { IsMine: true })
            return;
        var blow = Damage_Controller.Knock_Down(one, Push);
        Damage_Controller.Send_doHitReaction(0, one, blow with { force = MathF.Max(Force, blow.force + Lifts), damage = Harm }, Attacker);
        Show_On(one);
    }

    /// <summary>Sparks run about on the body of a wolf.</summary>
    protected virtual void Show_On(SceneObject one)
    {
        if (one.Get<Body_Effects>() != null)
            one.Need<NetView>().Call(nameof(Body_Effects.Create_Lightning), To.All);
    }
}

/// <summary>A bolt out of the clouds, or of a dragon's mouth. It strikes the ground that lies ahead of it.</summary>
public sealed class Lightning_BlackDragon : Tempest
{
    protected override float Radius => 1;
    protected override float Settles => 1.8f;
    protected override float Stays => .6f;
    protected override Which Victims => Which.Not(Animals_Group.Black_Dragon, Animals_Group.Golden_Dragon);

    protected override Vector3 Find_Ground() => Find_Ground_Ahead();

    protected override void Break_Out()
    {
        // The dragon has flown on since it took aim.
        var isAimed = Object.Forward.Y > -.999f;
        World.Lightning(Ground, Radius, from: isAimed && World.Find<Black_Dragon>() is { } dragon ? dragon.Mouth : Object.Position);
        World.Find<Create_Lightning>()?.Thunder(Ground);
    }
}

/// <summary>Gathers low over the hall, and strikes whoever is below it until it has thinned out.</summary>
public sealed class Lightning_Cloud : Tempest
{
    protected override float Radius => 8;
    protected override float Settles => 3;
    protected override float Stays => 12;
    protected override Vector3 Push => -Vector3.UnitY;
    protected override Which Victims => Which.Not(Animals_Group.Black_Dragon);

    protected override void Begin()
    {
        base.Begin();
        World.Storm_Cloud(Ground, Radius, Settles, Stays);
    }

    protected override void Break_Out() => World.Find<Create_Lightning>()?.Thunder(Ground);
}
