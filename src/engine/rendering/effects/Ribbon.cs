using System;
using System.Numerics;

namespace Engine;

/// A band through points that always turns its broad side to the camera: guiding lines, laser sights, trails.
public sealed class Ribbon : Renderer, IHasCards
{
    const float ArrowRadius = .2f, ArrowEdge = 1.18f, ArrowLift = .06f, MarchingSpeed = .7f, GoalRadius = .5f;
    const float Larger = .5f, Whiter = .7f, Swell = .3f, WaveSpeed = 7, WaveLength = 6;       // of arrows that stand out; metres
    const float BoltsASecond = 18;
    const int MostBolts = 24;
    const float Pulse = .2f, PulseLength = 4, PulsesASecond = 5, BeamPiece = .7f;       // metres
    const float Flicker = .8f, FlickerLength = 1.7f, FlickersASecond = 13;       // of a pulse: a second wave that never meets the first in the same place
    const int MostBeamPieces = 56;
    const float ClearOfFeet = 1.1f, LongestPale = 9;            // metres from the last point; the latter with their emphasis
    const float Fading = 16;                                    // metres
    const float ArrowShadowFrom = 5, ArrowShadowTo = 9;         // metres from the eye

    /// Whether the points are given in the world or seen from the object.
    [Stored("inWorld")] public bool InWorld = true;

    /// Widths at the first and at the last point, in metres.
    [Stored("startWidth")] public float StartWidth = .1f;
    [Stored("endWidth")] public float EndWidth = .1f;

    /// It lies level instead of turning to the camera: light on the floor.
    [Stored("level")] public bool IsLevel;

    /// Above 0, it is no wider than this share of its distance from the eye: a shot that passes close by stays a thin line.
    [Stored("widestSight")] public float WidestSight;

    /// Its first point is dark, as the end of a tail is; a crescent is brightest at its head.
    [Stored("fades")] public bool Fades;

    /// The share of its width that is white-hot.
    [Stored("core")] public float Core;

    /// It is a smooth curve through its points, white-hot within, that rises from a thread to its width and ends in a tip: what a claw or a blade cuts into the air.
    [Stored("crescent")] public bool IsCrescent;
    const int Smoothly = 5;             // pieces from point to point
    const float Broadest = .68f, Tip = .75f, Heart = .42f;      // where on its way; how pointed its end is; the hot part of its width
    const float LeastAcross = .4f;      // what runs more steeply towards the eye is thinner: it has no side to show there, and would end in a fold
    const int MostCorners = 64;

    /// Above 0, lightning plays about it: bolts of so many metres, new ones all the time.
    [Stored("bolts")] public float BoltLength;

    /// Above 0, there is no band: arrows lie along it, so many metres apart, and march towards the first point.
    [Stored("arrows")] public float ArrowSpacing;

    /// How much its arrows stand out: above 1 they are larger, a light runs along them and a ring marks their goal;
    /// below, they reach less far from the last point, at 0 they are gone.
    public float Emphasis = 1;

    [Stored("points")] Vector3[] points = [];
    static readonly Material white = Material.Common(Engine.Shader.Glow, "Ribbon");

    protected override Material? Usual => white;

    public ReadOnlySpan<Vector3> Points => points;

    public void SetPoints(ReadOnlySpan<Vector3> all)
    {
        if (points.Length != all.Length) points = new Vector3[all.Length];
        all.CopyTo(points);
    }

    /// Changes the number of points; new ones lie at the origin.
    public int PointCount { get => points.Length; set { if (value != points.Length) Array.Resize(ref points, value); } }

    /// Places one point; a number beyond the last does nothing.
    public void SetPoint(int index, Vector3 at) { if ((uint)index < points.Length) points[index] = at; }

    Vector3 At(int i) => InWorld ? points[i] : Object.ToWorld(points[i]);

    void IHasCards.Show(Cards cards)
    {
        var material = SharedMaterial;
        if (material == null || points.Length < 2) return;
        if (ArrowSpacing > 0) ShowArrows(cards, material.Color);
        else if (IsCrescent) ShowCrescent(cards, material);
        else if (Core == 0 || Fades)
        {
            Show(cards, material, 1);
            if (Core > 0) Show(cards, white, Core);
        }
        else
        {
            ShowBeam(cards, material, 1, 0);
            ShowBeam(cards, white, Core, Pulse);
            ShowHeart(cards);
        }
        if (BoltLength > 0) ShowBolts(cards, material.Color);
    }

