/*
 * Builds one district's wall as a row of bays, 7 m from pier to pier, with a gate in place of one.
 * A WallBay pairs two delegates, one for the wall's top and one for its front; District.Rampart
 * lists them from -x to +x, and the public methods of CampWall fit their signatures. Build draws
 * the masonry and the gate, then goes from bay to bay and moves the builder's origin before each
 * call, so that a bay knows only its own place. One seeded Random passes through it all in a fixed
 * order: the same district gets the same wall, and an added draw alters whatever comes after it.
 */
using System;
using System.Numerics;

namespace Art;

/// A part of the old fort's wall from pier to pier: what stands on it, and what people see who walk past.
sealed record WallBay(WallBay.OnTop Top, WallBay.OnFace Face)
{
    /// <summary>
    /// Called with the origin on the wall's upper edge, at the middle of the bay and of the wall's
    /// thickness, so its front is at z = -thick / 2. The Random is that of the whole wall, not of
    /// the bay.
    /// </summary>
    public delegate void OnTop(MeshBuilder b, District district, Paint wall, float thick, Random chance);

    /// <param name="number">Of the bay: no two have the same bricks or windows.</param>
    public delegate void OnFace(MeshBuilder b, District district, Paint wall, int number);
}

/// The old fort's wall, 2.8 m high for whoever stands before it. Each district has its own gate in it,
/// and has mended, raised or lost the rest in its own way.
static class CampWall
{
    /// <summary>
    /// Bay is the distance between the middles of two piers. Inner is what a bay's top may fill: it
    /// leaves .45 m at either end, about half of a pier's shaft, which is 1 m wide.
    /// </summary>
    const float Bay = 7, Inner = 6.1f;

    /// <summary>
    /// The dark one is painted flat where a hole should seem deep, as in the slits of HighWall, so
    /// that nothing need be cut out of the wall.
    /// </summary>
    static readonly Paint bricks = new(0xB87850, .05f, Grain.Brick, .9f), clay = new(0xB4744C, .05f, Grain.Stone, .5f), shade = new(0x4A342C, .05f);

    /// <summary>
    /// A mark that draws nothing, so Build can call its Face and Top like those of any bay. Records
    /// compare by their members, here two delegates: a bay made elsewhere with empty lambdas of its
    /// own would not be taken for the gate.
    /// </summary>
    public static readonly WallBay Gate = new((_, _, _, _, _) => { }, (_, _, _, _) => { });

    /// Along x. Its people live on the side that looks to -z.
    public static void Build(MeshBuilder b, District district, Vector3 size)
    {
        var bays = district.Rampart;
        var wall = district.Rendered;
        var chance = new Random(district.Seed + 3);
        // Bay i has its middle at (i - 2.5) * 7, which centres a row of six: a gate at index 2
        // stands at x = -3.5. Rampart has to contain Gate, for IndexOf would otherwise give -1 and
        // put the opening at -24.5, beyond the first bay.
        float left = -size.X / 2, right = -left, front = -size.Z / 2, gate = (Array.IndexOf(bays, Gate) - 2.5f) * Bay;
        // Two stretches of wall, which leave CampGate.Half free on either side of the gate's
        // middle for CampGate.Build to fill.
        foreach (var (from, to) in (ReadOnlySpan<(float, float)>)[(left, gate - CampGate.Half), (gate + CampGate.Half, right)])
        {
            float middle = (from + to) / 2, wide = to - from;
            b.Paint = wall;
            b.Block(middle, 0, 0, wide, size.Y, size.Z, .05f);
            b.Slab(district.Wall.Tint(1.08f), middle, size.Y - .2f, 0, wide, .22f, size.Z + .16f);      // coping
            b.Plinth(CampGround.Slate.Tint(.86f), from, to, front, .5f, chance);
            CampCarpets.Drift(b, from + .3f, to - .3f, front - .06f, district.Seed);
        }
        using (b.Place(gate, 0, front)) CampGate.Build(b, district, size.Y);
        for (int i = 0; i <= bays.Length; i++)
        {
            // There is one pier more than there are bays, so the loop runs once past the last bay
            // and stops after its pier. Six bays have piers from -21 to 21.
            float x = (i - 3) * Bay;
            // No pier where the gate's bay begins or ends: with the gate at -3.5 those at -7 and 0
            // are left out. The .1 allows for rounding.
            if (MathF.Abs(MathF.Abs(x - gate) - Bay / 2) > .1f)
            {
                Pier(b, district, wall, x, size.Y, size.Z, chance);
                // It narrows upwards, and what hangs on it leans back with it.
                using (b.Place(x, 1.24f, -size.Z / 2 - .194f, 0, 1.2f)) district.OnPier(b, i);
            }
            if (i == bays.Length) break;
            // A face has its origin at the foot of the wall's front, so z = 0 is the plaster and
            // whatever stands out of it has a negative z. The top gets the wall's upper edge
            // instead, in the middle of its thickness.
            using (b.Place(x + Bay / 2, 0, front)) bays[i].Face(b, district, wall, i);
            if (bays[i] != Gate) using (b.Place(x + Bay / 2, 0, front)) district.AlongWall(b, i);
            using (b.Place(x + Bay / 2, size.Y, 0)) bays[i].Top(b, district, wall, size.Z, chance);
        }
        // Beyond the outer bays, each row fills the wall from 3.8 m to .2 m before its end. With
        // six bays reaching 21 m from the middle, a wall shorter than 49.6 m would have these
        // among the last bay's own top.
        foreach (int end in LeftAndRight)
            using (b.Place(end * (right - 2), size.Y, 0)) Merlons(b, wall, 3.6f, size.Z, chance);
    }

