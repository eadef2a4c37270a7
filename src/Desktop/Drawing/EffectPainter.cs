namespace Pawstead.Desktop;

/// <summary>Particles and spectacles: sorted into what is solid, what one sees through, and light in the air.</summary>
sealed class EffectPainter(Meshes meshes)
{
    // Metres. Nearer ones would be a wall before the eye, so they are drawn as dust is, which thins out there: see solid.vert.
    const float FlamesThinFrom = 5;

    // Flames before one's own wolf would still hide him, and the edge of what burns.
    const float FlamesShrinkFrom = 11; // metres from the eye
    const float SmallestFlame = .18f; // of its size, right before the eye

    readonly Forms forms = new();
    readonly List<(Mesh Mesh, Copy Copy)> solid = [], clear = [], light = [];
    Vector3 eye;

    public bool HasLight => light.Count > 0;

    public void Gather(Cast cast, in Frame frame, float blend)
    {
        solid.Clear();
        clear.Clear();
        light.Clear();
        forms.Clear();
        eye = frame.View.Eye;
        foreach (var source in cast.Particles)
            if (source is { Kind: { } kind, Enabled: true })
                Add(source, kind, blend);
        foreach (var spectacle in cast.Spectacles)
            spectacle.Look?.Invoke(forms, MathF.Max(0, spectacle.Age + (blend - 1) * World.StepSeconds));
        foreach (var fire in cast.Fires)
            if (fire.Halo > 0)
                forms.Halo(fire.Object.Position, fire.Halo,
                    Vector3.Min(fire.Colour * fire.Strength * new Vector3(.42f, .34f, .42f), new(1.1f)), .2f);
        foreach (ref readonly var piece in forms.All)
            Add(piece, frame.Air.Dark);
        // What lies behind comes first.
        clear.Sort((a, b) => Vector3.DistanceSquared(b.Copy.Position, eye).CompareTo(Vector3.DistanceSquared(a.Copy.Position, eye)));
    }

    public void CollectSolid(in View view) => Collect(solid, view);
    public void CollectClear(in View view) => Collect(clear, view);
    public void CollectLight(in View view) => Collect(light, view);

    void Collect(List<(Mesh Mesh, Copy Copy)> all, in View view)
    {
        foreach (var (mesh, copy) in all)
            meshes.Add(view, mesh, copy);
    }

    void Add(in Piece piece, float dark)
    {
        var copy = new Copy(piece.At, piece.Size, piece.Turn, piece.Tint, piece.Tall, piece.Glow);
        if (piece.Form == Form.Halo)
        {
            // Nearer than its source, or the ground would cut it. By day nobody sees a glow.
            var toEye = eye - piece.At;
            var away = MathF.Max(toEye.Length(), .01f);
            copy.Position += toEye * (MathF.Min(piece.Size * .8f, away * .4f) / away);
            copy.Turn = Angles.Look(toEye, Quaternion.Identity);
            copy.Tint = piece.Tint with { W = piece.Tint.W * dark };
        }
        else if (piece.Form is Form.Flame or Form.Billow)
            copy.Size *= LeftOfFlame(piece.At);
        (piece.Adds ? light : piece.Tint.W < .99f || piece.Form == Form.Flame && IsClose(piece.At) ? clear : solid)
            .Add((FormMeshes.Of(piece.Form), copy));
    }

    void Add(Particles source, ParticleKind kind, float blend)
    {
        var mesh = FormMeshes.Of(kind.Shape);
        foreach (ref readonly var particle in source.Living)
        {
            var share = particle.Age / particle.Life;
            var fading = (share - kind.Fades) / (1 - kind.Fades);
            // Born small, so that nothing pops up.
            var size = particle.Size * Angles.Ease(1, kind.Growth, share) * MathF.Min(1, particle.Age * 12 + .2f);
            var alpha = Angles.Ease(kind.Alpha.Start, kind.Alpha.End, fading);
            if (kind.Shape == ParticleShape.Flame)
                (size, alpha) = (size * MathF.Min(1, 1 - fading) * LeftOfFlame(particle.Position), 1);
            var isClear = alpha < .99f || kind.Shape == ParticleShape.Flame && IsClose(particle.Position);
            (isClear ? clear : solid).Add((mesh, new(
                particle.Position + particle.Velocity * ((blend - 1) * World.StepSeconds),
                size,
                kind.Shape switch
                {
                    ParticleShape.Drop => Along(particle.Velocity),
                    ParticleShape.Flame => Along(particle.Velocity) * Angles.Turn(particle.Axis.X * 500),
                    ParticleShape.Ring => Quaternion.Identity,
                    ParticleShape.Puff => Angles.Turn(particle.Axis.X * 180 + particle.Age * kind.Spin * 360),
                    _ => particle.Turn,
                },
                new(Cooled(source.StartColour, kind.Cools, share), alpha),
                kind.Stretch, Angles.Ease(kind.Glow, kind.GlowEnd ?? kind.Glow, share))));
        }
    }

    bool IsClose(Vector3 at) => Vector3.DistanceSquared(at, eye) < FlamesThinFrom * FlamesThinFrom;

    float LeftOfFlame(Vector3 at) => Angles.Ease(SmallestFlame, 1, Vector3.Distance(at, eye) / FlamesShrinkFrom);

    static Vector3 Cooled(Vector3 colour, Vector3[] cools, float share)
    {
        if (cools.Length == 0)
            return colour;
        var place = MathF.Min(share, .999f) * cools.Length;
        var step = (int)place;
        return Vector3.Lerp(step == 0 ? colour : cools[step - 1], cools[step], place - step);
    }

    static Quaternion Along(Vector3 way) => way.LengthSquared() < 1e-6f ? Quaternion.Identity : Angles.FromTo(Vector3.UnitY, way);
}
