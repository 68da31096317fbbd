/*
 * Builds five boxes with a surprise from simple solids, each as a body that stands at height 0 and
 * a lid whose hinge is its own origin. A Kind pairs the two builders: its picture sets the lid on
 * the body, while Register offers the halves apart, darkened by InHall, so that a lid can be
 * turned alone. The builders share helpers for trays, drums, linings and badges, and pass state
 * along in the MeshBuilder: Paint and Edge hold until they are set again, so the order of calls
 * decides the colours. The names are known to Shapes only once Register has run.
 */
using System;
using System.Numerics;
using static Art.Wares;

namespace Art;

/// The boxes with a surprise, each of a shape of its own: shut in the shop, and in two pieces where one opens in the lobby's hall.
static class Boxes
{
    // All are as high, and their lids turn as far behind the middle: see the lobby's BoxStage.
    const float High = .6f, Back = .43f;

    /// <summary>
    /// Wall is a thickness, Floor the height of the inner floor above the ground. Well has to stay
    /// inside the one and end at the other, or the lit faces vanish in the solid ones.
    /// </summary>
    const float Wall = .06f, Floor = .16f;

    // On the box's rim, as its open lid sees it: forward and up from the hinge.
    static readonly Vector2 stayEnd = new(-.17f, -.34f);

    static readonly Paint violet = new(0x7038B4, .45f, Grain.Scratches, .5f), green = new(0x4A6628, .3f, Grain.Scratches, .8f),
        blue = new(0x2468B4, .45f, Grain.Scratches, .5f), card = new(0x9C6C3A, .08f, Grain.Plaster, .4f), wrap = new(0x8A46C8, .5f),
        steel = Steel with { Grain = Grain.Scratches, Rough = .6f }, brass = Gold with { Grain = Grain.Scratches, Rough = .4f };

    /// <summary>
    /// Body builds around the middle of the box. Lid builds around the hinge, so its middle lies at
    /// z = Back.
    /// </summary>
    sealed record Kind(Action<MeshBuilder> Body, Action<MeshBuilder> Lid)
    {
        /// <summary>
        /// The builders use paints declared further down, so this function may run only once the
        /// static fields are all set; before that it would find empty paints.
        /// </summary>
        public readonly ModelPicture Picture = new(fine =>
        {
            // The coarse model has the same builders and differs only in the builder's limits.
            var b = fine ? new MeshBuilder() : new MeshBuilder { MinSize = .02f, Roundness = .8f };
            Body(b);
            // Moves the hinge to the rim at the rear. A lid part at y = .02, z = Back thus comes
            // to y = .62, z = 0, over the middle of the box.
            using (b.Place(0, High, -Back)) Lid(b);
            return b;
        }, new(.42f, .36f, 1), -Vector3.UnitX, .82f, smallUpTo: 70);
    }

    static readonly Kind supply = new(SupplyBody, SupplyLid), fine = new(FineBody, FineLid), medal = new(MedalBody, MedalLid),
        parcel = new(ParcelBody, ParcelLid), gift = new(GiftBody, GiftLid);

    /// <summary>
    /// Has to stay below the kinds: static fields are set in the order of the text, and a kind read
    /// too early would be null.
    /// </summary>
    public static readonly ModelPicture Supply = supply.Picture, Fine = fine.Picture, Medal = medal.Picture, Parcel = parcel.Picture, Gift = gift.Picture;

    /// "Surprise/FineLid" is what turns on the hinge of "Surprise/Fine".
    public static void Register()
    {
        foreach (var (name, kind) in ((string, Kind)[])[("Supply", supply), ("Fine", fine), ("Medal", medal), ("Parcel", parcel), ("Gift", gift)])
        {
            Shapes.Add("Surprise/" + name, (b, _) => InHall(b, kind.Body), handheld: true);
            // The lid is not put in its place here, so its origin remains the hinge and a plain
            // rotation opens it.
            Shapes.Add("Surprise/" + name + "Lid", (b, _) => InHall(b, kind.Lid), handheld: true);
        }
    }

    /// Its lamps are strong: the same paints, but darker.
    static void InHall(MeshBuilder b, Action<MeshBuilder> build)
    {
        const float Dim = .62f;
        // The builder may hold other vertices already; only those added from here on are darkened.
        int first = b.Vertices.Count;
        build(b);
        // What glows keeps its strength. A changed vertex is written back to the list, as Tint
        // returns the new one.
        for (int i = first; i < b.Vertices.Count; i++)
            if (b.Vertices[i].Glow == 0) b.Vertices[i] = b.Vertices[i].Tint(Dim);
    }

