/*
 * Logs the experience that GameManager asks for at the current level. The component does not raise
 * the level itself; the bench's button does that after each note.
 */
using Pawstead.Engine;
using Pawstead.Game;

namespace Pawstead.Scenarios;

/// <summary>Notes what a level takes.</summary>
public sealed class Test_Levelup : Component
{
    public int level = 1;

    public void OnClick_Button() => World.Log.Write($"value: {GameManager.Get_LevelUp_Ex(level)}");
}

public sealed class Test_Levelup_Bench(CreatureLibrary creatures)
    : Bench<Test_Levelup>(creatures, "Each click notes the experience that leads to the next level.")
{
    protected override IEnumerator<float> Steps()
    {
        Look(new(0, 3, -6), default);
        var test = World.Make("Test").Add<Test_Levelup>();
        // The note comes before the increase, so the first click shows level 1 and the second
        // level 2.
        var button = Buttons.Button("Next level", () =>
        {
            test.OnClick_Button();
            test.level++;
        });
        for (var i = 0; i < 2; i++)
        {
            yield return .5f;
            World.Interface.Click(button);
        }
        yield return .5f;
        // The list pattern also demands that there are exactly two lines.
        Check("the first two levels take what they should", Notes.Lines is ["value: 400", "value: 1080"]);
    }
}
