namespace Pawstead.Engine;

/// <summary>Any colour: its hue on a ring, how strong and how bright it is on the square within.</summary>
public sealed class ColourWheel : Element
{
    const int Points = 256, SquarePoints = 64;
    const float RingWidth = .18f, RingSteps = 36, SquareSteps = 20;

    static readonly Picture ring = Draw(Points, static at =>
    {
        var away = at - new Vector2(.5f);
        var inside = MathF.Min(.5f - away.Length(), away.Length() - .5f + RingWidth / 2);
        return Colour.OfHue(HueAt(away), 1, 1).Faded(inside * Points + .5f);
    });

    Picture square = Draw(SquarePoints, static at => Colour.OfHue(0, at.X, 1 - at.Y));
    float hue, strength, brightness = 1;
    bool onRing, inSquare;

    /// <summary>The player chose. A colour set by code is not told.</summary>
    public Action<Colour>? Changed { get; set; }

    public Colour Colour
    {
        get => Colour.OfHue(hue, strength, brightness);
        set
        {
            // Greys have no hue of their own and keep the last one.
            (var wanted, strength, brightness) = value.ToHue();
            TurnTo(strength > 0 ? wanted : hue);
        }
    }

    protected override bool IsSolid => true;
    protected internal override bool TakesPress => true;
    protected internal override bool TakesDrag => true;

    float Side => MathF.Min(Area.Width, Area.Height);
    Area Square => Area.Around(Area.Centre, Side * (1 - RingWidth) * .66f, Side * (1 - RingWidth) * .66f);

    protected override Vector2 Measure(float width) => new(220);

    protected override void React(InputEvent what)
    {
        // A key that presses it says no place.
        if (IsFocused)
        {
            inSquare ^= what == InputEvent.Click;
            return;
        }
        var away = World.Input.Pointer - Area.Centre;
        if (what == InputEvent.Down)
            onRing = away.Length() > Side * (1 - RingWidth) / 2;
        if (what is not (InputEvent.Down or InputEvent.Drag))
            return;
        if (onRing)
            TurnTo(HueAt(away));
        else
        {
            var share = Vector2.Clamp((World.Input.Pointer - Square.Corner) / Square.Size, Vector2.Zero, Vector2.One);
            (strength, brightness) = (share.X, 1 - share.Y);
        }
        Changed?.Invoke(Colour);
    }

    /// <summary>The arrows turn the ring. When Enter has led them into the square, they move there until the next Enter.</summary>
    protected internal override bool Steer(Vector2 way)
    {
        if (inSquare)
            (strength, brightness) = (Math.Clamp(strength + way.X / SquareSteps, 0, 1), Math.Clamp(brightness - way.Y / SquareSteps, 0, 1));
        else if (way.X == 0)
            return false;
        else
            TurnTo((hue + way.X / RingSteps + 1) % 1);
        Changed?.Invoke(Colour);
        return true;
    }

    protected override void Paint(Overlay overlay)
    {
        overlay.Picture(ring, Area.Around(Area.Centre, Side, Side));
        overlay.Picture(square, Square, radius: 4);
        var (sin, cos) = MathF.SinCos(hue * MathF.Tau);
        PaintMark(overlay, Area.Centre + new Vector2(sin, -cos) * Side * (1 - RingWidth / 2) / 2, Colour.OfHue(hue, 1, 1),
            IsFocused && !inSquare);
        PaintMark(overlay, Square.Corner + new Vector2(strength, 1 - brightness) * Square.Size, Colour, IsFocused && inSquare);
    }

    /// <summary>The one that the arrows move is larger.</summary>
    static void PaintMark(Overlay overlay, Vector2 at, Colour colour, bool moves)
    {
        var size = moves ? 26 : 18;
        overlay.Box(Area.Around(at, size, size), new(colour, colour, size / 2, Colour.White, moves ? 4 : 2.5f, 4));
    }

    void TurnTo(float wanted)
    {
        if (wanted == hue)
            return;
        hue = wanted;
        square = Draw(SquarePoints, at => Colour.OfHue(hue, at.X, 1 - at.Y));
    }

    /// <summary>From 0 at the top to 1, to the right.</summary>
    static float HueAt(Vector2 away) => (MathF.Atan2(away.X, -away.Y) / MathF.Tau + 1) % 1;

    static Picture Draw(int side, Func<Vector2, Colour> colourAt)
    {
        var points = new byte[side * side * 4];
        for (var i = 0; i < side * side; i++)
        {
            var colour = colourAt(new Vector2(i % side + .5f, i / side + .5f) / side);
            ReadOnlySpan<byte> point = [colour.Red, colour.Green, colour.Blue, colour.Alpha];
            point.CopyTo(points.AsSpan(i * 4));
        }
        return new(side, side, points);
    }
}
