using System;
using System.Collections.Generic;
using System.Numerics;
using static Art.PelicanParts;
using static Art.RepairAircraft;
using static Art.RepairKit;

namespace Art;

/// The Pelican's sister, P-06, will not fly again: sawn into lengths that stand on cradles, she gives what the other one lacks.
/// They lie along x and fill their box.
static class PelicanSister
{
    const float Foot = .12f;        // above the ground

    // From the keel to the spine: how high, how far out, and the paint from there up.
    static readonly (float Up, float Out, Paint Paint)[] outline =
    [
        (0, .26f, Keel), (.025f, .48f, Keel), (.08f, .7f, Keel), (.16f, .87f, Keel), (.23f, .96f, Keel), (.3f, 1, Gold), (.36f, 1, Stripe), (.45f, 1, White),
        (.7f, .985f, White), (.82f, .9f, White), (.91f, .74f, White), (.975f, .5f, White), (1, .22f, White),
    ];

    // From the cut forward: where, and how much of its full breadth the nose has there. Between the windscreen's frames lie its panes.
    static readonly (float X, float Share)[]
        nose = [(-2.1f, 1), (.2f, 1), (.28f, 1), (.78f, .985f), (.84f, .98f), (1.3f, .9f), (1.36f, .885f), (1.7f, .74f), (1.92f, .56f), (2.06f, .34f), (2.1f, .06f)],
        noseFromAfar = [(-2.1f, 1), (.28f, 1), (1.3f, .9f), (1.8f, .66f), (2.1f, .2f)];

    /// A stretch with windows, cut off at both ends.
    public static void Length(MeshBuilder b, Vector3 size)
    {
        float half = size.X / 2, high = size.Y - Foot, wide = size.Z / 2;
        Stripped(b, size);
        b.BothSides(way =>
        {
            int ports = size.X > 3 ? 3 : 2;
            float y = Foot + high * .585f, face = -wide - .008f;
            for (int i = 0; i < ports; i++)
            {
                float x = way * ((i - (ports - 1) / 2f) * .92f + (ports > 2 ? -.5f : 0));
                if (!b.Coarse) b.Hoop(Zinc.Tint(1.2f), x, y, -wide + .01f, .2f, .05f, .035f, 16);
                b.Spot(Pane, x, y, face, .215f, b.Coarse ? 10 : 16);
                if (!b.Coarse) b.Decal(Pane.Tint(1.7f), face - .006f, [new(x - .13f, y + .02f), new(x + .02f, y + .16f), new(x + .09f, y + .15f), new(x - .15f, y - .07f)]);
            }
            if (ports > 2) b.Words(Stripe, "06", way * 1.52f, y, face, .42f);
        });
        foreach (int end in LeftAndRight) using (b.Place(end * half, 0, 0, end * -90)) Cut(b, high, wide);
        Cradle(b, size);
    }

    // On her back somebody has taken the sheets off, and one sees the frames that they were riveted to.
    static void Stripped(MeshBuilder b, Vector3 size)
    {
        const float rib = .07f, pitch = .34f;
        const int ribs = 4;
        float half = size.X / 2, first = -half * .84f, last = first + (ribs - 1) * pitch + rib;
        List<(float, float)> frames = [(-half, 1)];
        for (int i = 0; i < ribs && !b.Distant; i++) frames.AddRange([(first + i * pitch, 1), (first + i * pitch + rib, 1)]);
        Skin(b, size, [.. frames, (half, 1)], (from, to, row) => b.Distant || row is < 8 or > 10 || from < first - .01f || to > last + .01f ? outline[row].Paint
            : to - from < rib * 1.1f ? Primer.Tint(1.15f) : Primer.Tint(.34f));
        if (b.Coarse) return;
        // Where the saw goes next, and what is left of its rivets along the stripe.
        float high = size.Y - Foot, wide = size.Z / 2, saw = half * .78f;
        b.BothSides(way =>
        {
            for (int dash = 0; dash < 7; dash++) b.Patch(Palette.Orange, way * saw, Foot + high * (.3f + dash * .058f), -wide - .012f, .03f, high * .036f);
            b.Patch(Zinc.Tint(.8f), 0, Foot + high * .455f, -wide - .004f, size.X, .02f);
        });
    }

