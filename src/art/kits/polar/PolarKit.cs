using System;
using System.Numerics;

namespace Art;

/// The polar station on its shelf of ice: a glacier to the west (-x), the open sea to the east. The wind comes off the glacier.
static class PolarKit
{
    public static readonly Paint
        Snow = new(0xC0C8D6, .04f, Grain.Drift, .12f),
        White = new(0xD4D6D4, .3f, Grain.Plaster, .15f),
        Alloy = new(0x98A4AC, .45f, Grain.Scratches, .35f),
        Navy = new(0x2C4C78, .3f, Grain.Scratches, .3f),
        Azure = new(0x3C84B8, .3f, Grain.Scratches, .3f),
        Pine = new(0x3C8C7C, .3f, Grain.Scratches, .3f),
        Yolk = new(0xCC9020, .35f, Grain.Scratches, .25f),
        Flame = new(0xE86428, .3f, Grain.Scratches, .25f),
        // Cover is warm, so that it stands out from ice and shade.
        Barn = new(0x8C4430, .15f, Grain.Scratches, .3f),
        Amber = new(0xD89430, .3f, Grain.Scratches, .25f),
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
        Shapes.Add("Polar/Cave", (b, o) => PolarIce.Cave(b, o.Mark));
        Shapes.Add("Polar/Conduit", (b, o) => PolarIce.Conduit(b, o.SizeOr(0, 0, 24).Z));
        Shapes.Add("Polar/Serac", (b, o) => PolarIce.Serac(b, o.SizeOr(2.4f, 2.6f, 2.4f), o.Seed));
        Shapes.Add("Polar/SnowWall", (b, o) => PolarIce.SnowWall(b, o.SizeOr(2, 1.2f, .8f), o.Seed));
        Shapes.Add("Polar/Sledge", (b, o) => PolarStores.Sledge(b, o.PaintOr(Crimson)));
        Shapes.Add("Polar/Cores", (b, o) => PolarStores.Cores(b));
        Shapes.Add("Polar/Drums", (b, o) => PolarStores.Drums(b, o.PaintOr(Amber)));
        Shapes.Add("Polar/Heater", (b, o) => PolarStores.Heater(b));
        Shapes.Add("Polar/Crate", (b, o) => PolarStores.Crate(b, o.SizeOr(2, 1.2f, .8f), o.Mark));
        Shapes.Add("Polar/Tank", (b, o) => PolarStores.Tank(b));
        Shapes.Add("Polar/Hut", (b, o) => PolarBuildings.Hut(b, o.PaintOr(Barn), o.SizeOr(2.4f, 2.4f, 2.4f), o.Mark));
        Shapes.Add("Polar/Station", (b, o) => PolarBuildings.Station(b, o.Mark));
        Shapes.Add("Polar/Hangar", (b, o) => PolarBuildings.Hangar(b, o.Mark));
        Shapes.Add("Polar/Plane", (b, o) => PolarVehicles.Plane(b, o.Mark));
        Shapes.Add("Polar/Tractor", (b, o) => PolarVehicles.Tractor(b, o.PaintOr(Yolk)));
        Shapes.Add("Polar/Tower", (b, o) => PolarMasts.Tower(b, o.SizeOr(0, 14, 0).Y));
        Shapes.Add("Polar/Rotor", (b, o) => PolarMasts.Rotor(b));
        Shapes.Add("Polar/Aerial", (b, o) => PolarMasts.Aerial(b, o.SizeOr(0, 16, 0).Y));
        Shapes.Add("Polar/Flags", (b, o) => PolarMasts.Flags(b, o.SizeOr(0, 0, 50).Z));
        Shapes.Add("Polar/Signpost", (b, o) => PolarMasts.Signpost(b));
        Shapes.Add("Polar/Penguins", (b, o) => PolarDistance.Penguins(b, o.Seed));
        Shapes.Add("Polar/Distance", (b, o) => PolarDistance.Build(b), backdrop: true);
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

