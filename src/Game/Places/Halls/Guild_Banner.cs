using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// The mark of the guild, woven into the banner over its court. A new one hangs there as soon as the master has chosen it.
/// </summary>
sealed class Guild_Banner : Component
{
    // Of the square, and of its middle above the foot of the banner.
    const float Side = 3, Height = 8, Ahead = .2f;

    // The wolf's head that all banners bear is covered by cloth.
    const float Wide = 1.72f, Tall = 2.7f;

    /// <summary>The colour of the banner.</summary>
    public Vector3 cloth;

    Every look = new(1);
    int shown;

    protected override void Step(float dt)
    {
        var index = World.Record.USER_GUILD_MARK_INDEX;
        if (!look.Due(dt) || shown == index)
            return;
        shown = index;
        var (marks, guild) = (GuildImageManager.In(World), World.Record.USER_GUILD);
        marks.DownloadImage(guild, index).Then(this, _ =>
        {
            if (marks.Get_Image(guild, index) is { } mark)
                Object.Need<Prop>().Mesh = Weave(mark);
        });
    }

    /// <summary>A facet pair for each point.</summary>
    Mesh Weave(Picture mark)
    {
        var weave = new MeshBuilder();
        int Corner(float x, float y, float ahead) =>
            weave.Corner(new() { Position = new(x, Height + y, ahead), Normal = Vector3.UnitZ, Alpha = 255 });
        var (a, b, c, d) = (Corner(Wide, Tall, .15f), Corner(-Wide, Tall, .15f), Corner(Wide, -Tall, .15f), Corner(-Wide, -Tall, .15f));
        weave.Triangle(a, d, c, cloth);
        weave.Triangle(a, b, d, cloth);
        var points = new int[mark.Width + 1, mark.Height + 1];
        for (var y = 0; y <= mark.Height; y++)
            for (var x = 0; x <= mark.Width; x++)
                // Whoever looks at it has its left at his left.
                points[x, y] = Corner((.5f - (float)x / mark.Width) * Side, (.5f - (float)y / mark.Height) * Side, Ahead);
        for (var y = 0; y < mark.Height; y++)
            for (var x = 0; x < mark.Width; x++)
            {
                var point = mark.Pixels.AsSpan((y * mark.Width + x) * 4, 3);
                var colour = new Vector3(point[0], point[1], point[2]) / 255;
                weave.Triangle(points[x, y], points[x + 1, y + 1], points[x, y + 1], colour);
                weave.Triangle(points[x, y], points[x + 1, y], points[x + 1, y + 1], colour);
            }
        return weave.ToMesh();
    }
}
