using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>
/// Blows that the ground tells before they fall. Its owner says once where and when. From then on all clients show the same ring, and each
/// strikes its own creatures by it: who has got away on his own screen is safe.
/// </summary>
public abstract partial class Dragon
{
    // What no honest owner exceeds.
    const float Slowest = 6; // seconds
    const float Farthest = 60; // metres

    /// <summary>Where the blow falls that was told last.</summary>
    protected (Vector3 Middle, float Radius) danger;

    /// <summary>To be called by its owner's client.</summary>
    /// <param name="radius">Of a ring, and with <paramref name="opening"/> less than 180 of a wedge, which itself hurts nobody.</param>
    protected void Threaten(int blow, Vector3 at, float radius, float seconds, float opening = 180) =>
        view.Call(nameof(Net_Threaten), To.All, blow, at, radius, seconds, opening);

    /// <summary>Nothing has kept it from the blow that it has told.</summary>
    protected virtual bool Still_Strikes => _characterState is AnimalState.Attack or AnimalState.Jumping;

    /// <summary>The ring is full: it hits whoever still stands in it.</summary>
    protected virtual void Fall_Upon(int blow) { }

    [NetCall]
    void Net_Threaten(int blow, Vector3 at, float radius, float seconds, float opening)
    {
        if (radius is not (> 0 and < Farthest) || seconds is not (> 0 and < Slowest))
            return;
        if (opening < 180)
        {
            World.Warn(at, radius, seconds, Wonders.Fire_Danger, opening: opening, yaw: Object.Yaw);
            return;
        }
        danger = (at, radius);
        World.Warn(at, radius, seconds, Wonders.Fire_Danger, () =>
        {
            if (!Object.IsGone && Still_Strikes)
                Fall_Upon(blow);
        });
    }
}
