/*
 * Adds four large buildings to a MeshBuilder, in the colours of the district passed in. A building
 * is put together around the local origin with its front towards -z, so a smaller z brings a part
 * nearer to the viewer, and flat parts lie a few centimetres apart so that they don't flicker
 * through one another. Place moves, turns or scales what is added until its using ends, so nested
 * blocks work in the coordinates of a tower, an arch or a span. None of the four reaches down to y
 * = 0: their lowest parts begin 1 to 2 m up.
 */
using System;
using System.Collections.Generic;
using System.Numerics;

namespace Art;

/// The one great building of each district.
static class CampGiants
{
    static readonly Paint shade = new(0x4A342C, .05f), gold = Palette.Yellow.Tint(.85f) with { Gloss = .6f };

    /// A great dome over banded walls, between two slender towers: the largest house of the town, so that all others are its neighbours.
    public static void MarketHall(MeshBuilder b, District district)
    {
        // Holds to the end of the method, so the numbers below are smaller than what stands there:
        // the spike on the dome ends at 18.8 here, which becomes 25.2.
        using var _ = b.Place(0, 0, 0, scale: 1.34f);
        const float wide = 15, deep = 9, band = 1.3f;
        const int bands = 7;
        const float top = band * bands;
        // Band 0 is left out, so the wall runs from 1.3 to 9.1.
        for (int i = 1; i < bands; i++) b.Upright(i % 2 == 0 ? district.Wall : district.Wall.Towards(district.Cloth, .42f), 0, i * band, 0, wide, band, deep);
        b.Slab(district.Wall.Tint(1.16f), 0, top, 0, wide + .5f, .5f, deep + .5f);
        using (b.Place(0, 0, -deep / 2))
            for (int i = -1; i <= 1; i++)
            {
                // The top of the pale frame. The dark opening ends half a metre lower, and Gallery
                // gets that same height as its own top: 7.7 in the middle, 6.5 at the sides.
                // Change them together.
                float high = i == 0 ? 8.2f : 7;
                b.Arch(district.Wall.Tint(1.2f), i * 4.3f, 1.5f, -.05f, 3.2f, high - 1.5f);
                b.Arch(shade, i * 4.3f, 1.5f, -.1f, 2.3f, high - 2);
                using (b.Place(i * 4.3f, 0, -.1f)) Gallery(b, district, high - .5f);
            }
        // Each part starts inside the one below, so that no gap shows: the drum at 9.5 in the slab
        // that ends at 9.6, the dome at 11.3 in the ring from 11.1 to 11.4.
        b.Shell(district.Wall.Tint(1.1f), top + .4f, 4.3f, top + 2, 4.3f, 16);
        b.Disc(gold, top + 2, .3f, 4.5f, 16);
        Dome(b, district.Glaze, top + 2.2f, 4.35f, 16);
        foreach (int side in LeftAndRight)
            using (b.Place(side * (wide / 2 + .5f), 0, -deep / 2 + 1))
            {
                b.Shell(district.Wall.Tint(1.06f), 2, 1.15f, 12.4f, 1, 8);
                foreach (float y in (ReadOnlySpan<float>)[9, 12.2f]) b.Disc(district.Wall.Tint(1.2f), y, .4f, 1.45f, 8);
                Dome(b, district.Glaze, 12.6f, 1.1f, 8);
            }
    }

    // What one sees in an arch of the hall, 2.3 m wide: lamplight on the ground floor, a balcony over which carpets hang, and a lattice above.
    static void Gallery(MeshBuilder b, District district, float top)
    {
        const float floor = 4.2f, half = 1.15f;
        Paint warm = new(0x8C5434, .05f, Glow: .1f);
        // The lamplight fades into the paint of the arch behind it, so it has no visible upper
        // edge.
        b.Blend(-Vector3.UnitZ, (new(-half, 1.5f, -.04f), warm), (new(half, 1.5f, -.04f), warm), (new(half, floor, -.04f), shade),
            (new(-half, floor, -.04f), shade));
        foreach (int side in LeftAndRight)
        {
            b.Patch(district.Wood.Tint(.8f), side * half * .36f, floor, -.05f, .1f, top - floor - .34f);
            // It ends at 4.35, within the height of the balcony's edge (4.2 to 4.44) and in front
            // of it, so it seems to hang over.
            b.Patch(side > 0 ? district.Cloth.Tint(1.1f) : district.OtherCloth, side * half * .48f, floor - 1.05f, -.13f, .8f, 1.2f);
            b.Spot(side > 0 ? district.OtherCloth : district.Cloth, side * half * .48f, floor - .5f, -.17f, .24f, 4);
        }
        b.Patch(district.Wood.Tint(.8f), 0, floor + (top - floor) * .55f, -.06f, half * 2, .1f);
        b.Patch(district.Wood.Tint(1.2f), 0, floor, -.1f, half * 2, .24f);
        b.Spot(new(0xFFC880, 0, Glow: .7f), 0, floor - 1.5f, -.09f, .2f, 6);
    }