    // It leans against the wall on a broad foot, and bears a cap.
    static void Pier(MeshBuilder b, District district, Paint wall, float x, float high, float thick, Random chance)
    {
        // Drawn before any test for detail, so that a pier takes the same from the Random, and has
        // the same height, near and far.
        float top = high + chance.Between(.7f, 2);
        b.Paint = CampGround.Slate.Tint(.8f);
        // Foot, painted part and shaft each start a little inside the one below, at .5 within .56
        // and at 1.1 within 1.13, so that no gap shows between them. Each is also narrower and
        // less deep than the last.
        b.Block(x, 0, 0, 1.34f, .56f, thick + .62f, 0, .94f, .92f);
        b.Upright(district.Dado.Tint(.8f), x, .5f, 0, 1.14f, .63f, thick + .46f);
        b.Chunk(wall.Tint(1.1f), x, 1.1f, 0, 1, top - 1.1f, thick + .36f, .88f, .88f);
        if (!b.Coarse) b.Slab(district.Wall.Tint(1.1f), x, 1.12f, 0, 1.16f, .09f, thick + .48f);
        if (!b.Distant) b.Slab(district.Wall.Tint(1.1f), x, top, 0, 1.06f, .16f, thick + .44f);
    }

    public static void OldBricks(MeshBuilder b, District district, Paint wall, int number)
    {
        Foot(b, district);
        // Even bays show bare bricks, odd ones two air bricks with their middles at x = -1.22 and
        // .02.
        if (number % 2 == 0) b.BareBricks(wall, bricks, -.6f, 1.85f, 0, 1.5f, number + district.Seed);
        else foreach (int side in LeftAndRight) b.AirBrick(wall.Tint(1.14f), clay, shade, side * .62f - .6f, 1.9f, 0, .78f, .78f);
        b.Shutters(wall.Tint(1.14f), district.Wood, 1.9f, 1.42f, 0, .8f, .9f);
        b.Crack(wall, -2.2f, 2.55f, 0, 1.3f, number + district.Seed);
    }

