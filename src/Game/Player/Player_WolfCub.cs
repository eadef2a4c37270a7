using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>
/// The cub that a player lives as for a while. It has no needs, and leaves howling and marking to the grown. When it dies, its player
/// is a wolf again.
/// </summary>
public sealed class Player_WolfCub : Player_Animal
{
    const int Coats = 4;

    static readonly Player_Sounds voice = new()
    {
        Attack = Sounds.cub_attack,
        Step = [Sounds.cub_step, Sounds.cub_step_snow, Sounds.cub_step_sand, Sounds.cub_step_rock, Sounds.cub_step_ice],
        Bite = Sounds.cub_bite, Eating = Sounds.cub_eating, Hit = Sounds.cub_hit,
        Death = Sounds.cub_death,
    };

    // A wolf that howls on and on is told of now and then.
    readonly Limit howls = new(1, seconds: 10);

    public override Player_Sounds Cries => voice;
    protected override float Build => .5f;
    protected override float Walk_Speed => .2f;
    protected override float Run_Factor => .007f; // pushed to the end, this is just a run

    // With so short a neck.
    protected override float Draught => .5f;

    /// <summary>In a wolf's jaws it hangs still until its player wants to go somewhere.</summary>
    protected override bool Wants_Up => !Is_In_Wolfs_Jaws || Wish() != Vector3.Zero;

    /// <summary>The jaws of the greatest wolves are high up.</summary>
    protected override float Feels_Down => Is_In_Wolfs_Jaws ? 4 : 1;

    bool Is_In_Wolfs_Jaws => _Ragdoll.Carriers is [var carrier, ..] && carrier.Get<Player_Wolf>() != null;

    public override int Get_Attack(float charge) => charge switch { <= .2f => 1, <= .4f => 2, _ => 3 };

    protected override bool May_Strike_Running(int attack) => false;

    protected override int Choose_Coat() => World.Random.Whole(0, Coats);

    /// <summary>All cubs come from one template: of which species it is stands on its player's card.</summary>
    protected override void Begin()
    {
        var species = view.Owner?.Properties.Get("USER_SPECIES").AsInt ?? 0;
        _Animal_Data.wolf = Wolf_Species.All[Math.Clamp(species, 0, Wolf_Species.All.Length - 1)];
        base.Begin();
    }

    /// <summary>Its hull stays where it stood, and would bar the way of whoever carries it.</summary>
    protected override void Go_Down()
    {
        base.Go_Down();
        Object.Need<Collider>().Enabled = false;
    }

    protected override void Come_To_Itself(bool hasFallen)
    {
        Object.Need<Collider>().Enabled = true;
        base.Come_To_Itself(hasFallen);
    }

    protected override void Store_Death()
    {
        Saved.USER_WOLFCUB = false;
        if (progress.IsLoaded)
            Account.SetHonorAndExp(user_name, progress.user_honor, progress.user_ex);
    }

    [ByName] void OnEating() => Eatting();

    /// <summary>It hears the family, but cannot answer yet.</summary>
    [NetCall(From.Anyone)]
    void Net_Howling([Doer] RoomPlayer sender, Vector3 _)
    {
        if (view.IsMine && Is_Alive && howls.Allows(World.Time))
            Scene.Tell(Texts.Howling, sender.Nickname);
    }
}

public sealed class Player_WolfCub_Network : Player_Network<Player_WolfCub>;
public sealed class Player_WolfCub_Network_Ragdoll : Player_Network_Ragdoll<Player_WolfCub>;
