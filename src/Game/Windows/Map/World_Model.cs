using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// The whole world as a model on a table: its countries, woods and peaks, and the animals that they are known for. All lengths are points
/// of the picture, on which y runs southwards.
/// </summary>
static partial class World_Model
{
    public const int Width = 1240, Height = 1160;

    // One looks down on it from the south.
    const float Pitch = 52;

    static readonly (float Sin, float Cos) look = MathF.SinCos(Pitch * Angles.Radians);

    public static async Task<Picture> Draw(CreatureLibrary creatures)
    {
        var diorama = new Diorama
        {
            ToLight = new(-.62f, .6f, -.3f), Sun = new(1.5f, 1.17f, .8f), Above = new(.27f, .36f, .54f), Below = new(.2f, .17f, .15f),
            Fine = 2, ShadowSize = 3072,
        };
        Add_Ground(diorama);
        Add_Woods(diorama);
        Add_Roads(diorama);
        Add_Landmarks(diorama);
        await Add_Animals(diorama, creatures).ConfigureAwait(false);
        return diorama.Draw(Width, Height, new(Width / 2f, 0, -Height / 2f / look.Sin), new(0, -look.Sin, look.Cos), 1);
    }

    /// <summary>Where an area shows on the picture: high ground stands further up.</summary>
    public static Vector2 Seen(Map_Area area) => area.At - new Vector2(0, Rise(area.At) * look.Cos);

    /// <summary>On the ground there, or above it.</summary>
    static Vector3 On_Ground(Vector2 at, float above = 0) => new(at.X, Rise(at) + above, -at.Y / look.Sin);

    static Vector3 Rgb(int hex) => Palette.Colour(hex);
}
