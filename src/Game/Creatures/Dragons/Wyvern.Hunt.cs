using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// Her hunts on the wing: round her arena until she has found somebody to swoop at, or low over the ground from side to side, where her
/// talons close on whoever stands in her way.
/// </summary>
public sealed partial class Wyvern
{
    // Of all her hunts, how many are low ones.
    const float Low_Hunts = 6f / 11;

    const float Longest_Patrol = 30; // seconds that she looks for prey
    const float Hovers = 15; // seconds, while crocodiles stir below her: not long, as nobody gets at her there
    const float Crocodiles_Within = 100; // metres around her

    const float Sweep = 26; // m/s over the ground
    const float Run_Up = 26; // metres before the edge of her arena, in which she comes down and aims

    const float Reaps = 3; // metres around somebody whom her talons get
    const float Skims = 1.5f; // metres above him

    // Corners of her patrol between two looks ahead.
    const int Corners = 2;

    int attack_catch_count, catch_count;
    float attack_catch_time;

    protected override (float, float) Swoops_At => (24, 15);
    protected override float Looks_Aside => 35;
    protected override float Talons_Reach => 4;
    protected override float Strikes_From => 6;

    /// <summary>Every few minutes she hunts from the air: low over the ground, or round her arena.</summary>
    [ByName]
    void Begin_Hunt(bool isLow)
    {
        var dice = World.Random;
        flying_timer = 0;
        (catch_count, attack_catch_count, attack_catch_time) = (dice.Whole(1, 6), dice.Whole(1, 4), dice.Whole(3, 11));
        Take_Off(isLow ? Flight_Kind.Catch_Run : Flight_Kind.Patrol);
    }

    void Look_For_Prey()
    {
        if (!flight!.Wants_Next)
            return;
        if (checkTimer >= attack_catch_time && Swoops_Down())
        {
            attack_catch_count--;
            return;
        }
        if (checkTimer >= Longest_Patrol)
        {
            Set_Landing();
            return;
        }
        var next = new Vector3[Corners];
        for (var i = 0; i < Corners; i++)
            next[i] = Patrol[(fly_target_focus + i) % Patrol.Length];
        fly_target_focus = (fly_target_focus + Corners) % Patrol.Length;
        flight.Take(next, Cruise);
    }

    protected override void After_Swoop()
    {
        if (attack_catch_count <= 0)
            Set_Landing();
        else
            Set_Out(AnimalState.Flying_Move);
    }

    /// <summary>Low to the edge of her arena, and from there over the nearest of her enemies to the other side.</summary>
    void Reap()
    {
        attack = jaws.Held != null ? Grip : 0;
        if (!flight!.Wants_Next)
            return;
        if (fly_target_focus == 2)
            Set_Out(AnimalState.Flying_Attack_UnderTheGround_MoveUp);
        else if (fly_target_focus++ == 0)
            flight.Take([Low[0] - Vector3.Normalize(Low[^1] - Low[0]) * Run_Up + Vector3.UnitY * Climb / 2, Low[0]], Sweep);
        else if (!Finds_Strangers())
            flight.Take(Low.AsSpan(^1), Sweep);
        else
        {
            // Her line does not change any more: he can step aside.
            var prey = World.Land.Grounded(strangers[0].Need<Animal_Data>().Place);
            flight.Take([prey + Vector3.UnitY * Skims, Low[^1]], Sweep);
            Threaten(Grip, prey, Reaps, MathF.Max(.5f, Vector3.Distance(Object.Position, prey) / Sweep));
        }
    }

    /// <summary>Up with him, and there she opens her talons.</summary>
    void Carry_Off()
    {
        if (!Follow(Out_Again, Cruise, stops: catch_count <= 1))
            return;
        jaws.Let_Go();
        Set_Out(--catch_count > 0 ? AnimalState.Flying_Move : AnimalState.Flying_Attack_Ready);
    }

    void Hover(float dt)
    {
        flight!.Face(init_position, dt);
        if (checkTimer >= Hovers
            || Scene.predatorsALL.Get_Distance_Count(Object.Position, Crocodiles_Within, Which.Only(Animals_Group.crocodile)) == 0)
            Set_Landing();
    }
}
