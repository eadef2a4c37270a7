using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>Hungry lionesses run after a zebra. They leap up to it, and hang on though it runs on with them.</summary>
public sealed class Lionesses_Leap_At_A_Zebra(CreatureLibrary creatures) : Scenario(creatures)
{
    protected override IEnumerator<float> Steps()
    {
        Animal[] pride = [.. Enumerable.Range(0, 5).Select(i => World.Room.SpawnForRoom("Lioness", new(3 * i, 0, 0))!.Need<Animal>())];
        var zebra = World.Room.SpawnForRoom("Zebra", new(0, 0, 40))!.Need<Animal>();
        World.Watch(zebra.Object);
        yield return .1f;
        foreach (var one in pride)
            one.hungry.Level = 0;

        var (highest, longest) = (0f, 0f);
        var hangs = new float[pride.Length];
        for (var patience = World.Time + 200; zebra.hp > 0 && World.Time < patience;)
        {
            yield return 0;
            for (var i = 0; i < pride.Length; i++)
            {
                if (pride[i]._characterState == AnimalState.JumpBite)
                    highest = MathF.Max(highest, pride[i].Object.Position.Y);
                var has_her_teeth = pride[i].Get<HangOn>()!.Part is { } bitten && Vector3.Distance(
                    pride[i].Get<ActiveRagdoll>()!.Bones[HangOn.Head].Body.Position, bitten.Body.Position) < .5f;
                hangs[i] = has_her_teeth ? hangs[i] + World.StepSeconds : 0;
                longest = MathF.Max(longest, hangs[i]);
            }
        }
        Check("they kill it", zebra.hp <= 0);
        Check($"they leap, not only {highest} m high", highest > .3f);
        Check($"one hangs on with her teeth in it, not only {longest} s", longest > 1);
    }
}
