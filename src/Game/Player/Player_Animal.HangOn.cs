using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>How it gets its teeth into larger animals and hangs on, by touch or in a leap.</summary>
public abstract partial class Player_Animal
{
    const float Grip_Reach = 1; // metres from the teeth of a usual wolf
    const float Leap_Speed = 11; // metres a second
    const float Leaps_Up = 3.4f; // metres from its mouth, from a stand
    const float Stands_Below = .6f; // metres above its mouth: what is lower needs no leap

    /// <summary>The attack button is held long enough: whatever comes between its teeth is held.</summary>
    public bool useHangOn;

    readonly List<BitePoint> jump_bite_targets = [];
    BitePoint? jump_bite_target;
    bool jump_bite;
    float jumpBite_time;

    /// <summary>It hangs on another animal.</summary>
    public bool Hangs => hangOn.Part != null;

    /// <summary>What it hangs on lies on the ground.</summary>
    public bool Has_Felled => hangOn.Held?.Get<Ragdoll>() is { Is_Down: true };

    /// <summary>It hangs by itself on what runs on with it.</summary>
    public bool Rides_Alone => hangOn.Held?.Get<Ragdoll>() is { Is_Down: false, hangOn_count: 1 };

    public void HangOff() => hangOn.Let_Go();

    protected bool May_Bite_On => useHangOn && mouth.Part == null && !Hangs;

    void Check_HangOn()
    {
        if (!May_Bite_On || _characterState is not (AnimalState.Idle or AnimalState.Walking or AnimalState.Running or AnimalState.Creeping))
            return;
        if (Foot_Overhead() is { } foot)
        {
            jump_bite_target = foot;
            Enter(AnimalState.JumpBite);
            return;
        }
        if (_characterState == AnimalState.Idle)
            return;
        var down = Object.Forward / 2 - Vector3.UnitY;
        // Many a back is lower than a grown wolf's jaws.
        if ((Grasp(Object.Forward, Layer.ColliderInactiveLayer_Enemy, out var hit)
            || Grasp(down, Layer.ColliderInactiveLayer_Enemy, out hit)) && hit.Collider.Bone is { } part)
            Set_HangOn(part, hit.Point);
        // Small prey runs or lies below its jaws.
        else if (Grasp(down, prey, out hit) && hit.Collider.Bone is { } low && Is_Small(low))
            Set_HangOn(low, hit.Point);
    }

    /// <summary>That of a giant which hovers above it, no higher than it can leap from a stand.</summary>
    BitePoint? Foot_Overhead() =>
        Scene.dragon_legs.Get_Best_Target(Object.Position)?.Get<BitePoint>() is { Object.Position: var at } foot
            && at.Y - Mouth.Y > Stands_Below
        && Vector3.Distance(at, Mouth) <= Leaps_Up ? foot : null;

    bool Grasp(Vector3 way, Layers on, out Hit hit) => Object.Sphere(Mouth, .25f * Size, way, Grip_Reach * Size, on, out hit);

    static bool Is_Small(BodyBone part) => part.Whole.Object.Need<Animal_Data>().is_small;

    /// <summary>Small animals it carries off alive. On large ones it hangs.</summary>
    void Set_HangOn(BodyBone part, Vector3 at)
    {
        if (Is_Small(part))
        {
            var seized = part.Body.Object.Root;
            DoHitReaction(part.Index, seized, Damage_Controller.Knock_Down(seized, -Vector3.UnitY));
            eatting_ragdoll = part;
            Capture();
            Play(Cries.Bite);
            return;
        }
        Enter(AnimalState.HangOn);
        moveSpeed = 0;
        hangOn.Take(part, at);
        DoHitReaction(part.Index, part.Body.Object.Root, new(30, -Vector3.UnitY, 0));
        Play(Cries.Bite);
    }

    /// <summary>After a long run it can leap at a bite point of the animal ahead.</summary>
    void Check_Jump_Bite()
    {
        if (!May_Bite_On || _characterState != AnimalState.Running || runningTime < 3 || look?.Target?.Root is not { } target
            || MathF.Abs(Get_Target_Angle(target.Position)) > 30 || target.Get<ActiveRagdoll>() is not { State: BodyState.Animated })
            return;
        jump_bite_targets.Clear();
        target.FindBelow(jump_bite_targets);
        foreach (var point in jump_bite_targets)
        {
            var at = point.Object.Position;
            if (Vector3.Distance(at, Object.Position) > 5
                || Object.Line(Mouth, at, Layers.Default, out var hit) && hit.Collider.Object.Root != target)
                continue;
            jump_bite_target = point;
            Enter(AnimalState.JumpBite);
            return;
        }
    }

    void Leap(float dt)
    {
        jumpBite_time += dt;
        if (jump_bite_target is not { Object: { IsGone: false } point } || jumpBite_time >= 1)
        {
            Enter(AnimalState.Idle);
            return;
        }
        Object.Rotation = Angles.Look((point.Position - Object.Position) with { Y = 0 }, Object.Rotation);
        // Its teeth are to meet the point, not its paws.
        var way = (point.Position - Mouth) * MathF.Min(1, 7 * dt);
        var at = Object.Position + way * MathF.Min(1, Leap_Speed * dt / MathF.Max(way.Length(), .001f));
        Object.Position = at with { Y = MathF.Max(at.Y, World.Land.Height(at)) };
        if (Vector3.Distance(Mouth, point.Position) <= .6f)
            Jump_Bite_HangOn();
    }

    [ByName]
    void Jump_Bite_HangOn()
    {
        if (!view.IsMine || _characterState != AnimalState.JumpBite || jump_bite_target is not { Object.IsGone: false } point)
            return;
        // The point lies under the skin.
        var at = point.Object.Position;
        var shoulder = Object.ToWorld(new Vector3(0, .9f, -.5f) * Build);
        Set_HangOn(point.Part, Object.Line(shoulder, at, Layer.ColliderInactiveLayer_Enemy, out var hit) ? hit.Point : at);
    }

    /// <summary>A limp hunter rises when nothing holds it. Prey that has died meanwhile it takes along in its jaws.</summary>
    bool Check_GetUp_HangOn()
    {
        if (hangOn.Part is not { } part)
            return true;
        if (part.Body.Object.Root.Need<Animal_Data>().Is_Alive)
            return false;
        HangOff();
        eatting_ragdoll = part;
        Capture();
        return true;
    }

    [ByName] void Set_HangOn_Count() { }
    [ByName] void Destroy_HangOn() { }
}
