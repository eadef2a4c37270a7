namespace Pawstead.Engine;

/// <summary>The small signs of the interface, drawn in Icons.txt.</summary>
public enum Icon
{
    None,
    // The animal and what it does.
    Paw, Wolf, Howl, Bite, Claws, Nose, Eye, Dance, Run, Den, Skull,
    // What it needs.
    Heart, BrokenHeart, Meat, Drop, Dung, Mark, Bolt,
    // The others.
    Friends, Male, Female, Crown, Banner, Chat, Letter, Voice, Silence, Flag,
    // Places and things.
    Map, World, Trophy, Star, Gem, Bag, Lock, Clock, Gear, Shield, Clover, Gate, Dragon, Thumb,
    // The regions of its body, and the countries that it comes from.
    Head, Trunk, Forelegs, HindLegs, Snowflake, Peak, Desert,
    // Handles.
    Cross, Check, Plus, Search, Arrow, Back, Down, Bin,
}
