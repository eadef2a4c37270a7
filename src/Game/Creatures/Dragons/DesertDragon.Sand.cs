using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// With each tenth of its health that it has lost it climbs high, dives into the sand, and is gone for a while. Then the ground stirs below
/// the nearest of its enemies.
/// </summary>
public sealed partial class DesertDragon
{
    const float Plunge = 50; // m/s of its dive and of its rise
    const float Deep = 22; // metres below the ground
    const float High = 30; // metres above it

    const float Push = 6; // m/s, each second, when it takes to the air
    const float Falls = 25; // m/s, each second, when it falls out of the air
    const float Spins = 700; // degrees a second in its fall

    // Seconds.
    const float Gathers = 7.5f; // of its hover before the dive
    const float Stirs = 1; // of the dive until the sand begins to stir
    const float Gone = 18; // from the dive until it comes up
    const float Rises = 7; // until it lands

    const float Lurks = 30; // metres from its home in which it looks for somebody

    Vector3[]? climb, top, hole;
    float underTheGround_hp;
    bool underTheGround_flag;
    Vector3 ambush;

    protected override Vector3[] Round => underTheGround_flag ? climb ??= Climb[..^1] : base.Round;
    protected override Vector3[] Ready => underTheGround_flag ? top ??= Climb[^1..] : base.Ready;
    protected override int Riders_To_Fell => underTheGround_flag ? int.MaxValue : base.Riders_To_Fell;

    Vector3[] Climb => Game.Index.Course(World, "Dragon_Fly_Attack_UnderTheGround");
    Vector3 Hole => (hole ??= Game.Index.Course(World, "Dragon_Fly_Attack_UnderTheGround_Move"))[0];

    protected override void Begin()
    {
        base.Begin();
        if (underTheGround_hp <= 0)
            underTheGround_hp = hp - hp_max / 10;
    }

    protected override bool Wants_To_Fly()
    {
        if (hp > underTheGround_hp)
            return base.Wants_To_Fly();
        (underTheGround_flag, underTheGround_hp) = (true, hp - hp_max / 10);
        return true;
    }

    protected override void Stand()
    {
        underTheGround_flag = false;
        base.Stand();
    }

    protected override void Show_Change(AnimalState before)
    {
        base.Show_Change(before);
        var falls = _characterState == AnimalState.Flying_Attack_UnderTheGround_Move;
        (flight!.Push, flight.Spin) = falls ? (Falls, Spins) : (Push, 0);
        // Who is near sees where it is.
        if (falls)
            World.Stirring_Sand(() => Object.IsGone ? null : Object.Position, Gone + Rises);
    }

    /// <summary>False when it has nothing to do with the sand.</summary>
    bool Set_Digging_State(float dt)
    {
        switch (_characterState)
        {
            case AnimalState.Flying_Attack_Ready when underTheGround_flag: Gather(dt); break;
            case AnimalState.Flying_Attack_UnderTheGround_Move: Dive(dt); break;
            case AnimalState.Flying_Attack_UnderTheGround when Follow([Below(ambush)], Cruise, stops: true):
                Leave(nameof(Effect_DesertBlast), ambush, Quaternion.Identity);
                Set_Out(AnimalState.Flying_Attack_UnderTheGround_MoveUp);
                break;
            case AnimalState.Flying_Attack_UnderTheGround_MoveUp when Rise_Up() && checkTimer > Rises: Set_Landing(); break;
            case AnimalState.Flying_Attack_UnderTheGround or AnimalState.Flying_Attack_UnderTheGround_MoveUp: break;
            default: return false;
        }
        return true;
    }

    bool Rise_Up() => Follow([ambush, ambush + Vector3.UnitY * High], Plunge, stops: true);

    Vector3 Below(Vector3 place) => World.Land.Grounded(place) - Vector3.UnitY * Deep;

    void Gather(float dt)
    {
        flight!.Face(Hole, dt);
        if (checkTimer >= Gathers)
            Set_Out(AnimalState.Flying_Attack_UnderTheGround_Move);
    }

    void Dive(float dt)
    {
        if (checkTimer >= Stirs && checkTimer - dt < Stirs)
            Leave(nameof(Effect_DesertBlast), Hole, Quaternion.Identity);
        if (!Follow([Below(Hole)], Plunge, stops: true))
            return;
        Turn_To_Nearest(dt);
        if (checkTimer >= Gone)
            Lurk();
    }

    /// <summary>It feels the steps above it. When there are none it comes up at home.</summary>
    void Lurk()
    {
        ambush = init_position;
        var least = float.PositiveInfinity;
        if (Finds_Strangers())
            foreach (var one in strangers)
                if (one.Need<Animal_Data>().Place is var place && Vector3.Distance(place, init_position) <= Lurks
                    && Vector3.Distance(place, Object.Position) is var away && away < least)
                    (ambush, least) = (World.Land.Grounded(place), away);
        Set_Out(AnimalState.Flying_Attack_UnderTheGround);
    }
}