    /// <summary>
    /// The profile is drawn for a radius of 1 and scaled. It bulges to 1.06 above its foot, so
    /// leave room: 4.35 becomes 4.61, and the hall's roof slab reaches 4.75.
    /// </summary>
    public static void Dome(MeshBuilder b, Paint skin, float y, float radius, int sides)
    {
        b.Paint = skin;
        using (b.Place(0, y, 0, scale: radius))
            b.Loft([new(0, .98f, .98f), new(.28f, 1.06f, 1.06f), new(.62f, .95f, .95f), new(.92f, .68f, .68f), new(1.15f, .34f, .34f), new(1.42f, .04f, .04f)],
                sides, 0, false, false);
        b.Paint = gold;
        // Outside the scaled block, so it multiplies by the radius itself. It starts at 1.3 radii,
        // hidden in the skin that ends at 1.42; the fixed metre keeps it tall enough on a small
        // dome.
        b.Bar(new(0, y + radius * 1.3f, 0), new(0, y + radius * 1.3f + 1 + radius * .2f, 0), radius * .06f, .03f, 5);
    }

    /// Two round towers with red caps, and between them the gate with the only clock.
    public static void Keep(MeshBuilder b, District district)
    {
        const float wide = 9, deep = 5, top = 9.5f;
        Paint wall = district.Wall.Tint(1.04f), roof = district.Cloth with { Grain = Grain.Plaster };
        b.Upright(wall, 0, 2, 0, wide, top - 2, deep);
        b.Slab(wall.Tint(1.14f), 0, top, 0, wide + .3f, .4f, deep + .5f);
        for (int i = 0; i < 5; i++) b.Slab(wall.Tint(1.08f), (i - 2) * 1.7f, top + .4f, -deep / 2 + .1f, .95f, .9f, .6f);
        using (b.Place(0, 6.6f, -deep / 2)) b.Clock(wall.Tint(1.2f), Palette.Cream, shade, 1.9f, 10, 9);
        // At 5.8 from the middle with a radius of 2.3, a tower bites 1 m into the wall, which ends
        // at 4.5.
        foreach (int side in LeftAndRight)
            using (b.Place(side * (wide / 2 + 1.3f), 0, -.8f))
            {
                b.Shell(wall.Tint(.96f), 2, 2.3f, 11, 2.1f, 12);
                b.Shell(wall.Tint(.8f), 10.4f, 2.1f, 11, 2.6f, 12);
                b.Shell(wall.Tint(1.14f), 11, 2.6f, 12.2f, 2.6f, 12);
                b.Shell(roof, 12.2f, 2.95f, 16.4f, .05f, 12);
                // Closes the eaves from below, from the cap's edge inwards to 2.5, just behind the
                // parapet's 2.6.
                b.Shell(roof.Tint(.5f), 12.2f, 2.95f, 12.1f, 2.5f, 12);
                // Turned about the tower's axis, so that each window faces outwards; the outer two
                // sit 1.4 lower.
                for (int i = -1; i <= 1; i++)
                    using (b.Place(0, 0, 0, i * 44)) b.Arch(shade, 0, 7.4f - i * i * 1.4f, -2.3f, .6f, 1.7f);
                b.Upright(Palette.WoodDark, 0, 16, 0, .1f, 2.6f, .1f);
                b.BothSides(face => b.Decal(district.OtherCloth, -.06f, [new(0, 18.5f), new(0, 17.2f), new(face * 1.9f, 17.85f)]));
            }
    }

