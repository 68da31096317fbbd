using System;
using System.Numerics;

namespace Engine;

/// Smoke, fire and splinters, painted as many-sided stones with flat faces in soft light, like everything else in this world. A cloud's
/// opacity is how thick it is there: by that it can grow from its hearts and wear away to them.
static class Facets
{
    const int CloudFaces = 44, FireFaces = 72, ShardFaces = 13;
    const float GoldenAngle = 2.39996f;
    const float OneCloud = .34f, Torn = 1.4f;

    /// Lasting: the less, the sooner it has worn away.
    readonly record struct Stone(Vector3 At, float Radius, float Lasting, Plane[] Planes)
    {
        public Stone(Vector3 at, float radius, float lasting, Vector3[] faces)
            : this(at, radius, lasting, Array.ConvertAll(faces, face => new Plane(face, radius))) { }
    }

    /// A face, and how deep it lies at a place: at - x * across - y * up.
    readonly struct Plane(Vector3 face, float radius)
    {
        public readonly float At = radius / face.Z, Across = face.X / face.Z, Up = face.Y / face.Z;
        public readonly bool IsFront = face.Z > 0;
        public readonly Vector3 Face = face;
    }

    static readonly Stone[] smoke = Heap(CloudFaces,
        (.08f, -.02f, .2f, .46f, 1), (-.36f, .12f, .16f, .42f, .92f), (.44f, .16f, .06f, .4f, .9f), (.02f, .42f, .06f, .42f, .94f),
        (-.26f, -.34f, .18f, .38f, .88f), (.3f, -.42f, .14f, .37f, .84f), (-.34f, .54f, -.08f, .3f, .8f), (.4f, .54f, -.1f, .29f, .78f),
        (-.62f, -.14f, 0, .27f, .76f), (.62f, -.16f, 0, .26f, .74f), (0, -.62f, .04f, .27f, .72f), (-.08f, .14f, .32f, .34f, .96f));
    static readonly Stone[] fire = Heap(FireFaces,
        (0, .04f, .1f, .5f, 1), (-.4f, -.12f, .12f, .4f, .86f), (.43f, -.08f, .05f, .39f, .94f), (-.24f, .38f, 0, .4f, .9f),
        (.27f, .44f, -.05f, .35f, .8f), (.08f, -.42f, .1f, .37f, .82f), (-.65f, .2f, -.1f, .25f, .72f), (.68f, .27f, -.1f, .22f, .7f),
        (-.47f, -.52f, 0, .25f, .74f), (.5f, -.5f, 0, .26f, .78f), (.02f, .72f, -.1f, .2f, .68f));
    static readonly Stone[] dust = Heap(CloudFaces, (-.06f, .1f, .1f, .58f, 1), (.4f, -.12f, .05f, .44f, .9f), (-.36f, -.28f, 0, .46f, .86f), (.24f, .44f, -.1f, .36f, .8f));
    static readonly Stone[] tail = Heap(CloudFaces, (2.2f, .04f, 0, .74f, 1), (1.7f, .06f, -.05f, .66f, 1), (1.25f, -.1f, -.1f, .62f, 1), (.8f, .06f, -.15f, .54f, 1),
        (.4f, .04f, -.2f, .48f, 1), (0, -.06f, -.25f, .42f, 1), (-.4f, .03f, -.3f, .36f, 1), (-.75f, -.02f, -.35f, .31f, 1), (-1.1f, .03f, -.4f, .26f, 1),
        (-1.4f, 0, -.45f, .21f, 1), (-1.7f, 0, -.5f, .17f, 1));
    static readonly Stone shard = new(default, .78f, 1, Sphere(ShardFaces, .4f, .9f));
    static readonly Vector3 sun = Vector3.Normalize(new(-.45f, .8f, .55f));

    // What is left of a fire's own colour at its edge, and between edge and heart.
    static readonly Vector3 edge = new(.78f, .2f, .06f), middle = new(1, .56f, .12f), dusk = new(.5f, .52f, .62f), ash = new(.38f, .42f, .8f);

    static Stone[] Heap(int faces, params (float X, float Y, float Z, float Radius, float Lasting)[] all) =>
        Array.ConvertAll(all, one => new Stone(new(one.X, one.Y, one.Z), one.Radius, one.Lasting,
            Sphere(faces, one.X * 9 + one.Y * 5, one.Radius * 30)));

    /// Where the faces of a stone look.
    static Vector3[] Sphere(int count, float yaw, float pitch)
    {
        var all = new Vector3[count];
        var turn = Matrix4x4.CreateFromYawPitchRoll(yaw, pitch, 0);
        for (int i = 0; i < count; i++)
        {
            float y = 1 - 2 * (i + .5f) / count, wide = MathF.Sqrt(1 - y * y);
            var (sin, cos) = MathF.SinCos(i * GoldenAngle);
            all[i] = Vector3.TransformNormal(new(cos * wide, y, sin * wide), turn);
        }
        return all;
    }

