/*
 * Lets only the owner's wolf steer and move itself; Follows is true just while the body is
 * animated, not thrown over.
 */
using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>Each player steers only the own wolf.</summary>
public sealed class Steered_Wolf_Network : Net_Place
{
    protected override bool Follows => Object.Need<ActiveRagdoll>().State == BodyState.Animated;

    protected override void Set_Master(bool isMine) => Object.Need<Steered_Wolf>().Enabled = Object.Need<CharacterMover>().Enabled = isMine;
}
