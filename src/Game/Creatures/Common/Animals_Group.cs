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

/// <summary>A player's species, or the one that an animal sides with. Saved games and the server count from Snow, Mountain, Wild instead.</summary>
public enum Wolf_Type { none, Mountain_Wolf, Snow_Wolf, Wild_Wolf }
