using System.Numerics;
using Pawstead.Engine;

namespace Pawstead.Tests;

public class SkyAndParticles
{
    [Fact]
    public void Light_and_air_change_without_a_jump_through_day_and_weather()
    {
        using var world = new World();
        var sky = world.Make("Sky").Add<Sky>();
        for (var weather = 0; weather < 3; weather++)
        {
            (sky.Weather, sky.Hour) = (weather, 0);
            var before = sky.Look;
            for (var hour = 0f; hour < 48; hour += .01f)
            {
                sky.Hour = hour;
                world.Tick();
                var now = sky.Look;
                Assert.True(now.ToLight.Y > .05f, $"{hour}: shadows without end");
                Assert.True(Apart(before, now) < .05f, $"{hour}: {before} {now}");
                before = now;
            }
        }

        // Sun and moon change places only while neither shines.
        static float Apart(SkyLook a, SkyLook b) =>
            Vector3.Distance(a.Light * a.ToLight.X, b.Light * b.ToLight.X) + Vector3.Distance(a.Above, b.Above)
            + Vector3.Distance(a.Horizon, b.Horizon) + MathF.Abs(a.Night - b.Night);
    }

    [Fact]
    public void A_held_hour_stays_whatever_the_game_says()
    {
        using var world = new World { HeldHour = 21 };
        var sky = world.Make("Sky").Add<Sky>();
        sky.Hour = 12;
        Assert.Equal(21, sky.Hour);
    }

    [Fact]
    public void An_effect_plays_out_and_ends_its_object()
    {
        using var world = new World();
        var effect = Effect(world, ParticleKinds.Splash);
        effect.EndsObject = true;
        world.Run(.2f);
        Assert.Equal(ParticleKinds.Splash.Burst, effect.Living.Length);
        world.Run(2);
        Assert.True(effect.Object.IsGone);
    }

    [Fact]
    public void A_source_that_is_switched_off_lets_its_particles_fly_on_and_stays()
    {
        using var world = new World();
        var embers = Effect(world, ParticleKinds.Embers);
        embers.Looping = true;
        embers.Most = 7;
        world.Run(1);
        Assert.Equal(7, embers.Living.Length);

        embers.Emitting = false;
        world.Run(.1f);
        Assert.NotEqual(0, embers.Living.Length);
        world.Run(3);
        Assert.Equal(0, embers.Living.Length);
        Assert.False(embers.Object.IsGone);
    }

    static Particles Effect(World world, ParticleKind kind)
    {
        var thing = world.Make("Effect");
        thing.Position = new(0, 1, 0);
        var particles = thing.Add<Particles>();
        particles.Kind = kind;
        return particles;
    }
}
