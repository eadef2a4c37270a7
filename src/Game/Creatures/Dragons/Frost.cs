using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>A block of ice that falls from a dragon in flight, and bursts into spikes.</summary>
public sealed class Effect_FrostBomb_Shpere : Peril
{
    protected override float Radius => 3.5f;
    protected override float Settles => 2.4f;
    protected override float Stays => 3.5f;
    protected override Vector3 Colour => Wonders.Frost_Danger;

    protected override void Begin()
    {
        base.Begin();
        World.Falling_Ice(Object.Position, Ground, Settles);
    }

    protected override void Break_Out() => World.Ice_Spikes(Ground, Radius, seconds: Stays);
}

/// <summary>Cold air that a dragon beats down with its wings. Whoever is in it freezes.</summary>
public sealed class Effect_Frozen_Explosion : Peril
{
    /// <summary>Seconds in which the wind comes down from the dragon.</summary>
    public const float Gathers = 3.4f;

    protected override float Radius => 4;
    protected override float Settles => Gathers;
    protected override float Stays => 3;
    protected override Vector3 Colour => Wonders.Frost_Danger;

    protected override void Break_Out() => World.Ice_Spikes(Ground, Radius, height: 1.2f, seconds: Stays);

    protected override void Befall(SceneObject one)
    {
        if (one.Get<Set_Frozen_Damage>() != null)
            one.Need<NetView>().Call(nameof(Set_Frozen_Damage.Net_Freeze), Online.To.All, Owner!.Id);
        else
            base.Befall(one);
    }
}

/// <summary>A player's wolf under a crust of ice: it cannot move, and dies of it in the end, unless the dragon dies before.</summary>
public sealed class Set_Frozen_Damage : Component
{
    const float Lasts = 9; // seconds
    const float Harm = 999999; // nobody survives it

    bool frozen;

    [NetCall]
    public void Net_Freeze([Doer] int dragon_viewID)
    {
        if (frozen || World.Room.Find(dragon_viewID)?.Get<Dragon>() == null)
            return;
        frozen = true;
        World.Freeze(Object, Lasts);
        Start(Freeze(dragon_viewID));
    }

    IEnumerator<float> Freeze(int dragon_viewID)
    {
        var view = Object.Need<NetView>();
        var wolf = Object.Need<Player_Wolf>();
        wolf.Enabled = false;
        yield return Lasts;
        // Whoever runs the dragon tells of its blow.
        if (World.Room.Find(dragon_viewID) is { IsMine: true } dragon && dragon.Get<Animal_Data>() is { Is_Alive: true })
            Damage_Controller.Send_doHitReaction(
                0, Object, Damage_Controller.Knock_Down(Object, -Vector3.UnitY) with { damage = Harm }, dragon.Id);
        yield return .5f;
        frozen = false;
        if (wolf.Is_Alive)
            wolf.Enabled = view.IsMine;
    }
}
