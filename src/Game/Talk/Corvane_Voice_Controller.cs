using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>Joins the voices of the room for as long as the player wants to hear them.</summary>
public sealed class Corvane_Voice_Controller : Component
{
    const float TriesEvery = 1;

    /// <summary>Only members of one group hear each other.</summary>
    public byte globalInterestGroup = 99;

    Every tries = new(TriesEvery);

    /// <summary>The microphone speaks into it, and the loudspeaker plays out of it.</summary>
    public VoiceClient Voice { get; } = new() { Transmits = false };

    bool Is_Wanted => World.Room.Connection is { IsConnected: true, HasJoined: true } && !World.Record.USER_VOICE_MUTE;

    /// <summary>None where nobody speaks.</summary>
    public static VoiceClient? Voice_Of(World world) => world.Find<Corvane_Voice_Controller>()?.Voice;

    /// <summary>Everybody in the room hears that player just now.</summary>
    public bool Speaks(RoomPlayer player)
    {
        if (player.IsMe)
            return Voice.IsSpeaking;
        foreach (var speaker in Voice.Speakers)
            if (speaker.Name == player.Nickname && Voice.Speaks(speaker))
                return true;
        return false;
    }

    protected override void Begin() => Voice.Group = globalInterestGroup;

    protected override void Step(float dt)
    {
        Voice.KeepAlive();
        if (!Is_Wanted)
            Voice.Disconnect();
        else if (Voice.State == VoiceState.Disconnected && tries.Due(dt) && World.Room.Road is { } road)
            Voice.Connect(road(), World.Room.Me.Nickname, World.Room.Connection.Name, World.Room.Ticket);
    }

    protected override void Ended() => Voice.Dispose();
}
