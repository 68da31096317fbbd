/*
 * Builds the boss's mesh out of boxes, cylinders, plates and hoses, and holds the skeleton it is
 * bound to. Build sends one builder through the body from the hips to the claw; Upper draws trunk
 * and shoulders alone for the Bust picture, and LooseArm gives the left arm by itself. The builder
 * carries the state the methods share: paint, edge, the bone set by On, and the nested places. A
 * helper such as Panel or Joint therefore draws with its caller's bone and place, and leaves its
 * own paint behind. The joints' rest positions feed both the skeleton and the shapes, so the two
 * move together.
 */
using System;
using System.Numerics;
using System.Runtime.InteropServices;
using static Art.Livery;

namespace Art;

/// <summary>
/// The boss: a 4.2 m walker in the enemies' colours. A few big armour plates over a dark frame; the small parts
/// (hoses, bolts, tubes) sit only where the plates meet, so that the eye finds rest in between.
/// </summary>
static class MechShape
{
    /// The bones, in the order in which the mesh counts them.
    enum Part { Hips, Trunk, ArmR, Gun, Barrels, ArmL, Claw, ThighL, ShinL, FootL, ThighR, ShinR, FootR }

    // Where the joints are.
    static readonly Vector3 gunShoulder = new(1.12f, 3.1f, -.04f), gunElbow = new(1.3f, 2.42f, -.12f),
        clawShoulder = new(-1.12f, 3.1f, -.04f), clawElbow = new(-1.42f, 2.4f, -.1f), clawWrist = new(-1.42f, 1.86f, .58f);
    /// <summary>
    /// For the three leg joints s is -1 on the left and 1 on the right, and mirrors x alone. The
    /// knee stands .42 before the hip and the ankle .22 behind it, so the leg is bent at rest.
    /// </summary>
    static Vector3 Hip(int s) => new(s * .55f, 2.08f, 0);
    static Vector3 Knee(int s) => new(s * .74f, 1.42f, .42f);
    static Vector3 Ankle(int s) => new(s * .78f, .5f, -.22f);

    /// <summary>
    /// Names, parents and positions run in the order of Part, since On hands the number of a Part
    /// to the mesh as its bone: a new bone needs an entry at the same index in all four lists.
    /// Parents are indices too: Barrels, at 4, hangs on 3, the Gun. The joints above must stay
    /// above, because static fields are set in the order of the text and would still be zero here.
    /// </summary>
    public static readonly Skeleton Skeleton = new(
        ["Bip001 Pelvis", "Spine", "Arm R", "Arm Lower R", "Barrels", "Arm L", "Arm Lower L",
            "Thigh L", "Calf L", "Foot L", "Thigh R", "Calf R", "Foot R"],
        [0, 0, 1, 2, 3, 1, 5, 0, 7, 8, 0, 10, 11],
        [new(0, 2.08f, 0), new(0, 2.45f, 0), gunShoulder, gunElbow, gunElbow + new Vector3(0, 0, .68f),
            clawShoulder, clawElbow, Hip(-1), Knee(-1), Ankle(-1), Hip(1), Knee(1), Ankle(1)],
        .95f);

    /// Where paint has flaked off a face of the armour that looks along z: more towards its upper edge.
    internal static void Flakes(MeshBuilder b, float x, float y, float z, float width, float height, int count, float pitch = 0, float yaw = 0)
    {
        const int Corners = 6;
        const float Proud = .012f;
        if (!b.Shows(.035f)) return;
        // A fixed seed gives the same flakes at each build. It comes from count and y alone, so
        // two patches that agree in both get the same pattern, whatever their x.
        var chance = new Random(count + (int)(y * 100));
        using var _ = b.Place(x, y, z, yaw, pitch);
        for (int i = 0; i < count; i++)
        {
            b.Paint = i % 3 == 0 ? steel.Tint(.8f) : frame;
            // Squaring a number from 0 to 1 draws it towards 0, and so draws up towards half the
            // height: .5 becomes .25 and lands at a quarter of the height above the middle. Half
            // of the flakes thus fall into the top quarter of the patch.
            float across = (chance.NextSingle() - .5f) * width, up = height * (.5f - MathF.Pow(chance.NextSingle(), 2));
            float size = .02f + .038f * chance.NextSingle();
            // Read before the corners are added, so that the fan can count from this flake's own
            // first vertex.
            int first = b.Vertices.Count;
            for (int corner = 0; corner < Corners; corner++)
            {
                var (sin, cos) = MathF.SinCos(corner * MathF.Tau / Corners);
                float reach = size * (.5f + chance.NextSingle());
                b.Add(new(across + cos * reach * 1.5f, up + sin * reach * .7f, Proud), Vector3.UnitZ, new(cos, sin));
                // A fan from the first corner: it starts with the third corner and gives four
                // triangles for six corners. The corners run anticlockwise as seen from the front,
                // to agree with the normal along z.
                if (corner > 1) b.Triangle(first, first + corner - 1, first + corner);
            }
        }
    }

