/*
 * Runs the night in the hall from the fall of the golden dragons to their return. Steps kills them
 * one by one, gives each ball three wolves of its own species, and lets Attack bring them on until
 * no ball is left. The black dragon's death should follow from that alone, as nothing here harms
 * it directly. All searches the world anew at each call, so the counts are current. Storm flags
 * are checked before, during and after the night.
 */
using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>
/// The last golden dragon of the hall falls. The sky darkens, a black dragon comes down out of the clouds, lightning and tornadoes go for
/// the wolves. They break the three balls, each species its own, and the dragon falls dead out of the sky.
/// </summary>
public sealed class Night_Of_Storm(CreatureLibrary creatures) : Scenario_At<Monster_Hall>(creatures)
{
    /// <summary>
    /// The order decides who guards what: wolf i belongs to species i % 3, so wolves 0, 3 and 6 are
    /// snow wolves.
    /// </summary>
    static readonly Wolf_Type[] species = [Wolf_Type.Snow_Wolf, Wolf_Type.Mountain_Wolf, Wolf_Type.Wild_Wolf];

    readonly List<Extra> pack = [];

    protected override IEnumerator<float> Steps()
    {
        pack.Clear();
        var storm = World.Find<Create_Lightning>()!;
        while (All<GoldenDragon>().Count < 3)
            yield return .5f;
        yield return 12;
        Check("there is lightning before", storm is { isCreate: true, isNight: false } && World.Find<Black_Dragon>() == null);
        // The list is made once before the loop, so dragons dying inside it do not disturb the
        // round.
        foreach (var dragon in All<GoldenDragon>())
        {
            // Comes before the damage, so it is also asked when just one dragon is left.
            Check("the night waits for the last of them", !storm.isNight);
            dragon.Object.Send("Damage", dragon.hp + 1);
            yield return 2;
        }
        // The limit for breaking the balls counts from here and includes the pauses below.
        var night = World.Time;
        Check("the night has begun", storm.isNight && All<DragonBall>().Count == 3 && All<Black_Dragon>().Count == 1);

        for (var i = 0; i < 9; i++)
        {
            var ball = Ball(species[i % 3]);
            // Each wolf stands 9 from his ball at another angle: for the first ball 0, 330 and 660
            // degrees, the last being 300.
            var wolf = World.Add_Extra("Wolf", ball.Position + Vector3.Transform(new(0, 0, 9), Angles.Turn(i * 110)), yaw: i * 50);
            (wolf.hp, wolf.hp_max, wolf.Data.wolf) = (50000, 50000, species[i % 3]);
            pack.Add(wolf);
        }
        yield return 25;
        var above = World.Find<Black_Dragon>()!;
        Check("it circles above them", above.Object.Position.Y - World.Land.Height(above.Object.Position) is > 20 and < 45);
        Check("a tornado goes about", All<Tornado_BlackDragon>().Count > 0);

        var green = Ball(Wolf_Type.Mountain_Wolf).Need<DragonBall>();
        var before = green.hp;
        // Wolves 0 and 2 are a snow wolf and a wild wolf, while this ball belongs to the mountain
        // wolves.
        Bite(pack[0], green);
        Bite(pack[2], green);
        Check("no other species harms it", green.hp == before);
        while (All<DragonBall>() is { Count: > 0 } left && World.Time - night < 150)
        {
            Check("it hangs there as long as one ball stands", above._characterState != AnimalState.Death);
            // A wolf whose ball is already broken finds none of his species in the list and gets
            // no new order.
            foreach (var wolf in pack)
                if (left.Find(ball => ball._Wolf_Type == wolf.Data.wolf) is { } own)
                    Attack(wolf, own);
            yield return .8f;
        }
        Check("all balls are broken", All<DragonBall>().Count == 0);
        yield return 6;
        // Measured at the body's root and not at the object itself, with room for the root to lie
        // up to 6 above the land.
        Check("it lies dead on the ground", above._characterState == AnimalState.Death
            && above.Object.Need<Animal_Data>().root.Position is var at && at.Y - World.Land.Height(at) < 6);
        Check("nobody was rewarded for it", above.Object.Need<Damage_Controller>().Damagers.Count == 0);
        var end = World.Time;
        yield return 12;
        Check("all is still", storm is { isCreate: false, isNight: false } && All<Lightning_BlackDragon>().Count == 0);

        // Ten minutes are long for those who watch.
        var away = World.Find<Animals_Respawn_Data>()!.create_essential_animal_time = 100;
        // With the time cut to 100, they are waited for until 300 seconds after the end and must
        // not be back by 40.
        while (All<GoldenDragon>().Count == 0 && World.Time - end < away * 3)
            yield return 1;
        Check("golden dragons come back, and not too soon", All<GoldenDragon>().Count == 3 && World.Time - end > away * .4f);
        Check("the last tornado is gone", All<Tornado_BlackDragon>().Count == 0);
        yield return 1;
        Check("there is lightning again", storm is { isCreate: true, isNight: false });
    }

    /// <summary>
    /// The ball must still stand, or the search finds nothing to take the object from. Steps calls
    /// it only before the loop that breaks them.
    /// </summary>
    SceneObject Ball(Wolf_Type kind) => All<DragonBall>().Find(ball => ball._Wolf_Type == kind)!.Object;

    /// <summary>
    /// One decision a call: farther than 2.5 he walks on, nearer he bites once. The loop has to
    /// call it again for him to arrive and go on biting.
    /// </summary>
    void Attack(Extra wolf, DragonBall ball)
    {
        var way = ball.Object.Position - wolf.Object.Position;
        if (way.Length() > 2.5f)
            wolf.Go(6, ball.Object.Position);
        else
            Bite(wolf, ball);
    }

    static void Bite(Extra wolf, DragonBall ball) =>
        Damage_Controller.Send_doHitReaction(0, ball.Object, new(15, wolf.Object.Forward, 40), wolf.Object.Need<NetView>().Id);

    /// <summary>
    /// Gives a list of its own at each call, which callers may keep while the world changes.
    /// </summary>
    List<T> All<T>() where T : Component
    {
        var all = new List<T>();
        World.FindAll(all);
        return all;
    }
}
