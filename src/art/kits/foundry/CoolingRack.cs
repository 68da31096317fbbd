/*
 * Builds the rack from a base, a middle wall and a top slab, then furnishes both long sides with
 * the same code under a turned placement, and last its two ends. Each long side has shelves in one
 * bay and a great wheel in the other, before a plate that seems lit by them. The helpers draw as
 * if they faced -z, with y up from the floor, and leave it to b.Place in Build to bring them to
 * their side. Coarse builds swap the round castings for flat shaded ones.
 */
using System;
using System.Numerics;
using static Art.FoundryKit;

namespace Art;

/// Where castings cool in the open: a steel rack of 3.6 x 2.4 x 1.2 m on its origin, in two bays on either side of a wall of scorched plate.
static class CoolingRack
{
    const float Half = 1.8f, High = 2.4f, Face = .6f, Back = .14f, Post = .16f, Foot = .2f, Top = 2.2f;
    /// <summary>
    /// The outer posts end inwards at 1.64 and the middle one at .08, so a bay is 1.56 wide and its
    /// middle lies at .08 + .78 = .86.
    /// </summary>
    const float Deep = Face - Back, Bay = Half - Post * 1.5f, Middle = Post / 2 + Bay / 2;      // of one bay: its width, and how far off its middle lies

    /// <summary>
    /// The castings' paints fall in glow from core at .8 over hot, .4, and set, .14, to cool and
    /// crust. Blends from one to the next show how far a piece has cooled.
    /// </summary>
    static readonly Paint plate = new(0x1C1E26, 0, Glow: .01f), lit = new(0x50301E, 0, Glow: .05f),
        core = Molten with { Rgb = 0xF09C40, Glow = .8f }, hot = Molten with { Rgb = 0xC8500C, Glow = .4f }, set = new(0x6C200C, 0, Glow: .14f),
        cool = new(0x2C2224, 0, Glow: .03f), crust = new(0x241A1A, 0, Glow: .02f);

    public static void Build(MeshBuilder b, Paint paint)
    {
        b.Slab(Soot.Tint(.6f), 0, 0, 0, Half * 2 - .06f, Foot, Face * 2 - .06f);
        b.Slab(plate, 0, Foot, 0, Half * 2 - .2f, Top - Foot, Back * 2);
        // Meant for the top slab alone, so it is cleared right after; otherwise it would stay set
        // for what follows.
        b.Edge = paint.Tint(1.35f);
        b.Chunk(paint.Tint(.92f), 0, Top, 0, Half * 2, High - Top, Face * 2);
        b.Edge = null;
        // A half turn takes -Middle to +Middle, so the shelves of one side stand back to back with
        // the wheel of the other.
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
            {
                foreach (int post in (ReadOnlySpan<int>)[-1, 0, 1]) Upright(b, paint, post * (Half - Post / 2));
                b.Stripes(0, .02f, .024f - Face, Half * 2 - .3f, Foot - .05f);
                foreach (int side in LeftAndRight) Glow(b, side * Middle);
                using (b.Place(-Middle, 0, 0)) Shelves(b, paint);
                using (b.Place(Middle, 0, 0)) Gear(b);
            }
        // End draws on a wall Half away towards -z; a quarter turn either way brings it to the
        // ends of the rack, which lie along x.
        foreach (int side in LeftAndRight)
            using (b.Place(0, 0, 0, side * 90)) End(b, paint);
    }

    static void Upright(MeshBuilder b, Paint paint, float x)
    {
        // Centred half a post behind Face, so its front is flush with it and the bolts stand out
        // by .005.
        b.Upright(paint, x, 0, Post / 2 - Face, Post, Top, Post);
        if (b.Coarse) return;
        foreach (float y in (ReadOnlySpan<float>)[.3f, 1.05f, 1.8f]) b.Spot(Iron.Tint(1.3f), x, y, -Face - .005f, .034f, 6);
    }

