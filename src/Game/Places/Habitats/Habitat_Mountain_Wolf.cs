using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>The home of the mountain wolves: a wooded valley with a stream and a lookout.</summary>
public sealed partial class Habitat_Mountain_Wolf : Shared_Map
{
    public override Territory Territory { get; } = new("Pawstead Habitat Mountain Wolf", new("마운틴울프 지역", "Mountain Wolf Land"), new(
        new("마운틴 울프", "Mountain Wolf"),
        new("험난한 산악과 숲을 근거지로 하는 마운틴 울프는 세 종족 중 가장 균형 잡힌 능력을 보유했습니다.",
            "Living in rough and dangerous mountainous areas and forests, the Mountain Wolf has the most balanced abilities "
            + "among the three species.")))
    {
        Sent_Name = "Mountain Wolf Respawn",
        Index = 1, Most_Players = 20, Kind = Territory_Kind.Habitat, Home_Of = Wolf_Type.Mountain_Wolf,
    };

    public override Palette Colours => Country.Mountain.Colours;
    protected override uint Seed => 12;
    protected override float Sight => 380;

    protected override string First_Prey => "Rabbit";

    protected override Random_Animals[] Animals =>
    [
        new(Animals_Group.rabbit, 8, Herd: false, "Rabbit"),
        new(Animals_Group.deer, 4, Herd: true, "Deer", "DoeDeer"),
        new(Animals_Group.fox, 2, Herd: false, "RedFox"),
        new(Animals_Group.boar, 2, Herd: false, "Boar"),
    ];
}