    /// Three gouges side by side, down to bright steel: what a claw like his own has left on a face that looks along z.
    internal static void Scar(MeshBuilder b, float x, float y, float z, float length, float roll, float pitch = 0, float yaw = 0)
    {
        const float Proud = .012f, Breadth = .017f;
        if (!b.Shows(.035f)) return;
        using var _ = b.Place(x, y, z, yaw, pitch, roll);
        b.Paint = steel.Tint(1.25f);
        for (int i = -1; i <= 1; i++)
        {
            // Along is half a gouge. With a length of .36 the halves are .209, .18 and .151 from
            // left to right, and the outer two sit .03 lower, so the three don't look ruled.
            float along = length * (.5f - .08f * i), aside = i * .062f, shift = i * i * -.03f;
            // A long kite: top, left, bottom, right, which is anticlockwise from the front. Its
            // widest place lies above the middle, at .3 of the half length, so it tapers slowly
            // downwards.
            b.Quad(Corner(aside, shift + along), Corner(aside - Breadth, shift + along * .3f), Corner(aside, shift - along), Corner(aside + Breadth, shift + along * .3f));
        }

        int Corner(float across, float up) => b.Add(new(across, up, Proud), Vector3.UnitZ, new(across, up));
    }

    /// <summary>
    /// Binds what is added from now on to one bone, wherever the vertex lies, so parts turn stiffly
    /// and nothing bends. It holds until the next call; a method that doesn't call it draws on the
    /// bone left by the one before.
    /// </summary>
    static void On(MeshBuilder b, Part part) => b.Skin = _ => new((int)part);

    public static void Build(MeshBuilder b)
    {
        Hips(b);
        Trunk(b);
        Back(b);
        // Has to follow Trunk or Back: Shoulder draws its first joint on the bone it finds set,
        // which must be Trunk, and sets Trunk again before it ends, ready for the other side.
        // After Leg, that joint would walk with a foot.
        foreach (int s in LeftAndRight) Shoulder(b, s);
        foreach (int s in LeftAndRight) Leg(b, s);
        Gun(b);
        Claw(b);
        // Comes when all parts are in the builder. The spots are in the coordinates of the whole
        // body, not of the trunk: an exhaust ends at 2.5 + 1.45 = 3.95, and its spot lies at 3.9.
        // Whoever moves launchers or exhausts in Shoulder or Back has to move these as well.
        Weather.Wear(b, 0, 3.1f,
            new(new(.82f, 3.78f, .16f), .5f), new(new(-.82f, 3.78f, .16f), .5f),        // the mouths of the launchers
            new(new(.34f, 3.9f, -1.02f), .8f), new(new(-.34f, 3.9f, -1.02f), .8f));     // the exhausts
    }

    /// Head and shoulders.
    public static readonly ModelPicture Bust = new(Upper, new(-.46f, -.04f, 1), -Vector3.UnitX, .95f, smallUpTo: 60, new(-1.56f, 2.4f, 3.16f, 2.2f));

    static MeshBuilder Upper(bool fine)
    {
        // The coarse builder has less roundness and a least size for bevels and parts. Trunk comes
        // first here too, since Shoulder needs its bone.
        MeshBuilder b = fine ? new() : new() { Roundness = .6f, MinBevel = .0125f, MinSize = .03f };
        Trunk(b);
        foreach (int s in LeftAndRight) Shoulder(b, s);
        return b;
    }

    /// A part built around the line from a to c: its y axis runs along it, its front stays in front.
    static MeshBuilder.Scope Limb(MeshBuilder b, Vector3 a, Vector3 c)
    {
        // The three axes form a pure rotation, never a mirror image, with the origin at a. The
        // line must not run along z, or the cross product is zero and cannot be normalised.
        var y = Vector3.Normalize(c - a);
        var x = Vector3.Normalize(Vector3.Cross(y, Vector3.UnitZ));
        // Keeps x pointing to his right, which makes z depend on the direction of the line.
        // Upwards, as from ankle to knee, z looks ahead; straight down, y = (0, -1, 0) gives z =
        // (0, 0, -1), which looks back. That is why the thigh and the forearm carry their front
        // plates at negative z, turned by 180.
        if (x.X < 0) x = -x;
        var z = Vector3.Cross(x, y);
        return b.Place(MeshBuilder.Frame(x, y, z, a));
    }

    static void Joint(MeshBuilder b, Vector3 at, float r, float width)
    {
        // Cylinders stand along y; the roll of 90 lays this one along x, the axis on which the
        // joint bends. The pin is half as thick as the drum and sticks out .03 at both ends.
        using (b.Place(at.X, at.Y, at.Z, 0, 0, 90))
        {
            b.Paint = frame;
            b.Cylinder(-width / 2, width / 2, r, sides: 16, bevel: .03f);                           // drum
            b.Paint = steel;
            b.Cylinder(-width / 2 - .03f, width / 2 + .03f, r * .5f, sides: 12, bevel: .015f);      // pin
        }
    }

    /// A plate with worn edges and a bolt in each corner, laid on a face of the armour that looks along z.
    internal static void Panel(MeshBuilder b, float x, float y, float z, float width, float height, Paint paint, float pitch = 0, float yaw = 0)
    {
        // On a builder too coarse for parts of this size the method leaves before it touches paint
        // or edge, so callers must not count on it to clear the edge for them.
        if (!b.Shows(.035f)) return;
        using var _ = b.Place(x, y, z, yaw, pitch);
        (b.Paint, b.Edge) = (paint, null);             // a brighter rim would be a dotted line from a few steps away
        b.Box(0, 0, 0, width, height, .035f, .012f);
        b.Paint = steel;
        // The same pair of signs serves for left and right and for down and up, which makes four
        // bolts, each .035 in from both of its edges.
        foreach (int s in LeftAndRight)
            foreach (int up in LeftAndRight) b.Box(s * (width / 2 - .035f), up * (height / 2 - .035f), .02f, .026f, .026f, .02f, .004f);
    }

