namespace Pawstead.Engine;

/// <summary>Changes the colours of everything that the camera on its object shows. At 0 each setting leaves them as they are.</summary>
public sealed class ImageFilter : Component
{
    /// <summary>Degrees on the wheel of colours: 120 turns red into green.</summary>
    public int Hue { get; set; }
    public float Contrast { get; set; }
    public float Brightness { get; set; }

    /// <summary>-1 leaves only grey.</summary>
    public float Saturation { get; set; }

    /// <summary>What becomes of a colour, as a row vector with a 1 behind it.</summary>
    public Matrix4x4 Colours
    {
        get
        {
            // Turning about the axis of greys leaves all greys in place.
            var turn = Matrix4x4.CreateFromAxisAngle(Vector3.Normalize(Vector3.One), Hue * Angles.Radians);
            var middle = new Vector3(.5f);
            var contrast = Matrix4x4.CreateScale(new Vector3(Contrast + 1), middle);
            var brightness = Matrix4x4.CreateTranslation(new(Brightness * .5f));
            var grey = new Vector3(.299f, .587f, .114f) * -Saturation;
            var saturation = new Matrix4x4(
                1 + Saturation + grey.X, grey.X, grey.X, 0,
                grey.Y, 1 + Saturation + grey.Y, grey.Y, 0,
                grey.Z, grey.Z, 1 + Saturation + grey.Z, 0,
                0, 0, 0, 1);
            return turn * contrast * brightness * saturation;
        }
    }
}
