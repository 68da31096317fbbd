using System;
using System.Numerics;

namespace Art;

/// The polar station on its shelf of ice: a glacier to the west (-x), the open sea to the east. The wind comes off the glacier.
static class PolarKit
{
    public static readonly Paint
        Snow = new(0xC6D6EA, .04f, Grain.Drift, .18f),       // sand's ripples, but fainter, and some crystals that mirror the sun
        // On roofs and lids: clean where the sky lights it, and blue where it hangs over.
        Lying = Snow.Tint(1.08f), Hanging = Snow.Towards(new(0x3C84B8), .45f),
        White = new(0xD4D6D4, .3f, Grain.Plaster, .15f),
        Alloy = new(0x98A4AC, .45f, Grain.Scratches, .35f),
        Navy = new(0x2C4C78, .3f, Grain.Scratches, .3f),
        Azure = new(0x3C84B8, .3f, Grain.Scratches, .3f),
        Pine = new(0x3C8C7C, .3f, Grain.Scratches, .3f),
        Yolk = new Paint(0xCC9020, .35f, Grain.Scratches, .25f).OverSnow,
        Flame = new(0xE86428, .3f, Grain.Scratches, .25f),
        // Cover is warm, so that it stands out from ice and shade.
        Barn = new(0x8C4430, .15f, Grain.Scratches, .3f),
        Oat = Barn with { Rgb = 0xCCB48C },         // a hut's walls, or red men before them would be lost
        Chest = Barn with { Rgb = 0x2C6468 },       // but for this: a rifle's red and brown are before it
        Amber = new Paint(0xD89430, .3f, Grain.Scratches, .25f).OverSnow,
        Crimson = new(0x80303C, .3f, Grain.Scratches, .3f),
        Glass = new(0x24445C, .9f),
        Sky = new(0x94B0CC, .9f),
        Warm = new(0xFFA850, 0, Glow: .3f),
        Dusk = new(0xA85C2C, 0, Glow: .04f),
        Shade = new(0x5C3424, .2f),
        Leaf = new(0x4C7C3C, .2f),
        Curtain = new(0xF0C890, .1f, Glow: .1f),
        Check = new(0x5C9C88, .1f, Glow: .05f);

    /// The room with the cat. There is one cat.
    public const int Cat = -1;

