using System;
using System.Linq;
using System.Numerics;

namespace Game.Tests;

/// The things that a level is made of, and whether the player's camera shows them: what the beginning of its picture cuts is left out as a whole.
sealed class LevelPieces
{
    readonly SceneryPiece[] pieces;
    readonly List<(int Triangle, int Piece)> starts = [];
    readonly RayScene rays;

    public LevelPieces()
    {
        var mesh = new MeshBuilder();
        var all = Scene.All<Scenery>().SelectMany(place => place.Collect()).Where(piece => !Shapes.IsGround(piece.Shape)).ToArray();
        var middles = new Vector3?[all.Length];
        for (int i = 0; i < all.Length; i++)
        {
            int first = mesh.Vertices.Count;
            starts.Add((mesh.TriangleCount, i));
            using (mesh.Place(all[i].Place)) Shapes.Build(mesh, all[i].Shape, all[i].Options);
            var bounds = mesh.Vertices.Skip(first).Aggregate(Bounds.Empty, (box, corner) => box.Join(corner.Position));
            middles[i] = MathF.Max(bounds.Size.X, bounds.Size.Z) <= SceneryBuild.WholeTo ? bounds.Centre : null;
        }
        pieces = SceneryPiece.All(middles, new bool[all.Length], (mesh, starts, new bool[mesh.TriangleCount]), (new(), [], []), (new(), [], []));
        rays = new(mesh);
    }

    /// What he who stands at a point has for cover.
    public List<int> Before(MultyCoverPoint point)
    {
        const float Reach = 1.3f;       // metres
        var (covers, right) = (new List<int>(), Vectors.Normalise(Vector3.Cross(Vector3.UnitY, point.forward)));
        foreach (float height in (float[])[.35f, .6f, .85f])
            foreach (float aside in (float[])[-.3f, 0, .3f])
                if (rays.Cast(point.position + Vector3.UnitY * height + right * aside, Vectors.Normalise(point.forward), Reach, out var hit))
                    covers.Add(starts.FindLast(start => start.Triangle <= hit.Face).Piece);
        return [.. covers.Distinct()];
    }

    /// The share of a picture that is filled by what is near the lens and stops no shot: no camera gives way to it.
    public float OrnamentsBefore(Camera camera, int walls)
    {
        const int Columns = 32, Rows = 18;
        const float Near = 2, Skin = .03f;      // metres
        var (eye, touched, filled) = (camera.Object.Position, new List<Collider>(), 0);
        float high = MathF.Tan(float.DegreesToRadians(camera.FieldOfView / 2)), wide = high * camera.Aspect;
        for (int i = 0; i < Columns * Rows; i++)
        {
            Vector3 corner = new(wide * ((i % Columns + .5f) * 2 / Columns - 1), high * ((i / Columns + .5f) * 2 / Rows - 1), 1);
            var way = Vectors.Normalise(Vector3.Transform(corner, camera.Object.Rotation));
            if (!rays.Cast(eye, way, Near, out var hit)) continue;
            Physics.InSphere(eye + way * hit.Distance, Skin, walls, touched);
            if (touched.Count == 0) filled++;
        }
        return filled / (float)(Columns * Rows);
    }

    public bool IsLeftOut(int piece, Camera camera)
    {
        var (view, one) = (camera.View, pieces[piece]);
        return !one.Long && (view.CutsAllOf(one.Bounds) || view.HasBeforeIt(one.Bounds)
            || view.CutsMuchOf(one.Bounds, [one.Bounds], out _) && view.CutsMuchOf(one.Bounds, one.Layers, out _));
    }
}
