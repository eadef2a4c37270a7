using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Its bites.</summary>
public abstract partial class Player_Animal
{
    const int Most_Queued = 2, Last_Snap = 2, Lunge_Attack = 4, Leap_Attack = 5;

    // From its middle to its teeth, when they meet what it bites.
    const float Bite_Distance = .9f;

    // From a stand a blow carries it forward, at these shares of its speed.
    const float Step_Forward = 1; // a snap
    const float Spring = 1.4f; // any other blow
    const float Thrust = 5; // gained in a second: none takes long to get going

    // Metres, of a wolf. Whom its teeth do not touch is not hurt.
    const float Stretch = 1; // from its shoulder, wherever it aims
    const float Jaws = .25f; // to all sides

    const float Critical = 1.5f; // times the harm, in a lucky moment
    const float Most_Critical = .5f; // the chance of one; each step of the stat gives half a percent

    static readonly Layers prey = Layers.Of(Layer.ColliderLayer_Enemy, Layer.ColliderInactiveLayer_Enemy);

    /// <summary>The kind of the blow that it strikes now, or 0.</summary>
    protected int attackType;

    readonly List<int> attackTypes = [];
    bool check_creeping_attack, has_struck;

    // The speed that carries the blow, whom it is meant for, and where he was just now.
    float attack_speed, killed_at = float.NegativeInfinity;
    Vector3 attack_place;
    Link<Animal_Data> attack_target;

    // A giant is bitten into the foot that is nearest.
    Link<Dragon_Leg> attack_foot;

    /// <summary>What hunger leaves of its bite.</summary>
    protected virtual float Bite_Strength => 1;

    /// <summary>Which blow comes of a button that was held so long, 0 to 1.</summary>
    public virtual int Get_Attack(float charge) => charge switch { <= .2f => 1, <= .4f => 3, <= .6f => 4, _ => Leap_Attack };

    /// <summary>Strikes, and leaps if the button was held long. What it eats or carries it picks up, tears or drops instead.</summary>
    public void Set_Attack(int attack)
    {
        if (Nuzzles())
            return;
        if (_characterState is AnimalState.howl or AnimalState.Sheeting or AnimalState.Pissing or AnimalState.Diging or AnimalState.Dance
            or AnimalState.JumpBite or AnimalState.HangOn or AnimalState.Death)
            return;
        if (eatting > 0 || mouth.Part != null)
        {
            if (!useHangOn || !Tear_Off())
                Capture();
            return;
        }
        if (_characterState is AnimalState.Climbing or AnimalState.FallDown or AnimalState.Swimming || body.State != BodyState.Animated)
            return;
        if (attackTypes.Count == 0 && _characterState == AnimalState.Running && !May_Strike_Running(attack))
            return;
        if (attackTypes.Count < Most_Queued)
            attackTypes.Add(Choose_Attack(attack));
        check_creeping_attack = _characterState == AnimalState.Creeping || _characterState == AnimalState.Attack && check_creeping_attack;
        if (_characterState != AnimalState.Attack)
            Begin_Blow();
        Tire();
    }

    void Begin_Blow()
    {
        attackType = attackTypes[0];
        has_struck = false;
        Choose_Target();
        attack_speed = MathF.Max(moveSpeed, attack_target.Target == null
            ? attackType switch { Lunge_Attack => .4f, Leap_Attack => .9f, _ => 0 }
            : attackType <= Last_Snap ? Step_Forward : Spring);
        Enter(AnimalState.Attack);
    }

    /// <summary>The nearest one in its reach, if there is any.</summary>
    void Choose_Target()
    {
        var near = Scene.Get_Best_Target();
        attack_foot = near?.Get<Dragon_Leg>();
        attack_target = near?.Root.Get<Animal_Data>();
        if (attack_target.Target is not { } target)
            return;
        attack_place = Place_Of(target);
        if (Vector3.Distance(attack_place, Object.Position) > _Animal_Data.attack_distance)
            attack_target = null;
    }

    Vector3 Place_Of(Animal_Data target) => attack_foot.Target?.Object.Position ?? target.Place;

    protected virtual bool May_Strike_Running(int attack) => attack != Leap_Attack;
    protected virtual int Choose_Attack(int attack) => attack;

    /// <summary>It lies beside somebody whom it loves, and the button means something else.</summary>
    protected virtual bool Nuzzles() => false;

    /// <summary>Each blow costs strength.</summary>
    protected virtual void Tire() { }

    /// <summary>It has struck or was hurt.</summary>
    protected virtual void Get_Angry() { }

