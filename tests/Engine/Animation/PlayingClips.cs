using Pawstead.Engine;

namespace Pawstead.Tests;

public sealed class PlayingClips : IDisposable
{
    const string Beast = """
        parameter speed attack eat fall dig
        parameter blow ends OnEnd
        clip nibble 1 s event 0 OnStart event .5 OnBite 7
          key .5 neck 40
        clip kick .5 s event .2 OnKick left event .2 OnKick right event 1 OnKicked
        clip burrow 1 s event .5 OnDig
        clip shake 1 s event 0 OnShake event .95 OnClean
        clip rise 1 s event .5 OnRise
        clip tumble 1 s
        clip still 1 s
        state "Idle" clip still
        state "Walk" when speed > .1
        state "Eat" clip nibble tag Eating when eat = 1 and speed < .1
        state "Dig" clip burrow out shake tag Digging when dig
        state "Kick" clip kick tag Attacks when attack = 2 leave at end
        state "Fall" clip tumble when fall cuts
        state "Stand Up" clip rise tag "Stand Up" leave at end
        """;

    readonly string folder = Directory.CreateTempSubdirectory("clips").FullName;
    readonly World world = new();
    readonly Animator animator;
    readonly Skeleton skeleton;
    readonly Ear ear;

    public PlayingClips()
    {
        (skeleton, animator, ear) = Make(Beast);
        world.Tick();
    }

    public void Dispose()
    {
        world.Dispose();
        Directory.Delete(folder, true);
    }

    sealed class Ear : Component
    {
        public readonly List<string> Heard = [];
        public Action<string>? Answer;

        [ByName] void OnStart() => Hear("start");
        [ByName] void OnBite(int kind) => Hear($"bite {kind}");
        [ByName] void OnKick(string side) => Hear(side);
        [ByName] void OnKicked() => Hear("kicked");
        [ByName] void OnDig() => Hear("dig");
        [ByName] void OnShake() => Hear("shake");
        [ByName] void OnClean() => Hear("clean");
        [ByName] void OnRise() => Hear("rise");

        void Hear(string what)
        {
            Heard.Add(what);
            Answer?.Invoke(what);
        }
    }

    [Theory]
    [InlineData(1, 2.2f, "start, bite 7, start, bite 7, start")]
    [InlineData(100, .0334f, "start, bite 7, start, bite 7, start, bite 7, start")]
    public void Each_event_passes_once_in_every_loop(float speed, float seconds, string heard)
    {
        animator.Set("eat", 1);
        animator.Speed = speed;
        world.Run(seconds);
        Assert.Equal(heard, string.Join(", ", ear.Heard));
    }

    [Fact]
    public void A_clip_that_is_like_another_may_tell_its_events_anew()
    {
        var (_, other, twin) = Make(Beast + """

            clip poke 1 s like nibble event .2 OnBite 2
            state "Poke" clip poke when attack = 3 leave at end
            """);
        world.Tick();
        other.Set("attack", 3);
        world.Run(.8f);
        Assert.Equal(["bite 2"], twin.Heard);
    }

    [Fact]
    public void An_event_at_the_very_end_still_belongs_to_its_clip()
    {
        animator.Set("attack", 2);
        var states = new List<string>();
        ear.Answer = _ => states.Add(animator.StateName);
        world.Run(.2f);
        animator.Set("attack", 0);
        world.Run(1);
        Assert.Equal(["left", "right", "kicked"], ear.Heard);
        Assert.Equal(["Kick", "Kick", "Kick"], states);
        Assert.Equal("Idle", animator.StateName);
    }

    [Theory]
    [InlineData("call")]
    [InlineData("freeze")]
    [InlineData("limp")]
    [InlineData("off")]
    [InlineData("remove")]
    public void A_clip_that_is_cut_off_raises_nothing_more(string how)
    {
        ear.Answer = what =>
        {
            if (what != "left")
                return;
            switch (how)
            {
                case "call": animator.CrossFade("Stand Up", 0); break;
                case "freeze": animator.Speed = 0; break;
                case "limp": animator.IsLimp = true; break;
                case "off": animator.Enabled = false; break;
                case "remove": animator.Object.RemoveNow(); break;
            }
        };
        animator.Set("attack", 2);
        world.Run(.4f);
        Assert.Equal(["left"], ear.Heard);
    }

