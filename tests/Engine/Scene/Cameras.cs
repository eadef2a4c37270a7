using System.Numerics;
using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Tests;

/// <summary>What cameras do beside seeing like an eye.</summary>
public class Cameras
{
    [Theory]
    [InlineData(0, 0, 0, 0, .8f, .2f, .4f)]
    [InlineData(120, 0, 0, 0, .4f, .8f, .2f)]
    [InlineData(0, 1, 0, 0, 1.1f, -.1f, .3f)]
    [InlineData(0, 0, 1, 0, 1.3f, .7f, .9f)]
    [InlineData(180, 0, 0, -1, .531f, .531f, .531f)] // grey by the brightness of the turned colour
    public void Each_setting_changes_one_thing(int hue, float contrast, float brightness, float saturation, float r, float g, float b)
    {
        var filter = new ImageFilter { Hue = hue, Contrast = contrast, Brightness = brightness, Saturation = saturation };
        var colour = Vector3.Transform(new(.8f, .2f, .4f), filter.Colours);
        Assert.True(Vector3.Distance(colour, new(r, g, b)) < .01f, $"{colour}");
    }

    [Theory]
    [InlineData(960, 640, .5f)]
    [InlineData(1920, 1080, 320 / 1080f)]
    public void A_camera_for_flat_pictures_fits_the_screen(float width, float height, float size)
    {
        using var world = new World();
        var thing = world.Make("Flat");
        var camera = thing.AddChild("Camera").Add<Camera>();
        camera.Picture = new(width, height);
        thing.Add<UI_Camera_Resolution>();
        world.Tick();
        Assert.Equal(size, camera.OrthographicSize);
        // Its upper edge is where it should be, near and far.
        Assert.Equal(1, camera.ToView(new(0, size, 1)).Y, 1e-5f);
        Assert.Equal(1, camera.ToView(new(0, size, 50)).Y, 1e-5f);
    }
}
