using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// A place where players meet. Its class says what it is, who lives there and how the country looks; everything that a visitor needs
/// comes with it. What the country marks (<see cref="Marks"/>) comes to life here.
/// </summary>
public abstract class Shared_Map : Map, IPlace
{
    public abstract Territory Territory { get; }

    public sealed override string Name => Territory.Scene;

    /// <summary>The bodies of animals, for statues.</summary>
    public CreatureLibrary Creatures { get; set; } = null!;

    /// <summary>Metres from west to east and from south to north, multiples of 20.</summary>
    protected virtual (int Width, int Depth) Size => (400, 400);

    /// <summary>Of its country.</summary>
    protected abstract uint Seed { get; }

    /// <summary>Those who come and go, beside the ones with places of their own.</summary>
    protected virtual Random_Animals[] Animals => [];

    /// <summary>Small prey that always lives before the eyes of those who arrive.</summary>
    protected virtual string? First_Prey => null;

    protected virtual (SoundClip[] Day, SoundClip[] Night) Music => (Sounds.music_forest_day, Sounds.music_forest_night);

    protected virtual Weather Weather => Weather.Rain;

    public override void Build(World world)
    {
        base.Build(world);
        world.Add_Weather(Weather);
        if (world.Land.Water != null)
        {
            var water = world.Make("Water");
            water.Add<Water_Splash_Manager>();
            water.Add<Underwater>();
        }
        Lay_Out(world.Canvas(nameof(Main_Canvas)).With(out Main_Canvas _));
        world.Make(nameof(Internet_Manager)).Add<Internet_Manager>();
        world.Make(nameof(SoundManager)).Add<SoundManager>();
        // Who arrives hears the land first; and only then is it known whether it is day.
        world.Add_Music(Music.Day, Music.Night, first: 5);
        world.Add_Follow_Camera();

        var registry = world.Make(nameof(GameManager));
        registry.Add<NetView>();
        registry.Add<GameManager_Network>();
        world.Add_Animals(Animals, First_Prey);
        foreach (var place in world.Land.Places)
            world.Enliven(place);
        world.Make(nameof(Master_Join)).Add<Master_Join>().create_map_name = true;
    }

    protected sealed override Land Draw()
    {
        var land = new LandMaker(Size.Width, Size.Depth, Colours, Seed);
        Shape(land);
        Mark(land);
        Plant(land);
        return land.Make();
    }

    /// <summary>Its hills and its water.</summary>
    protected abstract void Shape(LandMaker land);

    /// <summary>Its paths, places and landmarks.</summary>
    protected abstract void Mark(LandMaker land);

    /// <summary>What grows there.</summary>
    protected abstract void Plant(LandMaker land);

    /// <summary>The screen, with marks that show themselves to those whom they concern.</summary>
    static void Lay_Out(Canvas canvas)
    {
        canvas.Icon(Icon.Paw, 36, Theme.Amber).At(Side.TopLeft, 326, 20).Object.Tag = "Booster";
        // Below the name of the place, and above the animal that it is about.
        var help = canvas.Group().At(Side.Top, 0, 114);
        help.Object.Tag = "Help";
        foreach (var (name, text) in new[] { ("Image Ko", Texts.RunHelp.Korean), ("Image En", Texts.RunHelp.English) })
        {
            var board = help.Glass().Stacked(0, 16).Named(name);
            board.Text(canvas.World.Name_Keys(text), bold: true);
            board.Object.Active = false;
        }
        canvas.Add_Hud();
        // In the corner of the wolf's own board, where it is not taken for a thing in the sky.
        canvas.Icon(Icon.World, 14, Theme.Quiet).At(Side.TopLeft, 24, 24).Named("master_Device").Alpha = 0;
    }
}