    /// A hydraulic cylinder with a bright rod.
    internal static void Piston(MeshBuilder b, Vector3 from, Vector3 to, float radius)
    {
        if (!b.Shows(.035f)) return;
        // The order of the ends matters: the thick cylinder takes the first .55 of the way and the
        // thin rod the rest. The balls are wider than both and cover the outer ends.
        var middle = Vector3.Lerp(from, to, .55f);
        b.Paint = plate;
        b.Bar(from, middle, radius, sides: 10, closed: true);
        b.Paint = steel;
        b.Bar(middle, to, radius * .58f, sides: 8);
        b.Paint = frame;
        foreach (var end in (ReadOnlySpan<Vector3>)[from, to]) b.Ball(end.X, end.Y, end.Z, radius * 1.35f, radius * 1.35f, radius * 1.35f, 8);
    }

    static void Hips(MeshBuilder b)
    {
        On(b, Part.Hips);
        b.Paint = frame;
        b.Box(0, 2.08f, 0, .95f, .42f, .62f, .08f);                                     // pelvis
        using (b.Place(0, 2.25f, 0)) b.Cylinder(0, .3f, .3f, sides: 16, bevel: .02f);   // waist
        (b.Paint, b.Edge) = (armour, worn);
        b.Box(0, 2.03f, .36f, .44f, .56f, .12f, .04f, 1.3f);                            // apron, and a skirt at both sides of it
        foreach (int s in LeftAndRight)
            using (b.Place(s * .37f, 2.08f, .33f, s * 16, 0, s * 9)) b.Box(0, 0, 0, .26f, .42f, .1f, .03f, 1.2f);
        // The edge stays on the builder until somebody changes it, so it is taken off as soon as
        // the big plates are done; otherwise the small parts after them would get worn rims as
        // well.
        b.Edge = null;
        Panel(b, 0, 2.13f, .425f, .34f, .2f, graphite);
        Stripes(b, 0, 1.84f, .426f, .3f, .1f);
        // Bound to the hips like all the rest here. The upper ends, at 2.62, lie inside the hull,
        // whose underside is at about 2.5, so they stay hidden while the trunk turns a little.
        foreach (int s in LeftAndRight)
            Piston(b, new(s * .36f, 2.24f, .2f), new(s * .42f, 2.62f, .3f), .055f);     // they hold the waist upright
        b.Paint = rubber;
        for (int rib = 0; rib < 3 && b.Shows(.035f); rib++) b.Box(0, 2.32f + rib * .07f, 0, .64f, .035f, .64f, .015f);     // bellows
    }

    internal static readonly Paint Fang = new(0xE8E0CC, .4f, Grain.Scratches, .5f);

    /// A side view given width, a narrower keel below, armour shells on the chest.
    static void Trunk(MeshBuilder b)
    {
        On(b, Part.Trunk);
        // From here on y counts from 2.5. Jaw, Bones and Eye set neither bone nor place, so they
        // have to be called while this one holds.
        using var _ = b.Place(0, 2.5f, 0);
        b.Paint = frame;
        // Points of a plate are pairs of z and y, the outline seen from the side; the number after
        // them is the width, spread evenly to both sides of x = 0.
        b.Plate([new(-.62f, .15f), new(-.3f, 0), new(.4f, .02f), new(.72f, .3f),
            new(.62f, .85f), new(.1f, 1.05f), new(-.55f, 1.0f), new(-.75f, .6f)], 1.15f, .08f);                         // hull
        b.Paint = rubber;
        b.Plate([new(.05f, .38f), new(.5f, .06f), new(.84f, .26f), new(.84f, .36f), new(.3f, .5f)], 1.24f, .07f);       // jaw
        b.Paint = heat with { Rgb = 0xA82C08, Glow = .4f };
        // Jaw, fire and heart end at .84, .845 and .852: each stands a few millimetres before the
        // last and is narrower, so that all three show and no two faces share one depth.
        b.Plate([new(.44f, .12f), new(.51f, .052f), new(.845f, .25f), new(.845f, .37f)], .62f, .004f);                  // fire in its throat,
        b.Paint = heat with { Rgb = 0xFF8A20, Glow = .9f };
        b.Plate([new(.46f, .1f), new(.51f, .052f), new(.852f, .252f), new(.852f, .3f)], .36f, .004f);                   // and its heart
        Jaw(b);
        Bones(b);
        (b.Paint, b.Edge) = (armour, worn);
        // The cheeks reach from .33 to .63 on either side, which leaves a gap of .66 for the
        // throat, .62 wide.
        foreach (int s in LeftAndRight)
            using (b.Place(s * .48f, 0, 0))
                b.Plate([new(.3f, .2f), new(.5f, .03f), new(.9f, .25f), new(.93f, .62f), new(.6f, .62f)], .3f, .03f);       // its cheeks
        b.Plate([new(.16f, .78f), new(.8f, .66f), new(.72f, .92f), new(.2f, 1.14f),
            new(-.5f, 1.1f), new(-.62f, .92f)], 1.28f, .07f);                                                           // brow and back
        b.Edge = null;
        Scar(b, -.48f, .44f, .918f, .36f, 24, -5);
        Panel(b, .49f, .43f, .915f, .2f, .26f, armour.Tint(.72f), -5);
        b.Paint = rubber;
        for (int i = -1; i <= 1; i++) b.Box(.49f, .43f + i * .06f, .937f, .12f, .026f, .01f, .002f);                    // it breathes through that
        foreach (int s in LeftAndRight)
        {
            // The outer side of a cheek lies at .48 + .15 = .63, and a yaw of 90 times the side
            // turns the plate from looking ahead to looking outwards.
            Panel(b, s * .632f, .38f, .68f, .36f, .28f, armour.Tint(.72f), 0, s * 90);
            Stripes(b, s * .652f, .38f, .68f, .28f, .12f, s * 90);
        }
        // Place and pitch come from the outline of the brow. Its front runs from (.8, .66) to
        // (.72, .92): at a height of .84 that is z = .745, and .08 back over .26 up is a lean of
        // 17 degrees. The next patch lies at the middle of the edge above, which leans by 67. If
        // the outline changes, these must be worked out again.
        Flakes(b, 0, .84f, .745f, 1.1f, .13f, 10, -17);
        Flakes(b, 0, 1.03f, .46f, 1.1f, .42f, 14, -67);
        Band(-.36f, .13f, Palette.Cream);
        foreach (float x in (ReadOnlySpan<float>)[-.47f, -.25f, .36f]) Band(x, .018f, rubber);                          // stripe and seams
        Eye(b);

        // Over the brow, from its front to its back.
        void Band(float x, float width, Paint paint)
        {
            b.Paint = paint;
            using var _ = b.Place(x, 0, 0);
            // Repeats the outline of the brow some 7 mm further out, (.806, .668) for (.8, .66),
            // so that the stripe lies on the armour and not in it. The two outlines have to change
            // together.
            b.Plate([new(.2f, .8f), new(.806f, .668f), new(.726f, .925f), new(.202f, 1.147f), new(-.5f, 1.107f), new(-.5f, .95f)], width, .004f);
        }
    }

