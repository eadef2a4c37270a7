using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>How it eats of the flower that makes a cub of whoever has cubs.</summary>
public sealed partial class Player_Wolf
{
    // The code by which the notice comes back. Nobody waits for it.
    const int No_Cubs = 7;

    Special_Flower? flower;
    bool changes;

    void Check_Flower()
    {
        if (Carried != null || !Reach(.3f, out var hit) || hit.Collider.Object.Root.Get<Special_Flower>() is not { } found)
            return;
        Enter(AnimalState.Eating);
        (eatting, flower) = (1, found);
    }

    protected override void Eatting()
    {
        if (flower == null)
        {
            effects.Bleed();
            base.Eatting();
        }
        else if (view.IsMine)
            Eat_Flower(flower);
    }

    void Eat_Flower(Special_Flower eaten)
    {
        eaten.Object.Active = false;
        if (Saved.USER_CUB_COUNT <= 0)
        {
            Popup_Notice.Tell(this, No_Cubs, World.Say(Texts.NoCubs));
            return;
        }
        if (changes)
            return;
        changes = true;
        eaten.Create_Effect(Object.Position + Vector3.UnitY);
        // The cub reads from the account what the wolf has won.
        if (Scene.Send_Condition() is { } stored)
            stored.Then(this, _ => Become_Cub());
        else
            Become_Cub();
    }

    void Become_Cub()
    {
        if (!Is_Alive)
            return;
        Saved.USER_WOLFCUB = true;
        World.Room.Spawn("Player_WolfCub", Object.Position, Object.Rotation);
        Object.Remove();
    }
}
