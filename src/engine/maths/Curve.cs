using System;
using System.Collections.Generic;
using System.Globalization;

namespace Engine;

/// A point of a curve, with the slopes on its two sides.
public readonly record struct CurveKey(float Time, float Value, float In = 0, float Out = 0);

/// A value over time, smooth between its keys; before the first and after the last it stands still.
public sealed class Curve
{
    CurveKey[] keys;

    public Curve(params ReadOnlySpan<CurveKey> keys)
    {
        this.keys = keys.ToArray();
        Array.Sort(this.keys, static (a, b) => a.Time.CompareTo(b.Time));
    }

    public ReadOnlySpan<CurveKey> Keys => keys;
    public float Start => keys.Length == 0 ? 0 : keys[0].Time;
    public float End => keys.Length == 0 ? 0 : keys[^1].Time;

    /// A straight way from one point to another.
    public static Curve Line(float time, float value, float laterTime, float laterValue)
    {
        float slope = laterTime == time ? 0 : (laterValue - value) / (laterTime - time);
        return new(new CurveKey(time, value, slope, slope), new CurveKey(laterTime, laterValue, slope, slope));
    }

    /// Runs through all points and never swings past one.
    public static Curve Through(ReadOnlySpan<(float Time, float Value)> points)
    {
        var keys = new CurveKey[points.Length];
        for (int i = 0; i < keys.Length; i++)
        {
            float before = i == 0 ? float.NaN : Slope(points[i - 1], points[i]),
                after = i == keys.Length - 1 ? before : Slope(points[i], points[i + 1]);
            if (i == 0) before = after;
            // The harmonic mean keeps the curve between its points; a turning point is level.
            float slope = before * after > 0 ? 2 * before * after / (before + after) : 0;
            keys[i] = new(points[i].Time, points[i].Value, slope, slope);
        }
        return new(keys);
    }

    static float Slope((float Time, float Value) a, (float Time, float Value) b) =>
        b.Time == a.Time ? 0 : (b.Value - a.Value) / (b.Time - a.Time);

    /// Adds a key, or replaces the one at the same time.
    public void Add(CurveKey key)
    {
        int at = 0;
        while (at < keys.Length && keys[at].Time < key.Time) at++;
        bool replace = at < keys.Length && keys[at].Time == key.Time;
        keys = [.. keys.AsSpan(0, at), key, .. keys.AsSpan(replace ? at + 1 : at)];
    }

    public float At(float time)
    {
        var keys = this.keys;
        if (keys.Length == 0) return 0;
        if (!(time > keys[0].Time)) return keys[0].Value;
        if (time >= keys[^1].Time) return keys[^1].Value;
        int next = 1;
        while (keys[next].Time <= time) next++;
        ref var a = ref keys[next - 1];
        ref var b = ref keys[next];
        float length = b.Time - a.Time, t = (time - a.Time) / length, u = 1 - t;
        return a.Value * u * u * (1 + 2 * t) + b.Value * t * t * (3 - 2 * t) + length * t * u * (a.Out * u - b.In * t);
    }

    /// "0 1, .5 .2, 1 0": times and values; two more numbers give a key its slopes. Null when the text is no curve.
    public static Curve? Parse(string text)
    {
        var points = new List<(float, float)>();
        var sloped = new List<CurveKey>();
        Span<float> n = stackalloc float[4];
        foreach (var part in text.Split([',', '\n'], StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            if (part.StartsWith('#')) continue;
            var words = part.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            if (words.Length is not (2 or 3 or 4)) return null;
            for (int i = 0; i < words.Length; i++)
                if (!float.TryParse(words[i], NumberStyles.Float, CultureInfo.InvariantCulture, out n[i])) return null;
            if (points.Count > 0 && n[0] <= points[^1].Item1) return null;
            points.Add((n[0], n[1]));
            if (words.Length > 2) sloped.Add(new(n[0], n[1], n[2], words.Length == 4 ? n[3] : n[2]));
        }
        if (points.Count == 0) return null;
        var curve = Through(System.Runtime.InteropServices.CollectionsMarshal.AsSpan(points));
        foreach (var key in sloped) curve.Add(key);
        return curve;
    }
}
