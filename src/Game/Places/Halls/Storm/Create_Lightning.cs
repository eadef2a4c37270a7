using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>
/// The stone in the middle of the hall, which calls the lightning. Now and then it does so at all times. When the last golden dragon has
/// fallen it brings a night of storm: a black dragon above, tornadoes below, and three balls of glass that hold the dragon in the sky.
/// With the last of them it ends, and all is still until golden dragons sleep there again.
/// </summary>
public sealed class Create_Lightning : Component, IStreamed
{
    const string Dweller = "Golden_Dragon";
    const float Tornado_Seconds = 30; // from one to the next
    const float Tornado_Away = 20; // metres from the needle
    const float Cloud_Seconds = 15; // from a tornado to the next cloud
    const float Cloud_Away = 26; // metres from the needle: the balls stand farther out

    const float Dragon_Height = 70; // metres: it comes down out of the eye of the storm
    const int Sources = 3; // of thunder at a time

    const float Darkens = 8; // seconds in which the sky does
    const float Glare_Left = .004f; // share of a bolt's glare after one second

    /// <summary>Seconds between two bursts, and how many bolts one has: at least the first number, and fewer than the second.</summary>
    public float create_time = 10;
    public int create_count_min = 1, create_count_max = 10;

    /// <summary>Metres along both sides of the map within which they strike, and from which height.</summary>
    public float create_distance = 80, create_height = 60;

    readonly List<GoldenDragon> dwellers = [];
    readonly List<DragonBall> balls = [];
    readonly SoundSource[] thunder = new SoundSource[Sources];
    Every look = new(.5f);
    float checkTimer, tornado_timer, dark, glare;

    /// <summary>There is lightning. Not in the calm after a night.</summary>
    public bool isCreate { get; private set; } = true;

    /// <summary>The golden dragons are dead, and the black one is there.</summary>
    public bool isNight { get; private set; }

    void IStreamed.Stream_Changes(ref StateStream s)
    {
        var (creates, night) = (isCreate, isNight);
        s.Value(ref creates);
        s.Value(ref night);
        if (!s.Writing && !s.Malformed)
            Turn(creates, night);
    }

    /// <summary>The next burst comes at once.</summary>
    public void Start_Create()
    {
        Turn(true, isNight);
        checkTimer = create_time;
    }

    /// <summary>A master who vanished a moment ago may have done so already.</summary>
    public void Create_BlackDragon()
    {
        if (Dragon_Above() == null)
            World.Room.SpawnForRoom("BLACK_DRAGON", Object.Position + Vector3.UnitY * Dragon_Height);
    }

    /// <summary>One for each species. Not while any still stands.</summary>
    public void Create_DragonBall()
    {
        if (Count_Balls() > 0)
            return;
        var kinds = new[] { Wolf_Type.Snow_Wolf, Wolf_Type.Mountain_Wolf, Wolf_Type.Wild_Wolf };
        for (var i = 0; i < kinds.Length; i++)
        {
            var ball = World.Room.SpawnForRoom(nameof(DragonBall), World.Land.Place($"{nameof(DragonBall)} {i}").At)!;
            ball.Need<DragonBall>()._Wolf_Type = kinds[i];
        }
        tornado_timer = Tornado_Seconds;
    }

    /// <summary>A bolt has struck there. While three others still roll it makes no sound of its own.</summary>
    public void Thunder(Vector3 at)
    {
        glare = .6f;
        if (Array.Find(thunder, static source => !source.IsPlaying) is not { } free)
            return;
        free.Object.Position = at;
        free.Clip = Sounds.thunder[World.HeardRandom.Whole(0, Sounds.thunder.Length)];
        free.Pace = World.Varied_Pace;
        free.Volume = World.SoundManager?.sound_music_volme ?? 1;
        free.Play();
    }

    protected override void Begin()
    {
        for (var i = 0; i < Sources; i++)
            (thunder[i] = Object.AddChild("Thunder").Add<SoundSource>()).Range = 10;
        checkTimer = create_time;
        var usual = World.Sky?.Mood;
        World.Sky?.Mood = look => Darken(usual?.Invoke(look) ?? look);
    }

