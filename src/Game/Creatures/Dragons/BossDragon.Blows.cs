using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// Its blows. Each one is drawn on the ground as soon as it begins, and hits exactly there: who has left the place in time is safe,
/// wherever jaws and claws are.
/// </summary>
public sealed partial class BossDragon
{
    /// <summary>By the numbers of their clips.</summary>
    const int Leap = 0, Bite = 1, Swipe = 2, Stomp = 3, Tail_Left = 6, Tail_Right = 7, Breath = 10, Storm = 11, Long_Breath = 12, Slam = 13;

    // Those that may follow another one.
    const int Last_Common = 9;

    // What its wings and its fire reach.
    const float Gale = 30; // metres
    const float Gale_Opening = 50; // degrees to either side
    const float Flames = 36; // metres
    const float Flames_Opening = 34; // degrees to either side

    // Of a whirl, in which it only draws back. So its tail is round when the blow falls.
    const float Draws_Back = .25f;

    // Where each falls: metres to its right and ahead, and around there. Then where it throws its victims, and how far.
    static readonly (Vector3 Middle, float Radius, Vector3 Push, float Throws)[] falls =
    [
        (new(0, 0, 2), 9, Vector3.UnitY, 5), // the leap, with its belly
        (new(0, 0, 19), 4.5f, new(0, -1, 1), 2),
        (new(0, 0, 16.5f), 6, Vector3.UnitX, 2),
        (new(0, 0, 4), 7.5f, Vector3.UnitY, 5),
        (new(-3, 0, 6), 6, Vector3.UnitX, 3), (new(3, 0, 6), 6, -Vector3.UnitX, 3),
        (new(0, 0, 18), 8, Vector3.UnitX, 5), (new(0, 0, 18), 8, -Vector3.UnitX, 5),
        (new(-10, 0, -1), 8, Vector3.UnitY, 5), (new(10, 0, -1), 8, Vector3.UnitY, 5),
        default, default, default,
        (default, 10, Vector3.UnitY, 7),
    ];

    // When the present one began, and the seconds that it lasts.
    double aimed_at;
    float lasts = 1;

    /// <summary>The opening blow for an enemy so far away and so far aside, or 0. Paws and wings only come after another one.</summary>
    internal static int Choose_Blow(float distance, float aside, Dice dice) => distance switch
    {
        >= 18 and <= 22 when aside <= 5 => Bite,
        >= 16 and <= 20 when aside <= 23 => Swipe,
        >= 9 and <= 19 when aside <= 30 => Stomp,
        >= 14 and <= 25 when aside <= 15 => dice.Whole(Tail_Left, Tail_Right + 1),
        _ => 0,
    };

    protected override void Fall_Upon(int blow)
    {
        if ((uint)blow >= falls.Length)
            return;
        var (_, _, push, throws) = falls[blow];
        Strike(new Blow(Bearing.Around, 0, push) { Beside = danger, Throws = throws, Spares_Fallen = true });
    }

    /// <summary>The next of the series, or a pause.</summary>
    protected override void After_Attack()
    {
        Have_Landed();
        has_leapt = false;
        if (further > 0)
        {
            further--;
            Begin_Attack(World.Random.Whole(Bite, Last_Common + 1));
        }
        else
            Enter(AnimalState.Attack_Idle);
    }

    protected override void Cry_At_Impact() => World.Heavy_Landing(danger.Middle, MathF.Min(1.3f, danger.Radius / 6));

    protected override void Shake_All()
    {
        Watched_Within(float.PositiveInfinity)?.Shake(8, new(2, 3, 2), new(1, 2, 1), distance: .05f, speed: 30, decay: 0);
        if (caveFlag)
            World.Falling_Rocks(Object.Position, radius: 26, height: 24);
    }

