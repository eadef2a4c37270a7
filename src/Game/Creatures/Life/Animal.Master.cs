using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>
/// What only the master of a room can do. An animal belongs to whoever it minds, and that client asks him through the animal.
/// </summary>
public abstract partial class Animal
{
    /// <summary>One of its <see cref="Traits.Company"/> appears at its place, belongs to the room, and knows who has brought it.</summary>
    protected void Bring(string template) => view.Call(nameof(Net_Bring), To.Master, template);

    /// <summary>Nobody new comes into this room any more.</summary>
    protected void Close_Room() => view.Call(nameof(Net_Close_Room), To.Master);

    readonly Limit requests = new(24, seconds: 10);

    [NetCall]
    void Net_Bring(string template)
    {
        if (World.Room.IsMaster && Traits.Company.Contains(template) && requests.Allows(World.Time))
            World.Room.SpawnForRoom(template, Object.Position)?.Send("Set_Mom", view.Id, Receiver.Required);
    }

    [NetCall]
    void Net_Close_Room()
    {
        if (World.Room.IsMaster && Traits.Closes_Room)
            World.Room.Connection.SetDoors(open: false, visible: false);
    }
}
