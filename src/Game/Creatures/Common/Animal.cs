using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>
/// What all animals that live by themselves have in common. Only the client that an animal belongs to runs its behaviour; on the
/// others it is switched off, and its fields follow what is streamed.
/// </summary>
public abstract class Animal : Component
{
    public AnimalState _characterState;
    public float hp = 30, hp_max = 30;

    /// <summary>Where it is at home.</summary>
    public Vector3 init_position;

    /// <summary>Raised when it begins to rise, so that its copies rise with it.</summary>
    public bool getUp_flag;

    protected Animal_Data _Animal_Data = null!;
    protected ActiveRagdoll _Ragdoll = null!;
    protected internal NavAgent nv = null!;

    /// <summary>Rises, when it lies.</summary>
    public abstract void GetUp();

    /// <summary>Becomes a carcass, on the owner's client and on all others.</summary>
    public abstract void Set_Death();

    /// <summary>Shows in the animator what the fields say.</summary>
    public abstract void Send_Animator();

    /// <summary>The state beside place and behaviour state, written by the owner and received by the copies.</summary>
    internal void Stream(ref StateStream s)
    {
        s.Value(ref hp);
        s.Value(ref init_position);
        s.Once(ref getUp_flag);
        Stream_Own(ref s);
        s.Value(ref _Animal_Data.weight_experience);
    }

    /// <summary>The fields that only this species has.</summary>
    protected virtual void Stream_Own(ref StateStream s) { }

    protected override void Wake()
    {
        _Animal_Data = Object.Need<Animal_Data>();
        _Ragdoll = Object.Need<ActiveRagdoll>();
        nv = Object.Need<NavAgent>();
    }
}
