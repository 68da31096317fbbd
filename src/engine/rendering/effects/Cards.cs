using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// <summary>
/// Flat pictures in space, gathered anew for every picture of a camera. First comes what lies on the ground; then those with textures of
/// their own, in the order of their render queue; then the soft shapes of effects: those that hide what is behind them, the farthest one
/// first, and last those that only add light.
/// </summary>
sealed partial class Cards
{
    public const int Most = 4096;
    const float Thinnest = .02f, Thickest = 1;      // metres that a soft shape counts as deep
    const float MostFrontal = .4f, LeastFrontal = .34f;
    const float SunLight = 1.8f;                        // how much more of a cloud's light comes from the sun than from above
    const float Night = .7f, BySky = 1.6f, BySun = .2f, SunDyes = .2f;         // smoke does not shine at night, and is as warm or cold as its light
    static readonly Vector3 nightly = new(.88f, .95f, 1.02f);       // what lights it then is the sky: its warm side would be brown
    const float LongestShade = 1.1f;
    const float UnderAll = -1e5f;
    public static readonly int Kinds = Enum.GetValues<CardShape>().Length;

    readonly CardVertex[] hiding = new CardVertex[Most * 6], shining = new CardVertex[Most * 6];
    readonly float[] nearness = new float[Most];
    readonly int[] order = new int[Most];
    int hidingCount, shiningCount;

    CardVertex[] textured = new CardVertex[256 * 6];
    readonly List<Run> runs = [];
    int texturedCount;

    CameraView view;
    Vector3 eye, right, up, forward, skyward, daylight;

    /// How far aside the shade of something falls for each metre that it is above the floor.
    public Vector3 Shade { get; private set; }

    /// 0 by day, 1 where smoke has no light but that of fires.
    public float Dusk { get; private set; }

    /// The scenery's pieces that the camera leaves out: see Camera.LeavesOutCut.
    public readonly List<int> LeftOut = [];

    /// Corners that share a texture; none is the picture of soft shapes. What meets is a shell, which glows along all that it cuts.
    public readonly record struct Run(Texture? Texture, int From, int Count, int Queue, bool Soft = false, bool Meets = false, Kind Kind = Kind.Plain);

    /// What a card asks of its shader, the dearer the later: a shape of one colour; a flame; smoke and gas, which thin out by their thickness; some of
    /// both; and clouds of fire.
    public enum Kind { Plain, Flame, Cloud, Mixed, Fire }

    public void Begin(in CameraView view)
    {
        smoke.Clear();
        hidingCount = shiningCount = texturedCount = 0;
        runs.Clear();
        LeftOut.Clear();
        this.view = view;
        eye = view.Eye;
        right = Vector3.Transform(Vector3.UnitX, view.Rotation);
        up = Vector3.Transform(Vector3.UnitY, view.Rotation);
        forward = view.Forward;
        var air = Atmosphere.Current;
        var sun = air == null ? Vector3.UnitY : Vector3.Normalize(air.ToSun);
        skyward = Vector3.Normalize(Vector3.UnitY + sun * SunLight);
        Shade = new Vector3(-sun.X, 0, -sun.Z) * MathF.Min(1 / MathF.Max(sun.Y, .01f), LongestShade / MathF.Max(new Vector2(sun.X, sun.Z).Length(), .01f));
        // Smoke with the sun right behind the eye would have no dark side, and one before it no light one: either would be a flat patch.
        float away = Vector3.Dot(skyward, forward);
        skyward = Vector3.Normalize(skyward + forward * (Math.Clamp(away, -MostFrontal, -LeastFrontal) - away));
        (daylight, Dusk) = (Vector3.One, 0);
        if (air == null) return;
        var hue = new Vector3(air.Sun.R, air.Sun.G, air.Sun.B) / MathF.Max(air.Sun.G, .01f);
        daylight = Vector3.Lerp(Vector3.One, hue, SunDyes) * Math.Clamp(air.SkyLow.G * BySky + air.SunStrength * BySun, Night, 1);
        Dusk = Math.Clamp((1 - daylight.Y) / (1 - Night), 0, 1);
        daylight *= Vector3.Lerp(Vector3.One, nightly, Dusk);
    }

    /// Of a point that repeats every so many metres in all directions, the one that is nearest to the eye.
    public Vector3 NearestRepeat(Vector3 point, float period) => point - Vector3.Round((point - eye) / period) * period;

    public Vector3 Eye => eye;

    public bool IsThroughScope => view.IsThroughScope;

    public float Enlarges => view.Enlarges;

    public bool Sees(in Bounds box) => view.Sees(box);

    /// Whether a thing before the lens is not drawn, so that no shade is to lie below it: see Camera.LeavesOutCut.
    public bool LeavesOut(in Bounds box) => view.LeavesOutCut && (view.CutsMuchOf(box) || view.CutsAllOf(box));

