using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// What a country marks for those who come and live there. Any other tag of a point, such as "SafeZone", becomes an object that the
/// animals know how to find.
/// </summary>
public static class Marks
{
    const string Animal = "Animal", Once = "Once", Way = "Gate", Drink = "ThirstZone", Respawn = "Respawn ", Random = "Random_Positions",
        Below = "Below ";

    const int Arrivals = 6, RandomPoints = 16;
    const float ArrivalsApart = 4, RandomPointsApart = 25, FromArrivals = 30, FromTheEdge = 20;

    // What animals and whoever arrives look for themselves. The places of a course may bear the number of its stage.
    static readonly string[] sought =
    [
        "SafeZone", "Den", "HuntZone", "OffMeshLink", "Sea", "Water_Hole_Point", "Swimming_Target", "Move Points", "Move End Position",
        "Dragon_Fly_Target", "Dragon_Fly_Attack", "Dragon_Fly_Attack_Ready", "Dragon_Fly_Attack_UnderTheGround",
        "Dragon_Fly_Attack_UnderTheGround_Move", "Dragon_Landing_Target", "Wyvern Underling Patrol", "Wyvern Underling Flying Move",
        "Tonado_Target",
    ];

    // So many of the points lie so near that who arrives soon meets somebody.
    const int NearPoints = 6;
    const float NearArrivals = 55;

    // Metres above the sea.
    const float Beach = 3, Cliff = 10;

    /// <summary>The tag of the places where players of a species arrive.</summary>
    public static string Arrival_Of(Wolf_Type species) => Respawn + species.ToString().Replace('_', ' ');

    extension(LandMaker land)
    {
        /// <summary>Where players arrive, and come back after a death.</summary>
        /// <param name="species">None for a place where all arrive together.</param>
        public void Arrival(Vector2 at, float yaw = 0, Wolf_Type species = Wolf_Type.none)
        {
            land.Clearing(at, ArrivalsApart * 2);
            foreach (var one in species == Wolf_Type.none ? Wolf_Species.All : [species])
                land.Place($"Arrival {one}", at, yaw, Arrival_Of(one));
        }

        /// <summary>Two old stones with a third across them tell from afar that a way leads out of the country here.</summary>
        public void Gate(string scene, Vector2 at, float yaw = 0)
        {
            land.Way_To(scene, at, yaw);
            land.Put(Landmarks.Gate(land.Palette), at, yaw);
        }

        /// <summary>A way to another place, without anything to be seen.</summary>
        public void Way_To(string scene, Vector2 at, float yaw = 0) => land.Place(scene, at, yaw, Way);

        /// <summary>An animal that lives there. Ten minutes after its body is gone another one comes.</summary>
        public void Lives(string animal, Vector2 at, float yaw = 0) => land.Place(animal, at, yaw, Animal);

        /// <summary>What each room has there only once.</summary>
        public void Lives_Once(string template, Vector2 at, float yaw = 0) => land.Place(template, at, yaw, Once);

        /// <summary>Animals come to drink at the nearest shore.</summary>
        public void Drinking_Place(string name, Vector2 at) => land.Place(name, at, tag: Drink);

        /// <summary>A course for those who fly or wander: points that bear the tag, in their order (<see cref="Index"/>).</summary>
        /// <param name="points">The height of each is above the ground.</param>
        public void Course(string tag, params ReadOnlySpan<(float X, float Height, float Z)> points)
        {
            for (var i = 0; i < points.Length; i++)
                land.Place($"{i}", new(points[i].X, points[i].Z), tag: tag, up: points[i].Height);
        }

        /// <summary>Such a course as a ring at an even height over its middle, though never close to the rock below.</summary>
        public void Ring(string tag, Vector2 middle, int points, float away, float height)
        {
            const float clear = 8;
            for (var i = 0; i < points; i++)
            {
                var at = middle + Angles.Out(i * 360f / points, away);
                land.Place($"{i}", at, tag: tag, up: MathF.Max(land.Height(middle) + height - land.Height(at), clear));
            }
        }

        /// <summary>
        /// Such a course as an eight, begun at its crossing. That lies low over its middle, where somebody may stand and look up.
        /// </summary>
        /// <param name="yaw">The way of its length.</param>
        public void Eight(string tag, Vector2 middle, int points, float length, float yaw = 0)
        {
            const float low = 15, high = 35, clear = 8;
            for (var i = 0; i < points; i++)
            {
                var t = (i + .5f) / points * MathF.Tau;
                var at = middle + Angles.Out(yaw, length / 2 * MathF.Sin(t)) + Angles.Out(yaw + 90, length / 3 * MathF.Sin(2 * t));
                var height = low + (high - low) * MathF.Abs(MathF.Sin(t));
                land.Place($"{i}", at, tag: tag, up: MathF.Max(land.Height(middle) + height - land.Height(at), clear));
            }
        }

        /// <summary>Points that are found below an object of that name, such as the homes of a colony.</summary>
        public void Points_Below(string name, params ReadOnlySpan<Vector2> points)
        {
            foreach (var at in points)
                land.Place("Point", at, tag: Below + name);
        }

        /// <summary>Where animals come and go. Without these, such points lie all over the country.</summary>
        public void Random_Points(params ReadOnlySpan<Vector2> points)
        {
            foreach (var at in points)
                land.Place("Random point", at, tag: Random);
        }
    }

