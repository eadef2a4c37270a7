using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>What is left of a dead creature, bite by bite.</summary>
public sealed partial class Animal_Data
{
    const float Mouthful = 1; // of its weight, in one bite
    readonly Limit bites = new(10, seconds: 1); // of all eaters together

    /// <summary>An animal bites off a part of this body. Only the dead are eaten.</summary>
    [NetCall(From.Neighbour)]
    public void Net_Set_Weight(float weight)
    {
        if (!view.IsMine || Is_Alive || !(weight > 0) || !bites.Allows(World.Time))
            return;
        weight_experience -= MathF.Min(weight, Mouthful);
        if (weight_experience <= 0)
            Object.Remove();
    }

    /// <summary>A player does, and learns from it.</summary>
    [NetCall]
    public void Net_Set_Weight(float weight, [Doer] int sender_viewID)
    {
        var eater = GameManager.In(World).Damager_Player(sender_viewID);
        if (!view.IsMine || Is_Alive || weight_experience <= 0 || eater == null)
            return;
        if (weight_experience == weight_experienceTemp && cries_when_eaten)
            view.Call(nameof(Net_Play_BeEaten), To.All);
        eater.Call(nameof(Progress.Net_Set_Experience), To.OwnerOrMaster, Math.Clamp(anti_experience * .01f, 1, Progress.Most_Of_A_Bite));
        Net_Set_Weight(weight);
    }

    [NetCall]
    void Net_Play_BeEaten() => Object.Send("Play_BeEaten");

    /// <summary>Whoever carries this body takes it away to another scene.</summary>
    [NetCall(From.Neighbour)]
    public void Net_Set_Destroy()
    {
        if (Get<IPlayerBody>() != null)
            return;
        foreach (var carrier in Get<Ragdoll>()?.Carriers ?? [])
            if (view.IsMine && (carrier.View.Owner ?? view.Sender) == view.Sender)
                Object.Remove();
    }
}