    public static void Register()
    {
        Shapes.Add("Ground/Snow", (b, o) => PolarGround.Build(b));
        Shapes.Add("Polar/LongBoards", (b, o) => PolarGround.Boards(b, new(-12.3f, -7.4f), new(-8.6f, -9.6f), new(-8.2f, -14.6f)));
        Shapes.Add("Polar/ShortBoards", (b, o) => PolarGround.Boards(b, new(11, -17.2f), new(9.4f, -19), new(6.4f, -19.6f)));
        Shapes.Add("Polar/Skiway", (b, o) => PolarMasts.Skiway(b));
        Shapes.Add("Polar/Glacier", (b, o) => PolarIce.Glacier(b, o.Seed));
        Shapes.Add("Polar/GlacierBehind", (b, o) => PolarIce.GlacierBehind(b, o.Seed));
        Shapes.Add("Polar/Cave", (b, o) => PolarIce.Cave(b, o.Mark));
        Shapes.Add("Polar/Conduit", (b, o) => PolarIce.Conduit(b, o.SizeOr(0, 0, 24).Z));
        Shapes.Add("Polar/Serac", (b, o) => PolarIce.Serac(b, o.SizeOr(2.4f, 2.6f, 2.4f), o.Seed));
        Shapes.Add("Polar/Find", (b, o) => IceFinds.Block(b, o.SizeOr(2.4f, 2.6f, 2.4f), o.Seed));
        Shapes.Add("Polar/LostShip", (b, o) => LostShip.Build(b));
        Shapes.Add("Polar/SnowWall", (b, o) => PolarIce.SnowWall(b, o.SizeOr(2, 1.2f, .8f), o.Seed));
        Shapes.Add("Polar/Sledge", (b, o) => PolarStores.Sledge(b, o.PaintOr(Crimson).OverSnow));
        Shapes.Add("Polar/Cores", (b, o) => PolarStores.Cores(b));
        Shapes.Add("Polar/Drums", (b, o) => PolarStores.Drums(b, o.PaintOr(Amber).OverSnow));
        Shapes.Add("Polar/Heater", (b, o) => PolarStores.Heater(b));
        Shapes.Add("Polar/Crate", (b, o) => PolarStores.Crate(b, o.SizeOr(2, 1.2f, .8f), o.Mark));
        Shapes.Add("Polar/SnowedCrate", (b, o) => PolarStores.SnowedCrate(b, o.SizeOr(1.1f, 1.1f, 1.1f)));
        Shapes.Add("Polar/Tank", (b, o) => PolarStores.Tank(b));
        Shapes.Add("Polar/Hut", (b, o) => PolarBuildings.Hut(b, o.PaintOr(Oat).OverSnow, o.SizeOr(2.4f, 2.4f, 2.4f), o.Mark));
        Shapes.Add("Polar/Station", (b, o) => PolarBuildings.Station(b, o.Mark));
        Shapes.Add("Polar/Hangar", (b, o) => PolarBuildings.Hangar(b, o.Mark));
        Shapes.Add("Polar/Plane", (b, o) => PolarVehicles.Plane(b, o.Mark));
        Shapes.Add("Polar/PlaneNose", (b, o) => PolarVehicles.PlaneNose(b));
        Shapes.Add("Polar/PlaneWing", (b, o) => PolarVehicles.PlaneWing(b, o.Seed < 0 ? -1 : 1));
        Shapes.Add("Polar/Tractor", (b, o) => PolarVehicles.Tractor(b, o.PaintOr(Yolk).OverSnow));
        Shapes.Add("Polar/Tower", (b, o) => PolarMasts.Tower(b, o.SizeOr(0, 14, 0).Y));
        Shapes.Add("Polar/Rotor", (b, o) => PolarMasts.Rotor(b));
        Shapes.Add("Polar/Aerial", (b, o) => PolarMasts.Aerial(b, o.SizeOr(0, 16, 0).Y));
        Shapes.Add("Polar/Flags", (b, o) => PolarMasts.Flags(b, o.SizeOr(0, 0, 50).Z));
        Shapes.Add("Polar/SnowFence", (b, o) => PolarMasts.SnowFence(b, o.SizeOr(12, 0, 0).X));
        Shapes.Add("Polar/Signpost", (b, o) => PolarMasts.Signpost(b));
        Shapes.Add("Polar/Penguins", (b, o) => PolarDistance.Penguins(b, o.Seed));
        Shapes.Add("Polar/Distance", (b, o) => PolarDistance.Build(b), backdrop: true);
    }

    extension(Paint paint)
    {
        /// So much light comes up from the snow that a warm paint stays warm in the blue shade: without it yellow would be olive there.
        /// What is red stays dark: nothing may be as bright as an enemy's outline.
        public Paint OverSnow => (paint.Rgb >> 8 & 255) * 2 > (paint.Rgb >> 16 & 255) ? paint with { Glow = .06f } : paint;
    }

    extension(MeshBuilder b)
    {
        /// A pillow of snow on a flat top at the height y.
        public void SnowCap(float x, float y, float z, float w, float d, float thick, float square = 7)
        {
            b.Paint = Snow;
            Ring under = Rim(-.03f, -.02f), lip = Rim(thick * .45f, .025f), shoulder = Rim(thick * .9f, -thick);
            b.Loft([under, lip, shoulder, new(y + thick, 0, 0, x, z)], 16, closeStart: false);

            Ring Rim(float up, float outward) => new(y + up, w / 2 + outward, d / 2 + outward, x, z, square);
        }

