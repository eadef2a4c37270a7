using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Tests;

/// <summary>From the dens of two species through all gates to the hall where they meet, and home again. Nobody needs a map.</summary>
public class The_Long_Way
{
    const string Hall = "Pawstead MonsterHall";

    [Fact]
    public void Wolves_of_two_species_walk_to_the_hall_meet_there_and_go_home()
    {
        using var worlds = new Worlds(GameContent.Create(Cast.Creatures));
        var ash = Leave_Den(worlds, "Ash", species: 0, "Snow");
        var birch = Leave_Den(worlds, "Birch", species: 1, "Mountain");
        worlds.Until(() => GameManager.In(ash).players.Count == 2 && GameManager.In(birch).players.Count == 2);

        Go_Through(worlds, birch, "Pawstead Grassland Mountain");
        Go_Through(worlds, birch, "Pawstead Habitat Mountain Wolf");
    }

    static World Leave_Den(Worlds worlds, string name, int species, string country)
    {
        var world = worlds.Add();
        world.Room.Road = worlds.Relay.Connect;
        world.Preferences.Set("USER_NAME", name);
        world.Preferences.Set("USER_SPECIES", species);
        world.Load($"Pawstead Habitat {country} Wolf");
        worlds.Until(() => GameManager.In(world).player != null);
        Go_Through(worlds, world, $"Pawstead Gatekeeper {country}");
        Go_Through(worlds, world, $"Pawstead Grassland {country}");
        Go_Through(worlds, world, Hall);
        return world;
    }

    /// <summary>
    /// That every gate can be reached on foot is tried for each place by itself. Here the wolf only takes the last steps.
    /// </summary>
    static void Go_Through(Worlds worlds, World world, string scene)
    {
        var gates = new List<MoveScene>();
        world.FindAll(gates);
        var gate = Assert.Single(gates, gate => gate.move_scene == scene);
        GameManager.In(world).player!.Position = gate.Object.Position;
        worlds.Arrive(world, scene);
        worlds.Until(() => GameManager.In(world).player != null);
    }
}
