using System;
using System.Numerics;
using static Art.RepairKit;

namespace Art;

/// An old saloon or estate car on its wheels, 4.2 x 1.8 m and along x, its nose at +x. By its kind it lacks a door or wears another's panels.
sealed class RepairCar
{
    public const float Height = 1.28f;

    const float Sill = .2f, Half = .89f, Nose = 2.08f, Axle = 1.32f, Wheel = .32f, Arch = .37f;
    const float DoorFrom = -.02f, DoorTo = .84f, RearDoorFrom = -.86f;     // the joints of its doors
    const float TailEnd = -1, BonnetEnd = .95f;                                 // the cabin stands between

    // From the tail to the nose: how wide it is, as a share, and how high its shoulders are.
    static readonly (float X, float Wide, float High)[] lines =
        [(-Nose, .86f, .66f), (-2, .94f, .76f), (-1.8f, .98f, .8f), (TailEnd, 1, .83f),
            (BonnetEnd, 1, .83f), (1.75f, .98f, .77f), (2, .945f, .72f), (Nose, .87f, .62f)];

    readonly MeshBuilder b;
    readonly Paint paint, bonnet, door;
    readonly int kind;
    readonly bool isEstate;

    public static void Build(MeshBuilder b, Paint paint, int kind = 0, bool isEstate = false) => new RepairCar(b, paint, kind, isEstate).Build();

    RepairCar(MeshBuilder b, Paint paint, int kind, bool isEstate)
    {
        (this.b, this.kind, this.isEstate) = (b, kind, isEstate);
        this.paint = paint = paint with { Gloss = .75f, Rough = .35f };
        bonnet = kind % 3 == 1 ? Ivory with { Gloss = .75f } : paint;
        door = kind % 3 == 2 ? Butter.Tint(1.1f) with { Gloss = .75f } : paint;
    }

    bool LacksDoor(int way) => kind % 2 == 0 && way > 0;

    void Build()
    {
        b.BothSides(way =>
        {
            Flank(way);
            if (LacksDoor(way)) Inside(way);
            Fittings(way);
            foreach (int end in LeftAndRight) Corner(end * Axle * way);
        });
        Top();
        Cabin();
        Face(1);
        Face(-1);
        b.Slab(Hollow.Tint(.8f), 0, Sill - .04f, LacksDoor(1) ? .2f : 0, 3.9f, .5f, LacksDoor(1) ? .7f : 1.1f);      // closes what is hollow
    }

    // Where its lines run at a place along it.
    static (float Wide, float High) At(float x)
    {
        int i = 1;
        while (i < lines.Length - 1 && x > lines[i].X) i++;
        var (from, to) = (lines[i - 1], lines[i]);
        float share = Math.Clamp((x - from.X) / (to.X - from.X), 0, 1);
        return (float.Lerp(from.Wide, to.Wide, share) * Half, float.Lerp(from.High, to.High, share));
    }

    // Its side bulges, and draws in below the windows.
    static float Out(float x, float y)
    {
        var (wide, high) = At(x);
        float up = (y - Sill) / (high - Sill) - .42f;
        return wide * (1 - .2f * up * up);
    }

    // A corner of the side that is being built, which faces -z.
    int On(float x, float y, int way, float proud = 0)
    {
        const float e = .09f;
        var normal = Vector3.Normalize(new((Out(x - e, y) - Out(x + e, y)) * way / (2 * e), (Out(x, y - e) - Out(x, y + e)) / (2 * e), -1));
        return b.Add(new(x * way, y, -Out(x, y) - proud), normal, new(x, y));
    }

