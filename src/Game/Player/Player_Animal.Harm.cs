using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>What others do to it, and what it does to itself by running into them.</summary>
public abstract partial class Player_Animal
{
    [ByName]
    void Damage(float amount)
    {
        if (Is_New || !Is_Alive)
            return;
        var taken = amount * 100 / (_Animal_Data.defence + 100);
        hp -= taken;
        Suffer();
        // Who is bitten has no time to read.
        if (Scene.player == Object)
            World.Close_Windows();
        World.Camera?.Get<_CameraShake>()?.Shake(3, Vector3.One, new(1.5f, .5f, 1), MathF.Min(taken, 30) * .002f, speed: 40, decay: .4f);
        if (taken > Bleeds_Above)
            GameManager.In(World).Bleed(body.Bones[0].Body.Position);
        if (hp <= 0)
            Set_Death();
        else
            Get_Angry();
    }

    protected virtual void Suffer() { }

    /// <summary>Running into a large animal hurts both, the more the longer the run was.</summary>
    [ByName]
    void OnTriggerEnter_Ram(Collider other)
    {
        var target = other.Object.Root;
        if (!view.IsMine || _characterState != AnimalState.Running || target.Layer is not (Layer.Animals or Layer.EnemyLayer))
            return;
        var force = MathF.Min(mover.Velocity.LengthSquared() * .15f * runningTime, 50);
        runningTime = 0;
        if (force <= body.HitResistance)
            return;
        DoHitReaction(0, Object, new(force, Object.Forward, 0));
        if (other.Bone is { } part)
            DoHitReaction(part.Index, target, new(force, Object.Forward, force * .1f));
    }

    [ByName]
    void Damager(int viewID)
    {
        if (!Is_New)
            damager_view = World.Room.Find(viewID);
    }

    // Its own player reads its health from the panel.
    [ByName]
    void Update_Character_Info()
    {
        if (!view.IsMine)
            Get<Character_Info>()?.Start_HP(hp / hp_max);
    }
}
