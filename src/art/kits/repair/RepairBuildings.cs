/*
 * Builds the hangar front, the water tower and the control tower as meshes in the MeshBuilder that
 * is passed in. Hangar walks along twelve equal leaves: nine go to DoorLeaf, which picks its
 * trimmings by the leaf's number, and three to OpenBay, which sets up walls, a lift or an engine's
 * stand, and what hangs above. b.Place moves the frame until its using ends, so parts are written
 * in coordinates of their own. Thin layers are kept apart by small steps in z, smaller z in front,
 * and a new layer has to fit into that order.
 */
using System;
using System.Numerics;
using static Art.RepairKit;

namespace Art;

/// The four sides of the yard. Each stands behind the plane z = 0 and faces -z.
static partial class RepairBuildings
{
    /// <summary>
    /// Leaves, roof arc and weeds are measured from this width. It is centred on x = 0, so the
    /// front runs from -27 to 27.
    /// </summary>
    const float Length = 54;

    /// <summary>
    /// Initializers run in the order written, so sheet has to stand before leaf, which copies it.
    /// DoorLeaf compares its paint with leaf to choose the colour of the number, so leaf is handed
    /// over untinted.
    /// </summary>
    static readonly Paint
        plaster = Palette.WallHigh with { Rgb = 0x9C9890 },
        sheet = Zinc with { Rgb = 0x8E9698, Rough = .2f },
        leaf = sheet with { Rgb = 0xB8AC90 },           // warm, before men in cold colours
        gable = Petrol with { Rgb = 0x28507C, Grain = Grain.Plates, Rough = .35f },      // dark, so that the white aircraft stands out
        window = Pane with { Rgb = 0x507890 },
        grass = Palette.Concrete with { Rgb = 0x6C8C40 },
        slate = Mint with { Rgb = 0x5C6C74 };

    public static void Hangar(MeshBuilder b)
    {
        const int Leaves = 12;
        // Twelve leaves over 54 are 4.5 wide each. The doors end at 8, where the gable and the
        // hall's upper block begin.
        const float Leaf = Length / Leaves, Door = 8;
        for (int i = 0; i < Leaves; i++)
        {
            float left = i * Leaf - Length / 2, right = left + Leaf;
            // Each piece has a straight upper edge from Roof(left) to Roof(right), so twelve
            // chords stand for the arc. The tint alternates to tell neighbouring pieces apart.
            b.Decal(gable.Tint(i % 2 == 0 ? 1 : .94f), 0, [new(left, Door), new(right, Door), new(right, Roof(right)), new(left, Roof(left))]);   // gable
            b.Profile(Petrol, 1.6f,
                [new(left, Roof(left)), new(right, Roof(right)),
                    new(right, Roof(right) + .8f), new(left, Roof(left) + .8f)]);                                       // roof's edge
            // These leaves stand open. The plaster ranges below leave out the same three, so both
            // lists must change together, or plaster fills a bay or is missing behind a door.
            if (i is 3 or 6 or 8)
            {
                // A bay gets i itself, while a leaf gets i + 1. Hoisted chooses its load by 3 and
                // 6 and treats any other number as the second car.
                using (b.Place(left + Leaf / 2, 0, 0)) OpenBay(b, Leaf, Door, i);
                continue;
            }
            // They run on two rails, one before the other.
            float rail = i % 2 * .22f;
            // Odd leaves hang .22 before the even ones. These two strips, turned sideways, close
            // the gap that would otherwise show at their edges.
            foreach (int side in LeftAndRight)
                if (rail > 0) using (b.Place(left + Leaf / 2 + side * Leaf / 2, 0, -rail / 2, side * -90)) b.Patch(slate.Tint(.6f), 0, 0, 0, rail, Door);
            // The two outermost leaves at either end are blue like the gable, the others light.
            using (b.Place(left + Leaf / 2, 0, -rail)) DoorLeaf(b, Leaf, Door, i is < 2 or >= Leaves - 2 ? gable.Tint(1.15f) : leaf, i + 1);
        }
        using (b.Place(0, 0, -.2f)) Weeds(b, 7);
        b.Slab(plaster, 0, Door, 5.1f, Length, .8f, 10);                                                                // hall
        // Plaster behind closed doors, one block for each run of leaves. The range (4, 6) has its
        // centre at (4 + 6 - 12) * 2.25 = -4.5 and is 9 wide, so it reaches from -9 to 0.
        foreach (var (from, to) in ((int, int)[])[(0, 3), (4, 6), (7, 8), (9, Leaves)])
            b.Slab(plaster, (from + to - Leaves) * Leaf / 2, 0, 5.1f, (to - from) * Leaf, Door, 10);
        b.Slab(Petrol, 0, Door, -.35f, Length, .6f, .9f);                                                                // doors' rail
        // On both wings of the gable: the aircraft hides its middle.
        foreach (int side in LeftAndRight) b.Words(Ivory.Tint(1.15f), side < 0 ? "HANGAR" : "PELICAN", side * 15.5f, 10.4f, -.05f, 2.1f);
        b.Spot(Butter.Tint(1.1f), 0, 13.5f, -.05f, 1.5f, 20);                                                           // badge
        b.Words(gable, "3", 0, 13.5f, -.1f, 1.6f);

        // A parabola, 15.8 high in the middle and 8.8 at both ends, which leaves .8 of gable above
        // the outermost doors. At x = 13.5 it gives 8.8 + 7 * .75 = 14.05.
        static float Roof(float x) => Door + .8f + 7 * (1 - x * x / (Length * Length / 4));
    }

