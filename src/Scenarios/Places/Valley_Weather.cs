using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>Rain over the valley, then clouds without it, then the sun.</summary>
public sealed class Valley_Weather(CreatureLibrary creatures) : Scenario_In<Valley>(creatures)
{
    protected override IEnumerator<float> Steps()
    {
        var start = World.Land.Place("Start");
        World.Add_Player(start.At, start.Yaw);
        var rain = World.Add_Downfall(snows: false);
        rain.Emitting = true;
        World.Sky!.Weather = 2;
        yield return 20;
        Check("the air is full of drops", rain.Amount == 1);

        rain.Emitting = false;
        World.Sky.Weather = 1;
        yield return 20;
        Check("the rain has stopped", rain.Amount == 0);
        World.Sky.Weather = 0;
    }
}
