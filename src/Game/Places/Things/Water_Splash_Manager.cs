using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Throws up water where somebody swims, once a second.</summary>
public abstract class Splashes : Component
{
    public float water_splash_time = 1;

    float check_time;

    protected abstract void Splash_All();

    protected override void Step(float dt)
    {
        if ((check_time += dt) < water_splash_time)
            return;
        check_time = 0;
        Splash_All();
    }

    protected void Splash(Vector3 at, float size, string effect = "Effect_Splash")
    {
        if (World.Spawn(effect, at) is not { } splash)
            return;
        foreach (var part in splash.Components)
            if (part is Particles water)
                water.StartSize = (size, size);
    }
}

/// <summary>For lakes in which many swim: shows every moving swimmer. Rings run out from a crocodile even while it lies in wait.</summary>
public sealed class Water_Splash_Manager : Splashes
{
    readonly List<SceneObject> crocodiles = [];

    protected override void Splash_All()
    {
        foreach (var player in GameManager.In(World).players)
            if (player.Get<Player_Animal>() is { swiming: true, moveSpeed: > 0 })
                Splash(Surface(player.Position), 3);

        crocodiles.Clear();
        World.FindAllTagged("Crocodile", crocodiles);
        foreach (var crocodile in crocodiles)
            if (crocodile.Get<Animal>() is { _characterState: AnimalState.Swimming or AnimalState.SwimmingAttack_Search })
                Splash(Surface(crocodile.Position), 7);
            else if (World.Land.WaterDepth(crocodile.Position.X, crocodile.Position.Z) > 0)
                Splash(Surface(crocodile.Position + crocodile.Forward), crocodile.Get<NavAgent>() is { Speed: > 0 } ? 6 : 3,
                    "Effect_Ripple");
    }

    // A swimmer lies in the water, and what it throws up rises from the surface.
    Vector3 Surface(Vector3 at) => at with { Y = MathF.Max(at.Y, World.Land.OnSurface(at).Y) };
}

/// <summary>For shallow water of one height: shows this client's player, wading or swimming.</summary>
public sealed class Water_Splash_Manager2 : Splashes
{
    /// <summary>Stands as high as the surface.</summary>
    public SceneObject water = null!;

    protected override void Splash_All()
    {
        foreach (var player in GameManager.In(World).players)
        {
            var at = player.Position with { Y = water.Position.Y };
            if (player.Get<Player_Animal>() is not { input_flag: true } animal)
                continue;
            if (animal is Player_Wolf && at.Y - player.Position.Y > .1f)
                Splash(at, 3);
            else if (animal is not Player_Wolf && animal._characterState == AnimalState.Swimming)
                Splash(at, 2);
        }
    }
}