    // ---- an army's ammunition box: ribs, straps and a flat lid ----

    static void SupplyBody(MeshBuilder b)
    {
        Tray(b, green, 1.3f, .86f);
        b.Paint = green.Tint(.8f);
        b.Box(0, .3f, .41f, .56f, .4f, .05f, .02f);
        foreach (int side in LeftAndRight) for (int rib = -1; rib <= 1; rib++) b.Box(side * .65f, .3f, rib * .24f, .04f, .46f, .08f, .015f);
        b.Paint = steel;
        // The straps reach from z = .375 to .445: .015 out of the wall, whose outside is at .43,
        // yet not through its inside at .37.
        foreach (int side in LeftAndRight) foreach (int face in LeftAndRight) b.Block(side * .45f, -.01f, face * .41f, .15f, .58f, .07f, .02f);
        Corners(b, 1.3f, .82f, .1f);
        foreach (int side in LeftAndRight)
        {
            b.Paint = Dark;
            b.Hose([new(side * .66f, .42f, .16f), new(side * .75f, .4f, .13f), new(side * .75f, .4f, -.13f), new(side * .66f, .42f, -.16f)], .028f);
        }
        Badge(b, White, .3f, .44f, .16f);
    }

    static void SupplyLid(MeshBuilder b)
    {
        // Overhangs the body by .03 at the sides and .01 in front and behind. Hood leaves the
        // green paint set, and the raised top in the next line relies on that.
        Hood(b, green, 1.36f, .09f, .88f);
        b.Block(0, .08f, Back, 1.3f, .1f, .82f, .04f, .94f, .9f);
        b.Paint = steel;
        foreach (int side in LeftAndRight)
        {
            b.Block(side * .45f, .02f, Back, .15f, .19f, .92f, .02f, 1, .86f);
            b.Box(side * .45f, .05f, Back + .46f, .11f, .1f, .04f, .015f);
        }
        b.Paint = Dark;
        b.Hose([new(-.2f, .17f, Back), new(-.17f, .28f, Back), new(.17f, .28f, Back), new(.2f, .17f, Back)], .034f);
    }

    // ---- a treasure chest with a round lid and a golden lock ----

    static void FineBody(MeshBuilder b)
    {
        Tray(b, violet, 1.26f, .86f);
        b.Paint = brass;
        foreach (int face in LeftAndRight)
        {
            b.Box(0, .56f, face * .43f, 1.3f, .08f, .07f, .02f);
            b.Box(0, .05f, face * .43f, 1.3f, .1f, .07f, .02f);
            b.Box(face * .63f, .56f, 0, .07f, .08f, .84f, .02f);
            b.Box(face * .63f, .05f, 0, .07f, .1f, .84f, .02f);
            foreach (int side in LeftAndRight) b.Block(side * .62f, 0, face * .42f, .1f, High, .1f, .03f);
        }
        b.Box(0, .34f, .44f, .34f, .34f, .07f, .03f);
        Badge(b, BrightGold, .34f, .48f, .12f);
    }

    static void FineLid(MeshBuilder b)
    {
        var end = new Vector2[13];
        // Half a circle of radius .385 in 12 steps, hence 13 points: from (-.385, 0) over (0,
        // .385) to (.385, 0). It closes the barrel's ends.
        for (int i = 0; i < end.Length; i++) end[i] = new Vector2(-MathF.Cos(i * MathF.PI / 12), MathF.Sin(i * MathF.PI / 12)) * .385f;
        Barrel(violet, 1.2f, .4f, 0);
        b.Paint = violet.Tint(.8f);
        foreach (int side in LeftAndRight)
            using (b.Place(0, .03f, Back)) b.Plate(end, .04f, .004f, side * .57f);
        // The bands are arches like the lid's own, but .43 high instead of .4, so they stand .03
        // out of it.
        foreach (float x in (ReadOnlySpan<float>)[-.56f, 0, .56f]) Barrel(brass, x == 0 ? .16f : .14f, .43f, x);
        b.Paint = brass;
        foreach (int face in LeftAndRight) b.Box(0, .035f, Back + face * .42f, 1.3f, .08f, .07f, .02f);
        b.Box(0, .02f, Back + .46f, .18f, .2f, .05f, .02f);
        Lining(b, velvet, 1.14f, .76f);

        // Half a barrel lies on its side: arches from front to back, of so many pieces that they look round.
        void Barrel(Paint paint, float wide, float high, float x)
        {
            const int Pieces = 26;
            b.Paint = paint;
            for (int i = 0; i < Pieces; i++)
            {
                // The middle of a piece, not its edge: the first lies at about 3.5 degrees, the
                // last at 176.5, and the arch is the same in front and behind.
                float angle = (i + .5f) / Pieces * MathF.PI;
                var (s, c) = MathF.SinCos(angle);
                // The arch begins at y = .04 and ends at y = high. With high = .4 the first piece
                // sits at z = Back + .41, pitched 86.5 degrees and so almost upright; those at the
                // top lie nearly flat. The extra .006 of length lets neighbours overlap, or gaps
                // would show between them.
                using (b.Place(x, .04f + s * (high - .04f), Back + c * (high + .01f), pitch: 90 - angle * 180 / MathF.PI))
                    b.Box(0, 0, 0, wide, .06f, high * MathF.PI / Pieces + .006f, .001f);
            }
        }
    }