    extension(World world)
    {
        /// <summary>Peoples the country.</summary>
        internal void Add_Animals(Random_Animals[] kinds, string? firstPrey)
        {
            var land = world.Land;
            var spawner = world.Make(nameof(Animals_Respawn_Data));
            spawner.Add<NetView>();
            var life = spawner.Add<Animals_Respawn_Data>();
            life.random_animals = kinds;
            life.random_animals_count = life.random_animals.Sum(static kind => kind.Most);
            life.essential_animals =
            [
                .. from place in land.Places
                   where place.Tag == Animal
                   select new Essential_Animal(place.Name, place.At, place.Yaw),
                .. firstPrey != null ? Before_Arrivals(land, firstPrey) : [],
            ];

            var root = world.Make(Random);
            Vector3[] marked = [.. land.Places.Where(static place => place.Tag == Random).Select(static place => place.At)];
            life.random_animals_position = marked.Length > 0 ? marked : [.. Spread(land)];
            foreach (var at in life.random_animals_position)
                root.AddChild("Random point").Position = at;

            foreach (var animal in life.random_animals.SelectMany(static kind => kind.Templates)
                .Concat(life.essential_animals.Select(static one => one.Template)))
                Species.Named(animal);
        }

        /// <summary>All places that bear this tag, lie below the object of that name, or are so called in the country.</summary>
        public List<Vector3> Marked(string mark)
        {
            var found = new List<SceneObject>();
            world.FindAllTagged(mark, found);
            if (found.Count == 0 && world.FindNamed(mark) is { } root)
                found.AddRange(root.Children);
            return found.Count > 0
                ? [.. found.Select(static one => one.Position)]
                : [.. world.Land.Places.Where(place => place.Name == mark).Select(static place => place.At)];
        }

        /// <summary>Makes of a mark what it stands for.</summary>
        internal void Enliven(Place place)
        {
            if (place.Tag is "" or Animal or Random)
                return;
            if (place.Tag.StartsWith(Below, StringComparison.Ordinal))
            {
                var name = place.Tag[Below.Length..];
                (world.FindNamed(name) ?? world.Make(name)).AddChild(place.Name).Position = place.At;
                return;
            }
            var mark = world.Make(place.Name);
            (mark.Tag, mark.Position, mark.Yaw) = (place.Tag, place.At, place.Yaw);
            // The points of a course are named by their numbers.
            if (int.TryParse(place.Name, out var number))
                mark.Add<Index>().index = number;
            switch (place.Tag)
            {
                case Drink: mark.Position = Shallows(world.Land, place.At); break;
                case Way: mark.Add<MoveScene>().move_scene = Atlas.Known(place.Name).Scene; break;
                case Once: mark.Add<LoadSceneObject>().load_object_name = Species.Named(place.Name).Name; break;
                case nameof(Firelight): Fires.Light(mark); break;
                case var tag when tag.StartsWith(Respawn, StringComparison.Ordinal): Add_Points(mark); break;
                case var tag when sought.Contains(tag.TrimEnd([.. " 0123456789"])): break;
                default:
                    if (!mark.Add_Small_Life())
                        throw ContentException.UnknownName(place.Name, place.Tag, "mark", [.. sought, .. SmallLife.Tags]);
                    break;
            }
        }
    }

    static void Add_Points(SceneObject arrival)
    {
        for (var i = 0; i < Arrivals; i++)
        {
            var point = arrival.AddChild($"{i}", new((i % 3 - 1) * ArrivalsApart, 0, (i / 3 - .5f) * ArrivalsApart));
            point.Position = arrival.World.Land.Grounded(point.Position);
        }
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

    static Place[] Arrivals_Of(Land land) =>
        [.. land.Places.Where(static place => place.Tag.StartsWith(Respawn, StringComparison.Ordinal))];

    static IEnumerable<Essential_Animal> Before_Arrivals(Land land, string prey)
    {
        foreach (var arrival in Arrivals_Of(land))
            foreach (var (aside, ahead) in new[] { (-5, 24), (8, 31) })
                if (land.FindFooting(arrival.At + Vector3.Transform(new(aside, 0, ahead), Angles.Turn(arrival.Yaw)), 8, out var at))
                    yield return new(prey, at, arrival.Yaw + 90);
    }

    /// <summary>Dry places all over the map that can be reached from where players arrive. The first lie within sight of there.</summary>
    static IEnumerable<Vector3> Spread(Land land)
    {
        const int most = 6000;
        var arrivals = Arrivals_Of(land).Select(static place => place.At).ToArray();
        if (arrivals.Length == 0)
            throw new ContentException("Nobody can arrive in this country.");
        var grid = land.Grid(Going.Land, .5f);
        var region = grid.RegionAt(new(arrivals[0].X, arrivals[0].Z));
        var found = new List<Vector3>();
        var dice = new Dice(1);
        for (var tries = 0; found.Count < RandomPoints && tries < most; tries++)
        {
            var at = land.Grounded(found.Count < NearPoints && tries < most / 6
                ? dice.Around(arrivals[found.Count % arrivals.Length], NearArrivals)
                : new(land.Ground.Corner.X + dice.Real(FromTheEdge, land.Ground.Width - FromTheEdge), 0,
                    land.Ground.Corner.Y + dice.Real(FromTheEdge, land.Ground.Depth - FromTheEdge)));
            // Where there is little room they move together.
            var apart = RandomPointsApart * (1 - .7f * tries / most);
            if (grid.RegionAt(new(at.X, at.Z)) == region && land.WaterDepth(at.X, at.Z) == 0 && !Is_Under_The_Cliff(at)
                && arrivals.All(one => Vector3.Distance(one, at) > FromArrivals)
                && found.All(one => Vector3.Distance(one, at) > apart))
                found.Add(at);
        }
        return found;

        // Where everybody lives high above the sea, its beach feeds nobody.
        bool Is_Under_The_Cliff(Vector3 at) => at.Y < land.Sea + Beach && arrivals.All(one => one.Y > land.Sea + Cliff);
    }
}
