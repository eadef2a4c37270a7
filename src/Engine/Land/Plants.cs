/*
 * Pairs shapes for what can grow or lie on a map with the rules for placing them: room, size
 * range, steepest slope, distances to water and path, and how they are coloured. The fields are
 * built once, in the order in which they are written, and those who use a field share its shapes.
 * Several kinds copy an earlier one using "with" and replace only what differs, so a change to the
 * earlier kind reaches them too. Flowers alone is a method, since its colour comes from the
 * caller.
 */
namespace Pawstead.Engine;

/// <summary>Everything that grows or lies on the maps.</summary>
public static class Plants
{
    /// <summary>
    /// Whatever an initializer here leaves out keeps the default of Plant. Solid is such a case:
    /// trees, boulders and the fallen trunk set it, while bushes, ferns and grasses do not.
    /// </summary>
    public static readonly Plant Pine = new(PlantShapes.Pines(0x2c563c, 0x44764a, 0))
    {
        Room = 1.6f, Smallest = .6f, Largest = 1.45f, Steepest = 40, NearestToWater = 4, NearestToPath = 2, Variety = .07f,
        Solid = new(ObstacleShape.Capsule, .28f, 8),
    };

    /// <summary>
    /// It must stay below Pine: static fields are set from top to bottom, and a copy made earlier
    /// would read Pine before it has a value. Room, sizes, distances and Solid come over unchanged.
    /// </summary>
    public static readonly Plant SnowPine = Pine with { Shapes = PlantShapes.Pines(0x2f4f46, 0x3f6656, .8f) };

    public static readonly Plant LeafTree = new(PlantShapes.LeafTrees(0x5c8a3a, 0x84a844))
    {
        Room = 2.6f, Smallest = .75f, Largest = 1.4f, NearestToWater = 3, NearestToPath = 2.2f, Variety = .05f,
        Solid = new(ObstacleShape.Capsule, .25f, 5),
    };

    public static readonly Plant Birch = new(PlantShapes.Birches())
    {
        Room = 1.5f, Smallest = .75f, Largest = 1.25f, NearestToWater = 2.5f, NearestToPath = 1.6f, Variety = .05f,
        Solid = new(ObstacleShape.Capsule, .16f, 6),
    };

    public static readonly Plant DeadTree = new(PlantShapes.Each(3, PlantShapes.DeadTree))
    {
        Room = 1.5f, Steepest = 40, NearestToPath = 1.5f, Solid = new(ObstacleShape.Capsule, .24f, 4),
    };

    public static readonly Plant Bush = new(PlantShapes.Bushes(0x42692f, 0x6d9440))
    {
        Room = .7f, Smallest = .6f, Largest = 1.4f, Variety = .1f,
    };

    /// <summary>
    /// Only the shapes differ, so snowy bushes need the same room and come in the same sizes, .6 to
    /// 1.4, as green ones.
    /// </summary>
    public static readonly Plant SnowyBush = Bush with { Shapes = PlantShapes.Bushes(0x6d8078, 0xf2f5f8) };

    public static readonly Plant Fern = new(PlantShapes.Each(2, PlantShapes.Fern)) { Smallest = .7f, Largest = 1.3f, Variety = .09f };

    public static readonly Plant Grass = new(PlantShapes.Each(3, i => PlantShapes.Tuft("Grass", i, 7, .34f)))
    {
        // The colour is taken from the ground, so one set of shapes serves on differently coloured
        // land. Copies that bring a colour of their own have to set Colour back.
        Smallest = .65f, Largest = 1.5f, NearestToWater = 1.2f, NearestToPath = .5f, Steepest = 36, Colour = PlantColour.Ground,
        Variety = .05f,
    };

    /// <summary>
    /// The numbers given to Tuft start at an offset, 10 here and 20 for the dry grass, which keeps
    /// them apart from those of Grass.
    /// </summary>
    public static readonly Plant TallGrass = Grass with
    {
        Shapes = PlantShapes.Each(2, i => PlantShapes.Tuft("Tall grass", i + 10, 8, .8f)),
    };

    /// <summary>Straw that looks out of snow.</summary>
    public static readonly Plant DryGrass = Grass with
    {
        Shapes = PlantShapes.Each(2, i => PlantShapes.Tuft("Dry grass", i + 20, 6, .5f, Palette.Colour(0xb5a478))),
        Colour = PlantColour.Own,
    };

    /// <summary>
    /// Distances to water count below zero inside it. These two limits leave a strip along the
    /// shore, from 1.8 within the water to .8 outside.
    /// </summary>
    public static readonly Plant Reeds = new(PlantShapes.Each(2, PlantShapes.Reeds))
    {
        Smallest = .7f, Largest = 1.2f, NearestToWater = -1.8f, FarthestFromWater = .8f, NearestToPath = 2.5f,
    };

    public static readonly Plant Boulder = new(PlantShapes.Stones(new(.68f), new(1)))
    {
        // Rock colours the stones from the land, which is why the shapes above get only bare
        // shades, .68 and 1, and no hue.
        Room = 1.1f, Smallest = .5f, Largest = 1.8f, Steepest = 50, NearestToWater = -.5f, Colour = PlantColour.Rock,
        Solid = new(ObstacleShape.Ball, 1, .72f),
    };