    void Flank(int way)
    {
        ReadOnlySpan<float> shares = b.Coarse ? [0, 1] : [0, .5f, 1];
        Span<float> stations = stackalloc float[32];
        int count = 0;
        foreach (float x in (ReadOnlySpan<float>)[-Nose, -2, -1.8f]) stations[count++] = x;
        Over(-Axle, stations);
        foreach (float x in (ReadOnlySpan<float>)[RearDoorFrom, DoorFrom, DoorTo]) stations[count++] = x;
        Over(Axle, stations);
        foreach (float x in (ReadOnlySpan<float>)[1.75f, 2, Nose]) stations[count++] = x;
        for (int i = 1; i < count; i++)
        {
            float from = stations[i - 1], to = stations[i];
            bool isDoor = from == DoorFrom;
            if (isDoor && LacksDoor(way)) continue;
            b.Paint = isDoor ? door : paint;
            for (int row = 1; row < shares.Length; row++)
                b.Quad(At(from, shares[row - 1]), At(to, shares[row - 1]), At(to, shares[row]), At(from, shares[row]));
        }

        void Over(float axle, Span<float> stations)
        {
            int steps = b.Coarse ? 4 : 8;
            for (int step = 0; step <= steps; step++) stations[count++] = axle - MathF.Cos(step * MathF.PI / steps) * reach;
        }

        // Rust has begun at the foot.
        int At(float x, float share)
        {
            var sound = b.Paint;
            if (share == 0) b.Paint = sound.Towards(Rust.Tint(.8f), .55f);
            int corner = On(x, float.Lerp(Lowest(x), Shoulder(x), share), way);
            b.Paint = sound;
            return corner;
        }
    }

    // Half as wide as an arch is at the height of the sill.
    static readonly float reach = MathF.Sqrt(Arch * Arch - (Wheel - Sill) * (Wheel - Sill));

    static float Lowest(float x)
    {
        float along = MathF.Abs(x) - Axle;
        return MathF.Abs(along) < reach ? MathF.Max(Sill, Wheel + MathF.Sqrt(Arch * Arch - along * along)) : Sill;
    }

    static float Shoulder(float x) => At(x).High - .05f;

    // Bonnet and boot, round towards the sides, and what runs below the windows between them.
    void Top()
    {
        for (int i = 1; i < lines.Length; i++)
        {
            float from = lines[i - 1].X, to = lines[i].X;
            bool isCabin = from == TailEnd && to == BonnetEnd;
            b.Paint = from >= BonnetEnd ? bonnet : paint;
            int first = Row(from), next = Row(to);
            for (int strip = 0; strip < 4; strip++)
                if (!isCabin || strip is 0 or 3) b.Quad(first + strip, first + strip + 1, next + strip + 1, next + strip);
        }

        int Row(float x)
        {
            float side = Out(x, Shoulder(x)), high = At(x).High, slope = (At(x - .1f).High - At(x + .1f).High) * 5;
            int first = Corner(-side, Shoulder(x), -1.6f);
            Corner(-side + .07f, high, -.5f);
            Corner(0, high + .03f, 0);
            Corner(side - .07f, high, .5f);
            Corner(side, Shoulder(x), 1.6f);
            return first;

            int Corner(float z, float y, float lean) => b.Add(new(x, y, z), Vector3.Normalize(new(slope, 1, lean)), new(x, z));
        }
    }