    /// What somebody painted on it: the desert at sunset, with his people's sign for a sun. Beside it a pipe brings water down to a tap, a buttress props the
    /// old stones, and there is some shade over a window.
    public static void Mural(MeshBuilder b, District district, Paint wall, int number)
    {
        // The picture is a pile of flat layers, each nearer to the onlooker than the last, or they
        // would flicker through one another: frame at -.018, sky at -.03, sun from -.042, dunes
        // from -.066 to -.09, palms from -.102 to -.13, and the figures at -.14. A new layer needs
        // a depth of its own between these.
        const float left = -2.36f, right = .96f, low = 1.14f, high = 2.4f, middle = (left + right) / 2, wide = right - left, z = -.03f;
        Foot(b, district);
        Paint sky = district.Dado.Towards(new(0x4C8CA0), .6f) with { Grain = Grain.Plaster },
            glow = new(0xE8B070, .05f, Grain.Plaster, .4f), sand = new(0xC07848, .05f, Grain.Plaster, .4f);
        b.Patch(district.Wall.Tint(1.1f), middle, low - .07f, z + .012f, wide + .14f, high - low + .14f);
        b.Blend(-Vector3.UnitZ, (new(left, low, z), glow), (new(right, low, z), glow), (new(right, high, z), sky), (new(left, high, z), sky));
        using (b.Place(middle + .5f, 1.9f, z - .012f)) district.Sun(b);
        for (int dune = 0; dune < 3; dune++)            // each before the last, and darker
        {
            // The crests lie at .3, .57 and .84 of the width, and the tops at 1.72, 1.55 and 1.38.
            // The left end is .2 below the top, so the third still ends at 1.18, just over the
            // picture's lower edge; a fourth would drop to 1.01, out of the picture.
            float top = 1.72f - dune * .17f, crest = left + wide * (.3f + dune * .27f % .6f);
            b.Decal(sand.Tint(1.12f - dune * .2f), z - .036f - dune * .012f, [new(left, low), new(right, low), new(right, top - .16f), new((crest + right) / 2, top - .14f),
                new(crest, top), new((left + crest) / 2, top - .16f), new(left, top - .2f)]);
        }
        // Each has five leaves that fan out from the trunk's tip, from -94 to 94 degrees in steps
        // of 47, each .004 nearer than the one before because they cross at the root.
        foreach (var (x, tall) in (ReadOnlySpan<(float, float)>)[(left + .46f, .86f), (left + .8f, .62f)])           // palms
        {
            Paint trunk = sand.Tint(.4f), crown = district.Dado.Tint(.62f);
            b.Decal(trunk, z - .072f, [new(x - .035f, low + .1f), new(x + .035f, low + .1f), new(x + .1f, low + .1f + tall), new(x + .06f, low + .1f + tall)]);
            for (int leaf = 0; leaf < 5; leaf++)
                using (b.Place(x + .08f, low + .1f + tall, z - .084f - leaf * .004f, 0, 0, leaf * 47 - 94))
                    b.Decal(crown.Tint(.9f + leaf % 2 * .24f), 0, [new(0, 0), new(.05f, .12f), new(.02f, .36f), new(-.05f, .14f)]);
        }
        using (b.Place(middle + .5f, low, z - .11f)) district.OnMural(b);
        b.Crack(wall, left + .1f, 2.6f, 0, .7f, number);
        Buttress(b, district, wall, -2.9f);
        b.Shutters(wall.Tint(1.14f), district.Wood, 2.16f, 1.3f, 0, .74f, .8f);
        Shade(b, district, 2.16f, 1.56f);
        if (b.Distant) return;
        b.Paint = clay;
        // Along at 2.535, over the frame, which ends at 2.47, and then down beside the picture's
        // right edge at .96.
        b.Bar(new(-2.55f, 2.535f, -.07f), new(1.3f, 2.535f, -.07f), .045f, sides: 7);
        b.Bar(new(1.27f, 2.56f, -.07f), new(1.27f, .72f, -.07f), .045f, sides: 7);
        foreach (float x in (ReadOnlySpan<float>)[-2.2f, -.7f, .8f]) b.Slab(clay.Tint(.7f), x, 2.48f, -.06f, .07f, .105f, .13f);
        b.Slab(Palette.SteelDark, 1.27f, .7f, -.12f, .06f, .06f, .2f);                                              // its tap
        b.Washed(district.Dado.Tint(.94f), 1.27f, .7f, -.026f, .3f, .4f);
    }

    // It leans against the wall, so that it is in nobody's way.
    static void Buttress(MeshBuilder b, District district, Paint wall, float x)
    {
        const float wide = .62f, deep = .2f, high = 2.5f;
        for (int step = 0; step < 3; step++)
        {
            // Three steps at 0, .83 and 1.67, which stand out by .2, .145 and .09. Half of the
            // reach as z keeps every back flush with the wall while the front recedes.
            float y = step * high / 3, reach = deep - step * .055f;
            b.Slab(wall.Tint(1.12f - step * .03f), x, y, -reach / 2, wide - step * .05f, high / 3, reach);
            b.Slab(district.Wall.Tint(1.06f), x, y + high / 3 - .055f, -reach / 2 - .01f, wide - step * .05f + .06f, .07f, reach + .02f);
        }
    }