    /// It hangs below the teeth from two bolts, and bites into the air before them.
    static void Jaw(MeshBuilder b)
    {
        (b.Paint, b.Edge) = (armour, worn);
        // There is no bone for the jaw: it is part of the trunk and doesn't open.
        b.Plate([new(.32f, .06f), new(.44f, -.13f), new(.62f, -.2f), new(1, -.1f), new(1.1f, .04f), new(1.06f, .13f), new(.97f, .03f), new(.6f, -.07f)], .78f, .035f);
        b.Edge = null;
        foreach (var (x, width, paint) in (ReadOnlySpan<(float, float, Paint)>)[(-.24f, .1f, Palette.Cream),
            (-.315f, .018f, rubber), (-.165f, .018f, rubber), (.24f, .018f, rubber)])
        {
            b.Paint = paint;                                                                                            // the brow's stripe and seams go on
            // Follows the lower and front outline of the jaw a few millimetres outside it, as Band
            // does on the brow, and has to follow its changes.
            using (b.Place(x, 0, 0)) b.Plate([new(.62f, -.207f), new(1.006f, -.106f), new(1.108f, .04f), new(1.06f, .1f), new(.9f, -.02f)], width, .004f);
        }
        foreach (int s in LeftAndRight)
            using (b.Place(s * .4f, -.01f, .45f, 0, 0, 90))
            {
                b.Paint = frame;
                b.Cylinder(-.045f, .045f, .115f, sides: 16, bevel: .014f);
                b.Paint = steel;
                b.Cylinder(-.06f, .06f, .05f, sides: 6, bevel: .008f);
            }
        b.Paint = steel;
        for (int i = 0; i < 6 && b.Shows(.035f); i++) b.Ball((i - 2.5f) * .125f, -.025f, 1.055f, .026f, .026f, .026f, 8);        // rivets along its lip
    }

    /// Yellow and black on a face that looks along z before it is turned, around that place.
    internal static void Stripes(MeshBuilder b, float x, float y, float z, float width, float height, float yaw = 0, float pitch = 0)
    {
        if (!b.Shows(.035f)) return;
        using var _ = b.Place(x, y, z, yaw, pitch);
        // Hazard draws from a corner along x and looks towards -z. Half a turn, begun at the right
        // lower corner, makes it look ahead and run to the left, so the field ends up centred on
        // the given place, .012 before the face.
        using (b.Place(width / 2, -height / 2, .012f, 180)) Markings.Hazard(b, width, height, height * .8f);
    }

