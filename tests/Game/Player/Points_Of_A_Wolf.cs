using Pawstead.Engine;
using Pawstead.Game;
using Pawstead.Online;

namespace Pawstead.Tests;

/// <summary>What a wolf has saved up is never stored over by what one scene happens to know.</summary>
public sealed class Points_Of_A_Wolf(ServedWorld server) : IClassFixture<ServedWorld>
{
    [Fact]
    public async Task A_kill_adds_to_points_that_were_not_read()
    {
        await server.Create("Ash");
        await server.Ask(AccountRequests.SetPoint, "Ash", 20000);
        using var world = new World(Cast.Content());
        server.Serve(world);
        world.Record.USER_NAME = "Ash";
        var wolf = world.Create_Wolf(Wolf_Type.Snow_Wolf).Get<Progress>()!;

        Assert.Equal(Replies.GaveUp, Answer(world.Pay(1))); // unknown is not enough
        wolf.Net_Set_Experience(last_damager: true, Animals_Group.deer, 10, 5);
        Assert.Null(world.Record.USER_POINT);
        Answer(world.Read_Points());
        Assert.Equal(20005, world.Record.USER_POINT);

        wolf.Net_Set_Experience(last_damager: true, Animals_Group.deer, 10, 5);
        Assert.Equal(Replies.Done, Answer(world.Pay(20000)));
        Assert.Equal(10, world.Record.USER_POINT);
        Assert.Equal("10", await server.Ask(AccountRequests.GetPoint, "Ash"));

        string Answer(Asked asked)
        {
            string? heard = null;
            asked.Then(wolf, reply => heard = reply.Text);
            world.Until(() => heard != null);
            return heard!;
        }
    }
}
