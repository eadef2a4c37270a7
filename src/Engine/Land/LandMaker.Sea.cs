namespace Pawstead.Engine;

/// <summary>Seas and swamps: water that stands wherever the land is low.</summary>
public sealed partial class LandMaker
{
    // Metres beyond the map, where the open water ends in the haze.
    static readonly float[] openWater = [0, 40, 100, 200, 340, 520, 780];

    /// <summary>The level of the flood, no number without one.</summary>
    float sea = float.NaN;
    bool hasBreakers;

    /// <summary>Ground that lies below the flood.</summary>
    readonly bool[] flooded;

    /// <summary>All land that lies lower is under water, here and beyond the map. Nothing is dug: it keeps the slope that it has.</summary>
    /// <param name="breakers">Waves run up the shores.</param>
    public void Flood(float level, bool breakers = false)
    {
        (sea, hasBreakers) = (level, breakers);
        Wet(-Half, Half, (p, before) =>
        {
            var index = Nearest(p);
            flooded[index] = float.IsNaN(before) && heights[index] < level;
            return flooded[index] ? level : before;
        });
    }

    bool IsSea(int index) => levels[index] == sea && flooded[index];

    /// <summary>All around the map, in squares that grow with the distance.</summary>
    LandPiece OpenWater()
    {
        const int squares = 8;
        var builder = new MeshBuilder();
        for (var ring = 0; ring + 1 < openWater.Length; ring++)
            for (var side = 0; side < 4; side++)
                for (var i = 0; i < squares; i++)
                {
                    int a = Corner(ring, side, i), b = Corner(ring, side, i + 1);
                    int c = Corner(ring + 1, side, i), d = Corner(ring + 1, side, i + 1);
                    builder.Triangle(a, c, b, Palette.Water);
                    builder.Triangle(b, c, d, Palette.Water);
                }
        return LandPiece.Around(builder.ToMesh());

        int Corner(int ring, int side, int i)
        {
            var along = i * 2f / squares - 1;
            var at = (Half + new Vector2(openWater[ring])) * side switch
            {
                0 => new Vector2(along, -1),
                1 => new Vector2(1, along),
                2 => new Vector2(-along, 1),
                _ => new Vector2(-1, -along),
            };
            return builder.Corner(WaterCorner(new(at.X, sea, at.Y), 1, hasBreakers));
        }
    }

    /// <param name="depth">0 at the shore, 1 from 2 m on.</param>
    static Vertex WaterCorner(Vector3 at, float depth, bool breaks, float black = 0) => new()
    {
        Position = at, Normal = Vector3.UnitY, Alpha = (byte)(depth * 255), Weight0 = (byte)(breaks ? 255 : 0),
        Weight1 = (byte)(black * 255),
    };
}