    // Striped cloth on two short poles, above all heads.
    static void Shade(MeshBuilder b, District district, float x, float wide)
    {
        const int stripes = 5;
        const float high = 2.74f, low = 2.44f, reach = .95f;
        float step = wide / stripes;
        for (int i = 0; i < stripes; i++)
        {
            Vector3 top = new(x + i * step - wide / 2, high, 0), edge = top with { Y = low, Z = -reach }, along = new(step, 0, 0);
            b.Paint = district.Stripe(i);
            b.Flat(Vector3.UnitY, top, top + along, edge + along, edge);
            // The underside is a quad of its own, .02 lower and facing down, and darker because it
            // lies in shade.
            b.Paint = district.Stripe(i).Tint(.6f);
            b.Flat(-Vector3.UnitY, top - Vector3.UnitY * .02f, top + along - Vector3.UnitY * .02f, edge + along - Vector3.UnitY * .02f, edge - Vector3.UnitY * .02f);
            b.Patch(district.Stripe(i).Tint(1.06f), edge.X + step / 2, low - .15f + i % 2 * .02f, -reach, step, .15f);
        }
        foreach (int side in LeftAndRight) CampHouses.Stay(b, district, new(x + side * (wide / 2 - .05f), 1.9f, 0), new(x + side * (wide / 2 - .05f), low, .05f - reach), .03f);
    }

    public static void Banners(MeshBuilder b, District district, Paint wall, int number)
    {
        Foot(b, district);
        b.AirBrick(wall.Tint(1.14f), clay, shade, 0, 1.8f, 0, .96f, .96f);
        foreach (int side in LeftAndRight)
        {
            b.Slab(district.Wood, side * 1.6f, 2.42f, -.08f, 1.3f, .07f, .07f);                 // pole
            using (b.Place(side * 1.6f, 2.44f, -.05f)) b.Drape(district.Cloth, district.OtherCloth, 1.1f, 1.66f, 3, .07f);
            using (b.Place(side * 1.6f, 1.7f, -.135f, scale: .9f)) district.Emblem(b, district.OtherCloth);
        }
        Pergola(b, district);
    }

    // Beams over all heads, with laths on them: the sun draws their stripes down the wall.
    static void Pergola(MeshBuilder b, District district)
    {
        const float high = 2.72f, reach = 1.15f;
        // From afar every other beam is left out: those at -2.7, 0 and 2.7 remain. Near by, the
        // same three have a stay, and the two between them have none.
        for (int i = -2; i <= 2; i += b.Distant ? 2 : 1)
        {
            // Its middle is moved by .05 so that the beam starts inside the wall and ends at z =
            // -1.1.
            b.Slab(district.Wood.Tint(.92f), i * 1.35f, high, .05f - reach / 2, .13f, .15f, reach);
            if (!b.Distant && i % 2 == 0) CampHouses.Stay(b, district, new(i * 1.35f, 2.1f, 0), new(i * 1.35f, high, .3f - reach), .04f);
        }
        for (int lath = 0; lath < 4; lath++) b.Slab(district.Wood.Tint(1.1f + lath % 2 * .1f), lath % 2 * .1f, high + .15f, -.22f - lath * .28f, 6.1f, .05f, .12f);
    }

    /// Two, over a bench with jars.
    public static void Windows(MeshBuilder b, District district, Paint wall, int number)
    {
        Foot(b, district);
        CampHouses.Display(b, district, 1.2f);
        // A side is -1 or 1, so bay 2 hands 2 and 4 to its two openings and they do not get the
        // same number.
        foreach (int side in LeftAndRight)
        {
            b.Arch(wall.Tint(1.14f), side * 1.4f, .4f, -.04f, 1.9f, 2.08f);                     // frame
            CampHouses.Opening(b, district, wall.Tint(.74f), side * 1.4f, .5f, -.06f, 1.5f, 1.8f, number + side + 1);
        }
    }

