namespace Pawstead.Engine;

/// <summary>A way between two places where no one can walk: up a ledge, down a cliff. It leads only from start to end.</summary>
/// <param name="Area">2 marks jumps.</param>
public readonly record struct Jump(Vector3 Start, Vector3 End, int Area = 2);

/// <summary>A corner of a way.</summary>
/// <param name="Jump">What leads on to the next corner, when that is not the ground.</param>
readonly record struct Waypoint(Vector2 At, Jump? Jump = null);
