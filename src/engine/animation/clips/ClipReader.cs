using System;
using System.Collections.Generic;
using System.Globalization;
using System.Numerics;

namespace Engine;

/// Reads a clip. A body's line begins with a time and says only what changes there:
///   length 1.6                        seconds; "loop" lets it begin again
///   from Ready                        what is not said here is as in the first moment of that clip
///   like Run                          what is not said here is as in that clip all the way
///   0.4  chest 0 12 0  gripL 0        parts of the pose; "chest.pitch 12" names one number, "+12" adds to where it began
///   steps 5 45                        runs at 5 m/s, heading 45 degrees to the right; then ground .4, lift .2, width .1 if wanted
/// Other things move by lines for their parts, each with its moments:
///   turn Door/Leaf  0: 0 0 0  1.2: 0 95 0         also move, scale, and set Bulb Lamp.Intensity  0: 1  .5: 0
///   event 0.9 OnAnimEvent Reload                  tells the components something at that time
static class ClipReader
{
    public static Clip Read(AssetFile file)
    {
        float length = 0;
        bool loop = false;
        Script? script = null;
        var said = new HashSet<int>();
        var events = new List<(float Time, ClipEvent Told)>();
        var tracks = new List<Action<Clip>>();
        float last = 0, before = 0;
        foreach (var line in Words.In(file))
        {
            if (line.AtNumber)
            {
                float time = line.Number("The time");
                if (time < before) throw line.Fail("The times must not go down.");
                last = MathF.Max(last, before = time);
                while (line.More) Say(line, time, script ??= new(Body(line)), said);
                continue;
            }
            switch (line.Word(""))
            {
                case "length": length = line.Number("The length"); if (length <= 0) throw line.Fail("A clip must last some time."); break;
                case "loop": loop = true; break;
                case "from": script = new(Body(line)) { Start = [.. Posed(file, line).Script!.Start] }; break;
                case "like":
                    var like = Posed(file, line);
                    (length, loop, script) = (like.Length, like.Loop, new(like.Script!));
                    foreach (var told in like.Events) events.Add((told.Time * length, told));
                    break;
                case "steps": (script ??= new(Body(line))).Stride = Steps(line); break;
                case "event":
                    events.Add((line.Number("The time"), new(0, line.Operation(), line.Value())));
                    last = MathF.Max(last, events[^1].Time);
                    break;
                case "move": tracks.Add(Vectors(line, TrackKind.Place, ref last)); break;
                case "scale": tracks.Add(Vectors(line, TrackKind.Scale, ref last)); break;
                case "turn": tracks.Add(Vectors(line, TrackKind.Turn, ref last)); break;
                case "set": tracks.Add(Number(line, ref last)); break;
                case var other: throw line.Fail($"A clip knows no '{other}'.");
            }
            line.End();
        }
        if (length == 0) length = last;
        if (last > length + 1e-4f) throw file.Fail(1, $"Something happens at {last}, after the clip's end.");
        var clip = new Clip(file.Name, length, loop);
        clip.Script = script;
        script?.Play(clip);
        foreach (var add in tracks) add(clip);
        foreach (var (time, told) in events) clip.Tell(told with { Time = time / clip.Length });
        return clip;
    }

    /// A clip by its name, seen from a file: in the same folder, in the same bundle, or anywhere.
    public static Clip Find(AssetFile file, string name, Words line)
    {
        var clip = Assets.Get<Clip>(file.Name[..(file.Name.LastIndexOf('/') + 1)] + name);
        if (clip == null) clip = (Clip?)Assets.Get(typeof(Clip), name, file);
        return clip != null ? clip : throw line.Fail($"There is no clip '{name}'.");
    }

    static Anatomy Body(Words line) => Anatomy.Known ?? throw line.Fail("No body is known that could take a pose.");

    static Clip Posed(AssetFile file, Words line)
    {
        var clip = Find(file, line.Word("The clip's name"), line);
        return clip.Script != null ? clip : throw line.Fail($"'{clip.Name}' poses no body.");
    }

    /// One part of the pose, or one number of it, at a time. What was taken over from another clip goes when it is said anew.
    static void Say(Words line, float time, Script script, HashSet<int> said)
    {
        string name = line.Word("");
        int dot = name.IndexOf('.');
        var part = Array.Find(script.Body.Parts, p => p.Name == (dot < 0 ? name : name[..dot]))
            ?? throw line.Fail($"A pose has no '{name}'.");
        int axis = dot < 0 ? 0 : Array.IndexOf(part.Axes, name[(dot + 1)..]), count = dot < 0 ? part.Axes.Length : 1;
        if (axis < 0) throw line.Fail($"{part.Name} has no '{name[(dot + 1)..]}', only {string.Join(", ", part.Axes)}.");
        for (int i = part.At + axis; count > 0; i++, count--)
        {
            bool more = line.Peek.StartsWith('+');
            float value = line.Number(name) + (more ? script.Start[i] : 0);
            if (time == 0) script.Start[i] = value;
            if (said.Add(i)) script.Keys[i] = [];
            script.Keys[i]!.Add((time, value));
        }
    }

    static Stride Steps(Words line)
    {
        var stride = new Stride(line.Number("The speed"), line.AtNumber ? line.Number("") : 0, .4f, .2f, .1f);
        while (line.More)
            stride = line.Word("") switch
            {
                "ground" => stride with { Ground = line.Number("The time on the ground") },
                "lift" => stride with { Lift = line.Number("The height") },
                "width" => stride with { Width = line.Number("The width") },
                var other => throw line.Fail($"Steps know no '{other}'.")
            };
        return stride;
    }

    /// "0: 0 0 0  1.2: 0 95 0"
    static List<(float Time, float Value)>[] Moments(Words line, int count, ref float last)
    {
        var values = new List<(float, float)>[count];
        for (int i = 0; i < count; i++) values[i] = [];
        float before = -1;
        while (line.More)
        {
            string word = line.Word("");
            if (!word.EndsWith(':')
                || !float.TryParse(word[..^1], NumberStyles.Float, CultureInfo.InvariantCulture, out float time) || time <= before)
                throw line.Fail($"A later time and a colon must stand here, not '{word}'.");
            last = MathF.Max(last, before = time);
            for (int i = 0; i < count; i++) values[i].Add((time, line.Number("The value")));
        }
        if (before < 0) throw line.Fail("There is no moment on this line.");
        return values;
    }

    static Action<Clip> Vectors(Words line, TrackKind kind, ref float last)
    {
        string part = line.Word("The part");
        var said = Moments(line, 3, ref last);
        return clip =>
        {
            var curves = Array.ConvertAll(said, s => Script.Through(s, s[0].Value, clip));
            Vector3 At(float time) => new(curves[0].At(time), curves[1].At(time), curves[2].At(time));
            if (kind == TrackKind.Turn) clip.Turn(part, time => Rotations.FromEuler(At(time)));
            else if (kind == TrackKind.Scale) clip.Scale(part, At);
            else clip.Move(part, At);
        };
    }

    static Action<Clip> Number(Words line, ref float last)
    {
        string part = line.Word("The part"), field = line.Word("The component and its field");
        if (Numbers.Find(field) == null) throw line.Fail($"There is no number '{field}'.");
        var said = Moments(line, 1, ref last)[0];
        return clip => clip.Set(part, field, Script.Through(said, said[0].Value, clip));
    }
}
