namespace Pawstead.Online;

/// <summary>
/// A rotation in six bytes: its three smaller components with 15 bits each and the place of the largest.
/// The worst error is some hundredths of a degree.
/// </summary>
static class PackedRotation
{
    const int Steps = 32767;
    const float Range = 0.70710678f; // no component but the largest can exceed this

    public static void Write(WireWriter writer, Quaternion rotation)
    {
        var length = rotation.Length();
        if (!float.IsFinite(length) || length < 1e-6f)
            rotation = Quaternion.Identity;
        else
            rotation *= 1 / length;

        // The first component that is about as large as any: two equal ones (a quarter turn) always give the same bytes.
        var greatest = MathF.Max(MathF.Max(MathF.Abs(rotation.X), MathF.Abs(rotation.Y)),
            MathF.Max(MathF.Abs(rotation.Z), MathF.Abs(rotation.W)));
        var largest = 0;
        while (MathF.Abs(rotation[largest]) < greatest - 0.001f)
            largest++;

        var sign = rotation[largest] < 0 ? -1 : 1;
        var packed = (ulong)largest;
        for (var i = 0; i < 4; i++)
            if (i != largest)
            {
                var part = Math.Clamp(rotation[i] * sign / Range, -1, 1);
                packed = packed << 15 | (ulong)MathF.Round((part + 1) / 2 * (Steps - 1)); // an even number of steps, so that 0 stays 0
            }
        writer.UInt((uint)packed);
        writer.UShort((ushort)(packed >> 32));
    }

    public static Quaternion Read(ref WireReader reader)
    {
        var packed = reader.UInt() | (ulong)reader.UShort() << 32;
        var largest = (int)(packed >> 45);
        if (largest > 3)
            reader.Fail();
        if (reader.Failed)
            return Quaternion.Identity;

        var rotation = new Quaternion();
        var shift = 30;
        for (var i = 0; i < 4; i++)
            if (i != largest)
            {
                rotation[i] = ((packed >> shift & Steps) * 2f / (Steps - 1) - 1) * Range;
                shift -= 15;
            }
        rotation[largest] = MathF.Sqrt(MathF.Max(0, 1 - rotation.LengthSquared()));
        return Quaternion.Normalize(rotation);
    }
}
