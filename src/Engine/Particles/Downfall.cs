namespace Pawstead.Engine;

/// <summary>Rain or snow, which falls wherever one looks. Each drop and flake is a matter of the picture alone.</summary>
public sealed class Downfall : Component
{
    const float SecondsToSwell = 14;

    Particles splashes = null!;

    /// <summary>Flakes in place of drops.</summary>
    public bool Snows { get; set; }

    /// <summary>It begins, and ends, little by little.</summary>
    public bool Emitting { get; set; }

    /// <summary>How densely it falls by now, from 0 to 1.</summary>
    public float Amount { get; private set; }

    /// <summary>It has been falling for a while already.</summary>
    public void SettleAmount()
    {
        Amount = Emitting ? 1 : 0;
        if (!Snows && World.Sky is { } sky)
            sky.Rain = Amount;
    }

    protected override void Begin()
    {
        if (!Snows)
            ((splashes = Object.Add<Particles>()).Kind, splashes.Looping, splashes.Emitting) = (ParticleKinds.RainSplash, true, false);
    }

    protected override void Step(float dt)
    {
        Amount = Angles.StepTowards(Amount, Emitting ? 1 : 0, dt / SecondsToSwell);
        if (Snows)
            return;
        if (World.Sky is { } sky)
            sky.Rain = Amount;
        splashes.Emitting = Amount > .4f;
    }
}
