/*
 * Runs the one measurement that the first argument names, or lists the known names if it is
 * missing or unknown.
 */
using Pawstead.Bench;

Dictionary<string, Func<Task>> measurements = new()
{
    ["backend"] = BackendBench.Run,
    ["rooms"] = RoomBench.Run,
    ["relay"] = RoomBench.HoldRelay, // the other process of "rooms"
    ["land"] = LandBench.Run,
    ["habitat"] = HabitatBench.Full_Habitat,
    ["herds"] = HabitatBench.Grazing_Herds,
    ["storm"] = HabitatBench.Stormy_Night,
    ["hour"] = HabitatBench.Ordinary_Hour,
    ["company"] = HourBench.Run,
    ["life"] = LifeBench.Run,
    ["hunt"] = HuntBench.Run,
    ["meet"] = MeetingBench.Run,
    ["arrive"] = ArrivalBench.Run,
    ["evening"] = EveningBench.Run,
    ["pictures"] = PictureBench.Run,
    ["physics"] = PhysicsBench.Run,
    ["dragon"] = DragonBench.Run,
};

if (args is [var name, ..] && measurements.TryGetValue(name, out var measure))
    await measure();
else
    Console.WriteLine($"Name a measurement: {string.Join(", ", measurements.Keys)}");
