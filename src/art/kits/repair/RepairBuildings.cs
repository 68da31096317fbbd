using System;
using System.Numerics;
using static Art.RepairKit;

namespace Art;

/// The four sides of the yard. Each stands behind the plane z = 0 and faces -z.
static class RepairBuildings
{
    const float Length = 54;

    static readonly Paint
        plaster = Palette.WallHigh with { Rgb = 0xBCB4A0 },
        sheet = Zinc with { Rgb = 0xA4ACA4, Rough = .2f },
        window = Pane with { Rgb = 0x507890 };

    public static void Hangar(MeshBuilder b)
    {
        const int Leaves = 12;
        const float Leaf = Length / Leaves, Door = 8;
        for (int i = 0; i < Leaves; i++)
        {
            float left = i * Leaf - Length / 2, right = left + Leaf;
            b.Decal(plaster, 0, [new(left, Door), new(right, Door), new(right, Roof(right)), new(left, Roof(left))]);   // gable
            b.Profile(Petrol, 1.6f,
                [new(left, Roof(left)), new(right, Roof(right)),
                    new(right, Roof(right) + .8f), new(left, Roof(left) + .8f)]);                                       // roof's edge
            using (b.Place(left + Leaf / 2, 0, 0)) DoorLeaf(b, Leaf, Door, i is < 2 or >= Leaves - 2 ? plaster : sheet);
        }
        b.Slab(plaster, 0, 0, 5.1f, Length, Door + .8f, 10);                                                            // hall
        b.Slab(Petrol, 0, Door, -.2f, Length, .6f, .6f);                                                                // doors' rail
        b.Words(Petrol, "AIR + ROAD REPAIR", 0, 10.6f, -.05f, 1.7f);
        b.Spot(Petrol, 0, 13.7f, -.05f, 1.35f, 16);                                                                     // badge
        b.Words(Butter, "3", 0, 13.7f, -.1f, 1.4f);

        static float Roof(float x) => Door + .8f + 7 * (1 - x * x / (Length * Length / 4));
    }

    static void DoorLeaf(MeshBuilder b, float width, float height, Paint paint)
    {
        b.Patch(paint.Tint(.85f), 0, 0, 0, width, 2.8f);                                                    // foot
        b.Patch(paint, 0, 2.8f, 0, width, height - 2.8f);                                                   // leaf
        b.Slab(paint.Tint(.8f), -width / 2, 0, 0, .2f, height, .24f);                                       // post
        b.Patch(Butter, 0, 2.8f, -.03f, width, .3f);                                                        // band
        for (int pane = -1; pane <= 1; pane++) HangarPane(b, pane * 1.3f, 5.2f, dark: pane == 0);
    }

    // In a frame, with the sky on it; behind some it is dark.
    static void HangarPane(MeshBuilder b, float x, float y, bool dark)
    {
        const float wide = 1.15f, high = 1.7f, z = -.03f;
        b.Patch(sheet.Tint(.55f), x, y - .06f, z, wide + .12f, high + .12f);                                // frame
        b.Patch(dark ? window.Tint(.6f) : window, x, y, z - .02f, wide, high);                              // pane
        if (b.Coarse) return;
        float left = x - wide / 2;
        b.Decal(window.Tint(dark ? .8f : 1.35f), z - .035f, [new(left, y + .35f), new(left, y + .8f), new(left + .9f, y + high), new(left + wide, y + high),
            new(left + wide, y + 1.5f)]);                                                                   // what it mirrors
        b.Patch(sheet.Tint(.55f), x, y + high * .5f, z - .05f, wide, .06f);                                 // transom
    }

