using System.Linq;
using System.Numerics;
using System.Threading.Tasks;

namespace Game.Tests;

/// Finds faces that lie in one plane, or nearly so, and differ in colour: the graphics card cannot tell which is in front, and shows shreds of both.
static class TornFaces
{
    public readonly record struct Tear(string One, string Other, Vector3 At);

    /// Apart: what depths of 24 bits that begin at 6 cm still tell from each other at 60 m.
    const float Apart = .0035f, Parallels = .9997f, SmallestArea = .0015f, Narrowest = .012f, SameColour = 10;

    readonly record struct Face(Vector3 A, Vector3 B, Vector3 C, Vector3 Normal, Vector3 Low, Vector3 High, Vector3 Colour, int Piece, bool IsLeaf);

    /// Those in a level's scenery that one of the eyes sees, in the version for nearby or in the one for afar.
    public static IEnumerable<Tear> Find(Scenery scenery, IReadOnlyCollection<Vector3> eyes, Detail detail)
    {
        var pieces = scenery.Collect();
        var mesh = Shapes.Limits("", detail);
        var faces = new List<Face>();
        for (int i = 0; i < pieces.Count; i++)
        {
            int first = mesh.TriangleCount;
            using (mesh.Place(pieces[i].Place)) Shapes.Build(mesh, pieces[i].Shape, pieces[i].Options);
            for (int t = first; t < mesh.TriangleCount; t++) faces.Add(FaceOf(mesh, t, i));
        }
        var rays = new RayScene(mesh);
        faces.RemoveAll(face => !eyes.Any(eye => Vector3.Dot(face.Normal, eye - face.A) > 0));
        faces.Sort((a, b) => a.Low.X.CompareTo(b.Low.X));
        var found = new Tear?[faces.Count];
        Parallel.For(0, faces.Count, i =>
        {
            var one = faces[i];
            for (int j = i + 1; j < faces.Count && faces[j].Low.X <= one.High.X + Apart; j++)
                if (Meet(one, faces[j]) is { } at && IsSeen(rays, eyes, at + one.Normal * (2 * Apart)))
                    found[i] = new(pieces[one.Piece].Shape, pieces[faces[j].Piece].Shape, at);
        });
        return found.OfType<Tear>();
    }

    static Face FaceOf(MeshBuilder mesh, int triangle, int piece)
    {
        var (a, b, c) = mesh.CornersOf(triangle);
        Vector3 p = a.Position, q = b.Position, r = c.Position;
        return new(p, q, r, Vector3.Normalize(Vector3.Cross(r - p, q - p)), Vector3.Min(p, Vector3.Min(q, r)), Vector3.Max(p, Vector3.Max(q, r)),
            new(a.Color & 255, a.Color >> 8 & 255, a.Color >> 16 & 255), piece, a.Baked >> 28 == (uint)Grain.Leaves);
    }

    // The middle of what two faces share; none if they cannot tear each other.
    static Vector3? Meet(in Face one, in Face other)
    {
        if (one.IsLeaf && other.IsLeaf        // their shreds are leaves, too
            || other.Low.Y > one.High.Y + Apart || one.Low.Y > other.High.Y + Apart
            || other.Low.Z > one.High.Z + Apart || one.Low.Z > other.High.Z + Apart
            || Vector3.Dot(one.Normal, other.Normal) < Parallels || Vector3.Distance(one.Colour, other.Colour) < SameColour) return null;
        Vector3 start = one.A, along = Vector3.Normalize(one.B - one.A), across = Vector3.Cross(one.Normal, along);
        var shared = Cut([Flat(one.A), Flat(one.B), Flat(one.C)], [Flat(other.A), Flat(other.B), Flat(other.C)]);
        if (shared.Count < 3) return null;
        float area = 0, around = 0;
        var middle = Vector2.Zero;
        for (int i = 0; i < shared.Count; i++)
        {
            Vector2 p = shared[i], q = shared[(i + 1) % shared.Count];
            area += Vector2.Cross(p, q) / 2;
            around += Vector2.Distance(p, q);
            middle += p / shared.Count;
        }
        area = MathF.Abs(area);
        var at = start + along * middle.X + across * middle.Y;
        return MathF.Abs(Vector3.Dot(at - other.A, other.Normal)) < Apart && area > SmallestArea && 2 * area / around > Narrowest ? at : null;

        Vector2 Flat(Vector3 p) => new(Vector3.Dot(p - start, along), Vector3.Dot(p - start, across));
    }

    // What of one triangle lies within another: cut along each of its sides in turn.
    static List<Vector2> Cut(List<Vector2> what, Vector2[] by)
    {
        float turn = MathF.Sign(Vector2.Cross(by[1] - by[0], by[2] - by[0]));
        for (int side = 0; side < 3 && what.Count > 0; side++)
        {
            Vector2 from = by[side], way = by[(side + 1) % 3] - from;
            var left = new List<Vector2>();
            for (int i = 0; i < what.Count; i++)
            {
                Vector2 p = what[i], q = what[(i + 1) % what.Count];
                float inside = Vector2.Cross(way, p - from) * turn, next = Vector2.Cross(way, q - from) * turn;
                if (inside >= 0) left.Add(p);
                if (inside >= 0 != next >= 0) left.Add(Vector2.Lerp(p, q, inside / (inside - next)));
            }
            what = left;
        }
        return what;
    }

    static bool IsSeen(RayScene rays, IReadOnlyCollection<Vector3> eyes, Vector3 at) => eyes.Any(eye =>
        Vector3.Distance(eye, at) is var distance && !rays.Cast(at, (eye - at) / distance, distance, out _, any: true));
}
