using Pawstead.Desktop;

namespace Pawstead.Tests;

public sealed class Sharpness_Beat
{
    /// <summary>A display shows a picture only in its own beat: what comes a moment late waits for the next one.</summary>
    [Theory]
    [InlineData(10, 60, 1)] // quick enough for every point
    [InlineData(20, 60, .8)]
    [InlineData(30, 60, .65)]
    [InlineData(20, 143.98, .8)] // nobody needs more than 60 a second
    [InlineData(18, 50, 1)]
    [InlineData(30, 30, 1)] // as great screens at a weak cable do
    public void Pictures_come_in_an_even_beat_and_as_sharp_as_it_allows(float cardMilliseconds, double rate, float least)
    {
        var sharpness = new Sharpness();
        var (beat, late, pictures, shares) = (1 / (float)rate, 0, 0, 0f);
        for (var time = 0f; time < 120; pictures++)
        {
            var drawn = cardMilliseconds / 1000 * sharpness.Share * sharpness.Share;
            var shown = MathF.Ceiling(drawn / beat) * beat;
            sharpness.Follow(shown, beat);
            time += shown;
            late += shown > MathF.Max(beat, 1 / 60f) * 1.05f ? 1 : 0;
            shares += sharpness.Share;
        }
        Assert.True(late < .05f * pictures, $"{late} of {pictures} pictures come late");
        Assert.True(shares / pictures >= least, $"drawn with {shares / pictures:P0} of each side");
    }
}
