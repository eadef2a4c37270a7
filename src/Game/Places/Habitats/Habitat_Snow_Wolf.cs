using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>The home of the snow wolves: a white valley around a frozen lake.</summary>
public sealed partial class Habitat_Snow_Wolf : Shared_Map
{
    public override string Name => "Pawstead Habitat Snow Wolf";

    protected override Random_Animals[] Animals =>
    [
        new(Animals_Group.rabbit, 8, Herd: false, "Rabbit_White"),
        new(Animals_Group.deer, 6, Herd: true, "Deer", "DoeDeer"),
    ];

    protected override SoundClip[] Music_By_Day => Sounds.music_snow_day;
    protected override SoundClip[] Music_By_Night => Sounds.music_snow_night;
}
