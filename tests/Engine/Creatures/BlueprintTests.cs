using Pawstead.Engine;

namespace Pawstead.Tests;

public sealed class BlueprintTests : IDisposable
{
    const string Beast = """
        colour fur 808080
        joint pelvis - 0,.5,-.3
        joint head pelvis 0,.6,.3
        joint ear.R head .1,.7,.3
        part ears
        capsule ear.R fur .1,.7,.3 .05 .1,.8,.3 .01
        part torso
        capsule pelvis fur 0,.5,-.3 .2 0,.5,.2 .2
        """;

    readonly string folder = Directory.CreateTempSubdirectory("blueprints").FullName;

    public void Dispose() => Directory.Delete(folder, true);

    [Fact]
    public void The_left_side_mirrors_the_right_and_parents_come_first()
    {
        var beast = Read(Beast);
        var right = beast.JointIndex("ear.R");
        var left = beast.JointIndex("ear.L");

        Assert.Equal(new(-.1f, .7f, .3f), beast.Joints[left].Position);
        Assert.Equal(left, beast.Twin(right));
        Assert.Equal(beast.JointIndex("head"), beast.Twin(beast.JointIndex("head")));
        Assert.All(beast.Joints.Select((joint, i) => (joint, i)), one => Assert.True(one.joint.Parent < one.i));
    }

    [Fact]
    public void A_variant_changes_only_what_it_names()
    {
        Read(Beast + "\nclip nod 1 s\n  event .5 OnNod\n", "beast");
        var variant = Read("like beast\nscale .5\nscale head 2\nremove part torso\nclip bow 2 s", "variant");

        Assert.Equal(new(0, .25f, -.15f), variant.Joints[0].Position);
        Assert.Equal(.1f, Vector3.Distance(variant.Joints[variant.JointIndex("ear.R")].Position, new(0, .4f, .15f)), 4);
        var ear = Assert.IsType<Capsule>(Assert.Single(variant.Body.Parts));
        Assert.Equal(.05f, ear.FromRadius, 4);
        Assert.Equal([("beast.txt", 9, "clip"), ("beast.txt", 10, "event"), ("variant.txt", 5, "clip")],
            variant.AnimationLines.Select(line => (Path.GetFileName(line.File), line.Number, line.First)));
    }

    [Fact]
    public void What_moves_takes_along_whatever_hangs_on_it()
    {
        var beast = Read(Beast + "\npart frill\nweb fur head>ear.R@.2,.9,.3 pelvis>pelvis@0,.9,0\nmove head 0,.1,.2\nscale ear.R 2");

        Assert.Equal(new(0, .5f, -.3f), beast.Joints[0].Position);
        Assert.Equal(new(.1f, .8f, .5f), beast.Joints[beast.JointIndex("ear.R")].Position);
        Assert.Equal(.8f, beast.Body.Parts.OfType<Capsule>().First().From.Y, 4);
        var frill = Assert.Single(beast.Body.Parts.OfType<Web>());
        Assert.True(Vector3.Distance(frill.Ribs[0][1].At!.Value, new(.3f, 1.2f, .5f)) < 1e-4f);
        Assert.Equal(new(0, .9f, 0), frill.Ribs[1][1].At);
    }

    [Theory]
    [InlineData("jiont tail pelvis 0,1,0", "'jiont' names no line of a blueprint. Did you mean 'joint'?")]
    [InlineData("joint tail pelvsi 0,1,0", "'pelvsi' names no joint. Did you mean 'pelvis'?")]
    [InlineData("joint tail pelvis 0,1", "'0,1' is no point")]
    [InlineData("joint ear.L head .1,1,0", "Only the right half")]
    [InlineData("joint pelvis head 0,1,0", "hangs on 'pelvis' itself")]
    [InlineData("capsule head fru 0,1,0 1 0,2,0 1", "'fru' names no colour. Did you mean 'fur'?")]
    [InlineData("capsule head fur -1,1,0 1 0,2,0 1", "lies at the left")]
    [InlineData("capsule head fur 0,1,0 1 0,2,0", "word 7 is missing")]
    [InlineData("capsule head fur 0,1,0 1 0,2,0 1 flta=.5", "Did you mean 'flat'?")]
    [InlineData("web fur head>ear.R", "two ribs")]
    [InlineData("web fur head>ear.R pelvis>ear.r@.1,1,0", "'ear.r' names no joint. Did you mean 'ear.R'?")]
    [InlineData("legs fore ear eer head pelvis", "'eer.R' names no joint. Did you mean 'ear.R'?")]
    [InlineData("scale NaN", "'NaN' is no number")]
    [InlineData("remove part ear", "Did you mean 'ears'?")]
    [InlineData("like baest", "'baest' names no animal. Did you mean 'beast'?")]
    [InlineData("like beast", "cannot be like itself")]
    public void A_wrong_line_is_named(string line, string problem)
    {
        var fault = Assert.Throws<ContentException>(() => Read(Beast + "\n" + line));
        Assert.Contains("beast.txt", fault.Message);
        Assert.Contains(problem, fault.Message);
        if (line != "like beast") Assert.Contains("line 9", fault.Message);
    }

    Blueprint Read(string text, string name = "beast")
    {
        var file = Path.Combine(folder, name + ".txt");
        File.WriteAllText(file, text);
        return Blueprint.Read(file);
    }
}
