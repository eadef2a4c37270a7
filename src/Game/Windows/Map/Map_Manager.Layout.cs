using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>How the map looks, and how one looks around on it.</summary>
public sealed partial class Map_Manager
{
    const float Wide = 1176, Tall = 672, Frame = 8;
    const float ListWidth = 262, CardWidth = 236, PinSize = 44;

    // So near the edge nothing is shown that somebody asked for.
    const float Margin = 90;

    // How far the open sea goes on around the picture.
    const float Sea = 80;

    static readonly Surface openSea = new(Colour.Of(0x183a4e));

    // Here all of the mainland can be seen.
    static readonly Vector2 mainland = new(-132, -92);

    readonly Map_Pin[] pins = new Map_Pin[Areas.All.Count];
    Panel view = null!, card = null!;
    Group Image_main = null!;
    ScrollList names = null!;
    Label title = null!, told = null!;
    Vector2 goal = mainland;

    /// <summary>What the list of names does not cover.</summary>
    Area Free => view.Area with { Width = view.Area.Width - ListWidth - 12 };

    protected override void Lay_Out()
    {
        var room = World.Screen.Area.Shrunk(12, 12);
        var board = Open_Board(MathF.Min(Wide, room.Width), MathF.Min(Tall, room.Height)).Padded(Frame, Frame);
        view = board.Panel(openSea).Filling();
        view.Clips = true;
        view.Drag = () => Move(World.Input.Movement);
        Lay_Out_Areas();
        view.Paw_Prints(until: Portraits.World).At(Side.Centre, -ListWidth / 2);
        Lay_Out_Card();
        Lay_Out_Names(board.Panel(Theme.Tip with { Radius = 14 }).Wide(ListWidth).Filling().At(Side.TopRight).Stacked(8, 12));
        board.Panel(Theme.Tip).At(Side.BottomLeft, 12, 12).Stacked(0, 8).Keys(
            (Window_Pieces.Arrows, Texts.Choose), (Window_Pieces.Enter, Texts.GoThere), (World.Say(Texts.Dragging), Texts.LookAround),
            (Window_Pieces.Escape, Texts.Shut));
        if (Array.Find(pins, static pin => pin.Is_Here) is { } here)
            board.Object.Need<ArrowKeys>().First = here;
    }

    protected override void Step(float dt)
    {
        base.Step(dt);
        Image_main.Offset = Vector2.Lerp(Image_main.Offset, goal, .2f);
        // The map may also move below a pointer that rests.
        var points = World.Input.Movement != default;
        for (var i = 0; i < pins.Length; i++)
            if (i != chosen && (pins[i].IsFocused || points && pins[i].IsHovered))
            {
                Set_Map_Explanation(i);
                // Keys may lead beyond the edge.
                if (pins[i].IsFocused)
                    Look_At(i);
            }
        if (chosen >= 0)
            Place_Card(Image_main.Offset + World_Model.Seen(Areas.All[chosen]));
    }

    void Lay_Out_Areas()
    {
        Image_main = view.Group().Sized(World_Model.Width, World_Model.Height);
        Image_main.Offset = goal;
        Image_main.Piece<Image>().Filling().Coming = Portraits.World;
        for (var i = 0; i < pins.Length; i++)
        {
            var (index, area) = (i, Areas.All[i]);
            var (place, at) = (area.Territory, World_Model.Seen(area));
            var pin = pins[i] = Image_main.Piece<Map_Pin>().Sized(PinSize, PinSize).AtPoint(at.X, at.Y).Named(area.Scene);
            (pin.Sign, pin.Name, pin.Is_Here) = (area.Sign, World.Say(place.Name), place.Scene == World.Scene?.Name);
            pin.Is_Closed = Is_Foreign(place);
            pin.Click = () => OnClick_Map_Button_Up(index);
        }
    }

    void Lay_Out_Card()
    {
        card = view.Panel(Theme.Tip with { Radius = 12 }).Wide(CardWidth).Stacked(8, 14);
        title = card.Text(bold: true);
        title.Size = 18;
        told = card.Caption("");
        card.Button(World.Say(Texts.Go), () => OnClick_Map_Button_Up(chosen)).Main().Tall(38);
        card.Object.Active = false;
    }

    void Lay_Out_Names(Panel board)
    {
        var top = board.Row(8).Tall(40);
        top.Icon(Icon.Map, 24, Theme.Amber);
        top.Title(World.Say(Texts.WorldMap)).Grow();
        top.Cross(this);
        names = board.List().Rows(32, row =>
        {
            var cells = row.Row(10).Padded(10, 0).Filling();
            var sign = cells.Icon(Icon.Paw, 16);
            var name = cells.Text().Grow();
            (name.Size, name.OneLine) = (15, true);
            var mark = cells.Icon(Icon.Lock, 14);
            return i =>
            {
                var pin = pins[i];
                (sign.Icon, name.Text, name.Bold) = (pin.Sign, pin.Name, i == chosen || pin.Is_Here);
                name.Colour = sign.Colour = pin.Is_Here ? Theme.Amber : i == chosen ? Theme.Ink : Theme.Quiet;
                mark.Icon = pin.Is_Here ? Icon.Paw : Icon.Lock;
                mark.Colour = pin.Is_Here ? Theme.Amber : pin.Is_Closed ? Theme.Faint : Colour.None;
            };
        });
        names.Gap = 2;
        names.Chosen = OnClick_Map;
        names.Show(pins.Length);
        board.Button(World.Say(Texts.BackToCamp), OnClick_Home).Tall(40).Icon = Icon.Den;
    }

    /// <summary>Tells what there is in that area.</summary>
    void Set_Map_Explanation(int index)
    {
        chosen = index;
        for (var i = 0; i < pins.Length; i++)
            pins[i].Is_Chosen = i == index;
        (title.Text, told.Text) = (pins[index].Name, World.Say(Areas.All[index].Told));
        card.Object.Active = true;
        names.Show(pins.Length);
    }

    void Look_At(int index)
    {
        var (at, free) = (goal + World_Model.Seen(Areas.All[index]), Free.Size);
        Move(Vector2.Clamp(at, new(Margin), free - new Vector2(Margin)) - at);
    }

    void Move(Vector2 by)
    {
        var most = new Vector2(Sea);
        goal = Vector2.Clamp(goal + by, Free.Size - new Vector2(World_Model.Width, World_Model.Height) - most, most);
    }

    /// <summary>Beside the area, where there is room.</summary>
    void Place_Card(Vector2 area)
    {
        const float away = 30;
        var (free, tall) = (Free, card.Area.Height);
        var x = area.X + away + CardWidth < free.Width ? area.X + away : area.X - away - CardWidth;
        card.Offset = new(x, Math.Clamp(area.Y - tall / 2, 12, MathF.Max(free.Height - tall - 12, 12)));
    }
}