    // A dark frustum of glass below a thick roof, with its posts before it.
    void Cabin()
    {
        const float low = .8f, high = Height - .09f, wide = .77f, narrow = .6f;
        const float roofTo = .42f, screen = 1.02f;
        float tail = isEstate ? -1.98f : -1.28f, roofFrom = isEstate ? -1.76f : -.98f;
        Pane(new(screen, low, -wide), new(screen, low, wide), new(roofTo, high, narrow), new(roofTo, high, -narrow), new(1, .9f, 0));
        Pane(new(tail, low, wide), new(tail, low, -wide), new(roofFrom, high, -narrow), new(roofFrom, high, narrow), new(-1, .6f, 0));
        b.BothSides(way =>
        {
            Pane(new(tail * way, low, -wide), new(screen * way, low, -wide), new(roofTo * way, high, -narrow), new(roofFrom * way, high, -narrow), new(0, .4f, -1));
            b.Paint = paint;
            Post(screen, roofTo, .045f);
            Post(-.06f, -.12f, .04f);
            Post(tail, roofFrom, .075f);
            if (isEstate) Post(-1.05f, -.98f, .04f);

            void Post(float foot, float head, float thick) =>
                b.Strut(new(foot * way, low - .03f, -wide), new(head * way, high + .02f, -narrow), thick);
        });
        b.Paint = paint.Tint(1.06f);
        using (b.Place(0, 0, 0, 0, kind % 3 * 1.2f - 1.2f))
            b.Box((roofFrom + roofTo) / 2, Height - .06f, 0, roofTo - roofFrom + .14f, .1f, narrow * 2 + .1f, .045f);

        // It mirrors the sky, more so towards the roof.
        void Pane(Vector3 p, Vector3 q, Vector3 r, Vector3 s, Vector3 facing)
        {
            facing = Vector3.Normalize(facing);
            int first = Glass(p, .55f), second = Glass(q, .55f);
            b.Quad(first, second, Glass(r, 1.5f), Glass(s, 1.5f));
            if (!b.Shows(.05f)) return;
            foreach (var (from, to) in ((float, float)[])[(.2f, .3f), (.34f, .37f)])
                b.Quad(Shine(from), Shine(to), Shine(to + .12f, true), Shine(from + .12f, true));

            int Shine(float share, bool top = false) =>
                Glass((top ? Vector3.Lerp(s, r, share) : Vector3.Lerp(p, q, share)) + facing * .008f, top ? 2.6f : 1.7f);

            int Glass(Vector3 at, float tint)
            {
                b.Paint = RepairKit.Pane.Tint(tint);
                return b.Add(at, facing, default);
            }
        }
    }

    // What a missing door shows: floor, seat, and the far door from within.
    void Inside(int way)
    {
        float x = (DoorFrom + DoorTo) / 2 * way, wide = DoorTo - DoorFrom;
        b.Patch(Zinc.Tint(.5f), x, Sill, -.15f, wide, .62f);
        b.Patch(Hollow.Tint(1.2f), x, Sill + .1f, -.16f, wide * .8f, .3f);
        b.Pool(Hollow.Tint(.9f), x, Sill + .02f, -.5f, wide, .75f);
        Paint leather = Clay.Tint(.8f);
        b.Chunk(leather, x - .06f * way, Sill + .04f, -.45f, .48f, .2f, .5f);
        using (b.Place(x - .28f * way, Sill + .18f, -.45f, 0, 0, 14 * way)) b.Chunk(leather.Tint(1.1f), 0, 0, 0, .15f, .62f, .48f);
        b.Slab(paint.Tint(.7f), x, Sill - .02f, -.8f, wide, .07f, .12f);                                               // sill
    }

    // Joints, handles, a strip of trim.
    void Fittings(int way)
    {
        if (!b.Shows(.02f)) return;
        b.Paint = paint.Tint(.35f);
        foreach (float x in (ReadOnlySpan<float>)[RearDoorFrom, DoorFrom, DoorTo])
        {
            float middle = (Sill + Shoulder(x)) / 2;
            Line(x - .01f, Sill + .04f, x + .01f, middle);
            Line(x - .01f, middle, x + .01f, Shoulder(x));
        }
        foreach (float x in (ReadOnlySpan<float>)[RearDoorFrom, DoorFrom])
        {
            if (x == DoorFrom && LacksDoor(way)) continue;
            b.Slab(Zinc.Tint(1.4f), (x + .13f) * way, .66f, -Out(x, .68f), .17f, .035f, .05f);
            Line(x + .03f, .475f, x + .81f, .505f);
        }

        void Line(float left, float low, float right, float high) =>
            b.Quad(On(left, low, way, .006f), On(right, low, way, .006f), On(right, high, way, .006f), On(left, high, way, .006f));
    }