    // Each step sets parameters, runs for some tenths of a second and names the state and tag that then play.
    [Theory]
    [InlineData("speed=1 1 Walk, eat=1 1 Walk, speed=0 1 Eat/Eating")]
    [InlineData("eat=1 3 Eat/Eating, eat=0 1 Eat/Eating, eat=0 5 Idle")] // gets up in its own time
    [InlineData("eat=1 3 Eat/Eating, eat=0 1 Eat/Eating, eat=1 5 Eat/Eating")]
    [InlineData("attack=2 1 Kick/Attacks, attack=0 2 Kick/Attacks, speed=1 3 Walk")] // a blow plays to its end
    [InlineData("attack=2 6 Kick/Attacks, attack=0 5 Idle")] // still wanted, it starts again
    [InlineData("attack=2 1 Kick/Attacks, fall=1 1 Fall, fall=0 5 Kick/Attacks")] // only a fall cuts it
    [InlineData("eat=1 5 Eat/Eating, attack=2 1 Kick/Attacks")] // a blow does not wait for getting up
    [InlineData("dig=1 5 Dig/Digging, dig=0 5 Dig/Digging, attack=2 2 Dig/Digging, dig=0 5 Kick/Attacks")] // if that is no clip
    public void States_follow_their_parameters(string script)
    {
        foreach (var step in script.Split(", "))
        {
            var words = step.Split(' ');
            var parameter = words[0].Split('=');
            animator.Set(parameter[0], int.Parse(parameter[1]));
            world.Run(int.Parse(words[1]) / 10f);
            Assert.Equal(words[2], animator.StateName + (animator.StateTag == "" ? "" : "/" + animator.StateTag));
        }
    }

    [Fact]
    public void A_called_state_plays_at_once_and_to_its_end()
    {
        animator.Set("eat", 1);
        animator.CrossFade("Stand Up", 0);
        Assert.Equal("Stand Up", animator.StateName);
        animator.Set("fall", 1);
        world.Run(.9f);
        Assert.Equal("Stand Up", animator.StateTag);
        world.Run(.2f);
        Assert.Equal("Fall", animator.StateName);
    }

    [Fact]
    public void A_copy_waits_for_its_owner_before_it_strikes_again()
    {
        animator.RestartWait = .2f;
        animator.Set("attack", 2);
        world.Run(.65f);
        animator.Set("attack", 0);
        world.Run(1);
        Assert.Equal(["left", "right", "kicked"], ear.Heard);
    }

    [Fact]
    public void Events_go_on_for_a_body_that_nobody_sees()
    {
        animator.Posing = false;
        animator.Set("eat", 1);
        world.Run(.6f);
        Assert.Equal(["start", "bite 7"], ear.Heard);
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(0, true)]
    [InlineData(1, false)]
    public void Joints_get_their_pose_back_each_tick(float speed, bool posing)
    {
        world.Run(1);
        (animator.Speed, animator.Posing) = (speed, posing);
        var head = skeleton.Joint("head");
        for (var tick = 0; tick < 30; tick++)
        {
            world.Tick();
            Assert.InRange(Angles.YawOf(Vector3.Transform(Vector3.UnitZ, skeleton.Rotations[head])), -5, 5);
            skeleton.Turn(head, Angles.Turn(30));
        }
    }

    [Fact]
    public void Events_that_nobody_hears_are_found()
    {
        var unheard = Movement.Of(skeleton.Blueprint).Unheard([typeof(Skeleton), typeof(Ear)]);
        Assert.Empty(unheard);
        unheard = Movement.Of(Make(Beast + "\nclip kick event .3 OnKcik event .4 OnBite left event .5 OnBite 3").Item1.Blueprint)
            .Unheard([typeof(Skeleton), typeof(Ear)]);
        Assert.Equal(["OnKcik", "OnBite"], unheard.Select(static one => one.Method));
    }

    [Theory]
    [InlineData("state \"Hop\" clip nibbel when speed > 1", "'nibbel' names no clip. Did you mean 'nibble'?")]
    [InlineData("state \"Eat\" clip nibble when aet = 1", "'aet' names no parameter. Did you mean 'eat'?")]
    [InlineData("clip hop 1 s\n  key .5 nekc 3", "'nekc' names no part of a pose. Did you mean 'neck'?")]
    [InlineData("clip hop 1 s\n  key 5 neck 3", "'5' is no share of the length")]
    [InlineData("clip hop 0 s", "A clip lasts some time")]
    [InlineData("state \"Hop\" clip nibble", "\"Hop\" can never end")]
    [InlineData("state \"Hop\" clip nibble when blow = 1 leave at end", "The game waits for OnEnd")]
    [InlineData("state \"Idle\" clip nibble when eat", "is the first state")]
    public void A_wrong_line_is_named(string line, string problem)
    {
        var fault = Assert.Throws<ContentException>(() => Make(Beast + "\n" + line));
        Assert.Contains("beast.txt, line", fault.Message);
        Assert.Contains(problem, fault.Message);
    }

    (Skeleton, Animator, Ear) Make(string movement)
    {
        var file = Path.Combine(folder, "beast.txt");
        File.WriteAllText(file, File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "content/creatures/wolf.txt")) + "\n" + movement);
        var beast = world.Make("Beast");
        var joints = beast.Add<Skeleton>();
        joints.Blueprint = Blueprint.Read(file);
        return (joints, beast.Add<Animator>(), beast.Add<Ear>());
    }
}