    void Follow_Through(float dt)
    {
        Stop();
        var since = (float)(World.Seconds - aimed_at);
        switch (_characterState == AnimalState.Jumping ? Leap : attack)
        {
            case Leap or Stomp or Slam: Go_With_Clip(); break;
            case Tail_Left or Tail_Right:
                Object.Yaw += (attack == Tail_Left ? 360 : -360) * (Whirled(since) - Whirled(since - dt));
                break;
            case Breath or Long_Breath: Lay_Fire(dt); break;
        }
    }

    float Whirled(float seconds) => Angles.Soft((seconds / lasts - Draws_Back) / (1 - Draws_Back));

    /// <summary>A blow begins: now everybody sees where it will fall.</summary>
    [ByName]
    void OnAim(int number)
    {
        (aimed_at, lasts) = (World.Seconds, MathF.Max(1, _Animator.Until(nameof(OnAttackEnd), out _)));
        look?.Target = null;
        if (!view.IsMine)
            return;
        if (number == Storm)
            Threaten(number, Object.Position, Gale, _Animator.Until(nameof(OnAttack_Wind), out _), Gale_Opening);
        else if (number is Breath or Long_Breath)
            Threaten(number, Object.Position, Flames, _Animator.Until(nameof(OnBreath), out _), Flames_Opening);
        else
        {
            var seconds = _Animator.Until(number == Leap ? nameof(OnJumpForwardEnd) : nameof(OnAttack), out var way);
            Threaten(number, World.Land.Grounded(Object.ToWorld(falls[number].Middle) + way), falls[number].Radius, seconds);
        }
    }

    /// <summary>One feels it come before one sees it.</summary>
    [ByName]
    void OnTread(string foot)
    {
        Tread(foot, 0);
        World.Camera?.Shake(Place_Of(foot), .35f);
    }

    /// <summary>It pushes off, and tears up the ground below each foot.</summary>
    [ByName]
    void OnAttack_JumpUp(int foot)
    {
        var joint = foot switch { 0 => "hind3.L", 1 => "hind3.R", 2 => "fore3.L", _ => "fore3.R" };
        Raise_Dust(joint);
        World.Spawn("Effect_RocksBig", World.Land.Grounded(Place_Of(joint)));
    }

    /// <summary>Its wings throw back whoever stands before it, the nearest the farthest.</summary>
    [ByName]
    void OnAttack_Wind()
    {
        World.Gale(Object.Position, Object.Yaw, Gale);
        Finds_Strangers();
        foreach (var thing in strangers.Where(Strikes_Here))
        {
            var place = thing.Need<Animal_Data>().Place;
            if (Vector3.Distance(Object.Position, place) is >= 2 and <= Gale and var away
                && MathF.Abs(Get_Target_Angle(place)) <= Gale_Opening)
                DoHitReaction(0, thing, new((5 - (away - 2) * .1f) * thing.Need<ActiveRagdoll>().HitTolerance, Object.Forward, 0));
        }
    }

    [ByName] void OnBreath() => Breathe_Fire(_Animator.Until(nameof(OnBreathEnd), out _), Flames);

    [ByName]
    void OnBreathEnd()
    {
        if (view.IsMine && _characterState == AnimalState.Attack)
            Set_Idle();
    }

    [ByName] void OnJumpForward() => Cry(sounds.Attack, 2);

    [ByName]
    void OnJumpForwardEnd()
    {
        Cry(sounds.Step, 0);
        Cry_At_Impact();
    }

    [ByName]
    void OnTurnEnd()
    {
        if (!view.IsMine || _characterState != AnimalState.Jumping)
            return;
        Have_Landed();
        has_leapt = true;
        Set_Idle();
    }

    [ByName]
    void OnPlaySound(string name)
    {
        switch (name)
        {
            case "Idle": Cry(sounds.Idle, sounds.Idle_Volume); break;
            case "cung": OnCungSound(); break;
            case "UAttack Bite Front": Cry(sounds.Attack, 0); break;
            case "UAttack Bite 2": Cry(sounds.Attack, 1); break;
            default: Cry(sounds.Attack, 2); break;
        }
    }
}
