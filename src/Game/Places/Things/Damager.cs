using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>A place that kills whoever enters it, such as a chasm. Polar bears survive everything.</summary>
public sealed class Damager : Component
{
    const float Peace = 5;

    /// <summary>Who is spared.</summary>
    public Animals_Group _Animals_Group;

    bool start_trigger;

    protected override void Begin() => Start(Wait());

    protected override void Touched(Collider other)
    {
        var victim = other.Object.Root;
        // Each body falls in on every client, but only one may say so.
        if (!start_trigger || victim.Get<NetView>() is not { IsMine: true } || victim.Get<Damage_Controller>() is not { death_flag: false })
            return;
        if (victim.Get<Animal_Data>()?.group is Animals_Group.polar_bear or Animals_Group.polar_bear_enemy or null
            || victim.Get<Animal_Data>()!.group == _Animals_Group)
            return;
        Damage_Controller.Swallow(victim);
    }

    IEnumerator<float> Wait()
    {
        yield return Peace;
        start_trigger = true;
    }
}
