using System.Globalization;

namespace Pawstead.Engine;

/// <summary>A colour of the interface.</summary>
public readonly record struct Colour(byte Red, byte Green, byte Blue, byte Alpha = 255)
{
    public static readonly Colour None = new(0, 0, 0, 0);
    public static readonly Colour White = new(255, 255, 255);
    public static readonly Colour Black = new(0, 0, 0);

    /// <summary>From a number like 0xf0a63c.</summary>
    public static Colour Of(uint rgb, float alpha = 1) => new((byte)(rgb >> 16), (byte)(rgb >> 8), (byte)rgb, (byte)(alpha * 255));

    /// <summary>From red, green and blue between 0 and 1, as land and animals have them.</summary>
    public static Colour Of(Vector3 rgb)
    {
        rgb = Vector3.Clamp(rgb, Vector3.Zero, Vector3.One) * 255;
        return new((byte)rgb.X, (byte)rgb.Y, (byte)rgb.Z);
    }

    /// <summary>Reads "#f0a63c", or one of the few names that coloured texts use.</summary>
    public static Colour? Read(ReadOnlySpan<char> text) => text switch
    {
        ['#', .. { Length: 6 } digits] when uint.TryParse(digits, NumberStyles.AllowHexSpecifier, null, out var rgb) => Of(rgb),
        "white" => White,
        "black" => Black,
        "red" => Of(0xff0000),
        "green" => Of(0x00ff00),
        "blue" => Of(0x0000ff),
        "yellow" => Of(0xffeb04),
        "grey" or "gray" => Of(0x808080),
        _ => null,
    };

    /// <param name="hue">Once around from red over green and blue, from 0 to 1.</param>
    /// <param name="strength">0 is grey.</param>
    public static Colour OfHue(float hue, float strength, float brightness)
    {
        return new(Part(5), Part(3), Part(1));

        byte Part(int turn)
        {
            var at = (turn + hue * 6) % 6;
            return (byte)MathF.Round(255 * brightness * (1 - strength * Math.Clamp(MathF.Min(at, 4 - at), 0, 1)));
        }
    }

    public (float Hue, float Strength, float Brightness) ToHue()
    {
        float most = Math.Max(Red, Math.Max(Green, Blue)), range = most - Math.Min(Red, Math.Min(Green, Blue));
        var hue = range == 0 ? 0
            : most == Red ? (Green - Blue) / range
            : most == Green ? 2 + (Blue - Red) / range
            : 4 + (Red - Green) / range;
        return ((hue / 6 + 1) % 1, most == 0 ? 0 : range / most, most / 255);
    }

    /// <summary>As coloured texts write it: "#f0a63c".</summary>
    public string ToMark() => $"#{Red:x2}{Green:x2}{Blue:x2}";

    /// <summary>As light as letters on a dark board must be.</summary>
    public Colour Lightened()
    {
        const float Least = .5f;
        var light = (.3f * Red + .59f * Green + .11f * Blue) / 255;
        return light < Least ? Towards(White, (Least - light) / (1 - light)) with { Alpha = Alpha } : this;
    }

    public Colour Faded(float share) => this with { Alpha = (byte)(Alpha * Math.Clamp(share, 0, 1)) };

    public Colour Towards(Colour other, float share) =>
        new(Mix(Red, other.Red, share), Mix(Green, other.Green, share), Mix(Blue, other.Blue, share), Mix(Alpha, other.Alpha, share));

    static byte Mix(byte a, byte b, float share) => (byte)(a + (b - a) * Math.Clamp(share, 0, 1));
}
