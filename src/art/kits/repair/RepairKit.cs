/*
 * Holds the repair yard's shared paints, links shape names to the builders that make them, and
 * adds wheel, lamp and lathe helpers to MeshBuilder. Register fills the Shapes table with lambdas,
 * so no geometry is made until one of them is invoked with a builder and its options. RoadWheel
 * and Headlamp are stacked from Turned bands, flat spots and decals set a few thousandths apart in
 * z, with less detail when the builder is Distant or Coarse. Smaller z is nearer the viewer
 * throughout, so the sign of each offset decides what covers what.
 */
using System;
using System.Numerics;

using static Art.Footing;

namespace Art;

/// The repair yard: faded car paints on pale concrete. None of them is red, which is the enemy's.
static class RepairKit
{
    /// <summary>
    /// Static fields initialise in textual order, so Mint must stay ahead of the paints copied from
    /// it, carPaints included. Those copies take over its roughness of .4 and whatever else they
    /// don't override, so a change to Mint reaches them all.
    /// </summary>
    public static readonly Paint
        Mint = Palette.Teal with { Rgb = 0x7C9890, Rough = .4f },
        Sky = Mint with { Rgb = 0x5C84A4 },
        Butter = Mint with { Rgb = 0xC8A458 },
        Ivory = Mint with { Rgb = 0xC8C4B4 },
        Primer = Mint with { Rgb = 0xA4B068 },
        Zinc = Mint with { Rgb = 0x909898 },
        Petrol = Mint with { Rgb = 0x44606C },
        Clay = Mint with { Rgb = 0xA87C58 },
        Rust = Palette.Concrete with { Rgb = 0x9C7854, Rough = .45f },
        Tread = Palette.Rubber with { Rgb = 0x34363A },
        Hollow = Palette.Rubber with { Rgb = 0x2C343C },
        Pane = new(0x3C5C70, .9f);

    // The yard has two strong colours, the aircraft's blue and yellow. Between them stand cars that have faded.
    static readonly Paint[] carPaints =
        [Mint with { Rgb = 0x5C7470 }, Mint with { Rgb = 0xC88C28 }, Mint with { Rgb = 0x305E90 }, Mint with { Rgb = 0x86705C },
            Mint with { Rgb = 0xB8AE98 }, Mint with { Rgb = 0x40566A }, Mint with { Rgb = 0x788488 }];

    /// Neighbouring numbers give paints that differ well.
    public static Paint CarPaint(int number) => carPaints[number % carPaints.Length];

