using System;
using System.Numerics;

namespace Art;

/// What hangs on walls in case of fire.
static class FirePoints
{
    // Not red, as they would be elsewhere: that is the colour around enemies.
    static readonly Paint canvas = new(0xC4BCA0, .1f, Grain.Cloth, .4f), signal = Palette.Yellow with { Gloss = .4f }, brass = new(0xE0A83C, .8f);

    extension(MeshBuilder b)
    {
        /// A wheel 0.88 m across, full of hose between two cheeks, on a wall that faces -z, by its middle. Its end hangs a metre down.
        public void HoseReel(Paint cheek, float x, float y, float wall, float scale = 1)
        {
            using var _ = b.Place(x, y, wall, scale: scale);
            b.Spot(Palette.Steel, 0, 0, -.256f, .15f, b.Coarse ? 8 : 14);
            if (b.Coarse)
            {
                b.Spot(cheek, 0, 0, -.238f, .44f, 20);
                b.Spot(canvas.Tint(.8f), 0, 0, -.247f, .33f, 16);
                return;
            }
            using (b.Place(0, 0, 0, 0, -90))
            {
                b.Disc(Palette.Steel, 0, .05f, .44f, 18);
                for (int turn = 0; turn < 2; turn++)
                {
                    b.Shell(canvas.Tint(.6f), .05f + turn * .085f, .36f, .092f + turn * .085f, .385f, 14);
                    b.Shell(canvas.Tint(1.1f), .092f + turn * .085f, .385f, .135f + turn * .085f, .36f, 14);
                }
            }
            // One sees the hose between the spokes: its turns, and the dark between them.
            for (int turn = 0; turn < 5; turn++) b.Spot(canvas.Tint(turn % 2 == 0 ? .98f : .62f), 0, 0, -.2f - turn * .006f, .4f - turn * .06f, 18);
            b.Hoop(cheek, 0, 0, -.225f, .39f, .055f, .035f, 20);
            for (int spoke = 0; spoke < 5; spoke++)
                using (b.Place(0, 0, -.235f, 0, 0, spoke * 72)) b.Slab(cheek.Tint(.94f), 0, .1f, 0, .055f, .31f, .025f);
            b.Hoop(cheek.Tint(.7f), 0, 0, -.24f, .11f, .05f, .03f, 10);
            b.Paint = canvas;
            b.Hose([new(.37f, 0, -.11f), new(.39f, -.5f, -.1f), new(.24f, -.98f, -.08f), new(.06f, -.8f, -.08f)], .035f, 6, 3);
            b.Paint = brass;
            b.Bar(new(.06f, -.8f, -.08f), new(-.06f, -.6f, -.08f), .04f, .022f, 8, true);       // nozzle
        }

        /// Stands on y.
        public void Extinguisher(float x, float y, float wall)
        {
            using var _ = b.Place(x, y, wall - .1f);
            if (b.Coarse)
            {
                b.Slab(signal, 0, 0, 0, .17f, .5f, .17f);
                return;
            }
            b.Vessel(14, [(0, .09f, signal.Tint(.8f)), (.03f, .1f, signal), (.44f, .1f, signal), (.52f, .06f, signal.Tint(1.1f)),
                (.56f, .035f, brass), (.62f, .035f, brass)]);
            b.Patch(Palette.Cream, 0, .16f, -.102f, .1f, .14f);
            b.Slab(Palette.Black, 0, .61f, -.03f, .035f, .025f, .16f);                          // lever
            b.Hose([new(.03f, .58f, 0), new(.13f, .56f, -.02f), new(.13f, .3f, -.04f)], .016f, 5, 3);
            b.Slab(Palette.SteelDark, 0, .3f, .02f, .23f, .04f, .17f);                          // bracket
        }
    }
}
