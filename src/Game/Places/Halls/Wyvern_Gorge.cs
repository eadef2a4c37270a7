namespace Pawstead.Game;

/// <summary>Two arenas of rock over a moat. Here all wolves are one pack.</summary>
public sealed class Wyvern_Gorge : IPlace
{
    public Territory Territory { get; } = new("Pawstead Wyvern", new("와이번 서식지", "Wyvern"), new(
        new("와이번", "Wyvern"),
        new("와이번이 서식하는 지역입니다.\n하나로 뭉쳐서 로얄 와이번을 물리치세요.(NON-PVP)",
            "It is the area where Wyvern lives.\n Get together and defeat the Royal Wyvern(NON-PVP)")))
    {
        Index = 19, Most_Players = 20, Receives_Cubs = false, All_Are_Family = true,
    };
}
