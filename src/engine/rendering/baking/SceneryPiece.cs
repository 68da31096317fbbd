using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// What decides in which version a piece is drawn: how large on the screen the details are that a coarser one would lack.
/// <param name="Long">Its parts are drawn as near or far as the block that they lie in, not as a whole.</param>
/// <param name="Fine">Metres that an average detail measures which only the nearest version has.</param>
/// <param name="Plain">Of those that only the farthest lacks.</param>
/// <param name="Hangs">It goes with what it touches where the camera leaves that out.</param>
readonly record struct SceneryPiece(Bounds Bounds, bool Long, float Fine, float Plain, bool Hangs = false)
{
    /// Metres. A long wall is mostly bare and its details lie close together, so that an average takes them for larger than they are.
    const float MostInLong = .4f;

    const float LayerHeight = .5f;      // metres
    const int MostLayers = 16;

    /// Boxes around what lies at each height, from the ground up: under a tree's crown there is only its trunk.
    public Bounds[] Layers { get; private init; } = [];

    /// <param name="smallest">What a detail must measure in a metre's distance to be worth its triangles.</param>
    /// <param name="enlarges">How many times nearer a scope brings it.</param>
    public Detail Version(float distance, float smallest, float enlarges = 1) =>
        Fine >= smallest * distance || distance < Quality.FineTo * enlarges ? Detail.Near
        : Plain >= smallest * distance || distance < Quality.ShownTo * enlarges ? Detail.Far
        : Detail.Distant;

    /// <param name="builds">The near, the far and the distant version of all pieces, each with the first triangle of every piece and those that nobody sees.</param>
    public static SceneryPiece[] All(Vector3?[] middles, bool[] hangs,
        params ReadOnlySpan<(MeshBuilder Mesh, List<(int Triangle, int Piece)> Starts, bool[] Unseen)> builds)
    {
        var pieces = new SceneryPiece[middles.Length];
        Array.Fill(pieces, new(Bounds.Empty, false, 0, 0));
        var triangles = new int[builds.Length, pieces.Length];
        var areas = new float[pieces.Length];
        for (int version = 0; version < builds.Length; version++)
        {
            var (mesh, starts, unseen) = builds[version];
            for (int i = 0; i < starts.Count; i++)
            {
                int piece = starts[i].Piece, end = i + 1 < starts.Count ? starts[i + 1].Triangle : mesh.TriangleCount;
                var bounds = pieces[piece].Bounds;
                for (int t = starts[i].Triangle; t < end; t++)
                {
                    if (unseen[t]) continue;
                    var (a, b, c) = mesh.CornersOf(t);
                    bounds = bounds.Join(a.Position).Join(b.Position).Join(c.Position);
                    triangles[version, piece]++;
                    if (version == 0) areas[piece] += Vector3.Cross(b.Position - a.Position, c.Position - a.Position).Length() / 2;
                }
                pieces[piece] = pieces[piece] with { Bounds = bounds };
            }
        }
        for (int i = 0; i < pieces.Length; i++)
        {
            bool isLong = middles[i] == null;
            pieces[i] = pieces[i] with { Long = isLong, Hangs = hangs[i], Fine = MathF.Min(Size(i, 0), isLong ? MostInLong : float.MaxValue), Plain = Size(i, 1),
                Layers = isLong || pieces[i].Bounds.IsEmpty ? [] : NoLayers(pieces[i].Bounds.Size.Y) };
        }
        FillLayers(pieces, builds[0]);
        return pieces;

        float Size(int piece, int version) =>
            MathF.Sqrt(areas[piece] / Math.Max(1, triangles[version, piece] - triangles[version + 1, piece]));
    }

    static Bounds[] NoLayers(float height)
    {
        var layers = new Bounds[Math.Clamp((int)MathF.Ceiling(height / LayerHeight), 1, MostLayers)];
        Array.Fill(layers, Bounds.Empty);
        return layers;
    }

    static void FillLayers(SceneryPiece[] pieces, in (MeshBuilder Mesh, List<(int Triangle, int Piece)> Starts, bool[] Unseen) build)
    {
        var (mesh, starts, unseen) = build;
        for (int i = 0; i < starts.Count; i++)
        {
            var (bounds, layers) = (pieces[starts[i].Piece].Bounds, pieces[starts[i].Piece].Layers);
            if (layers.Length == 0) continue;
            float thick = MathF.Max(bounds.Size.Y, .01f) / layers.Length;
            int end = i + 1 < starts.Count ? starts[i + 1].Triangle : mesh.TriangleCount;
            for (int t = starts[i].Triangle; t < end; t++)
            {
                if (unseen[t]) continue;
                var (a, b, c) = mesh.CornersOf(t);
                var around = Bounds.Empty.Join(a.Position).Join(b.Position).Join(c.Position);
                int last = LayerAt(around.Max.Y);
                for (int layer = LayerAt(around.Min.Y); layer <= last; layer++)
                {
                    float low = bounds.Min.Y + layer * thick;
                    layers[layer] = layers[layer].Join(new Bounds(around.Min with { Y = MathF.Max(around.Min.Y, low) },
                        around.Max with { Y = MathF.Min(around.Max.Y, low + thick) }));
                }
            }

            int LayerAt(float height) => Math.Clamp((int)((height - bounds.Min.Y) / thick), 0, layers.Length - 1);
        }
    }
}