    public static void Register()
    {
        Shapes.Add("Repair/Aircraft", (b, o) => RepairAircraft.Build(b));
        // Only Y of the size is passed on, so the zeros for X and Z have no effect. The other
        // entries ending in .Y work alike.
        Shapes.Add("Repair/LooseEngine", (b, o) => RepairAircraft.LooseEngine(b, o.SizeOr(0, 10, 0).Y));
        Shapes.Add("Repair/Jack", Standing((b, o) => RepairStock.Jack(b, o.SizeOr(0, 3, 0).Y, o.Mark)));
        Shapes.Add("Repair/Bus", Standing((b, o) => RepairVehicles.Bus(b, o.PaintOr(Mint), o.Mark)));
        Shapes.Add("Repair/Lorry", Standing((b, o) => RepairVehicles.Lorry(b, o.PaintOr(Sky), o.Mark)));
        Shapes.Add("Repair/Tanker", Standing((b, o) => RepairVehicles.Tanker(b, o.PaintOr(Butter), o.Mark)));
        // The fallback is mixed here because no paint of this kit is olive.
        Shapes.Add("Repair/Tank", (b, o) => RepairVehicles.Tank(b, o.PaintOr(Palette.Olive with { Rgb = 0x48553C }), o.Mark));
        Shapes.Add("Repair/Van", Standing((b, o) => RepairVehicles.Van(b, o.PaintOr(Sky), o.Mark)));
        Shapes.Add("Repair/Wrecks", Standing((b, o) => RepairScrap.Wrecks(b, o.SizeOr(0, 2.4f, 0).Y, o.Seed)));
        Shapes.Add("Repair/Bales", Standing((b, o) => RepairCrushed.Loose(b, o.SizeOr(2, 1.2f, .8f), o.Seed)));
        Shapes.Add("Repair/Crushed", Standing((b, o) => RepairCrushed.Build(b, o.SizeOr(2, 1.2f, .8f), o.Seed)));
        Shapes.Add("Repair/Fuselage", Standing((b, o) => PelicanSister.Length(b, o.SizeOr(2.4f, 2.4f, 1.2f))));
        Shapes.Add("Repair/Nose", Standing((b, o) => PelicanSister.Nose(b, o.SizeOr(4.2f, 2.4f, 1.8f))));
        Shapes.Add("Repair/Engine", Standing((b, o) => PelicanParts.Engine(b)));
        Shapes.Add("Repair/Mail", Standing((b, o) => PelicanParts.Mail(b)));
        Shapes.Add("Repair/AirWheels", Standing((b, o) => PelicanParts.Wheels(b)));
        Shapes.Add("Repair/Propellers", Standing((b, o) => PelicanParts.Propellers(b)));
        Shapes.Add("Repair/Heap", (b, o) => RepairScrap.Heap(b, o.SizeOr(16, 8, 12), o.Seed));
        Shapes.Add("Repair/Catch", (b, o) => RepairScrap.Catch(b, o.SizeOr(0, 5, 0).Y));
        Shapes.Add("Repair/Tyres", Standing((b, o) => RepairStock.Tyres(b)));
        Shapes.Add("Repair/Motor", Standing((b, o) => RepairStock.Motor(b, o.PaintOr(Sky))));
        Shapes.Add("Repair/EngineCase", Standing((b, o) => RepairStock.EngineCase(b)));
        Shapes.Add("Repair/ToolChest", Standing((b, o) => RepairStock.ToolChest(b, o.PaintOr(Petrol))));
        Shapes.Add("Repair/Doors", Standing((b, o) => RepairStock.Doors(b, o.Seed)));
        Shapes.Add("Repair/Parts", Standing((b, o) => RepairStock.Parts(b, o.Seed)));
        Shapes.Add("Repair/Wheels", Standing((b, o) => RepairStock.Wheels(b, o.Seed)));
        Shapes.Add("Repair/Hangar", (b, o) => RepairBuildings.Hangar(b));
        Shapes.Add("Repair/Workshops", (b, o) => RepairBuildings.Workshops(b));
        Shapes.Add("Repair/Fence", (b, o) => RepairBuildings.Fence(b, o.Mark));
        Shapes.Add("Repair/Tower", (b, o) => RepairBuildings.Tower(b));
        Shapes.Add("Repair/WaterTower", (b, o) => RepairBuildings.WaterTower(b));
        Shapes.Add("Repair/TowerCrane", (b, o) => RepairCranes.TowerCrane(b, o.SizeOr(0, 20, 30)));
        Shapes.Add("Repair/ScrapCrane", (b, o) => RepairCranes.ScrapCrane(b, o.SizeOr(0, 16, 14)));
        Shapes.Add("Repair/Airfield", (b, o) => RepairAirfield.Build(b));
        Shapes.Add("Repair/Airship", (b, o) => RepairAirfield.Airship(b));
        Shapes.Add("Repair/Tree", (b, o) => RepairGrounds.Tree(b, o.SizeOr(0, 11, 0).Y, o.Seed));
        Shapes.Add("Repair/Country", (b, o) => RepairGrounds.Country(b));
        // This key starts with Ground/, not Repair/, so a search by the kit's prefix misses it.
        Shapes.Add("Ground/Repair", (b, o) => RepairGrounds.Apron(b));
    }

