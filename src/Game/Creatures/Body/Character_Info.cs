using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// What stands over a creature: a player's name, his guild and its mark, and, for a while after a player's bite, how much life is left.
/// </summary>
public sealed class Character_Info : Component
{
    const float Gap = .3f; // metres above the head
    const float Head = .85f; // of its height when it stands upright: the head seldom is raised

    // No honest player's name is longer.
    const int LongestName = 16;

    const float Near = 8; // metres: nearer it grows no more
    const float Smallest = .68f; // of its size there

    // It keeps so far from the upper edge of the screen.
    const float Edge = 70;

    // So many metres before its end it begins to fade.
    const float Fading = 8;

    static readonly Colour guild_colour = Colour.Of(0xe4dccb), full = Colour.Of(0x86c45a);
    static readonly Surface track = new(Colour.Of(0x0c0f11, .72f), Colour.Of(0x0c0f11, .72f), 99, Colour.Of(0x0c0f11, .5f), 1);

    /// <summary>Metres from this client's player.</summary>
    public float camera_distance = 30;

    /// <summary>Seconds for which the health shows, and the time until which it does.</summary>
    public float hp_show_time = 10;
    public float hp_start_time;

    /// <summary>Which of its guild's marks it has. 0 is none.</summary>
    public int mark_count;

    NetView view = null!;
    Animal_Data data = null!;
    CreatureBody body = null!;
    ActiveRagdoll limp = null!;
    Animal? animal;
    IPlayerBody? player;
    Corvane_Voice_Controller? voices;
    Picture? mark;
    string name = "", guild = "";
    Colour colour;
    float height, before;

    GameManager Scene => GameManager.In(World);
    float Health => player != null ? player.hp / player.hp_max : animal != null ? animal.hp / animal.hp_max : 0;

    // A running body bobs, and letters that bob cannot be read.
    Vector3 Feet => limp.State == BodyState.Ragdoll ? body.MiddleAt(World.Blend) : body.PositionAt(World.Blend);

    /// <summary>A player has struck: shows the health.</summary>
    /// <param name="value">From 0 to 1, before the blow.</param>
    public void Start_HP(float value)
    {
        if (World.Time >= hp_start_time)
            before = value;
        hp_start_time = World.Time + hp_show_time;
    }

    /// <summary>The guild has a new mark.</summary>
    [NetCall(From.Anyone)]
    public void Net_Update_Guild_Mark(string guild_name, int mark_count)
    {
        if (guild == "" || guild != guild_name || player == null || view.Sender?.Properties.Get("USER_GUILD").AsText != guild)
            return;
        this.mark_count = mark_count;
        if (view.IsMine)
            World.Record.USER_GUILD_MARK_INDEX = mark_count;
        Check_Guild_Mark();
    }

    protected override void Wake()
    {
        view = Object.Need<NetView>();
        data = Object.Need<Animal_Data>();
        body = Object.Need<CreatureBody>();
        limp = Object.Need<ActiveRagdoll>();
    }

    protected override void Begin()
    {
        (animal, player) = (Get<Animal>(), Get<IPlayerBody>());
        height = Object.Need<Skeleton>().Blueprint.Height;
        if (player == null || view.Owner is not { Properties: var card } owner)
            return;
        voices = World.Find<Corvane_Voice_Controller>();
        name = owner.Nickname.Length <= LongestName ? owner.Nickname : owner.Nickname[..LongestName];
        colour = Colour.Read(card.Get("USER_NAME_COLOR").AsText) ?? Colour.White;
        guild = card.Get("USER_GUILD").AsText;
        if (!GuildImageManager.Is_Guild(guild))
            guild = "";
        mark_count = card.Get("USER_GUILD_MARK_INDEX").AsInt;
        Check_Guild_Mark();
    }

    protected override void Step(float dt) => before = MathF.Max(Health, before - dt * .35f);