        /// What has stayed on a lid at the height y: here it hangs over the edge, there the wind has eaten it away and the lid shows. In its middle it is level.
        public void SnowLid(float y, float w, float d, float thick)
        {
            const int corners = 26;
            int first = b.Vertices.Count;
            ReadOnlySpan<(float In, float Up, float Steep, float Tone)> rings =
                [(0, 0, 1.6f, .9f), (.012f, .5f, 1.2f, .98f), (.07f, .86f, .5f, 1.04f), (.2f, 1, .06f, 1.08f)];
            foreach (var (inwards, up, steep, tone) in rings)
            {
                b.Paint = Snow.Tint(tone);
                for (int i = 0; i < corners; i++)
                {
                    var (sin, cos) = MathF.SinCos((i + .5f) * MathF.Tau / corners);
                    float lobe = MathF.Sin(i * 1.13f + w * 9) * .6f + MathF.Sin(i * 2.3f + d * 17) * .4f, over = lobe > 0 ? lobe * .035f : lobe * .15f;
                    float x = Math.Clamp(cos * 1.45f, -1, 1) * (w / 2 + over - inwards), z = Math.Clamp(sin * 1.45f, -1, 1) * (d / 2 + over - inwards);
                    float high = up * thick * (up == 1 ? 1 : .82f + lobe * .18f) - (up == 0 ? MathF.Max(over, 0) * 1.6f : 0);
                    b.Add(new(x, y + high, z), Vector3.Normalize(new(cos * cos * cos * steep, up == 0 ? .1f : 1, sin * sin * sin * steep)), new(x, z));
                }
            }
            for (int ring = 1; ring < rings.Length; ring++)
                for (int i = 0; i < corners; i++)
                {
                    int here = first + ring * corners + i, next = first + ring * corners + (i + 1) % corners;
                    b.Quad(here, next, next - corners, here - corners);
                }
            first += (rings.Length - 1) * corners;
            for (int i = 2; i < corners; i++) b.Triangle(first, first + i - 1, first + i);
        }

        /// A little snow on a flat top at the height y: thin, white, and ragged where the wind has eaten it.
        public void Drifted(float x, float y, float z, float w, float d)
        {
            const int corners = 18;
            int first = b.Vertices.Count;
            foreach (var (share, up, steep) in (ReadOnlySpan<(float, float, float)>)[(1, .002f, .7f), (.86f, .022f, .4f), (.4f, .04f, .05f)])
            {
                b.Paint = Snow.Tint(share == 1 ? 1.1f : 1.26f);
                for (int i = 0; i < corners; i++)
                {
                    var (sin, cos) = MathF.SinCos(i * MathF.Tau / corners);
                    float reach = share * (.86f + .1f * MathF.Sin(i * 2.4f + x * 9) + .06f * MathF.Sin(i * 4.1f + w * 7));
                    b.Add(new(x + Math.Clamp(cos * 1.25f, -1, 1) * w / 2 * reach, y + up, z + Math.Clamp(sin * 1.25f, -1, 1) * d / 2 * reach),
                        Vector3.Normalize(new(cos * steep, 1, sin * steep)), new(x + cos, z + sin));
                }
            }
            for (int ring = 1; ring < 3; ring++)
                for (int i = 0; i < corners; i++)
                {
                    int here = first + ring * corners + i, next = first + ring * corners + (i + 1) % corners;
                    b.Quad(here, next, next - corners, here - corners);
                }
            for (int i = 2; i < corners; i++) b.Triangle(first + 2 * corners, first + 2 * corners + i - 1, first + 2 * corners + i);
        }

        /// A heap that the wind has left: it runs out flat on the ground, and along its top lies a sharp crest.
        public void SnowDrift(float x, float z, float w, float d, float height) => b.Heap(ground =>
        {
            ground.Paint = Snow;
            bool isWide = w > d;
            float crest = MathF.Abs(w - d) / 2 + MathF.Min(w, d) * .16f, lee = MathF.Min(w, d) * .1f;
            ground.Loft([Rim(0, 1.04f), Rim(height * .22f, .76f), isWide ? new(height, crest, .002f, x, z + lee) : new(height, .002f, crest, x + lee, z)],
                12, closeStart: false, closeEnd: false);

            Ring Rim(float y, float share) => new(y, w / 2 * share, d / 2 * share, x, z, 2.6f);
        });

