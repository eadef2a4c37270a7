using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Tests;

public class Herds
{
    [Fact]
    public void The_first_deer_leads_and_creatures_are_counted_by_kind()
    {
        var content = new Content();
        foreach (var group in new[] { Animals_Group.deer, Animals_Group.wolf })
            content.Add($"{group}", thing => thing.Add<Animal_Data>().group = group);
        using var world = new World(content);

        var herd = new[] { "deer", "wolf", "deer" }.Select(name => world.Spawn(name)!.Need<Animal_Data>());
        Assert.Equal([(0, true), (0, false), (1, false)], herd.Select(one => (one.animal_index, one.boss)));
    }
}
