using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>
/// A stage on which a single component is tried out. It goes by the component's name, tells on the screen what there is to see, and
/// shows what is noted in the log.
/// </summary>
public abstract class Bench<T>(CreatureLibrary creatures, string shows) : Scenario(creatures) where T : Component
{
    public override string Name => typeof(T).Name;

    protected Notes Notes { get; private set; } = null!;

    /// <summary>For what can be tried by hand.</summary>
    protected Group Buttons { get; private set; } = null!;

    protected override void Set_Stage()
    {
        base.Set_Stage();
        var board = World.Canvas(nameof(Main_Canvas)).With(out Main_Canvas _).Glass().Wide(600).At(Side.Top, 0, 16).Stacked(8, 14);
        board.Text(Name, Theme.Amber, bold: true);
        board.Text(shows);
        Buttons = board.Row(8);
        board.Caption("").With(out Notes notes);
        Notes = notes;
    }

    protected void Look(Vector3 from, Vector3 at)
    {
        var eye = World.Make("Main Camera");
        eye.Add<Camera>();
        (eye.Position, eye.Rotation) = (from, Angles.Look(at - from, eye.Rotation));
    }

    /// <summary>An animal's body without a will of its own.</summary>
    protected SceneObject Add_Body(string animal, Vector3 at = default)
    {
        var body = World.Make(animal);
        body.Position = at;
        body.Add_Animal_Body(Creatures, animal);
        return body;
    }

    protected SceneObject Add_Ball(Vector3 at, float radius = .3f)
    {
        var ball = World.Make("Ball");
        ball.Position = at;
        ball.Add<Prop>().Mesh = new PlantBuilder(1)
            .Ball(default, new(radius), 10, 7, 0, Palette.Colour(0xa04a20), Palette.Colour(0xf0a63c)).ToMesh();
        return ball;
    }
}

/// <summary>The newest lines of the log, for who watches a bench.</summary>
public sealed class Notes : Component
{
    const int Shown = 5;

    readonly List<string> lines = [];
    Label label = null!;

    public IReadOnlyList<string> Lines => lines;

    protected override void Wake()
    {
        label = Object.Need<Label>();
        World.Log.Written += Take;
    }

    protected override void Ended() => World.Log.Written -= Take;

    void Take(string line)
    {
        lines.Add(line);
        if (lines.Count > 1000)
            lines.RemoveRange(0, 500);
        label.Text = string.Join('\n', lines.TakeLast(Shown));
    }
}