    protected override void Step(float dt)
    {
        dark = Angles.StepTowards(dark, isNight ? 1 : 0, dt / Darkens);
        glare *= MathF.Pow(Glare_Left, dt);
        // They count on every client, so that another master goes on in time.
        var gathers = tornado_timer < Cloud_Seconds && tornado_timer + dt >= Cloud_Seconds;
        var (strikes, whirls) = ((checkTimer += dt) >= create_time, (tornado_timer += dt) >= Tornado_Seconds);
        (checkTimer, tornado_timer) = (strikes ? 0 : checkTimer, whirls ? 0 : tornado_timer);
        if (World.Room is not { IsMaster: true, Connection.HasJoined: true })
            return;
        if (look.Due(dt))
            Watch();
        if (strikes && isCreate)
            Start(Burst());
        if (whirls && isNight)
            Create(nameof(Tornado_BlackDragon), Tornado_Away);
        if (gathers && isNight)
            Create(nameof(Lightning_Cloud), Cloud_Away);
    }

    IEnumerator<float> Burst()
    {
        var dice = World.Random;
        for (var left = dice.Whole(create_count_min, create_count_max); left > 0 && World.Room.IsMaster; left--)
        {
            var (sin, cos) = MathF.SinCos(dice.Real(0, MathF.Tau));
            var at = new Vector3(dice.Real(1, create_distance) * sin, create_height, dice.Real(1, create_distance) * cos);
            World.Room.SpawnForRoom(nameof(Lightning_BlackDragon), Object.Position + at, Angles.FromTo(Vector3.UnitZ, -Vector3.UnitY));
            yield return dice.Real(.1f, 1);
        }
    }

    /// <summary>Somewhere round the needle.</summary>
    void Create(string tempest, float away)
    {
        var at = Angles.Out(World.Random.Whole(0, 360), away);
        World.Room.SpawnForRoom(tempest, World.Land.Grounded(Object.Position + new Vector3(at.X, 0, at.Y)),
            Angles.Turn(World.Random.Real(0, 360)));
    }

    /// <summary>What is there tells the master how far the night has got, whoever was it before.</summary>
    void Watch()
    {
        dwellers.Clear();
        World.FindAll(dwellers);
        var sleeps = dwellers.Exists(static one => one.Is_Alive);
        if (isNight && Count_Balls() == 0)
            End();
        else if (isCreate && !isNight && dwellers.Count > 0 && !sleeps)
        {
            Turn(true, true);
            Start_Create();
            Create_BlackDragon();
            Create_DragonBall();
        }
        else if (!isCreate && sleeps)
            Start_Create();
    }

    /// <summary>Nothing holds the black dragon in the sky any more.</summary>
    void End()
    {
        Turn(false, false);
        Dragon_Above()?.Fly_Fall();
    }

    Black_Dragon? Dragon_Above()
    {
        List<Black_Dragon> all = [];
        World.FindAll(all);
        return all.Find(static one => one.Is_Alive);
    }

    int Count_Balls()
    {
        balls.Clear();
        World.FindAll(balls);
        return balls.Count;
    }

    /// <summary>On every client: golden dragons come back so long after the night as after any death.</summary>
    void Turn(bool creates, bool night)
    {
        if (night && !isNight && Texts.Night_Of_Storm.TryGetValue(GameManager.In(World).player_wolf_type, out var call))
            Popup_Notification.Show(World, World.Say(call));
        (isCreate, isNight) = (creates, night);
        World.Find<Animals_Respawn_Data>()?.stays_away = night ? Dweller : null;
    }

    SkyLook Darken(SkyLook look) => look.Storm is not { } clouds ? look : look with
    {
        Light = look.Light * (1 - .35f * dark) + new Vector3(.7f, .6f, 1.1f) * glare,
        Horizon = Vector3.Lerp(look.Horizon, new(.07f, .03f, .08f), dark),
        Storm = clouds with
        {
            High = Vector3.Lerp(clouds.High, new(.13f, .045f, .13f), dark),
            Flash = clouds.Flash * (1 + dark) + glare,
        },
    };
}