    /// On four legs, as high as the hangar's roof and half again.
    public static void WaterTower(MeshBuilder b)
    {
        const float legs = 11, reach = 2.1f, radius = 2.9f;
        // One turn adds a leg and the two crossed braces of one side. The legs lean inwards, from
        // 2.1 * 1.25 = 2.6 off the axis at the foot to 1.9 at the top.
        foreach (int turn in AllRound)
            using (b.Place(0, 0, 0, turn))
            {
                b.Paint = Petrol;
                b.Strut(new(-reach * 1.25f, 0, -reach * 1.25f), new(-reach * .9f, legs, -reach * .9f), .16f);
                b.Strut(new(-reach * 1.1f, 5.2f, -reach * 1.1f), new(reach * .9f, legs, -reach * .9f), .07f);
                b.Strut(new(reach * 1.1f, 5.2f, -reach * 1.1f), new(-reach * .9f, legs, -reach * .9f), .07f);
            }
        b.Shell(Zinc, 0, .35f, legs, .35f, 8);                                                              // riser
        // The tank stands on the legs' top at 11 and ends at 15.4, where the roof takes over with
        // a rim .15 wider and rises to 17.
        using (b.Place(0, legs, 0)) b.Drum(Palette.Orange, Ivory, radius, 4.4f, 20);
        b.Paint = Petrol;
        b.Loft([new(legs + 4.4f, radius + .15f, radius + .15f), new(legs + 6, .1f, .1f)], 20, closeEnd: false);     // roof
    }

