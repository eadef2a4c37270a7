using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// With each tenth of its health that it has lost it climbs high, dives into the sand, and is gone for a while. Then the ground stirs below
/// the nearest of its enemies.
/// </summary>
public sealed partial class DesertDragon
{
    // Metres a second of its dive and of its rise, and metres to which it goes down and up.
    const float Plunge = 50, Deep = 22, High = 30;

    // Seconds of its hover before, of the time below, from the dive on, and of its rise.
    const float Gathers = 7.5f, Gone = 18, Rises = 7;

    // Metres from its home in which it looks for somebody.
    const float Lurks = 30;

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

    /// <summary>False when it has nothing to do with the sand.</summary>
    bool Set_Digging_State(float dt)
    {
        switch (_characterState)
        {
            case AnimalState.Flying_Attack_Ready when underTheGround_flag: Gather(dt); break;
            case AnimalState.Flying_Attack_UnderTheGround_Move when Follow([Below(Hole)], Plunge, stops: true) && checkTimer >= Gone: Lurk(); break;
            case AnimalState.Flying_Attack_UnderTheGround when Follow([Below(ambush)], Cruise, stops: true):
                Leave(nameof(Effect_DesertBlast), ambush, Quaternion.Identity);
                Set_Out(AnimalState.Flying_Attack_UnderTheGround_MoveUp);
                break;
            case AnimalState.Flying_Attack_UnderTheGround_MoveUp when Rise_Up() && checkTimer > Rises: Set_Landing(); break;
            case AnimalState.Flying_Attack_UnderTheGround_Move or AnimalState.Flying_Attack_UnderTheGround
                or AnimalState.Flying_Attack_UnderTheGround_MoveUp:
                break;
            default: return false;
        }
        return true;
    }

    bool Rise_Up() => Follow([ambush, ambush + Vector3.UnitY * High], Plunge, stops: true);

    Vector3 Below(Vector3 place) => World.Land.Grounded(place) - Vector3.UnitY * Deep;

    void Gather(float dt)
    {
        flight!.Face(Hole, dt);
        if (checkTimer < Gathers)
            return;
        Leave(nameof(Effect_DesertBlast), Hole, Quaternion.Identity);
        Set_Out(AnimalState.Flying_Attack_UnderTheGround_Move);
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
