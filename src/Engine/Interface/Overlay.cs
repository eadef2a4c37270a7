namespace Pawstead.Engine;

/// <summary>Draws over the finished picture, in layout units.</summary>
public abstract class Overlay;