    // A leaf has been pushed aside: under the lamps of the hall waits what is mended today, a car on its lift or an engine on its stand.
    static void OpenBay(MeshBuilder b, float width, float height, int number)
    {
        // The bay is 6 deep, less than the hall's 10. BayWall gets the same wainscot, so that the
        // tiled band runs round the corners at one height.
        const float deep = 6, wainscot = 1.5f;
        Paint wall = Mint with { Rgb = 0x4E8294 }, floor = Zinc.Tint(.62f);
        // Bay 6 has the engine on its stand. The flag also moves the tool chest out of the middle
        // and ends the method before the car.
        bool hasLift = number != 6;
        b.Patch(Petrol, 0, 0, deep, width, wainscot);
        b.Patch(wall, 0, wainscot, deep, width, height - wainscot);
        // What lies on the floor is stacked in steps: the floor at .02, the oil at .03 and .035.
        // At one height the layers would fight for the same pixels.
        b.Pool(floor, 0, .02f, deep / 2, width, deep);
        // The side walls stand .02 inside the bay's edges and are turned by 90 degrees either way,
        // so that both look inwards.
        foreach (int side in LeftAndRight)
            using (b.Place(side * (width / 2 - .02f), 0, deep / 2, side * 90)) BayWall(b, wall, Petrol, deep, wainscot, height, side);
        foreach (int side in LeftAndRight)
        {
            b.Slab(Petrol, side * (width / 2 - .1f), 0, -.02f, .3f, height, .3f);                           // jambs
            b.Slab(Palette.Yellow, side * (width / 2 - .1f), 0, -.03f, .32f, 1.2f, .32f);
            if (hasLift) b.Slab(Palette.Yellow, side * 1.35f, 0, 2.9f, .24f, 3.4f, .4f);                    // lift
            if (b.Coarse) continue;
            b.Slab(Palette.Yellow, side * 1.5f, 0, .35f, .1f, 1.05f, .1f);                                  // barrier's post
        }
        for (int row = 0; row < 3; row++) b.Slab(Palette.Lamp, 0, height - .7f, 1 + row * 1.8f, 2.6f, .1f, .3f);
        b.Stripes(0, .8f, .28f, 3.2f, .2f);
        b.Patch(Ivory, 0, 3.1f, deep - .02f, 2.2f, .8f);
        b.Words(Petrol, $"BAY {number}", 0, 3.5f, deep - .04f, .4f);
        // This comes before the early return for bay 6, so that a load hangs in each bay.
        using (b.Place(0, 0, 2.7f)) Hoisted(b, number, height);
        b.Paint = Petrol;                                                                                   // ceiling
        // The normal points down, because the ceiling is seen from the yard below.
        b.Flat(-Vector3.UnitY, new(-width / 2, height - .02f, .1f), new(width / 2, height - .02f, .1f), new(width / 2, height - .02f, deep), new(-width / 2, height - .02f, deep));
        if (!b.Coarse)
        {
            b.Pool(floor.Tint(.45f), -.5f, .03f, 1.9f, 1.5f, .9f);                                          // oil
            b.Pool(floor.Tint(.55f), .3f, .035f, 1.5f, .8f, .6f);
            using (b.Place(hasLift ? 0 : 1.3f, 0, deep - .5f)) RepairStock.ToolChest(b, Sky);
        }
        if (!hasLift)
        {
            using (b.Place(-.3f, 0, 2.6f, 35)) RepairStock.Motor(b, Butter);
            return;
        }
        // The beam lies from 1.36 to 1.46. The car is placed at 1.3 and its sill is .2 higher, at
        // 1.5, so the beam passes just below the body.
        b.Slab(Palette.Yellow.Tint(.8f), 0, 1.36f, 2.9f, 2.6f, .1f, .3f);
        using (b.Place(0, 1.3f, 2.9f, 90))
            if (b.Shows(.03f)) RepairCar.Build(b, CarPaint(number), number, isPlain: b.Coarse);
            else b.Slab(CarPaint(number), 0, .2f, 0, 4.1f, .8f, 1.7f);
    }

    // What hangs high in a bay, so that one sees over all that stands in the yard what is mended there: an aircraft's engine, its rudder, or a second car.
    static void Hoisted(MeshBuilder b, int number, float height)
    {
        // Heights count from the bay's floor, as the caller has only moved the frame back by 2.7.
        switch (number)
        {
            case 3:
                using (b.Place(0, height, .6f, 180, scale: .82f)) RepairAircraft.LooseEngine(b, 2.9f);
                break;
            case 6:
                Paint fin = Butter with { Rgb = 0xE0A020 };
                // The rudder is .24 thick, so its trim and number lie at -.13 and -.135, just
                // before the front face at -.12.
                b.Profile(fin, .24f, [new(-1.6f, 3.3f), new(1.5f, 3.3f), new(1.5f, 4.1f), new(1.2f, 7.1f), new(.1f, 7.1f), new(-.9f, 4.3f)], .06f);
                b.Patch(Petrol.Tint(1.1f), 1.18f, 3.45f, -.13f, .34f, 3.2f);
                b.Words(Ivory.Tint(1.2f), "07", .2f, 4.9f, -.135f, .9f);
                b.Paint = Hollow;
                foreach (int side in LeftAndRight) b.Strut(new(side * .5f + .4f, 7, 0), new(side * .5f + .4f, height, 0), .04f);
                break;
            default:
                Paint taxi = Butter with { Rgb = 0xE8A81C };
                // The deck's top is 4.16 + .16 = 4.32, which is where the car's wheels are placed.
                // Change the three numbers together.
                b.Slab(Petrol, 0, 4.16f, .2f, 3.2f, .16f, 3.4f);                                            // the upper deck of its lift
                foreach (int side in LeftAndRight) b.Slab(Palette.Yellow, side * 1.6f, 0, .2f, .2f, 4.7f, .3f);
                using (b.Place(0, 4.32f, .2f, 90))
                    if (b.Shows(.03f)) RepairCar.Build(b, taxi, 0, isPlain: true);
                    else b.Slab(taxi, 0, .2f, 0, 4.1f, .8f, 1.7f);
                break;
        }
    }

