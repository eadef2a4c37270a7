/*
 * Checks that WireWriter and WireReader agree: what the one writes, the other reads back, a value
 * cut short sets Failed, and random bytes lead to no exception. Each test makes its own writers
 * and readers, so no state passes between them. The random input comes from fixed seeds, so a
 * failure can be repeated.
 */
using Pawstead.Online;

namespace Pawstead.Tests;

public class WireTests
{
    public static TheoryData<string, Value> Values => new()
    {
        { "nothing", default },
        { "truth", true },
        { "byte", (byte)200 },
        { "int", int.MinValue },
        { "long", long.MaxValue },
        { "float", -0.1f },
        { "double", Math.PI },
        { "text", "Wölfe ☏ 늑대" },
        { "vector", new Vector3(1, -2, 3.5f) },
        { "bytes", new byte[] { 0, 255 } },
        { "ints", new[] { -1, 0, 70000 } },
        { "list", new Value[] { 1, "two", new Value[] { 3f, default } } },
    };

    [Theory, MemberData(nameof(Values))]
    public void A_value_arrives_as_what_it_was(string kind, Value value)
    {
        var writer = new WireWriter();
        writer.Value(value);
        // The extra byte shows that the reader takes exactly the value's own bytes: with one too
        // few or too many, 77 would not come next as the last byte.
        writer.Byte(77);
        var reader = new WireReader(writer.Written);
        Assert.Equal(value, reader.Value());
        Assert.True(reader.Byte() == 77 && reader.Complete, kind);

        // Cut short anywhere, it is noticed.
        for (var length = 0; length < writer.Length - 1; length++)
        {
            // Length counts the 77 as well, so the longest cut still lacks the last byte of the
            // value.
            var cut = new WireReader(writer.Written[..length]);
            cut.Value();
            Assert.True(cut.Failed, $"{kind} cut to {length} bytes");
        }
    }

    [Fact]
    public void A_rotation_keeps_its_direction_and_its_bytes()
    {
        var luck = new Random(3);
        float Real() => luck.NextSingle() * 2 - 1;
        var turns = Enumerable.Range(0, 5000).Select(_ => Quaternion.Normalize(new(Real(), Real(), Real(), Real())))
            .Concat(Enumerable.Range(-4, 9).Select(quarter => Quaternion.CreateFromAxisAngle(Vector3.UnitY, quarter * MathF.PI / 2)));
        var changed = 0;
        foreach (var turn in turns)
        {
            var (first, second) = (new WireWriter(), new WireWriter());
            first.Rotation(turn);
            var read = new WireReader(first.Written).Rotation();
            Assert.InRange(Vector3.Distance(Vector3.Transform(Vector3.One, turn), Vector3.Transform(Vector3.One, read)), 0, 0.0005f);
            // Writing the read rotation again should give the same bytes, or a rotation passed on
            // repeatedly could drift.
            second.Rotation(read);
            changed += first.Written.SequenceEqual(second.Written) ? 0 : 1;
        }
        Assert.InRange(changed, 0, 5); // of 5009
    }

    [Fact]
    public void Nonsense_is_refused_without_a_throw_or_much_memory()
    {
        var luck = new Random(6);
        var nonsense = new byte[60];
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100_000; i++)
        {
            luck.NextBytes(nonsense);
            nonsense[0] = (byte)luck.Next(16); // mostly a known kind
            if (i % 2 == 0)
                nonsense[1] = 255; // mostly a great length
            new WireReader(nonsense).Value();
        }
        // The count covers this thread alone, so tests running beside it don't disturb it. The
        // bound is an average of 500 bytes per read.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 100_000 * 500);
    }
}
