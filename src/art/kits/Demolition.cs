namespace Art;

/// What a demolition match is fought over.
static class Demolition
{
    /// A rack of fuel canisters, 0.8 x 1.3 x 0.8 m, with the site's letter on every side.
    public static void Site(MeshBuilder b, string letter)
    {
        b.Paint = Palette.SteelDark;
        b.Block(0, 0, 0, .8f, .12f, .8f);                       // base
        foreach (int turn in AllRound)
            using (b.Place(0, 0, 0, turn))
            {
                b.Paint = Palette.Orange;
                b.Block(.195f, .12f, .195f, .35f, 1.04f, .35f, .03f);       // canister
                b.Paint = Palette.SteelDark;
                b.Block(.195f, 1.16f, .195f, .16f, .14f, .16f);             // cap
                b.Paint = Palette.Yellow with { Glow = .1f };
                b.Block(0, .52f, -.38f, .76f, .48f, .05f, 0);   // sign
                b.Paint = Palette.Black;
                using (b.Place(0, .76f, -.412f)) Markings.Stencil(b, letter, .3f);
            }
    }

    /// The charge that is laid on top, with its glowing timer.
    public static void Charge(MeshBuilder b)
    {
        b.Paint = Palette.Olive;
        b.Block(0, 0, 0, .56f, .18f, .5f, .03f);    // pack
        b.Paint = Palette.Black;
        b.Block(0, .18f, 0, .3f, .14f, .26f);       // timer
        b.Paint = new(Palette.Theirs, 0, Glow: 1);
        b.Block(0, .22f, 0, .32f, .06f, .28f, 0);   // display
    }
}