    // Tiled as high as oil splashes. Above hang tools on their board, a lamp, a hose and an extinguisher.
    static void BayWall(MeshBuilder b, Paint wall, Paint foot, float deep, float wainscot, float height, int side)
    {
        // Here x runs along the depth of the bay, with 0 at the middle of the wall, and -z points
        // into the bay.
        b.Patch(foot, 0, 0, 0, deep, wainscot);
        b.Patch(Butter, 0, wainscot, -.004f, deep, .12f);
        b.Patch(wall, 0, wainscot, 0, deep, height - wainscot);
        // The propeller comes before the return for coarse meshes, since it is large enough to be
        // seen from afar.
        if (height > 5) SparePropeller(b, 6.1f);
        if (b.Coarse) return;
        // The two walls are turned opposite ways, so their x runs opposite ways too. The factor
        // -side brings the boards to the same depth on both.
        float near = -side * 1.5f;
        b.Slab(Palette.Wood.Tint(.8f), near, 1.8f, -.03f, 1.7f, 1.15f, .05f);                               // tools' board
        for (int tool = 0; tool < 6; tool++)
        {
            // Six tools hang from one line at 2.8, .26 apart and centred on the board. Their
            // lengths fall from .85 to .4.
            float x = near + (tool - 2.5f) * .26f, length = .85f - tool * .09f, top = 2.8f;
            b.Slab(Zinc.Tint(1.2f), x, top - length, -.085f, .05f, length, .03f);
            foreach (float end in (ReadOnlySpan<float>)[top - .05f, top - length - .05f]) b.Slab(Zinc.Tint(1.2f), x, end, -.09f, .13f, .1f, .04f);
        }
        b.Slab(Petrol, near, 3.35f, -.16f, 1.5f, .1f, .3f);                                                 // its lamp
        b.Patch(Palette.Lamp with { Glow = .8f }, near, 3.28f, -.3f, 1.4f, .07f);
        b.HoseReel(Palette.Yellow, side * .5f, 2.3f, 0);
        if (height < 5) return;
        b.Slab(Zinc, 0, 4.2f, -.09f, deep, .14f, .14f);                                                     // pipes
        b.Slab(Butter, 0, 4.5f, -.07f, deep, .09f, .09f);
    }

    // High on the wall, before a round field that shows where it belongs.
    static void SparePropeller(MeshBuilder b, float y)
    {
        b.Spot(Ivory, 0, y, -.012f, 1.38f, b.Coarse ? 14 : 24);
        b.Spot(Butter.Tint(1.1f), 0, y, -.024f, 1.2f, b.Coarse ? 14 : 24);
        // Three blades, 120 degrees apart and turned by 20 so that none stands upright. They reach
        // 1.5, beyond the field's 1.38, and the hub at -.07 covers their roots.
        for (int blade = 0; blade < 3; blade++)
            using (b.Place(0, y, -.05f, 0, 0, blade * 120 + 20))
            {
                b.Decal(Hollow, 0, [new(-.08f, 0), new(.08f, 0), new(.19f, .62f), new(.15f, 1.5f), new(-.06f, 1.5f), new(-.15f, .6f)]);
                b.Patch(Ivory.Tint(1.2f), .04f, 1.28f, -.008f, .2f, .16f);
            }
        b.Spot(Zinc.Tint(1.2f), 0, y, -.07f, .24f, 12);
    }