        /// What the wind has blown against a thing of that size: it runs out softly all round. Its crest is bright, so that it has a form in the shade too.
        /// <param name="isFilled">Below what does not fill its box.</param>
        public void Banked(float w, float d, float up = .24f, float reach = .5f, bool isFilled = false) => b.Heap(ground =>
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
                    float far = reach * outward * (outward > 0 ? .9f + i * 5 % 4 * .08f : 1);
                    // Against ice it lies here in a heap and there hardly at all.
                    float heaped = isFilled && high > 0 ? .7f + .24f * MathF.Sin(i * .97f + w * 3) : 1;
                    ground.Add(new(Math.Clamp(cos * 1.5f, -1, 1) * w / 2 + cos * far, high * heaped, Math.Clamp(sin * 1.5f, -1, 1) * d / 2 + sin * far),
                        Vector3.Normalize(new(cos * steep, 1, sin * steep)), default);
                }
            }
            for (int ring = 1; ring < rings.Length; ring++)
                for (int i = 0; i < corners; i++)
                {
                    int here = first + ring * corners + i, next = first + ring * corners + (i + 1) % corners;
                    ground.Quad(here, next, next - corners, here - corners);
                }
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

            Vector3 At(float u, float v) => new(x + u * w, y + v * h, z - .03f);
        }

        /// A framed window with somebody's room behind it; the kind tells whose. Its lamp hangs from the ceiling, out of sight.
        public void Room(int kind, float x, float y, float z, float w, float h)
        {
            b.Patch(White, x, y - .06f, z - .015f, w + .12f, h + .12f);
            if (kind != Cat) kind %= 7;
            bool isLit = kind != 3;
            b.Paint = isLit ? Warm : Glass;
            int left = Corner(-.5f, 1), right = Corner(.5f, 1);
            b.Paint = isLit ? Dusk : Glass;
            b.Quad(left, right, Corner(.5f, 0), Corner(-.5f, 0));
            if (b.Coarse) return;
            if (y < 3) SetIn(isLit ? Shade.Tint(.6f) : Glass.Tint(.5f));         // higher up nobody sees it
            switch (kind)
            {
                case 0:     // a mug on the table, below the lamp
                    b.Patch(Shade, x, y + h * .7f, z - .036f, w * .03f, h * .3f);
                    b.Decal(Shade, z - .036f, [At(-.17f, .54f), At(.17f, .54f), At(.07f, .74f), At(-.07f, .74f)]);
                    b.Patch(Shade, x, y, z - .036f, w * .8f, h * .1f);
                    b.Patch(Curtain, x + .1f * w, y + .1f * h, z - .038f, w * .13f, h * .2f);
                    b.Patch(Curtain, x + .19f * w, y + .14f * h, z - .038f, w * .05f, h * .11f);
                    break;
                case 1:     // a shelf of books and a globe; a man there would draw fire
                    b.Patch(Shade, x, y + h * .3f, z - .036f, w * .62f, h * .05f);
                    foreach (var (at, high) in ((float, float)[])[(-.24f, .34f), (-.16f, .28f), (-.08f, .38f), (0, .3f)])
                        b.Patch(high > .32f ? Shade : Check, x + at * w, y + h * .35f, z - .036f, w * .065f, h * high);
                    b.Spot(Shade, x + w * .19f, y + h * .5f, z - .036f, h * .14f, 10);
                    break;
                case Cat:
                    b.Decal(Shade, z - .036f, [At(.06f, 0), At(.02f, .28f), At(.12f, .4f), At(.26f, .34f), At(.34f, .14f), At(.34f, 0)]);
                    b.Spot(Shade, x + .06f * w, y + .46f * h, z - .04f, h * .13f, 8);
                    foreach (int side in LeftAndRight)
                        b.Decal(Shade, z - .04f, [At(.06f + side * .09f, .5f), At(.06f + side * .085f, .68f), At(.06f + side * .02f, .56f)]);
                    b.Decal(Shade, z - .036f, [At(.3f, .06f), At(.44f, .2f), At(.42f, .36f), At(.39f, .2f), At(.3f, .12f)]);
                    break;
                case 4:     // a model aeroplane on a thread, before a blind
                    b.Patch(Curtain, x, y + h * .74f, z - .036f, w * .94f, h * .26f);
                    b.Patch(Shade, x, y + h * .5f, z - .041f, w * .012f, h * .3f);
                    b.Decal(Azure, z - .046f, [At(-.26f, .44f), At(-.2f, .52f), At(.2f, .48f), At(.26f, .58f), At(.3f, .44f), At(.1f, .38f)]);
                    b.Decal(Flame, z - .05f, [At(-.06f, .3f), At(.02f, .48f), At(.1f, .48f), At(.08f, .3f)]);
                    break;
                case 5:     // wireless sets, one on the other
                    b.Patch(Navy, x - .04f * w, y, z - .036f, w * .56f, h * .34f);
                    b.Patch(Shade, x + .04f * w, y + h * .34f, z - .036f, w * .38f, h * .26f);
                    foreach (int dial in LeftAndRight) b.Spot(Warm, x + (dial * .13f - .04f) * w, y + h * .18f, z - .046f, h * .075f, 8);
                    b.Patch(Flame, x + .04f * w, y + h * .45f, z - .046f, w * .26f, h * .04f);
                    break;
                case 6:     // a coat and a cap on their pegs
                    b.Patch(Shade, x, y + h * .84f, z - .036f, w * .6f, h * .05f);
                    b.Decal(Flame, z - .041f, [At(-.2f, .86f), At(-.07f, .7f), At(-.04f, .1f), At(-.3f, .1f), At(-.28f, .7f)]);
                    b.Decal(Navy, z - .041f, [At(.14f, .84f), At(.25f, .7f), At(.25f, .6f), At(.04f, .6f), At(.04f, .7f)]);
                    b.Spot(White, x + w * .145f, y + h * .84f, z - .046f, h * .05f, 7);
                    break;
                case 2:     // a pot plant
                    b.Patch(Shade, x - .2f * w, y, z - .036f, w * .2f, h * .2f);
                    foreach (float lean in (float[])[-.2f, -.06f, .1f, .22f])
                        b.Decal(Leaf, z - .036f,
                            [At(-.22f, .18f), At(-.24f + lean, .52f), At(-.2f + lean * 1.3f, .72f), At(-.16f + lean * .8f, .5f)]);
                    break;
            }
            if (kind > 3) return;
            foreach (int side in LeftAndRight)
                b.Decal(kind % 2 == 0 ? Curtain : Check, z - .044f,
                    [At(side * .5f, 1), At(side * .5f, 0), At(side * .4f, 0), At(side * .33f, .35f), At(side * .22f, 1)]);

            Vector2 At(float u, float v) => new(x + u * w, y + v * h);
            int Corner(float u, float v) => b.Add(new(At(u, v), z - .03f), -Vector3.UnitZ, At(u, v));

            // The frame stands out from the wall and throws its shade on the pane, in which the sky is mirrored.
            void SetIn(Paint shade)
            {
                const float thick = .06f, proud = .09f;
                foreach (int side in LeftAndRight) b.Lath(White, x + side * (w + thick) / 2, y - thick, z, thick, h + 2 * thick, proud);
                b.Slab(White, x, y + h, z - proud / 2, w, thick, proud);
                b.Slab(White.Tint(1.1f), x, y - thick + .008f, z - proud / 2 - .01f, w + thick * 3, thick, proud + .02f);
                b.Patch(shade, x, y + h - .05f, z - .062f, w, .05f);
                b.Patch(shade, x - w / 2 + .015f, y, z - .062f, .03f, h - .05f);
                var mirrored = isLit ? Warm.Towards(Curtain, .35f) : Glass.Towards(Sky, .5f);
                b.Decal(mirrored, z - .058f, [At(.2f, .91f), At(.34f, .91f), At(.14f, .3f), At(0, .3f)]);
                b.Decal(mirrored, z - .058f, [At(.39f, .91f), At(.44f, .91f), At(.24f, .3f), At(.19f, .3f)]);
            }
        }
    }
}
