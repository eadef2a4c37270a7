using System.Collections.Concurrent;
using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>
/// Pictures of the animals themselves, for lists and windows. Each is drawn once, on a worker, and stays for the whole run; a new species
/// has its pictures without more.
/// </summary>
public sealed class Portraits(CreatureLibrary creatures)
{
    /// <summary>How an animal is seen.</summary>
    /// <param name="Yaw">0 looks at the beholder, -90 shows its side.</param>
    /// <param name="Middle">What stands in the middle of the picture, from between its feet.</param>
    /// <param name="Metres">How much of it the height of the picture shows.</param>
    readonly record struct View(int Width, int Height, float Yaw, Vector3 Middle, float Metres);

    // Twice as large as they are shown: reduced by more, they would flicker.
    static readonly View
        head = new(84, 84, -26, new(0, .985f, .5f), .47f),
        bust = new(580, 800, -30, new(0, .8f, .34f), 1.02f);

    readonly Lazy<Task<Picture>> world = new(() => Task.Run(() => World_Model.Draw(creatures)));
    readonly ConcurrentDictionary<Wolf_Type, Task<Picture>> countries = [];
    readonly ConcurrentDictionary<(string Animal, int Coat, View? View), Task<Picture>> drawn = [];

    /// <summary>The model of the whole world.</summary>
    public Task<Picture> World => world.Value;

    /// <summary>The head of a player's wolf, for a square of 42 or less.</summary>
    public Task<Picture> Head(Wolf_Type species, int colour) => Wolf(species, colour, head);

    /// <summary>A player's wolf down to its breast, for 290 x 400.</summary>
    public Task<Picture> Bust(Wolf_Type species, int colour) => Wolf(species, colour, bust);

    /// <summary>What lies behind such a wolf at home, for 290 x 572.</summary>
    public Task<Picture> Country(Wolf_Type species) => countries.GetOrAdd(species, static species => Task.Run(() =>
        Vista.Draw_Behind(Atlas.Open_Places()
            .First(place => place.Territory.Kind == Territory_Kind.Habitat && place.Territory.Home_Of == species))));

    /// <summary>All of an animal from its side, for 180 x 102.</summary>
    public Task<Picture> Whole(string animal, int coat = 0) => drawn.GetOrAdd((animal, coat, null), _ => Task.Run(async () =>
    {
        const int width = 360, height = 204;
        const float yaw = -62, margin = 1.13f;
        var model = await creatures.ModelAsync(animal, coat);
        var (corners, turn) = (model.Posed("Idle"), Angles.Turn(yaw));
        var (low, high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (var corner in corners)
        {
            var at = Vector3.Transform(corner, turn);
            (low, high) = (Vector3.Min(low, at), Vector3.Max(high, at));
        }
        var metres = MathF.Max(high.Y - low.Y, (high.X - low.X) * height / width) * margin;
        return Draw(model, corners, new(width, height, yaw, Vector3.Transform((low + high) / 2, Quaternion.Conjugate(turn)), metres));
    }));

    Task<Picture> Wolf(Wolf_Type species, int colour, View view)
    {
        var (animal, coat) = (Players.Wolves[species], Players.Coat(creatures, species, colour));
        return drawn.GetOrAdd((animal, coat, view), _ => Task.Run(async () =>
        {
            var model = await creatures.ModelAsync(animal, coat);
            return Draw(model, model.Posed("Idle"), view);
        }));
    }

    static Picture Draw(CreatureModel model, Vector3[] corners, View view)
    {
        const float down = 5 * Angles.Radians;
        var diorama = new Diorama { Rim = new(.25f, .21f, .15f) };
        var turn = Angles.Turn(view.Yaw);
        diorama.Add(model.Near, Matrix4x4.CreateFromQuaternion(turn), corners);
        // The beholder stands before it and looks back.
        return diorama.Draw(view.Width, view.Height, Vector3.Transform(view.Middle, turn), new(0, -MathF.Sin(down), -MathF.Cos(down)),
            view.Height / view.Metres, .16f / MathF.Max(view.Metres, .5f));
    }
}
