/*
 * Builds the interface for choosing a wolf and giving it its looks, and keeps panels, cards, tiles
 * and step titles in accord with the state of the screen. Lay_Out runs from Wake once the
 * BlendShapesSet exists, because the board fills that set's list of sliders. The buttons call into
 * the rest of the class, which answers through PanelAnim, Show_Info, Show_Region and Show_Step.
 * Species, coats and regions are known by index, so the arrays here must keep to one order.
 */
using Pawstead.Engine;

namespace Pawstead.Game;

public sealed partial class Pawstead_WolfSpecies
{
    /// <summary>
    /// Goes by the index of Wolf_Species.All, as do countries, wolf_info and species_tiles.
    /// Set_Camera stores the same index as USER_SPECIES.
    /// </summary>
    static readonly Icon[] strengths = [Icon.Run, Icon.Heart, Icon.Bite];
    static readonly Icon[] countries = [Icon.Snowflake, Icon.Peak, Icon.Desert];
    static readonly Icon[] regions = [Icon.Head, Icon.Trunk, Icon.Forelegs, Icon.HindLegs];
    /// <summary>
    /// The place in this list is the number of the coat that a wolf wears and USER_COLOR keeps.
    /// Create_SceneObject deals out coats by its length: beginning at 2, three wolves get 2, 0 and
    /// 1.
    /// </summary>
    static readonly Colour[] coats = [Colour.Of(0xdedad2), Colour.Of(0x7d604c), Colour.Of(0x3a383a)];

    // The sliders of each region.
    static readonly int[][] sliders_of = [[0, 1, 2, 3, 4, 8], [5, 6, 7, 9], [10, 12], [11, 13]];

    readonly PanelAnimator[] panels = new PanelAnimator[2];
    readonly PanelAnimator[] wolf_info = new PanelAnimator[3];
    readonly Toggle[] species_tiles = new Toggle[3];
    readonly Toggle[] _Toggle_color = new Toggle[3];
    readonly Toggle[] region_tiles = new Toggle[4];
    readonly Group[] region_sliders = new Group[4];
    readonly Label[] steps = new Label[3];
    /// <summary>
    /// Is -1 until Begin opens the first panel, so that nothing is played out then. LateStep reads
    /// it too, to place the wolf beside the card or the board.
    /// </summary>
    int currentPanelIndex = -1;

    /// <summary>Changes to another panel: 0 the species, 1 the looks.</summary>
    public void PanelAnim(int newPanel)
    {
        // Asking for the open panel leaves the step titles alone as well, which is why the name
        // popup sets them through Show_Step itself.
        if (newPanel == currentPanelIndex)
            return;
        if (currentPanelIndex >= 0)
            panels[currentPanelIndex].Play("Panel Out");
        currentPanelIndex = newPanel;
        panels[newPanel].Play("Panel In");
        Show_Step(newPanel);
    }

    void Lay_Out(Canvas canvas)
    {
        Lay_Out_Species(canvas);
        Lay_Out_Looks(canvas);
        var way = canvas.Glass().At(Side.Top, 0, 24).InRow(18).Padded(24, 10);
        for (var i = 0; i < steps.Length; i++)
        {
            if (i > 0)
                way.Icon(Icon.Arrow, 14, Theme.Quiet);
            steps[i] = way.Text(World.Say(new[] { Texts.SpeciesStep, Texts.CustomizeStep, Texts.NameStep }[i]), bold: true);
        }
    }

    void Lay_Out_Species(Canvas canvas)
    {
        var page = canvas.Group().At(Side.Bottom).Filling();
        panels[0] = page.Sliding();
        for (var i = 0; i < Wolf_Species.All.Length; i++)
        {
            var words = Texts.AboutSpecies[i];
            var card = page.Panel().Wide(340).At(Side.Left, 36).Stacked(12, 24);
            wolf_info[i] = card.Sliding();
            card.Title(World.Say(Texts.Species[i]));
            card.Text(World.Say(words.Description));
            var strength = card.Row();
            strength.Icon(strengths[i], 22, Theme.Amber);
            strength.Text(World.Say(words.Strength), Theme.Amber, bold: true);
            var wolf = $"{Wolf_Species.All[i]}";
            // Each press moves on by one, since Set_Camera advances animals_focus and begins again
            // after the last wolf.
            card.Button(World.Say(Texts.NextWolf), () => Set_Camera(wolf)).Named($"{wolf} next").Icon = Icon.Paw;
        }
        var bar = page.Panel().At(Side.Bottom, 0, 24).InRow(10, 14);
        bar.Button(Icon.Back, OnBack_Species).By(Key.Escape).Sized(56, 56).Named("back");
        var tiles = bar.Row();
        for (var i = 0; i < Wolf_Species.All.Length; i++)
        {
            var wolf = $"{Wolf_Species.All[i]}";
            species_tiles[i] = tiles.Choice(World.Say(Texts.Species[i])).Sized(170, 56).Named(wolf);
            species_tiles[i].Icon = countries[i];
            species_tiles[i].Click = () => Set_Camera(wolf);
        }
        bar.Button(World.Say(Texts.ChooseWolf), OnSelect).Main().By(Key.Enter).Sized(200, 56).Named("select");
    }

