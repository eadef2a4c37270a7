using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// A map where players meet. What its country marks by a tag comes to life here: "Gate" leads to the scene that the place is named after,
/// "Animal" is where one of that name lives, "Respawn ..." is where wolves of that species arrive. Any other tag, such as "ThirstZone",
/// becomes an object that the animals know how to find.
/// </summary>
public abstract class Shared_Map : Map
{
    const int Arrivals = 6, RandomPoints = 16;
    const float ArrivalsApart = 4, RandomPointsApart = 25, FromArrivals = 30, FromTheEdge = 55;

    // So many of the points lie so near that who arrives soon meets somebody.
    const int NearPoints = 6;
    const float NearArrivals = 55;

    /// <summary>Of its country.</summary>
    protected abstract uint Seed { get; }

    /// <summary>Those who come and go beside the ones with places of their own.</summary>
    protected abstract Random_Animals[] Animals { get; }

    protected virtual SoundClip[] Music_By_Day => Sounds.music_forest_day;
    protected virtual SoundClip[] Music_By_Night => Sounds.music_forest_night;

    /// <summary>Its bad weather is snowfall.</summary>
    protected virtual bool Snows => false;

    public override void Build(World world)
    {
        base.Build(world);
        world.Add_Weather(Snows);
        if (world.Land.Water != null)
        {
            var water = world.Make("Water");
            water.Add<Water_Splash_Manager>();
            water.Add<Underwater>();
        }
        Lay_Out(world.Canvas(nameof(Main_Canvas)).With(out Main_Canvas _));
        world.Make(nameof(Internet_Manager)).Add<Internet_Manager>();
        world.Make(nameof(SoundManager)).Add<SoundManager>();
        world.Add_Music(Music_By_Day, Music_By_Night);
        world.Add_Follow_Camera();

        var registry = world.Make(nameof(GameManager));
        registry.Add<NetView>();
        registry.Add<GameManager_Network>();
        var spawner = world.Make(nameof(Animals_Respawn_Data));
        spawner.Add<NetView>();
        var life = spawner.Add<Animals_Respawn_Data>();
        life.random_animals = Animals;
        life.random_animals_count = Animals.Sum(static kind => kind.Most);
        life.essential_animals =
        [
            .. from place in world.Land.Places
               where place.Tag == "Animal"
               select new Essential_Animal(place.Name, place.At, place.Yaw),
            .. First_Prey(world.Land),
        ];
        life.random_animals_position = [.. Spread(world.Land)];

        foreach (var place in world.Land.Places)
            Mark(world, place);
        world.Make(nameof(Master_Join)).Add<Master_Join>().create_map_name = true;
    }

    protected sealed override Land Draw()
    {
        var land = new LandMaker(400, 400, Colours, Seed);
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

    /// <summary>The screen, with two marks that <see cref="Master_Join"/> shows to those whom they concern.</summary>
    static void Lay_Out(Canvas canvas)
    {
        canvas.Icon(Icon.Paw, 36, Theme.Amber).At(Side.TopLeft, 326, 20).Object.Tag = "Booster";
        var help = canvas.Group().At(Side.Bottom, 0, 190);
        help.Object.Tag = "Help";
        foreach (var (name, text) in new[] { ("Image Ko", Texts.RunHelp.Korean), ("Image En", Texts.RunHelp.English) })
        {
            var board = help.Glass().Stacked(0, 16).Named(name);
            board.Text(text, bold: true);
            board.Object.Active = false;
        }
        canvas.Add_Hud();
    }

    static void Mark(World world, Place place)
    {
        if (place.Tag is "" or "Animal")
            return;
        var mark = world.Make(place.Name);
        (mark.Tag, mark.Position, mark.Yaw) = (place.Tag, place.At, place.Yaw);
        if (place.Tag == "ThirstZone")
            mark.Position = Shallows(world.Land, place.At);
        else if (place.Tag == "Gate")
            mark.Add<MoveScene>().move_scene = place.Name;
        else if (place.Tag.StartsWith("Respawn"))
            for (var i = 0; i < Arrivals; i++)
            {
                var point = mark.AddChild($"{i}", new((i % 3 - 1) * ArrivalsApart, 0, (i / 3 - .5f) * ArrivalsApart));
                point.Position = world.Land.Grounded(point.Position);
            }
        else
            mark.Add_Small_Life();
    }

    /// <summary>The nearest water in which one stands and drinks.</summary>
    static Vector3 Shallows(Land land, Vector3 near)
    {
        for (var away = 0f; away < 30; away += .5f)
            for (var angle = 0; angle < 360; angle += 15)
            {
                var at = near + Vector3.Transform(Vector3.UnitZ * away, Angles.Turn(angle));
                if (land.WaterDepth(at.X, at.Z) is > .1f and < .25f)
                    return land.Grounded(at);
            }
        throw new ContentException($"There is no shore near {near}, where animals are to drink.");
    }

    /// <summary>Who arrives hungry has something small before him.</summary>
    IEnumerable<Essential_Animal> First_Prey(Land land)
    {
        foreach (var arrival in land.Places.Where(static place => place.Tag.StartsWith("Respawn")))
            foreach (var (aside, ahead) in new[] { (-5, 24), (8, 31) })
                if (land.FindFooting(arrival.At + Vector3.Transform(new(aside, 0, ahead), Angles.Turn(arrival.Yaw)), 8, out var at))
                    yield return new(Animals[0].Templates[0], at, arrival.Yaw + 90);
    }

    /// <summary>Dry places all over the map that can be reached from where players arrive. The first lie within sight of there.</summary>
    static IEnumerable<Vector3> Spread(Land land)
    {
        var arrivals = land.Places.Where(static place => place.Tag.StartsWith("Respawn")).Select(static place => place.At).ToArray();
        var grid = land.Grid(Going.Land, .5f);
        var region = grid.RegionAt(new(arrivals[0].X, arrivals[0].Z));
        var found = new List<Vector3>();
        var dice = new Dice(1);
        for (var tries = 0; found.Count < RandomPoints && tries < 5000; tries++)
        {
            var at = land.Grounded(found.Count < NearPoints && tries < 1000
                ? dice.Around(arrivals[found.Count % arrivals.Length], NearArrivals)
                : new(land.Ground.Corner.X + dice.Real(FromTheEdge, land.Ground.Width - FromTheEdge), 0,
                    land.Ground.Corner.Y + dice.Real(FromTheEdge, land.Ground.Depth - FromTheEdge)));
            if (grid.RegionAt(new(at.X, at.Z)) == region && land.WaterDepth(at.X, at.Z) == 0
                && arrivals.All(one => Vector3.Distance(one, at) > FromArrivals)
                && found.All(one => Vector3.Distance(one, at) > RandomPointsApart))
                found.Add(at);
        }
        return found;
    }
}