    /// <summary>
    /// The number is painted on the leaf and also picks what is fixed to it, so that the same leaf
    /// looks the same at each build. The leaf's own x runs from -width / 2 to width / 2.
    /// </summary>
    static void DoorLeaf(MeshBuilder b, float width, float height, Paint paint, int number)
    {
        b.Patch(Foot(paint), 0, 0, 0, width, 2.8f);                                                         // foot
        b.Patch(paint, 0, 2.8f, 0, width, height - 2.8f);                                                   // leaf
        b.Slab(paint.Tint(.8f), -width / 2, 0, 0, .2f, height, .24f);                                       // post
        b.Patch(slate, 0, 2.8f, -.03f, width, .3f);                                                        // band
        for (int rib = -1; rib <= 1; rib++)
        {
            b.Patch(paint.Tint(.7f), rib * 1.1f, .3f, -.02f, .07f, 2.5f);
            b.Patch(paint.Tint(.86f), rib * 1.1f, 3.1f, -.02f, .07f, 1.9f);
        }
        b.Patch(Petrol, 0, 0, -.025f, width - .2f, .3f);                                                    // kick plate
        // Wicket, fittings and bills share the space to the right of the middle. Remainder 2 of 4
        // gets the wicket, odd numbers get fittings and remainder 0 gets bills, so no two of them
        // meet on one leaf.
        if (number % 4 == 2) Wicket(b);
        // The number is dark on a light leaf and ivory on a blue one. A tinted copy of leaf would
        // not compare equal and would get ivory.
        b.Words(paint == leaf ? gable : Ivory, $"{number}", 0, 4.1f, -.035f, 1.35f);
        // Of the odd numbers, 1 and 5 get the hose reel, 3 and 11 the jacket and the box.
        if (number % 2 > 0) Fittings(b, .95f, number % 4 == 1);
        for (int pane = -1; pane <= 1; pane++) HangarPane(b, pane * 1.3f, 5.2f, dark: pane == 0);
        if (b.Coarse) return;
        Weathered(b, width, paint, number);
        b.Paint = Petrol;                                                                                   // a lamp that throws its shade on the leaf
        b.Strut(new(0, 7.6f, 0), new(0, 7.75f, -1.1f), .05f);
        using (b.Place(0, 7.35f, -1.1f)) b.Shell(Petrol, 0, .42f, .36f, .1f, 10);
    }

    // Painted once more as high as a man reaches.
    static Paint Foot(Paint paint) => paint.Towards(gable, .7f);

