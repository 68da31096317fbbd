/*
 * Holds a clip's keys for the numbers of a body's pose and bakes them into tracks. Play lays a
 * curve through each number that has keys, samples the whole pose at each of the clip's moments,
 * lets the body solve it into turns of its bones, and adds these to the clip. Through also serves
 * curves that belong to no body.
 */
using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// What a clip's file says about a body: where it begins, and each number of the pose that changes, with its moments.
sealed class Script(Anatomy body)
{
    public Anatomy Body => body;
    public float[] Start = PosePart.UsualOf(body.Parts);
    public readonly List<(float Time, float Value)>?[] Keys = new List<(float, float)>?[PosePart.SizeOf(body.Parts)];
    public Stride? Stride;

    public Script(Script from) : this(from.Body)
    {
        Start = [.. from.Start];
        // The lists are copied, since the reader adds keys to them and the other clip's script
        // must stay as it is.
        for (int i = 0; i < Keys.Length; i++) if (from.Keys[i] is { } keys) Keys[i] = [.. keys];
        Stride = from.Stride;
    }

    /// Works the poses out, moment by moment.
    public void Play(Clip clip)
    {
        var names = body.Skeleton.Names;
        var curves = new Curve?[Keys.Length];
        for (int i = 0; i < Keys.Length; i++) if (Keys[i] is { } said) curves[i] = Through(said, Start[i], clip);
        var pose = new float[Start.Length];
        var hips = new Vector3[clip.Moments];
        var turns = new Quaternion[names.Length][];
        for (int bone = 0; bone < names.Length; bone++) turns[bone] = new Quaternion[clip.Moments];
        Span<Quaternion> now = stackalloc Quaternion[names.Length];
        for (int moment = 0; moment < clip.Moments; moment++)
        {
            // Divided by one less than the count, so that the last moment falls on the clip's end:
            // of 5 moments the third is at .5.
            float part = moment / (clip.Moments - 1f);
            for (int i = 0; i < pose.Length; i++) pose[i] = curves[i]?.At(part * clip.Length) ?? Start[i];
            if (Stride is { } stride) body.Step(stride, pose, part, clip.Length);
            hips[moment] = body.Solve(pose, now);
            for (int bone = 0; bone < names.Length; bone++) turns[bone][moment] = now[bone];
        }
        clip.Add(names[0], TrackKind.Place, hips);
        for (int bone = 0; bone < names.Length; bone++) clip.Add(names[bone], turns[bone]);
    }

    /// A curve through what was said of one number; a loop leads smoothly back to its beginning.
    public static Curve Through(List<(float Time, float Value)> said, float start, Clip clip)
    {
        var points = new List<(float Time, float Value)>(said);
        if (points[0].Time > 0) points.Insert(0, (0, start));
        if (clip.Loop && points.Count > 1)
        {
            // In a loop of 2 seconds, 0: 0, .5: 1, 2: 0 loses its last point, since the end is the
            // beginning, and becomes -1.5: 1, 0: 0, .5: 1, 2: 0, 2.5: 1. So the curve has
            // neighbours on both sides of the seam.
            if (points[^1].Time >= clip.Length) points.RemoveAt(points.Count - 1);
            int count = points.Count;
            for (int i = 0; i < count; i++) points.Add((points[i].Time + clip.Length, points[i].Value));
            points.Insert(0, (points[count - 1].Time - clip.Length, points[count - 1].Value));
        }
        return Curve.Through(System.Runtime.InteropServices.CollectionsMarshal.AsSpan(points));
    }
}
