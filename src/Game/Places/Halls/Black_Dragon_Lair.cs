namespace Pawstead.Game;

/// <summary>The hall of the black dragon, and the field that it burnt.</summary>
public sealed class Black_Dragon_Lair : IPlace
{
    public Territory Territory { get; } = new("Pawstead Boss Dragon", new("블랙 드래곤", "Black Dragon"), new(
        new("검은 드래곤", "Black dragon"),
        new("검은 드래곤은 포악한 성격을 가지고 있습니다.",
            "Black dragons are the most vile-tempered.")))
    {
        Index = 21, Most_Players = 20,
    };
}
