namespace Pawstead.Game;

/// <summary>Under which number the account counts the kills of a group.</summary>
static class Kill_Codes
{
    /// <summary>None for groups without a counter.</summary>
    public static int? Of(Animals_Group group) => group switch
    {
        Animals_Group.rabbit => 17,
        Animals_Group.deer => 18,
        Animals_Group.giraffe => 10,
        Animals_Group.elephant => 11,
        Animals_Group.lion => 23,
        Animals_Group.tiger => 16,
        Animals_Group.wolf => 24,
        Animals_Group.hyena => 15,
        Animals_Group.crocodile => 5,
        Animals_Group.zebra => 13,
        Animals_Group.hippo => 8,
        Animals_Group.buffalo => 9,
        Animals_Group.gazelle => 20,
        Animals_Group.grizzly_bear => 19,
        Animals_Group.boar => 14,
        Animals_Group.fox => 21,
        Animals_Group.rhino => 12,
        Animals_Group.devil_wolf => 7,
        Animals_Group.walrus => 6,
        Animals_Group.polar_bear or Animals_Group.polar_bear_enemy => 4,
        Animals_Group.AfricanPenguin or Animals_Group.AdeliePenguin => 3,
        Animals_Group.Desert_Dragon => 2,
        Animals_Group.Mountain_Dragon => 1,
        Animals_Group.Snow_Dragon => 0,
        Animals_Group.Fantasy_Tiger => 25,
        Animals_Group.Frog => 22,
        Animals_Group.Otter => 26,
        Animals_Group.Wyvern => 27,
        Animals_Group.Donkey => 28,
        Animals_Group.LonghornCow => 29,
        Animals_Group.Sheep => 30,
        Animals_Group.Tapir => 31,
        Animals_Group.Raccoon => 32,
        Animals_Group.Armadillo => 33,
        Animals_Group.Turtle => 34,
        Animals_Group.Fennec => 35,
        Animals_Group.Lynx => 36,
        Animals_Group.Snake => 37,
        Animals_Group.BossDragon => 38,
        Animals_Group.OceanDragon => 39,
        _ => null,
    };
}