    /// <summary>
    /// Its two colours are fixed, so Colour must change to Own along with the shapes. Size, slope
    /// and Solid remain those of Boulder.
    /// </summary>
    public static readonly Plant MossyBoulder = Boulder with
    {
        Shapes = PlantShapes.Stones(Palette.Colour(0x5f5c58), Palette.Colour(0x7a8f4c)),
        Colour = PlantColour.Own,
    };

    public static readonly Plant SnowyBoulder = Boulder with
    {
        Shapes = PlantShapes.Stones(Palette.Colour(0x7d8898), Palette.Colour(0xf2f5f8)),
        Colour = PlantColour.Own,
    };

    /// <summary>Too small to be in the way.</summary>
    public static readonly Plant Pebbles = new(PlantShapes.Each(2, PlantShapes.Pebbles))
    {
        NearestToWater = -1.5f, NearestToPath = -.5f, Steepest = 45, Colour = PlantColour.Rock,
    };

    /// <summary>
    /// It lies along the ground, and 20 is the lowest slope limit set in this class.
    /// </summary>
    public static readonly Plant FallenTrunk = new(PlantShapes.Each(2, PlantShapes.FallenTrunk))
    {
        Room = 2, Smallest = .8f, Largest = 1.2f, Steepest = 20, Lies = true, Solid = new(ObstacleShape.Box, .3f, 5),
    };

    public static readonly Plant Acacia = new(PlantShapes.Each(2, PlantShapes.Acacia))
    {
        Room = 3.5f, Smallest = .8f, Largest = 1.3f, Variety = .08f, Solid = new(ObstacleShape.Capsule, .24f, 4.5f),
    };

    public static readonly Plant Thorn = new(PlantShapes.Each(2, PlantShapes.Thorn)) { Room = .9f, Smallest = .6f, Largest = 1.3f };

    /// <summary>In which a lioness vanishes. Some 5000 on a hectare close it.</summary>
    public static readonly Plant Savanna = new(PlantShapes.Each(3, PlantShapes.Savanna))
    {
        Largest = 1.3f, NearestToWater = 2.5f, NearestToPath = .7f, Steepest = 30, Variety = .07f,
    };

    public static readonly Plant Charred = new(PlantShapes.Each(3, PlantShapes.Charred))
    {
        Room = 2, Largest = 1.9f, Steepest = 40, Solid = new(ObstacleShape.Capsule, .3f, 5),
    };

    public static readonly Plant Coals = new(PlantShapes.Each(3, PlantShapes.Coals))
    {
        Smallest = .6f, Largest = 1.8f, Steepest = 30, Variety = .12f,
    };

    /// <summary>
    /// With -9 it may stand far out in the water, and as no FarthestFromWater is set, that rule is
    /// left at its default.
    /// </summary>
    public static readonly Plant Cypress = new(PlantShapes.Each(3, PlantShapes.Cypress))
    {
        Room = 3, Smallest = .75f, Largest = 1.6f, NearestToWater = -9, NearestToPath = 2.2f, Solid = new(ObstacleShape.Capsule, .55f, 8),
    };

    /// <summary>
    /// Both limits are below zero, so lilies keep at least .3 inside the shore.
    /// </summary>
    public static readonly Plant Lilies = new(PlantShapes.Each(3, PlantShapes.Lilies))
    {
        Largest = 1.6f, NearestToWater = -9, FarthestFromWater = -.3f, Floats = true,
    };

    public static readonly Plant Bamboo = new(PlantShapes.Each(3, PlantShapes.Bamboo))
    {
        Room = 1.1f, Largest = 1.4f, NearestToPath = 1.6f, Variety = .08f, Solid = new(ObstacleShape.Capsule, .45f, 6),
    };

    public static readonly Plant Palm = new(PlantShapes.Each(3, PlantShapes.Palm))
    {
        Room = 2.4f, Largest = 1.35f, NearestToWater = 2.5f, Variety = .07f, Solid = new(ObstacleShape.Capsule, .24f, 6),
    };

    public static readonly Plant Blossom = new(PlantShapes.Each(3, PlantShapes.Blossom))
    {
        Room = 3, Largest = 1.2f, NearestToWater = 2, NearestToPath = 1.6f, Variety = .02f, Solid = new(ObstacleShape.Capsule, .5f, 4),
    };

    /// <summary>Fallen, below a tree in blossom.</summary>
    public static readonly Plant Petals =
        new(PlantShapes.Each(3, PlantShapes.Petals)) { NearestToWater = .1f, NearestToPath = -1, Variety = .03f };

    /// <summary>Small groups of one colour.</summary>
    public static Plant Flowers(int colour) => new(PlantShapes.Each(2, i => PlantShapes.Flowers(i, Palette.Colour(colour))))
    {
        // Each call makes new shapes and a new Plant, even for a colour used before. Who needs the
        // same flowers again should keep the result.
        Smallest = .7f, Largest = 1.2f, NearestToPath = .4f, Variety = .05f,
    };
}
