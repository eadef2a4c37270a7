/*
 * Turns the events that the wolf's animation sends by name into sound. Single noises go through
 * the world's sound manager at the wolf's position, while the dance tune loops on a source of its
 * own until the end of the dance stops it.
 */
using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>What is heard of the staged wolf while it moves.</summary>
public sealed class Wolf_Noises : Component
{
    // Nobody of the room: the stage is for one.
    const int Nobody = 0;

    SoundSource music = null!;
    Foot_Splash splash = null!;

    protected override void Wake()
    {
        splash = Object.Add_Foot_Splash(new(.12f, 0, .4f));
        music = Object.Add<SoundSource>();
        (music.Clip, music.Loop) = (Sounds.wolf_dance, true);
    }

    [ByName]
    void OnFootStep(int foot)
    {
        // Feet count from 1, so foot 1 plays wolf_step[0]. Where the water has any depth the step
        // clip gives way to a splash, and there a foot other than 1 or 2 makes no noise.
        if (World.Land.WaterDepth(Object.Position.X, Object.Position.Z) <= 0)
            Play(Sounds.wolf_step[foot - 1], .12f);
        else if (foot == 1)
            splash.LeftFootSplash();
        else if (foot == 2)
            splash.RightFootSplash();
    }

    [ByName] void OnStartHowling() => Play(Sounds.wolf_howl);
    [ByName] void OnAttackSound(int attack) => Play(Sounds.wolf_attack[attack]);
    [ByName] void Attack() => Play(Sounds.wolf_bite);
    [ByName] void Start_Diging() => Play(Sounds.wolf_digging);
    [ByName] void OnDance() => music.Play();
    [ByName] void OnDanceEnd() => music.Stop();

    void Play(SoundClip clip, float volume = 1) => World.SoundManager?.Play(Nobody, Object.Position, clip, false, volume);
}
