using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>How it fills its belly: with grass where it stands, or with what lies dead.</summary>
public abstract partial class Animal
{
    // From farther away it hurries, before others find it.
    const float In_Sight = 15;

    const float Near_Enough = .25f; // metres from the right place
    const float Neck = 1.5f; // metres, when something stands in the way there
    const float Aside = 15; // degrees by which it may look past its food

    float eating_time;

    /// <summary>Goes to a dead body and eats of it.</summary>
    protected void Set_Eating(SceneObject carcass)
    {
        Enter(AnimalState.Eating_Search);
        eatting_ragdoll = carcass.Need<ActiveRagdoll>().Bones[0];
        look?.Target = eatting_ragdoll!.Body.Object;
    }

    protected void Set_Grazing()
    {
        Enter(AnimalState.Eating);
        eatting_ragdoll = null;
        eating_time = Grazing_Seconds;
    }

    /// <summary>How long it grazes in one place, unless the clip tells when it is done.</summary>
    protected virtual float Grazing_Seconds => World.Random.Whole(4, 11);

    /// <summary>It has eaten its fill.</summary>
    protected virtual void Be_Full() => Set_Idle();

    /// <summary>Nothing is left to eat here.</summary>
    protected virtual void After_Meal() => Set_Idle();

    /// <summary>The dead flesh under its nose.</summary>
    BodyBone? Flesh()
    {
        var nose = Object.Position + Vector3.UnitY * .5f;
        return Object.Sphere(nose, .25f * Object.Scale, Object.Forward, 1.5f, Layer.Ragdoll, out var hit) ? hit.Collider.Bone : null;
    }

    /// <summary>There is flesh before it: it eats that part.</summary>
    protected bool Check_Eating_Search()
    {
        if (Flesh() is not { } part)
            return false;
        Bite_Into(part);
        return true;
    }

    [ByName]
    protected void OnEating()
    {
        if (_characterState != AnimalState.Eating)
            return;
        // Only its own client knows what it eats.
        if (blood != null && (view.IsMine ? eatting_ragdoll : Flesh()) != null)
            blood.Emit(12);
        if (!view.IsMine)
            return;
        if (Traits.Bite > 0)
            eatting_ragdoll?.Body.Object.Root.Need<NetView>().Call(nameof(Animal_Data.Net_Set_Weight), To.OwnerOrMaster, 1f);
        Swallow();
    }

    /// <summary>Some clips of grazing and drinking tell themselves when it has had enough.</summary>
    [ByName]
    protected void OnEatingEnd()
    {
        if (!view.IsMine || _characterState is not (AnimalState.Eating or AnimalState.Thirst))
            return;
        if (_characterState == AnimalState.Thirst)
            thirst.Take(Need.Full);
        After_Meal();
    }

    /// <summary>It has taken a bite.</summary>
    protected virtual void Swallow()
    {
        hungry.Take(Traits.Bite);
        if (hungry.Is_Met)
            Be_Full();
    }

    /// <summary>It stands so that the nearest part of the body lies before its mouth.</summary>
    void Go_To_Food(float dt)
    {
        if (eatting_ragdoll is not { } part)
        {
            Set_Idle();
            return;
        }
        var food = part.Body.Position;
        var away = (Object.Position - food) with { Y = 0 };
        var stand = food + away * (muzzle / MathF.Max(away.Length(), .01f));
        // Between rocks and trunks it gets no nearer, and must stretch its neck.
        var isBlocked = nv.Velocity == default && nv.Remaining < .1f && Vector3.Distance(nv.Destination, stand) < Near_Enough;
        if (Vector3.Distance(Object.Position, stand with { Y = Object.Position.Y }) > (isBlocked ? Neck : Near_Enough))
        {
            if (isBlocked)
            {
                Set_Idle();
                return;
            }
            // Only on its way: once there, it would look from one part to another that is as near, and never eat.
            eatting_ragdoll = part.Whole.NearestBone(Object.Position);
            Go(Vector3.Distance(Object.Position, stand) > In_Sight ? Check_Run_Speed() : walk_speed, stand);
            return;
        }
        Turn_To(food, dt);
        if (MathF.Abs(Get_Target_Angle(food)) > Aside)
            return;
        Enter(AnimalState.Eating);
        eating_time = 0;
        Bite_Into(part);
    }

    void Eat()
    {
        Stop();
        if (eatting_ragdoll is not { } part)
        {
            if (checkTimer >= eating_time)
                After_Meal();
            return;
        }
        if (checkTimer < 1)
            return;
        checkTimer = 0;
        if (!Food_Has_Moved || Check_Eating_Search())
            return;
        // A body that only sank down is still its food; one that is carried off is not.
        if (part.Whole.Object.Need<Ragdoll>().captured_count == 0)
            Enter(AnimalState.Eating_Search);
        else
            Set_Idle();
    }
}
