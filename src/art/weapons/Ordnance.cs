/*
 * Builds the meshes of ammunition and grenades, and of flat marks and domes of unit radius.
 * Register hands Shapes one builder for each name; each gets a MeshBuilder, and most also read a
 * paint or a width from the options, with a default if none is given. Solid pieces are modelled
 * along y, the axis of cylinders and lofts, and what flies is turned by NoseForward while its
 * scope is open. The paint is state of the MeshBuilder, so it is set before the pieces it is meant
 * for.
 */
using System;
using System.Numerics;

namespace Art;

/// All that is fired, thrown or dropped. What flies has its middle at the origin and its nose along z; grenades stand upright.
public static class Ordnance
{
    static readonly Paint brass = new(0x8C6430, .9f);

    public static void Register()
    {
        Shapes.Add("Ordnance/Rocket", (b, o) => Rocket(b, o.PaintOr(Palette.Olive)), handheld: true);
        Shapes.Add("Ordnance/Shell", (b, o) => Shell(b, o.PaintOr(Palette.Yellow)), handheld: true);
        Shapes.Add("Ordnance/Bomb", (b, o) => Bomb(b, o.PaintOr(Palette.Olive)), handheld: true);
        Shapes.Add("Ordnance/Frag", (b, o) => Frag(b, o.PaintOr(Palette.Olive)), handheld: true);
        Shapes.Add("Ordnance/Canister", (b, o) => Canister(b, o.PaintOr(Palette.Cream)), handheld: true);
        Shapes.Add("Ordnance/Case", (b, o) => Case(b, o.PaintOr(brass)), handheld: true);
        // Of the size only X is read, as the band's width in shares of the radius: .04 leaves a
        // hole of radius .96.
        Shapes.Add("Ordnance/Ring", (b, o) => Hoop(b, o.SizeOr(.04f, 0, 0).X));
        Shapes.Add("Ordnance/Barred", (b, o) => Barred(b, o.SizeOr(.2f, 0, 0).X));
        Shapes.Add("Ordnance/Dome", (b, _) => Dome(b));
        Shapes.Add("Ordnance/Lattice", (b, _) => Lattice(b));
    }

    /// <summary>
    /// A quarter turn about x takes +y to +z and +z to -y, so the end with the highest y becomes
    /// the nose. The caller has to keep the scope until its last piece is added.
    /// </summary>
    static MeshBuilder.Scope NoseForward(MeshBuilder b) => b.Place(Matrix4x4.CreateRotationX(MathF.PI / 2));

    static Ring Round(float y, float radius) => new(y, radius, radius);

    static void Rocket(MeshBuilder b, Paint warhead)
    {
        using var _ = NoseForward(b);
        b.Paint = warhead;
        b.Loft([Round(.02f, .035f), Round(.1f, .07f), Round(.18f, .07f), Round(.33f, .015f)]);      // warhead
        b.Paint = Palette.Yellow;
        b.Cylinder(.125f, .155f, .073f);                                                            // band
        b.Paint = Palette.SteelDark;
        b.Cylinder(-.32f, .03f, .032f);                                                             // motor
        Fins(b, -.27f, .2f, .11f);
    }

    static void Shell(MeshBuilder b, Paint nose)
    {
        using var _ = NoseForward(b);
        b.Paint = Palette.Olive;
        b.Cylinder(-.07f, .02f, .045f);             // case
        b.Paint = nose;
        // Its rear half is hidden: it is centred on the front end of the case and a little
        // slimmer, .044 against .045.
        b.Ball(0, .02f, 0, .044f, .06f, .044f);     // nose
    }

    static void Bomb(MeshBuilder b, Paint body)
    {
        using var _ = NoseForward(b);
        b.Paint = body;
        b.Loft([Round(-.6f, .05f), Round(-.2f, .18f), Round(.3f, .19f), Round(.5f, .13f), Round(.6f, .04f)]);   // body
        b.Paint = Palette.Yellow;
        b.Cylinder(.2f, .28f, .194f);                                                                           // band
        b.Paint = Palette.SteelDark;
        Fins(b, -.52f, .48f, .26f);
    }

