/*
 * Plays through the windows about the own wolf and the other players, checking after each key or
 * click which window World.Open_Window() gives. The steps build on each other: the options are
 * opened from the wolf's window, Escape must take away only the options, and L must then replace
 * the window beneath. Each yield gives the game time to react before the next check.
 */
using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>The windows about the own wolf and about others, opened and used by keys.</summary>
public sealed class Social_Screens(CreatureLibrary creatures) : Scenario_In<Valley>(creatures)
{
    protected override IEnumerator<float> Steps()
    {
        var (start, me) = (World.Land.Place("Lookout"), World.Record);
        (me.USER_NAME, me.USER_SPECIES, me.USER_LEVEL, me.USER_KILL, me.USER_POINT) = ("Moonpaw", 1, 12, 342, 12480);
        (me.USER_GUILD, me.USER_GUILD_REGION, me.USER_PARTNER) = ("Nightfang", "us", "Ash");
        // The record is filled before the wolf is added, and its needs are set before any window
        // opens.
        var wolf = World.Add_Player(start.At, start.Yaw);
        (wolf.hungry, wolf.thirst, wolf.dung, wolf.urine, wolf.stress) = (64, 25, 12, 71, 8);
        yield return 1;
        wolf.Object.Need<Progress>().Set_User("Moonpaw", level: 12, ex: 21000, honor: 15);

        World.Input.Tap(Key.I);
        yield return 3;
        Check("the own wolf is seen", World.Open_Window() is UserInfo_Manager);
        World.Interface.Click(World.FindNamed("option")!.Need<Element>());
        yield return 1;
        Check("the options lie over it", World.Open_Window() is Option_Manager);
        World.Input.Tap(Key.Escape);
        yield return 1;
        Check("and leave it open", World.Open_Window() is UserInfo_Manager);

        World.Input.Tap(Key.L);
        yield return 2;
        // Find is asked too, since a window merely covered by the list would not be the open one
        // and yet still exist.
        Check("the other players take its place", World.Open_Window() is UserList_Ranking && World.Find<UserInfo_Manager>() == null);
        World.Input.Tap(Key.L);
        yield return .5f;
        Check("their key closes them", World.Open_Window() == null && World.Camera!.Blur == 0);
    }
}