    /// 1 for what the picture shows, 0 from a little beyond its edge on.
    public float InPicture(Vector3 point)
    {
        const float Within = .9f, Beyond = 1.03f;
        var seen = Vector4.Transform(new Vector4(point, 1), view.Clip);
        return seen.W <= 0 ? 0 : Math.Clamp((Beyond - MathF.Max(MathF.Abs(seen.X), MathF.Abs(seen.Y)) / seen.W) / (Beyond - Within), 0, 1);
    }

    public bool IsAtTheLens(Vector3 point) => Vector3.DistanceSquared(point, eye) < 6;

    /// 1 up to the first distance from the eye, 0 from the second on.
    public float Nearness(Vector3 point, float from, float to) => Math.Clamp((to - Vector3.Distance(point, eye)) / (to - from), 0, 1);

    static (float From, float To) Across(CardShape shape)
    {
        float texel = 1f / 128 / Kinds;
        return ((int)shape / (float)Kinds + texel, ((int)shape + 1) / (float)Kinds - texel);
    }

    static void Quad(CardVertex[] to, int i, Vector3 a, Vector3 b, Vector3 c, Vector3 d, uint colour, Vector4 uv, float depth = 0)
    {
        to[i] = to[i + 3] = new(a, colour, new(uv.X, uv.Y), depth);
        to[i + 1] = new(b, colour, new(uv.Z, uv.Y), depth);
        to[i + 2] = to[i + 4] = new(c, colour, new(uv.Z, uv.W), depth);
        to[i + 5] = new(d, colour, new(uv.X, uv.W), depth);
    }

    /// Green first: see lit.frag.
    static uint Pack(Vector3 colour, float cover) => Byte(colour.Y) | Byte(colour.X) << 8 | Byte(colour.Z) << 16 | Byte(cover) << 24;
    static uint Byte(float v) => (uint)Math.Clamp(v * 255, 0, 255);

    /// Writes all corners in the order of drawing, and says which textures they want. Returns their number.
    public int Write(CardVertex[] to, List<Run> into)
    {
        into.Clear();
        int n = 0;
        for (int i = 1; i < runs.Count; i++)    // by queue; stable, and without garbage
            for (int k = i; k > 0 && runs[k].Queue < runs[k - 1].Queue; k--) (runs[k], runs[k - 1]) = (runs[k - 1], runs[k]);
        Array.Sort(nearness, order, 0, hidingCount);
        int lying = 0;
        if (texturedCount > 0)      // or light and shade on the ground would lie over a beam
            while (lying < hidingCount && nearness[lying] < UnderAll / 2) lying++;
        for (int i = 0; i < lying && n + 6 <= to.Length; i++, n += 6) Array.Copy(hiding, order[i] * 6, to, n, 6);
        AddSoft(0, n, Kind.Mixed);
        foreach (var run in runs)
        {
            if (run.Count == 0 || n + run.Count > to.Length) continue;
            Array.Copy(textured, run.From, to, n, run.Count);
            into.Add(run with { From = n });
            n += run.Count;
        }
        int soft = n;
        for (int i = lying; i < hidingCount && n + 6 <= to.Length; i++, n += 6) Array.Copy(hiding, order[i] * 6, to, n, 6);
        int left = Math.Min(shiningCount * 6, to.Length - n);
        Array.Copy(shining, 0, to, n, left);
        n += left;
        AddSoft(soft, n, Kind.Fire);
        return n;

        // From the first to the last that needs it all are drawn by the dearer shader: they must keep their order, and a call has its price, too.
        void AddSoft(int from, int end, Kind dearest)
        {
            if (from == end) return;
            var least = dearest == Kind.Mixed ? Kind.Flame : dearest;
            int first = from, last = end;
            while (first < end && KindOf(to[first]) < least) first += 6;
            while (last > first && KindOf(to[last - 6]) < least) last -= 6;
            if (least > Kind.Plain) AddSoft(from, first, least == Kind.Fire ? Kind.Mixed : Kind.Plain);
            if (last > first) into.Add(new(null, first, last - first, 0, Soft: true, Kind: dearest == Kind.Mixed ? OfAll(first, last) : dearest));
            if (least > Kind.Plain) AddSoft(last, end, least == Kind.Fire ? Kind.Mixed : Kind.Plain);
        }

        Kind OfAll(int first, int last)
        {
            var all = Kind.Plain;
            for (int i = first; i < last; i += 6) all |= KindOf(to[i]);
            return all;
        }
    }

    static Kind KindOf(in CardVertex corner) => corner.Edge < 0 ? Kind.Fire : corner.Worn < 0 ? Kind.Flame : corner.Edge != 1 || corner.Worn != 0 ? Kind.Cloud : Kind.Plain;
}
