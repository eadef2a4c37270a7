using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>How it falls, gets up, dies and vanishes. Much of this runs on every client.</summary>
public abstract partial class Player_Animal
{
    static readonly Layers floor = Layers.Of(Layer.BG, Layer.Default, Layer.Ice);

    /// <summary>It lies no longer than this, unless something holds it.</summary>
    public float getUp_time = 3;

    bool startDissolve_flag;
    float fullRagdollTime;

    protected override void Die()
    {
        look?.Enabled = false;
        Set_Legs_Fire(0, "");
        Drop_All();
        _Ragdoll.Become_Carcass();
        Enabled = false;
        if (!view.IsMine || !create_player_flag)
            return;
        Scene.player = null;
        if (damager is { } killer)
        {
            Start(Set_Camera(killer.Object));
            Object.Need<Damage_Controller>().Last_Damager(damager_view!.Id);
        }
        Store_Death();
        World.Spawn("GameOver");
    }

    /// <summary>What its death costs the player.</summary>
    protected virtual void Store_Death() { }

    /// <summary>It would rather stand than lie.</summary>
    protected virtual bool Wants_Up => true;

    /// <summary>So many metres below its middle it looks for ground to stand on.</summary>
    protected virtual float Feels_Down => 1;

    /// <summary>What it was doing ends with a fall.</summary>
    protected virtual void Stop_Actions() { }

    /// <summary>Lets the dead body vanish bit by bit, and removes it.</summary>
    public void Start_Dissolve()
    {
        if (startDissolve_flag)
            return;
        startDissolve_flag = true;
        Start(Dissolve());
    }

    /// <summary>The player sees who killed him.</summary>
    IEnumerator<float> Set_Camera(SceneObject killer)
    {
        yield return 3;
        if (!killer.IsGone && Scene.player == null)
            World.Camera?.Object.Send("Set_Camera_Target", killer.Child("CameraTarget") ?? killer.Get<Animal_Data>()?.root ?? killer);
    }

    IEnumerator<float> Dissolve()
    {
        const float Seconds = 2.4f;
        var drawn = Object.Need<CreatureBody>();
        World.Spawn("Effect_Dissolve", body.Bones[0].Body.Position);
        for (; drawn.Dissolved < 1; drawn.Dissolved += World.StepSeconds / Seconds)
            yield return 0;
        if (view.IsMine)
            Object.Remove();
    }

    /// <summary>Each second that it lies.</summary>
    void Check_GetUp(float dt)
    {
        if (!_Ragdoll.Is_Down || (fullRagdollTime += dt) < 1)
            return;
        fullRagdollTime = 0;
        var root = body.Bones[0].Body;
        var lies = root.Velocity.LengthSquared() <= .01f && _Ragdoll.captured_count == 0;
        var isOverdue = _Ragdoll.Lain >= getUp_time;
        // It may have come to rest on a giant, who has gone away since.
        if ((Object.Ray(root.Position, -Vector3.UnitY, Feels_Down, floor, out _) ? lies || isOverdue : lies && isOverdue) && Wants_Up
            && Check_GetUp_HangOn())
            _Ragdoll.GetUp();
    }

    protected override void Go_Down()
    {
        (fullRagdollTime, moveSpeed) = (0, 0);
        if (!Hangs)
            Play(hp > 0 ? Cries.Hit : Cries.Death);
        if (view.IsMine && Carried != null)
            Reset_Capture();
    }

    protected override void Come_To_Itself(bool hasFallen)
    {
        if (!hasFallen || !view.IsMine)
            return;
        verticalSpeed = 0;
        falldown = climb = false;
        Enter(swiming ? AnimalState.Swimming : AnimalState.Idle);
    }

    void Drop_All()
    {
        Stop_Actions();
        if (!view.IsMine)
            return;
        HangOff();
        if (mouth.Part != null)
            Reset_Capture();
    }
}
