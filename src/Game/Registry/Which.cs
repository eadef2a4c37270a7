namespace Pawstead.Game;

/// <summary>Which creatures a question is about. Without more, all of them.</summary>
public readonly record struct Which
{
    // Room for more groups than there will be.
    const int Most_Groups = 128;

    // One bit for each group that does not count.
    readonly UInt128 groups;
    readonly Wolf_Type wolf;

    Which(UInt128 groups, Wolf_Type wolf) => (this.groups, this.wolf) = (groups, wolf);

    public static Which Not(params ReadOnlySpan<Animals_Group> groups) => new(Bits(groups), Wolf_Type.none);

    /// <summary>Leaves out a wolf species and the animals that side with it.</summary>
    public static Which Not(Wolf_Type wolf) => new(0, wolf);

    public static Which Only(params ReadOnlySpan<Animals_Group> groups) => new(~Bits(groups), Wolf_Type.none);

    /// <summary>Leaves out those who would never harm this one: its own kind, and for wolves whoever sides with their species.</summary>
    public static Which Not_Friends_Of(Animal_Data one) => one.wolf == Wolf_Type.none ? Not(one.group) : Not(one.wolf);

    internal bool Fits(Animal_Data? creature) =>
        (groups & Bit(creature?.group ?? Animals_Group.none)) == 0 && (wolf == Wolf_Type.none || creature?.wolf != wolf);

    static UInt128 Bits(ReadOnlySpan<Animals_Group> groups)
    {
        var bits = UInt128.Zero;
        foreach (var group in groups)
            bits |= Bit(group);
        return bits;
    }

    // A shift by more would begin anew, and take the group for another one.
    static UInt128 Bit(Animals_Group group) =>
        (uint)group < Most_Groups ? UInt128.One << (int)group : throw new ArgumentOutOfRangeException(nameof(group), group, null);
}