    /// Teeth, tusks and horns; so many metres thicker.
    internal static void Bones(MeshBuilder b, float more = 0)
    {
        // More is added to the sizes and not to the places, so a greater value gives the same
        // teeth and horns, thicker around the same middles. The caller sets bone and place; the
        // numbers count from the trunk's origin.
        b.Paint = Fang;
        // Five upper teeth, the even ones .36 long and the odd ones .25. The roll of 180 hangs
        // them upside down; the lower ones have a like shape and stand upright.
        for (int i = -2; i <= 2; i++)
            using (b.Place(i * .136f, .18f, .87f, 0, 0, 180))
                b.Box(0, 0, 0, .128f + more, (i % 2 == 0 ? .36f : .25f) + more, .1f + more, .012f, .2f, .5f);
        for (int i = -1; i <= 2; i++)
            using (b.Place((i - .5f) * .19f, .13f, 1.03f, 0, -8))
                b.Box(0, 0, 0, .12f + more, (i is 0 or 1 ? .15f : .22f) + more, .09f + more, .012f, .25f, .5f);         // the lower ones
        foreach (int s in LeftAndRight)
        {
            b.Hose([new(s * .58f, .18f, .7f), new(s * .8f, .06f, 1.08f), new(s * .8f, .2f, 1.34f), new(s * .68f, .5f, 1.44f)], .11f + more, 9, 3, .008f + more);
            b.Hose([new(s * .25f, .94f, .34f), new(s * .47f, 1.28f, .5f), new(s * .53f, 1.58f, .66f), new(s * .4f, 1.9f, .9f)], .135f + more, 9, 3, .008f + more);
        }
    }

    /// One great eye alone in the dark of the face, under a heavy lid that frowns: it tells from afar where he looks.
    static void Eye(MeshBuilder b)
    {
        b.Paint = rubber;
        b.Box(0, .5f, .74f, .72f, .44f, .12f, .02f);                                                                   // socket
        // The pitch of 90 points y ahead, so y is depth here and z is height. Iris, heart and
        // pupil reach .16, .185 and .22, each further out than the one around it, or it would
        // vanish inside. The pupil's .14 along z makes it an upright slit.
        using (b.Place(0, .5f, .78f, 0, 90))
        {
            b.Paint = frame;
            b.Cylinder(-.04f, .12f, .32f, .295f, 24, .02f);                                                             // ring
            b.Paint = heat with { Rgb = 0xFF3C0C, Glow = .95f };
            b.Ball(0, .1f, 0, .275f, .06f, .275f, 20);                                                                     // iris
            b.Paint = heat with { Rgb = 0xFFD880, Glow = 1 };
            b.Ball(0, .125f, 0, .18f, .06f, .18f, 16);                                                                   // its heart
            b.Paint = rubber;
            b.Ball(0, .18f, 0, .04f, .04f, .14f, 10);                                                                    // pupil
        }
        (b.Paint, b.Edge) = (armour, worn);
        // Two boxes that overlap in the middle. The roll lifts the outer ends and lowers the inner
        // ones, which makes the frown.
        foreach (int s in LeftAndRight)
            using (b.Place(s * .3f, .72f, .84f, 0, 8, s * 15)) b.Box(0, 0, 0, .66f, .15f, .26f, .03f);                  // lid
        b.Edge = null;
    }

    static void Back(MeshBuilder b)
    {
        On(b, Part.Trunk);
        using var _ = b.Place(0, 2.5f, 0);
        b.Paint = frame;
        b.Box(0, .6f, -.82f, .8f, .7f, .34f, .08f);                                                 // engine
        foreach (int s in LeftAndRight)
        {
            b.Paint = steel;
            b.Bar(new(s * .26f, .7f, -.95f), new(s * .34f, 1.45f, -1.02f), .085f, .1f, 12, true);   // exhaust
            b.Paint = heat;
            // The pipe is closed, and the glow is a disc .002 above its end. With a radius of .07
            // against .1 it leaves a rim of steel around it.
            using (b.Place(s * .342f, 1.452f, -1.022f)) b.Cylinder(0, .012f, .07f, sides: 10);      // its glow
            b.Paint = rubber;
            // Bound to the trunk, though its lower end is at 2.5 - .32 = 2.18, inside the pelvis,
            // where the end stays out of sight.
            b.Hose([new(s * .5f, .25f, -.55f), new(s * .66f, .1f, -.2f),
                new(s * .52f, -.2f, .08f), new(s * .4f, -.32f, .1f)], .045f);                       // hose
        }
        b.Paint = steel;
        b.Bar(new(-.4f, 1.05f, -.4f), new(-.48f, 2.0f, -.55f), .014f, .006f, 6);                    // long aerial
        b.Bar(new(-.3f, 1.05f, -.42f), new(-.33f, 1.6f, -.52f), .012f, .006f, 6);                   // short aerial
    }

    /// A ball under a bell-shaped guard with a striped rim, and a box of rockets behind it.
    static void Shoulder(MeshBuilder b, int s)
    {
        Joint(b, new(s * .78f, 3.16f, -.04f), .24f, .4f);
        if (s < 0)
        {
            b.Paint = rubber;                       // torn, once the guard has gone with its arm
            for (int i = 0; i < 3; i++)
                b.Hose([new(-.92f, 3.2f + i * .05f, .1f - i * .13f), new(-1.08f, 3.3f - i * .03f, .12f - i * .15f),
                    new(-1.2f - i * .03f, 3.16f - i * .04f, .14f - i * .16f)], .026f, 5, 2);
            // The left guard belongs to the arm and leaves with it; the right one stays on the
            // trunk, whose bone is still set when s is 1.
            On(b, Part.ArmL);
        }
        using (b.Place(s * 1.08f, 3.26f, -.04f, 0, 0, s * -10)) Guard(b, s);
        On(b, Part.Trunk);
        using (b.Place(s * .82f, 3.78f, -.3f, s * 4, -10))
        {
            b.Paint = plate;
            b.Box(0, 0, 0, .52f, .38f, .7f, .05f);                          // box
            b.Paint = frame;
            b.Box(0, 0, .345f, .46f, .32f, .04f, .02f);                     // its face
            // Two rows of three, by remainder and whole division: 4 gives column 0 and the upper
            // row, so it is the middle tube at the top that gets a dark rocket.
            for (int i = 0; i < 6; i++)
                using (b.Place((i % 3 - 1) * .145f, (i / 3 - .5f) * .15f, .36f, 0, 90))
                {
                    b.Paint = steel;
                    b.Cylinder(0, .03f, .062f, sides: 12, bevel: .006f);    // tube
                    b.Paint = i == 4 ? rubber : armour;
                    b.Cylinder(.02f, .07f, .046f, .02f, 10, .004f);         // rocket
                }
        }
    }

