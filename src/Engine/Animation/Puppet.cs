namespace Pawstead.Engine;

/// <summary>Joins what a creature does with the way it goes: clip, gait and weight together give the stand of its joints.</summary>
sealed class Puppet
{
    // Faster than anything runs: the creature was put somewhere else.
    const float JumpSpeed = 60;

    readonly Skeleton skeleton;
    readonly Movement movement;
    readonly Habits habits;
    readonly Func<ClipEvent, bool> raise;
    readonly Anatomy anatomy;
    readonly Footwork feet;
    readonly Momentum momentum;
    readonly Figure figure;
    Journey way;
    Stride stride;
    Gait? gait;
    GaitFigures figures;
    float cycle, time;
    bool isPlaced, gaitChanged;

    // What is still left of the pose before the last change, and how fast it goes.
    Pose shown, before, rest, restSpeed;
    float fade;
    int starts = -1;

    public Puppet(Skeleton skeleton, Movement movement, Habits habits, Func<ClipEvent, bool> raise)
    {
        (this.skeleton, this.movement, this.habits, this.raise) = (skeleton, movement, habits, raise);
        anatomy = movement.Anatomy;
        (feet, momentum, figure) = (new(anatomy), new(anatomy), new(anatomy));
    }

    /// <summary>The body was moved without its feet.</summary>
    public void ForgetPlace() => isPlaced = false;

    /// <summary>How far its eyes are closed, from 0 to 1.</summary>
    public float Lids => Math.Clamp(shown.Lids, 0, 1);

    public void Take(Vector3 push) => momentum.Take(push);

    /// <summary>Nobody sees them: the next time they begin under the body.</summary>
    public void ForgetFeet() => feet.Forget();

    /// <summary>Measures the way since the last tick, and lets the feet go with it.</summary>
    public void Walk(SceneObject body, MotionState state, float dt)
    {
        var (at, turn, scale) = (body.Position, body.Rotation, body.Scale);
        var forward = Vector3.Transform(Vector3.UnitZ, turn);
        var yaw = MathF.Atan2(forward.X, forward.Z);
        var velocity = (at - way.Position) / dt;
        if (!isPlaced || velocity.LengthSquared() > JumpSpeed * JumpSpeed)
        {
            feet.Forget();
            way = new(at, turn, yaw, scale, default, 0);
            isPlaced = true;
        }
        else
        {
            var turned = MathF.IEEERemainder(yaw - way.Yaw, MathF.Tau) / dt;
            var share = MathF.Min(1, 20 * dt);
            way = new(at, turn, yaw, scale, Vector3.Lerp(way.Velocity, velocity, share), way.TurnRate + (turned - way.TurnRate) * share);
        }
        ChooseGait(state);
        if (gait == null)
            return;
        figures.EaseTo(gait.Figures, MathF.Min(1, 7 * dt));
        StretchStride();
        PassFootfalls(stride.Rate * dt);
    }

    public void Pose(StateMachine machine, LayerPlay[] layers, Land land, float dt)
    {
        time += dt;
        var pose = Blend(machine, dt);
        foreach (var layer in layers)
            layer.LayOver(ref pose);
        habits.Look?.Bend(ref pose, figure.Positions[anatomy.Head], dt);
        // On a rock or a bridge the land below does not count.
        var height = (way.Position.Y - land.Height(way.Position)) / way.Scale;
        var ground = new Footing(land, way.Position, habits.Grounded * Math.Clamp(2 - 4 * MathF.Abs(height) / anatomy.Leg, 0, 1));
        feet.Step(way, pose, figures, stride, cycle, ground, dt);
        momentum.Step(way, feet, stride, cycle, time, habits.Supple, habits.Lively, dt);
        figure.Take(pose, feet, momentum, figures, way, MathF.Max(height, 0), stride.Share, dt);
    }

    public void Show()
    {
        figure.Positions.CopyTo(skeleton.Positions, 0);
        figure.Rotations.CopyTo(skeleton.Rotations, 0);
    }

    void ChooseGait(MotionState state)
    {
        var chosen = state.Gait;
        if (chosen == null)
        {
            var speed = new Vector2(way.Velocity.X, way.Velocity.Z).Length() / way.Scale;
            foreach (var other in movement.Gaits)
                if (chosen == null || speed > other.From * (other == gait ? .85f : 1))
                    chosen = other;
        }
        if (chosen == gait || chosen == null)
            return;
        if (gait == null)
            figures = chosen.Figures;
        gait = chosen;
        gaitChanged = true;
    }

    /// <summary>
    /// Slow steps are short. Where the legs cannot stretch as far as the gait asks, steps are quicker or the body flies between them.
    /// </summary>
    void StretchStride()
    {
        var level = way.Velocity with { Y = 0 };
        var size = anatomy.Leg * way.Scale;
        var speed = level.Length() + MathF.Abs(way.TurnRate) * .5f * anatomy.TrunkLength * way.Scale;
        if (speed < .02f * size)
        {
            stride = new(0, figures.Duty, default, 0, 0);
            return;
        }
        var length = figures.Cycle * way.Scale * Math.Clamp(MathF.Sqrt(speed / (figures.Speed * way.Scale)), .45f, 1.6f);
        var (duty, most) = (figures.Duty, anatomy.Stance * way.Scale);
        if (length * duty > most)
        {
            if (duty < .5f)
                duty = MathF.Max(.07f, most / length);
            length = MathF.Min(length, most / duty);
        }
        stride = new(speed / length, duty, level * (length / speed), way.TurnRate * length / speed, Math.Clamp(speed / size, 0, 1));
    }

    void PassFootfalls(float share)
    {
        var from = cycle;
        cycle += share;
        var events = gait!.Posture.Events;
        for (var i = 0; i < events.Count; i++)
            if (Passes(events[i].At) && !raise(events[i]))
                break;
        cycle -= MathF.Floor(cycle);

        bool Passes(float at) => at > from && at <= cycle || at + 1 > from && at + 1 <= cycle;
    }

    Pose Blend(StateMachine machine, float dt)
    {
        var goal = default(Pose);
        machine.Clip.AddTo(ref goal, machine.At);
        gait?.Posture.AddTo(ref goal, cycle, stride.Share);

        Span<float> now = shown.Values, left = rest.Values, speed = restSpeed.Values;
        if (starts != machine.Starts || gaitChanged)
        {
            fade = starts != machine.Starts ? machine.Fade : .3f;
            (starts, gaitChanged) = (machine.Starts, false);
            for (var i = 0; i < now.Length; i++)
                (left[i], speed[i]) = fade == 0 ? default : (now[i] - goal.Values[i], (now[i] - before.Values[i]) / dt);
        }
        before = shown;
        var quickness = fade == 0 ? 0 : 6 / fade;
        var lasting = MathF.Exp(-quickness * dt);
        for (var i = 0; i < now.Length; i++)
        {
            var pull = speed[i] + quickness * left[i];
            (left[i], speed[i]) = ((left[i] + pull * dt) * lasting, (speed[i] - quickness * pull * dt) * lasting);
            now[i] = goal.Values[i] + left[i];
        }
        // What appears at once has not moved: folded wings would else fly open at the next change.
        if (fade == 0)
            before = shown;
        return shown;
    }
}