    // Broad flames in two tones, row above row, none of them over another: they lie in one plane.
    public static void Camouflage(MeshBuilder b, (Paint Dark, Paint Pale) tones, float middle, float wide, float low, float high, float face)
    {
        int corners = b.Coarse ? 8 : 14;
        // Whole flames only, and at least one; pitch and tall then stretch them to fill the field.
        // Under Foot it is 6 m by 1.46 m, which gives 4 across in 3 rows, each 1.5 m wide and .49
        // m high.
        int rows = Math.Max(1, (int)MathF.Round((high - low) / .5f)), across = Math.Max(1, (int)MathF.Round(wide / 1.5f));
        float pitch = wide / across, tall = (high - low) / rows;
        // Taken once and filled anew for each flame: inside the loops, stackalloc would use up
        // more of the stack with every turn until the method returns.
        Span<Vector2> outline = stackalloc Vector2[corners];
        for (int row = 0; row < rows; row++)
            for (int i = 0; i < across - row % 2; i++)
            {
                // Odd rows are shifted by half a pitch and have one flame less, so that they stay
                // within the field: at 4 across, row 0 has its hearts at -2.25, -.75, .75 and
                // 2.25, row 1 at -1.5, 0 and 1.5. Where only one fits across, odd rows stay empty.
                Vector2 heart = new(middle + (i + .5f + row % 2 * .5f) * pitch - wide / 2, low + (row + .5f) * tall);
                // Gives each flame another outline without a draw from the Random, which therefore
                // yields the same to all that follows, with flames or without.
                float first = row * 2.3f + i * 1.9f + middle;
                for (int corner = 0; corner < corners; corner++)
                {
                    // Between .59 and 1.05 of half a cell. Whole multiples of the turn close the
                    // outline where it began; greater swings would push neighbours into each
                    // other.
                    float turn = corner * MathF.Tau / corners, reach = .82f + .13f * MathF.Sin(turn * 3 + first) + .1f * MathF.Sin(turn * 5 + first * 2);
                    var (sin, cos) = MathF.SinCos(turn);
                    // The last term slants the flame: its upper part moves towards +x, its lower
                    // part back.
                    outline[corner] = heart + new Vector2(cos * pitch, sin * tall) * (reach / 2) + new Vector2(sin * .14f * pitch, 0);
                }
                b.Decal((row + i) % 2 == 0 ? tones.Dark : tones.Pale, face, outline);
            }
    }

    // Painted, as that of the houses is.
    static void Foot(MeshBuilder b, District district)
    {
        // The paint goes .15 m past the bay at either end, so that no bare strip is left between
        // two neighbours.
        const float low = .3f, top = 1.04f, half = Bay / 2 + .15f, face = -.02f, dusty = 1.9f;
        Paint foot = district.Dado.Tint(.62f), paint = district.Dado.Tint(.94f), wall = district.Rendered;
        b.Blend(-Vector3.UnitZ, (new(-half, low, face), foot), (new(half, low, face), foot), (new(half, top, face), paint), (new(-half, top, face), paint));
        if (district.Camouflage is { } tones && !b.Distant) Camouflage(b, tones, 0, Bay - 1, top + .08f, 2.58f, -.004f);
        if (b.Coarse) return;
        b.Patch(district.Wall.Tint(1.04f), 0, top, face - .0045f, Bay, .05f);
        // Stains lie at -.004, the same plane as the flames, so a wall has one or the other.
        if (district.Camouflage == null) b.Stained(wall.Tint(.96f), wall, wall.Tint(.76f), 0, dusty, -.004f, Bay - 1, 2.6f - dusty, 4, district.Seed + 2);
    }