    /// <summary>
    /// The span goes from tip to tip through the axis, so two crossed boxes make four fins. A
    /// rocket's .2 reaches .1 from the axis, .068 beyond its motor.
    /// </summary>
    static void Fins(MeshBuilder b, float y, float span, float length)
    {
        b.Box(0, y, 0, span, length, .014f, .002f, taperX: .4f);    // one pair
        b.Box(0, y, 0, .014f, length, span, .002f, taperZ: .4f);    // the other
    }

    static void Frag(MeshBuilder b, Paint body)
    {
        b.Paint = body;
        b.Ball(0, 0, 0, .055f, .068f, .055f, square: 2.4f);     // body
        b.Paint = Palette.Yellow;
        b.Cylinder(-.008f, .008f, .057f);                       // band
        // The body's top is at .068, so the fuse's head starts sunk into it and no gap shows on
        // the curve.
        Fuse(b, .06f);
    }

    /// Its colour tells its kind.
    static void Canister(MeshBuilder b, Paint body)
    {
        b.Paint = body;
        b.Cylinder(-.06f, .06f, .045f);         // body
        b.Paint = Palette.SteelDark;
        b.Cylinder(-.075f, -.055f, .048f);      // bottom
        b.Cylinder(.05f, .07f, .048f);          // top
        Fuse(b, .07f);
    }

    /// <summary>
    /// The lever's tail hangs at x = .064, clear of the widest body that has a fuse, whose band has
    /// a radius of .057.
    /// </summary>
    static void Fuse(MeshBuilder b, float y)
    {
        b.Paint = Palette.SteelBright;
        b.Cylinder(y, y + .03f, .018f, sides: 8);                           // head
        b.Bar(new(0, y + .03f, 0), new(.05f, y + .01f, 0), .009f);          // lever
        b.Bar(new(.05f, y + .01f, 0), new(.064f, y - .08f, 0), .009f);      // its tail
    }

    /// An empty cartridge, with a rim and a dark mouth. Those who throw it out see it from near: larger than life it would be a pill.
    static void Case(MeshBuilder b, Paint paint)
    {
        const float Half = .017f, Rim = .0058f, Neck = .0042f;
        using var _ = NoseForward(b);
        b.Paint = paint;
        // The limit is the rim's diameter, .0116. Beyond it this flat card, as long and as broad
        // as the case, is added in the case's paint; after the turn it faces up.
        if (b.MinSize > Rim * 2) Square(new(0, -Half, 0), new(Rim, 0, 0), new(0, 2 * Half, 0));       // from afar a glint
        b.Loft([Round(-.0135f, Neck), Round(-.012f, .0054f), Round(.009f, .0052f), Round(.012f, Neck), Round(Half, Neck)], sides: 8, endBevel: 0);
        // The rim stays brass whatever paint the case was given.
        b.Paint = brass;
        b.Loft([Round(-Half, Rim), Round(-.0145f, Rim), Round(-.0135f, Neck)], sides: 8, endBevel: 0);
        b.Paint = Palette.Rubber;
        // It lies .0002 before the end face, or the two would flicker. Half a side of .003 puts
        // its corners about .0042 from the axis, at the neck's edge.
        if (b.MinSize <= Rim * 2) Square(new(0, Half + .0002f, -.003f), new(.003f, 0, 0), new(0, 0, .006f));

        void Square(Vector3 foot, Vector3 aside, Vector3 along)
        {
            // The foot is the middle of the near edge. The order of the product decides which way
            // the face looks: swapped, the mouth would be lit from behind.
            var normal = Vector3.Normalize(Vector3.Cross(along, aside));
            b.Quad(Corner(-aside), Corner(aside), Corner(aside + along), Corner(along - aside));

            int Corner(Vector3 off) => b.Add(foot + off, normal, default);
        }
    }

