using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>The cubs of a couple, who are at home whenever one of the two comes.</summary>
public sealed partial class Master_Join
{
    (string Dad, string Mom) Parents =>
        Saved.USER_GENDER == 0 ? (Saved.USER_NAME, Saved.USER_PARTNER) : (Saved.USER_PARTNER, Saved.USER_NAME);

    void IRoomEvents.MasterChanged(RoomPlayer master) => Create_Child();

    /// <summary>Who plays as a cub has no wolf that could be told of a divorce.</summary>
    void IRoomEvents.PlayerLeft(RoomPlayer player) => Create_Child();

    /// <summary>
    /// Brings home the cubs that the account server knows of and that are not there yet. It may be asked at any time: nobody is
    /// born twice, and who was missed comes with the next call.
    /// </summary>
    /// <param name="beside">Where those appear who are new. Without it they are in the den.</param>
    public void Create_Child(Vector3? beside = null)
    {
        if (World.Territory.Kind != Territory_Kind.Home)
            return;
        World.Read_Family().Then(this, _ =>
        {
            if (World.Room.IsMaster)
                Create_Child(Saved.USER_CHILD.Split('@', StringSplitOptions.RemoveEmptyEntries), beside);
        });
    }

    void Create_Child(string[] coats, Vector3? beside)
    {
        var here = new List<WolfCub>();
        World.FindAll(here);
        foreach (var coat in coats.Skip(here.Count))
            if (int.TryParse(coat, out var index) && index is >= 0 and < WolfCub.Coats)
            {
                var place = World.Land.Grounded(World.Random.Around(beside ?? World.Land.Place("Home").At, 1));
                World.Room.SpawnForRoom("WolfCub", place)?.Need<WolfCub>().Be_Born(Parents.Dad, Parents.Mom, index);
                if (beside != null)
                    World.Room.Spawn("Effect_Change_WolfCub", place + Vector3.UnitY);
            }
    }
}
