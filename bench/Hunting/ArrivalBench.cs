using Pawstead.Game;

namespace Pawstead.Bench;

/// <summary>
/// Ten wolves arrive in a place, and stand there for three minutes: all should live. "arrive" tries all places, "arrive Swamp" those with
/// that word in their names.
/// </summary>
static class ArrivalBench
{
    const int Wolves = 10, Level = 10;
    const float Stays = 180; // seconds

    public static Task Run()
    {
        var content = GameContent.Create(GameContent.Open_Creatures());
        var wishes = new Wishes();
        string[] places = [.. content.Scenes.OfType<Shared_Map>().Select(static map => map.Name)
            .Where(name => wishes.Names.Count == 0 || wishes.Names.Any(name.Contains))];
        Parallel.ForEach(places, new() { MaxDegreeOfParallelism = wishes.Numbers("cores", 4)[0] }, place =>
        {
            using var pack = new Pack(content, place, HuntBench.Stranger_To(place), Wolves, Level, Skill.Reckless, seed: 1);
            pack.Run(Stays);
            var ends = pack.Wolves.SelectMany(static one => one.Ends).ToArray();
            Console.WriteLine($"{place}: {ends.Length} dead {string.Join("; ", ends)}");
        });
        return Task.CompletedTask;
    }
}