    /// <summary>Turns to whom it means, so that the blow meets him.</summary>
    void Face_Target(float dt)
    {
        if (attack_target.Target is not { } target)
            return;
        var aside = Get_Target_Angle(Place_Of(target));
        if (MathF.Abs(aside) > _Animal_Data.attack_angle / 3)
            Object.Yaw += Math.Clamp(aside, -480 * dt, 480 * dt);
    }

    /// <summary>
    /// A run carries on through the blow, or nobody would ever be caught: it comes up with whom it means, and stays beside him until the
    /// teeth meet. Whoever still pushes on then keeps up with him.
    /// </summary>
    float Follow_Blow(float dt)
    {
        if (has_struck && !input_flag)
            return 0;
        if (attack_target.Target is not { } target)
            return attack_speed;
        var place = Place_Of(target);
        var way = (place - Object.Position) with { Y = 0 };
        var flight = Vector3.Dot(place - attack_place, way) / (way.Length() * dt + .001f);
        attack_place = place;
        // Soon beside him, and in time for the bite.
        var haste = MathF.Max(5, 1 / MathF.Max(.05f, _Animator.Until(nameof(Attack), out _)));
        return Math.Clamp((flight + (way.Length() - Bite_Distance * Size) * haste) / velocity, 0, attack_speed);
    }

    /// <summary>The impact of a blow.</summary>
    [ByName]
    protected void Attack(int num)
    {
        if (!view.IsMine || _characterState != AnimalState.Attack)
            return;
        has_struck = true;
        Check_Attack(num);
        Get_Angry();
        if (runstick is { axis.Y: < 0 })
            runstick.Init_RunStick();
        // Whoever steers away wants no second blow.
        if (input_flag && attackTypes.Count > 1)
            attackTypes.RemoveRange(1, attackTypes.Count - 1);
    }

    [ByName]
    protected void AttackEnd()
    {
        if (!view.IsMine || _characterState != AnimalState.Attack)
            return;
        if (attackTypes.Count > 0)
            attackTypes.RemoveAt(0);
        attackType = 0;
        if (attack_target.Target is { Is_Alive: false })
        {
            attackTypes.Clear();
            killed_at = World.Time;
        }
        if (attackTypes.Count > 0)
            Begin_Blow();
        else
            Enter(AnimalState.Idle);
    }

    void Forget_Attacks()
    {
        attackTypes.Clear();
        attackType = 0;
    }

    void Check_Attack(int num)
    {
        var shoulder = Object.Position + Vector3.UnitY * .5f * Size;
        if (!Object.Sphere(shoulder, Jaws * Size, Aim(shoulder), Stretch * Size, prey, out var hit))
            return;
        var target = hit.Collider.Object.Root;
        var push = num switch { 1 => Object.Right, 2 => -Object.Right, _ => Object.Forward };
        var damage = _Animal_Data.damage * Bite_Strength;
        if (check_creeping_attack && MathF.Abs(Angles.YawOf(target.ToLocal(Object.Position))) > 90)
            damage *= 2;
        if (World.Random.Chance(MathF.Min(_Animal_Data.critical * .005f, Most_Critical)))
            damage *= Critical;
        DoHitReaction(hit.Collider.Bone?.Index ?? 0, target, new(num + 14, push, damage));
        // The hand feels that the teeth have met something.
        World.Camera?.Get<_CameraShake>()?.Shake(1, push, new(.7f, 0, .5f), distance: .02f, speed: 45, decay: .5f);
        if (hit.Collider.Bone != null)
            GameManager.In(World).Bleed(hit.Point);
    }

    /// <summary>Ahead, and down to what is small or between its paws.</summary>
    Vector3 Aim(Vector3 from)
    {
        if (attack_target.Target is not { } target)
            return Object.Forward;
        var place = Place_Of(target);
        var isNear = Vector3.Distance(place, Object.Position) <= Bite_Distance * Size;
        var middle = attack_foot.Target == null ? target.root.Position : place;
        return isNear || MathF.Abs(Get_Target_Angle(place)) <= _Animal_Data.attack_angle ? middle - from : Object.Forward;
    }

    /// <summary>Whom it looks at: who hurt it, or whom it may mean to attack.</summary>
    SceneObject? Check_HeadLookTarget()
    {
        if (mouth.Part != null && _characterState == AnimalState.Running)
            return null;
        return Check_Best_Target(damager?.Object) ?? Check_Best_Target(Scene.Get_Best_Target());
    }

    SceneObject? Check_Best_Target(SceneObject? one) =>
        one != null && one != Carried && one.Layer != Layer.Ragdoll && Vector3.Distance(one.Position, Object.Position) <= 10 ? one : null;
}
