using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>What is heard and seen of its clips, on every client that plays them.</summary>
public abstract partial class Animal
{
    protected void Cry(SoundClip? clip, float volume = 1) => World.SoundManager?.Play(view.Id, Object.Position, clip, loop: false, volume);

    /// <summary>One of several sounds, by the number that the clip gives.</summary>
    protected void Cry(SoundClip[] clips, int number, float volume = 1)
    {
        if ((uint)number < clips.Length)
            Cry(clips[number], volume);
    }

    [ByName] void Play_BeEaten() => Cry(sounds.Squeak);
    [ByName] void OnIdle() => Cry(sounds.Idle, sounds.Idle_Volume);
    [ByName] void OnFightIdle() => Cry(sounds.Breath);
    [ByName] void OnAttackSound(int number) => Cry(sounds.Attack, number);
    [ByName] void OnRunStep(int step) => Cry(sounds.Step, step, .1f);

    [ByName]
    void OnRun()
    {
        if (Get<Character_Manager>() is not { isSleep: false })
            return;
        var at = Object.Position;
        var depth = World.Land.WaterDepth(at.X, at.Z);
        if (depth > 0)
            World.Spawn("Effect_Foot_Splash", at + Vector3.UnitY * depth);
        else
            World.Spawn("Dust", at + Vector3.UnitY * .3f, Object.Rotation * Angles.Turn(180));
    }
}
