namespace Pawstead.Game;

/// <summary>The kinds of creatures. Kills are counted by these numbers: new ones go to the end.</summary>
public enum Animals_Group
{
    none, rabbit, deer, giraffe, elephant, cheetah, leopard, lion, tiger, wolf, hyena, eagle, crocodile, wild_dog, human, zebra,
    hippo, buffalo, gazelle, grizzly_bear, boar, fox, rhino, devil_wolf, walrus, polar_bear, polar_bear_enemy, AfricanPenguin,
    AdeliePenguin, Desert_Dragon, Mountain_Dragon, Snow_Dragon, Fantasy_Tiger, Black_Dragon, Golden_Dragon, Frog, Otter, Wyvern,
    Donkey, LonghornCow, Sheep, Tapir, Raccoon, Armadillo, Turtle, Fennec, Lynx, Snake, BossDragon, OceanDragon, Compsognathus,
    Velociraptor, Tyrannosaurus, Triceratops, Dimetrodon, Parasaurolophus,
}

public enum Animals_Gender { male, female, young }

/// <summary>How a creature answers a threat.</summary>
public enum Animals_Type { eascape, eascape_and_attack, defence_and_attack, attack }

/// <summary>A player's species, or the one that an animal sides with.</summary>
public enum Wolf_Type { none, Mountain_Wolf, Snow_Wolf, Wild_Wolf }

/// <summary>The species of players, by the numbers that they have in saved games and on the server.</summary>
public static class Wolf_Species
{
    public static readonly Wolf_Type[] All = [Wolf_Type.Snow_Wolf, Wolf_Type.Mountain_Wolf, Wolf_Type.Wild_Wolf];
}
