using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Who comes into a wide place sees most of it from above.</summary>
static class Entrances
{
    /// <summary>A broad terrace that goes on to the southern edge of the map, and the way down from it to the north.</summary>
    /// <param name="height">Above 0, where the floor of the place is.</param>
    public static void High_Entrance(this LandMaker land, Vector2 at, float height)
    {
        const float wide = 20, ahead = 8, run = 2.7f;
        var middle = at + new Vector2(0, ahead - wide);
        land.Cut(new((at.X, at.Y - 60), (middle.X, middle.Y)), wide * 2, height);
        land.Plateau(middle, wide, height - land.Height(middle), edge: 9);
        land.Ramp(at + new Vector2(0, ahead), at + new Vector2(0, ahead + height * run), width: 15);
    }
}