    // A wheel in its arch, whose rim is folded inwards.
    void Corner(float x)
    {
        int steps = b.Coarse ? 4 : 8;
        float from = MathF.Asin((Sill - Wheel) / Arch), face = -Half + .05f;
        b.Paint = paint.Tint(.45f);
        for (int step = 0; step < steps && b.Shows(.05f); step++) b.Quad(Lip(step, true), Lip(step + 1, true), Lip(step + 1, false), Lip(step, false));
        b.Patch(Hollow.Tint(.5f), x, Sill, -.56f, Arch * 2, Arch + .1f);
        if (b.Coarse) b.Spot(Tread, x, Wheel, face, Wheel, 8);
        else b.Turned(x, Wheel, face, 14, (Wheel, .2f, Tread), (Wheel, .02f, Tread.Tint(1.35f)), (Wheel * .6f, 0, Tread));
        b.Spot(Zinc.Tint(1.3f), x, Wheel, face + (b.Coarse ? -.012f : .02f), Wheel * .61f, b.Coarse ? 8 : 12);
        if (b.Coarse) return;
        for (int slot = 0; slot < 6; slot++)
            using (b.Place(x, Wheel, face + .008f, 0, 0, slot * 60)) b.Patch(Hollow, 0, Wheel * .36f, 0, .05f, .035f);
        b.Spot(Zinc.Tint(1.7f), x, Wheel, face, Wheel * .2f, 7);

        int Lip(int step, bool outer)
        {
            float turn = float.Lerp(from, MathF.PI - from, step / (float)steps);
            var way = new Vector2(MathF.Cos(turn), MathF.Sin(turn));
            Vector2 at = new Vector2(x, Wheel) + way * Arch;
            return b.Add(new(at, outer ? -Out(MathF.Abs(at.X), at.Y) : -.56f), new(-way, 0), at);
        }
    }

    // The nose or the tail.
    void Face(int end)
    {
        float x = end * Nose, high = At(x).High, wide = Out(x, Shoulder(x));
        using var _ = b.Place(x, 0, 0, end * -90);
        b.Decal(paint.Tint(.95f), 0, [new(0, high + .03f), new(wide - .07f, high), new(wide, Shoulder(x)), new(Out(x, .4f), .4f), new(Out(x, Sill), Sill),
            new(-Out(x, Sill), Sill), new(-Out(x, .4f), .4f), new(-wide, Shoulder(x)), new(.07f - wide, high)]);
        b.Chunk(Zinc.Tint(1.25f), 0, Sill + .04f, .01f, 1.72f, .13f, .15f);                                            // bumper
        b.Patch(Ivory.Tint(1.2f), 0, Sill + .055f, -.072f, .42f, .1f);                                                 // number plate
        if (end < 0)
        {
            foreach (int lamp in LeftAndRight)
            {
                b.Slab(Hollow, lamp * .56f, .4f, 0, .34f, .16f, .05f);
                b.Patch(Palette.Orange.Tint(.9f), lamp * .62f, .42f, -.037f, .19f, .12f);
                b.Patch(lamp < 0 ? Ivory.Tint(1.2f) : Butter.Tint(1.1f), lamp * .465f, .42f, -.037f, .09f, .12f);
            }
            if (b.Coarse) return;
            b.Patch(paint.Tint(.4f), 0, .4f, -.006f, .7f, .016f);                                                       // boot's joint
            foreach (int side in LeftAndRight) b.Patch(paint.Tint(.4f), side * .345f, .41f, -.006f, .016f, .24f);
            b.Patch(Zinc.Tint(1.4f), 0, .5f, -.008f, .2f, .035f);                                                       // its handle
            return;
        }
        b.Patch(Hollow.Tint(.7f), 0, .4f, -.004f, .78f, .15f);                                                         // grille
        for (int bar = 0; bar < 3 && b.Shows(.02f); bar++) b.Patch(Zinc.Tint(1.3f), 0, .415f + bar * .048f, -.012f, .76f, .018f);
        foreach (int lamp in LeftAndRight) b.Headlamp(lamp * .55f, .475f, 0, .105f, isBroken: lamp > 0 && kind % 3 == 0);
    }
}