    /// A look through a stone along z: where it begins and ends, and the face that is seen.
    static bool Sees(in Stone stone, float x, float y, out float front, out float back, out Vector3 face)
    {
        (front, back, face) = (9, -9, default);
        if (x * x + y * y > stone.Radius * stone.Radius * 1.4f) return false;
        int seen = 0;
        var planes = stone.Planes;
        for (int i = 0; i < planes.Length; i++)
        {
            ref var plane = ref planes[i];
            float z = plane.At - x * plane.Across - y * plane.Up;
            if (!plane.IsFront) back = MathF.Max(back, z);
            else if (z < front) (front, seen) = (z, i);
            if (front <= back) return false;
        }
        face = planes[seen].Face;
        return true;
    }

    /// `flat`: how much of the faces is left of each stone's roundness. `melted`: over how much depth one stone passes into the next. The gap
    /// is the way from the nearest stone to the next behind it.
    static (float Thick, Vector3 Normal, float Gap) Look(Stone[] heap, float u, float v, float flat, float melted)
    {
        float thick = 0, near = -9, second = -9;
        Vector3 normal = default, behind = default;
        foreach (ref var stone in heap.AsSpan())
        {
            float x = u - stone.At.X, y = v - stone.At.Y;
            if (!Sees(stone, x, y, out float front, out float back, out var face)) continue;
            float deep = (front - back) / stone.Radius, top = stone.At.Z + front;
            thick = MathF.Max(thick, MathF.Min(1, deep * .5f) - (1 - stone.Lasting) * 1.3f * Step(0, .5f, deep));
            if (top <= second) continue;
            var round = new Vector3(x, y, MathF.Sqrt(MathF.Max(0, stone.Radius * stone.Radius - x * x - y * y))) / stone.Radius;
            var slope = Vector3.Lerp(round, face, flat);
            if (top <= near) (second, behind) = (top, slope);
            else (second, near, behind, normal) = (near, top, normal, slope);
        }
        float gap = near - second;
        return (thick, Vector3.Normalize(Vector3.Lerp(normal, behind, .5f * MathF.Exp(-gap / melted))), gap);
    }

    /// Lit from above and a little from the left.
    public static (float Opacity, Vector3 Ink) Billow(float u, float v) => Smoke(smoke, u, v);

    /// A small and gentler one, as a shot raises it.
    public static (float Opacity, Vector3 Ink) Dust(float u, float v) => Gently(Smoke(dust, u, v));

    /// What a flying splinter draws behind it, drawn three times as long as wide: its head is on the right.
    public static (float Opacity, Vector3 Ink) Wake(float u, float v)
    {
        var (thick, ink) = Gently(Smoke(tail, u * 3, v));
        return (MathF.Min(1, thick * 3) * MathF.Min(1, (u + 1) * .9f), ink);
    }

    /// The same behind a burning piece.
    public static (float Opacity, Vector3 Ink) Comet(float u, float v)
    {
        var (opacity, smoke) = Wake(u, v);
        float heat = u + .25f * v * v;
        return (opacity, Vector3.Lerp(Vector3.Lerp(smoke * ash, middle, Step(.1f, .5f, heat)), Vector3.One, Step(.5f, .8f, heat)));
    }

    static (float Opacity, Vector3 Ink) Gently((float Opacity, Vector3 Ink) smoke) => (smoke.Opacity, Vector3.Lerp(smoke.Ink, new(.92f), .55f));

    static (float Opacity, Vector3 Ink) Smoke(Stone[] heap, float u, float v)
    {
        var (thick, normal, gap) = Look(heap, u, v, flat: .5f, melted: .12f);
        if (thick <= 0) return default;
        var whole = new Vector3(u, v, MathF.Sqrt(MathF.Max(.05f, 1 - u * u - v * v)));      // the heap's own roundness: it is one cloud
        float light = .5f + .5f * Vector3.Dot(Vector3.Normalize(Vector3.Lerp(normal, whole, OneCloud)), sun);
        float shade = .56f + .56f * light * light;
        return (Frayed(thick, u, v), Vector3.Lerp(dusk, Vector3.One, MathF.Min(1, shade)) * (.35f + .75f * shade));
    }

    /// Where it is thin it is torn into wisps.
    static float Frayed(float thick, float u, float v)
    {
        float wisps = Noise.Layers((u + 1) / 2, (v + 1) / 2, 7, 7, 3, 17) - .35f;
        return Math.Clamp(thick - MathF.Max(0, wisps) * Torn * (1 - thick), 0, 1);
    }

    /// Its heart burns in the effect's own colour, what turns away from the eye is redder.
    public static (float Opacity, Vector3 Ink) Blaze(float u, float v)
    {
        var (thick, normal, gap) = Look(fire, u, v, flat: .8f, melted: .05f);
        if (thick <= 0) return default;
        float heat = normal.Z * 1.1f - MathF.Sqrt(u * u + v * v) * .6f + .3f * MathF.Exp(-gap * 10);
        return (thick, Vector3.Lerp(Vector3.Lerp(edge, middle, Step(.02f, .42f, heat)), Vector3.One, Step(.45f, .95f, heat)));
    }

    /// What flies about after a blast.
    public static (float Opacity, Vector3 Ink) Chip(float u, float v)
    {
        if (!Sees(shard, u, v * 1.35f, out float front, out float back, out var face)) return default;
        return (MathF.Min(1, (front - back) * 8), new(.45f + .75f * MathF.Max(0, Vector3.Dot(face, sun))));
    }

    static float Step(float from, float to, float value)
    {
        float share = Math.Clamp((value - from) / (to - from), 0, 1);
        return share * share * (3 - 2 * share);
    }
}
