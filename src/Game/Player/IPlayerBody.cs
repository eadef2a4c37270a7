namespace Pawstead.Game;

/// <summary>The body that a player lives in, wolf or cub, as the rules of the world see it.</summary>
public interface IPlayerBody
{
    float hp { get; set; }
    float hp_max { get; }

    /// <summary>What the account keeps of it. None for a cub, and before it was read.</summary>
    Needs? Needs { get; }

    /// <summary>Works out anew what it can do at its level.</summary>
    void Set_Ability();

    /// <summary>Lets the dead body vanish bit by bit, and removes it. Asked again, it does nothing.</summary>
    void Start_Dissolve();
}

/// <summary>The needs of a wolf.</summary>
public readonly record struct Needs(float hungry, float thirst, float dung, float urine, float hp, float stress);
