using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>The mark of the guild, woven into the banner over its court. A new one hangs there as soon as the master has chosen it.</summary>
sealed class Guild_Banner : Component
{
    // Of the square, and of its middle above the foot of the banner. It hangs before the wolf's head that all banners bear.
    const float Side = 3.3f, Height = 8.1f, Ahead = .2f;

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
    static Mesh Weave(Picture mark)
    {
        var cloth = new MeshBuilder();
        var points = new int[mark.Width + 1, mark.Height + 1];
        for (var y = 0; y <= mark.Height; y++)
            for (var x = 0; x <= mark.Width; x++)
                points[x, y] = cloth.Corner(new()
                {
                    // Whoever looks at it has its left at his left.
                    Position = new((.5f - (float)x / mark.Width) * Side, Height + (.5f - (float)y / mark.Height) * Side, Ahead),
                    Normal = Vector3.UnitZ, Alpha = 255,
                });
        for (var y = 0; y < mark.Height; y++)
            for (var x = 0; x < mark.Width; x++)
            {
                var point = mark.Pixels.AsSpan((y * mark.Width + x) * 4, 3);
                var colour = new Vector3(point[0], point[1], point[2]) / 255;
                cloth.Triangle(points[x, y], points[x + 1, y + 1], points[x, y + 1], colour);
                cloth.Triangle(points[x, y], points[x + 1, y], points[x + 1, y + 1], colour);
            }
        return cloth.ToMesh();
    }
}
