namespace Pawstead.Engine;

/// <summary>
/// Reads how an animal moves: content/creatures/motion/deer.txt for the deer, and for the animals that are like it and have no
/// text of their own. Lines about movement in the blueprint come after it. Later lines replace earlier ones of the same name:
/// <code>
/// like hoofed                                   all that hoofed.txt says
/// parameter speed eating                        what the game sets to choose a state
/// parameter attack ends OnAttackEnd             and the event by which the game learns that it is over
/// pose sit hips -.7 neck -20                    part of a pose by name; the names stand at Pose
/// gait trot 3 m/s .5 s feet 0 .5 .5 0 duty .45  when fore left, fore right, hind left, hind right land; further figures:
///   key 0 neck 12                               from 2 (m/s) or called (by a state only), lift .2 fold 60 bob .03 flex 20 roll 2
///   event fore.L OnFootStep 1                   track .8; see GaitFigures
/// clip butt 1 s                                 starts standing unless there is a key at 0, and ends as it starts unless there
///   key .3 sit .5 neck 30                       is one at 1; here half of the pose, then single parts
///   event .45 OnAttack 1                        at a share of the length, with a number, a text or nothing
/// clip far 2 s like butt                        the same keys and events; with mirror the other way round
/// clip butt event .1 OnGrunt                    a clip or gait without its figures goes on with what is known of it
/// state "Butt" clip butt tag Attacks when attack = 2 and speed &lt; 1 leave at end
/// layer "Mask Layer" neck head jaw              these parts of the body can do something of their own meanwhile:
/// state "Snap" on "Mask Layer" clip snap when attack = 9 leave at end
/// </code>
/// Joints that no rule moves (wings, arms, flippers, fins) are led by name in three figures, degrees raised, swept back and twisted:
/// <c>wing1 42,6,-6</c> for both sides, <c>wing1.L 42,6,-6</c> for one. On two legs a gait has two landings: <c>feet 0 .5</c>.
/// Of the states whose conditions hold the last one plays. A state may also say: <c>cuts</c> (does not wait for another to end),
/// <c>in CLIP</c>, <c>out CLIP</c>, <c>gait NAME</c>, and <c>enter .4 leave .4</c> for the seconds in which the body comes and goes.
/// Several clips take turns. <c>then "NAME"</c> names what comes after the end, a state that <c>follows</c> comes only so.
/// A state without <c>when</c> is entered by its name.
/// </summary>
sealed partial class MovementReader(Blueprint blueprint)
{
    static readonly string[] SectionWords = ["clip", "gait", "state", "pose", "parameter", "like", "layer"];
    static readonly Clip Still = new("still", 1, [(0, default), (1, default)], []);

    readonly Anatomy anatomy = new(blueprint);
    readonly Dictionary<string, Pose> poses = [];
    readonly Dictionary<string, Draft> clips = [];
    readonly Dictionary<string, (float From, GaitFigures Figures, Draft Posture)> gaits = [];
    readonly Dictionary<string, int> parameters = [];
    readonly Dictionary<string, string> endEvents = [];
    readonly Dictionary<string, int[]> layers = [];

    // In the order of their first line, read when everything that they name is known.
    readonly List<(string Name, ContentLine Line)> states = [];

    /// <param name="text">The name of a text, or nothing for that of the animal.</param>
    public Movement Read(string text)
    {
        var own = blueprint.Files.Select(TextOf);
        if (text != "")
            ReadFile(Path.Combine(Path.GetDirectoryName(own.First())!, text + ".txt"));
        else if (own.FirstOrDefault(File.Exists) is { } file)
            ReadFile(file);
        ReadLines(blueprint.AnimationLines);

        var made = clips.ToDictionary(static clip => clip.Key, static clip => clip.Value.Make(clip.Key));
        List<Gait> ready = [.. gaits.OrderBy(static gait => gait.Value.From)
            .Select(static gait => new Gait(gait.Key, gait.Value.From, gait.Value.Figures, gait.Value.Posture.Make(gait.Key)))];
        List<MotionState> every = [.. states.Select(state => ReadState(state.Line, made, ready))];
        var all = every.Where(static state => state.Layer == null).ToList();
        if (all.Count == 0)
            all.Add(new("Idle", [Still]));
        return new(anatomy, parameters, all, ready)
        {
            Layers = [.. layers.Select(
                layer => new MotionLayer(layer.Key, layer.Value, [.. every.Where(state => state.Layer == layer.Key)]))],
        };
    }

    void ReadLines(IEnumerable<ContentLine> lines)
    {
        Draft? open = null;
        foreach (var line in lines)
        {
            if (line.First is "key" or "event")
            {
                ReadMoment(line, 0, open ?? throw line.Error($"'{line.First}' belongs below a clip or gait."));
                continue;
            }
            open = null;
            switch (line.First)
            {
                case "like": ReadLike(line); break;
                case "parameter": ReadParameters(line); break;
                case "pose": poses[line.Word(1)] = ReadPose(line, 2); break;
                case "clip": open = ReadClip(line); break;
                case "gait": open = ReadGait(line); break;
                case "state": AddState(line); break;
                case "layer": ReadLayer(line); break;
                default: throw line.UnknownName(line.First, "line about movement", SectionWords);
            }
        }
    }

    static string TextOf(string blueprint) => Path.Combine(Path.GetDirectoryName(blueprint)!, "motion", Path.GetFileName(blueprint));

