using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>The guardian of the mountain wolves. It poisons the ground below it, and calls tigers of its own when it is hurt.</summary>
public sealed class MountainDragon : Guardian_Dragon, ISpecies
{
    public static Species Kinds => new Species<MountainDragon, MountainDragon_Network, MountainDragon_Network_Ragdoll>(
        new Animal_Template("MountainDragon", "mountain-dragon", Animals_Group.Mountain_Dragon, Build.Dragon)
        {
            Type = Animals_Type.attack, Wolf = Wolf_Type.Mountain_Wolf, Flies = true, Touch = 25,
            Feet = ["fore3.L", "fore3.R", "hind3.L", "hind3.R"],
            Hp = 15000, Damage = 50, Most_Harm = 50, Reach = 10, Angle = 60, Run = 7, Food = 60, Experience = 60000, Points = 1200,
            Sounds = new()
            {
                Squeak = Sounds.dragon_roar, Roar = Sounds.dragon_roar, Attack = Sounds.dragon_attack, Idle = Sounds.dragon_idle,
                Idle_Volume = .5f, Breath = Sounds.dragon_fly, Step = [Sounds.dragon_thump],
            },
        });

    protected override Traits Defaults => base.Defaults with { Company = ["FantasyTiger", Poison.Template] };

    protected override void Call_For_Help()
    {
        var tigers = hp >= hp_max * .6f ? 1 : hp >= hp_max * .3f ? 2 : 3;
        for (var i = 0; i < tigers; i++)
            Bring("FantasyTiger");
    }

    protected override void Strike_From_Above() => Bring(Poison.Template);
}

public sealed class MountainDragon_Network : Animal_Network<MountainDragon>;
public sealed class MountainDragon_Network_Ragdoll : Animal_Network_Ragdoll<MountainDragon>;