    /// The guard of a shoulder, with his name or number; also what a winner puts his foot on.
    internal static void Guard(MeshBuilder b, int s)
    {
        (b.Paint, b.Edge) = (armour, worn);
        // All of it is built around the guard's own middle, with neither bone nor place set, so
        // that it can be put anywhere. The side s shifts the rim, and picks the lettering and the
        // side with the stripes.
        b.Box(0, .06f, 0, .62f, .5f, .86f, .12f, .72f, .74f);           // guard
        b.Edge = null;
        Flakes(b, 0, .2f, .345f, .26f, .06f, 6, -13);
        Panel(b, 0, .04f, .385f, .36f, .24f, armour.Tint(.8f), -13);
        b.Paint = Palette.Cream;
        using (b.Place(0, .04f, .41f, 180, 13)) Markings.Stencil(b, s < 0 ? "07" : "MK4", .13f);
        Panel(b, 0, .04f, -.385f, .36f, .24f, armour.Tint(.8f), 13, 180);
        b.Paint = plate;
        b.Box(s * .02f, -.16f, 0, .68f, .1f, .92f, .035f);              // rim
        b.Paint = rubber;
        b.Box(s * .02f, -.212f, 0, .54f, .012f, .78f, .004f);           // its hollow shows when the arm is raised,
        (b.Paint, b.Edge) = (graphite, steel);
        foreach (int end in LeftAndRight)
        {
            b.Box(s * .02f, -.225f, end * .2f, .54f, .05f, .09f, .014f);    // with its ribs
            b.Box(s * .02f + end * .15f, -.22f, 0, .07f, .04f, .78f, .012f);
        }
        b.Edge = null;
        // The outer side: the yaw is opposite for the two shoulders, and so is the z at which the
        // stripes begin. On the right they run from -.3 to .3, on the left from .3 to -.3, and on
        // both they look outwards.
        using (b.Place(s * .335f, -.09f, -.3f * s, s * -90))
        using (b.Place(0, .03f, 0, 0, 16)) Markings.Hazard(b, .6f, .13f, .1f);
    }

