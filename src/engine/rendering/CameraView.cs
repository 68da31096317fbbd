using System;
using System.Numerics;

namespace Engine;

/// What a camera sees at one moment: where it stands, and how the world is laid on its picture.
readonly struct CameraView
{
    public readonly Vector3 Eye;
    public readonly Quaternion Rotation;

    /// From the world to the picture, -1 to 1 on every axis; the fourth number is the distance along the view.
    public readonly Matrix4x4 Clip;
    public readonly Matrix4x4 FromClip;

    /// How large things appear: 1 over the tangent of half the view's angle.
    public readonly float Zoom;

    /// One looks at few, and closely.
    public bool IsThroughScope => Zoom > 4;

    /// How many times larger than in a usual view.
    public float Enlarges => MathF.Max(1, Zoom / UsualZoom);

    /// From how many times farther away than usual details show: in a wide view, as over one's own body, only from nearer.
    public float ShowsFarther => Zoom < WideZoom ? Zoom / WideZoom : Enlarges;
    const float UsualZoom = 2, WideZoom = 1.6f;

    /// What turns a depth d of the picture, -1 to 1, back into metres: Y / (d - X). Zero without perspective.
    public readonly Vector2 Depths;

    /// Whether its picture begins so near that it cuts next to nothing.
    public bool IsWhole => Depths.Y != 0 && Begin < Nearest;
    const float Nearest = .3f;      // metres

    float Begin => -Depths.Y / (1 + Depths.X);

    /// See Camera.Film.
    public bool IsFilm { get; init; }

    /// See Camera.LeavesOutCut.
    public bool LeavesOutCut { get; init; }

    /// See Camera.Follows.
    public Followed? Follows { get; init; }

    /// See Camera.Openings.
    public Vector4[]? Openings { get; init; }

    public CameraView(Vector3 eye, Quaternion rotation, in Matrix4x4 projection)
    {
        Zoom = projection.M22;
        Depths = new Vector2(projection.M33, projection.M43) * projection.M34;
        (Eye, Rotation) = (eye, rotation);
        Clip = Matrix4x4.CreateTranslation(-eye) * Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(rotation)) * projection;
        Matrix4x4.Invert(Clip, out FromClip);
    }

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);

    public static Matrix4x4 Perspective(float fieldOfView, float aspect, float near, float far)
    {
        float f = 1 / MathF.Tan(fieldOfView * MathF.PI / 360);
        return new(f / aspect, 0, 0, 0, 0, f, 0, 0, 0, 0, (far + near) / (far - near), 1, 0, 0, -2 * far * near / (far - near), 0);
    }

    public static Matrix4x4 Orthographic(float halfHeight, float aspect, float near, float far) =>
        new(1 / (halfHeight * aspect), 0, 0, 0, 0, 1 / halfHeight, 0, 0, 0, 0, 2 / (far - near), 0, 0, 0, -(far + near) / (far - near), 1);

    /// How deep in the picture a point lies, -1 to 1.
    public float DepthAt(Vector3 point) => Vector4.Transform(new Vector4(point, 1), Clip) is var p ? p.Z / p.W : 0;

    /// The part of a picture of that size which a box may take up; all of it if the box reaches the eye.
    public PixelBox Place(in Bounds box, int width, int height)
    {
        Vector2 low = new(1), high = new(-1);
        for (int corner = 0; corner < 8; corner++)
        {
            var at = new Vector3((corner & 1) == 0 ? box.Min.X : box.Max.X, (corner & 2) == 0 ? box.Min.Y : box.Max.Y,
                (corner & 4) == 0 ? box.Min.Z : box.Max.Z);
            var p = Vector4.Transform(new Vector4(at, 1), Clip);
            if (p.W < .1f) return new(0, 0, width, height);
            (low, high) = (Vector2.Min(low, new Vector2(p.X, p.Y) / p.W), Vector2.Max(high, new Vector2(p.X, p.Y) / p.W));
        }
        var size = new Vector2(width, height) / 2;
        var (from, to) = ((Vector2.Max(low, new(-1)) + Vector2.One) * size, (Vector2.Min(high, Vector2.One) + Vector2.One) * size);
        return new((int)from.X, (int)from.Y, Math.Max(0, (int)(to.X - from.X) + 2), Math.Max(0, (int)(to.Y - from.Y) + 2));
    }

    /// Whether anything of a box can be in the picture; or of what it sweeps over on its way, if it is thrown that far.
    public bool Sees(in Bounds box, Vector3 thrown = default) => IsBetweenSides(box, thrown) && ReachesBeginning(box, thrown);

    /// Whether a box that would be in the picture lies wholly before the picture's beginning.
    public bool CutsAllOf(in Bounds box) => IsBetweenSides(box, default) && !ReachesBeginning(box, default);

    /// See Camera.Follows.
    public bool HasBeforeIt(in Bounds box) => Follows is { } him && him.HasBehind(box, Forward);

    /// The same: whether a thing of these parts hides him.
    public bool HasBeforeHim(in Bounds box, ReadOnlySpan<Bounds> parts, bool isGone) =>
        Follows is { } him && him.IsHiddenBy(box, parts, isGone, this);

    /// Whether one of them is met on that way from the eye.
    internal bool IsBarred(ReadOnlySpan<Bounds> parts, Vector3 way)
    {
        foreach (ref readonly var part in parts) if (Entry(part, way) < 1) return true;
        return false;
    }

    bool ReachesBeginning(in Bounds box, Vector3 thrown) =>
        Reaches(Clip.M14 + Clip.M13, Clip.M24 + Clip.M23, Clip.M34 + Clip.M33, Clip.M44 + Clip.M43, box, thrown);

    bool IsBetweenSides(in Bounds box, Vector3 thrown)
    {
        var m = Clip;
        return Reaches(m.M14 + m.M11, m.M24 + m.M21, m.M34 + m.M31, m.M44 + m.M41, box, thrown)
            && Reaches(m.M14 - m.M11, m.M24 - m.M21, m.M34 - m.M31, m.M44 - m.M41, box, thrown)
            && Reaches(m.M14 + m.M12, m.M24 + m.M22, m.M34 + m.M32, m.M44 + m.M42, box, thrown)
            && Reaches(m.M14 - m.M12, m.M24 - m.M22, m.M34 - m.M32, m.M44 - m.M42, box, thrown);
    }

    /// Whether much of what a box fills of the picture lies before the picture's beginning, and so is cut away.
    public bool CutsMuchOf(in Bounds box) => CutsMuchOf(box, [box], out _);

    /// The same for what fills only parts of its box; and how much of the picture that is.
    public bool CutsMuchOf(in Bounds box, ReadOnlySpan<Bounds> parts, out float filled)
    {
        const int Columns = 16, Rows = 9;
        const float Much = .35f;        // a share
        float begin = Begin;
        var ahead = Forward;
        filled = 0;
        if (begin < Nearest || !Reaches(-ahead.X, -ahead.Y, -ahead.Z, Vector3.Dot(ahead, Eye) + begin, box, default)) return false;
        var middle = WayToBeginning(0, 0);
        var (across, up) = (WayToBeginning(1, 0) - middle, WayToBeginning(0, 1) - middle);
        int cut = 0, whole = 0;
        for (int i = 0; i < Columns * Rows; i++)
        {
            var way = middle + across * ((i % Columns + .5f) * 2 / Columns - 1) + up * ((i / Columns + .5f) * 2 / Rows - 1);
            float begins = float.PositiveInfinity;
            foreach (ref readonly var part in parts) begins = MathF.Min(begins, Entry(part, way));
            if (begins < 1) cut++;
            else if (begins < float.PositiveInfinity) whole++;
        }
        filled = (cut + whole) / (float)(Columns * Rows);
        return cut > Much * (cut + whole);
    }

    /// After which share of a way from the eye a box begins; infinite where the way misses it.
    float Entry(in Bounds box, Vector3 way)
    {
        if (box.IsEmpty) return float.PositiveInfinity;
        Vector3 one = (box.Min - Eye) / way, other = (box.Max - Eye) / way, near = Vector3.Min(one, other), far = Vector3.Max(one, other);
        float enters = MathF.Max(near.X, MathF.Max(near.Y, near.Z)), leaves = MathF.Min(far.X, MathF.Min(far.Y, far.Z));
        return leaves < MathF.Max(enters, 0) ? float.PositiveInfinity : enters;
    }

    /// From the eye to a point of the picture's beginning.
    Vector3 WayToBeginning(float x, float y)
    {
        var end = Vector4.Transform(new Vector4(x, y, -1, 1), FromClip);
        return new Vector3(end.X, end.Y, end.Z) / end.W - Eye;
    }

    /// Whether a box reaches over a plane to its inner side.
    static bool Reaches(float x, float y, float z, float w, in Bounds box, Vector3 thrown) =>
        x * (x > 0 ? box.Max.X : box.Min.X) + y * (y > 0 ? box.Max.Y : box.Min.Y) + z * (z > 0 ? box.Max.Z : box.Min.Z) + w
            + MathF.Max(0, x * thrown.X + y * thrown.Y + z * thrown.Z) >= 0;
}