    extension(MeshBuilder b)
    {
        /// A wheel that shows its rim to -z, by the middle of that side.
        /// <param name="spokes">Of a rim that one sees through; else it is a disc with holes.</param>
        public void RoadWheel(Paint rim, float x, float y, float z, float radius, float width, int spokes = 0)
        {
            // The rim's recess follows the width until it reaches .07: a width of .1 gives .035,
            // and from .2 upwards it stays at .07.
            float deep = MathF.Min(.07f, width * .35f);
            Paint wall = Tread.Tint(1.2f);
            if (b.Distant)
            {
                // Two flat discs stand for the wheel, the rim .012 nearer the viewer so that the
                // tyre doesn't hide it. Width and spokes are ignored here.
                b.Spot(Tread, x, y, z, radius, radius > .45f ? 14 : 10);
                b.Spot(rim, x, y, z - .012f, radius * .6f, 8);
            }
            else if (b.Coarse)
            {
                // The bands are the tread, the tyre's flat face and a shallow cone that sinks to
                // the centre. The cone lies at or behind z, so gaps at z - .01 clear it
                // everywhere.
                b.Turned(x, y, z, radius > .45f ? 12 : 8, (radius, width, Tread), (radius, 0, Tread), (radius * .62f, 0, rim), (0, deep, rim));
                Gaps(z - .01f);
            }
            else
            {
                b.Turned(x, y, z, radius < .4f ? 14 : radius < .48f ? 24 : 44,          // one kneels before the largest
                    (radius, width, Tread), (radius, .035f, Tread), (radius * .95f, .005f, wall),                  // tyre
                    (radius * .64f, 0, rim.Tint(1.15f)), (radius * .57f, deep, rim));                               // rim
                // The last band stops at .57 of the radius and leaves the rim open. This disc
                // closes it, at .58 so that the edges overlap.
                b.Spot(rim, x, y, z + deep, radius * .58f, 16);
                Gaps(z + deep - .008f);
                // Holes are for rims without spokes. They reach from .325 to .495 of the radius,
                // which keeps them between the hub at .25 and the rim's wall at .57.
                for (int hole = 0; hole < 6 && spokes == 0; hole++)
                {
                    var way = Around(hole, 6) * radius * .41f;
                    b.Spot(rim.Tint(.3f), x + way.X, y + way.Y, z + deep - .008f, radius * .085f, 6);
                }
                // The hub rises from the rim's floor, since .3 + .7 of deep is deep, and ends .3
                // of deep behind the tyre's face. The spot then caps its open end.
                b.Turned(x, y, z + deep * .3f, 12, (radius * .25f, deep * .7f, Zinc.Tint(1.2f)), (radius * .2f, 0, Zinc.Tint(1.2f)));        // hub
                b.Spot(Zinc.Tint(1.2f), x, y, z + deep * .3f, radius * .2f, 10);
            }

            // Between the spokes.
            void Gaps(float face)
            {
                // Each gap starts just outside the hub and widens outwards. At radius .5 it runs
                // from .135 to .25 and grows from .07 to .2 wide. Its outer edge spans about 44
                // degrees, so 8 spokes (45 degrees apart) still fit, while 9 make neighbouring
                // gaps overlap. With 0 spokes the loop draws nothing.
                float near = radius * .27f, far = radius * .5f;
                for (int gap = 0; gap < spokes; gap++)
                    using (b.Place(x, y, face, 0, 0, gap * 360f / spokes))
                        b.Decal(Hollow.Tint(.6f), 0, [new(near * -.26f, near), new(near * .26f, near), new(far * .4f, far), new(far * -.4f, far)]);
            }
        }

