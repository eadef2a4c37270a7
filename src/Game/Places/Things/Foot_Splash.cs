using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>The feet of a creature that wades: each step throws up water.</summary>
public sealed class Foot_Splash : Component
{
    const float Pause = .4f; // seconds
    const float Volume = .35f;

    // Thrown up, running outwards, and falling back.
    public Particles LeftFootSplashParticles = null!, LeftFootRippleParticles = null!, LeftFootDropletParticles = null!;
    public Particles RightFootSplashParticles = null!, RightFootRippleParticles = null!, RightFootDropletParticles = null!;
    public SoundSource SplashAudio_A = null!, SplashAudio_B = null!;

    // When each foot may splash again.
    float left, right;

    [ByName]
    public void LeftFootSplash() =>
        Splash(ref left, SplashAudio_A, LeftFootSplashParticles, LeftFootRippleParticles, LeftFootDropletParticles);

    [ByName]
    public void RightFootSplash() =>
        Splash(ref right, SplashAudio_B, RightFootSplashParticles, RightFootRippleParticles, RightFootDropletParticles);

    void Splash(ref float next, SoundSource sound, params ReadOnlySpan<Particles> water)
    {
        if (World.Time < next)
            return;
        next = World.Time + Pause;
        foreach (var effect in water)
            effect.Emit(effect.Kind!.Burst);
        sound.Volume = Volume * (World.SoundManager?.sound_sfx_volume ?? 1);
        sound.Pace = World.Varied_Pace;
        sound.Play();
    }
}

public static class WadingFeet
{
    static readonly ParticleKind ripple = ParticleKinds.SplashRing with { Size = (1, 1.5f) };
    static readonly ParticleKind droplets = ParticleKinds.FootSplash with { Size = (1, 2), Speed = (2, 3.2f), Spread = (10, 55) };

    /// <param name="foot">Where the right forefoot treads.</param>
    public static Foot_Splash Add_Foot_Splash(this SceneObject thing, Vector3 foot)
    {
        var splash = thing.Add<Foot_Splash>();
        (splash.RightFootSplashParticles, splash.RightFootRippleParticles, splash.RightFootDropletParticles, splash.SplashAudio_B) =
            Make_Foot(thing, "Right Foot", foot, Sounds.splash_step[1]);
        (splash.LeftFootSplashParticles, splash.LeftFootRippleParticles, splash.LeftFootDropletParticles, splash.SplashAudio_A) =
            Make_Foot(thing, "Left Foot", foot with { X = -foot.X }, Sounds.splash_step[0]);
        return splash;
    }

    /// <summary>The water that a foot throws up, without a sound.</summary>
    public static void Splash_Below(this World world, Vector3 foot) => world.Spawn("Effect_Foot_Splash", world.Land.OnSurface(foot));

    static (Particles, Particles, Particles, SoundSource) Make_Foot(SceneObject thing, string name, Vector3 at, SoundClip clip)
    {
        var foot = thing.AddChild(name, at);
        var sound = foot.Add<SoundSource>();
        (sound.Clip, sound.Range) = (clip, 3);
        return (Add_Water(foot, ParticleKinds.FootSplash), Add_Water(foot, ripple), Add_Water(foot, droplets), sound);
    }

    static Particles Add_Water(SceneObject foot, ParticleKind kind)
    {
        var water = foot.Add<Particles>();
        (water.Kind, water.Emitting) = (kind, false);
        return water;
    }
}
