using Pawstead.Engine;
using Pawstead.Game;
using Pawstead.Online;

namespace Pawstead.Scenarios;

/// <summary>
/// Shares a picture of the player's wolf: how it stands, looks, carries and lies. The others drop it, but for one thing: it is switched
/// off there while the wolf does not relieve itself.
/// </summary>
public sealed class Test_TransferOwnership : Component, IStreamed
{
    Link<Player_Wolf> _Player;

    void IStreamed.Stream(ref StateStream s)
    {
        if (_Player.Target is null)
            _Player = World.FindTagged("Player")?.Get<Player_Wolf>();
        if (!HasBegun || _Player.Target is not { } wolf)
            return;
        var thing = wolf.Object;
        var id = Get<NetView>()?.Id ?? 0;
        s.Value(ref id);
        Stream_Feet(ref s, thing.Get<FootGrounding>());
        var pee = wolf._characterState == AnimalState.Pissing;
        s.Value(ref pee);
        if (!s.Writing && !s.Malformed)
            Enabled = pee;
        var target = thing.Get<LookAnimator>()?.Target?.Position ?? default;
        s.Value(ref target);
        var part = thing.Get<Captured>()?.Part;
        var (capture, capture_viewID, capture_index) = (part != null, wolf.Carried?.Get<NetView>()?.Id ?? 0, part?.Index ?? 0);
        s.Value(ref capture);
        s.Value(ref capture_viewID);
        s.Value(ref capture_index);
        var blood = wolf._characterState == AnimalState.Eating;
        s.Value(ref blood);
        var (position, rotation) = (thing.Position, thing.Rotation);
        s.Value(ref position);
        s.Value(ref rotation);
        var bone = thing.Need<ActiveRagdoll>().Bones[0].Body;
        var (place, turn, velocity) = (bone.Position, bone.Rotation, bone.Velocity);
        s.Value(ref place);
        s.Value(ref turn);
        s.Value(ref velocity);
    }

    /// <summary>Only a wolf whose feet are set on the land in its own way has more to tell.</summary>
    static void Stream_Feet(ref StateStream s, FootGrounding? feet)
    {
        var has = feet != null;
        s.Value(ref has);
        if (!has)
            return;
        var (isOn, weight, ground) = (feet?.Enabled ?? false, feet?.Weight ?? 0, (int)((Layers)Layer.BG).Mask);
        s.Value(ref isOn);
        s.Value(ref weight);
        s.Value(ref ground);
    }
}

public sealed class Test_TransferOwnership_Bench(CreatureLibrary creatures) : Shared_Bench<Test_TransferOwnership>(creatures,
    "A second client gets a picture of your wolf. Its component is on only while the wolf relieves itself.")
{
    protected override IEnumerator<float> Steps()
    {
        for (var meeting = Meet(); meeting.MoveNext();)
            yield return meeting.Current;
        var wolf = World.Add_Player();
        // The second time with more to tell.
        for (var round = 0; round < 2; round++)
        {
            yield return 2;
            Check("it is off while the wolf stands", !Copy.Enabled);
            wolf.Set_Pissing(true);
            yield return 1;
            Check("it is on while the wolf relieves itself", Copy.Enabled);
            wolf.Set_Pissing(false);
            yield return 3;
            wolf.Object.Add<FootGrounding>();
        }
    }
}
