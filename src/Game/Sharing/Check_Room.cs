using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>The age of a room. After a day nobody new gets in; those who are inside may stay.</summary>
public sealed class Check_Room : Component, IStreamed
{
    public float close_time = 86400;

    /// <summary>Seconds that the room has lived. Whoever becomes master counts on from here.</summary>
    public float create_time;

    NetView view = null!;

    public void Stream(ref StateStream s) => s.Value(ref create_time);

    protected override void Wake()
    {
        view = Object.Need<NetView>();
        view.StatesPerSecond = 1;
    }

    protected override void LateStep(float dt)
    {
        if (!view.IsMine)
            return;
        create_time += dt;
        if (create_time < close_time)
            return;
        World.Room.Connection.SetDoors(open: false, visible: false);
        Object.Remove();
    }
}
