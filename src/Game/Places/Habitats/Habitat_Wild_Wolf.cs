using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>The home of the wild wolves: dry canyons around a water hole.</summary>
public sealed partial class Habitat_Wild_Wolf : Shared_Map
{
    public override Territory Territory { get; } = new("Pawstead Habitat Wild Wolf", new("와일드울프 지역", "Wild Wolf Land"), new(
        new("와일드 울프", "Wild Wolf"),
        new("고대 짐승들의 영혼과 흔적이 남아있는, 척박한 지역에 살아가는 와일드 울프는 세 종족 중 가장 잔인하고 공격적입니다.",
            "Settled in a wild and barren land that still preserves the traces and souls of ancient beasts, the Wild Wolf is "
            + "the most brutal and aggressive out of all three species.")))
    {
        Sent_Name = "Wild Wolf Respawn",
        Index = 2, Most_Players = 20, Kind = Territory_Kind.Habitat, Home_Of = Wolf_Type.Wild_Wolf,
    };

    public override Palette Colours => Country.Wild.Colours;
    protected override uint Seed => 13;
    protected override float Sight => 420;
    protected override (SoundClip[] Day, SoundClip[] Night) Music => (Sounds.music_dry_day, Sounds.music_dry_night);
    protected override (Air Day, Air Night) Air => Country.Wild.Air;

    protected override string First_Prey => "Rabbit";

    protected override Random_Animals[] Animals =>
    [
        new(Animals_Group.rabbit, 6, Herd: false, "Rabbit"),
        new(Animals_Group.gazelle, 8, Herd: true, "Gazelle"),
        new(Animals_Group.Armadillo, 3, Herd: false, "Armadillo"),
        new(Animals_Group.Tapir, 2, Herd: false, "Tapir"),
    ];
}
