/*
 * Turns a pause of the application into a request to quit, and kills the process when quitting is
 * announced. Both steps hang on events of the application, held from Wake to Ended. Kill is a
 * field, so another action can be put in its place before the program ends.
 */
using System.Diagnostics;
using Pawstead.Engine;

namespace Pawstead.Scenarios;

/// <summary>Ends the program when it is laid aside, and at its end kills the process at once.</summary>
public sealed class Test_Timeout : Component
{
    /// <summary>The last act.</summary>
    public Action Kill = static () => Process.GetCurrentProcess().Kill();

    protected override void Wake()
    {
        World.Application.Paused += Pause;
        World.Application.Quitting += Quit;
    }

    /// <summary>
    /// Without this the application would go on holding the component and calling it after its end.
    /// </summary>
    protected override void Ended()
    {
        World.Application.Paused -= Pause;
        World.Application.Quitting -= Quit;
    }

    void Pause()
    {
        World.Log.Write("Laid aside: True");
        World.Application.Quit();
    }

    void Quit()
    {
        // Written first, since nothing after the kill would run.
        World.Log.Write("The process is killed.");
        Kill();
    }
}

public sealed class Test_Timeout_Bench(CreatureLibrary creatures) : Bench<Test_Timeout>(creatures,
    "CAREFUL: whatever ends the program here kills it at once, and settings changed just now are lost. The button lays it aside: " +
    "that ends it.")
{
    protected override IEnumerator<float> Steps()
    {
        Look(new(0, 3, -6), default);
        World.Make("Test").Add<Test_Timeout>();
        Buttons.Button("Lay aside and kill", World.Application.Pause);
        yield return 1;
        // The bench only checks that adding the component is harmless by itself; pressing the
        // button would end the run.
        Check("nothing ends by itself", !World.Application.IsQuitting);
    }
}