    /// Windows under striped cloth, which is stretched out above all heads: traders sit in its shade.
    public static void Awning(MeshBuilder b, District district, Paint wall, int number)
    {
        Windows(b, district, wall, number);
        const int stripes = 7;
        const float wide = 5.4f, high = 3.16f, low = 2.56f, reach = 2.1f, step = wide / stripes;
        for (int i = 0; i < stripes; i++)
        {
            float left = i * step - wide / 2;
            Vector3 top = new(left, high, .1f), edge = new(left, low, -reach), along = new(step, 0, 0);
            b.Paint = district.Stripe(i);
            b.Flat(Vector3.UnitY, top, top + along, edge + along, edge);
            // Takes its colour from the stripe set just above. The hem hangs .13 m at the corners
            // of a stripe and .22 m in its middle, which makes a row of points.
            b.Decal(b.Paint.Tint(1.06f), -reach,
                [new(left, low), new(left, low - .13f), new(left + step / 2, low - .22f), new(left + step, low - .13f), new(left + step, low)]);
        }
        // From beneath, one quad in a single dark tone does for all seven stripes. It lies .03
        // lower than the cloth, so that the two do not meet.
        b.Paint = district.OtherCloth.Tint(.72f);
        b.Flat(-Vector3.UnitY, new(-wide / 2, high - .03f, .1f), new(wide / 2, high - .03f, .1f),
            new(wide / 2, low - .03f, -reach), new(-wide / 2, low - .03f, -reach));
        // On the sand below it lies a carpet.
        using (b.Place(.5f, 0, -2.1f, 96)) CampCarpets.Carpet(b, district, 1.6f, 2.8f, district.Seed);
        foreach (int side in LeftAndRight)
            CampHouses.Stay(b, district, new(side * (wide / 2 - .06f), 1.9f, 0), new(side * (wide / 2 - .06f), low - .04f, .08f - reach), .04f);
    }

    public static void HighWall(MeshBuilder b, District district, Paint wall, float thick, Random chance)
    {
        const float high = 1.3f;
        // One of its corners has come down.
        const float left = -Inner / 2, right = Inner / 2, whole = 1.1f;
        // Seen from the front: full height up to x = 1.1, then down in steps to .34 at the right
        // end.
        b.Profile(wall.Tint(1.05f), thick, [new(left, 0), new(left, high), new(whole, high), new(whole + .3f, .92f), new(whole + .8f, .84f), new(whole + 1, .46f),
            new(right, .34f), new(right, 0)]);
        // Thinner than the plaster by .08 on either face, so it is hidden where the wall is whole,
        // being lower there. Past the break it is higher, for instance 1.1 where the plaster has
        // sunk to about .9, and so the bricks show.
        if (!b.Distant) b.Profile(bricks.Tint(.94f), thick - .16f,
            [new(left + .1f, 0), new(left + .1f, high - .1f), new(whole + .06f, high - .02f), new(whole + .42f, 1.1f), new(whole + .86f, 1.02f),
            new(whole + 1.12f, .62f), new(right - .1f, .5f), new(right - .1f, 0)]);
        // Coping, flames, slits and merlons keep to the part that still stands, 4.15 m wide around
        // x = -.975, not to the middle of the bay.
        float middle = (left + whole) / 2, wide = whole - left;
        b.Slab(district.Wall.Tint(1.08f), middle, high, 0, wide + .1f, .16f, thick + .16f);
        if (district.Camouflage is { } tones && !b.Distant) Camouflage(b, tones, middle, wide - .1f, .04f, high - .04f, -thick / 2 - .004f);
        foreach (int side in LeftAndRight)                                                          // slits
        {
            b.Patch(district.Wall.Tint(1.04f), middle + side * 1.1f, .24f, -thick / 2 - .012f, .44f, .84f);
            b.Patch(shade, middle + side * 1.1f, .32f, -thick / 2 - .028f, .2f, .68f);
        }
        using (b.Place(middle, high + .14f, 0)) Merlons(b, wall, wide, thick, chance);
    }

