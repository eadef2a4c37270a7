using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>All places of the world. A class that is a place belongs to it without being entered anywhere.</summary>
public static class Atlas
{
    static readonly Type[] places =
        [.. typeof(Atlas).Assembly.GetTypes().Where(static type => !type.IsAbstract && type.IsAssignableTo(typeof(IPlace)))];

    static readonly Territory nowhere = new("", default);

    /// <summary>In the order of their numbers.</summary>
    public static IReadOnlyList<Territory> Territories { get; } =
    [
        .. from place in Create()
           orderby place.Territory.Index ?? places.Length, place.Territory.Scene
           select place.Territory,
    ];

    static readonly Dictionary<string, Territory> byScene = Territories.ToDictionary(static territory => territory.Scene);

    public static Territory? Territory_Of(string scene) => byScene.GetValueOrDefault(scene);

    /// <summary>For gates and maps, whose author may have made a typing error.</summary>
    public static Territory Known(string scene) =>
        Territory_Of(scene) ?? throw ContentException.UnknownName("The atlas", scene, "place", byScene.Keys);

    /// <summary>What a species has only one of: its habitat, gate, guardian or guild hall.</summary>
    public static Territory Territory_Of(Territory_Kind kind, Wolf_Type species) =>
        Territories.First(territory => territory.Kind == kind && territory.Home_Of == species);

    /// <summary>The places that one can enter.</summary>
    internal static IEnumerable<Shared_Map> Open_Places() => Create().OfType<Shared_Map>();

    static IEnumerable<IPlace> Create() => places.Select(static type => (IPlace)Activator.CreateInstance(type)!);

    extension(World world)
    {
        /// <summary>That of the scene. A scene that is no place has nothing special.</summary>
        public Territory Territory => world.Scene is IPlace place ? place.Territory : nowhere;

        /// <summary>What a place is called in the player's language.</summary>
        public string Name_Of(string scene) => Territory_Of(scene) is { } territory ? world.Say(territory.Name) : scene;
    }
}
