using System.Numerics;
using Pawstead.Engine;

namespace Pawstead.Tests;

public class Filtered_Colours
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
}
