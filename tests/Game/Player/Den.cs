using Pawstead.Engine;
using Pawstead.Game;
using Pawstead.Scenarios;

namespace Pawstead.Tests;

/// <summary>Players' wolves with everything that a scene has for them.</summary>
static class Den
{
    public static Content Content { get; } = Make();

    /// <summary>Prey that stands still, whatever is done to it.</summary>
    public const string Deer = "Patient Deer", Buffalo = "Patient Buffalo";

    /// <summary>The first level at which a wolf has grown to its full size, 2.5 times the first.</summary>
    public const int Full_Grown = 51;

    public static Player_Wolf Be_Born(this World world, string template = "Player_Snow_Wolf", Vector3 at = default, float yaw = 0)
    {
        world.Canvas().Add_Hud();
        var wolf = world.Room.Spawn(template, at, Angles.Turn(yaw))!.Need<Player_Wolf>();
        world.Tick();
        return wolf;
    }

    /// <summary>The same wolf as another client has it.</summary>
    public static Player_Wolf In(this Player_Wolf wolf, World world) => world.Room.Find(wolf.Get<NetView>()!.Id)!.Get<Player_Wolf>()!;

    public static string Tag(this Player_Wolf wolf) => wolf.Get<Animator>()!.StateTag;

    static Content Make()
    {
        var content = GameContent.Create(Cast.Creatures);
        Add(Deer, "deer", Animals_Group.deer);
        Add(Buffalo, "buffalo", Animals_Group.buffalo);
        return content;

        void Add(string name, string blueprint, Animals_Group group) => content.Add_Shared(name, thing =>
        {
            Extra.Cast(thing, Cast.Creatures, blueprint, group);
            var body = thing.Need<ActiveRagdoll>();
            (body.ActiveLayer, body.InactiveLayer) = (Layer.ColliderLayer_Enemy, Layer.ColliderInactiveLayer_Enemy);
        });
    }
}
