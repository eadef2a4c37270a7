using Pawstead.Engine;
using Pawstead.Game;
using Pawstead.Scenarios;

namespace Pawstead.Tests;

/// <summary>Who plays in the tests, above all creatures that do nothing by themselves, for worlds alone or together.</summary>
static class Cast
{
    /// <summary>One for all tests: to make a body takes longer than most of them.</summary>
    public static CreatureLibrary Creatures { get; } = GameContent.Open_Creatures();

    /// <summary>Everything of the game, extras, and some more places.</summary>
    public static Content Whole_Game(params ReadOnlySpan<Scene> places)
    {
        var content = GameContent.Create(Creatures);
        Extra.Add_All(content, Creatures);
        foreach (var place in places)
            content.Add(place);
        return content;
    }

    public static Content Content()
    {
        var content = new Content();
        Extra.Add_All(content, Creatures);
        content.Add_Shared("Blood_Object", _ => { });
        return content;
    }

    public static Extra Create(this World world, string animal, Vector3 at = default, float yaw = 0) =>
        world.Room.Spawn($"Extra {animal}", at, Angles.Turn(yaw))!.Need<Extra>();

    public static Extra Create_Wolf(this World world, Wolf_Type species, Vector3 at = default)
    {
        var wolf = world.Create("Wolf", at);
        wolf.Data.wolf = species;
        wolf.Get<Progress>()!.Set_User(world.Room.Me.Nickname, 1, 0, 0);
        return wolf;
    }

    public static int Id(this Extra extra) => extra.Get<NetView>()!.Id;

    /// <summary>The same creature as another client has it.</summary>
    public static Extra? In(this Extra extra, World world) => world.Room.Find(extra.Id())?.Get<Extra>();
}