    /// Her nose towards +x, 4.2 m long. Whoever painted it knew his bird.
    public static void Nose(MeshBuilder b, Vector3 size)
    {
        float high = size.Y - Foot, wide = size.Z / 2;
        Skin(b, size, b.Distant ? noseFromAfar : nose, Painted);
        b.BothSides(way =>
        {
            float x = way * .98f, y = Foot + high * .57f, face = -wide * .985f;
            b.Spot(Gold, x, y, face, .17f, b.Coarse ? 10 : 18);                       // its eye
            b.Spot(Hollow, x + way * .035f, y - .01f, face - .01f, .09f, b.Coarse ? 8 : 14);
            b.Words(Stripe, "P-06", way * -1.36f, Foot + high * .55f, -wide - .008f, .32f);
            Door(b, way * -.4f, high, wide, way);
            if (b.Coarse) return;
            for (int mark = 0; mark < 9; mark++)         // as on a letter that flies
                Patched(b, mark % 2 == 0 ? Stripe : Gold, way * (mark * .13f - 1.88f), .07f, .71f, .77f, high, wide, .006f, lean: .05f);
            foreach (float seam in (ReadOnlySpan<float>)[-2.04f, -.82f, .1f])
                for (int rivet = 0; rivet < 9; rivet++)
                    Patched(b, Zinc.Tint(.62f), way * seam, .016f, .47f + rivet * .042f, .477f + rivet * .042f, high, wide, .005f);
        });
        using (b.Place(nose[0].X, 0, 0, 90)) Cut(b, high, wide);
        Cradle(b, size);

        // From the windscreen on a beak, with the stripe as its smile.
        static Paint Painted(float from, float to, int row) => row switch
        {
            8 or 9 when from > .2f && to < 1.35f && to - from > .2f => Pane.Tint(1.25f),
            8 or 9 or 10 when from > 1.35f && to < 1.75f => Pane.Tint(1.25f),         // the windscreen, which one sees from before her
            _ when from > 1.9f => Hollow.Tint(1.5f),                                // her radar's cap
            _ when from > 1.2f && to < 1.4f => Gold.Tint(.6f),                      // the seam round her beak
            6 when from > .8f => Hollow,
            < 6 when from > .8f => Gold,
            _ => from > 1.3f ? Gold : outline[row].Paint,
        };
    }

    // For the crew: in the stripe's colour, round at its corners, with a window, a handle and a word for whoever comes to help.
    static void Door(MeshBuilder b, float x, float high, float wide, int way)
    {
        if (b.Distant) return;
        ReadOnlySpan<float> rows = [.36f, .45f, .7f, .82f, .88f];
        for (int i = 1; i < rows.Length; i++)
        {
            if (!b.Coarse) Patched(b, Hollow, x, i == 4 ? .56f : .62f, rows[i - 1], rows[i] + (i == 4 ? .008f : 0), high, wide, .006f);
            Patched(b, Stripe.Tint(1.12f), x, i == 4 ? .5f : .57f, rows[i - 1] + (i == 1 ? .01f : 0), rows[i], high, wide, .011f);
        }
        if (b.Coarse) return;
        float y = Foot + high * .66f, face = -wide - .014f;
        b.Hoop(Zinc.Tint(1.2f), x, y, face + .012f, .12f, .03f, .02f, 14);
        b.Spot(Pane, x, y, face - .002f, .125f, 14);
        b.Slab(Gold, x - way * .2f, Foot + high * .5f, face, .1f, .035f, .04f);
        b.Words(Gold, "RESCUE", x, Foot + high * .43f, face, .07f);
    }

    // Painted or riveted on her side, which faces -z, between two heights as shares of hers. It bends with her skin.
    static void Patched(MeshBuilder b, Paint paint, float x, float width, float low, float top, float high, float wide, float proud, float lean = 0)
    {
        b.Paint = paint;
        float half = width / 2, reached = low;
        for (float row = 0; row < outline.Length - 1; row += .5f)
            if (Round(row).Up is var bend && bend > low + .005f && bend < top - .005f) Piece(bend);
        Piece(top);

        void Piece(float to)
        {
            b.Quad(Corner(reached, -half), Corner(reached, half), Corner(to, half), Corner(to, -half));
            reached = to;
        }

        int Corner(float up, float aside)
        {
            aside += lean * (up - low) / (top - low);
            var slope = On(up + .02f) - On(up - .02f);
            return b.Add(On(up) + new Vector3(aside, 0, 0), Vector3.Normalize(new(0, slope.Z, -slope.Y)), new(x + aside, up * high));
        }

        Vector3 On(float up)
        {
            float row = .5f;
            while (Round(row).Up < up) row += .5f;
            var (below, above) = (Round(row - .5f), Round(row));
            return new(x, Foot + high * up, -wide * float.Lerp(below.Out, above.Out, (up - below.Up) / (above.Up - below.Up)) - proud);
        }
    }

    // Her outline at a row, or on the curve halfway to the next.
    static (float Up, float Out) Round(float row)
    {
        int low = (int)row;
        var here = outline[low];
        if (row == low) return (here.Up, here.Out);
        var to = outline[low + 1];
        var before = low > 0 ? outline[low - 1] : here with { Out = -here.Out };
        var after = low + 2 < outline.Length ? outline[low + 2] : to with { Out = -to.Out };
        return ((9 * (here.Up + to.Up) - before.Up - after.Up) / 16, MathF.Min(1, (9 * (here.Out + to.Out) - before.Out - after.Out) / 16));
    }

