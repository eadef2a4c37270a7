using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Tells whoever is badly hurt what heals, until he has healed that way a few times.</summary>
public sealed class Wound_Help : Component
{
    const float Badly = .45f, Better = .75f;
    const int Learnt = 3;

    public Panel board = null!;
    bool is_hurt;

    /// <summary>It is on the screen.</summary>
    public bool Shows => board.Object.Active;

    protected override void Begin() => board.Object.Active = false;

    protected override void LateStep(float dt)
    {
        if (GameManager.In(World).player?.Get<Player_Animal>() is not { hp_max: > 0 } animal)
            return;
        var health = animal.hp / animal.hp_max;
        if (is_hurt && health >= Better)
            World.Record.Count_Use(Texts.Wounded.English);
        is_hurt = health > 0 && health < (is_hurt ? Better : Badly);
        board.Object.Active = is_hurt && World.Record.Uses_Of(Texts.Wounded.English) < Learnt;
    }
}
