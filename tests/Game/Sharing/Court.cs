using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Tests;

/// <summary>A small hall of a guild, the one kind of place in which animals are summoned. Its gates are open to anybody.</summary>
sealed class Court(string name) : Scene, IPlace
{
    public override string Name => name;
    public Territory Territory { get; } = new(name, default) { Kind = Territory_Kind.Guild_Hall };

    public override void Build(World world)
    {
        world.Add_Follow_Camera();
        world.Canvas().With(out Main_Canvas _).Add_Hud();
        var registry = world.Make(nameof(GameManager));
        registry.Add<NetView>();
        registry.Add<GameManager_Network>();
        world.Make("Master_Join").Add<Master_Join>();
    }
}
