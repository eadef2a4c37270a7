namespace Pawstead.Engine;

/// <summary>Gaits and states, which tie clips to the game.</summary>
sealed partial class MovementReader
{
    static readonly string[] FootNames = ["fore.L", "fore.R", "hind.L", "hind.R"];

    Draft ReadGait(ContentLine line)
    {
        var isNew = IsNumber(line.Word(2));
        var (from, figures, posture) = isNew
            ? (line.Real(2) * .6f, new GaitFigures { Speed = line.Real(2), Duty = .6f, Lift = .15f, Fold = 50, Track = 1 }, new Draft())
            : Known(gaits, line, 1);
        posture = posture.Copy();
        for (var i = isNew ? 3 : 2; i < line.Words.Length; i++)
        {
            switch (line.Word(i))
            {
                case "event": i = ReadMoment(line, i, posture) - 1; break;
                case "m/s": break;
                case "s": posture.Seconds = line.Real(i - 1); break;
                case "feet":
                    for (var leg = anatomy.First; leg < 4; leg++)
                        posture.Moments[FootNames[leg]] = figures.Landings[leg] = line.Real(++i);
                    break;
                case "from": from = line.Real(++i); break;
                case "called": from = float.PositiveInfinity; break;
                case "duty": figures.Duty = line.Real(++i); break;
                case "lift": figures.Lift = line.Real(++i); break;
                case "fold": figures.Fold = line.Real(++i); break;
                case "bob": figures.Bob = line.Real(++i); break;
                case "flex": figures.Flex = line.Real(++i); break;
                case "roll": figures.Roll = line.Real(++i); break;
                case "track": figures.Track = line.Real(++i); break;
                default:
                    if (i + 1 < line.Words.Length && line.Word(i + 1) == "s")
                        break;
                    throw line.UnknownName(line.Word(i), "figure of a gait",
                        ["event", "feet", "from", "called", "duty", "lift", "fold", "bob", "flex", "roll", "track"]);
            }
        }
        if (posture.Seconds <= 0 || figures.Speed <= 0 || figures.Duty is <= 0 or >= 1 || posture.Moments.Count == 0)
            throw line.Error("A gait has a speed, the seconds of a cycle, its feet and a duty between 0 and 1.");
        figures.Cycle = figures.Speed * posture.Seconds;
        gaits[line.Word(1)] = (from, figures, posture);
        return posture;
    }

    void ReadLayer(ContentLine line)
    {
        var parts = new HashSet<int>();
        foreach (var part in line.Words.Skip(2))
        {
            int[] own = [.. TurnsOf(part).SelectMany(static first => new[] { first, first + 1, first + 2 }), .. PoseNames.Channels(part)];
            if (own.Length == 0)
                throw line.UnknownName(part, "part of a pose", PoseNames.All);
            parts.UnionWith(own);
        }
        layers[line.Word(1)] = [.. parts];
    }

    void AddState(ContentLine line)
    {
        var old = states.FindIndex(state => state.Name == line.Word(1));
        if (old < 0)
            states.Add((line.Word(1), line));
        else
            states[old] = (line.Word(1), line);
    }

    MotionState ReadState(ContentLine line, Dictionary<string, Clip> made, List<Gait> ready)
    {
        var state = new MotionState(line.Word(1), []);
        float? enter = null, leave = null;
        for (var i = 2; i < line.Words.Length; i++)
        {
            switch (line.Word(i))
            {
                case "clip": state = state with { Turns = [.. state.Turns, ClipNamed(++i)] }; break;
                case "in": state = state with { In = ClipNamed(++i) }; break;
                case "out": state = state with { Out = ClipNamed(++i) }; break;
                case "tag": state = state with { Tag = line.Word(++i) }; break;
                case "then":
                    state = state with { Then = line.Word(++i) };
                    if (!states.Any(one => one.Name == state.Then))
                        throw line.UnknownName(state.Then, "state", states.Select(static one => one.Name));
                    break;
                case "on":
                    state = state with { Layer = line.Word(++i) };
                    if (!layers.ContainsKey(state.Layer))
                        throw line.UnknownName(state.Layer, "layer", layers.Keys);
                    break;
                case "follows": state = state with { Follows = true }; break;
                case "cuts": state = state with { Cuts = true }; break;
                case "enter": enter = line.Real(++i); break;
                case "leave" when line.Word(i + 1) == "at":
                    state = state with { EndsAlone = true };
                    i += 2;
                    break;
                case "leave": leave = line.Real(++i); break;
                case "gait":
                    var gait = line.Word(++i);
                    state = state with { Gait = ready.Find(one => one.Name == gait) ?? throw line.UnknownName(gait, "gait", gaits.Keys) };
                    break;
                case "when" or "and": state = state with { When = [.. state.When, ReadCondition(line, ref i)] }; break;
                default:
                    throw line.UnknownName(line.Word(i), "part of a state",
                    ["clip", "in", "out", "tag", "then", "on", "follows", "cuts", "enter", "leave", "gait", "when", "and"]);
            }
        }
        if (state.Turns.Length == 0)
            state = state with { Turns = [Still] };
        var lasts = state is { Tag: not "", EndsAlone: false };
        state = state with { Enter = enter ?? (state.EndsAlone ? .12f : lasts ? .4f : .25f), Leave = leave ?? (lasts ? .4f : .2f) };
        if (lasts && state.Out == null && state.Leave > 0)
            state = state with { Out = new(state.Name, state.Leave, [(0, default), (1, default)], []) };
        Check(line, state);
        return state;

        Clip ClipNamed(int word) =>
            made.TryGetValue(line.Word(word), out var clip) ? clip : throw line.UnknownName(line.Word(word), "clip", made.Keys);
    }

    Condition ReadCondition(ContentLine line, ref int i)
    {
        var name = line.Word(++i);
        if (!parameters.TryGetValue(name, out var parameter))
            throw line.UnknownName(name, "parameter", parameters.Keys);
        Comparison? comparison = i + 1 < line.Words.Length ? line.Word(i + 1) switch
        {
            "=" => Comparison.Is,
            ">" => Comparison.Above,
            "<" => Comparison.Below,
            "not" => Comparison.IsNot,
            _ => null,
        } : null;
        if (comparison == null)
            return new(parameter, Comparison.IsNot, 0);
        i += 2;
        return new(parameter, comparison.Value, line.Real(i));
    }

    void Check(ContentLine line, MotionState state)
    {
        if (state is { Layer: not null, EndsAlone: false })
            throw line.Error($"\"{state.Name}\" plays once, as everything on a layer does: it needs 'leave at end'.");
        var isFirst = states[0].Name == state.Name;
        if (isFirst && (state.When.Length > 0 || state.EndsAlone))
            throw line.Error($"\"{state.Name}\" is the first state, which plays when no other does: it has no condition and no end.");
        if (!isFirst && state.When.Length == 0 && !state.EndsAlone)
            throw line.Error($"\"{state.Name}\" can never end: it needs 'when' or 'leave at end'.");
        if (!state.EndsAlone)
            return;
        foreach (var (parameter, method) in endEvents)
            if (state.When.Any(condition => condition.Parameter == parameters[parameter])
                && !state.Clips.SelectMany(static clip => clip.Events).Any(one => one.Method == method))
                throw line.Error(
                    $"The game waits for {method} after it has set {parameter}, and the clip of \"{state.Name}\" never raises it.");
    }
}
