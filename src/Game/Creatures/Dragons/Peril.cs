using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// What a guardian leaves on the ground below it. Its edge is seen at once; when it is full, whoever stands in it or comes in suffers, but
/// none of those whom the dragon keeps.
/// </summary>
public abstract class Peril : Component
{
    const float Harm = 1000;

    readonly List<SceneObject> near = [], within = [];
    Every look = new(.2f);
    float age;

    protected abstract float Radius { get; }

    /// <summary>Seconds until it is full, and how long it hurts from then on.</summary>
    protected abstract float Settles { get; }
    protected abstract float Stays { get; }
    protected abstract Vector3 Colour { get; }

    protected Vector3 Ground { get; private set; }

    /// <summary>The dragon. Only the client that runs it is told, and it alone decides who is hurt.</summary>
    protected NetView? Owner { get; private set; }

    protected virtual Vector3 Find_Ground() => World.Land.Grounded(Object.Position);

    /// <summary>How it looks once it is full.</summary>
    protected abstract void Break_Out();

    /// <summary>Somebody is in it. Few survive that.</summary>
    protected virtual void Befall(SceneObject one) => Damage_Controller.Send_doHitReaction(
        0, one, Damage_Controller.Knock_Down(one, -Vector3.UnitY) with { damage = Harm }, Owner!.Id);

    /// <summary>A peril of that name, for all players of a room.</summary>
    public static void Add<T>(Content content, string name) where T : Peril, new() => content.Add_Shared(name, static thing =>
    {
        var peril = thing.Add<T>();
        thing.Add<Destroy_Object>().destroy_time = peril.Settles + peril.Stays;
    });

    protected override void Begin()
    {
        Ground = Find_Ground();
        World.Warn(Ground, Radius, Settles, Colour);
    }

    protected override void Step(float dt)
    {
        if (age < Settles && age + dt >= Settles)
            Break_Out();
        age += dt;
        if (age < Settles || Owner is not { Object.IsGone: false } || !look.Due(dt))
            return;
        GameManager.In(World).predatorsALL.Get_Nearest_First(near, Ground, Which.Not(Owner.Object.Need<Animal_Data>().wolf), Radius);
        within.RemoveAll(thing => !near.Contains(thing));
        foreach (var thing in near)
        {
            // Once each time that somebody comes in.
            if (within.Contains(thing) || thing.Get<Animal_Data>() is not { animals_state: not AnimalState.Death })
                continue;
            within.Add(thing);
            Befall(thing);
        }
    }

    [ByName]
    void Set_Mom(int viewID) => Owner = World.Room.Find(viewID);
}
