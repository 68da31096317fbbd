using static Art.FoundryKit;

namespace Art;

/// What stands on a furnace of 2.4 x 2.4 m in place of a plain flue, so that one tells them apart over all covers.
static class FoundryStacks
{
    /// A riveted shaft, taller than all around it, with the landing from which it is charged. Nothing stands out over the furnace: ways lead past it.
    public static void Cupola(MeshBuilder b, float height)
    {
        const float body = .84f, landing = 3.3f, top = 5.6f, reach = 1.18f;
        const int posts = 8;
        Paint paint = OfBay(1) with { Grain = Grain.Plates, Rough = .8f }, band = paint.Tint(1.5f), pipe = Cast.Tint(.8f);
        b.Vessel(16, [(0, 1.16f, Soot), (.5f, body + .04f, Soot), (.5f, body, paint.Tint(.8f)), (landing, body, paint),
            (landing, body, paint.Tint(1.15f)), (top, body, paint), (top, body + .12f, band), (top + .22f, body + .12f, band),
            (top + .22f, body, pipe), (top + 1.3f, .5f, pipe), (top + 1.3f, .5f, pipe), (height, .5f, pipe)]);
        b.Disc(Soot, landing, .12f, reach, 16);
        b.Ring(Lifting, landing + .95f, .09f, reach - .04f, reach - .04f, 16);
        b.Paint = Lifting;
        for (int post = 0; post < posts && !b.Coarse; post++)
        {
            var at = Around(post, posts) * (reach - .05f);
            b.Strut(new(at.X, landing + .1f, at.Y), new(at.X, landing + .97f, at.Y), .03f);
        }
        foreach (int turn in AllRound)
            using (b.Place(0, 0, 0, turn)) b.Words(Palette.Cream, "7", 0, 1.9f, -body - .02f, .9f);
    }

    /// A dome of pale bricks in iron hoops, with a short chimney.
    public static void Kiln(MeshBuilder b)
    {
        Paint bricks = Masonry.Tint(.92f), smoked = bricks.Towards(Soot, .6f);
        b.Vessel(18, [(0, 1.16f, bricks), (.4f, 1.13f, bricks), (.8f, .98f, bricks), (1.12f, .7f, bricks.Tint(.9f)), (1.3f, .36f, smoked), (1.3f, .36f, Soot),
            (2.3f, .33f, Soot), (2.3f, .42f, Soot.Tint(1.3f)), (2.46f, .42f, Soot.Tint(1.3f)), (2.46f, .3f, Soot.Tint(.4f)), (2.42f, 0, Soot.Tint(.4f))]);
        b.Ring(Iron.Tint(.7f), .3f, .1f, 1.17f, 1.17f, 18);
        b.Ring(Iron.Tint(.7f), .78f, .08f, 1.02f, 1.02f, 18);
    }
}
