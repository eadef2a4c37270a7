using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>A creature of the stage without a will: it does what the script says, and suffers what all creatures suffer.</summary>
public sealed class Extra : Animal
{
    // Lower, its teeth would pass below the belly of a buffalo.
    const float Muzzle = .8f;

    // Metres from which it gets its teeth in.
    const float Spring = 1.6f;

    static readonly Layers flesh = Layers.Of(Layer.ColliderInactiveLayer, Layer.ColliderLayer);

    public Animal_Data Data => _Animal_Data;
    public Ragdoll Body => _Ragdoll;

    protected override Traits Defaults => new() { Riders_To_Fell = 3, Riders_To_Hold = 3, Lies_Still = .01f };
    protected override Living_List Kin => Is_Wolf ? Scene.players : Scene.herbivores;

    bool Is_Wolf => _Animal_Data.group == Animals_Group.wolf;

    /// <summary>"Extra Wolf", "Extra Deer" and "Extra Buffalo", for all players of a room. The wolves count as players.</summary>
    public static void Add_All(Content content, CreatureLibrary creatures)
    {
        Add("Wolf", "wolf", Animals_Group.wolf, hp: 100);
        Add("Deer", "deer", Animals_Group.deer, hp: 80);
        Add("Buffalo", "buffalo", Animals_Group.buffalo, hp: 300);

        void Add(string name, string blueprint, Animals_Group group, float hp) =>
            content.Add_Shared($"Extra {name}", thing => Cast(thing, creatures, blueprint, group, hp));
    }

    /// <summary>Makes an extra of an object that has a <see cref="NetView"/>.</summary>
    public static Extra Cast(SceneObject thing, CreatureLibrary creatures, string animal, Animals_Group group, float hp = 100)
    {
        thing.Add_Animal_Body(creatures, animal);
        thing.Add<NavAgent>().Speed = 0;
        var body = thing.Need<ActiveRagdoll>();
        (body.HitResistance, body.HitTolerance) = (10, group == Animals_Group.buffalo ? 120 : 40);
        var data = thing.Add_Creature_Rules();
        (data.group, data.cries_when_eaten) = (group, true);
        data.type = group == Animals_Group.wolf ? Animals_Type.attack : Animals_Type.eascape;
        if (group == Animals_Group.wolf)
            thing.Add<Progress>();
        var extra = thing.Add<Extra>();
        extra.hp = extra.hp_max = hp;
        thing.Add<Extra_Network>();
        thing.Add<Extra_Network_Ragdoll>();
        return extra;
    }

    /// <summary>Goes somewhere, or stops when the speed is 0.</summary>
    public new void Go(float speed, Vector3 to = default)
    {
        Enter(speed > 0 ? AnimalState.Running : AnimalState.Idle);
        (run_speed, destination) = (speed, to);
    }

    /// <summary>Bites whatever flesh is in front of it.</summary>
    public bool Bite(float damage, float force = 20)
    {
        if (!Reach(out var part, out _))
            return false;
        _Animator.CrossFade("Bite", .1f);
        DoHitReaction(part.Index, part.Body.Object.Root, new(force, Object.Forward, damage));
        return true;
    }

    /// <summary>Gets its teeth into the flesh in front of it, and does not let go.</summary>
    public bool Bite_On()
    {
        if (!Reach(out var part, out var at))
            return false;
        Object.Need<HangOn>().Take(part, at);
        return true;
    }

    /// <summary>Runs at its prey, and hangs on to the nearest part of it. To be called again and again.</summary>
    public void Hunt(SceneObject prey, float speed)
    {
        if (hp <= 0 || body.State != BodyState.Animated)
            return;
        var part = prey.Need<ActiveRagdoll>().NearestBone(Object.Position);
        if (Vector3.Distance(Object.Position, part.Body.Position) < Spring)
            Object.Need<HangOn>().Take(part);
        else
            Go(speed, part.Body.Position);
    }

    protected override void Join_Scene()
    {
        if (!Is_Wolf)
        {
            Scene.Set_Herbivore(Object);
            return;
        }
        Scene.Set_Player(Object);
        Scene.Set_PredatorsALL(Object);
    }

    protected override void Set_State(float dt)
    {
        if (_characterState == AnimalState.Running)
            base.Go(run_speed, destination);
        else
            Stop();
    }

    // A wolf's animator counts in gallops.
    protected override void Send_Animator() => _Animator.Set("speed", nv.Speed / (Is_Wolf ? 5 : 1));

    protected override bool Is_Watchful => false;
    protected override bool May_Rise => base.May_Rise && Get<HangOn>()!.Held == null;

    bool Reach(out BodyBone part, out Vector3 at)
    {
        var found = Object.Sphere(Object.Position + Vector3.UnitY * Muzzle, .25f, Object.Forward, 3, flesh, out var hit);
        (part, at) = (hit.Collider?.Bone!, hit.Point);
        return found && part != null;
    }
}

public sealed class Extra_Network : Animal_Network<Extra>;
public sealed class Extra_Network_Ragdoll : Animal_Network_Ragdoll<Extra>;
