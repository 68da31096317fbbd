/*
 * Builds an AnimatorGraph from a file in two rounds. Say handles each line as it comes and puts go
 * and event lines aside with the layer they stand under; Read works these off once all states are
 * known. Motions are kept as makers that run only when a state asks for them, because mirroring
 * and adding are decided there. The lines share the graph and the named motions, so a parameter,
 * motion or layer must stand before the line that uses it.
 */
using System;
using System.Collections.Generic;
using System.Globalization;

namespace Engine;

/// Reads an animator:
///   bool Run Fire          float AimPitch "Velocity fw"          trigger Idle          "= 2" behind a float: what it begins with
///   pick Cover by CoverType  0 CoverLow  1 CoverHigh             the nearest; mix: the two around, in step
///   around Runs by "Velocity side" "Velocity fw"  0 0 Ready  0 1 RunAhead  1 0 RunRight
///   follow Aim by AimPitch -1 1  AimStanding                     the parameter is the clip's time
///   layer UpperBody below Spine weight 0                         "adds": on top of the layers before it
///   state Reload Reload speed 1.2                                the first one of a layer is its beginning
///   event Reload .9 OnAnimEvent Reload                           told when the state has gone on so far
///   go Run to Fire when Fire, !Dead, AimPitch > .5 after 1 in .2 "any": from every state; after: passes; in: seconds
///     The first open way is taken; an "any" that leads to where the layer is keeps it there.
/// A motion is one of the names above or a clip; "~" behind it mirrors it, ":1.6" gives it another length.
sealed class GraphReader(AssetFile file)
{
    /// <summary>
    /// Builds the motion anew at each call. Both flags pass down through nested motions to the
    /// clips, where the mirrored clip or the difference is chosen.
    /// </summary>
    delegate Motion Maker(bool mirrored, bool adds);

    readonly AnimatorGraph graph = new() { Name = file.Name };
    readonly Dictionary<string, Maker> motions = new(StringComparer.Ordinal);
    readonly List<(Words Line, GraphLayer Layer, bool Way)> later = [];   // these name states, which may stand further down

    public static AnimatorGraph Read(AssetFile file)
    {
        var reader = new GraphReader(file);
        foreach (var line in Words.In(file)) reader.Say(line);
        foreach (var (line, layer, way) in reader.later)
        {
            if (way) reader.Way(line, layer); else Event(line, layer);
            line.End();
        }
        foreach (var layer in reader.graph.Layers) if (layer.States.Count == 0)
            throw file.Fail(1, $"The layer '{layer.Name}' needs a state.");
        return reader.graph.Layers.Count > 0 ? reader.graph : throw file.Fail(1, "An animator needs a layer.");
    }

    void Say(Words line)
    {
        string word = line.Word("");
        // The layer is taken now, since after the whole file the last layer would be found
        // instead. The rest of the line is read, and its end checked, in Read.
        if (word is "go" or "event") { later.Add((line, Layer(line), word == "go")); return; }
        switch (word)
        {
            case "bool": Parameters(line, AnimatorGraph.Kind.Bool); break;
            case "float": Parameters(line, AnimatorGraph.Kind.Float); break;
            case "trigger": Parameters(line, AnimatorGraph.Kind.Trigger); break;
            case "pick": Several(line, static (p, at, m) => new PickMotion(p, at, m)); break;
            case "mix": Several(line, static (p, at, m) => new MixMotion(p, at, m)); break;
            case "around": Around(line); break;
            case "follow": Follow(line); break;
            case "layer": NewLayer(line); break;
            case "state": State(line); break;
            default: throw line.Fail($"An animator knows no '{word}'.");
        }
        line.End();
    }

    void Parameters(Words line, AnimatorGraph.Kind kind)
    {
        while (line.More)
        {
            string name = line.Word("");
            // The index is the place of the beginning value in Usual, so both must grow together.
            if (!graph.Parameters.TryAdd(name, (graph.Usual.Count, kind))) throw line.Fail($"'{name}' stands here twice.");
            graph.Usual.Add(kind == AnimatorGraph.Kind.Float && line.Take("=") ? line.Number(name) : 0);
        }
    }

    int Parameter(Words line, AnimatorGraph.Kind? kind = null)
    {
        string name = line.Word("A parameter");
        return graph.Parameters.TryGetValue(name, out var p) && (kind == null || p.Kind == kind)
            ? p.Index : throw line.Fail($"There is no {(kind == null ? "" : kind + " ")}parameter '{name}'.");
    }