    // Years of rain below its windows and of mud at its foot; trucks have backed into it, one sheet is newer than the rest, and bills hang where there is room.
    static void Weathered(MeshBuilder b, float width, Paint paint, int number)
    {
        // Stains lie at -.012, before the leaf's face at 0 but behind the ribs at -.02. The sill
        // is just below the panes' frames, which begin at 5.14.
        const float skin = -.012f, sill = 5.1f;
        Paint foot = Foot(paint), mud = foot.Towards(Rust.Tint(.5f), .7f), rain = paint.Towards(Rust.Tint(.6f), .62f);
        // Leaves 2, 5, 8 and 11 have a newer sheet. Its width of 1.03 fills the space between two
        // ribs, 1.1 less their .07; even numbers have it left of the middle, odd ones right.
        if (number % 3 == 2) b.Patch(paint.Towards(Mint, .5f), (number % 2 - .5f) * 1.1f, 3.1f, skin + .002f, 1.03f, 1.94f);
        for (int i = 0; i < 4; i++)
        {
            // Four pieces of mud side by side. Each ends at High(i + 1), where the next begins, so
            // the upper edge has no steps; the colour fades from mud at .3 to the plain foot.
            float left = (i / 4f - .5f) * width, right = left + width / 4;
            b.Blend(-Vector3.UnitZ, (new(left, .3f, skin), mud), (new(right, .3f, skin), mud),
                (new(right, High(i + 1), skin), foot), (new(left, High(i), skin), foot));
        }
        for (int run = 0; run < 7; run++)
        {
            // Remainders of run and number replace chance. The shift is -.1, 0 or .1, and half the
            // breadth .05, .085 or .12.
            float x = (run / 6f - .5f) * 3.6f + (run * number % 3 - 1) * .1f, wide = .05f + (run * 5 + number) % 3 * .035f;
            // A run ends between 4.6 and 3.24, above the band whose top is at 3.1.
            float end = sill - .5f - (run * 7 + number * 3) % 5 * .34f;
            // Narrows to .3 of its breadth and ends in the leaf's own paint, so that it fades out.
            // At -.029 it covers the ribs but stays behind the number at -.035.
            b.Blend(-Vector3.UnitZ, (new(x - wide, sill, skin * 2.4f), rain), (new(x + wide, sill, skin * 2.4f), rain),
                (new(x + wide * .3f, end, skin * 2.4f), paint), (new(x - wide * .3f, end, skin * 2.4f), paint));
        }
        for (int bolt = 0; bolt < 6; bolt++) b.Spot(paint.Tint(.55f), (bolt - 2.5f) * .72f, 3.18f, -.036f, .035f, 5);
        // Gives -1.1, 0 or 1.1: leaf 1 is hit on the right, leaf 2 in the middle, leaf 3 on the
        // left. Even leaves get a second, smaller dent higher up.
        float hit = (number * 5 % 3 - 1) * 1.1f;
        using (b.Place(0, 0, -.012f))
        {
            RepairVehicles.Dent(b, foot, hit - .16f, 1.5f, .26f, .12f);
            if (number % 2 == 0) RepairVehicles.Dent(b, foot, hit * -.9f + .1f, 2.1f, .17f, .1f);
        }
        if (number % 4 != 0) return;
        foreach (var (x, y, turn, paper) in (ReadOnlySpan<(float, float, float, Paint)>)[(.62f, 1.2f, 2, Butter.Tint(1.1f)), (1.5f, 1.05f, -3, Sky.Tint(1.15f))])
            using (b.Place(x, y, -.04f, 0, 0, turn))
            {
                b.Patch(paper, 0, 0, 0, .78f, 1.1f);
                b.Patch(Petrol, 0, .1f, -.012f, .6f, .07f);
                b.Patch(Petrol, 0, .22f, -.012f, .42f, .045f);
                b.Spot(Ivory.Tint(1.3f), 0, .68f, -.012f, .28f, 16);
                b.Decal(Petrol, -.024f, [new(-.27f, .66f), new(.27f, .62f), new(.31f, .69f), new(0, .75f), new(-.2f, .87f), new(-.28f, .86f)]);
            }

        // Gives .75, .91, 1.07 or 1.23. For leaf 1 the five steps are .91, 1.07, 1.23, .75 and
        // .91.
        float High(int step) => .75f + (step * 5 + number) % 4 * .16f;
    }

    // What a mechanic hangs up: a hose on its reel, or a jacket and a cap over the first-aid box.
    static void Fittings(MeshBuilder b, float x, bool reel)
    {
        if (reel)
        {
            b.Spot(Butter, x, 1.45f, -.06f, .46f, 12);
            b.Spot(Tread, x, 1.45f, -.075f, .38f, 12);
            b.Spot(Butter, x, 1.45f, -.09f, .13f, 6);
            b.Patch(Tread, x + .35f, .25f, -.075f, .06f, 1.2f);                                             // its end
            return;
        }
        b.Patch(Hollow, x, 2.02f, -.05f, 1.1f, .07f);                                                       // hooks' board
        b.Decal(Sky.Tint(.75f), -.07f, [new(x - .12f, 2.02f), new(x - .42f, 1.8f), new(x - .44f, 1.2f), new(x - .36f, 1.12f),
            new(x + .06f, 1.12f), new(x + .12f, 1.75f), new(x + .02f, 2.02f)]);
        b.Patch(Sky.Tint(.5f), x - .16f, 1.12f, -.085f, .05f, .86f);                                        // its buttons
        b.Decal(Butter, -.07f, [new(x + .24f, 1.86f), new(x + .52f, 1.86f), new(x + .48f, 2), new(x + .36f, 2.05f), new(x + .26f, 1.98f)]);     // cap
        b.Patch(Ivory, x + .36f, 1.1f, -.06f, .42f, .42f);                                                  // box
        b.Patch(Mint, x + .36f, 1.17f, -.075f, .09f, .28f);                                                 // its cross
        b.Patch(Mint, x + .36f, 1.265f, -.08f, .28f, .09f);
    }

