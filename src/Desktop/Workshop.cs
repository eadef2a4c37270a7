namespace Pawstead.Desktop;

/// <summary>For those who draw and move animals: F5 reads their texts again and begins the scene anew with them.</summary>
sealed class Workshop : Component
{
    CreatureLibrary creatures = null!;

    public static void AddTo(World world, CreatureLibrary creatures)
    {
        var workshop = world.Make("Workshop").Add<Workshop>();
        workshop.creatures = creatures;
        world.Keep(workshop.Object);
    }

    protected override void Step(float dt)
    {
        if (!World.Input.Pressed(Key.F5) || World.Scene is not { } scene)
            return;
        foreach (var fault in creatures.Reload())
            World.Log.Write(fault);
        World.Load(scene.Name);
    }
}
