using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using System.Threading;
using System.Threading.Tasks;

namespace Engine;

/// <summary>
/// Which pieces of a level can be seen from where: what stands behind houses and containers need not be drawn.
/// Rays find it for every square in which a camera can be, once a level.
/// </summary>
sealed class ShownFrom
{
    /// What is lower, and may be shot to pieces, hides nothing.
    public const float LeastScreen = 1.6f;       // metres

    const int Format = 3;
    const float Square = 1.5f;      // metres

    /// Metres above the ground between which a player's eye is. Who stands upright has it higher, and looks over more.
    static readonly (float From, float To)[] heights = [(1, 1.95f), (1.95f, 2.55f)];

    const float Beyond = .15f;                                  // a square's sight is also that of its surroundings
    const int MostSquares = 2800, Eyes = 20, Surfaces = 64;

    readonly Bounds eyes;
    readonly int columns, rows, pieces;
    readonly byte[] hidden;         // a bit a piece, square after square, height after height

    ShownFrom(in Bounds eyes, int pieces, byte[]? hidden = null)
    {
        (this.eyes, this.pieces) = (eyes, pieces);
        (columns, rows) = ((int)MathF.Ceiling(eyes.Size.X / Square), (int)MathF.Ceiling(eyes.Size.Z / Square));
        this.hidden = hidden ?? new byte[Stands * BytesEach];
    }

    int Squares => columns * rows;
    int Stands => Squares * heights.Length;
    int BytesEach => (pieces + 7) / 8;

    /// What is hidden from an eye, a bit a piece; nothing where that is not known.
    public ReadOnlySpan<byte> HiddenFrom(Vector3 eye)
    {
        int column = (int)MathF.Floor((eye.X - eyes.Min.X) / Square), row = (int)MathF.Floor((eye.Z - eyes.Min.Z) / Square);
        int height = Array.FindIndex(heights, height => eye.Y >= height.From && eye.Y <= height.To);
        return column < 0 || row < 0 || column >= columns || row >= rows || height < 0
            ? [] : hidden.AsSpan((height * Squares + row * columns + column) * BytesEach, BytesEach);
    }

    /// <param name="mesh">All pieces, each with its first triangle.</param>
    /// <returns>None for a level that is too large.</returns>
    public static ShownFrom? Cast(MeshBuilder mesh, List<(int Triangle, int Piece)> starts, SceneryPiece[] pieces, in Bounds eyes, CancellationToken end)
    {
        var shown = new ShownFrom(eyes, pieces.Length);
        if (shown.Squares > MostSquares) return null;
        var rays = Screens(mesh, starts, pieces);
        var surfaces = new Vector3[pieces.Length][];
        for (int i = 0; i < starts.Count; i++)
        {
            int first = starts[i].Triangle, count = (i + 1 < starts.Count ? starts[i + 1].Triangle : mesh.TriangleCount) - first;
            if (!pieces[starts[i].Piece].Long && count > 0) surfaces[starts[i].Piece] = Places(mesh, first, count);
        }
        var work = new ParallelOptions { CancellationToken = end, MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount * 3 / 4) };
        Parallel.For(0, shown.Stands, work, place =>
        {
            var from = shown.EyesIn(place % shown.Squares, heights[place / shown.Squares], rays);
            if (from.Count == 0) return;
            for (int piece = 0; piece < surfaces.Length; piece++)
                if (surfaces[piece] is { } parts && !parts.Any(part => from.Exists(eye => IsFree(rays, eye, part))))
                    shown.hidden[place * shown.BytesEach + piece / 8] |= (byte)(1 << piece % 8);
        });
        return shown;
    }

    /// All that can hide something, for rays to meet.
    public static RayScene Screens(MeshBuilder mesh, List<(int Triangle, int Piece)> starts, SceneryPiece[] pieces)
    {
        var screens = new MeshBuilder();
        screens.Vertices.AddRange(mesh.Vertices);
        for (int i = 0; i < starts.Count; i++)
        {
            int first = starts[i].Triangle, end = i + 1 < starts.Count ? starts[i + 1].Triangle : mesh.TriangleCount;
            if (pieces[starts[i].Piece].Bounds.Size.Y >= LeastScreen) screens.Indices.AddRange(mesh.Indices.GetRange(first * 3, (end - first) * 3));
        }
        return new(screens);
    }

    // Its outermost corners, which show first around an edge, then places all over it.
    static Vector3[] Places(MeshBuilder mesh, int first, int count)
    {
        var places = new List<Vector3>();
        for (int way = 0; way < 27; way++)
        {
            Vector3 towards = new(way % 3 - 1, way / 3 % 3 - 1, way / 9 - 1), outermost = default;
            if (towards == default) continue;
            float most = float.MinValue;
            for (int t = first * 3; t < (first + count) * 3; t++)
            {
                var at = mesh.Vertices[mesh.Indices[t]].Position;
                if (Vector3.Dot(at, towards) is var far && far > most) (most, outermost) = (far, at);
            }
            places.Add(outermost);
        }
        for (int i = 0; i < Surfaces; i++)
        {
            var (a, b, c) = mesh.CornersOf(first + (int)((i + .5f) / Surfaces * count));
            places.Add((a.Position + b.Position + c.Position) / 3);
        }
        return [.. places.Distinct()];
    }

    // Evenly spread over a square, without those that are within something solid.
    List<Vector3> EyesIn(int square, (float From, float To) height, RayScene rays)
    {
        var found = new List<Vector3>();
        for (int i = 0; i < Eyes; i++)
        {
            float x = (i + .5f) / Eyes, z = i * .618034f % 1, high = i * .754878f % 1;
            Vector3 at = new(
                eyes.Min.X + square % columns * Square - Beyond + x * (Square + 2 * Beyond), height.From + high * (height.To - height.From),
                eyes.Min.Z + square / columns * Square - Beyond + z * (Square + 2 * Beyond));
            if (!IsBuried(at, Vector3.UnitX) && !IsBuried(at, Vector3.UnitZ)) found.Add(at);
        }
        return found;

        bool IsBuried(Vector3 at, Vector3 way) =>
            rays.Cast(at, way, 100, out var ahead) && ahead.Inside && rays.Cast(at, -way, 100, out var behind) && behind.Inside;
    }

    static bool IsFree(RayScene rays, Vector3 eye, Vector3 place)
    {
        const float Before = .04f;
        float far = Vector3.Distance(eye, place);
        return far <= Before || !rays.Cast(eye, (place - eye) / far, far - Before, out _, true);
    }

    public byte[] Write() => [Format, .. hidden];

    /// None when the bytes are no such file.
    public static ShownFrom? Read(byte[]? file, int pieces, in Bounds eyes)
    {
        if (file is not [Format, .. var hidden]) return null;
        var shown = new ShownFrom(eyes, pieces, hidden);
        return hidden.Length == shown.Stands * shown.BytesEach ? shown : null;
    }
}