    // ---- a drum, as medals are sent in ----

    static void MedalBody(MeshBuilder b)
    {
        const float round = .5f;
        Drum(b, blue, 0, High, round);
        Well(b, Circle(round - Wall), High - .01f, Floor);
        // These rings have an inner radius of .46, outside the well's .44, so they do not show
        // within.
        foreach (float y in (ReadOnlySpan<float>)[.04f, .48f]) Drum(b, White, y, y + .09f, round + .02f);
        b.Paint = Red;
        foreach (int side in LeftAndRight)
            using (b.Place(side * .07f, .36f, round + .02f, roll: side * -14)) b.Box(0, 0, 0, .12f, .22f, .05f, .01f);
        b.Paint = brass;
        // Pitched by 90 degrees, the disc's axis points forward; its face ends at z = .57, just
        // behind the star.
        using (b.Place(0, .22f, round + .01f, pitch: 90)) b.Cylinder(0, .06f, .14f, -1, 20);
        Badge(b, White, .22f, round + .075f, .1f);
    }

    static void MedalLid(MeshBuilder b)
    {
        const float round = .53f;
        // The hinge's offset is taken up here, so the round parts can be built about their own
        // axis.
        using (b.Place(0, 0, Back))
        {
            Drum(b, White, 0, .09f, round + .01f);
            b.Paint = blue;
            b.Loft([new(.09f, round - .03f, round - .03f), new(.15f, round - .08f, round - .08f), new(.2f, .3f, .3f), new(.22f, .1f, .1f)], 32);
            b.Paint = brass;
            b.Cylinder(.2f, .26f, .09f, -1, 20);
            b.Ball(0, .31f, 0, .08f, .07f, .08f, 14);
            b.Paint = inside;
            // Closes the underside. Its radius of .48 is just the opening that Drum leaves: .54
            // less Wall.
            b.Cylinder(-.004f, .002f, round - .05f, -1, 32);
        }
    }

    // ---- a parcel, tied up ----

    static void ParcelBody(MeshBuilder b)
    {
        Tray(b, card, 1.06f, .86f);
        b.Paint = green.Tint(1.3f);
        const float Face = .432f;       // half of what lies on the card stands out
        foreach (int face in LeftAndRight) b.Block(0, -.01f, face * Face, .16f, High + .01f, .02f, .004f);
        b.Paint = White;
        b.Box(.31f, .42f, Face, .28f, .2f, .02f, .004f);
        b.Paint = Red;
        b.Box(-.32f, .2f, Face, .2f, .16f, .02f, .004f);
        Badge(b, White, .36f, Face + .012f, .12f);
    }

    static void ParcelLid(MeshBuilder b)
    {
        b.Paint = card.Tint(1.12f);
        // Two flaps from .003 to .533 on either side; the strip along the middle covers the slit
        // of .006 between them.
        foreach (int half in LeftAndRight) b.Box(half * .268f, .02f, Back, .53f, .035f, .86f, .008f);
        b.Paint = green.Tint(1.3f);
        b.Box(0, .04f, Back, .16f, .02f, .88f, .004f);
        // The strip's ends hang to .08 below the rim and lie over the one on the body, so that it
        // looks unbroken when shut.
        foreach (int face in LeftAndRight) b.Box(0, -.02f, Back + face * .44f, .16f, .12f, .02f, .004f);
        b.Paint = Leather;
        b.Hose([new(-.53f, .045f, Back), new(0, .065f, Back), new(.53f, .045f, Back)], .016f);
        Lining(b, paper, .98f, .78f);
    }

    // ---- a present with a bow ----