    // What the castings throw on the plate behind them.
    static void Glow(MeshBuilder b, float x)
    {
        const float wide = Bay / 2;
        // Held .006 before the wall, so that the two do not share a plane.
        Vector3 heart = new(x, 1.25f, -Back - .006f);
        ReadOnlySpan<Vector3> rim = [heart with { X = x - wide, Y = Foot }, heart with { X = x - wide, Y = Top },
            heart with { X = x + wide, Y = Top }, heart with { X = x + wide, Y = Foot }];
        // Four triangles from the bright heart to the bay's corners; the remainder joins the last
        // corner to the first. At the rim the colour is the plate's own, so no edge shows.
        for (int i = 0; i < 4; i++) b.Blend(-Vector3.UnitZ, (heart, lit), (rim[i], plate), (rim[(i + 1) % 4], plate));
    }

    // Bells for ships, fresh from the sand, over blocks that have begun to set, over pipes that are nearly cold.
    static void Shelves(MeshBuilder b, Paint paint)
    {
        const float middle = -Back - Deep / 2;
        // With a thickness of .05 their tops are at .87 and 1.55, the heights at which blocks and
        // bells are set down below. Change them together.
        foreach (float y in (ReadOnlySpan<float>)[.82f, 1.5f])
        {
            b.Slab(Soot.Tint(.8f), 0, y, middle, Bay, .05f, Deep - .04f);
            b.Patch(paint.Tint(1.2f), 0, y - .02f, .012f - Face, Bay, .09f);
        }
        // The loop conditions test b.Coarse, so only one of the two loops runs: this one with flat
        // pictures of the castings, the next with round ones.
        for (int i = -1; i <= 1 && b.Coarse; i++)
        {
            float x = i * .48f, face = .06f - Face;
            ReadOnlySpan<(float Up, float Half, Paint Paint)> bell = [(0, .2f, hot), (.09f, .17f, set), (.2f, .14f, hot.Towards(set, .5f)),
                (.42f, .1f, cool)];
            // Each band joins two neighbouring entries, hence the start at 1: four entries make
            // three bands.
            for (int row = 1; row < bell.Length; row++) Row(x, 1.55f, face, bell[row - 1], bell[row]);
            ReadOnlySpan<(float Up, float Half, Paint Paint)> block = [(0, .19f, cool), (.2f, .19f, hot.Towards(set, .3f)), (.4f, .19f, cool)];
            for (int row = 1; row < block.Length; row++) Row(x, .87f, face, block[row - 1], block[row]);
            b.Patch(Iron.Tint(.7f), x, Foot + .05f, face, .28f, .3f);
        }
        for (int i = -1; i <= 1 && !b.Coarse; i++)
        {
            using (b.Place(i * .48f, 1.55f, middle - .02f)) Bell(b, i == 0 ? 1.1f : .92f);
            // The share of hot grows .3, .65, 1 along the shelf, so each block is duller than the
            // one before.
            b.HotBlock(core.Towards(hot, .3f + .35f * (i + 1)), set.Towards(cool, .5f), i * .48f, .87f, middle, .38f, .4f, .34f);
            // The lower row has three pipes at -.48, 0 and .48. The upper has two, at -.24 and .24
            // over the gaps, since i < 1 leaves out the third.
            for (int pipe = 0; pipe < 2 && (pipe == 0 || i < 1); pipe++)
                PipeEnd(b, (i + pipe * .5f) * .48f, Foot + .15f + pipe * .25f);
        }

        void Row(float x, float y, float z, (float Up, float Half, Paint Paint) low, (float Up, float Half, Paint Paint) high) =>
            b.Blend(-Vector3.UnitZ, (new(x - low.Half, y + low.Up, z), low.Paint), (new(x + low.Half, y + low.Up, z), low.Paint),
                (new(x + high.Half, y + high.Up, z), high.Paint), (new(x - high.Half, y + high.Up, z), high.Paint));
    }

