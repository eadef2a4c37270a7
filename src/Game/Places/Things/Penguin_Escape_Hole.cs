using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// An open hole in the ice, at a place tagged "Water_Hole". Adelie penguins flee into it. The cold kills everybody else who falls in, and
/// nobody gets the credit.
/// </summary>
public sealed class Penguin_Escape_Hole : Component
{
    const float Drag = 3;

    protected override void Touched(Collider other)
    {
        var swimmer = other.Object.Root;
        if (swimmer.Get<Animal_Data>() is not { } data || swimmer.Get<NetView>() is not { IsMine: true })
            return;
        if (data.group == Animals_Group.AdeliePenguin)
        {
            if (data.animals_state == AnimalState.Escape_StandBy)
                swimmer.Send("OnSwimming", Receiver.Required);
            return;
        }
        if (swimmer.Get<Damage_Controller>() is not { death_flag: false })
            return;
        Damage_Controller.Swallow(swimmer);
        if (swimmer.Get<Player_Animal>() != null)
            World.Find<GameOver>()?.Explain(Texts.DeadlyWater);
        foreach (var bone in swimmer.Need<ActiveRagdoll>().Bones)
            (bone.Body.Drag, bone.Body.MostSpin) = (Drag, 0);
    }
}

/// <summary>The surf below a cliff, at the place tagged "Penguin_Eascape_Position": African penguins that reach it are gone.</summary>
public sealed class Penguin_Escape_Water : Component
{
    protected override void Touched(Collider other)
    {
        var swimmer = other.Object.Root;
        if (other.Bone != null || swimmer.Get<Animal_Data>() is not { } data)
            return;
        World.Spawn("Effect_Splash", World.Land.OnSurface(other.Object.Position));
        if (data.group == Animals_Group.AfricanPenguin && swimmer.Get<NetView>() is { IsMine: true })
            swimmer.Remove();
    }
}