    /// Torn down to its bricks, which stand out of the plaster.
    public static void Breach(MeshBuilder b, District district, Paint wall, float thick, Random chance)
    {
        ReadOnlySpan<Vector2> torn = [new(-3.05f, 0), new(-3.05f, 1.7f), new(-2.4f, 1.6f), new(-2.1f, 1.05f), new(-1.3f, .95f),
            new(-1, .4f), new(-.1f, .26f), new(.7f, .3f), new(1, .62f), new(1.7f, .66f), new(2, 1.2f), new(3.05f, 1.3f), new(3.05f, 0)];
        Span<Vector2> bare = stackalloc Vector2[torn.Length];
        // Corners on the ground stay there. The others rise by .2 and shift by .05 to one side or
        // the other in turn, so that the bricks do not merely repeat the edge: (-2.4, 1.6) becomes
        // (-2.45, 1.8).
        for (int i = 0; i < torn.Length; i++) bare[i] = torn[i].Y > 0 ? torn[i] + new Vector2(i % 2 * .1f - .05f, .2f) : torn[i];
        b.Profile(wall.Tint(1.05f), thick, torn);
        if (district.Camouflage is { } tones && !b.Distant)
        {
            // Only the stumps at both ends are high enough to paint. This field makes two rows of
            // one flame, and as the odd row stays empty, a single one is drawn low down, at y =
            // .3.
            Camouflage(b, tones, -2.1f, 1.8f, .1f, .9f, -thick / 2 - .004f);
            Camouflage(b, tones, 2.1f, 1.8f, .06f, .6f, -thick / 2 - .004f);
        }
        b.Profile(bricks.Tint(.94f), thick - .2f, bare);
    }

    public static void Creepers(MeshBuilder b, District district, Paint wall, float thick, Random chance)
    {
        Merlons(b, district, wall, thick, chance);
        using (b.Place(0, -.06f, 0)) CampHouses.Creeper(b, district, new(Inner, 0, thick + .16f), district.Seed);
    }

    /// <summary>
    /// Fits the general one to WallBay.OnTop, over the whole width that a bay has to give.
    /// </summary>
    public static void Merlons(MeshBuilder b, District district, Paint wall, float thick, Random chance) => Merlons(b, wall, Inner, thick, chance);

    // Time has taken one or the other.
    static void Merlons(MeshBuilder b, Paint wall, float wide, float thick, Random chance)
    {
        // Rounded down, then spread evenly: 6.1 m gets 4, the 3.6 m at the wall's ends get 2, at
        // -.9 and .9. Less than 1.3 m gets none. Each takes two draws, its tint and then a chance
        // of one in four to be a stump of .2.
        int count = (int)(wide / 1.3f);
        for (int i = 0; i < count; i++)
            b.Slab(wall.Tint(chance.Between(.98f, 1.08f)), ((i + .5f) / count - .5f) * wide, 0, 0, .76f, chance.Next(4) == 0 ? .2f : .6f, thick);
    }

    /// Somebody's cool place above the street: striped cloth on posts, and a rail.
    public static void Terrace(MeshBuilder b, District district, Paint wall, float thick, Random chance)
    {
        const int stripes = 7;
        const float high = 1.9f, low = 1.62f, reach = .95f, step = (Inner + .3f) / stripes;
        for (int i = 0; i < stripes; i++)
        {
            Vector3 back = new((i - stripes / 2f) * step, high, reach), edge = back with { Y = low, Z = -reach }, along = new(step, 0, 0);
            b.Paint = district.Stripe(i);
            b.Flat(Vector3.UnitY, back, back + along, edge + along, edge);
            b.Patch(b.Paint.Tint(1.06f), edge.X + step / 2, low - .2f, -reach, step, .2f);
        }
        b.Paint = district.Stripe(1).Tint(.62f);
        float half = stripes * step / 2;
        b.Flat(-Vector3.UnitY, new(-half, high - .03f, reach), new(half, high - .03f, reach),
            new(half, low - .03f, -reach), new(-half, low - .03f, -reach));
        // Up to 1.72, the height that the sloping cloth has at z = -.27, between its front edge at
        // 1.62 and its back at 1.9.
        for (int i = -1; i <= 1; i++) b.Upright(district.Wood, i * (Inner / 2 - .3f), 0, -thick / 2 + .1f, .13f, low + .1f, .13f);
        b.Slab(district.Wood.Tint(1.1f), 0, .62f, -thick / 2 + .08f, Inner - .5f, .1f, .08f);
        // Outside the wall's front and lower than the rail, with its stripe another .014 further
        // out.
        b.Patch(district.Cloth, -1.2f, .06f, -thick / 2 - .02f, 1.3f, .62f);                                             // a carpet hung out to air
        b.Patch(district.OtherCloth, -1.2f, .16f, -thick / 2 - .034f, 1.06f, .08f);
    }
}
