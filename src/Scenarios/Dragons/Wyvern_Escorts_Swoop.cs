using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>
/// A wolf with a thick skin stands below the wyvern's escorts. Before one comes down on him the ground shows where. He stays, is lifted up
/// and dropped, and lives. His teeth do them no harm.
/// </summary>
public sealed class Wyvern_Escorts_Swoop(CreatureLibrary creatures) : Scenario_At<Wyvern_Gorge>(creatures)
{
    protected override IEnumerator<float> Steps()
    {
        while (GameManager.In(World).player == null || World.Find<Wyvern_Unerling>() == null)
            yield return .5f;
        var wolf = GameManager.In(World).player!.Need<Player_Wolf>();
        var at = World.Land.Place("stage 1").At;
        List<Wyvern_Unerling> escorts = [];
        World.FindAll(escorts);
        Check("there are four of them", escorts.Count == 4);
        var (first, health) = (escorts[0], escorts[0].hp);
        Damage_Controller.Send_doHitReaction(0, first.Object, new(100, Vector3.UnitY, 1000), wolf.Object.Need<NetView>().Id);
        yield return 8;
        Check("nothing hurts them", first.hp == health && first._characterState != AnimalState.Death);

        wolf.Object.Need<Animal_Data>().defence = 100;
        wolf.hp = wolf.hp_max;
        wolf.Object.Position = at;
        Wyvern_Unerling? holder = null;
        for (var second = 0f; second < 90 && holder == null; second += .1f)
        {
            holder = escorts.Find(one => one.Get<Captured>()!.Held == wolf.Object);
            yield return .1f;
        }
        Check($"one has him, who had {wolf.hp_max} and has {wolf.hp}", holder != null && wolf.hp > 0 && wolf.hp < wolf.hp_max);
        var highest = 0f;
        for (var second = 0f; second < 30 && holder?.Get<Captured>()!.Held != null; second += .1f)
        {
            highest = MathF.Max(highest, wolf.Object.Need<Animal_Data>().Place.Y);
            yield return .1f;
        }
        Check($"it lifts him up, not only {highest} m", highest > 8);
        Check("it drops him, alive", holder?.Get<Captured>()!.Held == null && wolf.hp > 0);
    }
}
