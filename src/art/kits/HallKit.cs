namespace Art;

/// <summary>
/// A warehouse hall 28 m wide and 9 m high, in bays of 5.5 m along z. Every piece stands on the middle line of the hall at the
/// beginning of its bay; what belongs to both sides is built on both.
/// </summary>
static class HallKit
{
    public const float Width = 28, Height = 9, Bay = 5.5f;

    /// Side walls: a painted base, pale panels between posts, a band of windows under the roof, the crane's rails.
    public static void Wall(MeshBuilder b)
    {
        const float mid = Bay / 2;
        foreach (int side in LeftAndRight)
        {
            float x = side * (Width / 2 + .15f);
            b.Paint = Palette.WallLow;
            b.Block(x, 0, mid, .3f, 2.2f, Bay, .02f);                                           // base
            b.Paint = Palette.Yellow;
            b.Block(x - side * .01f, 2.2f, mid, .3f, .1f, Bay, .01f);                           // stripe
            b.Paint = Palette.WallHigh;
            b.Block(x, 2.3f, mid, .3f, 3.7f, Bay, .02f);                                        // panel
            b.Block(x, 8.2f, mid, .3f, .8f, Bay, .02f);                                         // panel above the windows
            b.Paint = Palette.Steel;
            b.Block(x, 6f, mid, .34f, .1f, Bay, .01f);                                          // sill
            b.Block(x, 8.1f, mid, .34f, .1f, Bay, .01f);                                        // lintel
            for (int i = 0; i <= 4; i++) b.Block(x, 6.1f, i * Bay / 4, .08f, 2f, .07f, .01f);   // mullions
            b.Block(x, 7.05f, mid, .06f, .05f, Bay, .01f);                                      // transom
            b.Block(side * (Width / 2 - .12f), 0, 0, .3f, Height, .3f, .02f);                   // post
            b.Box(side * (Width / 2 - .6f), 6.2f, mid, .35f, .5f, Bay, .02f);                   // crane rail
        }
    }

    /// The wall that closes the hall.
    public static void EndWall(MeshBuilder b)
    {
        b.Paint = Palette.WallHigh;
        b.Block(0, 0, -.15f, Width, Height, .3f, .02f);
    }

    /// The other end, with a gate 9 m wide.
    public static void GateWall(MeshBuilder b)
    {
        foreach (int side in LeftAndRight)
        {
            float x = side * (Width / 4 + 2.25f), w = Width / 2 - 4.5f;
            b.Paint = Palette.WallLow;
            b.Block(x, 0, .15f, w, 2.2f, .3f, .02f);                                            // base
            b.Paint = Palette.WallHigh;
            b.Block(x, 2.2f, .15f, w, Height - 2.2f, .3f, .02f);                                // panel
        }
        b.Block(0, 5.6f, .15f, 9, Height - 5.6f, .3f, .02f);                                    // above the gate
        b.Paint = Palette.Yellow;
        foreach (int side in LeftAndRight) b.Block(side * 4.5f, 0, 0, .3f, 5.6f, .5f, .03f);    // jambs
        b.Block(0, 5.5f, 0, 9.3f, .3f, .5f, .03f);                                              // lintel
    }

    /// Roof panels with two long rows of windows, a truss beneath.
    public static void Roof(MeshBuilder b)
    {
        const float mid = Bay / 2;
        b.Paint = Palette.SteelBright.Tint(.7f);
        b.Block(0, Height, mid, 6.4f, .2f, Bay, .01f);                                                          // middle
        foreach (int side in LeftAndRight)
        {
            b.Paint = Palette.SteelBright.Tint(.7f);
            b.Block(side * 10.5f, Height, mid, 7.4f, .2f, Bay, .01f);                                           // outer panel
            b.Block(side * 5f, Height, .1f, 3.7f, .2f, 1.2f, .01f);                                             // between the windows
            b.Paint = Palette.Steel;
            for (int i = 1; i < 4; i++) b.Block(side * (3.2f + i * .9f), Height, mid, .06f, .12f, Bay, .01f);   // glazing bars
            b.Block(side * 5f, Height, 3.1f, 3.7f, .1f, .08f, .01f);                                            // transom
        }
        using (b.Place(0, Height - 1.1f, 0)) Steelwork.Truss(b, Width, .95f);
    }
}
