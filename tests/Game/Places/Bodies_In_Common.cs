using Pawstead.Engine;
using Pawstead.Game;
using Pawstead.Online;
using Pawstead.Scenarios;

namespace Pawstead.Tests;

/// <summary>What several players do to one creature at the same time, and what who comes later finds of it.</summary>
public class Bodies_In_Common
{
    static readonly LinkQuality[] links = [new(0, .02f, .01f, Seed: 5), new(.2f, .1f, .03f, Seed: 5)];

    sealed class Cries : Component
    {
        public int Count;

        [ByName] void Play_BeEaten() => Count++;
    }

    static World[] Pack(Worlds worlds, int link) =>
        [.. new[] { "Ash", "Birch", "Cedar" }.Select(name => worlds.Join(name, quality: links[link]))];

    [Theory, InlineData(0), InlineData(1)]
    public void A_carcass_is_carried_by_two_eaten_by_both_and_vanishes_once(int link)
    {
        using var worlds = new Worlds(Cast.Content());
        var pack = Pack(worlds, link);
        var deer = pack[0].Room.SpawnForRoom("Extra Deer")!.Need<Extra>();
        Extra[] wolves = [pack[1].Create("Wolf", new(0, 0, -1)), pack[2].Create("Wolf", new(0, 0, 1), 180)];
        worlds.Run(1);
        deer.hp = 0;
        deer.Set_Death();
        worlds.Until(() => pack.All(world => deer.In(world)!._characterState == AnimalState.Death));

        Take(0);
        Until_Carried_By(1);
        worlds.Until(() => deer.In(pack[1])!.Get<NetView>()!.IsMine); // who carries it first simulates it
        Take(1);
        Until_Carried_By(2);
        var late = worlds.Join("Dogwood", quality: links[link]);
        worlds.Until(() => deer.In(late)!.Body.captured_count == 2);
        Assert.Equal(AnimalState.Death, deer.In(late)!._characterState);
        Assert.True(deer.In(pack[1])!.Get<NetView>()!.IsMine);

        wolves[0].Get<Captured>()!.Let_Go();
        Until_Carried_By(1);
        worlds.Vanish(pack[2]);
        worlds.Until(() => deer.In(pack[1])!.Body.captured_count == 0);

        wolves[1] = late.Create("Wolf", new(2, 0, 0));
        worlds.Until(() => wolves[1].In(pack[1]) != null);
        var cries = deer.In(late)!.Object.Add<Cries>();
        for (var bites = 0; bites < 10; bites++)
        {
            Assert.NotNull(deer.In(pack[1]));
            var (eater, world) = bites % 2 == 0 ? (wolves[0], pack[1]) : (wolves[1], late);
            deer.In(world)!.Get<NetView>()!.Call("Net_Set_Weight", To.OwnerOrMaster, 1f, eater.Id());
            worlds.Until(() => deer.In(pack[1]) is not { } left || left.Data.weight_experience == 9 - bites);
        }
        worlds.Until(() => deer.In(pack[0]) == null && deer.In(pack[1]) == null && deer.In(late) == null);
        Assert.Equal(1, cries.Count);
        Assert.Equal(0, worlds.Relay.BadMessages);

        void Take(int wolf) => wolves[wolf].Get<Captured>()!.Take(deer.In(pack[wolf + 1])!.Get<ActiveRagdoll>()!.Bones[wolf]);

        void Until_Carried_By(int carriers) => worlds.Until(() => pack.All(world => deer.In(world)!.Body.captured_count == carriers));
    }

    [Theory, InlineData(0), InlineData(1)]
    public void Three_riders_bring_a_buffalo_down_for_all_and_it_keeps_its_owner(int link)
    {
        using var worlds = new Worlds(Cast.Content());
        var pack = Pack(worlds, link);
        var buffalo = pack[0].Room.SpawnForRoom("Extra Buffalo")!.Need<Extra>();
        var wolves = pack.Select((world, i) => world.Create("Wolf", new(i == 1 ? -2 : 2, 0, i * .6f - .6f), i == 1 ? 90 : -90)).ToArray();
        worlds.Run(1);
        for (var i = 0; i < 3; i++)
        {
            Assert.All(pack, world => Assert.Equal(BodyState.Animated, buffalo.In(world)!.Get<ActiveRagdoll>()!.State));
            Assert.True(wolves[i].Bite_On());
            worlds.Until(() => pack.All(world => buffalo.In(world)!.Body.hangOn_count == i + 1));
        }
        worlds.Until(() => pack.All(world => buffalo.In(world)!.Get<ActiveRagdoll>()!.State == BodyState.Ragdoll));
        GameManager.TransferOwnership(buffalo.Object, pack[0].Room.Connection.Players[1]);
        var late = worlds.Join("Dogwood", quality: links[link]);
        worlds.Until(() => buffalo.In(late)!.Body.hangOn_count == 3);
        Assert.True(buffalo.Get<NetView>()!.IsMine);
        Assert.All([.. pack, late], world => Assert.All(wolves, wolf => Assert.True(
            Vector3.Distance(Head(wolf.In(world)!), buffalo.In(world)!.Get<ActiveRagdoll>()!.Bones[0].Body.Position) < 2.5f)));

        // The animal frees itself of one, another lets go, the third leaves the game.
        wolves[1].In(pack[0])!.Get<NetView>()!.Call("Net_HangOff", To.OwnerOrMaster);
        wolves[0].Get<HangOn>()!.Let_Go();
        worlds.Until(() => pack.All(world => buffalo.In(world)!.Body.hangOn_count == 1));
        worlds.Vanish(pack[2]);
        worlds.Until(() => buffalo.Body.hangOn_count == 0 && buffalo.In(late)!.Body.hangOn_count == 0);
        GameManager.TransferOwnership(buffalo.Object, pack[0].Room.Connection.Players[1]);
        worlds.Until(() => buffalo.In(pack[1])!.Get<NetView>()!.IsMine);

        static Vector3 Head(Extra wolf) => wolf.Get<ActiveRagdoll>()!.Bones[3].Body.Position;
    }
}