    /// A half-round hall of ribbed sheet, the camp's sign over its open doors.
    public static void Hangar(MeshBuilder b, District district)
    {
        const float radius = 6.6f, foot = 1.6f, length = 10, bay = 2;
        const int steps = 16;
        for (int i = 0; i < length / bay; i++)
            for (int step = 0; step < steps; step++)
            {
                b.Paint = district.Cloth.Tint(i % 2 == 0 ? 1 : 1.16f) with { Grain = Grain.Plaster };
                Vector3 here = On(step, i * bay), next = On(step + 1, i * bay), far = new(0, 0, bay);
                // The sum of both points, measured from the vault's axis, points straight out
                // through the middle of the panel.
                b.Flat(new(here.X + next.X, here.Y + next.Y - 2 * foot, 0), here, next, next + far, here + far);
            }
        var front = new Vector2[steps + 1];
        for (int step = 0; step <= steps; step++) front[step] = new(On(step, 0).X, On(step, 0).Y);
        b.Decal(district.OtherCloth.Tint(1.02f) with { Grain = Grain.Plaster }, 0, front);
        for (int step = 0; step < steps; step++)       // its rim
        {
            Vector2 middle = new(0, foot), p = front[step], q = front[step + 1];
            b.Decal(district.Dado.Tint(.8f), -.06f, [p, q, Vector2.Lerp(q, middle, .09f), Vector2.Lerp(p, middle, .09f)]);
        }
        // Its gable is of glass, in which the sky stands.
        Paint deep = new(0x2C4A50, .3f), sky = new(0x86B4BC, .3f);
        for (int column = -4; column <= 4; column++)
        {
            // Panes are 1.24 apart and .84 of that wide, which leaves bars between them. Column 1
            // runs from .72 to 1.76, and way mirrors it for column -1; the middle pane spans both
            // sides.
            float inner = MathF.Max(0, MathF.Abs(column) - .42f) * 1.24f, outer = (MathF.Abs(column) + .42f) * 1.24f, way = column < 0 ? -1 : 1, low = 3.1f;
            if (column == 0) inner = -outer;
            for (int row = 0; row < 3; row++, low += 1.6f)
            {
                // Both upper corners are cut to the vault, so outer panes slant: column 4 ends at
                // 4.54 inside and 3.79 outside.
                float highIn = MathF.Min(low + 1.44f, Vault(column == 0 ? outer : inner)), highOut = MathF.Min(low + 1.44f, Vault(outer));
                // Less than .2 is left at the outer edge, and higher rows would have even less.
                if (highOut < low + .2f) break;
                // Adding 4 keeps the remainder from going negative in the left columns.
                Paint dim = deep.Towards(sky, row * .3f + (column + 4) % 3 * .08f), head = deep.Towards(sky, row * .3f + .34f);
                b.Blend(-Vector3.UnitZ, (new(way * inner, low, -.05f), dim), (new(way * outer, low, -.05f), dim), (new(way * outer, highOut, -.05f), head),
                    (new(way * inner, highIn, -.05f), head));
            }
        }
        b.Patch(deep.Tint(.6f), 0, 1, -.08f, 5.6f, 3.6f);
        foreach (int side in LeftAndRight) b.Slab(district.Dado, side * 3.7f, 1, -.3f, 2, 3.6f, .14f);
        b.Spot(district.OtherCloth.Tint(1.1f), 0, 5.75f, -.1f, 1.85f, 24);
        b.Spot(district.Dado.Tint(.84f), 0, 5.75f, -.14f, 1.66f, 24);
        using (b.Place(0, 5.7f, -.18f, scale: 2.7f)) district.Emblem(b, district.OtherCloth.Tint(1.1f));

        // Its radius is about 5.9, inside the rim, which reaches in to 6. Max keeps the root from
        // becoming NaN farther out, which would slip past the check that ends a column.
        static float Vault(float x) => foot + MathF.Sqrt(MathF.Max(0, radius * radius * .8f - x * x));

        static Vector3 On(int step, float z)
        {
            var (sin, cos) = MathF.SinCos(step * MathF.PI / steps);
            return new(cos * radius, foot + sin * radius, z);
        }
    }

    /// It brings the water from the hills on five tall arches.
    public static void Aqueduct(MeshBuilder b, District district)
    {
        const int spans = 5, steps = 8;
        const float span = 8.4f, pier = .95f, spring = 6.2f, top = 11, thick = 1.7f, radius = span / 2 - pier;
        // One closed outline: up and over the outside, then back along the arch from +x to -x. The
        // order matters, or it would cross itself.
        var outline = new List<Vector2> { new(-span / 2, 1), new(-span / 2, top), new(span / 2, top), new(span / 2, 1), new(radius, 1) };
        for (int i = 0; i <= steps; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / steps);
            outline.Add(new(cos * radius, spring + sin * radius));
        }
        outline.Add(new(-radius, 1));
        // A span carries half a pier, .95, at either end; two neighbours make a whole one.
        for (int i = 0; i < spans; i++)
            using (b.Place((i - (spans - 1) / 2f) * span, 0, 0))
            {
                b.Profile(district.Wall.Tint(i % 2 == 0 ? 1 : .96f), thick, [.. outline]);
                b.Slab(district.Wall.Tint(1.12f), -span / 2, spring - .3f, 0, pier * 2 + .4f, .4f, thick + .4f);
                // An odd number puts one stone at the crown. They reach out to 4, short of the
                // span's edge at 4.2, so neighbouring arches don't touch.
                for (int stone = 0; stone < 9; stone++)                                        // the arch's own stones
                {
                    var (sin, cos) = MathF.SinCos((stone + .08f) * MathF.PI / 9);
                    var (nextSin, nextCos) = MathF.SinCos((stone + .92f) * MathF.PI / 9);
                    b.Decal(stone % 2 == 0 ? district.Dado.Tint(1.15f) : district.Wall.Tint(1.15f), -thick / 2 - .04f, [new(cos * radius, spring + sin * radius),
                        new(nextCos * radius, spring + nextSin * radius), new(nextCos * (radius + .75f), spring + nextSin * (radius + .75f)),
                        new(cos * (radius + .75f), spring + sin * (radius + .75f))]);
                }
            }
        b.Slab(district.Dado.Tint(1.1f), 0, top, 0, spans * span + .4f, .5f, thick + .5f);
        b.Slab(district.Wall.Tint(1.15f), 0, top + .5f, 0, spans * span + .2f, .7f, thick + .1f);
    }
}