        /// What has settled on a lid at the height y: one whole cap, which hangs over the edge here more and there less.
        public void SnowLid(float y, float w, float d, float thick)
        {
            const int quarter = 8, corners = 4 * quarter;
            const float bend = .09f;
            int first = b.Vertices.Count;
            ReadOnlySpan<(float In, float Up, float Sag, float Rise, float Lit)> rings =
                [(.035f, 0, 1, -.6f, 0), (0, .12f, .8f, .1f, .3f), (.006f, .6f, .3f, .5f, .7f), (.05f, .9f, 0, 1.4f, 1), (.17f, 1, 0, 9, 1)];
            foreach (var (inwards, up, sag, rise, lit) in rings)
            {
                b.Paint = Hanging.Towards(Lying, lit);
                for (int i = 0; i < corners; i++)
                {
                    var (at, outward) = OnRim(i);
                    float x = at.X, z = at.Z;
                    float lobe = .5f + .3f * MathF.Sin(x * 4.3f + z * 2.9f + w * 9) + .2f * MathF.Sin(x * 7.9f - z * 5 + d * 17);
                    float high = thick * up * (.8f + .2f * lobe);
                    var edge = new Vector3(x, y + high - sag * (.01f + .085f * lobe * lobe), z) + outward * (.01f + .034f * lobe - inwards);
                    b.Add(edge, Vector3.Normalize(outward + Vector3.UnitY * rise), new(x, z));
                }
            }
            b.JoinRings(first, rings.Length, corners);

            // Each quarter begins on a short side, goes round the corner and ends on a long side, or the other way.
            (Vector3 At, Vector3 Outward) OnRim(int i)
            {
                int turn = i / quarter, step = turn % 2 == 0 ? i % quarter : quarter - 1 - i % quarter;
                var (sin, cos) = MathF.SinCos(Math.Clamp(step - 1, 0, 3) * MathF.PI / 6);
                float x = w / 2 - bend, z = d / 2 - bend;
                Vector3 sides = new(turn is 0 or 3 ? 1 : -1, 0, turn < 2 ? 1 : -1), at = step switch
                {
                    0 => new(w / 2, 0, z * .35f),
                    5 => new(x * .7f, 0, d / 2),
                    6 => new(x * .4f, 0, d / 2),
                    7 => new(x * .12f, 0, d / 2),
                    _ => new(x + cos * bend, 0, z + sin * bend)
                };
                return (at * sides, new Vector3(cos, 0, sin) * sides);
            }
        }

        /// A little snow on a flat top at the height y: thin, white, and ragged where the wind has eaten it.
        public void Drifted(float x, float y, float z, float w, float d)
        {
            const int corners = 18;
            int first = b.Vertices.Count;
            foreach (var (share, up, steep) in (ReadOnlySpan<(float, float, float)>)[(1, .002f, .3f), (.86f, .012f, .2f), (.4f, .03f, .05f)])
            {
                b.Paint = (Snow with { Rgb = 0xA8D0F0 }).Tint(share == 1 ? .98f : 1.06f);
                for (int i = 0; i < corners; i++)
                {
                    var (sin, cos) = MathF.SinCos(i * MathF.Tau / corners);
                    float reach = share * (.86f + .1f * MathF.Sin(i * 2.4f + x * 9) + .06f * MathF.Sin(i * 4.1f + w * 7));
                    b.Add(new(x + Math.Clamp(cos * 1.25f, -1, 1) * w / 2 * reach, y + up, z + Math.Clamp(sin * 1.25f, -1, 1) * d / 2 * reach),
                        Vector3.Normalize(new(cos * steep, 1, sin * steep)), new(x + cos, z + sin));
                }
            }
            b.JoinRings(first, 3, corners);
        }

