using System.Numerics;

namespace Art;

/// What more than one district has in store.
static class CampStores
{
    /// A spoked wheel that faces -z, around its hub.
    public static void Wheel(MeshBuilder b, float radius)
    {
        const float thick = .11f;
        int sides = b.Coarse ? 9 : 16;
        float inner = radius * .78f;
        using (b.Place(0, 0, 0, 0, 90))
        {
            b.Shell(Palette.SteelDark, -thick, radius, 0, radius, sides);                                   // tyre
            if (!b.Coarse) b.Shell(Palette.Wood.Tint(.6f), 0, inner, -thick, inner, sides);
        }
        if (b.Coarse)
        {
            // A dark disc stands for what one sees through it.
            b.Spot(Palette.Wood.Tint(.85f), 0, 0, -thick, radius * .96f, sides);
            b.Spot(Palette.WoodDark.Tint(.4f), 0, 0, -thick - .012f, inner, sides);
            for (int i = 0; i < 3; i++)
                using (b.Place(0, 0, -thick - .024f, 0, 0, i * 60 + 15)) b.Patch(Palette.Wood.Tint(.82f), 0, -inner, 0, .07f, inner * 2);
            return;
        }
        b.BothSides(face =>
        {
            float z = face > 0 ? -thick : 0;
            for (int i = 0; i < sides; i++)
            {
                Vector2 from = Symmetry.Around(i, sides), to = Symmetry.Around(i + 1, sides);
                b.Decal(Palette.Wood.Tint(i % 4 == 0 ? .8f : .95f), z, [from * inner, to * inner, to * radius * .95f, from * radius * .95f]);
                b.Decal(Palette.SteelDark, z, [from * radius * .95f, to * radius * .95f, to * radius, from * radius]);
            }
        });
        for (int i = 0; i < 4; i++)
            using (b.Place(0, 0, -thick / 2, 0, 0, i * 45 + 15)) b.Slab(Palette.Wood.Tint(.82f), 0, -inner, 0, .06f, inner * 2, .05f);      // spokes
        using (b.Place(0, 0, 0, 0, 90))
        {
            b.Paint = Palette.SteelDark;
            b.Cylinder(-thick * 1.5f, thick * .3f, .1f, sides: 10);                                         // hub
        }
    }

    /// A solid wheel of planks with an iron tyre, by its hub on a wall that faces -z.
    public static void Truck(MeshBuilder b, Paint wood, float x, float radius, float wall)
    {
        const float thick = .08f, tyre = .052f;
        if (b.Coarse) b.Spot(Palette.SteelDark, x, radius, wall - thick + .012f, radius, 10);
        else b.Hoop(Palette.SteelDark, x, radius, wall, radius - tyre, tyre, thick + .01f);
        b.Spot(wood, x, radius, wall - thick, radius - tyre, b.Coarse ? 10 : 14);
        b.Spot(Palette.SteelDark, x, radius, wall - thick - .02f, radius * .32f, 8);
        using (b.Place(x, radius, wall, 180)) b.Spot(wood.Tint(.7f), 0, 0, -.002f, radius, 10);                   // what shows of it below the carriage
        if (b.Coarse) return;
        foreach (int side in LeftAndRight) b.Patch(wood.Tint(.5f), x + side * radius * .42f, radius * .4f, wall - thick - .012f, .014f, radius * 1.2f);
    }
}
