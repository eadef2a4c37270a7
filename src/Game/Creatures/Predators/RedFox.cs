using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// Knows where the rabbits are, and takes what others have left. Everybody larger scares it off, whatever it is doing. Foxes of one country
/// look for each other's company.
/// </summary>
public sealed class RedFox : Predator, ISpecies
{
    const float Hungry = 50;

    static readonly Which rabbits = Which.Only(Animals_Group.rabbit);

    static readonly Animal_Template red = new("RedFox", "fox", Animals_Group.fox, Build.Slight)
    {
        Comes_Alive = true, Small = true, Cries_When_Eaten = true,
        Hp = 50, Damage = 15, Most_Harm = 20, Reach = 1.5f, Angle = 180, Run = 7, Food = 4, Experience = 350,
        Sounds = new() { Squeak = Sounds.fox_squeak },
    };

    Every look_for_rabbits = new(1);

    public static Species Kinds =>
        new Species<RedFox, RedFox_Network, RedFox_Network_Ragdoll>(red, new(red, "ArcticFox") { Blueprint = "arctic-fox" });

    protected override Traits Defaults => new()
    {
        Hunger = (.1f, .2f), Scent = float.PositiveInfinity, Herd_Distance = 10, Calm_Distance = 30, Riders_To_Hold = 1, Lies_Still = .01f,
    };

    // Nothing makes it forget whom it has to fear.
    protected override bool Is_Watchful => nv.Crossing == null;

    // It runs from the strong too, whom other hunters just let pass.
    protected override bool Minds(Animal_Data one) => Can_Reach(one);

    protected override bool Is_Rested => hungry.Level <= Hungry;

    protected override void Check_Needs(float dt)
    {
        base.Check_Needs(dt);
        if (hungry.Level <= Hungry && look_for_rabbits.Due(dt)
            && _characterState is AnimalState.Idle or AnimalState.Walking or AnimalState.Resting or AnimalState.Attack_Search)
            Check_Rabbits();
    }

    protected override float Check_Run_Speed() => run_speed;

    protected override void Notice(Animal_Data one)
    {
        Set_Predator(one);
        Set_Escape(one);
    }

    // Who carries off a body may keep it.
    protected override bool Take_From(Animal_Data thief) => false;

    // It runs until it has the rabbit, or a nearer one.
    protected override void Go_On(float distance, float aside) { }

    protected override int Next_Blow() => World.Random.Whole(1, 3);

    /// <summary>It snaps at all rabbits about it.</summary>
    protected override void Strike(int number)
    {
        var push = number == 1 ? -Object.Forward : -Object.Right;
        foreach (var one in Scene.herbivores)
            if (one.Get<Animal_Data>() is { group: Animals_Group.rabbit } rabbit
                && Vector3.Distance(rabbit.Place, Object.Position) <= _Animal_Data.attack_distance)
                DoHitReaction(0, one, new(10, push, _Animal_Data.damage));
    }

    protected override void Have_Killed(Animal_Data one) => Eat_Of(one.Object);

    protected override void Be_Full() => Enter(AnimalState.Resting);

    protected override void Send_Animator()
    {
        base.Send_Animator();
        _Animator.Set("attack", attack);
    }

    void Check_Rabbits()
    {
        if (Scene.herbivores.Get_Best_Target(Object.Position, rabbits)?.Get<Animal_Data>() is { } rabbit && Lives(rabbit)
            && rabbit != predator
            && Vector3.Distance(rabbit.Place, Object.Position) <= Sight && Minds(rabbit))
            Go_At(rabbit);
    }
}

public sealed class RedFox_Network : Animal_Network<RedFox>;
public sealed class RedFox_Network_Ragdoll : Animal_Network_Ragdoll<RedFox>;
