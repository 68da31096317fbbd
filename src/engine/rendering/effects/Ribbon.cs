using System;
using System.Numerics;

namespace Engine;

/// A band through points that always turns its broad side to the camera: guiding lines, laser sights, trails.
public sealed class Ribbon : Renderer, IHasCards
{
    /// Whether the points are given in the world or seen from the object.
    [Stored("inWorld")] public bool InWorld = true;

    /// Widths at the first and at the last point, in metres.
    [Stored("startWidth")] public float StartWidth = .1f;
    [Stored("endWidth")] public float EndWidth = .1f;

    /// The share of its width that is white-hot.
    [Stored("core")] public float Core;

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
        Show(cards, material, 1);
        if (Core > 0) Show(cards, white, Core);
    }

    void Show(Cards cards, Material material, float share)
    {
        cards.Use(material);
        float length = 0, run = 0;
        for (int i = 1; i < points.Length; i++) length += Vector3.Distance(points[i - 1], points[i]);
        for (int i = 1; i < points.Length && length > 0; i++)
        {
            Vector3 a = At(i - 1), b = At(i);
            float from = run / length;
            run += Vector3.Distance(points[i - 1], points[i]);
            cards.Band(a, b, Width(from), Width(run / length), from, run / length);
        }

        float Width(float along) => float.Lerp(StartWidth, EndWidth, along) * share;
    }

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
