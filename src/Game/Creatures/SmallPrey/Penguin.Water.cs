using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>How it gets into the water and out again. Its agent knows only the land: on these ways it places itself.</summary>
public sealed partial class Penguin
{
    const float Gravity = 9.8f;
    const float Leap_Seconds = .8f; // on its feet, before it falls
    const float Leap_Speed = 2.5f; // m/s
    const float Leaps_From = 9; // metres before the water

    const float Swim_Speed = 4; // m/s
    const float Swim_Turn = 5; // more is quicker
    const float There = 1; // metres from a place
    const float Ashore = 3; // metres that it walks on when it has left the water
    const float Dips = .3f; // metres below the surface, where its leap ends

    // Its agent needs a moment to find the way.
    const float Sets_Out = .5f;

    // A hunter who is so near to the hole keeps it below.
    const float Waits_For = 20;

    Every listen = new(1);

    // From where it leaps, where to, and the ways of those who swim below the ice.
    List<Vector3> refuges = [], swimming_target = [], shores = [];
    Vector3 water;

    bool jump;
    int swimming_target_focus;
    float aloft;

    bool Swims => _characterState is AnimalState.Swimming or AnimalState.SwimmingOut or AnimalState.SwimmingOutPoint;

    bool Is_Of_The_Ice => _Animal_Data.group == Animals_Group.AdeliePenguin;

    bool Is_Hunted_Here => Count_Threats(water, Waits_For) > 0;

    void Learn_Refuges()
    {
        var links = World.Marked("OffMeshLink");
        if (Is_Of_The_Ice)
        {
            (refuges, shores, swimming_target) = (World.Marked("Water_Hole"), links, World.Marked("Swimming_Target"));
            water = World.Land.OnSurface(World.Marked("Water_Hole_Point") is [var middle, ..] ? middle : refuges.FirstOrDefault())
                - Vector3.UnitY;
        }
        else if (World.Marked("Penguin_Eascape_Position") is [var surf, ..])
            (refuges, water) = (links, World.Land.OnSurface(surf));
        if (!Is_Of_The_Ice && World.Marked("Penguin Init Position") is [var home, ..])
            init_position = home;
    }

    void Run_To_Water(float dt)
    {
        if (aloft > 0)
        {
            Leap(dt);
            return;
        }
        if (predator == null)
        {
            Set_Idle();
            return;
        }
        Go(Is_Of_The_Ice && checkTimer > Run_Up ? Slide : run_speed, destination);
        if (checkTimer < Sets_Out || !Has_Arrived || Vector3.Distance(Object.Position, destination) > Leaps_From)
            return;
        if (Is_Of_The_Ice)
            Leap(dt);
        else
            Enter(AnimalState.Escape);
    }

    /// <summary>From the edge of the cliff down to the surf.</summary>
    void Run_To_Sea(float dt)
    {
        if (aloft > 0)
        {
            Leap(dt);
            return;
        }
        Go(run_speed, destination = water);
        jump = nv.Crossing != null;
        if (jump)
            nv.Speed = Slide;
        else if (checkTimer > Sets_Out && Has_Arrived)
            Leap(dt);
    }

    /// <summary>Off the edge: as far as its clip goes, and then down.</summary>
    void Leap(float dt)
    {
        (nv.Enabled, jump) = (false, true);
        Object.Rotation = Angles.Look(
            Angles.Slerp(Object.Forward, (water - Object.Position) with { Y = 0 }, dt * Swim_Turn), Object.Rotation);
        aloft += dt;
        Object.Position += aloft < Leap_Seconds
            ? _Animator.Travel : (Object.Forward * Leap_Speed - Vector3.UnitY * Gravity * (aloft - Leap_Seconds)) * dt;
        if (Object.Position.Y < World.Land.Height(Object.Position))
            Land();
        else if (Object.Position.Y < World.Land.OnSurface(Object.Position).Y - Dips)
            OnSwimming();
    }

    /// <summary>It has missed the water.</summary>
    void Land()
    {
        Object.Position = World.Land.Grounded(Object.Position);
        Object.Rotation = Angles.Turn(Object.Yaw);
        (jump, aloft, nv.Enabled) = (false, 0, true);
        Set_Idle();
    }

    /// <summary>It is in the water.</summary>
    [ByName]
    void OnSwimming()
    {
        World.Spawn("Effect_Splash", World.Land.OnSurface(Object.Position));
        (jump, aloft) = (false, 0);
        Forget();
        Enter(AnimalState.Swimming);
        swimming_target_focus = 0;
    }

    void Swim_Round(float dt)
    {
        if (!Is_Of_The_Ice)
        {
            // Out at sea nobody finds it.
            if (Swim(water, dt))
                Object.Remove();
            return;
        }
        var next = swimming_target.Count > 0 ? swimming_target[swimming_target_focus % swimming_target.Count] : water;
        if (Swim(next, dt))
            swimming_target_focus++;
        // Once round at least, or it would jump in and out.
        if (listen.Due(dt) && swimming_target_focus >= swimming_target.Count && !Is_Hunted_Here)
            Enter(AnimalState.SwimmingOut);
    }

    void Swim_Back(float dt)
    {
        if (Swim(water, dt))
            Enter(AnimalState.SwimmingOutPoint);
        else if (listen.Due(dt) && Is_Hunted_Here)
            Enter(AnimalState.Swimming);
    }

    void Climb_Out(float dt)
    {
        var shore = shores.Count > 0 ? shores[view.Id % shores.Count] : init_position;
        if (Swim(shore, dt))
        {
            Land();
            Set_Walking(nv.Settled(Object.Position + Object.Forward * Ashore));
        }
        else if (listen.Due(dt) && Is_Hunted_Here)
            Enter(AnimalState.Swimming);
    }

    /// <summary>True when it is there.</summary>
    bool Swim(Vector3 to, float dt)
    {
        nv.Enabled = false;
        var way = to - Object.Position;
        var distance = way.Length();
        if (distance <= There)
            return true;
        Object.Rotation = Angles.Look(Angles.Slerp(Object.Forward, way, dt * Swim_Turn), Object.Rotation);
        Object.Position += way * MathF.Min(1, Swim_Speed * dt / distance);
        return false;
    }
}
