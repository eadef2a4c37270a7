using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// What dragons and storms do to the ground below them. Its edge is seen at once; when it is full, whoever stands in it or comes in
/// suffers, but none of those whom it spares.
/// </summary>
public abstract class Peril : Component
{
    protected const float Harm = 1000;

    readonly List<SceneObject> near = [], within = [];
    Every look = new(.2f);

    protected abstract float Radius { get; }

    /// <summary>
    /// Seconds until it is full, and how long it hurts from then on. A wolf that is just biting needs three from the middle of a wide one.
    /// </summary>
    protected abstract float Settles { get; }
    protected abstract float Stays { get; }
    protected abstract Vector3 Colour { get; }

    /// <summary>Seconds since it appeared.</summary>
    protected float Age { get; set; }
    protected Vector3 Ground { get; set; }

    /// <summary>The dragon. Only the client that runs it is told.</summary>
    protected NetView? Owner { get; set; }

    /// <summary>This client decides who is hurt.</summary>
    protected virtual bool Decides => Owner is { Object.IsGone: false };

    /// <summary>Each time that somebody comes in. Else once.</summary>
    protected virtual bool Strikes_Again => true;

    /// <summary>All but those whom the dragon keeps.</summary>
    protected virtual Which Victims => Which.Not(Owner!.Object.Need<Animal_Data>().wolf);

    protected virtual Vector3 Find_Ground() => World.Land.Grounded(Object.Position);

    /// <summary>The first rock, column or ground that lies ahead.</summary>
    protected Vector3 Find_Ground_Ahead()
    {
        const float range = 150;
        var (from, to) = (Object.Position, Object.Position + Object.Forward * range);
        return World.Land.Grounded(Object.Line(from, to, Layer.BG, out var hit) ? hit.Point : to);
    }

    /// <summary>How it looks once it is full.</summary>
    protected abstract void Break_Out();

    /// <summary>Somebody is in it. Few survive that.</summary>
    protected virtual void Befall(SceneObject one) => Damage_Controller.Send_doHitReaction(
        0, one, Damage_Controller.Knock_Down(one, -Vector3.UnitY) with { damage = Harm }, Owner!.Id);

    /// <summary>A peril of that name, for all players of a room.</summary>
    public static void Add<T>(Content content, string name) where T : Peril, new() =>
        content.Add_Shared(name, static thing => thing.Add<T>());

    protected override void Begin()
    {
        Ground = Find_Ground();
        World.Warn(Ground, Radius, Settles, Colour);
    }

    protected override void Step(float dt)
    {
        if (Age < Settles && Age + dt >= Settles)
            Break_Out();
        Age += dt;
        if (Age >= Settles + Stays && Object.Need<NetView>().IsMine)
            Object.Remove();
        else if (Age >= Settles && Decides && look.Due(dt))
            Strike();
    }

    /// <summary>Those who are within its edge now, and whom it does not spare.</summary>
    protected virtual void Find_Creatures(List<SceneObject> found)
    {
        var scene = GameManager.In(World);
        scene.predatorsALL.Get_Nearest_First(found, Ground, Victims, Radius, scene.herbivores);
    }

    void Strike()
    {
        Find_Creatures(near);
        if (Strikes_Again)
            within.RemoveAll(thing => !near.Contains(thing));
        foreach (var thing in near)
        {
            if (within.Contains(thing) || thing.Get<Animal_Data>() is not { Is_Alive: true })
                continue;
            within.Add(thing);
            Befall(thing);
        }
    }

    [ByName]
    void Set_Mom(int viewID) => Owner = World.Room.Find(viewID);
}
