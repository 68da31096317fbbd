using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using System.Runtime.InteropServices;
using System.Threading;
using System.Threading.Tasks;

namespace Engine;

/// <summary>
/// Indirect light, computed once per level by casting rays: what the sky sends through the openings, what the sunlit
/// floor throws back, and with it the darkness in corners. It ends up in three places: in the vertices of the scenery,
/// in a picture for the ground (large faces have too few vertices), and in a coarse grid that moving things read.
/// </summary>
public sealed class LightBake
{
    /// The brightest light that a stored byte can mean.
    public const float Range = 2;

    const float Reach = 150, Pixel = .16f;     // metres; the latter of the ground's picture
    const int Bounces = 3, GridRays = 64;

    readonly RayScene scene;
    readonly Daylight day;
    readonly StillLamp[] lamps;
    readonly float effort;      // share of the rays: a rough bake shows the level while the full one runs
    readonly ParallelOptions work;
    readonly Action<int>? told;

    /// The light in the open air.
    public LightGrid Grid { get; }

    /// <param name="told">Is told, on any thread, how many rays are done.</param>
    public LightBake(RayScene scene, in Daylight day, in Bounds area, StillLamp[] lamps, float effort = 1, CancellationToken end = default,
        Action<int>? told = null)
    {
        (this.scene, this.day, this.lamps, this.effort, this.told) = (scene, day, lamps, effort, told);
        // The game goes on meanwhile.
        work = new() { CancellationToken = end, MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount * 3 / 4) };
        Grid = new(area);
        for (int bounce = 0; bounce < (effort < 1 ? 1 : Bounces); bounce++)
        {
            Vector3[] up = new Vector3[Grid.Above.Length], down = new Vector3[up.Length];
            Parallel.For(0, up.Length, work, i =>
            {
                var p = Grid.Centre(i);
                up[i] = Gather(p, Vector3.UnitY, GridRays) ?? Grid.Above[i];
                down[i] = Gather(p, -Vector3.UnitY, GridRays) ?? Grid.Below[i];
            });
            (Grid.Above, Grid.Below) = (up, down);
        }
    }

    static int GroundRays(in Daylight day) => day.Fires > 1 ? 256 : 96;        // strong small lights would else leave smears

    /// About how many rays a full bake casts for the grid and the ground's picture.
    public static long RaysFor(in Daylight day, in Bounds area) =>
        new LightGrid(area).Above.Length * 2L * GridRays * Bounces + (long)(area.Size.X / Pixel * area.Size.Z / Pixel * GroundRays(day));

    /// Light falling on a face at a point, turned towards n; nothing when the point is buried in something solid.
    /// Of several points side by side, each can cast its own share of the rays.
    Vector3? Gather(Vector3 point, Vector3 n, int rays, int share = 0, int shares = 1)
    {
        rays = Math.Max(6, (int)(rays * effort));
        told?.Invoke(rays);
        var side = Vector3.Normalize(Vector3.Cross(MathF.Abs(n.Y) > .9f ? Vector3.UnitX : Vector3.UnitY, n));
        var other = Vector3.Cross(n, side);
        Vector3 sum = default;
        int buried = 0;
        for (int i = 0; i < rays; i++)
        {
            var d = Spread(i * shares + share, rays * shares, side, other, n);
            if (!scene.Cast(point, d, Reach, out var hit)) { sum += day.From(d); continue; }
            if (hit.Inside) { buried++; continue; }
            ref var face = ref scene.Faces[hit.Face];
            var at = point + d * hit.Distance + face.Normal * .02f;
            var (up, down) = Grid.Around(at + face.Normal * .4f);
            var light = Vector3.Lerp(down, up, face.Normal.Y * .5f + .5f) + new Vector3(face.Glow * 4 * day.Fires);
            float facing = Vector3.Dot(face.Normal, day.ToSun);
            if (facing > 0 && !scene.Cast(at, day.ToSun, Reach, out _, true)) light += day.Sun * facing;
            foreach (var lamp in lamps) light += lamp.On(scene, at, face.Normal, softly: false);
            sum += face.Color * light;
        }
        if (buried > rays / 3) return null;
        sum /= rays;
        Vector3 added = default;
        foreach (var lamp in lamps) added += lamp.On(scene, point, n);
        // Light that is cut off channel by channel would change its colour.
        float room = Range - Most(sum), wanted = Most(added);
        return wanted <= MathF.Max(room, 0) ? sum + added : sum + added * (MathF.Max(room, 0) / wanted);

        static float Most(Vector3 light) => MathF.Max(light.X, MathF.Max(light.Y, light.Z));
    }

    /// Directions evenly spread over the half sphere, denser towards n: each ray then counts the same.
    internal static Vector3 Spread(int i, int rays, Vector3 side, Vector3 other, Vector3 n)
    {
        float r = MathF.Sqrt((i + .5f) / rays);
        var (sin, cos) = MathF.SinCos(i * 2.39996323f);
        return side * (r * cos) + other * (r * sin) + n * MathF.Sqrt(1 - r * r);
    }

    static uint Store(Vector3 light)
    {
        light = Vector3.SquareRoot(Vector3.Min(light / Range, Vector3.One)) * 255;
        return (uint)light.X | (uint)light.Y << 8 | (uint)light.Z << 16;
    }

    /// For every triangle: can the sun touch it anywhere? Tried every 20 cm.
    public bool[] Sunny(MeshBuilder mesh)
    {
        var sunny = new bool[mesh.TriangleCount];
        Parallel.For(0, sunny.Length, work, t => sunny[t] = Sunny(mesh, t));
        return sunny;
    }

    bool Sunny(MeshBuilder mesh, int triangle)
    {
        var (a, b, c) = mesh.CornersOf(triangle);
        if (Vector3.Dot(a.Normal, day.ToSun) <= 0 && Vector3.Dot(b.Normal, day.ToSun) <= 0 && Vector3.Dot(c.Normal, day.ToSun) <= 0)
            return false;
        return Any(a, b, c, (a.Normal + b.Normal + c.Normal) * .01f, p => !scene.Cast(p, day.ToSun, Reach, out _, true));
    }

    /// <summary>
    /// For every triangle: is it out of everybody's sight, because it turns away from all places where cameras can be, or because
    /// something lies flat against all of it? Tried every 20 cm.
    /// </summary>
    /// <param name="own">For a coarse version, itself: what lies a little inside the fine one is seen when that is gone.</param>
    public bool[] Unseen(MeshBuilder mesh, Bounds eyes, RayScene? own = null)
    {
        var unseen = new bool[mesh.TriangleCount];
        Parallel.For(0, unseen.Length, work, t =>
        {
            var (a, b, c) = mesh.CornersOf(t);
            var n = Vector3.Normalize(Vector3.Cross(c.Position - a.Position, b.Position - a.Position));
            var nearest = new Vector3(n.X > 0 ? eyes.Max.X : eyes.Min.X,
                n.Y > 0 ? eyes.Max.Y : eyes.Min.Y, n.Z > 0 ? eyes.Max.Z : eyes.Min.Z);
            unseen[t] = Vector3.Dot(n, nearest - a.Position) <= 0 || (!IsOpen(scene) && (own == null || !IsOpen(own)));

            bool IsOpen(RayScene around) => Any(a, b, c, n * .004f, p => Open(around, p, n));
        });
        return unseen;
    }

    /// Whether a point on a face is in the open: not every way out ends at once, or at the inner side of something solid.
    static bool Open(RayScene scene, Vector3 at, Vector3 n)
    {
        var side = Vector3.Normalize(Vector3.Cross(MathF.Abs(n.Y) > .9f ? Vector3.UnitX : Vector3.UnitY, n));
        var other = Vector3.Cross(n, side);
        for (int i = 0; i < 6; i++)
            if (!scene.Cast(at, Spread(i, 6, side, other, n), Reach, out var hit) || (!hit.Inside && hit.Distance > .03f)) return true;
        return false;
    }

    /// Tries points all over a triangle, a little above it.
    static bool Any(in Vertex a, in Vertex b, in Vertex c, Vector3 above, Func<Vector3, bool> test)
    {
        Vector3 ab = b.Position - a.Position, ac = c.Position - a.Position;
        float longest = MathF.Max(ab.Length(), MathF.Max(ac.Length(), (ac - ab).Length()));
        int n = Math.Clamp((int)(longest / .2f), 2, 60);
        for (int i = 0; i <= n; i++)
            for (int j = 0; j <= n - i; j++)
                if (test(a.Position + ab * ((i + .01f) / (n + .03f)) + ac * ((j + .01f) / (n + .03f)) + above)) return true;
        return false;
    }

    /// The light on every vertex, as it is stored there.
    /// <param name="inside">Metres by which a coarse body may lie inside the fine one that the rays know.</param>
    public uint[] Vertices(MeshBuilder mesh, int rays = 96, float inside = 0)
    {
        var v = mesh.Vertices;
        // Measured a little inside the faces around a vertex, not at the very corner, where another piece often touches.
        var inward = new Vector4[v.Count];
        for (int t = 0; t < mesh.Indices.Count; t += 3)
        {
            int a = mesh.Indices[t], b = mesh.Indices[t + 1], c = mesh.Indices[t + 2];
            float area = Vector3.Cross(v[b].Position - v[a].Position, v[c].Position - v[a].Position).Length() + 1e-9f;
            var middle = new Vector4((v[a].Position + v[b].Position + v[c].Position) / 3 * area, area);
            inward[a] += middle; inward[b] += middle; inward[c] += middle;
        }
        var found = new Vector3?[v.Count];
        Parallel.For(0, v.Count, work, i =>
        {
            var middle = new Vector3(inward[i].X, inward[i].Y, inward[i].Z) / inward[i].W;
            var at = Vector3.Lerp(v[i].Position, middle, .2f) + v[i].Normal * .02f;
            found[i] = Gather(at, v[i].Normal, rays);
            if (inside > 0) found[i] ??= Gather(at + v[i].Normal * inside, v[i].Normal, rays);
        });
        ShareOut();
        // A coarse heap can lie as a whole below the fine one that the rays know: it takes the light above that.
        Parallel.For(0, v.Count, work, i =>
        {
            for (float above = .08f; found[i] == null && above < .4f; above *= 2) found[i] = Gather(v[i].Position + v[i].Normal * above, v[i].Normal, rays);
        });
        ShareOut();
        var stored = new uint[v.Count];
        for (int i = 0; i < stored.Length; i++) stored[i] = Store(found[i] ?? Grid.Around(v[i].Position).Above * .5f);
        return stored;

        // Corners buried in a wall or in the floor take the light of the corners they are joined to.
        void ShareOut()
        {
            for (int round = 0; round < 3; round++)
            {
                var next = (Vector3?[])found.Clone();
                for (int t = 0; t < mesh.Indices.Count; t += 3)
                    for (int k = 0; k < 3; k++)
                        next[mesh.Indices[t + k]] ??= found[mesh.Indices[t + (k + 1) % 3]] ?? found[mesh.Indices[t + (k + 2) % 3]];
                found = next;
            }
        }
    }

    /// A picture of the ground from above: the light on it.
    public GroundPicture Ground(RayScene ground, in Bounds area)
    {
        int rays = GroundRays(day);
        float pixel = effort < 1 ? .64f : Pixel;
        Vector3 from = area.Min, size = area.Size;
        float top = area.Max.Y;
        int w = (int)(size.X / pixel), h = (int)(size.Z / pixel);
        var found = new Vector3?[w * h];
        Parallel.For(0, h, work, y =>
        {
            for (int x = 0; x < w; x++)
            {
                var p = new Vector3(from.X + (x + .5f) * size.X / w, top, from.Z + (y + .5f) * size.Z / h);
                if (ground.Cast(p, -Vector3.UnitY, Reach, out var hit)) p.Y -= hit.Distance - .02f; else p.Y = .02f;
                found[y * w + x] = Gather(p, Vector3.UnitY, rays, y % 2 * 2 + x % 2, 4);
            }
        });
        // It is seen where one is cut away for the camera.
        FillIn(found, w);
        // A pixel and those around it have cast all of the rays: halls with small windows would else look smeared.
        var even = new uint[w * h];
        Parallel.For(0, h, work, y =>
        {
            for (int x = 0; x < w; x++)
            {
                int left = Math.Max(x - 1, 0), right = Math.Min(x + 1, w - 1);
                even[y * w + x] = Store((Row(Math.Max(y - 1, 0)) + Row(y) * 2 + Row(Math.Min(y + 1, h - 1))) / 16);

                Vector3 Row(int row) => Found(row * w + left) + Found(row * w + x) * 2 + Found(row * w + right);
            }
        });
        return new(even, w, h, new(1 / size.X, 1 / size.Z, -from.X / size.X, -from.Z / size.Z));

        Vector3 Found(int i) => found[i] ?? default;
    }

    /// Under crates and houses what is beside them goes on inwards, ring by ring. Only its rim keeps their shade and the colour that they
    /// throw: what is farther in is seen where one is left out of the picture, and has the light from beyond that, in the ground's usual tint.
    /// The picture's own edge stays as it is.
    static void FillIn(Vector3?[] found, int width)
    {
        const int Rim = 2, Beyond = 7;      // pixels
        var cast = (Vector3?[])found.Clone();
        int[] ways = [-1, 1, -width, width];
        Vector3 usual = default;
        foreach (var light in cast) usual += light ?? default;
        usual /= MathF.Max(Daylight.Brightness(usual), 1e-6f);
        HashSet<int> ring = [.. Enumerable.Range(0, found.Length).Where(i => IsMissing(i) && Beside(i, 0) != null)];
        for (int inwards = 0; ring.Count > 0; inwards++)
        {
            (int At, Vector3? Light)[] filled = [.. ring.Select(i => (i, Beside(i, inwards)))];      // all of a ring take from the one before
            foreach (var (i, light) in filled) found[i] = light;
            ring = [.. ring.SelectMany(i => ways.Select(way => i + way)).Where(IsMissing)];
        }

        bool IsMissing(int i) => found[i] == null && i % width is var x && x > 0 && x < width - 1 && i >= width && i < found.Length - width;

        Vector3? Beside(int i, int inwards)
        {
            foreach (int way in ways)
            {
                if (found[i + way] is not { } light) continue;
                if (inwards != Rim) return light;
                int far = Math.Clamp(i + way * Beyond, 0, cast.Length - 1);
                return usual * Daylight.Brightness(cast[far] ?? light);
            }
            return null;
        }
    }

    const string Ending = ".shade";

    /// Darkens what lies close to other parts of the same model: under a helmet, between pouches, inside the arms.
    public static void Occlude(MeshBuilder mesh, ReadOnlySpan<Matrix4x4> bones, float reach, int rays = 48)
    {
        var names = NamesOf(mesh, bones, reach, rays);
        if (BakedFiles.Read(names, Ending) is { } known && known.Length == mesh.Vertices.Count)
        {
            for (int i = 0; i < known.Length; i++) Shade(mesh, i, known[i]);
            return;
        }
        var posed = new MeshBuilder();
        foreach (var v in mesh.Vertices)
        {
            int a = (int)(v.Skin & 255), b = (int)(v.Skin >> 8 & 255);
            var m = Matrix4x4.Lerp(bones[a], bones[b], (v.Skin >> 16 & 255) / 255f);
            posed.Vertices.Add(v with { Position = Vector3.Transform(v.Position, m),
                Normal = Vector3.Normalize(Vector3.TransformNormal(v.Normal, m)) });
        }
        posed.Indices.AddRange(mesh.Indices);
        var scene = new RayScene(posed);
        var shades = new byte[mesh.Vertices.Count];
        Parallel.For(0, shades.Length, i =>
        {
            Vector3 at = posed.Vertices[i].Position, n = posed.Vertices[i].Normal;
            var side = Vector3.Normalize(Vector3.Cross(MathF.Abs(n.Y) > .9f ? Vector3.UnitX : Vector3.UnitY, n));
            var other = Vector3.Cross(n, side);
            float open = 0;
            for (int k = 0; k < rays; k++)
                open += scene.Cast(at + n * .004f, Spread(k, rays, side, other, n), reach, out var hit) ? hit.Distance / reach * .7f : 1;
            shades[i] = (byte)(255 * MathF.Pow(open / rays, .9f));
            Shade(mesh, i, shades[i]);
        });
        BakedFiles.Write(names[0] + Ending, shades);
    }

    static void Shade(MeshBuilder mesh, int vertex, byte openness)
    {
        ref var v = ref CollectionsMarshal.AsSpan(mesh.Vertices)[vertex];
        v.Baked = v.Baked & 0xFFFFFF00 | openness;
    }

    static List<string> NamesOf(MeshBuilder mesh, ReadOnlySpan<Matrix4x4> bones, float reach, int rays)
    {
        var key = new RoughKey();
        key.AddExact([rays]);
        key.Add(reach);
        key.AddExact(CollectionsMarshal.AsSpan(mesh.Indices));
        foreach (ref readonly var vertex in CollectionsMarshal.AsSpan(mesh.Vertices)) key.Add(vertex.Position);
        foreach (ref readonly var bone in bones)
            foreach (var end in (Vector3[])[Vector3.Zero, Vector3.One]) key.Add(Vector3.Transform(end, bone));
        return key.Names();
    }
}