    /// A motion named before, or a clip; with "~" mirrored, with ":1.6" so many seconds long.
    Maker Motion(Words line)
    {
        string name = line.Word("A motion");
        float length = 0;
        // The length is cut off first, so "~" stands before it: Run~:1.6 gives 1.6 and Run~, then
        // Run, mirrored. A length of 0 lets Tie take the clip's own.
        if (name.LastIndexOf(':') is var colon && colon > 0)
        {
            if (!float.TryParse(name.AsSpan(colon + 1), NumberStyles.Float, CultureInfo.InvariantCulture, out length) || length <= 0)
                throw line.Fail($"'{name[(colon + 1)..]}' is no length.");
            name = name[..colon];
        }
        bool turned = name.EndsWith('~');
        if (turned) name = name[..^1];
        // Named motions go before clips of the same name. Mirroring what is already mirrored gives
        // the plain motion again, hence the negation.
        if (motions.TryGetValue(name, out var known)) return turned ? (mirrored, adds) => known(!mirrored, adds) : known;
        // Looked up now, so that a missing clip fails while its line is read, even if no state
        // uses the motion.
        var clip = ClipReader.Find(file, name, line);
        return (mirrored, adds) =>
        {
            // Mirrored by the caller or by "~", but not by both.
            var played = mirrored != turned ? clip.Mirrored : clip;
            // Tie enters the clip's parts, numbers and events into the graph, so only clips that a
            // state plays get there.
            return graph.Tie(adds ? played.Difference : played, length);
        };
    }

    /// <summary>
    /// Called after a line's own motions are read, so a motion cannot contain itself.
    /// </summary>
    void Name(Words line, string name, Maker maker)
    {
        if (!motions.TryAdd(name, maker)) throw line.Fail($"There are two motions '{name}'.");
    }

    void Several(Words line, Func<int, float[], Motion[], Motion> make)
    {
        string name = line.Word("The name");
        if (!line.Take("by")) throw line.Fail("'by' and a parameter must stand here.");
        int parameter = Parameter(line);
        var at = new List<float>();
        var makers = new List<Maker>();
        while (line.More)
        {
            at.Add(line.Number("The parameter's value"));
            if (at.Count > 1 && at[^1] <= at[^2]) throw line.Fail("The values must go up.");
            makers.Add(Motion(line));
        }
        if (at.Count < 2) throw line.Fail("There must be two motions or more.");
        Name(line, name, (mirrored, adds) => make(parameter, [.. at], makers.ConvertAll(m => m(mirrored, adds)).ToArray()));
    }

    void Around(Words line)
    {
        string name = line.Word("The name");
        if (!line.Take("by")) throw line.Fail("'by' and two parameters must stand here.");
        int x = Parameter(line, AnimatorGraph.Kind.Float), y = Parameter(line, AnimatorGraph.Kind.Float);
        Maker? middle = null;
        var directions = new List<(float X, float Y, Maker Maker)>();
        while (line.More)
        {
            var (toX, toY, maker) = (line.Number("The first parameter's value"), line.Number("The second parameter's value"), Motion(line));
            // The point 0 0 has no direction, so its motion is kept apart from those that are
            // sorted by angle.
            if (toX == 0 && toY == 0) middle = maker; else directions.Add((toX, toY, maker));
        }
        if (middle == null || directions.Count < 3) throw line.Fail("There must be a motion at 0 0 and three or more around it.");
        // Mirroring also changes the side: a run to the right at 1 0 becomes a run to the left,
        // which belongs at -1 0. Angles and motions are made in the same order, as AroundMotion
        // pairs them by index and sorts them together.
        Name(line, name, (mirrored, adds) => new AroundMotion(x, y, middle(mirrored, adds),
            directions.ConvertAll(d => AroundMotion.Angle(mirrored ? -d.X : d.X, d.Y)).ToArray(),
            directions.ConvertAll(d => d.Maker(mirrored, adds)).ToArray()));
    }

