using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>The home of the wild wolves: dry canyons around a water hole.</summary>
public sealed partial class Habitat_Wild_Wolf : Shared_Map
{
    public override string Name => "Pawstead Habitat Wild Wolf";

    protected override Random_Animals[] Animals =>
    [
        new(Animals_Group.rabbit, 6, Herd: false, "Rabbit"),
        new(Animals_Group.gazelle, 8, Herd: true, "Gazelle"),
        new(Animals_Group.buffalo, 6, Herd: true, "Buffalo"),
    ];

    protected override SoundClip[] Music_By_Day => Sounds.music_dry_day;
    protected override SoundClip[] Music_By_Night => Sounds.music_dry_night;
}
