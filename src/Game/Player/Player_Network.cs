using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>
/// Lets a player's animal live on his own client and mirrors it on all others. It stands behind the animal in the template, whose
/// set-up runs everywhere before it is switched off where it is not owned.
/// </summary>
public abstract class Player_Network<T> : Net_Place, IStreamed where T : Player_Animal
{
    ActiveRagdoll body = null!;

    protected T Player { get; private set; } = null!;

    protected override bool Follows => body.State == BodyState.Animated && Player.Is_Alive;

    public override void Stream(ref StateStream s)
    {
        base.Stream(ref s);
        Player.Stream(ref s);
        s.Once(ref Player.reset_position);
        if (s.Writing || s.Malformed || !Player.reset_position)
            return;
        Player.reset_position = false;
        Snap();
        Object.Need<CreatureBody>().Jump();
    }

    void IStreamed.Stream_Changes(ref StateStream s) => Player.Stream_Changes(ref s);

    // A wolf that belongs to the room is nobody's, also for the master.
    protected override void Set_Master(bool isMine) => Player.Set_Master(isMine && View.Owner?.IsMe == true);

    protected override void Wake()
    {
        base.Wake();
        View.StatesPerSecond = 15;
        Player = Object.Need<T>();
        body = Object.Need<ActiveRagdoll>();
    }
}

/// <summary>Keeps a player's limp body and his carcass in one place for all.</summary>
public abstract class Player_Network_Ragdoll<T> : Net_Body where T : Player_Animal;
