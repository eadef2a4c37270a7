using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>The guardian of the mountain wolves. It poisons the ground below it, and calls tigers of its own when it is hurt.</summary>
public sealed class MountainDragon : Guardian_Dragon, ISpecies
{
    const string Tiger = "FantasyTiger";

    // It calls with each tenth of its health that it has lost.
    float create_fantasy_tiger_hp;

    /// <summary>Guardians differ in little more than their looks and their wolves.</summary>
    internal static Animal_Template Template { get; } =
        new("MountainDragon", "mountain-dragon", Animals_Group.Mountain_Dragon, Build.Dragon)
        {
            Type = Animals_Type.attack, Wolf = Wolf_Type.Mountain_Wolf, Flies = true, Touch = 25,
            Feet = ["fore3.L", "fore3.R", "hind3.L", "hind3.R"],
            Hp = 5500, Damage = 50, Most_Harm = 50, Reach = 10, Angle = 60, Run = 7, Food = 60, Experience = 60000,
            Sounds = new()
            {
                Squeak = Sounds.dragon_roar, Roar = Sounds.dragon_roar, Attack = Sounds.dragon_attack, Idle = Sounds.dragon_idle,
                Idle_Volume = .5f, Breath = Sounds.dragon_fly, Step = [Sounds.dragon_thump],
            },
        };

    public static Species Kinds => new Species<MountainDragon, MountainDragon_Network, MountainDragon_Network_Ragdoll>(Template);

    protected override Traits Defaults => base.Defaults with { Company = [Tiger, Poison.Template] };

    protected override void Begin()
    {
        base.Begin();
        // Whoever comes late may have been told already.
        if (create_fantasy_tiger_hp <= 0)
            create_fantasy_tiger_hp = hp - hp_max / 10;
    }

    protected override void Stream_Own(ref StateStream s)
    {
        base.Stream_Own(ref s);
        s.Value(ref create_fantasy_tiger_hp);
    }

    protected override bool Wants_To_Call()
    {
        if (hp > create_fantasy_tiger_hp)
            return false;
        create_fantasy_tiger_hp = hp - hp_max / 10;
        return true;
    }

    protected override void Strike(int number)
    {
        if (number != Call)
        {
            base.Strike(number);
            return;
        }
        var tigers = hp >= hp_max * .6f ? 1 : hp >= hp_max * .3f ? 2 : 3;
        for (var i = 0; i < tigers; i++)
            Bring(Tiger);
    }

    protected override void Strike_From_Above() => Bring(Poison.Template);

    protected override void Pour_Down() => World.Dripping_Poison(() => (Below_Its_Breast, -Vector3.UnitY), Poison.Gathers);
}

public sealed class MountainDragon_Network : Animal_Network<MountainDragon>;
public sealed class MountainDragon_Network_Ragdoll : Animal_Network_Ragdoll<MountainDragon>;
