using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>What creatures, players and windows ask about the scene.</summary>
public sealed partial class GameManager
{
    const float SafeDistance = 30;

    // Metres around a place of arrival.
    const float Welcome = 30;

    /// <summary>Whom the player most likely means to attack: the nearest of those that can be attacked.</summary>
    public SceneObject? Get_Best_Target()
    {
        if (player is not { } hunter)
            return null;
        SceneObject? best = null;
        var least = float.PositiveInfinity;
        foreach (var list in (ReadOnlySpan<Living_List>)[dragon_legs, enemies, predators, herbivores])
            if (list.Get_Best_Target(hunter.Position) is { } near && Vector3.DistanceSquared(near.Position, hunter.Position) is var way
                && way < least)
                (best, least) = (near, way);
        return best;
    }

    /// <summary>A place to flee to: one that at least one hunter is far away from.</summary>
    public SceneObject? Get_SafeZone(Vector3 position, float range)
    {
        foreach (var zone in safeZones)
            if (Vector3.Distance(zone.Position, position) <= range
                && predatorsALL.Count > predatorsALL.Get_Distance_Count(zone.Position, SafeDistance))
                return zone;
        return null;
    }

    /// <summary>A player where his species arrives: nobody begins a hunt on him.</summary>
    public bool Is_At_Arrival(Animal_Data one)
    {
        if (players.Contains(one.Object))
            foreach (var (species, place) in arrivals)
                if (species == one.wolf && place.IsActive && Vector3.Distance(place.Position, one.Place) <= Welcome)
                    return true;
        return false;
    }

    /// <summary>It is in the picture, or so near to its edge that it may soon be.</summary>
    public bool Get_WorldToViewportPoint(SceneObject target) =>
        World.Camera is { } camera
        && camera.ToView(target.Position) is { X: >= -.5f and <= 1.5f, Z: >= -.3f }
        && Vector3.Distance(camera.Object.Position, target.Position) <= camera.Far;

    /// <summary>Hands a creature to a player who has to do with it. Not while anybody hangs on it.</summary>
    public static void TransferOwnership(SceneObject creature, RoomPlayer player)
    {
        if (creature.Get<Ragdoll>() is not { hangOn_count: > 0 })
            creature.Get<NetView>()?.Give_To(player);
    }

    /// <summary>The experience that leads to a level, counted from the one before.</summary>
    public static int Get_LevelUp_Ex(int level) => Levels.Need(level);
}