    /// A beam, piece by piece, as its breadth changes on the way: pulses run along its white-hot core, and it does not fill the eye that it passes.
    void ShowBeam(Cards cards, Material material, float share, float pulse)
    {
        cards.Use(material);
        for (int i = 1; i < points.Length; i++)
        {
            Vector3 a = At(i - 1), b = At(i);
            float length = Vector3.Distance(a, b);
            int pieces = Math.Clamp((int)(length / BeamPiece), 1, MostBeamPieces);
            for (int k = 0; k < pieces; k++)
            {
                float from = k / (float)pieces, to = (k + 1f) / pieces;
                Vector3 near = Vector3.Lerp(a, b, from), far = Vector3.Lerp(a, b, to);
                cards.Band(near, far, Width(from, near), Width(to, far), from, to, IsLevel);
            }

            float Width(float along, Vector3 at) => share * WidthAt(along, at, cards)
                * (1 + pulse * (Swing(along, PulseLength, PulsesASecond) + Flicker * Swing(along, FlickerLength, FlickersASecond)));

            float Swing(float along, float metres, float aSecond) => MathF.Sin((along * length / metres - Clock.Now * aSecond) * MathF.Tau);
        }
    }

    /// Its white heart shines through the smoke that it raises, which else would cut it short of what it strikes.
    void ShowHeart(Cards cards)
    {
        Vector3 from = At(0), to = At(points.Length - 1);
        cards.Stretched(from, to, MathF.Min(WidthAt(0, from, cards), WidthAt(1, to, cards)) * Core / 2, CardShape.Beam, heart);
    }
    static readonly Vector3 heart = new(1, .8f, .55f);

    void ShowCrescent(Cards cards, Material material)
    {
        int first = 0, last = points.Length - 1;
        while (first < last && points[first] == points[first + 1]) first++;        // where it rests it is a single point
        while (last > first && points[last] == points[last - 1]) last--;
        int count = Math.Min((last - first) * Smoothly, MostCorners - 1) + 1;
        if (count < 2) return;
        Span<Vector3> curve = stackalloc Vector3[count];
        Span<float> widths = stackalloc float[count];
        const float Foot = Tip * Broadest / (1 - Broadest);     // by that it is broadest there
        float most = MathF.Pow(Broadest, Foot) * MathF.Pow(1 - Broadest, Tip);
        for (int i = 0; i < count; i++)
        {
            int at = first + i / Smoothly;
            float along = i / (count - 1f);
            curve[i] = Smoothing.Through(At(Math.Max(at - 1, first)), At(at), At(Math.Min(at + 1, last)), At(Math.Min(at + 2, last)), i % Smoothly / (float)Smoothly);
            widths[i] = EndWidth * MathF.Pow(along, Foot) * MathF.Pow(1 - along, Tip) / most;
        }
        for (int i = 0; i < count; i++)
        {
            Vector3 way = Vectors.Normalise(curve[Math.Min(i + 1, count - 1)] - curve[Math.Max(i - 1, 0)]), sight = Vectors.Normalise(curve[i] - cards.Eye);
            widths[i] *= MathF.Min(1, Vector3.Cross(way, sight).Length() / LeastAcross);
        }
        cards.Use(material);
        cards.Curve(curve, widths, Fades);
        for (int i = 0; i < count; i++) widths[i] *= Heart;
        cards.Use(white);
        cards.Curve(curve, widths, Fades);
    }

    float WidthAt(float along, Vector3 at, Cards cards)
    {
        // Its whole shape gets narrower: cut off at that width, a shot would be a bar.
        float widest = WidestSight > 0 ? WidestSight * Vector3.Distance(at, cards.Eye) / cards.Enlarges : float.MaxValue, broad = MathF.Max(StartWidth, EndWidth);
        return float.Lerp(StartWidth, EndWidth, along) * MathF.Min(1, widest / MathF.Max(broad, 1e-6f));
    }

    void ShowBolts(Cards cards, Color colour)
    {
        var ink = Vector3.Lerp(new(colour.R, colour.G, colour.B), new(1, .92f, .8f), .8f);
        int moment = (int)(Clock.Now * BoltsASecond);
        for (int i = 1; i < points.Length; i++)
        {
            Vector3 a = At(i - 1), b = At(i);
            int count = Math.Min((int)(Vector3.Distance(a, b) / BoltLength) + 1, MostBolts);
            for (int k = 0; k < count; k++)
            {
                int turn = (k * 5 + moment * 3) % 7;        // a part of them at a time, either way round
                if (turn > 3) continue;
                Vector3 from = Vector3.Lerp(a, b, k / (float)count), to = Vector3.Lerp(a, b, (k + 1.3f) / count);
                cards.Stretched(turn % 2 == 0 ? from : to, turn % 2 == 0 ? to : from, StartWidth * (.34f + turn * .06f), CardShape.Arc, ink, 1);
            }
        }
    }

    float Length()
    {
        float length = 0;
        for (int i = 1; i < points.Length; i++) length += Vector3.Distance(points[i - 1], points[i]);
        return length;
    }