    // Thick at its lip, which is white-hot still; its shoulder has gone dark, and scale runs down from there in tongues.
    static void Bell(MeshBuilder b, float size) => b.Vessel(12, [(0, .2f * size, hot), (.03f * size, .205f * size, core), (.07f * size, .2f * size, hot),
        (.1f * size, .172f * size, set), (.2f * size, .14f * size, hot.Towards(set, .6f)),
        (.31f * size, .13f * size, set.Tint(.7f)), (.42f * size, .1f * size, cool), (.45f * size, .04f * size, crust), (.5f * size, .04f * size, crust),
        (.5f * size, 0, crust)],
        tone: at => 1 - .45f * Math.Clamp(at.Y / size * 5 - .4f, 0, 1) * MathF.Max(0, MathF.Sin(at.X * 41 + at.Z * 29)));

    static void PipeEnd(MeshBuilder b, float x, float y)
    {
        // Three discs, each .006 before the last: the pipe's end, its inner wall and the dark
        // bore, which is set a little off centre.
        const float face = .08f - Face;
        b.Spot(Iron.Tint(.9f), x, y, face, .145f, 14);
        b.Spot(set.Tint(.5f), x, y, face - .006f, .1f, 12);
        b.Spot(Charred, x + .012f, y - .012f, face - .012f, .08f, 12);
    }

    // The wheel of a winch, as high as a man's chest: white where it is thick, and dull at its teeth.
    static void Gear(MeshBuilder b)
    {
        // Radii from the wheel's centre, which is at height y: hub from bore to hub, ring from rim
        // over heart to root, teeth from root to tooth. The ring is brightest at heart, where two
        // blends meet.
        const float y = 1.16f, front = .14f - Face, thick = .16f, tooth = .79f, root = .68f, heart = .58f, rim = .49f, hub = .22f, bore = .09f;
        int teeth = b.Coarse ? 12 : 16;
        // Their tops, at .54, rise past the circle of the teeth, which at x = .42 is at about .49,
        // so the wheel rests in them.
        foreach (int side in LeftAndRight) b.Slab(Soot.Tint(.9f), side * .42f, Foot, -Back - Deep / 2, .14f, .34f, Deep - .1f);       // what it is wedged with
        for (int i = 0; i < teeth; i++)
        {
            Ring(i, 1, rim, set, heart, core);
            Ring(i, 1, heart, core, root, set);
            // A share of .5 fills half of the step, and the other half stays open as the gap
            // between two teeth.
            Ring(i, .5f, root, set, tooth, cool);
            Ring(i, 1, bore, cool, hub, hot);
            // Coarse wheels are faces only; the sides that give them thickness come after this.
            if (b.Coarse) continue;
            Side(i, 1, rim, set, inwards: true);
            Side(i, .5f, tooth, set.Tint(.7f), inwards: false);
            foreach (float edge in (ReadOnlySpan<float>)[0, .5f])       // a tooth's flanks
            {
                Vector2 way = Around(i + edge, teeth);
                // The normals of a tooth's two flanks must point opposite ways, hence the change
                // of sign at the second edge.
                b.Blend(new Vector3(way.Y, -way.X, 0) * (edge > 0 ? -1 : 1), (At(way * root), set), (At(way * tooth), set.Tint(.6f)),
                    (At(way * tooth, thick), set.Tint(.5f)), (At(way * root, thick), set.Tint(.8f)));
            }
        }
        for (int spoke = 0; spoke < 5; spoke++)
            using (b.Place(0, y, front + .03f, 0, 0, spoke * 72))
                foreach (int side in LeftAndRight)          // a ridge in its middle, which is still the hottest
                    b.Blend(Vector3.Normalize(new(side * .5f, 0, -1)), (new(0, hub - .03f, -.02f), core), (new(side * .08f, hub - .03f, 0), set),
                        (new(side * .06f, rim + .03f, 0), set.Tint(.8f)), (new(0, rim + .03f, -.02f), hot));
        // It has begun to set: scales of black crust, largest at its foot.
        for (int scale = 0; scale < 7 && !b.Coarse; scale++)
        {
            // With one step to the circle, Around takes parts of a full turn: the scales lie from
            // .46 to 1.06, and half shrinks from .17 in the middle to .08 at the last.
            float aside = (scale - 3) * .1f + scale * 5 % 3 * .022f, half = .17f - MathF.Abs(scale - 3) * .03f;
            // They lie at .545 or .635, on either side of the heart at .58, which leaves the
            // brightest line nearly bare.
            Vector2 way = Around(.76f + aside, 1), at = way * (scale % 3 == 1 ? .545f : .635f), along = new Vector2(way.Y, -way.X) * half, across = way * .036f;
            using (b.Place(0, y, 0)) b.Decal(crust.Tint(.8f + scale % 3 * .3f), front - .008f,
                [at - along, at - along * .5f - across, at + along * .3f - across * .7f, at + along, at + along * .4f + across, at - along * .2f + across * .6f]);
        }

        void Ring(int i, float share, float from, Paint inner, float to, Paint outer)
        {
            // Corners i and i + share at two radii make one flat piece of the face, shaded from
            // the inner paint to the outer.
            Vector2 p = Around(i, teeth), q = Around(i + share, teeth);
            b.Blend(-Vector3.UnitZ, (At(p * from), inner), (At(q * from), inner), (At(q * to), outer), (At(p * to), outer));
        }

        void Side(int i, float share, float radius, Paint paint, bool inwards)
        {
            // The normal is taken at the middle of the piece, and turned to the centre for the
            // inside of the ring.
            Vector2 p = Around(i, teeth), q = Around(i + share, teeth), way = Around(i + share / 2, teeth) * (inwards ? -1 : 1);
            b.Blend(new(way, 0), (At(p * radius), paint), (At(q * radius), paint), (At(q * radius, thick), paint.Tint(.7f)), (At(p * radius, thick), paint.Tint(.7f)));
        }

        // Turns an offset from the wheel's centre into a point of the bay; behind goes away from
        // the viewer, into the wheel's thickness.
        Vector3 At(Vector2 off, float behind = 0) => new(off.X, y + off.Y, front + behind);
    }

