using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>The home of the snow wolves: a white valley around a frozen lake.</summary>
public sealed partial class Habitat_Snow_Wolf : Shared_Map
{
    public override Territory Territory { get; } = new("Pawstead Habitat Snow Wolf", new("스노우울프 지역", "Snow Wolf Land"), new(
        new("스노우 울프", "Snow Wolf"),
        new("차가운 눈과 얼음의 백색지역에서 살아가는 Snow Wolf 종족은 사냥감을 쫓아가는 이동속도와 민첩성이 가장 뛰어난 종족 입니다.",
            "Living in white areas covered in cold ice and snow, the Snow Wolf has the fastest speed and the best agility to "
            + "hunt prey.")))
    {
        Sent_Name = "Snow Wolf Respawn",
        Index = 0, Most_Players = 20, Kind = Territory_Kind.Habitat, Home_Of = Wolf_Type.Snow_Wolf,
    };

    public override Palette Colours => Country.Snow.Colours;
    protected override uint Seed => 11;
    protected override float Sight => 380;
    protected override Weather Weather => Country.Snow.Weather;
    protected override (SoundClip[] Day, SoundClip[] Night) Music => (Sounds.music_snow_day, Sounds.music_snow_night);
    protected override (Air Day, Air Night) Air => Country.Snow.Air;

    protected override string First_Prey => "Rabbit_White";

    protected override Random_Animals[] Animals =>
    [
        new(Animals_Group.rabbit, 8, Herd: false, "Rabbit_White"),
        new(Animals_Group.deer, 5, Herd: true, "Reindeer"),
        new(Animals_Group.fox, 2, Herd: false, "ArcticFox"),
    ];
}
