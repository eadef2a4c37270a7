using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>What it eats, drinks and carries in its jaws.</summary>
public abstract partial class Player_Animal
{
    // Food that is dragged away by more than this is no longer under its teeth.
    const float Dragged = .03f;

    // A tug of war is lost by a pull of this squared speed.
    const float Torn_Away = 2000;

    static readonly string[] heavy =
    [
        "BLACK_DRAGON", "Buffalo", "Crocodile_Forest", "DesertDragon", "DevilWolf", "Elephant", "Elephant_Baby", "Elephant_Female", "Elephant_Male",
        "Giraffe", "Golden_Dragon", "MountainDragon", "GrizzlyBear", "Hippopotamus", "Polar_Bear_Baby", "Polar_Bear_Female",
        "Polar_Bear_Male", "Rhino", "Rhinoceros", "SnowDragon", "Walrus", "Zebra", "Wyvern", "LongHorn", "OceanDragon", "BlackDragon",
    ];

    /// <summary>1 while it eats from the ground, 2 when its food lies higher.</summary>
    protected int eatting;
    protected bool drinking;

    Vector3 eatting_ragdoll_position;

    /// <summary>The part of a dead body before its teeth.</summary>
    BodyBone? eatting_ragdoll
    {
        get => field is { Body.Object.IsGone: false } ? field : null;
        set;
    }

    /// <summary>What it carries.</summary>
    public SceneObject? Carried => mouth.Held;

    protected virtual bool Is_Too_Heavy(string name) => heavy.Contains(name) || name.Contains("Player", StringComparison.Ordinal);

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
        mouth.Part == null && eatting_ragdoll is { } part && !Is_Too_Heavy(part.Body.Object.Root.Template) && !Is_Held_There(part);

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

    void Check_Capture_Break()
    {
        if (mouth.Part is { Parent: { } above } && above.Body.Velocity.LengthSquared() >= Torn_Away
            && mouth.Held!.Need<Ragdoll>().captured_count > 1)
            Reset_Capture();
    }

    bool Check_Eatting()
    {
        if (mouth.Part != null)
            return false;
        var high = Reach(.85f, out var hit);
        if (!high && !Reach(.3f, out hit) || hit.Collider.Bone is not { } part
            || part.Body.Object.Root.Get<Player_Animal>() is { startDissolve_flag: true })
            return false;
        Enter(AnimalState.Eating);
        eatting = high ? 2 : 1;
        (eatting_ragdoll, eatting_ragdoll_position) = (part, part.Body.Position);
        return true;
    }

    /// <summary>Food before its breast, or before its paws.</summary>
    protected bool Reach(float height, out Hit hit) => Object.Sphere(
        Object.Position + Vector3.UnitY * height * Size, .25f * Size, Object.Forward, MathF.Min(1, Size), Layer.Ragdoll, out hit);

    void Eat()
    {
        if (eatting_ragdoll is not { } part
            || Vector3.Distance(part.Body.Position, eatting_ragdoll_position) >= Dragged && !Check_Eatting())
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
        var nose = Object.To_World(new Vector3(0, .75f, .75f) * Build);
        if (mouth.Part == null && May_Drink && !(isInWater && waterLevel - Object.Position.Y > .3f * Size)
            && Object.Ray(nose, Object.Forward * .5f - Vector3.UnitY, 1.1f * Size, Layers.Default, out var hit)
            && hit.Collider.Object.Layer == Layer.Water)
            Enter(AnimalState.Drinking);
    }

    [ByName] void Play_BeEaten() => Play(Cries.Hit);
}
