using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>
/// A pack finds the wyvern asleep, bites, and stays where it bites: she wakes, and none of them lives long. Then others come who get out of
/// the way whenever she winds up for a blow. They follow her to her second arena and back again, and in the end all of them are rewarded.
/// </summary>
public sealed class Wolves_Hunt_The_Wyvern(CreatureLibrary creatures) : Scenario_At<Wyvern_Gorge>(creatures)
{
    // Of a well-grown wolf.
    const float Health = 300, Harm = 28;
    const float Pause = .8f; // seconds between two bites
    const int Level = 60;

    const float Reaction = .35f; // seconds until a player has understood what is coming
    const float Look = .1f; // seconds within which he sees which way to run

    // Her fight is long. Here it begins when much of it is over.
    const float Weakened = 12000;

    readonly List<Extra> pack = [];
    Wyvern wyvern = null!;

    // What she does, and since when.
    string blow = "";
    float since;

    protected override IEnumerator<float> Steps()
    {
        while (World.Find<Wyvern>() == null)
            yield return .5f;
        wyvern = World.Find<Wyvern>()!;
        var seen = wyvern.Object.Add<Witness>();
        World.Watch(wyvern.Object);
        Come(5);
        yield return 4;
        Check("she sleeps while they come", wyvern._characterState == AnimalState.Sleeping);

        for (var second = 0f; second < 240 && pack.Exists(static one => one.hp > 0); second += Look)
        {
            Hunt(isCareful: false);
            yield return Look;
        }
        Check("careless wolves all die", pack.TrueForAll(static one => one.hp <= 0));
        Check($"and most of her strength is left, {wyvern.hp}", wyvern.hp > wyvern.hp_max * .6f);

        wyvern.hp = Weakened;
        Come(10);
        for (var second = 0f; second < 900 && wyvern.hp > 0 && pack.Exists(static one => one.hp > 0); second += Look)
        {
            Hunt(isCareful: true);
            yield return Look;
        }
        var killed = pack.Count(static one => one.hp <= 0);
        Check($"wolves who watch her bring her down, not {wyvern.hp} left", wyvern.hp <= 0);
        // Three as a rule. The luckiest packs lose nobody, the unluckiest seven.
        Check($"and {killed} of them die", killed <= 7);
        Check("she has fled to her second arena, and back", seen.Has_Seen(AnimalState.Flying_Move) && seen.Has_Seen(AnimalState.FallDown));
        Check("nobody else comes in any more", !World.Room.Connection.IsOpen);
        Check("all are rewarded who are there", pack.TrueForAll(static one => one.hp <= 0 || one.Object.Need<Progress>().user_ex > 0));
        Check(seen.Fault ?? "", seen.Fault == null);
    }

    void Come(int wolves)
    {
        pack.Clear();
        for (var i = 0; i < wolves; i++)
        {
            var wolf = World.Add_Extra(
                "Wolf", wyvern.Object.Position + Vector3.Transform(new(0, 0, 17), Angles.Turn(150 + i * 60f / wolves)));
            wolf.hp = wolf.hp_max = Health;
            wolf.Object.Need<Progress>().Set_User($"Wolf {i}", Level, 0, 0);
            wolf.Object.Need<ActiveRagdoll>().HitTolerance = 72;
            pack.Add(wolf);
        }
    }

    /// <summary>They have run over the bridge while she flew.</summary>
    void Follow_Her()
    {
        var at = wyvern.Object.Position;
        var arena = World.Land.Place(at.Z > 0 ? "stage 1" : "stage 0").At;
        foreach (var wolf in pack)
            if (!wolf.Body.Is_Down && Vector3.Distance(wolf.Object.Position, arena) > 60 && Vector3.Distance(at, arena) < 60)
                wolf.Object.Position = World.Land.Grounded(
                    arena + Vector3.Transform(new(0, 0, 30), Angles.Turn(World.Random.Real(-180, 180))));
    }

    void Hunt(bool isCareful)
    {
        Follow_Her();
        var her = wyvern.Object;
        if (her.Need<Animator>().StateName is var now && now != blow)
            (blow, since) = (now, World.Time);
        for (var i = 0; i < pack.Count; i++)
        {
            var wolf = pack[i];
            if (wolf.hp <= 0 || wolf.Body.Is_Down)
                continue;
            // Whoever is careful bites her hind feet.
            var foot = her.Need<Skeleton>()
                .WorldPosition(her.Need<Skeleton>().Joint(!isCareful ? "hand.L" : i % 2 == 0 ? "hind4.L" : "hind4.R"));
            if (her.Need<Flight>().Aloft)
                wolf.Go(isCareful && wyvern._characterState == AnimalState.Flying_Attack_Search ? 7 : 0,
                    wolf.Object.Position + wolf.Object.Right * 12);
            else if (isCareful && blow == "Stomp" && World.Time - since > Reaction)
                wolf.Go(7, her.Position + Vector3.Normalize((wolf.Object.Position - her.Position) with { Y = 0 }) * 11);
            else
                wolf.Go(7, World.Land.Grounded(foot));
            if (Vector3.Distance(wolf.Object.Position, foot) < 3 && (World.Time + i * .1f) % Pause < Look)
                Damage_Controller.Send_doHitReaction(0, her, new(5, wolf.Object.Forward, Harm), wolf.Object.Need<NetView>().Id);
        }
    }
}
