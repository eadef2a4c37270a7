using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>Joins the voices of the room for as long as the player wants to hear them, and shows who is speaking.</summary>
public sealed class Corvane_Voice_Controller : Component
{
    const float TriesEvery = 2, SignSize = 26, AboveHead = .75f;

    /// <summary>Only members of one group hear each other.</summary>
    public byte globalInterestGroup = 99;

    Every tries = new(TriesEvery);

    /// <summary>The microphone speaks into it, and the loudspeaker plays out of it.</summary>
    public VoiceClient Voice { get; } = new() { Transmits = false };

    bool Is_Wanted => World.Room.Connection is { IsConnected: true, HasJoined: true } && !World.Preferences.Bool("USER_VOICE_MUTE");

    /// <summary>None where nobody speaks.</summary>
    public static VoiceClient? Voice_Of(World world) => world.Find<Corvane_Voice_Controller>()?.Voice;

    protected override void Begin() => Voice.Group = globalInterestGroup;

    protected override void Step(float dt)
    {
        Voice.KeepAlive();
        if (!Is_Wanted)
            Voice.Disconnect();
        else if (Voice.State == VoiceState.Disconnected && tries.Due(dt) && World.Room.Road is { } road)
            Voice.Connect(road(), World.Room.Me.Nickname, World.Room.Connection.Name);
    }

    protected override void Ended() => Voice.Dispose();

    protected override void DrawOverlay(Overlay overlay)
    {
        foreach (var speaker in Voice.Speakers)
            if (Voice.Speaks(speaker) && Animal_Of(speaker.Name) is { } animal && animal.Get<Skeleton>() is { } body
                && World.Camera?.ToScreen(animal.To_World(Vector3.UnitY * (body.Blueprint.Height + AboveHead))) is { } at)
                overlay.Icon(Icon.Voice, Area.Around(at, SignSize, SignSize), Theme.Amber);
    }

    SceneObject? Animal_Of(string player)
    {
        foreach (var one in GameManager.In(World).players)
            if (one.Get<NetView>()?.Owner is { } owner && owner.Nickname == player)
                return one;
        return null;
    }
}