        /// A heap that the wind has left: it runs out flat on the ground, and along its top lies a sharp crest.
        public void SnowDrift(float x, float z, float w, float d, float height) => b.Heap(ground =>
        {
            ground.Paint = Snow;
            bool isWide = w > d;
            float crest = MathF.Abs(w - d) / 2 + MathF.Min(w, d) * .16f, lee = MathF.Min(w, d) * .1f;
            ground.Loft([Rim(0, 1.04f), Rim(height * .14f, .8f), Rim(height * .6f, .46f),
                isWide ? new(height, crest, .002f, x, z + lee) : new(height, .002f, crest, x + lee, z)],
                12, closeStart: false, closeEnd: false);

            Ring Rim(float y, float share) => new(y, w / 2 * share, d / 2 * share, x, z, 2.6f);
        });

        /// What the wind has blown against a thing of that size: it runs out softly all round. Its crest is bright, so that it has a form in the shade too.
        /// <param name="isFilled">Below what does not fill its box.</param>
        public void Banked(float w, float d, float up = .34f, float reach = .62f, bool isFilled = false) => b.Heap(ground =>
        {
            int corners = isFilled ? 26 : 14;
            ReadOnlySpan<(float Out, float Up, float Steep, float Tone)> rings =
                [(1.5f, -.003f, 0, 1), (.7f, up * .36f, .45f, 1), (-.1f, up, .2f, 1.2f), (-.7f, up * 1.1f, 0, 1.2f)];
            if (!isFilled) rings = rings[..3];
            int first = ground.Vertices.Count;
            foreach (var (outward, high, steep, tone) in rings)
            {
                ground.Paint = Snow.Tint(tone);
                for (int i = 0; i < corners; i++)
                {
                    var (sin, cos) = MathF.SinCos((i + .5f) * MathF.Tau / corners);
                    float far = reach * outward * (outward > 0 ? 1 + .12f * MathF.Sin(i * MathF.Tau / corners * 3 + w) : 1);
                    // Against ice it lies here in a heap and there hardly at all.
                    float heaped = isFilled && high > 0 ? .72f + .2f * MathF.Sin(i * MathF.Tau / corners * 2 + w * 3) : 1;
                    ground.Add(new(Math.Clamp(cos * 1.5f, -1, 1) * w / 2 + cos * far, high * heaped, Math.Clamp(sin * 1.5f, -1, 1) * d / 2 + sin * far),
                        Vector3.Normalize(new(cos * steep, 1, sin * steep)), default);
                }
            }
            ground.JoinRings(first, rings.Length, corners, closed: false);
            PolarGround.Settle(ground, first);
        });

        /// A row that hangs from an eave along x, in groups around a long one.
        public void Icicles(float x, float y, float z, float width, float longest)
        {
            if (b.Coarse) return;
            var chance = new Random((int)(width * 100 + z * 10));
            b.Paint = PolarIce.Pale.Towards(PolarIce.Rim, .6f);
            for (float middle = longest * chance.Between(.3f, .9f); middle < width - longest * .3f; middle += longest * chance.Between(1.3f, 2.9f))
            {
                int count = chance.Next(2, 5);
                for (int i = 0; i < count; i++)
                {
                    int away = (i + 1) / 2;
                    float at = x - width / 2 + middle + away * LeftAndRight[i % 2] * longest * .17f, length = longest * chance.Between(.75f, 1) / (1 + away * .8f);
                    float thick = .02f + length * .05f;
                    b.Loft([new(y - length, 0, 0, at, z), new(y, thick, thick, at, z)], 5, closeEnd: false);
                }
            }
        }

        /// A framed window in a wall that faces -z; y is its sill.
        public void Pane(Paint pane, float x, float y, float z, float w, float h)
        {
            b.Patch(White, x, y - .06f, z - .015f, w + .12f, h + .12f);
            if (pane == Glass) b.Mirroring(Glass, x, y, z - .03f, w, h);
            else b.Patch(pane, x, y, z - .03f, w, h);
        }

