using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>What it eats, drinks and carries in its jaws.</summary>
public abstract partial class Player_Animal
{
    // A tug of war is lost by a pull of this squared speed.
    const float Torn_Away = 2000;

    // What is caught somewhere slips from its jaws.
    const float Left_Behind = 3; // metres from them
    const float Slips_After = 1; // seconds for which it stays so far behind

    /// <summary>1 while it eats from the ground, 2 when its food lies higher.</summary>
    protected int eatting;
    protected bool drinking;

    float behind_for;

    /// <summary>What it carries.</summary>
    public SceneObject? Carried => mouth.Held;

    /// <summary>It may drink now.</summary>
    protected virtual bool May_Drink => true;

    /// <summary>A bite has gone down.</summary>
    protected virtual void Swallow() { }

    /// <summary>Picks up what it eats, or drops what it carries.</summary>
    public void Capture()
    {
        if (mouth.Part != null)
        {
            Reset_Capture();
            return;
        }
        if (!May_Pick_Up)
            return;
        var part = eatting_ragdoll!;
        mouth.Take(part);
        Enter(AnimalState.Idle);
        Save_Capture(part.Body.Object.Root, part.Index);
    }

    /// <summary>There is something before its teeth that it can carry.</summary>
    public bool May_Pick_Up =>
        mouth.Part == null && eatting_ragdoll is { } part && !Is_Held_There(part)
        && !part.Whole.Object.Need<Animal_Data>().never_carried && mouth.Can_Drag(part.Whole);

    /// <summary>Another one has got this part between his teeth already.</summary>
    static bool Is_Held_There(BodyBone part)
    {
        foreach (var carrier in part.Body.Object.Root.Need<Ragdoll>().Carriers)
            if (carrier.Part == part)
                return true;
        return false;
    }

    void Reset_Capture()
    {
        mouth.Let_Go();
        Saved.CAPTURE_NAME = "";
    }

    void Check_Capture_Break(float dt)
    {
        var isBehind = mouth.Part is { } part && Vector3.Distance(part.Body.Position, Mouth) > Left_Behind * MathF.Max(1, Size);
        behind_for = isBehind ? behind_for + dt : 0;
        if (behind_for > Slips_After || mouth.Part is { Parent: { } above } && above.Body.Velocity.LengthSquared() >= Torn_Away
            && mouth.Held!.Need<Ragdoll>().captured_count > 1)
            Reset_Capture();
    }

    bool Check_Eatting()
    {
        if (mouth.Part != null)
            return false;
        var high = Reach(.85f, out var hit);
        if (!high && !Reach(.25f, out hit) || hit.Collider.Bone is not { } part
            || part.Body.Object.Root.Get<Player_Animal>() is { startDissolve_flag: true })
            return false;
        Enter(AnimalState.Eating);
        eatting = high ? 2 : 1;
        Bite_Into(part);
        return true;
    }

    /// <summary>Food before its breast, or before its paws.</summary>
    protected bool Reach(float height, out Hit hit) => Object.Sphere(
        Object.Position + Vector3.UnitY * height * Size, .25f * Size, Object.Forward, Size, Layer.Ragdoll, out hit);

    void Eat()
    {
        if (eatting_ragdoll == null || Food_Has_Moved && !Check_Eatting())
            Enter(AnimalState.Idle);
    }

    /// <summary>One bite.</summary>
    [ByName]
    protected virtual void Eatting()
    {
        Play(Cries.Eating, .5f);
        if (!view.IsMine || eatting_ragdoll is not { } part)
            return;
        progress.eaten++;
        part.Body.Object.Root.Need<NetView>().Call(nameof(Animal_Data.Net_Set_Weight), To.OwnerOrMaster, 1f, view.Id);
        Swallow();
    }

    /// <summary>There is water before its paws, with nothing above it. Where it stands deeper, its nose would go under.</summary>
    void CheckDrinking()
    {
        var nose = Object.ToWorld(new Vector3(0, .75f, .75f) * Build);
        if (mouth.Part == null && May_Drink && !(isInWater && waterLevel - Object.Position.Y > .3f * Size)
            && Object.Ray(nose, Object.Forward * .5f - Vector3.UnitY, 1.1f * Size, Layers.Default, out var hit)
            && hit.Collider.Object.Layer == Layer.Water)
            Enter(AnimalState.Drinking);
    }

    [ByName] void Play_BeEaten() => Play(Cries.Hit);
}
