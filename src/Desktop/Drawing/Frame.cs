namespace Pawstead.Desktop;

/// <summary>What is the same for everything in one view of a picture.</summary>
/// <param name="Time">Seconds, for wind and waves.</param>
/// <param name="Marks">Like the fires, none in the light's view.</param>
/// <param name="Gust">The strongest one.</param>
/// <param name="Extras">At least what there is to see.</param>
/// <param name="Rehearses">Nobody will see it: whatever a later picture may need is drawn, too.</param>
readonly record struct Frame(
    View View, SkyLook Air, Shadows Shadows, float Time, Firelights? Fires = null, MarkPainter? Marks = null, Gust? Gust = null,
    Extras Extras = Extras.None, Standing? Standing = null, bool Rehearses = false);
