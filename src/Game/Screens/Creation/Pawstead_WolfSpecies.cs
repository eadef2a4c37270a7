using System.Globalization;
using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>
/// Where a player makes his wolf: he looks for one among three species that stroll about, gives it coat and body, and a name.
/// </summary>
public sealed partial class Pawstead_WolfSpecies : Front_Screen
{
    const int Shortest_Name = 2, Longest_Name = 16;

    // What a notification says.
    const int Wrong_Name = 0, Used_Name = 1, Not_Taken_In = 2;

    // So far do the wolves walk at a time, and stay near each other.
    const float Stroll = 6;

    /// <summary>A template for each species, and the places among which its wolves appear.</summary>
    public string[] animals = [];
    public SceneObject[] respawn = [];
    public int animals_max_count = 3;

    /// <summary>Something for each species that shows only while it is in view.</summary>
    public SceneObject[] animals_map = [];

    /// <summary>The wolf in view.</summary>
    public SceneObject? camera_target { get; private set; }

    readonly List<SceneObject>[] wolves = [[], [], []];
    readonly int[] animals_focus = new int[3];
    BlendShapesSet shapes = null!;
    string name = "";

    Record Saved => World.Record;
    FollowCamera[] Cameras => field ??= [.. World.Camera?.Object.Components.OfType<FollowCamera>() ?? []];

    protected override void Wake()
    {
        shapes = Object.Add<BlendShapesSet>();
        Lay_Out(Object.Need<Canvas>());
    }

    protected override void Begin()
    {
        for (var i = 0; i < animals.Length; i++)
            Create_SceneObject(animals[i], respawn[i], animals_max_count);
        Set_Camera("Snow_Wolf");
        Saved.USER_GENDER = 0;
        PanelAnim(0);
    }

    /// <summary>Lets so many of a kind appear, each at a place of its own while there are some left.</summary>
    void Create_SceneObject(string template, SceneObject area, int count)
    {
        var places = new List<SceneObject>();
        var coat = World.Random.Whole(0, coats.Length);
        for (var i = 0; i < count; i++)
        {
            if (places.Count == 0)
                places.AddRange(area.Children);
            var place = places[World.Random.Whole(0, places.Count)];
            places.Remove(place);
            var wolf = World.Spawn(template, place.Position, place.Rotation)!;
            var life = wolf.Need<Wolf_Create>();
            (life.init_position, life.check_distance_min, life.random_skin_flag) = (area.Position, Stroll, false);
            // One sees all coats.
            life.Set_SkinnedMeshRenderer((coat + i) % coats.Length);
            if (Array.IndexOf(Wolf_Species.All, wolf.Need<Animal_Data>().wolf) is >= 0 and var kind)
                wolves[kind].Add(wolf);
        }
    }

    /// <summary>Shows the next wolf of a species: "Snow_Wolf", "Mountain_Wolf" or "Wild_Wolf".</summary>
    public void Set_Camera(string wolf_type)
    {
        camera_target?.Send("OnUnSelect");
        var kind = Array.FindIndex(Wolf_Species.All, one => $"{one}" == wolf_type);
        if (kind >= 0 && wolves[kind].Count > 0)
        {
            for (var i = 0; i < animals_map.Length; i++)
                animals_map[i].Active = i == kind;
            camera_target = wolves[kind][animals_focus[kind]];
            animals_focus[kind] = (animals_focus[kind] + 1) % wolves[kind].Count;
            Show_Info(kind);
            Saved.USER_SPECIES = kind;
        }
        Reset_Camera();
        camera_target?.Send("Set_Walking");
    }

    public void OnClick_Gender_Male() => Saved.USER_GENDER = 0;
    public void OnClick_Gender_Female() => Saved.USER_GENDER = 1;

    /// <summary>Takes the wolf in view, to give it the looks that one wants.</summary>
    public void OnSelect()
    {
        if (camera_target is not { } wolf)
            return;
        wolf.Send("OnSelect");
        shapes.Set_BlendShapes(wolf);
        var coat = wolf.Need<Wolf_Create>().skinnedMeshRender_material_index;
        _Toggle_color[coat].On = true;
        OnSelect_Color(coat);
        Set_Camera_BlendShapes(0);
        PanelAnim(1);
    }

    public void OnSelect_Color(int colour)
    {
        camera_target?.Send("Set_SkinnedMeshRenderer", colour);
        Saved.USER_COLOR = colour;
    }

    public void OnClick_Customize_Init()
    {
        foreach (var slider in shapes.sliders)
            slider.Value = 0;
    }

    public void OnBack_Species() => Enter(Travel.Selection);

    public void OnBack_Customize()
    {
        Reset_Camera();
        PanelAnim(0);
    }

    public void OnComplete() => Ask_Name("");

    void Ask_Name(string proposal)
    {
        // A name has letters that every player can type.
        World.Interface.TypesHangul = false;
        var popup = Popup_Input.Ask(this, World.Say(Texts.NameTitle), World.Say(Texts.NameRule), World.Say(Texts.NamePlaceholder));
        popup?.inputField.Text = proposal;
        Show_Step(2);
    }

    void Create_Notification(int code)
    {
        // There is nothing wrong with a name that the server could not take.
        Ask_Name(code == Not_Taken_In ? name : "");
        Popup_Notification.Show(World, World.Say(Texts.NameFaults[code]));
    }

    [ByName]
    void OnPopup_Input_Yes(string text)
    {
        name = text.Trim().Replace(" ", "");
        if (name.Length is < Shortest_Name or > Longest_Name || !id_check(name))
        {
            Create_Notification(Wrong_Name);
            return;
        }
        Start_Loading();
        UserManager.In(World).CharactorOverlap(name).Then(this, Callback_CharactorOverlap);
    }

    [ByName] void OnPopup_Input_No() => Show_Step(1);

    static bool id_check(string name) => name.All(char.IsAsciiLetterOrDigit);

    void Callback_CharactorOverlap(Reply answer)
    {
        if (answer[0] == "80001")
        {
            Set_Create_Character();
            return;
        }
        End_Loading();
        Create_Notification(answer[0] == "80000" ? Used_Name : Not_Taken_In);
    }

    internal void Set_Create_Character()
    {
        var look = camera_target!.Need<BlendShapes>();
        var date = World.Application.Calendar.GetUtcNow().DateTime.ToString("G", CultureInfo.CurrentCulture);
        UserManager.In(World).CreateCharator(Saved.USER_ID, name, Saved.USER_SPECIES, "us", Saved.USER_GENDER,
            look[0], look[1], look[2], look[3], look[4], look[5], look[6],
            look[7], look[8], look[9], look[10], look[11], look[12], look[13],
            Saved.USER_COLOR, date).Then(this, Callback_CreateCharator);
    }

    void Callback_CreateCharator(Reply answer)
    {
        End_Loading();
        if (answer.Failed)
        {
            // Somebody else may have taken the name since it was free.
            Create_Notification(answer.Text == Replies.Taken ? Used_Name : Not_Taken_In);
            return;
        }
        UserManager.In(World).SetCondition(name, hunger: 100, thirst: 0, dung: 0, urine: 0, hp: 100, stress: 0);
        Saved.USER_NAME = name;
        Saved.USER_CREATE_NAME = name;
        Enter(Travel.Selection);
    }
}