    protected override void DrawOverlay(Overlay overlay)
    {
        if (Scene.popup_flag || Scene.player?.Get<Animal_Data>() is not { } own || !Scene.Get_WorldToViewportPoint(Object))
            return;
        var away = Vector3.Distance(own.Place, data.Place);
        if (away > camera_distance || !(Health > 0))
            return;
        var named = player != null && data.animals_state is not (AnimalState.Death or AnimalState.Creeping);
        var hurt = World.Time < hp_start_time;
        var top = Feet + Vector3.UnitY * (height * Head + Gap) * Object.Scale;
        if (!named && !hurt || World.Camera!.ToScreen(top) is not { } at)
            return;
        // Over a beast that towers above the picture one still wants to see what the bite has done.
        if (at.Y < Edge && World.Camera.ToScreen(body.MiddleAt(World.Blend)) is { Y: > Edge })
            at.Y = Edge;
        var alpha = overlay.Alpha;
        overlay.Alpha *= MathF.Min(1, (camera_distance - away) / Fading);
        Draw(overlay, at, Math.Clamp(Near / Vector3.Distance(World.Camera.Object.Position, top), Smallest, 1), named, hurt);
        overlay.Alpha = alpha;
    }

    void Draw(Overlay overlay, Vector2 foot, float size, bool named, bool hurt)
    {
        if (hurt)
            Draw_Health(overlay, Area.Around(foot - new Vector2(0, 4 * size), 76 * size, 7 * size));
        if (!named)
            return;
        // Whole sizes only: letters are drawn anew for each.
        var (large, small) = (MathF.Round(18 * size), MathF.Round(14 * size));
        foot.Y -= 12 * size;
        if (guild != "")
        {
            foot.Y -= small * Typeface.Line;
            overlay.Text(guild, foot, new(small, guild_colour, Bold: true, Shaded: true), Align.Centre);
            if (mark != null)
            {
                var half = new Vector2(overlay.Typeface.Measure(guild, small, bold: true), -small * Typeface.Line) / 2;
                Draw_Mark(overlay, foot - half, mark, small * 1.4f);
            }
        }
        foot.Y -= large * Typeface.Line - 2;
        overlay.Text(name, foot, new(large, colour, Bold: true, Shaded: true), Align.Centre);
        if (view.Owner is { } owner && voices?.Speaks(owner) == true)
        {
            var beside = new Vector2(overlay.Typeface.Measure(name, large, bold: true) / 2 + large * .8f, large * Typeface.Line / 2);
            overlay.Icon(Icon.Voice, Area.Around(foot + beside, large * 1.2f, large * 1.2f), Theme.Amber);
        }
    }

    static void Draw_Mark(Overlay overlay, Vector2 right, Picture mark, float side)
    {
        var place = Area.Around(right - new Vector2(side / 2 + 5, 0), side, side);
        overlay.Box(Area.Around(place.Centre, side + 2, side + 2), new(Colour.Of(0x0c0f11, .6f), side / 4 + 1));
        overlay.Picture(mark, place, radius: side / 4);
    }

    /// <summary>What the last blows took is still pale for a moment.</summary>
    void Draw_Health(Overlay overlay, Area bar)
    {
        overlay.Box(Area.Around(bar.Centre, bar.Width + 3, bar.Height + 3), track);
        Fill(before, guild_colour);
        Fill(Health, Theme.Red.Towards(Theme.Amber, Health * 2).Towards(full, Health * 2 - 1));

        void Fill(float share, Colour colour)
        {
            var clip = overlay.Clip;
            overlay.Clip = clip.Within(bar with { Width = bar.Width * Math.Clamp(share, 0, 1) });
            overlay.Box(bar, new(colour, bar.Height / 2));
            overlay.Clip = clip;
        }
    }

    void Check_Guild_Mark()
    {
        if (mark_count > 0)
            GuildImageManager.In(World).DownloadImage(guild, mark_count)
                .Then(this, _ => mark = GuildImageManager.In(World).Get_Image(guild, mark_count) ?? mark);
    }
}
