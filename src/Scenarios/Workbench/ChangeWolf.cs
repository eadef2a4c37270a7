/*
 * Offers two actions on the player's living wolf: Change_Color dresses it anew, and PointerDown
 * kills it and writes the name of the next species into the world's record. Both reach the wolf
 * through the Wolf property, which finds the player again after a death. The bench clicks through
 * the coats first, since the second action ends that wolf's life.
 */
using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>Gives the player's wolf its next coat, or lets it die and come again as another species.</summary>
public sealed class ChangeWolf : Component
{
    public int color_index;

    Link<Player_Wolf> _Player;

    Player_Wolf? Wolf
    {
        get
        {
            // A link to a living wolf is kept. If it is missing or dead, the player is looked up
            // again, so the buttons follow him into his next wolf. Without a player this gives
            // null, and the callers do nothing.
            if (_Player.Target is not { hp: > 0 })
                _Player = GameManager.In(World).player?.Get<Player_Wolf>();
            return _Player.Target;
        }
    }

    public void Change_Color()
    {
        if (Wolf is not { } wolf)
            return;
        // Counted here and not read from the wolf. With three coats it goes 0, 1, 2, 0, so the
        // first call gives coat 1.
        color_index = (color_index + 1) % wolf.Object.Need<Coats>().Count;
        wolf.Set_SkinnedMeshRenderer(color_index);
    }

    public void PointerDown()
    {
        if (Wolf is not { } wolf)
            return;
        Damage_Controller.Send_doHitReaction(0, wolf.Object, new(70, -Vector3.UnitY, 1000));
        // A species outside the circle of Next gives null: that wolf dies too, but the recorded
        // name stays as it is.
        if (Next(wolf.Object.Need<Animal_Data>().wolf) is { } next)
            World.Record.PLAYER_CREATE_NAME = $"Player_{next}";
    }

    protected override void Wake() => World.Record.PLAYER_CREATE_NAME = "";

    /// <summary>
    /// The circle runs Mountain, Snow, Wild and back to Mountain.
    /// </summary>
    static Wolf_Type? Next(Wolf_Type wolf) => wolf switch
    {
        Wolf_Type.Mountain_Wolf => Wolf_Type.Snow_Wolf,
        Wolf_Type.Snow_Wolf => Wolf_Type.Wild_Wolf,
        Wolf_Type.Wild_Wolf => Wolf_Type.Mountain_Wolf,
        _ => null,
    };
}

public sealed class ChangeWolf_Bench(CreatureLibrary creatures)
    : Bench<ChangeWolf>(creatures, "One button gives your wolf another coat. The other kills it, and the next is of another species.")
{
    protected override IEnumerator<float> Steps()
    {
        World.Record.PLAYER_CREATE_NAME = "Player_Wild_Wolf";
        var wolf = World.Add_Player();
        var change = World.Make("Change").Add<ChangeWolf>();
        var coat = Buttons.Button("Next coat", change.Change_Color);
        Buttons.Button("Next species").Down = change.PointerDown;
        // No yield lies between Add and this check, so it also needs Wake to run within Add.
        Check("an earlier choice is forgotten", World.Record.PLAYER_CREATE_NAME == "");
        yield return 1;
        for (var i = 1; i <= 3; i++)
        {
            World.Interface.Click(coat);
            yield return .5f;
            Check("it wears its next coat, and after the last the first", wolf.skinnedMeshRender_material_index == i % 3);
        }
        yield return 3; // nothing harms a wolf that has only just come
        change.PointerDown();
        yield return 1;
        Check("the wolf is dead", wolf._characterState == AnimalState.Death);
        // Only Mountain_Wolf leads to Snow_Wolf in Next, so this rests on Add_Player having given
        // a mountain wolf.
        Check("the next one is a snow wolf", World.Record.PLAYER_CREATE_NAME == "Player_Snow_Wolf");
        // Or the next visit to the game would begin as one.
        World.Record.PLAYER_CREATE_NAME = "";
    }
}
