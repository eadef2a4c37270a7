namespace Pawstead.Engine;

/// <summary>The small signs of the interface.</summary>
public enum Icon
{
    None,
    Paw, Wolf, Howl, Bite, Heart, Drop, Meat, Map, Bag, Cross, Arrow, Lock, Down,
}
