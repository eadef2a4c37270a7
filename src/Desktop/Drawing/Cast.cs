namespace Pawstead.Desktop;

/// <summary>Who takes part in a picture, sorted by how they are drawn.</summary>
sealed class Cast
{
    readonly List<Drawn> all = [];
    readonly List<Firelight> fires = [];

    public List<CreatureBody> Creatures { get; } = [];
    public List<Prop> Props { get; } = [];

    /// <summary>Those that one can see through.</summary>
    public List<CreatureBody> VeiledCreatures { get; } = [];
    public List<Prop> VeiledProps { get; } = [];
    public List<Particles> Particles { get; } = [];
    public List<Downfall> Downfall { get; } = [];

    /// <summary>The one nearest to the eye.</summary>
    public Firelight? Fire { get; private set; }

    public void Gather(World world)
    {
        all.Clear();
        Creatures.Clear();
        Props.Clear();
        VeiledCreatures.Clear();
        VeiledProps.Clear();
        Particles.Clear();
        fires.Clear();
        Downfall.Clear();
        world.FindAll(Particles);
        world.FindAll(Downfall);
        world.FindAll(all);
        world.FindAll(fires);
        Fire = null;
        foreach (var fire in fires)
            if (Fire == null || From_Eye(fire) < From_Eye(Fire))
                Fire = fire;
        foreach (var drawn in all)
        {
            var alpha = drawn.Tint.W;
            if (!drawn.Enabled || !drawn.HasBegun || alpha <= 0)
                continue;
            if (drawn is CreatureBody creature)
                (alpha < 1 ? VeiledCreatures : Creatures).Add(creature);
            else if (drawn is Prop prop)
                (alpha < 1 ? VeiledProps : Props).Add(prop);
        }

        float From_Eye(Firelight fire) => Vector3.DistanceSquared(fire.Object.Position, world.Camera!.Object.Position);
    }
}
