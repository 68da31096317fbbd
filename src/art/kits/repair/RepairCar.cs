/*
 * Builds one car as a mesh, its make chosen by kind % 3 and its damage by other remainders of the
 * same number. The static entries create a RepairCar, set its flags and run Build, which lays the
 * hull, the cabin, each side's fittings and wheels, and then both ends. Hull and trim read their
 * shape from At and Out, so that a change there moves both. b.Paint is shared state: a vertex
 * takes the paint that is set when it is added, so helpers set it just before b.Add.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using static Art.RepairKit;

namespace Art;

/// An old car on its wheels, 4.2 x 1.8 m and along x, its nose at +x: a round one, a saloon with fins or an estate.
/// By its number it lacks a door.
sealed class RepairCar
{
    /// <summary>
    /// The roof's top ring lies here. A make's eaves have to stay below it, since the difference is
    /// the roof's crown: 1.28 - 1.12 = .16 for the round one.
    /// </summary>
    public const float Height = 1.28f;

    /// <summary>
    /// Nose is half the length, and the first and last lines of each make lie on it. Arch leaves
    /// .04 of air around the wheel.
    /// </summary>
    const float Sill = .2f, Nose = 2.05f, Axle = 1.32f, Wheel = .33f, Arch = .37f, Belt = .8f;
    /// <summary>
    /// Hull sets a station on each joint, so that the front door is one whole strip of skin and can
    /// be left out or painted by itself.
    /// </summary>
    const float DoorFrom = -.02f, DoorTo = .8f, RearDoorFrom = -.8f;     // the joints of its doors

    /// Where the cabin's plan begins and ends at one height, half its breadth, and how square it is.
    readonly record struct Plan(float Y, float Tail, float Nose, float Wide, float Square);

    /// <param name="Wings">Whether these stand out as bodies of their own; else an arch has a lip.</param>
    /// <param name="Posts">Their places around the cabin, from the nose over +z, and how wide they are.</param>
    sealed record Make(CarLine[] Lines, Plan Foot, Plan Eaves, (float At, float Wide)[] Posts, bool Wings);

    /// <summary>
    /// Lines are listed from tail to nose. The two plans of a make share one Square: the panes read
    /// it from Foot and the roof from Eaves, so unequal values would part the roof's rim from the
    /// glass.
    /// </summary>
    static readonly Make round = new(
            [new(-Nose, .42f, .48f, .53f), new(-1.97f, .56f, .6f, .68f), new(-1.75f, .66f, .7f, .82f), new(-1.3f, .73f, .77f, .88f), new(-.6f, .77f, .8f, .86f),
                new(.8f, .76f, .8f, .87f), new(1.3f, .66f, .77f, .86f), new(1.7f, .55f, .7f, .78f), new(1.95f, .43f, .59f, .65f), new(Nose, .32f, .5f, .54f)],
            new(Belt, -1.46f, .98f, .75f, 2.7f), new(1.12f, -.98f, .5f, .61f, 2.7f), [(.135f, .012f), (.235f, .012f), (.37f, .035f)], Wings: true),
        fins = new(
            [new(-Nose, .78f, .85f, .64f), new(-1.95f, .85f, .89f, .74f), new(-1.3f, .87f, .84f, .8f), new(0, .87f, .81f, .82f),
                new(.95f, .87f, .81f, .87f), new(1.6f, .86f, .79f, .85f), new(1.95f, .83f, .73f, .78f), new(Nose, .75f, .66f, .7f)],
            new(Belt, -1.25f, 1.06f, .79f, 4), new(1.16f, -.92f, .56f, .64f, 4), [(.13f, .008f), (.243f, .003f), (.37f, .018f)], Wings: false),
        estate = new(
            [new(-Nose, .75f, .75f, .78f), new(-1.93f, .82f, .8f, .82f), new(0, .82f, .81f, .84f), new(.85f, .8f, .81f, .87f),
                new(1.3f, .66f, .8f, .88f), new(1.9f, .54f, .75f, .83f), new(Nose, .47f, .68f, .75f)],
            new(Belt, -2.02f, 1, .78f, 5), new(1.17f, -1.94f, .56f, .68f, 5), [(.14f, .01f), (.225f, .01f), (.3f, .012f), (.375f, .02f)], Wings: true);

    /// <summary>
    /// Stays below the three makes, as static fields are filled in the order written. A kind of 3
    /// gives the round one, 8 the estate.
    /// </summary>
    static readonly Make[] makes = [round, fins, estate];
    static readonly Paint
        chrome = Zinc with { Rgb = 0x8C989C, Gloss = .9f, Rough = .15f },
        inside = new(0x2A3A42, .1f), leather = new(0x94705A, 0, Glow: .1f), day = new(0x7CA0B0, 0, Glow: .14f),
        glass = new(0x1A2831, .35f), sky = new(0x5C8098, .5f),
        primer = Zinc with { Rgb = 0x66727C, Gloss = .1f, Rough = .3f };

    readonly MeshBuilder b;
    readonly Make make;
    readonly Paint paint, roof;
    readonly int kind;
    readonly bool isPlain, isDull;       // built for afar; for where only its outline counts
    /// <summary>
    /// Set by an object initializer after the constructor has run, so the constructor can't rely on
    /// them. They must be set before Build.
    /// </summary>
    bool isShut, isCovered, isHanging;

    /// <param name="isPlain">As it is built for afar: nobody gets near to it.</param>
    public static void Build(MeshBuilder b, Paint paint, int kind = 0, bool isPlain = false) => new RepairCar(b, paint, kind, isPlain).Build();

    /// One that nobody looks into.
    /// <param name="isCovered">Another lies on its roof.</param>
    public static void Shut(MeshBuilder b, Paint paint, int kind, bool isCovered) =>
        new RepairCar(b, paint, kind, isPlain: false) { isShut = true, isCovered = isCovered }.Build();

    /// One that is seen from below.
    public static void Hanging(MeshBuilder b, Paint paint, int kind)
    {
        // Build reads the flag to raise its filling block above the floor that Underside adds.
        var car = new RepairCar(b, paint, kind, isPlain: false) { isHanging = true };
        car.Build();
        car.Underside();
    }

    /// <summary>
    /// A kind below zero would give a negative index into makes and throw. In the tuple the bare
    /// isPlain is the parameter: a coarse mesh makes a car plain but not by itself dull, so its
    /// door joints stay while a breadth of .03 shows.
    /// </summary>
    RepairCar(MeshBuilder b, Paint paint, int kind, bool isPlain)
    {
        (this.b, this.kind, this.isPlain, isDull, make) = (b, kind, isPlain || b.Coarse, isPlain || !b.Shows(.03f), makes[kind % makes.Length]);
        // The parameter is overwritten along with the field, so that the roof below gets the same
        // gloss.
        this.paint = paint = paint with { Gloss = .6f, Rough = .25f };
        roof = make == fins ? Ivory with { Gloss = .5f } : paint;
    }

    bool Shows(float breadth) => !isPlain && b.Shows(breadth);

    /// <summary>
    /// Kinds 2, 6, 10 and so on lack the front door on the side with way &gt; 0, which is z &lt; 0
    /// in Hull. A shut car keeps it, as it has no inside to show.
    /// </summary>
    bool LacksDoor(int way) => kind % 4 == 2 && way > 0 && !isShut;

    void Build()
    {
        Hull();
        Cabin();
        // Each side is written as if it faced -z. Places along the car are multiplied by way, so
        // that the nose stays at +x on both.
        b.BothSides(way =>
        {
            if (LacksDoor(way)) Inside(way);
            Fittings(way);
            // Just one wheel is flat. With an odd kind it is the front wheel on the side with way
            // = 1, with an even kind the rear wheel on the other side.
            foreach (int end in LeftAndRight) Corner(end * Axle * way, way, isFlat: end * way > 0 && way * (kind % 2 * 2 - 1) > 0);
        });
        Front();
        Rear();
        float foot = isHanging ? Sill + .04f : Sill - .04f;             // above the floor that one sees
        // The block's top stays at .66 whatever its foot. Without a door it is narrower and moved
        // to +z, so that its near face lies at -.15 and leaves room for what Inside builds.
        b.Slab(Hollow.Tint(.8f), 0, foot, LacksDoor(1) ? .2f : 0, 3.36f, Sill + .46f - foot, LacksDoor(1) ? .7f : .88f);      // closes what is hollow
    }

    // A floor as wide as the skin, and between the wheels as narrow as their wells; below it what drives them.
    void Underside()
    {
        // The floor lies .015 above the sill, so that the skin's lower edge hides its rim.
        const float well = .42f, wide = .41f, low = Sill + .015f;
        // Eight places bound seven pieces of floor. Those from .91 to 1.73 on either side of the
        // middle are the wheel wells.
        ReadOnlySpan<float> places = [-Nose, -1.95f, -Axle - wide, -Axle + wide, Axle - wide, Axle + wide, 1.95f, Nose];
        b.Paint = Rust.Towards(Zinc, .6f).Tint(.8f);
        for (int i = 1; i < places.Length; i++)
        {
            // A piece belongs to an axle if its middle is at the axle's distance from the centre.
            // There it is .42 to each side; elsewhere it follows the skin, less .01.
            bool isAtAxle = MathF.Abs(MathF.Abs((places[i - 1] + places[i]) / 2) - Axle) < .1f;
            float from = isAtAxle ? well : Out(places[i - 1], Sill) - .01f, to = isAtAxle ? well : Out(places[i], Sill) - .01f;
            b.Flat(-Vector3.UnitY, new(places[i - 1], low, -from), new(places[i - 1], low, from), new(places[i], low, to), new(places[i], low, -to));
        }
        // Tilted by 90 degrees, so that the cylinders lie across the car. These tyres are a little
        // smaller than the wheels that Corner draws, so that they don't break through them.
        foreach (int end in LeftAndRight)
            using (b.Place(end * Axle, Wheel, 0, 0, 90))
            {
                b.Paint = Tread;
                foreach (int side in LeftAndRight) b.Cylinder(side * .73f - .09f, side * .73f + .09f, Wheel * .96f);
                b.Paint = Zinc;
                b.Cylinder(-.66f, .66f, .06f, sides: 6);
            }
        b.Strut(new(-Axle, Sill, 0), new(.7f, Sill, 0), .06f);                          // shaft
        b.Paint = Zinc.Tint(1.2f);
        b.Strut(new(-Nose, Sill - .01f, .38f), new(.7f, Sill - .01f, .38f), .04f);      // exhaust
        b.Chunk(Zinc.Tint(1.2f), -.5f, Sill - .06f, .38f, .6f, .1f, .2f);
        b.Chunk(Zinc, 1.25f, Sill - .08f, 0, .7f, .14f, .46f, .8f, .8f);                // sump
        b.Chunk(Zinc, -1.75f, Sill - .04f, -.1f, .5f, .1f, .7f);                        // tank
    }

    // Where its lines run at a place along it.
    CarLine At(float x) => CarLine.At(make.Lines, x);

    // Its side bulges, and draws in below the windows.
    float Out(float x, float y)
    {
        var at = At(x);
        // Runs from -.45 at the sill to .55 at the shoulder and is 0 where the side is widest. The
        // breadth is then .96 of Wide at the sill and .94 at the shoulder.
        float up = (y - Sill) / (at.Shoulder - Sill) - .45f;
        return at.Wide * (1 - .2f * up * up);
    }

    static float Lowest(float x)
    {
        // Distance from the nearer axle. Right above it the skin starts at .33 + .4 = .73; beyond
        // reach it starts at the sill.
        float along = MathF.Abs(x) - Axle;
        return MathF.Abs(along) < reach ? MathF.Max(Sill, Wheel + MathF.Sqrt(Cut * Cut - along * along)) : Sill;
    }

    // The skin ends below the lip of an arch, so that its own corners don't show. Half as wide as that is at the height of the sill.
    const float Cut = Arch + .03f;
    /// <summary>
    /// With the numbers above this is the root of .16 - .0169, about .378.
    /// </summary>
    static readonly float reach = MathF.Sqrt(Cut * Cut - (Wheel - Sill) * (Wheel - Sill));

    // Sides, bonnet and boot: one skin from sill to sill.
    void Hull()
    {
        // Rows 2 and 3 have to be in both lists, because the tests below cut the skin there for
        // doors, wings and cabin.
        ReadOnlySpan<int> rows = isPlain ? [0, 2, 3, 5] : [0, 1, 2, 3, 4, 5];
        var stations = new List<float> { RearDoorFrom, DoorFrom, DoorTo };
        // Keeps the lines beyond the arches, more than about 1.73 from the middle. Between them
        // the joints and the arches' own stations suffice, and At gives the shape there.
        foreach (var line in make.Lines)
            if (MathF.Abs(line.Along) > Axle + reach + .03f) stations.Add(line.Along);
        // Two steps set stations at both edges of an arch and above its axle, which is enough
        // where the arch is covered or far away.
        int steps = isPlain || make.Wings ? 2 : 6;     // a wing hides what is below it
        foreach (int end in LeftAndRight)
            for (int step = 0; step <= steps; step++) stations.Add(end * Axle - MathF.Cos(step * MathF.PI / steps) * reach);
        stations.Sort();
        foreach (int side in LeftAndRight)
            for (int i = 1; i < stations.Count; i++)
            {
                float from = stations[i - 1], to = stations[i];
                // An exact comparison works here, as the station is the constant itself. DoorTo is
                // the next one, since the front arch begins at about .94.
                bool isDoor = from == DoorFrom, isCabin = from >= make.Foot.Tail + .2f && to <= make.Foot.Nose - .15f;
                for (int r = 1; r < rows.Length; r++)
                {
                    int low = rows[r - 1], high = rows[r];
                    // Tested at the strip's middle, so that a strip which merely touches the arch
                    // is kept.
                    bool isUnderWing = make.Wings && high <= 2 && MathF.Abs(MathF.Abs(from + to) / 2 - Axle) < reach;
                    // Leaves out the missing door, the top of the skin below the cabin, where one
                    // looks in through the panes, and what a wing's own body covers.
                    if (isDoor && high <= 2 && side < 0 && LacksDoor(1) || isCabin && low >= 3 || isUnderWing) continue;
                    var sheet = high <= 2 && isDoor && side < 0 ? primer : paint;      // this door waits for its paint
                    b.Quad(Corner(from, low, side, sheet), Corner(to, low, side, sheet), Corner(to, high, side, sheet), Corner(from, high, side, sheet));
                }
            }
        foreach (int end in LeftAndRight)
        {
            var outline = new int[rows.Length * 2];
            b.Paint = paint.Tint(.95f);
            // Goes up one side and down the other, so the outline is closed when its last point
            // meets the first. The point on the middle line comes twice.
            for (int i = 0; i < outline.Length; i++)
            {
                bool isFirst = i < rows.Length;
                outline[i] = b.Add(On(end * Nose, rows[isFirst ? i : outline.Length - 1 - i], isFirst ? -1 : 1), new(end, 0, 0), Vector2.Zero);
            }
            // A fan from the first point closes the flat end.
            for (int i = 2; i < outline.Length; i++) b.Triangle(outline[0], outline[i - 1], outline[i]);
        }

        // Rust has begun at the foot.
        int Corner(float x, int row, int side, Paint sheet)
        {
            const float e = .12f;
            // Rust shows where the skin ends at the sill, not on the raised edge over an arch.
            b.Paint = row == 0 && Lowest(x) < Sill + .01f ? sheet.Towards(Rust.Tint(.8f), .6f) : sheet;
            // The slope along the car, taken .12 to either side. Row 0 borrows it from row 1,
            // which the arches bend half as much.
            var along = On(x + e, Math.Max(row, 1), side) - On(x - e, Math.Max(row, 1), side);
            // Across the rows the neighbours above and below are used, held within 0 and 5. The
            // factor side turns the normal outwards on both halves.
            var normal = Vector3.Normalize(Vector3.Cross(along, On(x, Math.Min(row + 1, 5), side) - On(x, row == 5 ? 4 : Math.Max(row - 1, 0), side))) * side;
            // On the middle line the normal loses its z, so that the two halves meet there without
            // a crease.
            return b.Add(On(x, row, side), row == 5 ? normal with { Z = 0 } : normal, new(x, row * .2f));
        }
    }

    // Rows run from the sill up and over to the middle.
    Vector3 On(float x, int row, int side)
    {
        var at = At(x);
        // The side ends .07 below the shoulder, which leaves room for the rounding up to row 3.
        float low = Lowest(x), edge = at.Shoulder - .07f;
        // Rows 0 to 2 climb the side, 3 and 4 cross the top, and 5 is the middle. With a shoulder
        // of .66 and a middle of .77, row 3 lies at .704 and row 4 at .755. Where the middle is
        // lower than the shoulder, row 3 stays at shoulder height.
        var (outwards, y) = row switch
        {
            0 => (Out(x, low), low),
            1 => (Out(x, (low + edge) / 2), (low + edge) / 2),
            2 => (Out(x, edge), edge),
            3 => (at.Wide * .9f, at.Shoulder + MathF.Max(0, at.Middle - at.Shoulder) * .4f),
            4 => (at.Wide * .55f, MathF.Max(at.Middle - .015f, (at.Middle * 3 + at.Shoulder) / 4)),
            _ => (0, at.Middle),
        };
        return new(x, y, side * outwards);
    }

    // Glass all round, with the posts before it, below a domed roof. Through its lower part one sees the seats.
    void Cabin()
    {
        int sides = isPlain ? 10 : 16;
        var (foot, eaves) = (make.Foot, make.Eaves);
        for (int side = 0; side < sides; side++) Glass(side / (float)sides, (side + 1) / (float)sides);
        if (!isPlain && !isShut) Seats();
        // Twice as many pieces as the panes have, so that the frame follows the plan more closely.
        // It stands .04 out, before the posts at .03.
        if (!isPlain && !isShut)
            for (int side = 0; side < sides * 2; side++)
            {
                b.Paint = chrome.Tint(.8f);       // the frame that the panes stand in
                float from = side / (sides * 2f), to = (side + 1) / (sides * 2f);
                b.Quad(Above(from, -.03f, .04f), Above(to, -.03f, .04f), Above(to, .12f, .04f), Above(from, .12f, .04f));
            }
        foreach (var (at, wide) in make.Posts)
            foreach (float middle in (ReadOnlySpan<float>)[at, 1 - at])
            {
                b.Paint = paint;
                // Short pieces let a wide post follow the curve. From .335 to .405 there are
                // three, the last cut to .02; the .001 keeps rounding from adding a sliver.
                for (float u = middle - wide; u < middle + wide - .001f; u += .025f)
                {
                    float next = MathF.Min(u + .025f, middle + wide);
                    b.Quad(Post(u, 0), Post(next, 0), Post(next, 1), Post(u, 1));
                }
            }

        // Leaves the roof open at the top, where the car lying on it hides the hole.
        if (isCovered) return;
        b.Paint = roof;
        float crown = Height - eaves.Y;
        // The first ring starts .02 below the eaves and a little wider than the glass, so that the
        // roof overlaps the panes' upper edge.
        b.Loft([Ring(eaves.Y - .02f, 1.03f), Ring(eaves.Y + crown * .25f, 1.04f), Ring(eaves.Y + crown * .7f, .86f), Ring(Height, .42f)],
            sides, 0, closeStart: false);

        Ring Ring(float y, float size) => new(y, (eaves.Nose - eaves.Tail) / 2 * size, eaves.Wide * size, (eaves.Nose + eaves.Tail) / 2, 0, eaves.Square);

        // It mirrors the dark yard below a skyline, and above it the sky.
        void Glass(float from, float to)
        {
            // One closed pane from belt to eaves. Seats, frame and floor are left out for the same
            // flags, so nothing is seen to be missing.
            if (isPlain || isShut)
            {
                b.Quad(Corner(from, 0, glass), Corner(to, 0, glass), Corner(to, 1, sky), Corner(from, 1, sky));
                return;
            }
            // Starts the mirroring part at the skyline and leaves the pane open below it, which is
            // where the seats show.
            float low = Skyline(from), high = Skyline(to);
            Paint horizon = sky.Tint(.62f);
            b.Quad(Corner(from, low, horizon), Corner(to, high, horizon), Corner(to, 1, sky), Corner(from, 1, sky));
            // From within a pane shows nothing but daylight: nobody is to see an enemy through a car that stops his shots.
            b.Quad(Within(from, 0), Within(to, 0), Within(to, 1), Within(from, 1));
            b.Paint = inside;
            // One wedge of the floor, from the middle to the panes. The share of -.1 carries its
            // rim slightly below the belt, so that no gap shows along the glass.
            b.Triangle(Floor(new((foot.Tail + foot.Nose) / 2, Belt - .04f, 0)), Floor(Around(from, -.1f)), Floor(Around(to, -.1f)));
        }

        int Within(float u, float share)
        {
            b.Paint = day.Tint(share > .5f ? 1.1f : .7f);
            // Set .01 inwards with its normal reversed, so that it is lit as an inner face.
            return b.Add(Around(u, share) - Facing(u) * .01f, -Facing(u), default);
        }

        int Floor(Vector3 at) => b.Add(at, Vector3.UnitY, default);

        // Three whole waves go round the cabin, so the line meets itself where u comes back to 1.
        // It lies between .46 and .66 of the pane's height.
        static float Skyline(float u) => .56f + .1f * MathF.Sin(u * MathF.Tau * 3 + .8f);

        int Corner(float u, float share, Paint paint)
        {
            b.Paint = paint;
            return b.Add(Around(u, share), Facing(u), default);
        }

        int Above(float u, float share, float proud) => b.Add(Around(u, share) + Facing(u) * proud, Facing(u), default);

        int Post(float u, float share) => Above(u, share, .03f);

        Vector3 Around(float u, float share)
        {
            // u goes once round, from the nose at 0 over +z to the tail at .5. The share is 0 at
            // the belt and 1 at the eaves.
            var (sin, cos) = MathF.SinCos(u * MathF.Tau);
            float tail = float.Lerp(foot.Tail, eaves.Tail, share), nose = float.Lerp(foot.Nose, eaves.Nose, share);
            return new((tail + nose) / 2 + (nose - tail) / 2 * Bent(cos), float.Lerp(foot.Y, eaves.Y, share), float.Lerp(foot.Wide, eaves.Wide, share) * Bent(sin));

            // A power below 1 pushes the ellipse out into a rounded box; a Square of 2 would leave
            // it an ellipse. The sign is put back afterwards, as a fractional power of a negative
            // number is not a number.
            float Bent(float v) => MathF.CopySign(MathF.Pow(MathF.Abs(v), 2 / foot.Square), v);
        }

        // The cross product of the pane's slope and the direction round the cabin. It points
        // outwards, and frame, posts and inner faces are shifted along it.
        Vector3 Facing(float u) => Vector3.Normalize(Vector3.Cross(Around(u, 1) - Around(u, 0), Around(u + .03f, 0) - Around(u - .03f, 0)));
    }

    // As far as they stand above the doors, and the steering wheel.
    void Seats()
    {
        foreach (int side in LeftAndRight)
        {
            using (b.Place(.02f, Belt - .06f, side * .34f, 0, 0, 10)) b.Slab(leather, 0, 0, 0, .1f, .27f, .46f);
            b.Slab(leather.Tint(1.15f), -.03f, Belt + .2f, side * .34f, .07f, .09f, .22f);
        }
        // Keeps .42 from the rear glass but never goes further back than -1. In the estate, whose
        // cabin starts at -2.02, the bench thus stays at -1.
        b.Slab(leather.Tint(.9f), MathF.Max(make.Foot.Tail + .42f, -1), Belt - .06f, 0, .12f, .24f, 1.1f);
        b.Slab(Hollow, .78f, Belt - .05f, 0, .16f, .08f, 1.2f);                             // dashboard
        using (b.Place(.56f, Belt + .05f, .34f, -90, -20)) b.Turned(0, 0, 0, 12, (.16f, 0, Tread), (.13f, 0, Tread));
    }

    // What a missing door shows: floor, seat, and the far door from within.
    void Inside(int way)
    {
        // The door's middle, .39 from the car's centre, turned towards the nose by way. Depths are
        // negative, as the open side faces -z.
        float x = (DoorFrom + DoorTo) / 2 * way, wide = DoorTo - DoorFrom;
        b.Patch(Zinc.Tint(.5f), x, Sill, -.15f, wide, .62f);
        b.Patch(Hollow.Tint(1.2f), x, Sill + .1f, -.16f, wide * .8f, .3f);
        b.Pool(Hollow.Tint(.9f), x, Sill + .02f, -.45f, wide, .65f);
        Paint leather = Clay with { Rgb = 0x7C7060 };
        b.Chunk(leather, x - .06f * way, Sill + .04f, -.45f, .48f, .2f, .5f);
        using (b.Place(x - .28f * way, Sill + .18f, -.45f, 0, 0, 14 * way)) b.Chunk(leather.Tint(1.1f), 0, 0, 0, .15f, .5f, .48f);
        b.Slab(paint.Tint(.7f), x, Sill - .02f, -.72f, wide, .07f, .12f);                                               // sill
    }

    // Joints, handles, mirrors, a strip of chrome, a step between the wings.
    void Fittings(int way)
    {
        if (make.Wings) b.Slab(Hollow.Tint(1.3f), 0, Sill - .03f, -.79f, 1.72f, .06f, .17f);
        // Where a breadth of .03 no longer shows, nothing but the step remains, as the joints
        // would be thinner than that.
        if (isDull) return;
        foreach (float x in (ReadOnlySpan<float>)[RearDoorFrom, DoorFrom, DoorTo])
        {
            // The joint is drawn in two halves that meet halfway up. A single one would cut
            // straight through the bulge of the side.
            float top = At(x).Shoulder - .07f, middle = (Sill + top) / 2;
            foreach (var (from, to, tint) in (ReadOnlySpan<(float, float, float)>)[(-.014f, .01f, .25f), (.01f, .024f, 1.35f)])       // a gap, and the edge behind it
            {
                // From afar the dark gap alone marks the joint.
                if (isPlain && tint > 1) continue;
                b.Paint = paint.Tint(tint);
                Line(x + from, Sill + .04f, x + to, middle);
                Line(x + from, middle, x + to, top);
            }
        }
        if (isPlain) return;
        b.Paint = paint.Tint(.45f);
        // Four pieces of .4 between the outer joints, so that the shadow follows the curve of the
        // skin.
        for (float x = RearDoorFrom; x < DoorTo - .1f; x += .4f) Line(x, Sill + .01f, x + .4f, Sill + .07f);             // shadow below the doors
        b.Paint = chrome;
        for (float x = RearDoorFrom - .3f; x < DoorTo; x += .475f) Line(x, .69f, x + .475f, .715f);
        // A handle sits .13 before each joint, on the door that starts there. A front door that is
        // gone takes its handle with it.
        foreach (float x in (ReadOnlySpan<float>)[RearDoorFrom, DoorFrom])
            if (x != DoorFrom || !LacksDoor(way)) b.Slab(chrome, (x + .13f) * way, .61f, -Out(x, .62f) - .012f, .17f, .04f, .05f);
        if (!LacksDoor(way) && !isShut)        // a mirror on its arm
        {
            b.Paint = chrome;
            b.Strut(new((DoorTo - .08f) * way, Belt - .05f, -.7f), new((DoorTo - .06f) * way, Belt + .06f, -.87f), .02f);
            b.Ball((DoorTo - .05f) * way, Belt + .09f, -.88f, .035f, .06f, .085f, 10);
        }
        // The side with way > 0 is the one whose front door Hull paints in primer, so the number
        // is put there or nowhere.
        if (way > 0 && !LacksDoor(way)) Replaced();

        // The door in primer bears the number of its job, and the rivets of whoever mended it.
        void Replaced()
        {
            float x = (DoorFrom + DoorTo) / 2, face = -Out(x, .5f) - .02f;
            // Gives 1 to 9: kind 3 bears 21 % 9 + 1 = 4.
            b.Words(Ivory, $"{kind * 7 % 9 + 1}", x, .47f, face, .2f);
            foreach (float up in (ReadOnlySpan<float>)[.3f, .64f])
                for (int rivet = -2; rivet <= 2; rivet++) b.Spot(Hollow, x + rivet * .15f, up, -Out(x, up) - .014f, .014f, 5);
        }

        void Line(float left, float low, float right, float high) =>
            b.Quad(On(left, low), On(right, low), On(right, high), On(left, high));

        int On(float x, float y)
        {
            const float e = .09f;
            // Takes the slope of Out from .09 to each side, so that trim is shaded like the skin
            // below it. The part along the car turns with way.
            var normal = Vector3.Normalize(new((Out(x - e, y) - Out(x + e, y)) * way / (2 * e), (Out(x, y - e) - Out(x, y + e)) / (2 * e), -1));
            // Lifts the trim off the skin. A plain hull has fewer rows and cuts corners, so there
            // the lift is .02 instead of .009.
            return b.Add(new(x * way, y, -Out(x, y) - (isPlain ? .02f : .009f)), normal, new(x, y));
        }
    }

    // A wheel below its wing, or one that has no air. An old wing is a body of its own: it swells, sweeps back, and sinks into the bonnet.
    void Corner(float x, int way, bool isFlat)
    {
        // The arch starts .24 radians below the axle's height and ends as far below it on the
        // other side. The well reaches in to .42 from the car's middle.
        const float first = -.24f, inner = .42f;
        int steps = isPlain ? 6 : isShut ? 8 : make.Wings ? 12 : 10;
        // The rings go from the arch's edge outwards, each with its radius and its distance from
        // the car's middle. A wing ends far inside the skin, so that its rim is buried; a mere lip
        // ends close to the side.
        ReadOnlySpan<(float Radius, float Out)> wing = (make.Wings, isPlain) switch
        {
            (true, false) => [(Arch, .865f), (Arch + .035f, .895f), (.48f, .875f), (.545f, .77f), (.565f, .6f), (.5f, .3f)],
            (true, true) => [(Arch, .89f), (.47f, .88f), (.545f, .6f)],
            (false, false) => [(Arch, .885f), (Arch + .05f, .9f), (Arch + .068f, .8f)],
            _ => [(Arch, .89f), (Arch + .07f, .84f)],
        };
        for (int step = 0; step < steps; step++)
        {
            b.Paint = paint.Tint(.4f);
            // The inner face of the well, from the lip in to the dark patch that closes it behind
            // the wheel.
            if (Shows(.05f)) b.Quad(Lip(step, wing[0].Out), Lip(step + 1, wing[0].Out), Lip(step + 1, inner), Lip(step, inner));
            for (int ring = 1; ring < wing.Length; ring++)
            {
                b.Paint = ring == 1 && make.Wings ? paint.Tint(1.15f) : paint;
                b.Quad(Skin(wing, ring - 1, step), Skin(wing, ring - 1, step + 1), Skin(wing, ring, step + 1), Skin(wing, ring, step));
            }
        }
        b.Patch(Hollow.Tint(.5f), x, Sill, -inner, Arch * 1.7f, Arch + .14f);

        const float face = -.85f;
        Paint rim = make == round ? Ivory.Tint(.95f) with { Gloss = .5f } : chrome.Tint(.85f);
        // Lasts to the end of the method, so it lowers the wheel but not the wing drawn before.
        // The flat tyre sinks .045 below the ground and looks pressed down.
        using var down = b.Place(0, isFlat ? -.045f : 0, 0);
        if (isPlain)
        {
            b.Spot(Tread, x, Wheel, face, Wheel, isDull ? 10 : 18);
            b.Spot(rim.Tint(.7f), x, Wheel, face - .012f, Wheel * .56f, isDull ? 8 : 15);
            b.Spot(paint, x, Wheel, face - .024f, Wheel * .3f, isDull ? 6 : 12);
            return;
        }
        if (isShut)
        {
            b.Turned(x, Wheel, face, 12, (Wheel, .18f, Tread), (Wheel, 0, Tread), (Wheel * .64f, 0, rim), (Wheel * .3f, .03f, paint), (0, 0, paint));
            return;
        }
        b.RoadWheel(rim, x, Wheel, face, Wheel, .18f);
        b.Turned(x, Wheel, face, 10, (Wheel * .34f, .03f, paint), (Wheel * .26f, -.012f, paint), (0, -.02f, paint));

        Vector2 Way(int step)
        {
            var (sin, cos) = MathF.SinCos(float.Lerp(first, MathF.PI - first, step / (float)steps));
            return new(cos, sin);
        }

        int Lip(int step, float outwards) => b.Add(new(new Vector2(x, Wheel) + Way(step) * Arch, -outwards), new(-Way(step), 0), default);

        int Skin(ReadOnlySpan<(float Radius, float Out)> wing, int ring, int step)
        {
            // The neighbouring rings give the slope of the profile. At the first and last ring the
            // ring itself stands in for the missing one.
            var (before, after) = (wing[Math.Max(ring - 1, 0)], wing[Math.Min(ring + 1, wing.Length - 1)]);
            var slope = Vector2.Normalize(new(before.Out - after.Out, after.Radius - before.Radius));
            var at = Way(step) * wing[ring].Radius;
            // Above 0 on the half towards the car's tail alone, so the front of the wing keeps its
            // round shape.
            float back = MathF.Max(0, Way(step).X * -way);
            // The sweep grows with the distance from the arch, so the opening stays round.
            // Straight behind the wheel a ring of .565 moves back by .195 * .8 = .156.
            if (make.Wings && !isPlain) at.X -= way * back * back * (wing[ring].Radius - Arch) * .8f;
            return b.Add(new(new Vector2(x, Wheel) + at, -wing[ring].Out), new(Way(step) * slope.X, -slope.Y), default);
        }
    }

    // Round its end from wing to wing.
    void Bumper(float lean)
    {
        if (isPlain)
        {
            b.Slab(chrome, 0, .26f, 0, 1.7f, .12f, .1f);
            return;
        }
        b.Paint = chrome;
        // The lean raises the end at +x by its full amount and the middle by half. Both ends bend
        // .3 back round the corner.
        b.Hose([new(-.85f, .31f, .3f), new(-.77f, .31f, 0), new(0, .31f + lean / 2, -.035f), new(.77f, .31f + lean, 0), new(.85f, .31f + lean, .3f)], .056f, 5, 1);
        foreach (int side in LeftAndRight) b.Slab(chrome.Tint(.85f), side * .38f, .235f, -.04f, .07f, .16f, .1f);
    }

    void Plate(float y, float z)
    {
        b.Slab(Hollow, 0, y, z + .012f, .48f, .13f, .02f);
        b.Patch(Ivory.Tint(1.2f), 0, y + .015f, z - .014f, .44f, .1f);
        // Two digits for any kind from zero on: kind 3 gives 111 % 90 + 10 = 31.
        if (!isPlain && !isShut) b.Words(Petrol.Tint(.5f), $"{kind * 37 % 90 + 10} RY", 0, y + .065f, z - .022f, .075f);
    }

    // A lamp in its bowl, or the hole that it has left, from which its bulb hangs by two wires.
    void Lamp(float x, float y, float z, float radius, Paint glass, bool isBroken = false)
    {
        int sides = isShut ? 7 : radius < .1f ? 10 : 13;
        if (isPlain)
        {
            b.Spot(isBroken ? Hollow : glass, x, y, z - .02f, radius, 8);
            return;
        }
        // The bowl runs from .2 behind the face to a chrome ring and a dark inner rim, on which
        // the lens or the hole is set.
        b.Turned(x, y, z, sides, (radius, .2f, paint), (radius, 0, chrome), (radius * .86f, -.016f, Hollow), (radius * .74f, 0, Hollow));
        if (!isBroken)
        {
            b.Lens(glass, new(x, y, z - .018f), radius * .77f, sides);
            if (radius > .1f) b.Spot(Ivory.Tint(1.5f), x - radius * .22f, y + radius * .28f, z - .028f, radius * .2f, 7);      // the sky in it
            return;
        }
        b.Spot(Hollow.Tint(.5f), x, y, z - .008f, radius * .85f, sides);
        foreach (int side in LeftAndRight)
        {
            b.Paint = side > 0 ? Palette.Yellow : Palette.Orange;
            // The wires start in the hole and meet 1.35 radii below its centre, where the socket
            // and the bulb hang.
            b.Hose([new(x + side * .02f, y, z), new(x + side * .035f, y - radius * .4f, z - .05f), new(x + .01f, y - radius * 1.35f, z - .05f)], .008f, 4, 2);
        }
        b.Slab(chrome, x + .01f, y - radius * 1.35f - .05f, z - .05f, .045f, .05f, .045f);
        b.Slab(glass, x + .01f, y - radius * 1.35f - .1f, z - .05f, .035f, .05f, .035f);
    }

    void Front()
    {
        // Turned so that -z looks along the nose. The frame is given back at each return, as the
        // using lasts for the whole method.
        using var _ = b.Place(Nose, 0, 0, -90);
        Paint glass = Ivory with { Rgb = 0xC4B47C, Gloss = .9f };
        // Kinds 2, 7, 12 and so on. The lamp at +x is out, and the bumper drops by .05 at the same
        // end.
        bool isBroken = kind % 5 == 2;
        Bumper(isBroken ? -.05f : 0);
        if (make == round)
        {
            foreach (int side in LeftAndRight)
            {
                Lamp(side * .66f, .6f, .16f, .135f, glass, isBroken && side > 0);
                // The test for detail stands in the loop's condition, so from afar not one whisker
                // is built.
                for (int slat = 0; slat < 2 && Shows(.03f); slat++)
                    using (b.Place(side * .13f, .385f + slat * .05f, -.012f, 0, 0, side * 12)) b.Slab(chrome, 0, 0, 0, .24f, .025f, .03f);     // whiskers
            }
            b.Spot(chrome, 0, .46f, -.02f, .04f, 8);
            return;
        }
        if (make == fins)
        {
            b.Slab(chrome, 0, .385f, .005f, 1.02f, .2f, .05f);
            // The mouth lies before its chrome frame, and the teeth before the mouth, each about
            // .02 nearer.
            b.Patch(Hollow, 0, .405f, -.038f, .96f, .16f);                                              // a wide mouth
            for (int tooth = -4; tooth <= 4 && Shows(.03f); tooth++) b.Patch(chrome, tooth * .105f, .405f, -.056f, .035f, .16f);
            foreach (int side in LeftAndRight) Lamp(side * .65f, .52f, -.02f, .12f, glass, isBroken && side > 0);
            return;
        }
        b.Slab(chrome, 0, .36f, .005f, .5f, .34f, .05f);
        b.Patch(Hollow, 0, .385f, -.038f, .44f, .29f);                                                  // a tall grille
        for (int bar = 0; bar < 4 && Shows(.03f); bar++) b.Patch(chrome, 0, .41f + bar * .065f, -.056f, .44f, .028f);
        foreach (int side in LeftAndRight) Lamp(side * .62f, .6f, .12f, .12f, glass, isBroken && side > 0);
    }

    void Rear()
    {
        // The opposite turn to Front, so that lamps, plate and bumper are written facing -z here
        // too.
        using var _ = b.Place(-Nose, 0, 0, 90);
        Paint glass = Palette.Orange.Tint(.95f) with { Gloss = .8f };
        Bumper(.03f);
        // The round one has a lower tail, so its plate hangs .06 lower.
        Plate(make == round ? .36f : .42f, -.012f);
        foreach (int side in LeftAndRight)
        {
            if (make == round) Lamp(side * .68f, .56f, .16f, .075f, glass);
            else if (make == fins) Lamp(side * .7f, .66f, -.015f, .085f, glass);
            else b.Slab(glass, side * .69f, .44f, 0, .1f, .2f, .05f);
        }
        if (isPlain) return;
        b.Slab(chrome, 0, .56f, -.01f, .2f, .04f, .04f);                                           // the boot's handle
        // The round one gets no joint, as the straight lines below would not lie on its sloping
        // tail.
        if (make == round) return;
        b.Patch(paint.Tint(.3f), 0, .385f, -.009f, 1.16f, .018f);                                   // its joint
        foreach (int side in LeftAndRight) b.Patch(paint.Tint(.3f), side * .57f, .4f, -.009f, .018f, .26f);
    }
}
