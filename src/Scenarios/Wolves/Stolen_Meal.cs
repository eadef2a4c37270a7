/*
 * Lays out one carcass and brings a tiger, hyenas and lions to it in turn. Each round adds a
 * group, makes it hungry and waits until one of them eats and the group before has given way, or
 * until patience runs out; the check after it then tells which. Every hunter carries a Witness
 * from the start, and its fault is read at the end, so a wrong movement in any round still counts.
 */
using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>A tiger eats a buffalo. Hungry hyenas come and take it from him, and then a pride of lions takes it from them.</summary>
public sealed class Stolen_Meal(CreatureLibrary creatures) : Scenario(creatures)
{
    /// <summary>
    /// Counted in waits of one second, so each round gets about a minute.
    /// </summary>
    const int Patience = 60;
    const float Enough_For_All = 150;

    protected override IEnumerator<float> Steps()
    {
        var buffalo = World.Room.SpawnForRoom("Buffalo")!;
        World.Watch(buffalo);
        yield return .2f;
        // However long they fight over it.
        (buffalo.Need<Animal_Data>().weight_experience, buffalo.Need<Character_Manager>().destroy_time) =
            (Enough_For_All, float.PositiveInfinity);
        // It is killed only after its weight and destroy_time are set, so the carcass is lasting
        // from its first moment.
        buffalo.Send("Damage", 1000f, Receiver.Required);
        yield return 2;

        Animal[] tiger = [Add("Tiger_Male", new(0, 0, 5))];
        yield return .1f;
        // Until_They_Eat only hands out numbers, so each must be yielded on from here for time to
        // pass. A bare call would do nothing.
        foreach (var wait in Until_They_Eat(tiger, []))
            yield return wait;
        Check("the tiger eats", Eats(tiger));

        Animal[] hyenas = [Add("Hyena_Boss", new(-33, 0, 5)), .. Enumerable.Range(0, 4).Select(i => Add("Hyena", new(-30, 0, i * 3 - 6)))];
        yield return .1f;
        foreach (var wait in Until_They_Eat(hyenas, tiger))
            yield return wait;
        Check("hyenas eat, and the tiger has left", Eats(hyenas) && Are_Gone(tiger));

        Animal[] lions = [Add("Lion", new(30, 0, 4)), .. Enumerable.Range(0, 4).Select(i => Add("Lioness", new(30, 0, i * -3)))];
        yield return .1f;
        foreach (var wait in Until_They_Eat(lions, hyenas))
            yield return wait;
        Check("lions eat, and the hyenas have left", Eats(lions) && Are_Gone(hyenas));
        // The fault itself is the name of the check, so a failure says what went wrong and where.
        foreach (var one in (Animal[])[.. tiger, .. hyenas, .. lions])
            Check(one.Get<Witness>()!.Fault ?? "", one.Get<Witness>()!.Fault == null);

        Animal Add(string kind, Vector3 at)
        {
            var one = World.Room.SpawnForRoom(kind, at)!;
            one.Add<Witness>();
            return one.Need<Animal>();
        }

        IEnumerable<float> Until_They_Eat(Animal[] group, Animal[] others)
        {
            foreach (var one in group)
                one.hungry.Level = 0;
            for (var second = 0; second < Patience && !(Eats(group) && Are_Gone(others)); second++)
                yield return 1;
        }

        static bool Eats(Animal[] group) => group.Any(static one => one._characterState == AnimalState.Eating);

        // Up to a third of the group, rounded down, may still be alive within 10 of the carcass:
        // one of five hyenas, but not the single tiger. The dead do not count, and an empty group
        // is gone from the outset, as in the tiger's round.
        bool Are_Gone(Animal[] group) => group.Count(one => one.hp > 0
            && Vector3.Distance(one.Object.Position, buffalo.Position) < 10) <= group.Length / 3;
    }
}