    static void GiftBody(MeshBuilder b)
    {
        Tray(b, wrap, .94f, .86f);
        b.Paint = brass;
        foreach (int face in LeftAndRight)
        {
            b.Block(0, -.005f, face * .44f, .17f, .64f, .03f, .006f);
            b.Block(face * .46f, -.005f, 0, .03f, .64f, .17f, .006f);
        }
        Badge(b, BrightGold, .3f, .46f, .15f);
    }

    static void GiftLid(MeshBuilder b)
    {
        Hood(b, wrap.Tint(1.15f), 1.02f, .17f, .98f);
        b.Paint = brass;
        b.Box(0, .07f, Back, .18f, .2f, 1, .01f);
        b.Box(0, .07f, Back, 1.04f, .2f, .18f, .01f);
        b.Paint = BrightGold;
        foreach (int side in LeftAndRight)
            b.Hose([new(0, .19f, Back), new(side * .16f, .36f, Back + .04f), new(side * .34f, .36f, Back + .04f), new(side * .32f, .22f, Back + .04f),
                new(0, .19f, Back)], .045f);
        b.Ball(0, .21f, Back + .02f, .075f, .065f, .075f, 14);
    }

    // ---- what they share ----

    static readonly Paint shine = new(0xFFE0A0, .1f, Glow: .7f), rim = new(0x8A4A10, .1f, Glow: .2f), inside = new(0xB06418, .2f),
        velvet = new(0xA01840, .25f), canvas = new(0x8A6A3C, .1f), paper = new(0xC8A878, .1f);

    /// A box without a lid; light fills it.
    static void Tray(MeshBuilder b, Paint paint, float wide, float deep)
    {
        (b.Paint, b.Edge) = (paint, paint.Tint(1.45f));
        // Fills the bottom up to Floor. The walls start at .03, inside this slab, so there is no
        // seam between them.
        b.Block(0, .02f, 0, wide, Floor - .02f, deep, .03f);
        foreach (int side in LeftAndRight)
        {
            b.Block(0, .03f, side * (deep - Wall) / 2, wide, High - .03f, Wall, .02f);
            b.Block(side * (wide - Wall) / 2, .03f, 0, Wall, High - .03f, deep, .02f);
        }
        // Edge would otherwise lighten the edges of whatever is built next.
        b.Edge = null;
        // The well stands .002 off the walls, as faces in one plane would flicker. For a box 1.3
        // wide, x is .588 and the wall's inside .59.
        float x = wide / 2 - Wall - .002f, z = deep / 2 - Wall - .002f;
        Well(b, [new(-x, -z), new(x, -z), new(x, z), new(-x, z)], High - .02f, Floor);
    }

    /// The inner faces of a box, the brighter the deeper.
    static void Well(MeshBuilder b, ReadOnlySpan<Vector2> outline, float top, float floor)
    {
        // The outline has to lie around the origin: the inward direction is taken from an edge's
        // middle, and the floor's triangles meet at (0, 0). It is closed by itself, so the first
        // point must not be repeated.
        for (int i = 0; i < outline.Length; i++)
        {
            Vector2 from = outline[i], to = outline[(i + 1) % outline.Length], inward = -Vector2.Normalize(from + to);
            // Four points are taken for a rectangle along the axes. An edge from (-.588, -.368) to
            // (.588, -.368) runs along x, so it faces (0, 1).
            if (outline.Length == 4) inward = MathF.Abs(from.X - to.X) > MathF.Abs(from.Y - to.Y) ? new(0, -MathF.Sign(from.Y)) : new(-MathF.Sign(from.X), 0);
            var normal = new Vector3(inward.X, 0, inward.Y);
            b.Paint = rim;
            // A vertex takes the paint that is set when it is added: rim above and shine below,
            // and the face blends from one to the other.
            int a = b.Add(new(from.X, top, from.Y), normal, default), c = b.Add(new(to.X, top, to.Y), normal, default);
            b.Paint = shine;
            int d = b.Add(new(to.X, floor, to.Y), normal, default), e = b.Add(new(from.X, floor, from.Y), normal, default);
            b.Quad(a, c, d, e);
            // The floor needs vertices of its own, since its normal points up and not inward; they
            // are still painted with shine.
            b.Triangle(b.Add(new(from.X, floor, from.Y), Vector3.UnitY, default), b.Add(new(to.X, floor, to.Y), Vector3.UnitY, default),
                b.Add(new(0, floor, 0), Vector3.UnitY, default));
        }
    }

    static Vector2[] Circle(float radius)
    {
        var all = new Vector2[24];
        for (int i = 0; i < all.Length; i++) all[i] = new Vector2(MathF.Sin(i * MathF.Tau / all.Length), MathF.Cos(i * MathF.Tau / all.Length)) * radius;
        return all;
    }

