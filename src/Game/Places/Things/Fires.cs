using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Fires that burn in a land by themselves. Their light comes with them.</summary>
static class Fires
{
    const string Bowl = "Fire bowl";

    static readonly Vector3 ember = Palette.Colour(0xf0560c), flame = Palette.Colour(0xff7a1c), tip = Palette.Colour(0xffb040);
    static readonly Vector3 wood = Palette.Colour(0x5a4030), iron = Palette.Colour(0x3a3030);

    extension(LandMaker land)
    {
        /// <summary>As high as a wolf is long twice.</summary>
        public void Torch(Vector2 at)
        {
            land.Place("Torch", at, tag: nameof(Firelight));
            land.Put(new Landmark("Torch", 52, wood, wood)
                .Limb([(0, -.5f, 0, .16f), (0, 3.2f, 0, .13f)], .04f, 5).Limb([(0, 3, 0, .2f), (0, 3.4f, 0, .34f)], .04f, 7)
                .Flame(new(0, 3.3f, 0), .55f), at);
        }

        /// <summary>A bowl on a stone, for halls and courts.</summary>
        public void Fire_Bowl(Vector2 at, Vector3 stone, Vector3 cover)
        {
            land.Place(Bowl, at, tag: nameof(Firelight));
            land.Put(new Landmark(Bowl, 84, stone, cover).Block(new(0, .6f, 0), new(1.5f, 1.6f, 1.5f), yaw: 20)
                .Limb([(0, 1.3f, 0, .6f), (0, 1.7f, 0, 1.2f), (0, 2.1f, 0, 1.35f)], .03f, 9, iron, iron)
                .Flame(new(0, 1.9f, 0), 1.1f), at);
        }
    }

    /// <summary>Facets of fire, about three times as high as wide.</summary>
    /// <param name="size">Metres across.</param>
    public static Landmark Flame(this Landmark landmark, Vector3 foot, float size)
    {
        return landmark.Airy(air => air.Shining(1, fire => fire
            .Limb([Tongue(0, 0, 0, .8f), Tongue(.1f, .65f, 0, .55f), Tongue(-.1f, 1.4f, .1f, .28f), Tongue(.1f, 2.4f, .1f, .02f)], .2f, 6,
                ember, flame)
            .Limb([Tongue(.5f, 0, .2f, .36f), Tongue(.6f, .8f, .2f, .22f), Tongue(.5f, 1.5f, .2f, .02f)], .2f, 5, flame, tip)
            .Limb([Tongue(-.45f, 0, -.3f, .36f), Tongue(-.55f, .6f, -.35f, .22f), Tongue(-.6f, 1.25f, -.3f, .02f)], .2f, 5, tip, tip)));

        (float, float, float, float) Tongue(float x, float y, float z, float radius) =>
            (foot.X + x * size, foot.Y + y * size, foot.Z + z * size, radius * size);
    }

    /// <summary>The light of a fire that the land has named.</summary>
    public static void Light(SceneObject place)
    {
        const float height = 3.6f;
        var light = place.AddChild("Light", new(0, height, 0)).Add<Firelight>();
        (light.Colour, light.Reach) = (new(3.2f, 1.35f, .42f), place.Name == Bowl ? 27 : 16);
    }
}
