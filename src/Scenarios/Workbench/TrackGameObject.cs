/*
 * Two components for a name plate: one moves a screen element to where a world object appears, the
 * other fills its label once with the owner's nickname. They do not know each other and meet only
 * on the same object. The bench joins a room, spawns a wolf, sets up a plate with both and lets
 * the wolf walk.
 */
using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>Keeps a piece of the screen over a thing of the world.</summary>
public sealed class TrackGameObject : Component
{
    public SceneObject? TrackObject;

    /// <summary>From there, in layout units.</summary>
    public Vector2 Offset;

    protected override void LateStep(float dt)
    {
        // Without a thing, a camera or a point on the screen, the plate stays where it was last.
        if (TrackObject is { IsGone: false } && World.Camera?.ToScreen(TrackObject.Position) is { } at)
            Object.Need<Element>().Offset = at + Offset;
    }
}

/// <summary>Writes who runs an object: his name, as soon as there is a connection.</summary>
public sealed class Character_Info_Network : Component
{
    /// <summary>
    /// Must be set before the name is written. The bench does so right after adding the component.
    /// </summary>
    public NetView _CorvaneView_root = null!;

    protected override void Begin() => Start(Write());

    IEnumerator<float> Write()
    {
        // Asks once a second, so the name can come up to a second after joining. It is written
        // once and does not follow a later change of owner.
        while (!World.Room.Connection.HasJoined)
            yield return 1;
        Object.Need<Label>().Text = _CorvaneView_root.Owner?.Nickname ?? "";
    }
}

public sealed class TrackGameObject_Bench(CreatureLibrary creatures)
    : Bench<TrackGameObject>(creatures, "The plate tells whose wolf this is, and follows it.")
{
    protected override IEnumerator<float> Steps()
    {
        Look(new(6, 3, 0), new(0, .5f, 2));
        // Used only for its relay, which its Step drives; it never joins as a second player, and
        // so needs no Copy.
        var company = World.Make("Company").Add<Second_Client>();
        for (var entering = company.Let_In(World.Room.Connection, Name, "Ash"); entering.MoveNext();)
            yield return entering.Current;

        var wolf = World.Room.Spawn("Extra Wolf")!;
        var plate = World.Interface.Main!.Text("").AtPoint(0, 0);
        var track = plate.Object.Add<TrackGameObject>();
        (track.TrackObject, track.Offset) = (wolf, new(0, -150));
        plate.Object.Add<Character_Info_Network>()._CorvaneView_root = wolf.Need<NetView>();
        // Longer than the one second between two looks at the connection.
        yield return 1.5f;
        Check("it names the one who runs the wolf", plate.Text == "Ash");
        var before = plate.Offset;
        wolf.Need<Extra>().Go(1.5f, new(0, 0, 10));
        yield return 2;
        Check("it goes along", Vector2.Distance(before, plate.Offset) > 100);
    }
}
