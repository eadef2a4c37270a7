using Pawstead.Engine;

namespace Pawstead.Tests;

public class LifeOfObjects
{
    sealed class Diary : Component
    {
        public readonly List<string> Lines = [];
        public int Value;

        protected override void Wake() => Lines.Add("wake");
        protected override void Begin() => Lines.Add($"begin {Value}");
        protected override void Step(float dt) => Lines.Add("step");
        protected override void LateStep(float dt) => Lines.Add("late");
        protected override void Ended() => Lines.Add("end");

        [ByName] void Damage(float amount) => Lines.Add($"damage {amount}");
        [ByName] void Howl() => Lines.Add("howl");
        public void Hidden() => Lines.Add("reached");

        public Routine Wait_Twice() => Start(Twice());
        public void Stop_Waiting() => Stop(nameof(Twice));

        IEnumerator<float> Twice()
        {
            Lines.Add("first");
            yield return .5f;
            Lines.Add("second");
            yield return 0;
            Lines.Add("third");
        }
    }

    static World World_With_Diary(out Diary diary)
    {
        var content = new Content();
        content.Add<Diary>("Diary", _ => { });
        var world = new World(content);
        diary = world.Spawn<Diary>();
        return world;
    }

    [Fact]
    public void The_creator_sets_values_between_waking_and_beginning()
    {
        var world = World_With_Diary(out var diary);
        diary.Value = 7;
        world.Tick();
        diary.Object.Remove();
        Assert.Same(diary, world.Find<Diary>());
        world.Tick();
        Assert.Null(world.Find<Diary>());
        Assert.Null(new Link<Diary>(diary).Target);
        Assert.Equal(["wake", "begin 7", "step", "late", "step", "late", "end"], diary.Lines);
    }

    [Fact]
    public void What_is_switched_off_at_birth_begins_when_it_is_first_switched_on()
    {
        var world = World_With_Diary(out var diary);
        diary.Enabled = false;
        world.Tick();
        diary.Object.Send("Damage", 2f);
        diary.Enabled = true;
        world.Tick();
        diary.Object.Active = false;
        diary.Object.Send("Damage", 3f);
        world.Tick();
        diary.Object.Active = true;
        world.Tick();
        Assert.Equal(["wake", "damage 2", "begin 0", "step", "late", "step", "late"], diary.Lines);
    }

    [Fact]
    public void Messages_reach_only_marked_methods_and_tell_of_missing_ones()
    {
        var world = World_With_Diary(out var diary);
        var log = new List<string>();
        world.Log.Written += log.Add;
        diary.Object.Send("Howl", 5);
        diary.Object.Send("Damage", "much");
        diary.Object.Send("Hidden");
        Assert.Empty(log);
        diary.Object.Send("Hidden", Receiver.Required);
        Assert.Single(log);
        Assert.Equal(["wake", "howl"], diary.Lines);
    }

    [Fact]
    public void Routines_wait_game_time_and_stop_by_name()
    {
        var world = World_With_Diary(out var diary);
        diary.Enabled = false;
        var routine = diary.Wait_Twice();
        world.Run(.45f);
        Assert.Equal("first", diary.Lines[^1]);
        diary.Object.Active = false;
        world.Run(1);
        Assert.Equal("first", diary.Lines[^1]);
        diary.Object.Active = true;
        world.Run(.1f);
        Assert.Equal("third", diary.Lines[^1]);
        Assert.True(routine.IsOver);

        diary.Lines.Clear();
        diary.Wait_Twice();
        diary.Wait_Twice();
        diary.Stop_Waiting();
        world.Run(1);
        Assert.Equal(["first", "first"], diary.Lines);
    }

    [Fact]
    public void A_child_keeps_its_place_in_the_world_when_it_is_taken_along()
    {
        using var world = new World();
        var wolf = world.Make("Wolf");
        wolf.Position = new(3, 0, 4);
        wolf.Yaw = 90;
        wolf.Scale = 2;
        var pup = world.Make("Pup");
        pup.Position = new(5, 1, 4);
        pup.TakeAlong(wolf);
        Assert.Equal(0, Vector3.Distance(new(0, .5f, 1), pup.LocalPosition), 4);
        Assert.Equal(0, Vector3.Distance(new(5, 1, 4), pup.Position), 4);
        Assert.Equal(90, wolf.Yaw, 3);
        Assert.Equal(0, Vector3.Distance(new(0, 0, -1), wolf.Right), 4);
    }

    [Fact]
    public void The_old_scene_has_ended_before_the_new_one_wakes()
    {
        var content = new Content();
        content.Add<Diary>("Diary", _ => { });
        var order = new List<string>();
        content.Add(new Stage("Snow", world => order.Add($"snow {world.Objects.Count}")));
        content.Add(new Stage("Home", world => { order.Add($"home {world.Objects.Count}"); world.Spawn("Diary"); world.Spawn("Diary"); }));
        using var world = new World(content);
        world.Load("Home");
        world.Tick();
        world.Keep(world.Find<Diary>()!.Object);
        world.Load("Home");
        world.Load("Snow");
        world.Tick();
        Assert.Equal(["home 0", "snow 1"], order);
        Assert.Throws<ContentException>(() => world.Load("Nowhere"));
    }

    [Fact]
    public void Neighbouring_seeds_throw_differently()
    {
        var (first, second) = (Throws(1), Throws(2));
        Assert.Equal(first, Throws(1));
        Assert.Empty(first.Intersect(second));

        static int[] Throws(ulong seed)
        {
            var dice = new Dice(seed);
            return [.. Enumerable.Range(0, 100).Select(_ => dice.Whole(0, int.MaxValue))];
        }
    }
}