    // Braced with a cross, before plates.
    static void End(MeshBuilder b, Paint paint)
    {
        const float wall = .05f - Half;
        b.Sheet(paint.Towards(Soot, .55f), 0, Foot, wall, Face * 2 - .2f, Top - Foot, 5);
        foreach (int side in LeftAndRight)
        {
            // A brace spans .9 across and 1.8 up, so it is about 2.01 long and leans some 26.6
            // degrees.
            float length = new Vector2(Face * 2 - .3f, Top - Foot - .2f).Length(), lean = MathF.Atan2(Face * 2 - .3f, Top - Foot - .2f) * 180 / MathF.PI;
            // The two differ in depth by .008, so they do not share a plane where they cross.
            using (b.Place(side * (Face - .15f), Foot + .1f, wall - .012f - side * .004f, 0, 0, side * lean)) b.Patch(paint.Tint(.9f), 0, 0, 0, .1f, length);
        }
        // What one must know before he leans on it.
        b.Patch(Soot.Tint(.5f), 0, .88f, wall - .03f, .74f, .68f);
        b.Patch(Palette.Yellow, 0, .91f, wall - .036f, .68f, .62f);
        b.Decal(Soot.Tint(.4f), wall - .042f, [new(-.2f, 1.16f), new(.2f, 1.16f), new(0, 1.48f)]);
        b.Words(Soot.Tint(.4f), "HOT", 0, 1.03f, wall - .042f, .14f);
        // These come to .04 before the wall and cover x from .4 to .52, which hides the feet of
        // the braces at .45.
        foreach (int side in LeftAndRight) b.Lath(paint, side * (Face - .14f), Foot, wall, .12f, Top - Foot, .04f);
    }
}
