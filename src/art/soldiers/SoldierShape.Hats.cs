using System;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Art;

/// Hats that only one soldier wears: each is told by its outline from where the helmets are one round dot.
sealed partial class SoldierShape
{
    /// An old soldier's steel hat: a low bowl over a broad brim that slopes down all round, and the face free below it.
    void SteelHat()
    {
        var steel = o.Armour.Tint(.6f);
        using var tilted = b.Place(0, 1.74f, -.004f, 0, -3);
        In(steel.Tint(.86f)).Loft([new(-.022f, .16f, .184f), new(-.014f, .163f, .187f), new(.012f, .118f, .138f), new(.024f, .104f, .122f)], Outline(22), 0);      // brim
        In(steel).Loft(Round([new(.014f, .108f, .127f), new(.046f, .1f, .118f), new(.07f, .08f, .097f, 0, -.002f), new(.086f, .048f, .062f, 0, -.004f),
            new(.091f, 0, 0, 0, -.005f)]), Outline(20), 0, closeStart: false);                                            // bowl
        if (!Near) return;
        In(o.Accent).Loft([new(.02f, .1115f, .1305f), new(.034f, .1095f, .128f)], Outline(20), 0, false, false);         // ribbon
    }

    /// Close by a crown has no edges.
    Ring[] Round(Ring[] crown) => Close ? new Form(20, crown).Flowing(Fine ? .005f : .012f, Top).Rings : crown;

    /// How many corners its outline has, and that of a brim: the player sees his own soldier's hat all the time.
    int Outline(int plain) => Close && !Fine ? plain * 8 / 5 : plain;

    /// A gunner's winter hat: a tall crown, fur turned up over the brow, and flaps that stand off over the ears.
    void FurHat()
    {
        var fur = o.Gear with { Gloss = .02f, Grain = Grain.Cloth, Rough = .2f };
        using var above = b.Place(0, .014f, 0);          // his brows
        In(Smooth(upper.Tint(.9f))).Loft(Round([new(1.7f, .1f, .118f), new(1.745f, .107f, .125f), new(1.779f, .103f, .12f), new(1.798f, .088f, .103f),
            new(1.807f, .056f, .066f), new(1.811f, 0, 0)]), Near ? Outline(18) : 16, 0, closeStart: false);
        int first = b.Vertices.Count;
        // Their flat sides look out: with few corners they would be diamonds.
        using (b.Place(0, 1.744f, .108f, 0, 81)) In(fur).Ball(0, 0, 0, .098f, .03f, .038f, Close ? 14 : 17, 3);       // turned up
        In(fur).Loft(Round([new(1.69f, .1f, .118f), new(1.7f, .118f, .136f), new(1.726f, .12f, .138f), new(1.738f, .1f, .118f)]), Outline(16), 0, false, false);      // its rim
        foreach (int side in sides)
            using (b.Place(side * .116f, 1.672f, -.012f, 0, 0, side * 15 + 90)) In(fur).Ball(0, 0, 0, .068f, .021f, .056f, Close ? 13 : 17, 2.8f);       // flaps
        if (!Near) return;
        if (Close) Tufts(first);
        using (b.Place(0, 1.747f, .137f, 0, -9)) In(metal).Ball(0, 0, 0, .017f, .017f, .006f, 7);              // badge
    }

    /// Makes fur of what was built last: it stands up in small tufts, dark between them.
    void Tufts(int first)
    {
        foreach (ref var v in CollectionsMarshal.AsSpan(b.Vertices)[first..])
        {
            var at = v.Position * 150;
            float tuft = .6f * MathF.Sin(at.X + 1.6f * MathF.Sin(at.Y * .7f)) * MathF.Sin(at.Y * 1.15f + 1.4f * MathF.Sin(at.Z * .8f))
                + .4f * MathF.Sin(at.X * 2.1f + at.Z * 1.7f + at.Y);
            v = v.Tint(.94f + .17f * tuft) with { Position = v.Position + v.Normal * (.0042f * tuft) };
        }
    }

    /// A cloud of curls from afar.
    static readonly Form farCloud = new(18,
    [
        new(1.656f, .062f, .06f, 0, -.045f), new(1.69f, .112f, .104f, 0, -.034f), new(1.745f, .127f, .116f, 0, -.03f), new(1.795f, .102f, .094f, 0, -.03f),
        new(1.824f, .056f, .052f, 0, -.03f), new(1.834f, 0, 0, 0, -.03f),
    ]);

    /// Curls that stand round the head like a cloud, kept off the brow by a broad band.
    void Curls()
    {
        if (Close) Ringlets(Fine ? 92 : 56);
        if (Near) Cloud(30, 13, Close ? 0 : 30);
        else farCloud.BuildExactly(In(hair));
        Patch(Felt, skull, Front, 100, [1.722f, 1.719f, 1.7f], [1.752f, 1.75f, 1.732f], .016f);
    }

    static readonly Vector3 midCloud = new(0, 1.728f, -.034f), cloud = new(.127f, .092f, .114f);

