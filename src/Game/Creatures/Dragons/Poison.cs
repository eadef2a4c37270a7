using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// A cloud that a dragon leaves on the ground. Its edge is seen at once; when it is full it kills whoever stands in it or comes in, but none
/// of those whom the dragon keeps.
/// </summary>
public sealed class Poison : Component
{
    public const string Template = "Effect_Poison";

    const float Radius = 4.5f, Settles = 1.6f, Stays = 6, Harm = 1000;

    readonly List<SceneObject> near = [], within = [];
    Animal_Data? dragon;
    Every breath = new(.2f);
    float age;
    Vector3 ground;

    public static void Add_To(Content content) => content.Add_Shared(Template, static thing =>
    {
        thing.Add<Poison>();
        thing.Add<Destroy_Object>().destroy_time = Settles + Stays;
    });

    protected override void Begin()
    {
        ground = World.Land.Grounded(Object.Position);
        World.Warn(ground, Radius, Settles, Wonders.Poison_Danger);
    }

    protected override void Step(float dt)
    {
        if (age < Settles && age + dt >= Settles)
            World.Poison_Cloud(ground, Radius, Stays);
        age += dt;
        if (age < Settles || dragon is not { Object.IsGone: false } || !breath.Due(dt))
            return;
        GameManager.In(World).predatorsALL.Get_Nearest_First(near, ground, Which.Not(dragon.wolf), Radius);
        within.RemoveAll(thing => !near.Contains(thing));
        foreach (var thing in near)
        {
            // Once each time that somebody comes in.
            if (within.Contains(thing) || thing.Get<Animal_Data>() is not { animals_state: not AnimalState.Death })
                continue;
            within.Add(thing);
            Damage_Controller.Send_doHitReaction(0, thing,
                Damage_Controller.Knock_Down(thing, -Vector3.UnitY) with { damage = Harm }, dragon.Object.Need<NetView>().Id);
        }
    }

    // Only the client that runs the dragon is told, and it alone decides who is hurt.
    [ByName]
    void Set_Mom(int viewID) => dragon = World.Room.Find(viewID)?.Get<Animal_Data>();
}
