using BitMiracle.LibJpeg.Classic;

namespace Pawstead.Engine;

/// <summary>
/// Pictures as files: reads PNG and JPEG, writes JPEG. A file may come from anybody, so nothing is made room for before its size is
/// known, and whatever is wrong with it, there is just no picture.
/// </summary>
public static class PictureFile
{
    /// <summary>More than any camera takes; four bytes each.</summary>
    public const int MostPoints = 50_000_000;

    /// <summary>None when this is no picture, a broken one, or one with too many points.</summary>
    public static Picture? Read(byte[] file, int mostPoints = MostPoints)
    {
        try
        {
            return PngReader.Knows(file) ? PngReader.Read(file, mostPoints) : file is [0xff, 0xd8, ..] ? ReadJpeg(file, mostPoints) : null;
        }
        // The readers meet bad data in many ways, some deep inside their tables.
        catch (Exception)
        {
            return null;
        }
    }

    /// <summary>JPEG knows no transparency: what shines through becomes dark.</summary>
    public static byte[] ToJpeg(Picture picture)
    {
        using var file = new MemoryStream();
        var writer = new jpeg_compress_struct(new Silent())
        {
            Image_width = picture.Width, Image_height = picture.Height, Input_components = 3, In_color_space = J_COLOR_SPACE.JCS_RGB,
        };
        writer.jpeg_set_defaults();
        writer.jpeg_set_quality(90, true);
        writer.jpeg_stdio_dest(file);
        writer.jpeg_start_compress(true);
        var line = new byte[picture.Width * 3];
        for (var y = 0; y < picture.Height; y++)
        {
            for (var x = 0; x < picture.Width; x++)
            {
                var point = picture.Pixels.AsSpan((y * picture.Width + x) * 4, 4);
                for (var part = 0; part < 3; part++)
                    line[x * 3 + part] = (byte)(point[part] * point[3] / 255);
            }
            writer.jpeg_write_scanlines([line], 1);
        }
        writer.jpeg_finish_compress();
        return file.ToArray();
    }

    static Picture? ReadJpeg(byte[] file, int mostPoints)
    {
        using var stream = new MemoryStream(file);
        var reader = new jpeg_decompress_struct(new Silent());
        reader.jpeg_stdio_src(stream);
        reader.jpeg_read_header(true);
        if ((long)reader.Image_width * reader.Image_height > mostPoints)
            return null;
        var isGrey = reader.Num_components == 1;
        reader.Out_color_space = isGrey ? J_COLOR_SPACE.JCS_GRAYSCALE : J_COLOR_SPACE.JCS_RGB;
        reader.jpeg_start_decompress();
        var (width, height) = (reader.Output_width, reader.Output_height);
        var (points, line) = (new byte[width * height * 4], new byte[width * 3]);
        for (var y = 0; y < height; y++)
        {
            reader.jpeg_read_scanlines([line], 1);
            for (var x = 0; x < width; x++)
            {
                var point = points.AsSpan((y * width + x) * 4, 4);
                (point[0], point[1], point[2]) = isGrey ? (line[x], line[x], line[x]) : (line[x * 3], line[x * 3 + 1], line[x * 3 + 2]);
                point[3] = 255;
            }
        }
        return new(width, height, points);
    }

    /// <summary>Small faults of a file are nothing to write to the console about.</summary>
    sealed class Silent : jpeg_error_mgr
    {
        public override void output_message() { }
    }
}
