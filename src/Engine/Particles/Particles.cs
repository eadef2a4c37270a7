namespace Pawstead.Engine;

/// <summary>One small thing on its way.</summary>
public struct Particle
{
    public Vector3 Position, Velocity;
    public Quaternion Turn;
    public float Size;

    /// <summary>Seconds since it was born, and how long it lives.</summary>
    public float Age, Life;
    public Vector3 Axis;
    internal bool Lies;
}

/// <summary>Dust, water, leaves, sparks: many small things from one source. They count game time, also without a window.</summary>
public sealed class Particles : Component
{
    readonly List<Particle> living = [];
    ParticleKind? kind;
    Dice dice = new(0);
    float due;
    bool hasBurst;

    /// <summary>What flies, and how. The values below begin as it says, and may be changed for this source.</summary>
    public ParticleKind? Kind
    {
        get => kind;
        set
        {
            kind = value;
            if (value != null)
                (StartColour, StartSize, Most, Radius) = (value.Colour, value.Size, value.Most, value.Radius);
        }
    }

    public Vector3 StartColour { get; set; }

    /// <summary>The size is drawn between both.</summary>
    public (float Least, float Most) StartSize { get; set; }

    /// <summary>No more than these fly at a time.</summary>
    public int Most { get; set; }

    /// <summary>Particles are born in a ball of this radius.</summary>
    public float Radius { get; set; }

    /// <summary>What is in the air flies on when this is switched off.</summary>
    public bool Emitting { get; set; } = true;

    /// <summary>Begins anew after its duration. Switched off, the effect plays out.</summary>
    public bool Looping { get; set; }

    /// <summary>Removes the object when all its effects have played out.</summary>
    public bool EndsObject { get; set; }

    /// <summary>Seconds since the effect began.</summary>
    public float Time { get; private set; }
    public float Duration => kind?.Duration ?? 0;
    public bool IsOver => !Looping && Time > Duration && living.Count == 0;

    public ReadOnlySpan<Particle> Living => System.Runtime.InteropServices.CollectionsMarshal.AsSpan(living);

    public void Emit(int count)
    {
        if (kind == null)
            return;
        for (; count > 0 && living.Count < Most; count--)
            living.Add(New(kind));
    }

    protected override void Begin() => dice = new((ulong)Object.Order);

    private protected override void Settle(float dt)
    {
        if (kind == null)
            return;
        Fly(kind, dt);
        if (Emitting && (Looping || Time <= Duration))
        {
            if (!hasBurst)
                Emit(kind.Burst);
            hasBurst = true;
            due += kind.PerSecond * dt;
            Emit((int)due);
            due -= (int)due;
        }
        Time += dt;
        if (Looping && Time > Duration)
            (Time, hasBurst) = (0, false);
        if (EndsObject && IsOver && OthersAreOver())
            Object.Remove();
    }

    Particle New(ParticleKind kind)
    {
        var turn = Object.Rotation;
        var size = Real(StartSize) * kind.SizeUnit * Object.Scale;
        var offset = InBall() * Radius + new Vector3(dice.Real(-1, 1), dice.Real(-1, 1), dice.Real(-1, 1)) * kind.Box;
        var away = Quaternion.CreateFromYawPitchRoll(dice.Real(-MathF.PI, MathF.PI), Real(kind.Spread) * Angles.Radians, 0);
        var direction = Vector3.Transform(Vector3.Transform(Vector3.UnitY, away), Angles.FromTo(Vector3.UnitY, kind.Direction));
        return new()
        {
            Position = kind.UnderTheSky && World.Camera is { } camera
                ? World.Land.OnSurface(camera.Object.Position + camera.Object.Forward * 7 + offset) : Object.ToWorld(offset),
            Velocity = Vector3.Transform(direction, turn) * Real(kind.Speed) * Object.Scale,
            Turn = Quaternion.CreateFromYawPitchRoll(dice.Real(-3, 3), dice.Real(-3, 3), dice.Real(-3, 3)),
            Axis = Vector3.Normalize(InBall() + new Vector3(0, .01f, 0)),
            Size = size,
            Life = Real(kind.Life),
        };
    }

    void Fly(ParticleKind kind, float dt)
    {
        for (var i = living.Count - 1; i >= 0; i--)
        {
            var particle = living[i];
            particle.Age += dt;
            if (particle.Age >= particle.Life)
            {
                living[i] = living[^1];
                living.RemoveAt(living.Count - 1);
                continue;
            }
            if (!particle.Lies)
                Fly(kind, ref particle, dt);
            living[i] = particle;
        }
    }

    void Fly(ParticleKind kind, ref Particle particle, float dt)
    {
        particle.Velocity *= MathF.Max(0, 1 - kind.Drag * dt);
        particle.Velocity.Y -= kind.Gravity * dt;
        var sway = new Vector3(particle.Age * 2) + particle.Axis * 9;
        particle.Position += (particle.Velocity
            + kind.Wander * new Vector3(MathF.Sin(sway.X), .4f * MathF.Sin(sway.Y), MathF.Sin(sway.Z))) * dt;
        if (kind.Swirl != 0)
            particle.Position = Object.Position
                + Vector3.Transform(particle.Position - Object.Position, Angles.Turn(kind.Swirl * 360 * dt));
        particle.Turn *= Quaternion.CreateFromAxisAngle(particle.Axis, kind.Spin * MathF.Tau * dt);
        if (kind.Landing == Landing.None || particle.Velocity.Y > 0)
            return;
        var ground = World.Land.OnSurface(particle.Position);
        if (particle.Position.Y > ground.Y)
            return;
        if (kind.Landing == Landing.Spreads)
        {
            var speed = particle.Velocity.Length();
            particle.Position = ground + new Vector3(0, .02f, 0);
            particle.Velocity = particle.Velocity * new Vector3(.45f, 0, .45f) + particle.Axis * new Vector3(.3f, 0, .3f) * speed
                + new Vector3(0, speed * .08f, 0);
            return;
        }
        particle.Position = ground;
        particle.Velocity = default;
        particle.Lies = true;
        if (kind.Landing == Landing.Vanishes)
            particle.Life = 0;
    }

    bool OthersAreOver()
    {
        foreach (var component in Object.Components)
            if (component is Particles { IsOver: false })
                return false;
        return true;
    }

    float Real((float Least, float Most) range) => dice.Real(range.Least, range.Most);

    Vector3 InBall()
    {
        var flat = dice.Around(default, 1);
        return flat with { Y = dice.Real(-1, 1) * MathF.Sqrt(MathF.Max(0, 1 - flat.LengthSquared())) };
    }
}
