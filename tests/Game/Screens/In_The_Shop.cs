using Pawstead.Engine;
using Pawstead.Game;
using Pawstead.Online;

namespace Pawstead.Tests;

/// <summary>Purchases against the real server.</summary>
public class In_The_Shop(ServedWorld served) : IClassFixture<ServedWorld>, IDisposable
{
    readonly List<World> worlds = [];

    public void Dispose() => worlds.ForEach(static world => world.Dispose());

    /// <summary>The shop as it opens for a wolf, in a program that remembers what an earlier one has left.</summary>
    async Task<(World World, Pawstead_Shop Shop)> Open(string wolf, Preferences? remembered = null, bool store = true, bool answers = true)
    {
        var world = new World { Preferences = remembered ?? new() };
        worlds.Add(world);
        if (answers)
            served.Serve(world);
        (world.Record.USER_NAME, world.Record.TRY_SHOP, world.Record.USER_POINT) = (wolf, store, null);
        world.Canvas().With(out Main_Canvas _).With(out Pawstead_Shop shop);
        await Wait(world);
        return (world, shop);
    }

    static async Task Wait(World world)
    {
        for (var i = 0; i < 60; i++)
        {
            world.Tick();
            await Task.Delay(5);
        }
        world.Until(() => world.Find<Loading_Overlay>() == null); // on a busy machine the server takes longer
    }

    [Fact]
    public async Task What_was_paid_for_arrives_once()
    {
        await served.Create("Rich");
        var (world, shop) = await Open("Rich");
        foreach (var (fire, points) in new[] { (9, 1_300_000), (12, 2_600_000) })
        {
            shop.BuyProductID("pawstead_point_5");
            await Wait(world);
            Assert.Equal((points, fire), (world.Record.USER_POINT, world.Record.USER_EFFECT));
            // The colour that belongs to it.
            world.Find<ColorPicker_Manager>()!.OnClick_Ok();
            await Wait(world);
            Assert.StartsWith("#", world.Record.USER_FIRE_COLOR);
        }
        shop.BuyProductID("pawstead_point_2");
        shop.BuyProductID("pawstead_point_2"); // one click too many
        await Wait(world);
        shop.OnClick_FreePoint();
        await Wait(world);
        Assert.Equal((2_765_500, 1), (world.Record.USER_POINT, world.Record.USER_ACTION));
        Assert.Equal("2765500", await served.Ask(AccountRequests.GetPoint, "Rich"));
        Assert.Equal("", world.Record.TRIAL_PURCHASES);
    }

    [Theory]
    [InlineData(false)] // killed before the server was asked
    [InlineData(true)] // killed before its answer came
    public async Task A_killed_program_costs_nobody_his_purchase(bool asked)
    {
        var wolf = asked ? "Asked" : "Unasked";
        await served.Create(wolf);
        var remembered = new Preferences();
        remembered.Set("TRIAL_PURCHASES", $"number/pawstead_point_0/{wolf}");
        if (asked)
            await served.Ask(AccountRequests.Buy, wolf, "number", 30_000, 0, 0, 0);

        for (var visit = 0; visit < 2; visit++)
        {
            var (world, _) = await Open(wolf, remembered);
            Assert.Equal(30_000, world.Record.USER_POINT);
            // The colour was not chosen yet, so the next visit asks again.
            Assert.NotNull(world.Find<ColorPicker_Manager>());
        }
    }

    [Theory]
    [InlineData(false, true)] // no store
    [InlineData(true, false)] // nobody knows how many points there are
    public async Task Nothing_is_sold_when_it_cannot_be(bool store, bool answers)
    {
        await served.Create(store ? "Unknown" : "Poor");
        var (world, shop) = await Open(store ? "Unknown" : "Poor", store: store, answers: answers);
        shop.BuyProductID("pawstead_point_0");
        await Wait(world);
        Assert.NotNull(world.Find<Popup_Notification>());
        Assert.Equal("", world.Record.TRIAL_PURCHASES);
        // The screen can still be used.
        Assert.Null(world.Find<Loading_Overlay>());
    }
}