    /// Six bays under a saw-tooth roof.
    public static void Workshops(MeshBuilder b)
    {
        string[] trades = ["TYRES", "BRAKES", "MOTORS", "WELDING", "PAINT", "OFFICE"];
        float bay = Length / trades.Length;
        for (int i = 0; i < trades.Length; i++)
            using (b.Place((i + .5f) * bay - Length / 2, 0, 0))
            {
                using (b.Place(0, 0, 4.05f))
                    b.Profile(plaster, 8, [new(-bay / 2, 0), new(bay / 2, 0), new(bay / 2, 8.4f), new(-bay / 2, 5.8f)]);  // bay
                b.Profile(Petrol, .7f, [new(-bay / 2, 5.8f), new(bay / 2, 8.4f),
                    new(bay / 2, 8.75f), new(-bay / 2, 6.15f)]);                                        // roof's edge
                b.Patch(Mint.Tint(.85f), 0, 0, .02f, bay, 1.3f);                                        // dado
                b.Slab(plaster.Tint(.85f), bay / 2, 0, 0, .5f, 8.4f, .3f);                              // pilaster
                b.Spot(Petrol, 2.4f, 6.6f, .02f, .7f, 12);                                              // round window's frame
                b.Spot(window, 2.4f, 6.6f, -.01f, .56f, 12);                                            // its pane
                Shutter(b, i % 2 == 0 ? Sky : sheet);
                b.Slab(Petrol, -.8f, 4.4f, 0, 4.8f, .9f, .2f);                                          // sign
                b.Words(Ivory, trades[i], -.8f, 4.85f, -.12f, .52f);
                for (int pane = 0; pane < 4; pane++)
                    b.Patch(window, 2.5f + pane % 2 * .8f, 1.9f + pane / 2 * .9f, .01f, .72f, .82f);    // panes
            }
    }

    static void Shutter(MeshBuilder b, Paint paint)
    {
        for (int slat = 0; slat < 8; slat++)
            b.Patch(paint.Tint(slat % 2 == 0 ? 1 : .9f), -.8f, slat * .5f, -.02f, 4.6f, .5f);               // slats
        foreach (int side in LeftAndRight) b.Slab(Palette.Yellow, side * 2.4f - .8f, 0, 0, .2f, 4, .2f);    // guides
        b.Slab(Zinc, -.8f, 4, -.1f, 5.2f, .3f, .5f);                                                        // roller box
    }

    /// Sheets of any colour that was left over, 3 m high, with a gate and its sign in the middle.
    public static void Fence(MeshBuilder b, string sign)
    {
        const float Sheet = 1.5f;
        var chance = new Random(sign.Length);
        for (float x = (Sheet - Length) / 2; x < Length / 2; x += Sheet)
        {
            bool gate = MathF.Abs(x) < 3 * Sheet;
            var leftOver = chance.Next(7) switch { 0 => Mint.Tint(1.15f), 1 => sheet, _ => plaster };
            var paint = (gate ? Mint : leftOver).Tint(chance.Between(.92f, 1.08f));
            float height = gate ? 3 : chance.Between(2.9f, 3.2f);
            b.Screen(paint, x, 0, Sheet, height);                                                                           // sheet
            foreach (int rib in LeftAndRight) b.Patch(paint.Tint(.86f), x + rib * Sheet / 4, 0, -.015f, .12f, height);      // its ribs
        }
        for (float x = -Length / 2; x <= Length / 2; x += 3 * Sheet)
            b.Slab(Petrol, x, 0, -.02f, .2f, MathF.Abs(x) == 3 * Sheet ? 6.4f : 3.3f, .2f);                                 // posts
        b.Slab(Ivory, 0, 4.9f, 0, 8.8f, 1.4f, .12f);                                                                        // sign
        b.Words(Petrol, sign, 0, 5.6f, -.08f, .72f);
    }

    /// The airfield's control tower.
    public static void Tower(MeshBuilder b)
    {
        for (int storey = 0; storey < 5; storey++)
            b.Shell(storey % 2 == 0 ? Ivory : Butter, storey * 3, 2.2f, storey * 3 + 3, 2.2f, 16);              // shaft
        b.Shell(Ivory, 14, 2.2f, 15.4f, 4, 16);                                                                 // corbel
        b.Shell(Petrol, 15.4f, 4, 16.2f, 4, 16);                                                                // gallery
        b.Shell(window, 16.2f, 3.3f, 18.6f, 3.9f, 16);                                                          // glazing
        b.Disc(Ivory, 18.6f, .5f, 4.3f, 16);                                                                    // roof
        for (int post = 0; post < 8; post++)
        {
            var way = Around(post, 8);
            b.Strut(new(way.X * 3.35f, 16.2f, way.Y * 3.35f), new(way.X * 3.95f, 18.6f, way.Y * 3.95f), .1f);   // mullion
        }
        b.Strut(new(0, 19, 0), new(0, 23, 0), .1f);                                                             // aerial
    }
}