    static void Leg(MeshBuilder b, int s)
    {
        Vector3 hip = Hip(s), knee = Knee(s), ankle = Ankle(s), foot = new(s * .8f, 0, 0);
        // Shin and foot are reached as thigh + 1 and thigh + 2, so Part must keep the three in a
        // row: ThighL is 7, ShinL 8, FootL 9. Each joint is drawn after the change of bone and
        // turns with the part below it.
        var thigh = s < 0 ? Part.ThighL : Part.ThighR;
        On(b, thigh);
        Joint(b, hip, .2f, .34f);
        using (Limb(b, hip, knee))
        {
            // About .81. Most places and lengths along the limb are shares of it, so the armour
            // stretches with the leg if a joint is moved.
            float l = Vector3.Distance(hip, knee);
            b.Paint = frame;
            b.Box(0, l / 2, 0, .26f, l, .3f, .05f);                                                                            // thigh
            (b.Paint, b.Edge) = (armour, worn);
            b.Box(s * .06f, l * .52f, .06f, .46f, l * .82f, .46f, .07f, .86f, .8f);                                            // its armour
            b.Edge = null;
            Panel(b, s * .06f, l * .4f, -.158f, .28f, l * .34f, graphite, -4, 180);                                            // its front: a thigh hangs down
            if (s > 0) Scar(b, .05f, l * .42f, -.18f, .24f, -32, -4, 180);
            Stripes(b, s * .06f, l * .74f, -.142f, .34f, .12f, 180, -4);
            Panel(b, s * .282f, l * .42f, .06f, .3f, l * .36f, graphite, -3, s * 90);
            Stripes(b, s * .262f, l * .77f, .06f, .32f, .12f, s * 90, -3);
        }
        On(b, thigh + 1);
        Joint(b, knee, .17f, .4f);
        b.Paint = heat;
        // The drum ends at .2 and the pin at .23, so at .236 the glass just stands out. It is
        // thinner than the pin, .06 to .085, which leaves a ring of steel around it.
        using (b.Place(knee.X, knee.Y, knee.Z, 0, 0, 90)) b.Cylinder(-.236f, .236f, .06f, sides: 12, bevel: .004f);            // glass: here he is weak
        using (Limb(b, ankle, knee))
        {
            float l = Vector3.Distance(ankle, knee);
            b.Paint = frame;
            b.Box(0, l / 2, 0, .2f, l, .24f, .04f);                                                                            // shin
            (b.Paint, b.Edge) = (shin, shinEdge);
            b.Box(0, l * .5f, .1f, .36f, l * .74f, .26f, .07f, 1.22f, 1.1f);                                                   // greave
            b.Edge = null;
            Panel(b, 0, l * .42f, .238f, .22f, l * .3f, shin.Tint(1.25f), 1);
            foreach (int t in LeftAndRight) Piston(b, new(t * .215f, l * .12f, .07f), new(t * .235f, l * .78f, .1f), .034f);    // beside it
            (b.Paint, b.Edge) = (armour, worn);
            b.Box(0, l * .9f, .2f, .36f, .34f, .16f, .06f, .8f);                                                               // knee cap
            b.Edge = null;
            Flakes(b, 0, l * .92f, .28f, .24f, .22f, 8);
            b.Paint = steel;
            foreach (int t in LeftAndRight)
                b.Bar(new(t * .08f, .06f, -.16f), new(t * .08f, l * .8f, -.19f), .035f, .045f, 10, true);                      // pistons
        }
        On(b, thigh + 2);
        Joint(b, ankle, .13f, .34f);
        // The foot is built up from the ground at y = 0, not down from the ankle, so its soles lie
        // flat at rest. It turns out by 8 degrees, and the toes spread by 16 more.
        using (b.Place(foot.X, 0, foot.Z, s * 8))
        {
            b.Paint = frame;
            b.Block(0, .1f, -.12f, .36f, .36f, .44f, .08f, .7f, .6f);                                                          // instep
            for (int t = -1; t <= 1; t++)
                using (b.Place(t * .17f, 0, .16f, t * 16))
                {
                    b.Paint = shin;
                    b.Plate([new(-.14f, .02f), new(.16f, .02f), new(.2f, .2f), new(.06f, .27f), new(-.14f, .28f)], .18f, .022f);       // toe
                    (b.Paint, b.Edge) = (shin, shinEdge);
                    b.Plate([new(-.06f, .2f), new(.19f, .13f), new(.2f, .215f), new(.05f, .3f), new(-.06f, .3f)], .13f, .012f);        // its guard
                    b.Edge = null;
                    b.Paint = frame;
                    b.Plate([new(.12f, 0), new(.44f, 0), new(.47f, .07f), new(.3f, .19f), new(.14f, .18f)], .135f, .018f);     // last joint
                    using (b.Place(0, .1f, .175f, 0, 0, 90)) b.Cylinder(-.1f, .1f, .06f, sides: 10, bevel: .008f);             // its pin
                    b.Paint = steel;
                    b.Plate([new(.38f, 0), new(.62f, -.005f), new(.46f, .13f), new(.36f, .15f)], .075f, .014f);                // claw
                }
            b.Paint = shin;
            b.Plate([new(-.5f, 0), new(-.16f, 0), new(-.16f, .26f), new(-.4f, .12f)], .24f, .03f);                             // heel
        }
    }

    static void UpperArm(MeshBuilder b, Vector3 elbow, Vector3 shoulder)
    {
        using var _ = Limb(b, elbow, shoulder);
        b.Paint = frame;
        // These sizes are fixed, unlike those of the legs: the strut reaches from -.05 to .73,
        // while the two arms measure about .71 and .76. An arm made much longer would show a gap.
        b.Box(0, .34f, 0, .28f, .78f, .3f, .04f);                               // strut
        int s = MathF.Sign(shoulder.X);
        (b.Paint, b.Edge) = (armour, worn);
        b.Box(s * .03f, .37f, 0, .4f, .52f, .42f, .06f, 1.1f, 1.1f);            // sleeve
        b.Edge = null;
        // One field in front and one on the outer side. The comparison with 0 picks the place that
        // belongs to the yaw.
        foreach (float yaw in (ReadOnlySpan<float>)[0, s * 90])
            Stripes(b, yaw == 0 ? s * .03f : s * .236f, .2f, yaw == 0 ? .214f : 0, .3f, .1f, yaw);
    }

