using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>How it leaps at large prey after a run, and hangs on to it for some seconds.</summary>
public abstract partial class Predator
{
    const float Run_Up = 3; // seconds of chasing before it leaps
    const float Leap_Angle = 30; // degrees to each side
    const float Leap_Reach = 5; // metres
    const float Grip_Reach = 2; // metres from its head
    const float Leap_Seconds = 1; // then it has missed
    const float Leap_Speed = 25; // m/s

    readonly List<BitePoint> jump_bite_targets = [];
    BitePoint? jump_bite_target;

    /// <summary>It leaps when a part of its prey that it can hold is near enough.</summary>
    protected void Check_Jump_Bite()
    {
        var target = predator!.Object;
        if (target.Need<ActiveRagdoll>().State != BodyState.Animated || Load.Part != null)
            return;
        jump_bite_targets.Clear();
        target.FindBelow(jump_bite_targets);
        foreach (var point in jump_bite_targets)
            if (Vector3.Distance(point.Object.Position, Object.Position) <= Leap_Reach)
            {
                jump_bite_target = point;
                Enter(AnimalState.JumpBite);
                return;
            }
    }

    /// <summary>It hangs on somebody.</summary>
    protected virtual void Has_Gripped(SceneObject prey) { }

    void Leap(float dt)
    {
        Stop();
        if (jump_bite_target is not { Object: { IsGone: false } point } || checkTimer >= Leap_Seconds)
        {
            Set_Idle();
            return;
        }
        // Beside its prey its agent would make room, on the ground.
        nv.Enabled = false;
        Object.Rotation = Angles.Look((point.Position - Object.Position) with { Y = 0 }, Object.Rotation);
        var way = point.Position - Object.Position;
        Object.Position += way * MathF.Min(7, Leap_Speed / MathF.Max(way.Length(), .1f)) * dt;
        if (Vector3.Distance(pivot_head, point.Position) <= Grip_Reach)
            Jump_Bite_HangOn();
    }

    void End_Leap()
    {
        nv.Enabled = true;
        if (_characterState != AnimalState.HangOn)
            Object.Position = nv.Settled(Object.Position); // it has missed
    }

    /// <summary>Only here it hurts: the copies just hang on.</summary>
    [ByName]
    protected void Jump_Bite_HangOn()
    {
        if (!view.IsMine || _characterState != AnimalState.JumpBite || jump_bite_target is not { Object.IsGone: false } point)
            return;
        var part = point.Part;
        Enter(AnimalState.HangOn);
        Object.Need<HangOn>().Take(part, point.Object.Position);
        DoHitReaction(part.Index, point.Object.Root, new(30, -Vector3.UnitY, _Animal_Data.damage));
        Has_Gripped(point.Object.Root);
    }
}
