namespace Pawstead.Desktop;

/// <summary>What is the same for everything in one view of a picture.</summary>
/// <param name="Time">Seconds, for wind and waves.</param>
/// <param name="Fires">Those that light the picture, at most <see cref="Cast.MostFires"/>.</param>
/// <param name="Marks">None in the light's view.</param>
/// <param name="Gust">The strongest one.</param>
/// <param name="Extras">At least what there is to see.</param>
readonly record struct Frame(
    View View, SkyLook Air, Shadows Shadows, float Time, List<Firelight>? Fires = null, MarkPainter? Marks = null, Gust? Gust = null,
    Extras Extras = Extras.None);
