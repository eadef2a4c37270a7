namespace Pawstead.Engine;

/// <summary>A way of walking: when which foot lands, and how the body goes with it.</summary>
/// <param name="From">Metres a second from which a creature takes to it by itself.</param>
/// <param name="Posture">What the body does in time with the feet, and the events of the footfalls.</param>
sealed record Gait(string Name, float From, GaitFigures Figures, Clip Posture);

/// <summary>The figures of a gait. Between two gaits they ease over, so that no foot jumps.</summary>
struct GaitFigures
{
    /// <summary>The moments of the cycle at which fore left, fore right, hind left and hind right land.</summary>
    public Vector4 Landings;

    /// <summary>Metres in one cycle at the named speed, and that speed.</summary>
    public float Cycle, Speed;

    /// <summary>The share of the cycle that a foot is on the ground.</summary>
    public float Duty;

    /// <summary>How high a foot is raised, in leg lengths, and how far the wrist folds, in degrees.</summary>
    public float Lift, Fold;

    /// <summary>How much a leg under load raises its end of the body; below 0 the leg gives. In leg lengths.</summary>
    public float Bob;

    /// <summary>How much the back rounds while the feet are gathered under the body, in degrees.</summary>
    public float Flex;

    /// <summary>How far the trunk rolls over the legs that carry it, in degrees.</summary>
    public float Roll;

    /// <summary>How near to the middle the feet land: 1 as at rest, 0 in one line.</summary>
    public float Track;

    public void EaseTo(in GaitFigures goal, float share)
    {
        for (var leg = 0; leg < 4; leg++)
        {
            var way = goal.Landings[leg] - Landings[leg];
            Landings[leg] += (way - MathF.Round(way)) * share;
        }
        Cycle += (goal.Cycle - Cycle) * share;
        Speed += (goal.Speed - Speed) * share;
        Duty += (goal.Duty - Duty) * share;
        Lift += (goal.Lift - Lift) * share;
        Fold += (goal.Fold - Fold) * share;
        Bob += (goal.Bob - Bob) * share;
        Flex += (goal.Flex - Flex) * share;
        Roll += (goal.Roll - Roll) * share;
        Track += (goal.Track - Track) * share;
    }
}