        /// A round lamp on a face towards -z: glass in a chrome ring, or the hole that it has left.
        public void Headlamp(float x, float y, float face, float radius, bool isBroken)
        {
            // The ring starts .06 behind the face and stands .03 proud of it, then slopes back
            // inwards to .84 of the radius.
            if (!b.Coarse) b.Turned(x, y, face, 14, (radius, .06f, Zinc), (radius, -.03f, Zinc.Tint(1.3f)), (radius * .84f, -.015f, Zinc));
            // The dark disc is slightly wider than the ring's opening, so no slit shows. A coarse
            // lamp that is whole skips it, as the lens covers that area; a coarse broken one
            // consists of this disc alone.
            if (!b.Coarse || isBroken) b.Spot(Hollow.Tint(.8f), x, y, face - .016f, radius * .86f, 14);
            if (isBroken) return;
            // The lens lies .008 in front of the dark disc and is narrower, which leaves a dark
            // line inside the chrome. Coarse lamps have no ring, so their lens is widened to .85
            // to fill the place.
            b.Lens(Ivory with { Rgb = 0xD8CC9C, Gloss = .9f }, new(x, y, face - .024f), radius * (b.Coarse ? .85f : .76f), b.Coarse ? 6 : 14);
            if (b.Coarse) return;
            b.Spot(Ivory.Tint(1.35f), x - radius * .26f, y + radius * .28f, face - .032f, radius * .2f, 7);                   // the sky in it
        }

        /// Curved glass over a reflector, towards -z: bright in its middle, dark at its foot.
        public void Lens(Paint glass, Vector3 middle, float radius, int sides)
        {
            // The order matters: the centre is added before the count is read, so first is the
            // index of the first edge vertex. The modulo below joins the last triangle to that
            // vertex again.
            int heart = Corner(default, 1.12f), first = b.Vertices.Count;
            for (int i = 0; i < sides; i++) Corner(Around(i, sides), .74f + .2f * Around(i, sides).Y);
            for (int i = 0; i < sides; i++) b.Triangle(heart, first + i, first + (i + 1) % sides);

            // Light is stored through the paint set before each vertex: 1.12 at the centre, .94 at
            // the top, .54 at the foot. The disc is flat, and normals leaning outwards by .6 to 1
            // make it shade as a bulge. b.Paint is left at the last tint.
            int Corner(Vector2 way, float light)
            {
                b.Paint = glass.Tint(light);
                return b.Add(middle + new Vector3(way * radius, 0), Vector3.Normalize(new(way * .6f, -1)), default);
            }
        }

        /// What a lathe makes, seen from -z: from its outer edge to its middle, each step with the paint from there on inwards.
        /// A greater depth lies further from the eye.
        public void Turned(float x, float y, float z, int sides, params ReadOnlySpan<(float Radius, float Depth, Paint Paint)> steps)
        {
            using var _ = b.Place(x, y, z);
            // The side count is settled once, from the first radius, so that all bands meet corner
            // to corner. At least one step is needed here, and two before anything is drawn.
            sides = b.SidesOf(sides, steps[0].Radius);
            for (int i = 1; i < steps.Length; i++)
            {
                // A band takes its paint from its outer step, so the paint of the last step is
                // unused.
                var (outer, from, paint) = steps[i - 1];
                var (inner, to, _) = steps[i];
                bool skin = inner == outer && to < from;        // of the thing itself; else a hole's
                b.Paint = paint;
                for (int side = 0; side < sides; side++)
                {
                    // Slope is the band's normal as (outwards, z), at right angles to its profile.
                    // A flat ring has equal depths and gives (0, negative), facing the viewer; a
                    // wall going deeper at one radius gives a negative first part, facing the
                    // axis. Two identical steps would leave no direction to normalise.
                    Vector2 p = Around(side, sides), q = Around(side + 1, sides), slope = new(skin ? 1 : from - to, inner - outer);
                    // Each quad adds its own four vertices, so edges between bands stay crisp
                    // while the shading runs smoothly around. An inner radius of 0 collapses the
                    // quad to a triangle.
                    b.Quad(At(p, outer, from), At(q, outer, from), At(q, inner, to), At(p, inner, to));

                    int At(Vector2 way, float radius, float depth) =>
                        b.Add(new(way * radius, depth), Vector3.Normalize(new(way * slope.X, slope.Y)), way * radius);
                }
            }
        }
    }
}