    /// A ring of sheet with a wall.
    static void Drum(MeshBuilder b, Paint paint, float low, float high, float round)
    {
        b.Paint = paint;
        float inner = round - Wall;
        // The profile climbs the outside, with edges cut by .008, and then runs inwards along the
        // top. There is no inner wall: Well supplies it in the body, and a disc closes the lid.
        // The height must exceed .016, or the cuts cross.
        b.Loft([new(low, round - .008f, round - .008f), new(low + .008f, round, round), new(high - .008f, round, round), new(high, round - .008f, round - .008f),
            new(high, round - .008f, round - .008f), new(high, inner, inner)], 32, 0, false, false);
    }

    /// A lid that reaches over the edge, with a lit lining.
    static void Hood(MeshBuilder b, Paint paint, float wide, float high, float deep)
    {
        (b.Paint, b.Edge) = (paint, paint.Tint(1.45f));
        b.Block(0, 0, Back, wide, high, deep, .025f);
        b.Edge = null;
        Lining(b, canvas, wide - .12f, deep - .12f);
        // Lining ends with brass set, so the lid's own paint is put back for the caller.
        b.Paint = paint;
    }

    /// A padded lining in a frame, and the stays that hold the lid when it is open.
    static void Lining(MeshBuilder b, Paint cloth, float wide, float deep)
    {
        b.Paint = cloth.Tint(.5f);
        int Corner(int x, int z) => b.Add(new(x * wide / 2, -.006f, Back + z * deep / 2), -Vector3.UnitY, default);
        b.Quad(Corner(-1, -1), Corner(1, -1), Corner(1, 1), Corner(-1, 1));     // a face alone: the sides of a thin sheet show as dots
        // Smaller by .04 on each side, so the dark face behind is left as a frame.
        using (b.Place(0, -.01f, Back)) Quilt(b, cloth, wide - .08f, deep - .08f);
        foreach (int side in LeftAndRight)
        {
            b.Paint = brass;
            // stayEnd holds z in X and y in Y, in the lid's own space. It is .38 from the hinge,
            // and a lid turned back by about 117 degrees brings it level with the hinge, on the
            // rim.
            b.Bar(new(side * (wide / 2 - .02f), -.01f, Back + .1f), new(side * (wide / 2 - .02f), stayEnd.Y, stayEnd.X), .014f);
            b.Ball(side * (wide / 2 - .02f), -.01f, Back + .1f, .03f, .03f, .03f, 10);
        }
    }

    /// Pads with a stud where four of them meet.
    static void Quilt(MeshBuilder b, Paint cloth, float wide, float deep)
    {
        // Whole pads of about .2, then stretched to fit: 1.06 by .68 gives 5 by 3 pads of .212 by
        // .227. A side of .1 or less rounds to 0, and nothing is built.
        int across = (int)MathF.Round(wide / .2f), along = (int)MathF.Round(deep / .2f);
        float x = wide / across, z = deep / along;
        for (int i = 0; i < across; i++)
            for (int j = 0; j < along; j++)
            {
                b.Paint = cloth;
                // Slightly more than half a cell in radius, so that neighbouring pads overlap.
                b.Ball((i + .5f) * x - wide / 2, 0, (j + .5f) * z - deep / 2, x * .52f, .035f, z * .52f, 12, 3);
                b.Paint = brass;
                // A cell sets the stud at its lower corner. The first row and column are left out,
                // as theirs would lie on the border: 5 by 3 pads get 8 studs.
                if (i > 0 && j > 0) b.Ball(i * x - wide / 2, 0, j * z - deep / 2, .016f, .024f, .016f, 8);
            }
    }

    /// Guards on the lower corners.
    static void Corners(MeshBuilder b, float wide, float deep, float size)
    {
        // The guards stand .015 out of the given width and depth: at 1.3 wide and .1 in size the
        // middle is at .615 and the outside at .665.
        foreach (int x in LeftAndRight)
            foreach (int z in LeftAndRight) b.Block(x * (wide - size + .03f) / 2, 0, z * (deep - size + .03f) / 2, size, size, size, .02f);
    }

    static void Badge(MeshBuilder b, Paint paint, float y, float z, float size)
    {
        b.Paint = paint;
        // Turned by 90 degrees, the star faces the front of the box; z must therefore lie just
        // before the surface that carries it.
        using (b.Place(0, y, z, yaw: 90)) b.Plate(Star(5, size, size * .45f), .03f, .006f);
    }
}
