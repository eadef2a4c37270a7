namespace Pawstead.Engine;

/// <summary>Something in the game's own content is wrong. The message names the place and what stands there.</summary>
public sealed class ContentException(string message, Exception? cause = null) : Exception(message, cause);
