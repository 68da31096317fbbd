using System;
using System.Numerics;
using static Art.Decals;

namespace Art;

/// What lies on the camp's sand.
static class CampGround
{
    const int Rings = 8;
    const float Course = .56f, Joint = .035f, Way = 21;

    /// A paved court around its middle. Its outer ring has the colours of the districts that lie that way,
    /// and from it a worn path leads to each.
    public static void Court(MeshBuilder b)
    {
        string[] names = ["CAMP", "SPICE", "OASIS", "FORT"];
        var chance = new Random(5);
        using (b.Place(0, Coat, 0, 0, 90))      // drawn upright and laid flat
        {
            b.Spot(Palette.StoneDark.Tint(.62f), 0, 0, Coat / 2, Rings * Course, 32);       // what shows in the joints
            for (int ring = 1; ring <= Rings; ring++) Ring(b, ring, names, chance);
            for (int side = 0; side < 4; side++)
                using (b.Place(0, 0, 0, 0, 0, side * 90)) Path(b, chance);
        }
    }

    static void Ring(MeshBuilder b, int ring, string[] names, Random chance)
    {
        float inner = ring * Course, outer = inner + Course - Joint;
        int stones = (int)(inner * MathF.Tau / .82f / 4) * 4 + 4;
        for (int i = 0; i < stones; i++)
        {
            bool worn = ring == Rings && chance.Next(3) == 0;
            if (worn) continue;
            float gap = Joint / inner / MathF.Tau * stones / 2, from = i + gap, to = i + 1 - gap;
            // Counted from the east, so that a quarter of the ring looks at each district.
            var district = District.Named(names[(int)((i + .5f) / stones * 4 + .5f) % 4]);
            var paint = ring == Rings - 2 ? district.Dado : Palette.Stone;
            Vector2 a = Around(from, stones), c = Around(to, stones);
            b.Decal(paint.Tint(.84f + chance.NextSingle() * .3f), 0, [a * inner, a * outer, c * outer, c * inner]);
        }
    }

    /// Flagstones that the sand takes back.
    static void Path(MeshBuilder b, Random chance)
    {
        for (float y = (Rings + 1) * Course + .36f; y < Way; y += .74f)
            for (int i = -1; i <= 1; i++)
            {
                if (chance.NextSingle() < .12f + y / Way * .55f) continue;
                Vector2 at = new(i * .86f + chance.Within(.03f), y + chance.Within(.03f));
                float w = .36f + chance.Within(.03f), h = .28f + chance.Within(.03f), lean = chance.Within(.03f);
                b.Decal(Palette.Stone.Tint(.82f + chance.NextSingle() * .3f), 0,
                    [at + new Vector2(-w, -h + lean), at + new Vector2(-w + lean, h),
                        at + new Vector2(w, h - lean), at + new Vector2(w - lean, -h)]);
            }
    }
}
