using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Tells whoever is badly hurt what heals, until he has healed that way a few times.</summary>
public sealed class Wound_Help : Component
{
    const float Badly = .45f, Better = .75f;
    const int Learnt = 3;

    public Panel board = null!;

    // A new life is no cure.
    Player_Animal? patient;

    /// <summary>It is on the screen.</summary>
    public bool Shows => board.Object.Active;

    protected override void Begin() => board.Object.Active = false;

    protected override void LateStep(float dt)
    {
        if (GameManager.In(World).player?.Get<Player_Animal>() is not { hp_max: > 0 } animal)
            return;
        var (health, was_hurt) = (animal.hp / animal.hp_max, patient == animal);
        if (was_hurt && health >= Better)
            World.Record.Count_Use(Texts.Wounded.English);
        patient = health > 0 && health < (was_hurt ? Better : Badly) ? animal : null;
        board.Object.Active = patient != null && World.Record.Uses_Of(Texts.Wounded.English) < Learnt;
    }
}
