using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>What is heard of its clips, on every client that plays them.</summary>
public abstract partial class Player_Animal
{
    // How loud a step is: the head and the chest rest on the fore paws.
    const float Fore_Paw = .16f, Hind_Paw = .09f;

    public abstract Player_Sounds Cries { get; }

    protected void Play(SoundClip? clip, float volume = 1, bool loop = false) =>
        World.SoundManager?.Play(view.Id, body.Bones[0].Body.Position, clip, loop, volume);

    protected void Hush(SoundClip clip) => World.SoundManager?.Stop(view.Id, clip.Name);

    protected bool Sounds_Now(SoundClip clip) => World.SoundManager?.IsPlaying(view.Id, clip.Name) == true;

    [ByName]
    protected virtual void OnAttackSound(int num)
    {
        if ((uint)num < Cries.Attack.Length)
            Play(Cries.Attack[num]);
    }

    [ByName]
    void OnFootStep(int foot)
    {
        if (foot is < 1 or > 4)
            return;
        if (World.Land.WaterDepth(Object.Position.X, Object.Position.Z) <= 0)
            World.SoundManager?.Play_Step(view.Id, Object.Position,
                Cries.Step[(int)World.Land.SoilAt(Object.Position)][foot - 1], foot <= 2 ? Fore_Paw : Hind_Paw);
        else if (foot == 1)
            Get<Foot_Splash>()?.LeftFootSplash();
        else if (foot == 2)
            Get<Foot_Splash>()?.RightFootSplash();
        else
            World.Splash_Below(skeleton.WorldPosition(skeleton.Joint(foot == 3 ? "hind4.L" : "hind4.R")));
    }
}

/// <summary>The voice of a player's animal.</summary>
public sealed record Player_Sounds
{
    public required SoundClip[] Attack { get; init; }

    /// <summary>For each <see cref="Soil"/> one of each paw.</summary>
    public required SoundClip[][] Step { get; init; }
    public required SoundClip Bite { get; init; }
    public required SoundClip Eating { get; init; }
    public required SoundClip Hit { get; init; }
    public required SoundClip Death { get; init; }
}