    void ReadLike(ContentLine line)
    {
        var folder = Path.GetDirectoryName(line.File)!;
        var file = Path.Combine(folder, line.Word(1) + ".txt");
        if (!File.Exists(file))
            throw line.UnknownName(line.Word(1), "movement", Directory.GetFiles(folder, "*.txt").Select(Path.GetFileNameWithoutExtension)!);
        ReadFile(file);
    }

    void ReadFile(string file) => ReadLines(ContentLine.Read(file, File.ReadAllText(file)));

    void ReadParameters(ContentLine line)
    {
        for (var i = 1; i < line.Words.Length; i++)
        {
            if (line.Word(i) == "ends")
                endEvents[line.Word(i - 1)] = line.Word(++i);
            else
                parameters.TryAdd(line.Word(i), parameters.Count);
        }
    }

    Draft ReadClip(ContentLine line)
    {
        var name = line.Word(1);
        var isNew = IsNumber(line.Word(2));
        var clip = isNew ? new() { Seconds = line.Real(2) } : Known(clips, line, 1).Copy();
        if (clip.Seconds <= 0)
            throw line.Error("A clip lasts some time.");
        for (var i = isNew ? 3 : 2; i < line.Words.Length; i++)
        {
            switch (line.Word(i))
            {
                case "s": break;
                case "like":
                    clip = Known(clips, line, ++i).Copy(clip.Seconds);
                    // What happens in it is told anew, or it would hit twice.
                    if (line.Words.Contains("event"))
                        clip.Events.Clear();
                    break;
                case "mirror": clip.Mirror(); break;
                case "event": i = ReadMoment(line, i, clip) - 1; break;
                default: throw line.UnknownName(line.Word(i), "part of a clip", ["like", "mirror", "event"]);
            }
        }
        return clips[name] = clip;
    }

    /// <summary>A key or an event. Gives the place of the next word.</summary>
    int ReadMoment(ContentLine line, int at, Draft clip)
    {
        var moment = clip.Moments.TryGetValue(line.Word(at + 1), out var landing) ? landing : line.Real(at + 1);
        if (moment is < 0 or > 1)
            throw line.Error($"'{line.Word(at + 1)}' is no share of the length.");
        if (line.Word(at) == "key")
        {
            clip.Keys.RemoveAll(key => key.At == moment);
            clip.Keys.Add((moment, ReadPose(line, at + 2)));
            return line.Words.Length;
        }
        var next = at + 3;
        var argument = next < line.Words.Length && line.Word(next) != "event" ? line.Word(next++) : null;
        clip.Events.Add(int.TryParse(argument, out var number)
            ? new(moment, line.Word(at + 2), number)
            : new(moment, line.Word(at + 2), null, argument));
        return next;
    }

    Pose ReadPose(ContentLine line, int at)
    {
        var pose = default(Pose);
        while (at < line.Words.Length)
        {
            var name = line.Word(at++);
            if (poses.TryGetValue(name, out var other))
            {
                var share = at < line.Words.Length && IsNumber(line.Word(at)) ? line.Real(at++) : 1;
                for (var i = 0; i < Pose.Count; i++)
                    pose.Values[i] += other.Values[i] * share;
            }
            else if (TurnsOf(name) is { Length: > 0 } turns)
            {
                var turn = line.ToPoint(line.Word(at++));
                foreach (var first in turns)
                    (pose.Values[first], pose.Values[first + 1], pose.Values[first + 2]) = (turn.X, turn.Y, turn.Z);
            }
            else if (!PoseNames.Set(ref pose, name, line.Real(at++)))
                throw line.UnknownName(name, "part of a pose", PoseNames.All.Concat(poses.Keys));
        }
        return pose;
    }

    /// <summary>Where the turns of a joint stand that clips lead: "wing1" for both sides, "wing1.L" for one.</summary>
    int[] TurnsOf(string name)
    {
        var right = name.EndsWith(".L") ? Blueprint.TwinName(name) : name;
        var joint = Math.Max(blueprint.JointIndex(right), blueprint.JointIndex(right + ".R"));
        if (joint < 0 || anatomy.Lead(joint) is not (>= 0 and var place))
            return [];
        var first = PoseNames.FirstLed + place;
        return name.EndsWith(".L") ? [first + 3] : name.EndsWith(".R") ? [first] : [first, first + 3];
    }

    static bool IsNumber(string word) => char.IsAsciiDigit(word.TrimStart('-', '.').FirstOrDefault());

    static T Known<T>(Dictionary<string, T> all, ContentLine line, int word) =>
        all.TryGetValue(line.Word(word), out var known) ? known : throw line.UnknownName(line.Word(word), line.First, all.Keys);

    /// <summary>A clip while its lines are read.</summary>
    sealed class Draft
    {
        public float Seconds;
        public List<(float At, Pose Pose)> Keys = [];
        public List<ClipEvent> Events = [];

        /// <summary>Names that stand for a moment.</summary>
        public Dictionary<string, float> Moments = [];

        public Draft Copy(float? seconds = null) =>
            new() { Seconds = seconds ?? Seconds, Keys = [.. Keys], Events = [.. Events], Moments = Moments };

        public void Mirror() => Keys = [.. Keys.Select(static key => (key.At, PoseNames.Mirrored(key.Pose)))];

        public Clip Make(string name)
        {
            List<(float At, Pose Pose)> keys = [.. Keys.OrderBy(static key => key.At)];
            if (keys.Count == 0 || keys[0].At > 0)
                keys.Insert(0, (0, default));
            if (keys[^1].At < 1)
                keys.Add((1, keys[0].Pose));
            return new(name, Seconds, keys, Events);
        }
    }
}