    void Lay_Out_Looks(Canvas canvas)
    {
        // The width of 360 and the margin of 24 make the 384 of Board, by which the camera keeps
        // the wolf clear of this panel. Change them together.
        var card = canvas.Panel().Sized(360, 672).At(Side.Right, 24).Stacked(12, 22);
        panels[1] = card.Sliding();
        card.Title(World.Say(Texts.CustomizeStep));
        var genders = card.Row();
        genders.Caption(World.Say(Texts.Gender));
        foreach (var (text, icon, chosen) in new[]
            { (Texts.Male, Icon.Male, (Action)OnClick_Gender_Male), (Texts.Female, Icon.Female, OnClick_Gender_Female) })
            genders.Choice(World.Say(text), chosen).Tall(44).Grow().Named(text.English).Icon = icon;
        // Marks the first choice, male, to agree with the 0 that Begin stores as USER_GENDER.
        genders.Object.FindBelow<Toggle>()!.On = true;
        var colours = card.Column(5);
        var swatches = colours.Row();
        var names = colours.Row();
        for (var i = 0; i < coats.Length; i++)
        {
            var (coat, name) = (i, Texts.CoatColours[i]);
            _Toggle_color[i] = swatches.Choice("", () => OnSelect_Color(coat)).Tall(40).Grow().Named(name.English);
            _Toggle_color[i].Swatch = coats[i];
            names.Caption(World.Say(name)).Aligned(Align.Centre).Grow();
        }
        var parts = card.Row(6);
        var room = card.Group().Grow();
        for (var i = 0; i < region_tiles.Length; i++)
        {
            // A copy for the lambda: it would otherwise share i, which is 4 after the loop, and
            // Set_Camera_BlendShapes ignores that.
            var part = i;
            region_tiles[i] = parts.Choice("", () => Set_Camera_BlendShapes(part)).Tall(44).Grow().Named(Texts.BodyRegions[i].English);
            region_tiles[i].Icon = regions[i];
            region_sliders[i] = room.Column(6).Filling();
            region_sliders[i].Text(World.Say(Texts.BodyRegions[i]), bold: true);
        }
        for (var i = 0; i < Texts.BodyShapes.Count; i++)
        {
            // Shape 8 is in the first list and so goes to the head. A shape missing from
            // sliders_of would give -1 and throw here.
            var region = region_sliders[Array.FindIndex(sliders_of, list => list.Contains(i))];
            // Added in the order of the shapes, not of the regions, because BlendShapesSet pairs
            // slider i with shape i. The 100 holds only until Set_BlendShapes sets the limit for
            // the species.
            shapes.sliders.Add(region.Slider(World.Say(Texts.BodyShapes[i]), 0, 100).Named(Texts.BodyShapes[i].English));
        }
        var end = card.Row();
        end.Button(Icon.Back, OnBack_Customize).By(Key.Escape).Named("back");
        end.Button(World.Say(Texts.Reset), OnClick_Customize_Init).Named("reset");
        end.Button(World.Say(Texts.Done), OnComplete).Main().By(Key.Enter).Grow().Named("complete");
    }

    void Show_Info(int kind)
    {
        species_tiles[kind].On = true;
        // Plays only the cards whose state must change, so going to another wolf of the same
        // species leaves its card still.
        for (var i = 0; i < wolf_info.Length; i++)
            if (wolf_info[i].IsOpen != (i == kind))
                wolf_info[i].Play(i == kind ? "Modal Window In" : "Modal Window Out");
    }

    void Show_Region(int part)
    {
        region_tiles[part].On = true;
        // The columns fill the same room, so one at a time may be active.
        for (var i = 0; i < region_sliders.Length; i++)
            region_sliders[i].Object.Active = i == part;
    }

    void Show_Step(int step)
    {
        // At step 1 the titles are Ink, Amber and Quiet: done, current and still to come. Step 2
        // has no panel; it is the name popup.
        for (var i = 0; i < steps.Length; i++)
            steps[i].Colour = i == step ? Theme.Amber : i < step ? Theme.Ink : Theme.Quiet;
    }
}