        /// A small pane in a door, before a lamp that hangs higher; y is its lower edge.
        public void DoorLight(float x, float y, float z, float w, float h)
        {
            if (!b.Shows(MathF.Min(w, h))) return;
            Paint low = Dusk.Towards(Warm, .4f), high = Warm.Towards(Curtain, .5f);
            b.Blend(-Vector3.UnitZ, (new(x - w / 2, y, z), low), (new(x + w / 2, y, z), low), (new(x + w / 2, y + h, z), high), (new(x - w / 2, y + h, z), high));
        }

        /// A framed window high above the eye: one sees a lit ceiling and a blind, here lower and there higher, or that nobody is in.
        public void FarRoom(int number, float x, float y, float z, float w, float h)
        {
            int kind = (number % 7 + 7) % 7;
            if (kind is 1 or 4 or 5)
            {
                b.Pane(Glass, x, y, z, w, h);
                return;
            }
            b.Patch(White, x, y - .06f, z - .015f, w + .12f, h + .12f);
            var lamp = kind % 2 == 0 ? Warm : Warm.Towards(Dusk, .4f);
            float blind = kind switch { 0 => .3f, 3 => .62f, 6 => .14f, _ => 0 };
            b.Blend(-Vector3.UnitZ, (At(-.5f, 0), Dusk), (At(.5f, 0), Dusk), (At(.5f, 1), lamp), (At(-.5f, 1), lamp));
            if (blind > 0) b.Patch(Curtain.Tint(.8f), x, y + h * (1 - blind), z - .04f, w, h * blind);

            if (b.Coarse) return;
            if (kind == 2)              // a lamp over a table
            {
                b.Decal(Shade, z - .036f, [In(-.05f, 1), In(-.16f, .74f), In(.16f, .74f), In(.05f, 1)]);
                b.Decal(Shade, z - .036f, [In(-.5f, 0), In(-.5f, .16f), In(.3f, .16f), In(.3f, 0)]);
            }
            else if (kind == 6)         // a plant
            {
                b.Decal(Shade, z - .036f, [In(.1f, 0), In(.08f, .2f), In(.28f, .2f), In(.26f, 0)]);
                for (int leaf = -1; leaf <= 1; leaf++) b.Decal(Leaf, z - .036f, [In(.15f, .2f), In(.21f, .2f), In(.18f + leaf * .12f, .6f - leaf * leaf * .1f)]);
            }
            else if (kind == 0 && number % 2 == 0)         // somebody looks out
            {
                const float at = -.12f;
                b.Decal(Shade, z - .036f, [In(at - .2f, 0), In(at - .17f, .26f), In(at - .07f, .33f), In(at + .07f, .33f), In(at + .17f, .26f), In(at + .2f, 0)]);
                b.Spot(Shade, x + at * w, y + .45f * h, z - .036f, h * .13f, 8);
            }

            Vector3 At(float u, float v) => new(In(u, v), z - .03f);
            Vector2 In(float u, float v) => new(x + u * w, y + v * h);
        }

