using System;
using System.Numerics;

namespace Art;

/// Hair: locks that are combed from one place, the crown or a hair tie, out to the hairline.
sealed partial class SoldierShape
{
    /// Without the sky's sheen, which would look like skin.
    readonly Paint hair = o.Hair with { Gloss = .01f };

    static readonly float[] uneven = [.3f, -.2f, .1f, .36f, -.12f, .22f, -.3f];

    static readonly Vector3 midHead = new(0, 1.69f, -.002f);

    /// What shows under a hat.
    void ShortHair() => Patch(hair, skull, Back, 118, [1.6f, 1.603f, 1.622f, 1.66f, 1.672f, 1.645f, 1.722f], [1.745f], .006f);

    void FullHair()
    {
        float nape = o.Slim ? 1.585f : 1.605f;
        Locks(new(.012f, .1f, -.035f), parting: -24, [1.742f, 1.736f, 1.7f, 1.672f, nape + .02f, nape, nape], .015f,
            deep: .009f, ragged: .009f, Close ? 20 : 14);
        if (Near) Fringe();
    }

    void TiedHair()
    {
        Locks(new(0, .05f, -.1f), parting: -14, hairline, Close ? .012f : .0215f, deep: .005f, ragged: 0, Close ? 11 : 8);
        if (Near) Fringe();
        PonyTail();
    }

    /// <summary>Hair on the skull. Each lock is a ridge with a steep and a gentle side, so that light draws it.</summary>
    /// <param name="root">Where it is combed from, as seen from the middle of the head.</param>
    /// <param name="parting">Degrees beside the middle.</param>
    /// <param name="hairline">Heights from the brow to the nape.</param>
    /// <param name="deep">How far a ridge stands out.</param>
    /// <param name="ragged">How far every other tip hangs lower.</param>
    /// <param name="locks">How many there are.</param>
    void Locks(Vector3 root, float parting, float[] hairline, float thick, float deep, float ragged, int locks)
    {
        const float Round = 1.5f;       // less, and the light on his outline would lie on every lock
        if (!Near)
        {
            Band(hair.Tint(.78f), skull, hairline, [Top], thick + .004f);      // as dark as locks are on the whole, or the blond look bald
            return;
        }
        float[] rows = Close ? [0, .12f, .32f, .58f, .8f, .96f, 1] : [0, .2f, .55f, .95f, 1];     // the last one is under the skin
        root = Vector3.Normalize(root);
        var right = Vector3.Normalize(Vector3.Cross(Vector3.UnitY + Vector3.UnitZ * .3f, Vector3.UnitZ + Vector3.UnitY * .01f));
        var ahead = Vector3.Normalize(Vector3.Cross(root, right));
        if (ahead.Z + ahead.Y < 0) ahead = -ahead;
        var side = Vector3.Cross(ahead, root);
        float from = float.DegreesToRadians(parting), step = MathF.Tau / locks, high = 0;
        for (int i = 0; i < locks; i++)
        {
            // Broad and narrow ones by turns. The steep sides look away from the parting.
            float to = float.DegreesToRadians(parting) + (i + 1 + (i + 1 < locks ? uneven[i % uneven.Length] : 0)) * step;
            float ridge = float.Lerp(from, to, i < locks / 2 ? .3f : .7f), tip = i % 2 * ragged;
            high = deep * (.4f + .6f * (to - from) / step);
            Slope(from, ridge, false, tip);
            Slope(ridge, to, true, tip);
            from = to;
        }

        void Slope(float a, float z, bool falls, float tip)
        {
            int made = b.Vertices.Count;
            float endA = Reach(a, falls ? tip : 0), endZ = Reach(z, falls ? 0 : tip);
            for (int r = 0; r < rows.Length; r++)
            {
                float t = rows[r];
                bool under = r == rows.Length - 1;
                var (atA, outA) = Spot(a, endA * t, under, falls, t);
                var (atZ, outZ) = Spot(z, endZ * t, under, !falls, t);
                var (nextA, _) = Spot(a, endA * (t + .05f), under, falls, t);
                var normal = Vector3.Cross(nextA - atA, atZ - atA);
                if (normal.LengthSquared() < 1e-12f) normal = outA;
                normal = Vector3.Normalize(normal);
                if (Vector3.Dot(normal, outA) < 0) normal = -normal;
                float shade = under ? .6f : .8f + .2f * MathF.Sin(t * 2.6f);
                b.Paint = hair.Tint(shade * (falls ? 1.18f : .72f));
                b.Add(atA, normal + outA * Round, new(a * .1f, t * .1f));
                b.Paint = hair.Tint(shade * (falls ? .72f : 1.18f));
                b.Add(atZ, normal + outZ * Round, new(z * .1f, t * .1f));
                if (r > 0) b.Quad(made + r * 2 - 2, made + r * 2 - 1, made + r * 2 + 1, made + r * 2);
            }
        }

        (Vector3 At, Vector3 Out) Spot(float turn, float far, bool under, bool ridged, float t)
        {
            var (at, outwards) = skull.Towards(midHead, Ray(turn, far));
            float full = MathF.Min(1, .55f + t * 1.4f) * (1 - t * t * .35f);
            float lift = under ? -.004f : thick * full + (ridged ? high : 0) * MathF.Min(1, t * 3);
            return (at + outwards * lift, outwards);
        }

        Vector3 Ray(float turn, float far) =>
            root * MathF.Cos(far) + (ahead * MathF.Cos(turn) + side * MathF.Sin(turn)) * MathF.Sin(far);

        // How far it is to the hairline.
        float Reach(float turn, float lower)
        {
            float far = .15f;
            for (; far < 3; far += .03f)
            {
                var ray = Ray(turn, far);
                float bearing = MathF.Abs(MathF.Atan2(ray.X, ray.Z)) / MathF.PI;
                if (skull.Towards(midHead, ray).At.Y < Form.Hem(hairline, bearing) - lower) break;
            }
            return far;
        }
    }