    // Grass along the foot of a wall, where nobody sweeps.
    static void Weeds(MeshBuilder b, int seed, bool tall = false)
    {
        // A fixed seed gives the same grass at each build. Adding or reordering the draws below
        // changes all blades that follow.
        var chance = new Random(seed);
        int blades = 0;
        for (float x = -Length / 2; x < Length / 2; x += chance.Between(1.2f, 5.6f) * (tall ? 1.6f : 1))
            for (int blade = 0; blade < (tall ? 10 : 9); blade++, blades++)
            {
                // Coarse meshes draw five of the nine blades in a tuft and make them nearly twice
                // as wide, so that the tuft keeps its mass.
                float foot = x + chance.Within(tall ? .3f : .17f), high = chance.Between(.16f, .46f) * (tall ? 2.4f : 1), half = b.Coarse ? .065f : .034f;
                // Twelve depths in turn keep overlapping blades out of one plane. The tip leans
                // away from the tuft's middle by nearly the foot's own distance from it.
                float z = -(tall ? .3f : .162f) - blades % 12 * .012f, tip = foot + (foot - x) * .9f + chance.Within(.12f);
                var green = grass.Tint(chance.Between(.75f, 1.1f));
                // The test comes after the draws, so a coarse mesh skips blades without shifting
                // the chance of the rest.
                if (!b.Coarse || blade % 2 == 0) b.Blend(-Vector3.UnitZ, (new(foot - half, 0, z), green.Tint(.6f)), (new(foot + half, 0, z), green.Tint(.6f)),
                    (new(tip, high, z), green.Towards(Butter, .3f).Tint(1.1f)));
            }
    }

    // The small door for people, with a lamp over it.
    static void Wicket(MeshBuilder b)
    {
        b.Patch(sheet.Tint(.5f), .55f, 0, -.04f, 1.2f, 2.3f);                                               // frame
        b.Patch(Sky, .55f, 0, -.055f, 1, 2.2f);
        b.Patch(window, .55f, 1.35f, -.07f, .6f, .55f);
        b.Patch(Ivory, .95f, 1, -.07f, .06f, .22f);                                                         // handle
        b.Slab(Butter, .55f, 2.42f, -.12f, .5f, .14f, .2f);
    }

    // Behind some it is dark.
    static void HangarPane(MeshBuilder b, float x, float y, bool dark)
    {
        const float wide = 1.15f, high = 1.7f, z = -.03f;
        // The frame is a larger patch behind the glass and shows .06 on each side of it. The
        // transom lies in front of both.
        b.Patch(sheet.Tint(.55f), x, y - .06f, z, wide + .12f, high + .12f);                                // frame
        b.Mirroring(dark ? window.Tint(.6f) : window, x, y, z - .02f, wide, high);
        b.Patch(sheet.Tint(.55f), x, y + high * .5f, z - .05f, wide, .06f);                                 // transom
    }

    /// The airfield's control tower.
    public static void Tower(MeshBuilder b)
    {
        // Five storeys of 3 in alternating colours reach 15. The corbel starts at 14 and so hides
        // the upper end of the shaft.
        for (int storey = 0; storey < 5; storey++)
            b.Shell(storey % 2 == 0 ? Ivory : Butter, storey * 3, 2.2f, storey * 3 + 3, 2.2f, 16);              // shaft
        b.Shell(Ivory, 14, 2.2f, 15.4f, 4, 16);                                                                 // corbel
        b.Shell(Petrol, 15.4f, 4, 16.2f, 4, 16);                                                                // gallery
        b.Shell(window, 16.2f, 3.3f, 18.6f, 3.9f, 16);                                                          // glazing
        b.Disc(Ivory, 18.6f, .5f, 4.3f, 16);                                                                    // roof
        for (int post = 0; post < 8; post++)
        {
            var way = Around(post, 8);
            // The glazing leans out from 3.3 to 3.9. The mullions follow it .05 further out, so
            // that they stand before the panes.
            b.Strut(new(way.X * 3.35f, 16.2f, way.Y * 3.35f), new(way.X * 3.95f, 18.6f, way.Y * 3.95f), .1f);   // mullion
        }
        b.Strut(new(0, 19, 0), new(0, 23, 0), .1f);                                                             // aerial
    }
}