    void ShowArrows(Cards cards, Color colour)
    {
        if (Emphasis == 0) return;
        float length = Length(), run = 0, next = ArrowSpacing - Clock.Now * MarchingSpeed % ArrowSpacing;
        float shine = MathF.Max(0, Emphasis - 1), radius = ArrowRadius * (1 + shine * Larger);
        float clear = MathF.Min(ClearOfFeet, length / 3), reach = LongestPale * MathF.Min(Emphasis, 1);
        Vector3 pale = new(colour.R, colour.G, colour.B), ink = Vector3.Lerp(pale, pale * pale, shine > 0 ? 1 : .4f);     // deep colours hold on snow, too
        for (int i = 1; i < points.Length; i++)
        {
            Vector3 a = At(i - 1), b = At(i);
            float step = Vector3.Distance(points[i - 1], points[i]), turn = MathF.Atan2(b.X - a.X, a.Z - b.Z);
            for (; next < run + step; next += ArrowSpacing)
            {
                float away = length - next, ends = MathF.Min(1, MathF.Min(next, away - clear) / ArrowSpacing);       // they fade there
                if (ends <= 0) continue;
                ends *= shine > 0 ? 1 - away / length * MathF.Min(length / Fading, .6f) : Math.Clamp(1.2f - away / reach, 0, 1);
                float cover = colour.A * ends, lit = shine > 0 ? Wave(next) : 0;
                var place = Vector3.Lerp(a, b, (next - run) / step) + Vector3.UnitY * ArrowLift;
                // Paint with a dark edge: that reads on snow as on steel. Far away the two would crumble into dots.
                float near = cards.Nearness(place, ArrowShadowFrom, ArrowShadowTo);
                if (near > 0) cards.Level(place, radius * ArrowEdge, CardShape.Pointer, default, cover * .7f * near, turn);
                cards.Level(place, radius * (1 + lit * Swell), CardShape.Pointer, Vector3.Lerp(ink, Vector3.One, lit * Whiter) * cover, cover, turn);
            }
            run += step;
        }
        if (shine == 0 || length < ArrowSpacing) return;
        var goal = At(0) + Vector3.UnitY * ArrowLift;
        cards.Level(goal, GoalRadius * 1.1f, CardShape.Ring, default, colour.A);
        cards.Level(goal, GoalRadius, CardShape.Ring, ink * colour.A, colour.A);
    }

    // A crest every few metres, on its way to the first point.
    static float Wave(float along)
    {
        float phase = (along + Clock.Now * WaveSpeed) % WaveLength / WaveLength;
        return phase * phase * phase;
    }

    void Show(Cards cards, Material material, float share)
    {
        cards.Use(material);
        float length = Length(), run = 0;
        for (int i = 1; i < points.Length && length > 0; i++)
        {
            Vector3 a = At(i - 1), b = At(i);
            float from = run / length;
            run += Vector3.Distance(points[i - 1], points[i]);
            float to = run / length, past = WidestSight > 0 ? Nearest(a, b, cards.Eye) : 0;
            if (past is > 0 and < 1)        // else it would be as broad beside the eye as at its far ends
            {
                var (beside, there) = (Vector3.Lerp(a, b, past), float.Lerp(from, to, past));
                cards.Band(a, beside, Width(from, a), Width(there, beside), from, there, IsLevel);
                if (Fades && i == 1) cards.Darken();
                cards.Band(beside, b, Width(there, beside), Width(to, b), there, to, IsLevel);
                continue;
            }
            cards.Band(a, b, Width(from, a), Width(to, b), from, to, IsLevel);
            if (Fades && i == 1) cards.Darken();
        }
        if (Fades && length > 0) RoundOff(cards, share);

        float Width(float along, Vector3 at) => share * WidthAt(along, at, cards);
    }

    /// Its bright end: a shot is no plank.
    void RoundOff(Cards cards, float share)
    {
        const int Pieces = 5;
        const float Nose = 1.2f;        // by its width
        Vector3 end = At(points.Length - 1), way = end - At(points.Length - 2);
        if (way == default) return;
        float width = share * WidthAt(1, end, cards);
        Span<Vector3> nose = stackalloc Vector3[Pieces + 1];
        Span<float> widths = stackalloc float[Pieces + 1];
        for (int i = 0; i <= Pieces; i++)
        {
            float ahead = MathF.Sin(i * MathF.PI / 2 / Pieces);
            nose[i] = end + Vectors.Normalise(way) * (ahead * width * Nose);
            widths[i] = width * MathF.Sqrt(MathF.Max(1 - ahead * ahead, 0));
        }
        cards.Curve(nose, widths);
    }

    /// The share of a way after which it is nearest to a point.
    static float Nearest(Vector3 a, Vector3 b, Vector3 point) => Vector3.Dot(point - a, b - a) / MathF.Max((b - a).LengthSquared(), 1e-6f);

    protected override Bounds OwnBounds
    {
        get
        {
            var bounds = Bounds.Empty;
            for (int i = 0; i < points.Length; i++) bounds = bounds.Join(At(i));
            return bounds.IsEmpty ? new(Object.Position, Object.Position) : bounds.Grow(MathF.Max(StartWidth, EndWidth));
        }
    }
}
