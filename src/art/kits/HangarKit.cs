namespace Art;

/// The lobby's hangar and the show room: dark walls with strips of light, and one opening in the roof for the sun.
static class HangarKit
{
    /// A low disc with a ring of light, for whoever is looked at.
    public static void Plinth(MeshBuilder b)
    {
        b.Paint = Palette.SteelDark;
        b.Cylinder(0, .12f, 1.25f, 1.2f, 40, .02f);
        b.Paint = Palette.Steel;
        b.Cylinder(.1f, .14f, .95f, sides: 36, bevel: .01f);
        b.Paint = new(0x58D8FF, 0, Glow: .45f);
        b.Loft([new(.05f, 1.262f, 1.262f), new(.08f, 1.258f, 1.258f)], 40, closeStart: false, closeEnd: false);
    }

    /// The hangar, 22 m wide, from 8 m behind the origin to the half-open gate 20 m before it. Its beam of sun meets the origin.
    public static void Hall(MeshBuilder b)
    {
        const float back = -8, front = 20, w = 22, h = 9.5f;
        const float x = -.62f * h, z = -.2f * h, half = 1.3f;       // the opening in the roof
        b.Paint = Palette.SteelDark;
        b.Block((x - half - 30) / 2, h, 6, x - half + 30, .3f, 40, 0); b.Block((x + half + 30) / 2, h, 6, 30 - x - half, .3f, 40, 0);
        b.Block(x, h, (z - half - 20) / 2, half * 2, .3f, z - half + 20, 0); b.Block(x, h, (z + half + 30) / 2, half * 2, .3f, 30 - z - half, 0);
        b.Paint = Palette.WallLow.Tint(.9f);
        foreach (int s in new[] { -1, 1 }) b.Block(s * w / 2, 0, 6, .3f, h, 28, 0);
        b.Block(0, 0, back, w, h, .3f, 0);
        for (float rib = -4; rib < front; rib += 4)
        {
            b.Paint = Palette.Steel.Tint(.8f);
            foreach (int s in new[] { -1, 1 }) b.Block(s * (w / 2 - .4f), 0, rib, .5f, h, .5f, .03f);
            using (b.Place(0, h - 1.1f, rib)) Steelwork.Truss(b, w, .9f);
            b.Paint = new(0x7FE0FF, 0, Glow: .5f);
            foreach (int s in new[] { -1, 1 }) b.Block(s * (w / 2 - .67f), 1.5f, rib, .04f, 4.5f, .1f, 0);
        }
        foreach (int s in new[] { -1, 1 })
        {
            b.Paint = Palette.Steel.Tint(.75f);
            b.Block(s * 6.7f, 0, front, 8.6f, 7.4f, .3f, .02f);
            b.Paint = Palette.Steel.Tint(.9f);
            for (int i = 0; i < 5; i++) b.Block(s * (2.9f + i * 1.9f), .2f, front - .2f, .3f, 7f, .14f, .02f);
            b.Paint = Palette.Yellow;
            b.Block(s * 2.45f, 0, front - .1f, .16f, 7.4f, .4f, .02f);
        }
        b.Paint = Palette.SteelDark; b.Block(0, 7.3f, front, w, h - 7.3f, .4f, .02f);
    }

    /// A back wall 8 m before the origin, with ribs and strips of light, under a roof that is open above the stage.
    public static void Stage(MeshBuilder b)
    {
        b.Paint = Palette.SteelDark;
        b.Block(0, 9, -22, 60, .3f, 20, 0); b.Block(0, 9, 9.6f, 60, .3f, 21, 0);
        foreach (int s in new[] { -1, 1 }) b.Block(s * 17.2f - 5.8f, 9, -6.4f, 24, .3f, 11.4f, 0);
        b.Paint = Palette.WallLow.Tint(.75f);
        b.Block(0, 0, 8.2f, 26, 9, .3f, 0);
        for (int i = -5; i <= 5; i++)
        {
            b.Paint = Palette.SteelDark;
            b.Block(i * 2.2f, 0, 7.9f, .5f, 9, .4f, .04f);
            if (i % 2 == 0) continue;
            b.Paint = new(0xBFEFFF, 0, Glow: .5f);
            b.Block(i * 2.2f, 1.2f, 7.68f, .09f, 4.6f, .04f, .01f);
        }
        b.Paint = Palette.Yellow;
        b.Box(0, 6.9f, 7.6f, 26, .5f, .4f, .04f);
        using (b.Place(-1.6f, 6.72f, 7.39f)) Markings.Hazard(b, 3.2f, .36f, .25f);
    }

    /// A bench 7.2 m long with rests for five weapons.
    public static void Bench(MeshBuilder b)
    {
        b.Paint = Palette.SteelDark;
        b.Block(0, .2f, 0, 7.2f, .1f, .5f, .02f);
        b.Paint = Palette.Steel;
        foreach (int s in new[] { -1, 0, 1 }) b.Block(s * 3.4f, 0, 0, .14f, .2f, .4f, .02f);
        b.Paint = Palette.SteelBright;
        foreach (float x in new[] { -2.62f, -1.5f, -.32f, 1.04f, 2.5f })
            foreach (float dx in new[] { -.26f, .16f }) b.Block(x + dx, .3f, 0, .03f, .2f, .06f, .008f);
    }
}
