using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// Minds its own business as long as nobody comes near. It eats what it has killed, sleeps it off, and lies there until thirst or hunger
/// gets it up; and hungry, it goes at everybody whom it sees.
/// </summary>
public sealed class GrizzlyBear : Bear, ISpecies
{
    const float Drowsy = 50;

    public static Species Kinds => new Species<GrizzlyBear, GrizzlyBear_Network, GrizzlyBear_Network_Ragdoll>(
        new Animal_Template("GrizzlyBear", "grizzly", Animals_Group.grizzly_bear, Build.Giant)
        {
            Type = Animals_Type.attack, Never_Carried = true, Senses = (30, 10, 110),
            Hp = 2000, Damage = 40, Most_Harm = 50, Reach = 3, Angle = 50, Food = 30, Experience = 6000, Sounds = Voice,
        });

    // It does not follow its nose: it eats only what it has killed.
    protected override Traits Defaults => new()
    {
        Looks_Every = 1, Hunger = (.1f, .2f), Thirst = (.01f, .1f), Scent = 1, Notices_Prey = true, Riders_To_Fell = 5, Lies_Still = .1f,
    };

    protected override void Find_Others(List<SceneObject> found, float distance) =>
        base.Find_Others(found, hungry.Is_Urgent ? distance : MathF.Min(distance, Hearing));

    protected override bool Is_Rested => hungry.Is_Urgent;

    /// <summary>On its feet it forgets both hunger and thirst.</summary>
    protected override void Check_Needs(float dt)
    {
        if (!Lies)
            return;
        base.Check_Needs(dt);
        if (thirst.Is_Urgent)
            Set_Thirst();
        else if (_characterState == AnimalState.Sleeping && hungry.Level <= Drowsy)
            Enter(AnimalState.Resting);
    }

    protected override void Have_Killed(Animal_Data one) => Eat_Of(one.Object);

    protected override void Be_Full() => Enter(AnimalState.Sleeping);
}

public sealed class GrizzlyBear_Network : Animal_Network<GrizzlyBear>;
public sealed class GrizzlyBear_Network_Ragdoll : Animal_Network_Ragdoll<GrizzlyBear>;