    /// Right arm: six turning barrels fed by a belt.
    static void Gun(MeshBuilder b)
    {
        var elbow = gunElbow;
        On(b, Part.ArmR);
        UpperArm(b, elbow, gunShoulder);
        On(b, Part.Gun);
        Joint(b, elbow, .17f, .36f);
        using (b.Place(elbow.X, elbow.Y, elbow.Z))
        {
            (b.Paint, b.Edge) = (armour, worn);
            b.Plate([new(-.35f, -.18f), new(.6f, -.22f), new(.74f, -.08f), new(.7f, .2f),
                new(.2f, .3f), new(-.36f, .24f)], .46f, .06f);                  // receiver
            b.Edge = null;
            b.Paint = plate;
            b.Box(.25f, -.02f, .16f, .08f, .26f, .5f, .03f);                    // side plate
            Panel(b, -.235f, .03f, .2f, .5f, .24f, armour.Tint(.78f), 0, -90);
            On(b, Part.Barrels);
            // The same .68 as in the skeleton, so the spindle lies on the axis of the Barrels
            // bone. If only one of the two were moved, the barrels would swing around a point
            // beside their middle instead of spinning.
            using (b.Place(0, 0, .68f, 0, 90))
            {
                b.Paint = frame;
                b.Cylinder(0, .14f, .21f, sides: 18, bevel: .02f);              // hub
                for (int i = 0; i < 6; i++)
                {
                    // A barrel each 60 degrees on a ring of .125. The clamps have a radius of
                    // .185, just enough to hold .125 + .042.
                    var (sn, cs) = MathF.SinCos(i * MathF.Tau / 6);
                    b.Paint = steel;
                    b.Bar(new(cs * .125f, .1f, sn * .125f), new(cs * .125f, 1.05f, sn * .125f), .042f, sides: 10, closed: true);  // barrel
                    b.Paint = rubber;
                    using (b.Place(cs * .125f, 1.055f, sn * .125f))
                        b.Cylinder(0, .006f, .027f, sides: 8, bevel: .001f);    // bore
                }
                b.Paint = frame;
                b.Cylinder(.5f, .56f, .185f, sides: 18, bevel: .012f);          // middle clamp
                b.Cylinder(.92f, .98f, .185f, sides: 18, bevel: .012f);         // front clamp
                b.Paint = steel;
                b.Cylinder(0, 1f, .05f, sides: 8);                              // spindle
            }
            // Back to the gun, or the belt would spin with the barrels.
            On(b, Part.Gun);
            b.Paint = new(0xC99A3C, .7f);
            for (int i = 0; i < 9; i++)
            {
                // Runs from 0 to 1 over nine links; the f keeps the division from being whole. The
                // sine bows the belt outwards: link 0 is at x = -.3, link 4 at -.42, link 8 at -.3
                // again, while the roll goes from -40 to 50.
                float t = i / 8f;
                using (b.Place(-.3f - MathF.Sin(t * MathF.PI) * .12f, -.1f + t * .62f, .1f - t * .38f, 0, 0, -40 + t * 90))
                    b.Box(0, 0, 0, .16f, .05f, .05f, .014f);                    // link of the belt
            }
        }
    }

    /// The left arm by itself, around its shoulder.
    public static void LooseArm(MeshBuilder b)
    {
        // Takes away the place of the shoulder, which Claw builds in, so that the shoulder lands
        // at the origin.
        using (b.Place(-clawShoulder.X, -clawShoulder.Y, -clawShoulder.Z)) Claw(b);
        // Claw leaves the bones 5 and 6 on the vertices; a loose arm is one stiff piece on bone 0.
        // The span lets the loop write into the list itself. It covers all vertices in the
        // builder, so anything put there before loses its bones too.
        foreach (ref var vertex in CollectionsMarshal.AsSpan(b.Vertices)) vertex.Skin = 0;
    }

    /// Left arm: a three-fingered claw.
    static void Claw(MeshBuilder b)
    {
        Vector3 elbow = clawElbow, wrist = clawWrist;
        On(b, Part.ArmL);
        UpperArm(b, elbow, clawShoulder);
        On(b, Part.Claw);
        Joint(b, elbow, .23f, .42f);                                                // closed in every pose
        using (Limb(b, elbow, wrist))
        {
            // About .87. The line runs down and ahead, so z looks back and down here, and the
            // front plates below lie at negative z.
            float l = Vector3.Distance(elbow, wrist);
            b.Paint = frame;
            b.Box(0, l / 2, 0, .3f, l, .32f, .04f);                                 // forearm
            (b.Paint, b.Edge) = (armour, worn);
            b.Box(0, l * .52f, .03f, .5f, l * .78f, .52f, .08f, 1.14f, 1.12f);      // its armour
            b.Edge = null;
            Panel(b, 0, l * .42f, -.246f, .32f, l * .34f, graphite, 3, 180);
            Stripes(b, 0, l * .78f, -.256f, .42f, .12f, 180, 3);
            foreach (int s in LeftAndRight)
            {
                Panel(b, s * .262f, l * .42f, .03f, .32f, l * .34f, graphite, 3, s * 90);
                Stripes(b, s * .284f, l * .78f, .03f, .42f, .12f, s * 90, 3);
            }
            b.Paint = frame;
            b.Cylinder(l - .04f, l + .14f, .2f, sides: 16, bevel: .02f);            // wrist
            // Fingers at 60, 180 and 300 degrees around the wrist. The first place turns and the
            // second moves out by .15 and leans by 16 in the turned frame; the other way round,
            // all three would be shifted to the same side. They share the Claw bone and don't move
            // singly.
            for (int i = 0; i < 3; i++)
                using (b.Place(0, l + .1f, 0, i * 120 + 60))
                using (b.Place(0, 0, .15f, 0, 16))
                {
                    (b.Paint, b.Edge) = (armour, worn);
                    b.Plate([new(-.08f, 0), new(.13f, 0), new(.2f, .24f), new(.14f, .34f), new(-.03f, .31f)], .17f, .022f);     // finger
                    b.Edge = null;
                    b.Paint = frame;
                    using (b.Place(0, .3f, .07f, 0, 0, 90)) b.Cylinder(-.11f, .11f, .07f, sides: 12, bevel: .01f);             // its joint
                    b.Paint = steel;
                    // The first number of a point is the distance outwards, so the tip at -.12
                    // hooks back towards the middle of the claw.
                    b.Plate([new(.02f, .28f), new(.14f, .31f), new(.08f, .52f), new(-.12f, .74f), new(-.05f, .48f)], .11f, .018f);     // blade
                }
        }
    }
}