    /// A flat band of radius 1 around z, for marks of light.
    static void Hoop(MeshBuilder b, float width)
    {
        const int Sides = 48;
        for (int i = 0; i < Sides; i++) b.Quad(Corner(i, 1), Corner(i + 1, 1), Corner(i + 1, 1 - width), Corner(i, 1 - width));

        int Corner(int side, float radius)
        {
            var (sin, cos) = MathF.SinCos(side * MathF.Tau / Sides);
            return b.Add(new Vector3(cos, sin, 0) * radius, Vector3.UnitZ, default);
        }
    }

    /// A hoop with a bar across, as on a sign that forbids: from all sides it is nothing else.
    static void Barred(MeshBuilder b, float width)
    {
        Hoop(b, width);
        float half = width / 2;
        // The bar ends in the middle of the band: a width of .2 gives a band from .8 to 1 and a
        // bar to .9, whose corners, .906 from the centre, stay within it.
        b.Quad(Corner(-1, -half), Corner(1, -half), Corner(1, half), Corner(-1, half));

        int Corner(float along, float aside) => b.Add(new Vector3(along * (1 - half), aside, 0), Vector3.UnitZ, default);
    }

    /// The upper half of a ball of radius 1.
    internal static void Dome(MeshBuilder b)
    {
        const int Rows = 14;
        var rings = new Ring[Rows + 1];
        // Rows are equal in angle, about 6.4 degrees each. The last radius is set to 0, since the
        // cosine of a rounded quarter turn is not quite zero.
        for (int i = 0; i <= Rows; i++)
            rings[i] = Round(MathF.Sin(i * MathF.PI / 2 / Rows), i == Rows ? 0 : MathF.Cos(i * MathF.PI / 2 / Rows));
        b.Loft(rings, 60, closeStart: false, closeEnd: false);
    }

    /// Thin struts that cut that dome into hexagons: triangles without every third of their knots.
    internal static void Lattice(MeshBuilder b, float halfWidth = .005f, int columns = 24)
    {
        const float Flattened = .8f, Highest = 72;      // degrees
        // With 24 columns, 15 degrees apart, a row is 12 degrees high, which makes six rows; above
        // 72 degrees the lattice is open.
        float step = Flattened * 360 / columns;
        for (int row = 0; row < (int)(Highest / step); row++)
            for (int column = 0; column < columns; column++)
            {
                // Two slanting struts and the level one above them; so none runs along the ground.
                Strut(row, column, row + 1, column);
                Strut(row, column + 1, row + 1, column);
                Strut(row + 1, column, row + 1, column + 1);
            }

        // Each triangle has just one such knot: (0, 0), (0, 1) and (1, 0) give 0, 1 and 2. Without
        // it one side of the triangle is left, and six of those make a hexagon. The number of
        // columns must be divisible by three, or the pattern breaks where the last column meets
        // the first.
        static bool IsMiddle(int row, int column) => (column + 2 * row) % 3 == 0;

        // Each row is shifted by half a column, so a knot stands above the gap between two.
        Vector3 Knot(int row, int column) =>
            Vector3.Transform(Vector3.UnitZ, MeshBuilder.Turn((column + row / 2f) * 360 / columns, row * -step));

        void Strut(int fromRow, int fromColumn, int toRow, int toColumn)
        {
            if (IsMiddle(fromRow, fromColumn) || IsMiddle(toRow, toColumn)) return;
            Vector3 from = Knot(fromRow, fromColumn), to = Knot(toRow, toColumn);
            var side = Vector3.Normalize(Vector3.Cross(to - from, from)) * halfWidth;
            b.Quad(Corner(from - side), Corner(to - side), Corner(to + side), Corner(from + side));
        }

        // On a ball of radius 1 around the origin a position is also its normal, near enough for
        // corners half a strut aside.
        int Corner(Vector3 at) => b.Add(at, at, default);
    }
}
