/*
 * Feeds picture files to PictureFile.Read and checks the points that come back, or that null does.
 * The same small picture in several kinds of file serves the tests for reading, for damage and for
 * a false size; the last test makes its own picture and sends it through scaling and JPEG.
 */
using System.Buffers.Binary;
using Pawstead.Engine;

namespace Pawstead.Tests;

/// <summary>Pictures that somebody hands in: good ones are read, all others refused.</summary>
public class PictureFiles
{
    /// <summary>White, 5 x 3, with black points at 0,0 and 3,1 and 4,2.</summary>
    public static TheoryData<string, string> Files => new()
    {
        { "colours", "iVBORw0KGgoAAAANSUhEUgAAAAUAAAADCAIAAADUVFKvAAAAIElEQVQI12NkYGD4//8/AwwwwTmMjIwMDAyMyJKMjIwABP8JAsfeZgUAAAAASUVORK5CYII=" },
        { "interlaced", "iVBORw0KGgoAAAANSUhEUgAAAAUAAAADCAIAAAGjU2I5AAAAI0lEQVQI10XHwQnAMADEMF3339l5hJKHEQbVX4VdPrzDtuoAZVYU809onTsAAAAASUVORK5CYII=" },
        { "palette", "iVBORw0KGgoAAAANSUhEUgAAAAUAAAADCAMAAABs6DXKAAAABlBMVEUAAAD///+l2Z/dAAAAEElEQVQI12NgYAQCBjCGMAEAfwANRRuZVwAAAABJRU5ErkJggg==" },
        { "one bit", "iVBORw0KGgoAAAANSUhEUgAAAAUAAAADAQAAAABzTfhVAAAADklEQVQI12OoYHjB8AEABgYCUfCeB9oAAAAASUVORK5CYII=" },
        { "grey and alpha", "iVBORw0KGgoAAAANSUhEUgAAAAUAAAADCAQAAADxPw1zAAAAHElEQVQI12Nk+P+fAQKYIAxGBgYGJojIfwZGBgBWPwQEtRq1iQAAAABJRU5ErkJggg==" },
        { "sixteen bits", "iVBORw0KGgoAAAANSUhEUgAAAAUAAAADEAYAAAALphm7AAAAJUlEQVQI13WMsQ0AAAiDwP9/1kUTlzIDAkAvRCoJqvrEdLjBBQOp8xP+LiDz5gAAAABJRU5ErkJggg==" },
        { "jpeg", "/9j/4AAQSkZJRgABAQAAAQABAAD/2wBDAAEBAQEBAQEBAQEBAQEBAQEBAQEBAQEBAQEBAQEBAQEBAQEBAQEBAQEBAQEBAQEBAQEBAQEBAQEBAQEBAQEBAQH/wAALCAADAAUBAREA/8QAFAABAAAAAAAAAAAAAAAAAAAACP/EACAQAAICAQMFAAAAAAAAAAAAAAYHBAUIAgMJChYXGBn/2gAIAQEAAD8AXfVAZ65Y8R/z/jcdbW9ZR9or9yK0oAhwFWxerIAJjX4Z20xRACkZgcbLJTdpwnGb002zVYmGXBiOaQoZOLAkH1ar60O//9k=" },
    };

    [Theory, MemberData(nameof(Files))]
    public void A_picture_is_read_from_every_kind_of_file(string kind, string content)
    {
        var file = Convert.FromBase64String(content);
        var picture = PictureFile.Read(file)!;
        // The kind stands on both sides only so that a failure names the file.
        Assert.Equal((kind, 5, 3), (kind, picture.Width, picture.Height));
        // Points run row by row, four bytes each. Index 8 is 1 * 5 + 3, the point at 3,1, and 14
        // is 2 * 5 + 4, the point at 4,2.
        for (var i = 0; i < 15; i++)
            Assert.Equal(i is 0 or 8 or 14 ? [0, 0, 0, 255] : [255, 255, 255, 255], picture.Pixels[(i * 4)..(i * 4 + 4)]);
        // The picture has 15 points, so a limit of 14 is the largest that must refuse it.
        Assert.Null(PictureFile.Read(file, mostPoints: 14));
    }

    [Theory, MemberData(nameof(Files))]
    public void A_broken_file_does_no_harm(string kind, string content)
    {
        var file = Convert.FromBase64String(content);
        for (var i = 0; i < file.Length; i++)
        {
            var changed = file.ToArray();
            // Flipping bits with a mask that isn't zero makes every byte differ from what it was,
            // whatever its value.
            changed[i] ^= 0x55;
            // A changed file may still be read or may give null; the result is dropped because the
            // only demand is that nothing is thrown.
            _ = PictureFile.Read(changed, 1000);
            // The longest piece tried lacks five bytes. A cut within the last four isn't held to
            // give null, and neither is a shortened JPEG.
            if (kind != "jpeg" && i < file.Length - 4)
                Assert.Null(PictureFile.Read(file[..i]));
        }
    }

    [Fact]
    public void A_small_file_cannot_claim_a_lot_of_memory()
    {
        var file = Convert.FromBase64String((string)Files.First()[1]);
        // A PNG keeps its width at byte 16 and its height at byte 20, high byte first. At four
        // bytes a point this claims 14.4 billion bytes, while the test allows about one million.
        BinaryPrimitives.WriteInt32BigEndian(file.AsSpan(16), 60_000);
        BinaryPrimitives.WriteInt32BigEndian(file.AsSpan(20), 60_000);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Assert.Null(PictureFile.Read(file));
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 1 << 20);
    }

    [Fact]
    public void A_picture_keeps_its_colours_when_it_is_made_small_and_stored()
    {
        var large = new byte[100 * 60 * 4];
        // i / 4 % 100 is the column, so the left half gets red 200 and the right half red 20; the
        // other channels are the same throughout.
        for (var i = 0; i < large.Length; i += 4)
            new byte[] { (byte)(i / 4 % 100 < 50 ? 200 : 20), 50, 100, 255 }.CopyTo(large, i);
        var mark = PictureFile.Read(PictureFile.ToJpeg(new Picture(100, 60, large).Scaled(32, 32)))!;
        Assert.Equal((32, 32), (mark.Width, mark.Height));
        // Columns 5 and 26 of 32 lie well to either side of the middle. Ten steps of room allow
        // for what scaling and JPEG change.
        Assert.InRange(mark.Pixels[(5 * 32 + 5) * 4], 190, 210);
        Assert.InRange(mark.Pixels[(5 * 32 + 26) * 4], 10, 30);
    }
}