        /// A framed window into a room: a lamp hangs there, curtains are drawn back, and on the sill stands what is somebody's. Rime grows in the
        /// corners of the pane. The kind tells whose it is; kind 3 is dark.
        public void Room(int kind, float x, float y, float z, float w, float h)
        {
            b.Patch(White, x, y - .06f, z - .015f, w + .12f, h + .12f);
            if (kind != Cat) kind %= 7;
            bool isLit = kind != 3;
            Paint low = isLit ? Dusk.Tint(1.1f) with { Glow = .14f } : Glass.Tint(.6f);
            Paint high = isLit ? Warm.Towards(Dusk, .25f) with { Glow = .24f } : Glass.Towards(Sky, .4f);
            Fade(0, (-.5f, 0, low), (.5f, 0, low), (.5f, 1, high), (-.5f, 1, high));
            if (b.Coarse) return;
            if (isLit) Furnish();
            else b.Decal(Glass.Towards(Sky, .75f), z - .034f, [At(-.38f, 0), At(-.08f, 1), At(.14f, 1), At(-.16f, 0)]);        // the sky in the glass
            foreach (int side in LeftAndRight)
                b.Decal(Snow.Tint(1.08f), z - .05f, [At(side * .5f, 0), At(side * .5f, .3f), At(side * .42f, .13f), At(side * .24f, .06f), At(side * .14f, 0)]);
            if (y < 3) SetIn(isLit ? Shade.Tint(.9f) : Glass.Tint(.5f));         // higher up nobody sees it
            if (kind != Cat) return;
            b.Decal(Shade, z - .054f, [At(.06f, 0), At(.02f, .28f), At(.12f, .4f), At(.26f, .34f), At(.34f, .14f), At(.34f, 0)]);
            b.Spot(Shade, x + .06f * w, y + .46f * h, z - .058f, h * .13f, 8);
            foreach (int ear in LeftAndRight)
                b.Decal(Shade, z - .058f, [At(.06f + ear * .09f, .5f), At(.06f + ear * .085f, .68f), At(.06f + ear * .02f, .56f)]);
            b.Decal(Shade, z - .054f, [At(.3f, .06f), At(.44f, .2f), At(.42f, .36f), At(.39f, .2f), At(.3f, .12f)]);

            Vector2 At(float u, float v) => new(x + u * w, y + v * h);

            void Fade(float before, params ReadOnlySpan<(float U, float V, Paint Paint)> corners)
            {
                int first = b.Vertices.Count;
                foreach (var (u, v, paint) in corners)
                {
                    b.Paint = paint;
                    b.Add(new(At(u, v), z - .03f - before), -Vector3.UnitZ, default);
                }
                b.Quad(first, first + 1, first + 2, first + 3);
            }

            void Furnish()
            {
                float lamp = kind % 3 * .12f - .12f;
                Paint cloth = (kind % 3) switch { 0 => Barn.Tint(1.25f), 1 => Check, _ => White.Tint(.9f) } with { Glow = .05f };
                Lamplight(lamp, .66f);
                b.Decal(Shade, z - .038f, [At(lamp - .13f, .68f), At(lamp + .13f, .68f), At(lamp + .05f, .84f), At(lamp + .01f, 1),
                    At(lamp - .01f, 1), At(lamp - .05f, .84f)]);
                b.Patch(Warm with { Glow = .9f }, x + lamp * w, y + .65f * h, z - .042f, w * .13f, h * .035f);
                Shelf(lamp > 0 ? -.24f : .24f);
                b.Patch(Shade.Tint(1.3f), x, y, z - .038f, w, h * .07f);            // the table below the window
                foreach (int side in LeftAndRight) Drape(side, cloth);
                if (kind % 3 == 0)          // a kettle and a mug
                {
                    b.Decal(Shade, z - .042f, [At(-.2f, .05f), At(.04f, .05f), At(.02f, .22f), At(-.04f, .29f), At(-.12f, .29f), At(-.18f, .22f)]);
                    b.Decal(Shade, z - .042f, [At(0, .1f), At(.1f, .26f), At(.07f, .27f), At(0, .18f)]);
                    b.Decal(Flame.Tint(.8f), z - .042f, [At(.15f, .05f), At(.25f, .05f), At(.25f, .2f), At(.15f, .2f)]);
                }
                else if (kind % 3 == 1)     // a plant
                {
                    b.Decal(Barn, z - .046f, [At(.08f, .04f), At(.2f, .04f), At(.22f, .19f), At(.06f, .19f)]);
                    for (int leaf = -2; leaf <= 2; leaf++)
                        b.Decal(Leaf.Tint(.8f + leaf * leaf * .1f), z - .042f, [At(.12f, .17f), At(.16f, .17f), At(.14f + leaf * .06f, .5f - leaf * leaf * .05f)]);
                }
                else if (kind != Cat)       // books
                    for (int book = 0; book < 4; book++)
                        b.Decal((book % 3) switch { 0 => Navy, 1 => Barn, _ => Pine }, z - .042f, [At(book * .07f - .2f, .05f), At(book * .07f - .14f, .05f),
                            At(book * .07f - (book == 3 ? .17f : .14f), .29f - book % 2 * .05f), At(book * .07f - (book == 3 ? .23f : .2f), .29f - book % 2 * .05f)]);
            }

            // The wall at the back, as bright as its lamp is near.
            void Lamplight(float u, float v)
            {
                const int steps = 10;
                Paint light = Warm.Towards(Curtain, .6f) with { Glow = .5f };
                b.Paint = light;
                int middle = b.Add(new(At(u, v), z - .034f), -Vector3.UnitZ, default), before = middle;
                foreach (float share in (ReadOnlySpan<float>)[.42f, 1])
                {
                    int ring = b.Vertices.Count;
                    for (int i = 0; i < steps; i++)
                    {
                        var way = Around(i, steps);
                        // As far as the pane reaches that way.
                        float right = way.X > 0 ? .5f - u : .5f + u, up = way.Y > 0 ? 1 - v : v;
                        float reach = MathF.Min(right / MathF.Max(MathF.Abs(way.X), .001f), up / MathF.Max(MathF.Abs(way.Y), .001f));
                        b.Paint = share < 1 ? high.Towards(light, .35f) with { Glow = .32f } : low;
                        b.Add(new(At(u + way.X * reach * share, v + way.Y * reach * share), z - .034f), -Vector3.UnitZ, default);
                    }
                    b.JoinTo(before, ring, steps);
                    before = ring;
                }
            }

            // On the far wall, with what one keeps in jars.
            void Shelf(float u)
            {
                b.Patch(Shade.Tint(1.5f), x + u * w, y + .46f * h, z - .038f, w * .24f, h * .03f);
                for (int jar = 0; jar < 3; jar++)
                    b.Patch(Dusk.Tint(.62f + jar * .16f), x + (u + jar * .075f - .075f) * w, y + .49f * h, z - .038f, w * .05f, h * (.13f - jar % 2 * .04f));
            }

            // Drawn back and tied, in folds that take the lamp's light.
            void Drape(int side, Paint cloth)
            {
                const int folds = 4;
                ReadOnlySpan<(float Up, float Wide)> rows = [(1, .33f), (.72f, .26f), (.37f, .115f), (0, .19f)];
                int first = b.Vertices.Count;
                foreach (var (up, wide) in rows)
                    for (int fold = 0; fold <= folds; fold++)
                    {
                        float share = fold / (float)folds;
                        b.Paint = cloth.Tint((fold % 2 == 0 ? .66f : 1.12f) * (up == .37f ? .8f : 1));
                        b.Add(new(At(side * (.5f - wide * share), up + (up == 0 ? .02f * (fold % 2) : 0)), z - .046f), -Vector3.UnitZ, default);
                    }
                for (int row = 1; row < rows.Length; row++)
                    for (int fold = 0; fold < folds; fold++)
                    {
                        int here = first + row * (folds + 1) + fold;
                        b.Quad(here, here + 1, here - folds, here - folds - 1);
                    }
            }

            // The frame stands out from the wall and throws its shade on the pane.
            void SetIn(Paint shade)
            {
                const float thick = .06f, proud = .09f;
                foreach (int edge in LeftAndRight) b.Lath(White, x + edge * (w + thick) / 2, y - thick, z, thick, h + 2 * thick, proud);
                b.Slab(White, x, y + h, z - proud / 2, w, thick, proud);
                b.Slab(White.Tint(1.1f), x, y - thick + .008f, z - proud / 2 - .01f, w + thick * 3, thick, proud + .02f);
                b.Patch(shade, x, y + h - .025f, z - .062f, w, .025f);
            }
        }
    }
}
