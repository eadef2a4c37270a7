using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>The one way from scene to scene: for gates, windows and buttons, and for whoever loses the connection.</summary>
public static class Travel
{
    /// <summary>Nothing to see: it leads to the terms or to the title.</summary>
    public const string Beginning = "Pawstead";

    public const string Terms = "Pawstead TermasAndConditions", Title = "Pawstead Main";
    public const string Creation = "Pawstead Species", Selection = "Pawstead Character", Shop = "Pawstead Shop";
    public const string Guilds = "Pawstead Join Guilds", Home = "Pawstead Home";

    /// <summary>The scene that shows where one goes.</summary>
    public const string Journey = "Loading";

    extension(World world)
    {
        /// <summary>
        /// Leaves with everything in order: the wolf's condition is stored, and what it carries goes along. When the game has no such
        /// place the player is told so, and stays.
        /// </summary>
        /// <param name="through">The scene to wait in. None for a step that takes no time.</param>
        public bool Leave_For(string scene, string? through = Journey)
        {
            if (!world.Is_Open(scene))
                return false;
            GameManager.In(world).Send_Condition();
            GameManager.In(world).Check_CAPTURE_NAME();
            Go(world, scene, through);
            return true;
        }

        /// <summary>Whether the game has that place. When it has not, the player is told so.</summary>
        public bool Is_Open(string scene)
        {
            var open = world.Content.HasScene(scene);
            if (!open)
                Popup_Notification.Show(world, world.Say(Texts.WayClosed, world.Name_Of(scene)));
            return open;
        }

        /// <summary>For those who were away without leaving: the same place again, and the same room while it is there.</summary>
        public void Come_Back()
        {
            world.Record.ROOM_NAME = world.Room.Connection.Name;
            GameManager.In(world).Send_Condition();
            Go(world, world.Scene!.Name, Journey);
        }

        /// <summary>For those who have lost the server, or their wolf to another program: nobody there can be told anything now.</summary>
        public void Return_To_Title(bool isPlayedElsewhere = false)
        {
            // A staged scene has no title.
            if (!world.Content.HasScene(Title))
                return;
            (world.Record.CONNECTION_LOST, world.Record.PLAYED_ELSEWHERE) = (!isPlayedElsewhere, isPlayedElsewhere);
            Go(world, Title, Journey);
        }
    }

    static void Go(World world, string scene, string? through)
    {
        if (Atlas.Territory_Of(scene) is { Receives_Cubs: false })
            world.Record.USER_WOLFCUB = false;
        if (through != null)
            world.Record.LOAD_LEVEL = scene;
        world.Load(through ?? scene);
    }
}