    void Follow(Words line)
    {
        string name = line.Word("The name");
        if (!line.Take("by")) throw line.Fail("'by' and a parameter must stand here.");
        int parameter = Parameter(line, AnimatorGraph.Kind.Float);
        float from = line.Number("The value at the clip's beginning"), to = line.Number("The value at its end");
        // FollowMotion divides by the difference. The beginning may be the greater value; the clip
        // then runs backwards as the parameter grows.
        if (from == to) throw line.Fail("Beginning and end must differ.");
        var maker = Motion(line);
        // The kind of motion is known only once it is made, so this fails when a state uses it,
        // not while the line is read.
        Name(line, name, (mirrored, adds) => maker(mirrored, adds) is ClipMotion clip
            ? new FollowMotion(parameter, from, to, clip) : throw line.Fail("Only a clip can follow a parameter."));
    }

    GraphLayer Layer(Words line) => graph.Layers.Count > 0 ? graph.Layers[^1] : throw line.Fail("A layer must be named first.");

    void NewLayer(Words line)
    {
        var layer = new GraphLayer(line.Word("The layer's name"));
        graph.Layers.Add(layer);
        while (line.More)
            switch (line.Word(""))
            {
                case "below": layer.Below.Add(line.Word("The part")); break;
                case "adds": layer.Adds = true; break;
                case "weight": layer.Weight = line.Number("The weight"); break;
                case var other: throw line.Fail($"A layer knows no '{other}'.");
            }
    }

    void State(Words line)
    {
        var layer = Layer(line);
        string name = line.Word("The state's name");
        // States are found by the hash of their name, so two names with the same hash are refused
        // as well.
        if (layer.Find(Animator.Hash(name)) != null) throw line.Fail($"There are two states '{name}'.");
        // Here the makers run, with the layer's own choice of adding, which the layer line has
        // already set. A line with the name alone makes a state without a motion.
        var motion = line.More ? Motion(line)(false, layer.Adds) : null;
        float speed = line.Take("speed") ? line.Number("The speed") : 1;
        if (speed <= 0) throw line.Fail("The speed must be above 0.");
        layer.States.Add(new(layer.Name, name, motion, speed));
    }

    static GraphState State(Words line, GraphLayer layer)
    {
        string name = line.Word("A state");
        return layer.Find(Animator.Hash(name)) ?? throw line.Fail($"{layer.Name} has no state '{name}'.");
    }

    /// <summary>
    /// The arguments are evaluated from left to right, which must be the order of the words on the
    /// line.
    /// </summary>
    static void Event(Words line, GraphLayer layer) =>
        State(line, layer).Events.Add(new(line.Number("The time"), line.Operation(), line.Value()));

    void Way(Words line, GraphLayer layer)
    {
        var from = line.Take("any") ? null : State(line, layer);
        if (!line.Take("to")) throw line.Fail("'to' and a state must stand here.");
        var to = State(line, layer);
        var when = new List<Condition>();
        // A negative value means that no "after" was given; 0 counts as given.
        float after = -1, seconds = .15f;
        while (line.More)
            switch (line.Word(""))
            {
                // At least one question must follow; more come after commas, and a second "when"
                // adds to the first.
                case "when": do when.Add(Question(line)); while (line.Take(",")); break;
                case "after": after = line.Number("The passes"); break;
                case "in": seconds = line.Number("The seconds"); break;
                case var other: throw line.Fail($"A way between states knows no '{other}'.");
            }
        if (when.Count == 0 && after < 0) throw line.Fail("'when' or 'after' must say when this way is open.");
        var way = new Passage(to, [.. when], after, seconds, from == null);
        // For "any", one Passage is shared by every state of the layer, the goal itself among
        // them. Each state gets its ways in file order, so moving a go line can change which way
        // is taken.
        foreach (var state in layer.States) if (from == null || state == from) state.Passages.Add(way);
    }

    Condition Question(Words line)
    {
        bool not = line.Take("!");
        // Peeked before Parameter takes the word; Parameter throws for an unknown name, so the
        // lookup below finds its entry.
        string name = line.Peek;
        int parameter = Parameter(line);
        switch (graph.Parameters[name].Kind)
        {
            case AnimatorGraph.Kind.Bool: return new(parameter, not ? Test.Off : Test.On);
            // The guards send a "!" before a trigger or a float on to the default case.
            case AnimatorGraph.Kind.Trigger when !not: return new(parameter, Test.Triggered);
            case AnimatorGraph.Kind.Float when !not:
                if (line.Take(">")) return new(parameter, Test.Above, line.Number("The bound"));
                if (line.Take("<")) return new(parameter, Test.Below, line.Number("The bound"));
                throw line.Fail("'>' or '<' must stand here.");
            default: throw line.Fail("Only a bool can be asked for with '!'.");
        }
    }
}
