using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>A closed valley behind the gate of a species, and the dragon that keeps it. One comes in high above its nest.</summary>
public abstract class Guardian(Country country, string korean, int index, uint seed, string dragon, Vector2 nest) : Shared_Map
{
    protected const float Entrance = -112;

    public override Territory Territory { get; } =
        new($"Pawstead Guardian {country.Name}", new(korean, $"{country.Name} Guardian"), Texts.Guardian)
        {
            Sent_Name = $"Guardian {country.Name}",
            Index = index, Most_Players = 12, Kind = Territory_Kind.Guardian, Home_Of = country.Species, Receives_Cubs = false,
        };

    public override Palette Colours => country.Colours;
    public override (string Animal, string State) Lead => ("mountain-dragon", "Scream");
    protected override (int Width, int Depth) Size => (300, 300);
    protected override uint Seed => seed;
    protected override float Sight => 360;
    protected override Weather Weather => country.Weather;
    protected override (SoundClip[] Day, SoundClip[] Night) Music => (Sounds.music_hunt, Sounds.music_hunt);
    protected override (Air Day, Air Night) Air => country.Air;

    protected override void Mark(LandMaker land)
    {
        land.Arrival(new(0, Entrance));
        land.Gate($"Pawstead Gatekeeper {country.Name}", new(0, Entrance - 16), yaw: 180);
        land.Place("Respawn_Dragon", nest, yaw: 180);
        land.Lives(dragon, nest, yaw: 180);
    }

    /// <summary>Three runs that cross in their middle, each from beside the end of the last, and then down to the ground.</summary>
    /// <param name="from">The side from which it comes first. Degrees.</param>
    /// <param name="height">Of each point above the ground, by its number.</param>
    protected static void Attack_Runs(LandMaker land, int points, Vector2 middle, float reach, float from, Func<int, float> height)
    {
        const int run = 16;
        for (var i = 0; i < points; i++)
        {
            var (number, step) = (i / run, i % run);
            var away = number < 3 ? reach * (1 - 2f * step / (run - 1)) : reach * (1 - (step + 1f) / (points - run * 3 + 1));
            land.Place($"{i}", middle + Angles.Out(from + (number < 3 ? number * 240 : 300), away), tag: "Dragon_Fly_Attack",
                up: height(i));
        }
    }

    /// <summary>
    /// Where it hangs in the air before a run: above a step, from which wolves can leap at its feet. And where the run begins.
    /// </summary>
    protected static void Ready(LandMaker land, Vector2 step, Vector2 run) =>
        land.Course("Dragon_Fly_Attack_Ready", (step.X, 2, step.Y), (run.X, 20, run.Y));
}