    // Stretched over frames along x, row by row of the outline.
    static void Skin(MeshBuilder b, Vector3 size, (float X, float Share)[] frames, Func<float, float, int, Paint> paintAt)
    {
        const float tip = .44f;         // where the nose ends, as a share of its height
        float high = size.Y - Foot, wide = size.Z / 2;
        float step = b.Distant ? 2 : b.Coarse ? 1 : .5f;
        int last = outline.Length - 1;
        for (int frame = 0; frame + 1 < frames.Length; frame++)
        {
            for (float row = 0; row < last; row += step)
            {
                float next = MathF.Min(row + step, last);
                b.Paint = paintAt(frames[frame].X, frames[frame + 1].X, (int)MathF.Ceiling(next) - 1);
                foreach (int side in LeftAndRight)
                    b.Quad(Corner(frame, row, side), Corner(frame + 1, row, side), Corner(frame + 1, next, side), Corner(frame, next, side));
            }
            foreach (int row in (ReadOnlySpan<int>)[0, last])         // its keel and its spine
            {
                b.Paint = paintAt(frames[frame].X, frames[frame + 1].X, row);
                b.Quad(Corner(frame, row, -1), Corner(frame + 1, row, -1), Corner(frame + 1, row, 1), Corner(frame, row, 1));
            }
        }

        int Corner(int frame, float row, int side)
        {
            var (x, share) = frames[frame];
            var (below, at, above) = (Round(MathF.Max(row - 1, 0)), Round(row), Round(MathF.Min(row + 1, last)));
            var outward = Vector3.Normalize(new(0, (below.Out - above.Out) * wide, (above.Up - below.Up) * high * side));
            float narrows = frame == 0 ? 0 : (frames[frame - 1].Share - share) * wide / (x - frames[frame - 1].X);
            return b.Add(new(x, Foot + high * (tip + (at.Up - tip) * share), at.Out * wide * share * side), Vector3.Normalize(outward + new Vector3(narrows, 0, 0)),
                new(x, -at.Up * high));
        }
    }

    // A cut that faces -z. One looks in past the first rib at the freight that has been forgotten there.
    static void Cut(MeshBuilder b, float high, float wide)
    {
        const float rib = .09f, deep = .34f;
        float step = b.Coarse ? 1 : .5f;
        int corners = (int)((outline.Length - 1) / step + 1) * 2;
        float back = b.Distant ? .01f : deep, floor = Foot + high * .2f;
        Span<Vector2> inside = stackalloc Vector2[corners];
        for (int i = 0; i < corners; i++)
        {
            Vector3 from = At(i, 0), to = At((i + 1) % corners, 0), fromIn = At(i, rib), toIn = At((i + 1) % corners, rib);
            inside[i] = new(fromIn.X, fromIn.Y);
            b.Paint = Primer;
            b.Flat(-Vector3.UnitZ, from, to, toIn, fromIn);
            if (b.Distant) continue;
            b.Quad(Inner(fromIn, 0), Inner(toIn, 0), Inner(toIn, deep), Inner(fromIn, deep));
        }
        b.Decal(b.Distant ? Hollow : Primer.Towards(Ivory, .2f).Tint(.72f), back, inside);
        if (b.Coarse) return;
        foreach (int side in LeftAndRight)                                              // the frames that stiffen the wall
        {
            b.Patch(Primer.Tint(.5f), side * wide * .52f, Foot + high * .2f, back - .008f, .03f, high * .68f);
            b.Patch(Primer.Tint(1.1f), side * wide * .52f + .024f, Foot + high * .2f, back - .008f, .014f, high * .68f);
        }
        b.Slab(Hollow, 0, floor - .05f, back - .14f, wide * 1.6f, .05f, .26f);
        b.Patch(Palette.Lamp with { Glow = .8f }, 0, Foot + high * .84f, back - .02f, wide * .6f, .05f);
        b.Words(Ivory, "MAIL", 0, Foot + high * .66f, back - .012f, .17f);
        for (int bag = 0; bag < 3; bag++) using (b.Place((bag - 1) * wide * .46f, floor, back - .14f, scale: .66f + bag % 2 * .16f)) MailBag(b, bag);

        // Round, and darker towards its end.
        int Inner(Vector3 at, float behind)
        {
            b.Paint = Primer.Tint(behind > 0 ? .36f : .74f);
            return b.Add(at + Vector3.UnitZ * behind, Vector3.Normalize(new(-at.X / wide, (Foot + high / 2 - at.Y) * 2 / high, -.2f)),
                new(at.X + at.Y, behind));
        }

        // Up on one side and down on the other, so far within the skin.
        Vector3 At(int corner, float within)
        {
            bool isRight = corner < corners / 2;
            var (up, away) = Round((isRight ? corner : corners - 1 - corner) * step);
            return new((isRight ? 1 : -1) * away * (wide - within), Foot + high / 2 + (up - .5f) * (high - within * 2), 0);
        }
    }

    static void Cradle(MeshBuilder b, Vector3 size)
    {
        float wide = size.Z / 2;
        foreach (int end in LeftAndRight)
        {
            float x = end * size.X * .31f;
            b.Slab(Trolley, x, 0, 0, .18f, .3f, size.Z * .84f);
            if (!b.Coarse) foreach (int side in LeftAndRight) b.Slab(Tread, x, .28f, side * wide * .62f, .2f, .12f, .3f);
        }
        b.Slab(Hollow, 0, 0, 0, size.X * .7f, .2f, wide * .6f);         // nobody sees through below it
    }
}
