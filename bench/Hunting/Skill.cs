namespace Pawstead.Bench;

/// <summary>How well somebody plays.</summary>
/// <param name="Reaction">Seconds between what happens and what the hand makes of it.</param>
/// <param name="Aim">Degrees by which the view usually points beside the mark.</param>
/// <param name="Mouse">Degrees a second by which the view can be turned.</param>
/// <param name="Hand">How much of the way to the mark the view makes in a tick.</param>
/// <param name="Glance">Seconds between two looks at where the mark is now.</param>
/// <param name="Courage">With less than this share of its health the wolf runs away.</param>
/// <param name="Notices">Seconds until a hunter that comes is taken for one.</param>
/// <param name="Late">Seconds by which some of a pack set out after the others.</param>
/// <param name="Knows">Creeps up, keeps to the flanks, steps aside for a charge, and fights on while others do.</param>
/// <param name="Heeds">Leaves where hunters call to each other.</param>
sealed record Skill(
    string Name, float Reaction, float Aim, float Mouse, float Hand, float Glance, float Courage, float Notices, float Late,
    bool Knows, bool Heeds)
{
    public static readonly Skill
        Clumsy = new("clumsy", .4f, 18, 150, .05f, .6f, .25f, 1.6f, 8, false, false),
        Good = new("good", .25f, 5, 400, .14f, .15f, .4f, .8f, .5f, true, true),
        Careless = Good with { Name = "careless", Heeds = false },
        Reckless = Careless with { Name = "reckless", Notices = 1000 };

    public static readonly Skill[] All = [Clumsy, Good, Reckless];
}
