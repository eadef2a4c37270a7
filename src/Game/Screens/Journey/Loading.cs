using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Shows where the journey goes, and arrives as soon as the place is ready.</summary>
public sealed class Loading : Component
{
    // Nobody knows how long a place takes. After this time the bar has come two thirds of its way.
    const float UsualSeconds = 1.2f;
    const float PictureSeconds = .3f;

    // The level from which the hints go beyond the first evening.
    const int Experienced = 3;

    public CreatureLibrary creatures = null!;

    Panel sky = null!;
    Image picture = null!, progress = null!;
    Label title = null!, description = null!;
    float seconds;

    protected override void Begin()
    {
        var saved = World.Record;
        saved.POPUP = false;
        var scene = saved.LOAD_LEVEL;
        if (!World.Content.HasScene(scene))
            scene = Travel.Title;
        Lay_Out();
        Set_List_SceneInfo(scene);
        var load = World.LoadInBackground(scene);

        var maps = World.Content.Scenes.OfType<Map>();
        var country = maps.FirstOrDefault(map => map.Name == scene) ?? maps.FirstOrDefault();
        if (country != null)
        {
            var (high, low) = Vista.Sky(country.Colours);
            sky.Surface = new(Colour.Of(high), Colour.Of(low));
        }
        // The screens of the game are there before a picture of them would be.
        if (country is Shared_Map)
            Show(country, load.Switch);
        else
            load.Switch();
    }

    protected override void Step(float dt)
    {
        seconds += dt;
        progress.Fill = 1 - MathF.Exp(-seconds / UsualSeconds);
        if (picture.Picture is not { } shown)
            return;
        var scale = MathF.Max(World.Screen.Width / shown.Width, World.Screen.Height / shown.Height);
        picture.Sized(shown.Width * scale, shown.Height * scale);
        picture.Alpha = MathF.Min(picture.Alpha + dt / PictureSeconds, 1);
    }

    /// <summary>What is told of a place. Of the screens of the game there is nothing to tell.</summary>
    void Set_List_SceneInfo(string scene)
    {
        if (Atlas.Territory_Of(scene)?.Told is { } place)
            (title.Text, description.Text) = (World.Say(place.Title), World.Say(place.Description).Trim());
    }

    /// <summary>The picture takes less time than the place itself, and needs the body of a wolf, as does whoever arrives.</summary>
    void Show(Map map, Action drawn) =>
        Task.Run(() => Vista.Draw(map, creatures)).ContinueWith(drawing => World.Post(() =>
        {
            drawn();
            picture.Picture = drawing.Result;
        }), TaskScheduler.Default);

    /// <summary>What a newcomer must know comes first.</summary>
    Text Hint()
    {
        var fitting = World.Record.USER_LEVEL < Experienced ? Texts.First_Hints : Texts.Hints;
        return fitting[World.Random.Whole(0, fitting.Count)];
    }

    void Lay_Out()
    {
        sky = Object.Need<Canvas>().Panel().Filling();
        picture = sky.Picture(new(1, 1, new byte[4])).At(Side.Bottom);
        (picture.Picture, picture.Alpha) = (null, 0);

        var place = sky.Column(12).Wide(460).At(Side.Left, 72);
        place.Offset -= new Vector2(0, 170);
        title = place.Text(bold: true).OverWorld(46);
        description = place.Text().OverWorld(18);

        var foot = sky.Glass().Stacked(10, 14).At(Side.Bottom, 0, 32);
        foot.Text(World.Say(Hint()));
        progress = foot.Bar(Theme.Amber, 6);
    }
}
