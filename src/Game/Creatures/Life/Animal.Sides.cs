using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Animals that side with a players' species, as their template or their place says.</summary>
public abstract partial class Animal
{
    /// <summary>It is family to the players of its species, and an enemy to all others.</summary>
    protected void Take_Sides()
    {
        if (_Animal_Data.wolf != Scene.player_wolf_type)
        {
            Scene.Set_Enemies(Object);
            return;
        }
        Join_Family();
    }

    /// <summary>It is on the side of every player here.</summary>
    protected void Join_Family()
    {
        Scene.Set_Families(Object);
        // Nobody's own family feels his teeth.
        (body.ActiveLayer, body.InactiveLayer) = (Layer.ColliderLayer, Layer.ColliderInactiveLayer);
    }
}