    /// How far down such hair comes at a bearing, in degrees above the middle of the cloud: over the face there is none.
    static float LowestCurl(float bearing) => float.Lerp(16, -52, Math.Clamp((MathF.Abs(bearing) - 48) / 40, 0, 1));

    /// From near each curl is a knot of its own: hair wound round its middle, light above and dark where it lies on the next.
    void Ringlets(int count)
    {
        int round = Fine ? 12 : 8, rings = Fine ? 5 : 3;
        for (int i = 0; i < count; i++)
        {
            float up = 1 - (i * 2 + 1f) / count * .93f, level = MathF.Sqrt(1 - up * up), own = Own(i);
            var (sin, cos) = MathF.SinCos(i * 2.39996f + .25f * own);
            Vector3 ray = new(sin * level, up, cos * level), outwards = Vector3.Normalize(ray / cloud);
            float bearing = float.RadiansToDegrees(MathF.Atan2(ray.X, ray.Z)), rise = float.RadiansToDegrees(MathF.Asin(up));
            if (rise < LowestCurl(bearing) + 4) continue;
            float size = .23f / MathF.Sqrt(count) * (1.02f + .34f * own);
            var middle = midCloud + ray * cloud * (.97f + .07f * own - .12f * MathF.Max(0, up) * up);
            var aside = Vector3.Normalize(Vector3.Cross(Vector3.UnitY + new Vector3(.1f, 0, .2f), outwards));
            var above = Vector3.Cross(outwards, aside);
            int made = b.Vertices.Count;
            for (int ring = 0; ring <= rings; ring++)
                for (int s = 0; s <= round; s++)
                {
                    float off = ring / (float)rings, angle = s * MathF.Tau / round;
                    float wound = (Fine ? 1 : .45f) * MathF.Sin(angle * (i % 2 == 0 ? 1 : -1) + off * 9 + i) * MathF.Min(1, off * 4);
                    var (wide, high) = MathF.SinCos(off * 1.75f);
                    var way = outwards * high + (aside * MathF.Cos(angle) + above * MathF.Sin(angle)) * wide;
                    float light = (1.16f - .78f * off * off) * (1 + .2f * wound) * (1 + .2f * way.Y) * (.86f + .28f * own);
                    In(hair.Tint(light)).Add(middle + way * size * (1 + .08f * wound), way + ray * .3f, new(s * .01f, off * .03f));
                    if (ring > 0 && s > 0) b.Quad(made + ring * (round + 1) + s, made + ring * (round + 1) + s - 1,
                        made + (ring - 1) * (round + 1) + s - 1, made + (ring - 1) * (round + 1) + s);
                }
        }
    }

    /// <summary>A ball of small curls, dark between them.</summary>
    void Cloud(int columns, int rows, int curls)
    {
        float reach = 1.2f * MathF.Sqrt(4f / curls);
        var at = new Vector3[columns + 1, rows + 1];
        var full = new float[columns + 1, rows + 1];
        for (int c = 0; c <= columns; c++)
            for (int r = 0; r <= rows; r++)
            {
                float bearing = c * 360f / columns - 180, rise = 90 - r * 145f / rows;
                var ray = new OnHead(bearing, rise).Ray;
                float curl = 0;
                for (int i = 0; i < curls; i++)         // spread evenly over the ball
                {
                    float up = 1 - (i * 2 + 1f) / curls, level = MathF.Sqrt(1 - up * up);
                    var (sin, cos) = MathF.SinCos(i * 2.39996f);
                    float far = Vector3.Distance(ray, new(sin * level, up, cos * level)) / reach;
                    if (far < 1) curl = MathF.Max(curl, MathF.Sqrt(1 - far * far) * (.86f + .14f * MathF.Sin(i * 2.7f)));
                }
                float drawnIn = Math.Clamp((LowestCurl(bearing) - rise) / 16, 0, 1);
                full[c, r] = curl;
                at[c, r] = midCloud + ray * cloud * (1 - drawnIn * .42f) + ray * (curl * .028f * (1 - drawnIn));
            }
        int first = b.Vertices.Count;
        for (int c = 0; c <= columns; c++)
            for (int r = 0; r <= rows; r++)
            {
                var along = at[c == columns ? 1 : c + 1, r] - at[c == 0 ? columns - 1 : c - 1, r];
                var down = at[c, Math.Min(r + 1, rows)] - at[c, Math.Max(r - 1, 0)];
                var ray = Vector3.Normalize(at[c, r] - midCloud);
                var outwards = r == 0 ? Vector3.UnitY : Vector3.Normalize(Vector3.Cross(down, along));
                if (Vector3.Dot(outwards, ray) < 0) outwards = -outwards;
                float light = .3f + 1.3f * full[c, r] * full[c, r];
                In(hair.Tint(light * (1 + .16f * ray.Y))).Add(at[c, r], Vector3.Normalize(outwards + ray * .4f), default);
                if (r == 0 || c == 0) continue;
                b.Quad(Made(c, r), Made(c, r - 1), Made(c - 1, r - 1), Made(c - 1, r));
            }

        int Made(int c, int r) => first + c * (rows + 1) + r;
    }
}
