/*
 * Turns a text file into a finished clip in one pass over its lines, followed by a building step.
 * While reading, pose values, events and moving parts are only collected, because the clip's
 * length and looping may be said on any line. Once the last line is read, the clip is made, the
 * body is solved moment by moment, and the waiting tracks and events are put in. Anything that is
 * not understood ends the reading with an error.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// Reads a clip. A soldier's line begins with a time and says only what changes there:
///   length 1.6                        seconds; "loop" lets it begin again
///   from Ready                        what is not said here is as in the first moment of that clip
///   0.4  chest 0 12 0  gripL 0        parts of the pose; "chest.pitch 12" names one number, "+12" adds to where it began
///   steps 5 45                        runs at 5 m/s, heading 45 degrees to the right; then ground .4, lift .2, width .1 if wanted
/// Other things move by lines for their parts, each with its moments:
///   turn Door/Leaf  0: 0 0 0  1.2: 0 95 0         also move, scale, and set Lamp Light.Intensity  0: 1  .5: 0
///   event 0.9 OnAnimEvent Reload                  tells the components something at that time
static class ClipReader
{
    public static Clip Read(AssetFile file)
    {
        float length = 0;
        bool loop = false, body = false;
        Stride? stride = null;
        var start = BodyPose.Usual();
        var keys = new List<(float Time, float Value)>[BodyPose.Size];
        var events = new List<(float Time, ClipEvent Told)>();
        // These wait as functions, since their curves need the finished clip's length and loop.
        var tracks = new List<Action<Clip>>();
        float last = 0, before = -1;
        foreach (var line in Words.In(file))
        {
            if (line.AtNumber)
            {
                float time = line.Number("The time");
                // Only the lines of the pose are held to this order; events and other parts keep
                // their own times.
                if (time <= before) throw line.Fail("The times must go up.");
                last = MathF.Max(last, before = time);
                body = true;
                while (line.More) Say(line, time, start, keys);
                // The loop above has used up the whole line, so there is nothing left to check at
                // the end.
                continue;
            }
            switch (line.Word(""))
            {
                case "length": length = line.Number("The length"); if (length <= 0) throw line.Fail("A clip must last some time."); break;
                case "loop": loop = true; break;
                case "from": start = Begin(file, line); body = true; break;
                case "steps": stride = Steps(line); body = true; break;
                case "event": events.Add((line.Number("The time"), new(0, line.Word("The operation"), line.Value()))); last = MathF.Max(last, events[^1].Time); break;
                case "move": tracks.Add(Vectors(line, TrackKind.Place, ref last)); break;
                case "scale": tracks.Add(Vectors(line, TrackKind.Scale, ref last)); break;
                case "turn": tracks.Add(Vectors(line, TrackKind.Turn, ref last)); break;
                case "set": tracks.Add(Number(line, ref last)); break;
                case var other: throw line.Fail($"A clip knows no '{other}'.");
            }
            line.End();
        }
        // Without a length the clip ends with the latest time said by any pose, part or event.
        if (length == 0) length = last;
        if (last > length + 1e-4f) throw file.Fail(1, $"Something happens at {last}, after the clip's end.");
        var clip = new Clip(file.Name, length, loop);
        // A clip without pose, "from" or "steps" gets no bones and no start, so Begin refuses it
        // to other clips.
        if (body) Body(clip, start, keys, stride);
        foreach (var add in tracks) add(clip);
        // Seconds become a part of the length: 0.9 in a clip of 1.5 seconds is 0.6. The clip's own
        // length is never zero, so this division holds even when every time was 0.
        foreach (var (time, told) in events) clip.Tell(told with { Time = time / clip.Length });
        return clip;
    }

    /// A clip by its name, seen from a file: in the same folder, in the same bundle, or anywhere.
    public static Clip Find(AssetFile file, string name, Words line)
    {
        // The same folder goes first. A file name without a slash gives an empty folder, as
        // LastIndexOf returns -1.
        var clip = Assets.Get<Clip>(file.Name[..(file.Name.LastIndexOf('/') + 1)] + name);
        if (clip == null) clip = (Clip?)Assets.Get(typeof(Clip), name, file);
        return clip != null ? clip! : throw line.Fail($"There is no clip '{name}'.");
    }

    static float[] Begin(AssetFile file, Words line)
    {
        string name = line.Word("The clip's name");
        // A copy, because Say writes into the start and would otherwise change the other clip.
        return (float[]?)Find(file, name, line).Start?.Clone() ?? throw line.Fail($"'{name}' is no soldier's clip.");
    }

    /// One part of the pose, or one number of it, at a time.
    static void Say(Words line, float time, float[] start, List<(float, float)>?[] keys)
    {
        string name = line.Word("");
        int dot = name.IndexOf('.');
        var part = Array.Find(BodyPose.Parts, p => p.Name == (dot < 0 ? name : name[..dot])) ?? throw line.Fail($"A pose has no '{name}'.");
        // A whole part takes as many numbers as it has axes; a name with a dot takes just one, at
        // that axis.
        int axis = dot < 0 ? 0 : Array.IndexOf(part.Axes, name[(dot + 1)..]), count = dot < 0 ? part.Axes.Length : 1;
        if (axis < 0) throw line.Fail($"{part.Name} has no '{name[(dot + 1)..]}', only {string.Join(", ", part.Axes)}.");
        for (int i = part.At + axis; count > 0; i++, count--)
        {
            // Looked at before Number takes the word, since the parsed number no longer shows its
            // plus sign.
            bool more = line.Peek.StartsWith('+');
            float value = line.Number(name) + (more ? start[i] : 0);
            // A value at time 0 also becomes the beginning that later "+" values add to. From 10,
            // "+5" at 0 gives 15, and "+12" at 0.4 then gives 27, whatever was said in between.
            if (time == 0) start[i] = value;
            (keys[i] ??= []).Add((time, value));
        }
    }

    static Stride Steps(Words line)
    {
        // The heading may be left out and is then 0; the last three are ground, lift and width
        // until the words below replace them.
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

    static void Body(Clip clip, float[] start, List<(float Time, float Value)>?[] keys, Stride? stride)
    {
        var curves = new Curve?[keys.Length];
        // Numbers that no line names stay without a curve, and the loop over the moments does not
        // set them.
        for (int i = 0; i < keys.Length; i++)
            if (keys[i] is { } said) curves[i] = Through(said, start[i], clip);
        clip.Start = start;
        // The curves and steps write into this copy, so the clip's start stays as it was read.
        var pose = (float[])start.Clone();
        var hips = new Vector3[clip.Moments];
        var turns = new Quaternion[Rig.Count][];
        for (int bone = 0; bone < Rig.Count; bone++) turns[bone] = new Quaternion[clip.Moments];
        Span<Quaternion> now = stackalloc Quaternion[Rig.Count];
        for (int moment = 0; moment < clip.Moments; moment++)
        {
            // Runs from exactly 0 to exactly 1; a clip has at least two moments, so the divisor is
            // never 0. One second gives 41 moments.
            float part = moment / (clip.Moments - 1f);
            for (int i = 0; i < pose.Length; i++) if (curves[i] is { } curve) pose[i] = curve.At(part * clip.Length);
            // Steps work on what the curves have just set, and must be done before the pose is
            // solved into bones.
            stride?.Step(pose, true, part, clip.Length);
            stride?.Step(pose, false, part, clip.Length);
            hips[moment] = BodyPose.Solve(pose, now);
            // Copied out at once, as the next moment overwrites the same buffer.
            for (int bone = 0; bone < Rig.Count; bone++) turns[bone][moment] = now[bone];
        }
        // Only the first bone is given places; the others are moved by turns alone.
        clip.Add(Rig.Names[0], TrackKind.Place, hips);
        for (int bone = 0; bone < Rig.Count; bone++) clip.Add(Rig.Names[bone], turns[bone]);
    }

    /// A curve through what was said of one number; a loop leads smoothly back to its beginning.
    static Curve Through(List<(float Time, float Value)> said, float start, Clip clip)
    {
        // A number first said later sets out from its start value instead of standing at the first
        // key.
        if (said[0].Time > 0) said.Insert(0, (0, start));
        if (!clip.Loop || said.Count == 1) return Curve.Through(CollectionsMarshal.AsSpan(said));
        int count = said.Count;
        // In a loop the end is the next lap's beginning, so a key there would share its time with
        // that lap's first and is left out.
        if (said[^1].Time >= clip.Length) count--;
        var round = new List<(float, float)>();
        // A lap before and one after give the curve neighbours across the seam. Keys 0 and 0.8 in
        // 1.6 seconds become -1.6, -0.8, 0, 0.8, 1.6 and 2.4.
        for (int lap = -1; lap <= 1; lap++)
            for (int i = 0; i < count; i++) round.Add((said[i].Time + lap * clip.Length, said[i].Value));
        return Curve.Through(CollectionsMarshal.AsSpan(round));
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
            // The colon must touch its number, as words are split at spaces.
            if (!word.EndsWith(':') || !float.TryParse(word[..^1], NumberStyles.Float, CultureInfo.InvariantCulture, out float time) || time <= before)
                throw line.Fail($"A later time and a colon must stand here, not '{word}'.");
            last = MathF.Max(last, before = time);
            for (int i = 0; i < count; i++) values[i].Add((time, line.Number("The value")));
        }
        // The callers read the first moment of each list, so an empty one must not get through.
        if (before < 0) throw line.Fail("There is no moment on this line.");
        return values;
    }

    static Action<Clip> Vectors(Words line, TrackKind kind, ref float last)
    {
        string part = line.Word("The part");
        var said = Moments(line, 3, ref last);
        return clip =>
        {
            var curves = Array.ConvertAll(said, s => Through(s, s[0].Value, clip));
            Vector3 At(float time) => new(curves[0].At(time), curves[1].At(time), curves[2].At(time));
            // Angles are blended as plain numbers and made into a rotation only afterwards, so the
            // curve decides which way round a turn goes.
            if (kind == TrackKind.Turn) clip.Turn(part, time => Rotations.FromEuler(At(time)));
            else if (kind == TrackKind.Scale) clip.Scale(part, At);
            else clip.Move(part, At);
        };
    }

    static Action<Clip> Number(Words line, ref float last)
    {
        string part = line.Word("The part"), field = line.Word("The component and its field");
        // Checked while the line is at hand, so that the error can name it.
        if (Numbers.Find(field) == null) throw line.Fail($"There is no number '{field}'.");
        var said = Moments(line, 1, ref last)[0];
        return clip => clip.Set(part, field, Through(said, said[0].Value, clip));
    }
}
