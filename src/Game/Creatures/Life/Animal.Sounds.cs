using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>What is heard and seen of its clips, on every client that plays them.</summary>
public abstract partial class Animal
{
    const float Felt_From = 30;

    protected void Cry(SoundClip? clip, float volume = 1) => World.SoundManager?.Play(view.Id, Object.Position, clip, loop: false, volume);

    /// <summary>One of several sounds, by the number that the clip gives.</summary>
    protected void Cry(SoundClip[] clips, int number)
    {
        if ((uint)number < clips.Length)
            Cry(clips[number]);
    }

    [ByName] void Play_BeEaten() => Cry(sounds.Squeak);
    [ByName] void OnIdle() => Cry(sounds.Idle, sounds.Idle_Volume);
    [ByName] void OnFightIdle() => Cry(sounds.Breath);
    [ByName] void OnAttackSound(int number) => Cry(sounds.Attack, number);
    [ByName] void OnRunStep(int step) => Sound_Step(step, .1f);

    [ByName]
    void OnRun() => Raise_Dust(Object.Position);

    /// <summary>One foot of a beast comes down whose every step is heard.</summary>
    /// <param name="step">Which of its step sounds.</param>
    protected void Tread(string foot, int step, float volume = .3f)
    {
        Raise_Dust(foot);
        Sound_Step(step, volume);
    }

    void Sound_Step(int step, float volume)
    {
        if ((uint)step < sounds.Step.Length)
            World.SoundManager?.Play_Step(view.Id, Object.Position, sounds.Step[step], volume);
    }

    protected void Raise_Dust(string foot) => Raise_Dust(Place_Of(foot));

    protected Vector3 Place_Of(string joint) => skeleton.WorldPosition(skeleton.Joint(joint));

    /// <summary>Whoever watches from near feels the weight of it.</summary>
    protected void Shake_Ground() =>
        Watched_Within(Felt_From)?.Shake(1, Vector3.One, new(2, .5f, .5f), distance: .02f, speed: 50, decay: .5f);

    /// <summary>The view of this client's player, if he is so near.</summary>
    protected _CameraShake? Watched_Within(float distance) =>
        World.Camera is { } eye && Vector3.Distance(eye.Object.Position, Object.Position) <= distance ? eye.Get<_CameraShake>() : null;

    void Raise_Dust(Vector3 at)
    {
        if (Get<Character_Manager>() is not { isSleep: false })
            return;
        if (World.Land.WaterDepth(at.X, at.Z) > 0)
            World.Splash_Below(at);
        else
            World.Spawn("Dust", at + Vector3.UnitY * .3f, Object.Rotation * Angles.Turn(180));
    }
}
