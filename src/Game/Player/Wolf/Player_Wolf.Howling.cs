using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>Its howl calls the family, and whoever answers in time stands beside the howler.</summary>
public sealed partial class Player_Wolf
{
    const float Answer_Seconds = 10;

    bool howling;
    int howls;
    RoomPlayer? howler;
    Vector3 howl_position;
    Routine? waits_for_answer;

    /// <summary>1 while it may follow somebody's howl.</summary>
    public int howl_state { get; private set; }

    [ByName]
    public void Set_Howling()
    {
        var stands = _characterState is AnimalState.Idle or AnimalState.Eating or AnimalState.Drinking;
        if (howl_state == 1 && (stands || _characterState is AnimalState.Walking or AnimalState.Running))
        {
            Follow_Howl();
            return;
        }
        if (!stands)
        {
            Remember(AnimalState.howl, Pressed);
            return;
        }
        howling = true;
        Enter(AnimalState.howl);
        if (Carried != null)
            Capture();
    }

    void Follow_Howl()
    {
        End_Net_Howling();
        // Its meal stays where it was.
        if (_characterState is AnimalState.Eating or AnimalState.Drinking)
            Enter(AnimalState.Idle);
        // Beside the howler, not inside him.
        var beside = World.Random.Around(howl_position, 2.5f);
        Object.Position = World.Land.FindFooting(beside, 5, out var footing) ? footing : howl_position;
        Object.Need<CreatureBody>().Jump();
        reset_position = true;
        Set_Stress(.1f);
    }

    /// <summary>What it sings, or sang last. Each wolf begins with another song, and never repeats itself.</summary>
    SoundClip Song => Sounds.wolf_howl[(uint)(view.Id + howls) % Sounds.wolf_howl.Length];

    [ByName]
    void OnStartHowling()
    {
        Hush(Sounds.wolf_growl);
        Hush(Song);
        howls++;
        Play(Song);
    }

    [ByName]
    void OnHowling()
    {
        if (!view.IsMine)
            return;
        foreach (var one in Scene.families)
            if (one.Get<Player_Animal>() != null || one.Get<WolfCub>() != null)
                one.Need<NetView>().Call(nameof(Net_Howling), To.OwnerOrMaster, World.Room.Me, Object.Position);
    }

    [ByName]
    void OnEndHowling()
    {
        if (view.IsMine)
            howling = false;
    }

    [NetCall(From.Anyone)]
    void Net_Howling([Doer] RoomPlayer sender, Vector3 position)
    {
        // Nobody calls to where no wolf can stand.
        if (!view.IsMine || !Is_Alive || MathF.Abs(position.Y - World.Land.Height(position)) > 50
            || !World.Land.FindFooting(position, 5, out _))
            return;
        // Who howls on and on is told of once, until his howl has died away.
        var isNews = howl_state == 0 || howler != sender;
        (howler, howl_position, howl_state) = (sender, position, 1);
        waits_for_answer?.Stop();
        waits_for_answer = Start(Wait_For_Answer());
        if (isNews)
            Scene.Tell($"{Texts.Howling} {World.Say(Texts.AnswersHowl)}", sender.Nickname);
    }

    IEnumerator<float> Wait_For_Answer()
    {
        yield return Answer_Seconds;
        howl_state = 0;
    }

    void End_Net_Howling()
    {
        waits_for_answer?.Stop();
        howl_state = 0;
    }
}
