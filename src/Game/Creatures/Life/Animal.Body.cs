using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>What happens to it: hits, riders, falls and death. Much of this runs on every client.</summary>
public abstract partial class Animal
{
    // Of its health, from which a fight is nearly over.
    const float Last_Share = .1f;

    Every recount = new(1);

    protected int hangOn_count => _Ragdoll.hangOn_count;

    /// <summary>Nobody holds it down.</summary>
    protected virtual bool May_Rise => hangOn_count < Traits.Riders_To_Hold && _Ragdoll.captured_count == 0;

    /// <summary>It has drawn into its shell: nothing hurts it.</summary>
    protected virtual bool Is_Shielded => false;

    /// <summary>It was hurt, and lives.</summary>
    protected virtual void Feel_Pain()
    {
        if (_characterState is AnimalState.Resting or AnimalState.Eating)
            Set_Idle();
    }

    /// <summary>It stands again after a fall.</summary>
    protected virtual void After_Fall() => Set_Idle();

    /// <summary>It falls, and drops what it carries.</summary>
    protected virtual void On_Fall() => Get<Captured>()?.Let_Go();

    protected override void Die()
    {
        Forget();
        _Ragdoll.Become_Carcass();
        Cry(sounds.Squeak);
        Set_Master(view.IsMine);
        if (!view.IsMine)
            return;
        Get<Captured>()?.Let_Go();
        Get<HangOn>()?.Let_Go();
        if (damager_view is { } killer)
            Object.Need<Damage_Controller>().Reward(Traits.Rewards, killer.Id);
    }

    /// <summary>Lives here, or only follows. A body that lies is not to be walked off with.</summary>
    internal void Set_Master(bool isMine)
    {
        if (isMine && !Enabled)
            (checkTimer, transferOwnership_time) = (World.Time - entered_at, World.Time);
        Enabled = isMine && Is_Alive;
        nv.Enabled = Enabled && !body.IsFull && flight is not { Aloft: true };
    }

    void Check_GetUp()
    {
        if (_Ragdoll.Is_Down && _Ragdoll.Lain >= Traits.Lies_At_Least && May_Rise
            && (_Ragdoll.Lain >= Traits.Lies_At_Most || body.Bones[0].Body.Velocity.LengthSquared() <= Traits.Lies_Still))
            _Ragdoll.GetUp();
    }

    protected override void Go_Down()
    {
        nv.Enabled = false;
        flight?.End();
        if (view.IsMine)
            On_Fall();
    }

    protected override void Come_To_Itself(bool hasFallen)
    {
        look?.Lead = 1;
        Set_Master(view.IsMine);
        if (hasFallen && view.IsMine)
            After_Fall();
    }

    [ByName]
    void Damage(float amount)
    {
        if (Is_Shielded)
            return;
        var before = hp;
        hp -= amount;
        if (amount > Bleeds_Above)
            GameManager.In(World).Bleed(_Animal_Data.root.Position);
        // Less than one point is no life any more, or a little hunger would cost the hunter one more bite.
        if (hp < 1)
        {
            Set_Death();
            return;
        }
        if (Traits.Closes_Room && hp <= hp_max * Last_Share && before > hp_max * Last_Share)
            Close_Room();
        Feel_Pain();
    }

    [ByName]
    void Damager(int viewID)
    {
        damager_view = World.Room.Find(viewID);
        Call_Mom(viewID);
    }

    [ByName]
    void Set_HangOn_Count() => Check_Riders(isNew: true);

    [ByName]
    void Destroy_HangOn() { }

    [ByName]
    void Update_Character_Info() => Get<Character_Info>()?.Start_HP(hp / hp_max);

    /// <summary>Nobody hangs on it any longer.</summary>
    protected void Shake_Off()
    {
        // Those of this client let go at once, and leave the list.
        for (var i = _Ragdoll.Riders.Count - 1; i >= 0; i--)
            _Ragdoll.Riders[i].Get<NetView>()!.Call(nameof(HangOn.Net_HangOff), To.OwnerOrMaster);
    }

    /// <summary>So many who hang on it bring it down now.</summary>
    protected virtual int Riders_To_Fell => Traits.Riders_To_Fell;

    /// <summary>Too many of them bring it down. The others' copies fall after their owner's.</summary>
    /// <param name="isNew">One more has just bitten on.</param>
    void Check_Riders(bool isNew)
    {
        if (view.IsMine && hangOn_count >= Riders_To_Fell && (!Traits.Rises_With_Riders || isNew && !body.IsFull))
            body.Fall();
    }
}