    /// Shaven sides and a row of spikes from the brow to the nape.
    void Crest()
    {
        Band(hair.Tint(.7f), skull, [1.742f, 1.736f, 1.7f, 1.69f, 1.65f, 1.62f, 1.615f], [Top], .004f);
        In(hair).Plate(
        [
            new(.094f, 1.73f), new(.126f, 1.775f), new(.098f, 1.79f), new(.092f, 1.834f), new(.05f, 1.822f), new(.026f, 1.844f), new(-.012f, 1.83f),
            new(-.05f, 1.842f), new(-.076f, 1.812f), new(-.12f, 1.81f), new(-.126f, 1.764f), new(-.156f, 1.735f), new(-.138f, 1.69f),
            new(-.148f, 1.645f), new(-.09f, 1.64f), new(-.085f, 1.72f), new(-.04f, 1.77f), new(.04f, 1.77f), new(.08f, 1.74f),
        ], Near ? .034f : .056f, .012f);
        Knob(metal, skull, 92, 1.632f, .008f, .014f);                                                           // ear ring
    }

    /// One on each side.
    void Buns()
    {
        foreach (int side in sides)
        {
            In(hair.Tint(1.08f)).Ball(side * .083f, 1.792f, -.02f, .052f, .05f, .052f, 15);
            if (Near) In(o.Accent).Ball(side * .068f, 1.765f, -.018f, .038f, .03f, .038f, 9);                    // tie
        }
    }

    /// Swept over the brow from the parting.
    void Fringe()
    {
        if (Close) Tuft(.9f, (-8, 1.775f, .012f), (4, 1.752f, .02f), (20, 1.73f, .02f), (38, 1.708f, .004f));
        Tuft(1.1f, (-10, 1.78f, .012f), (14, 1.764f, .022f), (36, 1.738f, .022f), (56, 1.704f, .016f), (70, 1.655f, .003f));
        Tuft(1, (-16, 1.78f, .012f), (-34, 1.76f, .022f), (-54, 1.73f, .019f), (-70, 1.665f, .003f));
    }

    /// A lock that lies on the head: bearing, height and thickness.
    void Tuft(float tint, params ReadOnlySpan<(float Bearing, float Y, float Thick)> way)
    {
        Span<Vector4> points = stackalloc Vector4[way.Length];
        for (int i = 0; i < way.Length; i++)
        {
            var place = skull.Raised(.002f).Frame(way[i].Bearing, way[i].Y);
            points[i] = new(place.Translation, way[i].Thick);
        }
        Strand(hair.Tint(tint), 8, points);
    }

    void PonyTail()
    {
        Knob(o.Accent, skull, Back, 1.735f, .027f, .034f);                                                      // tie
        Tress(0, 0, 1, 1.08f, 0);
        if (!Near) return;
        Tress(-.017f, .008f, .72f, .82f, .02f);
        Tress(.018f, .006f, .74f, .92f, .035f);
        if (Close) Tress(.004f, -.016f, .6f, 1.25f, .055f);

        void Tress(float x, float z, float thick, float tint, float shorter) => Strand(hair.Tint(tint), 8,
            new(x * .3f, 1.738f, -.112f + z * .3f, .016f * thick),
            new(x * .8f, 1.748f, -.148f + z, .027f * thick),
            new(x * 1.2f, 1.715f, -.178f + z, .032f * thick),
            new(x * 1.4f + .004f, 1.655f + shorter * .3f, -.18f + z, .031f * thick),
            new(x * 1.2f, 1.59f + shorter * .7f, -.164f + z, .021f * thick),
            new(x * .8f - .008f, 1.535f + shorter, -.168f + z * .2f, .004f * thick));
    }
}
