using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>How those fly along their courses that can.</summary>
public abstract partial class Dragon
{
    protected const float Cruise = 17; // m/s when it has no hurry
    protected const float Between_Flights = 180; // seconds
    protected const float Longest_Start = 4; // seconds: a clip that was cut short must not keep it on the ground for ever

    const int Corners_At_Once = 6;

    /// <summary>Seconds since it last set out or came home.</summary>
    protected float flying_timer;

    // Corners of its present course that lie behind it.
    int passed;

    protected override void Stream_Own(ref StateStream s)
    {
        if (flight == null)
            return;
        s.Value(ref flying_timer);
        s.Value(ref passed);
    }

    /// <summary>Begins with the next course.</summary>
    protected void Set_Out(AnimalState leg)
    {
        Enter(leg);
        passed = 0;
    }

    /// <summary>Flies on along a course.</summary>
    /// <returns>It has come to its end.</returns>
    protected bool Follow(ReadOnlySpan<Vector3> course, float pace, bool stops = false)
    {
        if (!flight!.Wants_Next)
            return false;
        if (passed >= course.Length)
            return true;
        var next = Math.Min(passed + Corners_At_Once, course.Length);
        flight.Take(course[passed..next], pace, stops && next == course.Length);
        passed = next;
        return false;
    }

    /// <summary>The way by which it comes down in its present state.</summary>
    protected virtual void Lead_Down() => flight!.Take_To_Ground(flight.Find_Landing(init_position), Cruise);

    /// <summary>It comes down, and its feet touch the ground before its wings are folded.</summary>
    /// <returns>Whether it is down and must fold its wings now, because the clip that should do so was cut short.</returns>
    protected bool Come_Down()
    {
        // Whoever gets it just now may never have heard of its way.
        if (!flight!.Comes_To_Rest)
            Lead_Down();
        if (flight.Flies)
            return false;
        if (flight.Aloft)
        {
            flight.End();
            checkTimer = 0;
        }
        Stop();
        return checkTimer > Longest_Start;
    }

    [ByName] void OnFlySound() => Cry(sounds.Breath, .3f);

    /// <summary>It comes down on somebody out of a run, and warns him.</summary>
    [ByName]
    void OnSwoop()
    {
        if (_characterState == AnimalState.Flying_Attack_Move)
            Roar();
    }

    /// <summary>All its weight comes down.</summary>
    [ByName]
    protected void OnCungSound()
    {
        Cry(sounds.Step, 0);
        World.Heavy_Landing(Object.Position);
        Shake_Ground();
    }
}
