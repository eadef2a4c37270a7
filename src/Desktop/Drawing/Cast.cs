namespace Pawstead.Desktop;

/// <summary>Who takes part in a picture, sorted by how they are drawn.</summary>
sealed class Cast
{
    readonly List<Drawn> all = [];
    readonly List<Gust> gusts = [];
    readonly Comparison<Firelight> nearestFirst;
    Vector3 eye;

    public List<CreatureBody> Creatures { get; } = [];
    public List<Prop> Props { get; } = [];

    /// <summary>Those that one can see through.</summary>
    public List<CreatureBody> VeiledCreatures { get; } = [];
    public List<Prop> VeiledProps { get; } = [];
    public List<Prop> Beams { get; } = [];
    public List<Particles> Particles { get; } = [];
    public List<Spectacle> Spectacles { get; } = [];
    public List<Mark> Marks { get; } = [];
    public List<Downfall> Downfall { get; } = [];

    /// <summary>The nearest to the eye come first.</summary>
    public List<Firelight> Fires { get; } = [];

    public Gust? Gust { get; private set; }

    public Cast() => nearestFirst = (one, other) => FromEye(one).CompareTo(FromEye(other));

    public void Gather(World world)
    {
        all.Clear();
        Creatures.Clear();
        Props.Clear();
        VeiledCreatures.Clear();
        VeiledProps.Clear();
        Beams.Clear();
        Particles.Clear();
        Spectacles.Clear();
        Marks.Clear();
        Fires.Clear();
        Downfall.Clear();
        world.FindAll(Particles);
        world.FindAll(Spectacles);
        world.FindAll(Marks);
        Marks.RemoveAll(static mark => mark.Edge <= 0 && mark.Stain <= 0);
        world.FindAll(Downfall);
        world.FindAll(all);
        world.FindAll(Fires);
        Fires.RemoveAll(static fire => !fire.Enabled || fire.Strength <= 0);
        gusts.Clear();
        world.FindAll(gusts);
        Gust = null;
        foreach (var gust in gusts)
            if (gust.Strength > (Gust?.Strength ?? 0))
                Gust = gust;
        eye = world.Camera!.Object.Position;
        Fires.Sort(nearestFirst);
        foreach (var drawn in all)
        {
            var alpha = drawn.Tint.W;
            if (!drawn.Enabled || !drawn.HasBegun || alpha <= 0)
                continue;
            if (drawn is CreatureBody creature)
                (alpha < 1 ? VeiledCreatures : Creatures).Add(creature);
            else if (drawn is Prop prop)
                (prop.IsBeam ? Beams : alpha < 1 ? VeiledProps : Props).Add(prop);
        }
    }

    // To the edge of its light.
    float FromEye(Firelight fire) => Vector3.Distance(fire.Object.Position, eye) - fire.Reach;
}
