using System;
using System.Numerics;
using static Art.DepotKit;

namespace Art;

static class DepotBuildings
{
    const float Bay = 4;

    /// A store of sheet steel with its ridge along x. Every second bay has a door, all have a lit window.
    public static void Shed(MeshBuilder b, Vector3 size, Paint paint, string mark)
    {
        float half = size.Z / 2, ridge = size.Y + size.Z * .2f;
        int bays = (int)(size.X / Bay);
        b.Paint = paint;
        b.Plate([new(-half, size.Y), new(0, ridge), new(half, size.Y)], size.X, 0);                         // gables
        b.Paint = Roof;
        b.Plate([new(-half - .6f, size.Y - .2f), new(0, ridge), new(half + .6f, size.Y - .2f),
            new(half + .6f, size.Y), new(0, ridge + .25f), new(-half - .6f, size.Y)], size.X + .8f, 0);     // roof
        b.Slab(Slabs.Tint(.85f), 0, 0, 0, size.X + .12f, 1.1f, size.Z + .12f);                              // plinth
        for (int bay = 0; bay < bays; bay++)
            using (b.Place((bay + .5f) * size.X / bays - size.X / 2, 0, 0))
            {
                b.Slab(paint.Tint(1 - bay % 2 * .07f), 0, 0, 0, size.X / bays, size.Y, size.Z);             // walls
                using (b.Place(0, 0, -half))
                {
                    Sheets(b, paint.Tint(1 - bay % 2 * .07f), size.X / bays, size.Y, bay);
                    Front(b, paint, size.Y, hasDoor: bay % 2 == 1, bay / 2 + (mark == "" ? 0 : mark[0]));
                }
            }
        foreach (int side in LeftAndRight)
            using (b.Place(side * (size.X / 2 + .02f), 0, 0, side * -90)) b.Words(Palette.Cream, mark, 0, size.Y - .8f, 0, 1.3f);
    }

    // Sheet steel above the plinth: what the rain has drawn on it, and where one sheet laps over the next.
    static void Sheets(MeshBuilder b, Paint paint, float wide, float height, int bay)
    {
        if (b.Coarse) return;
        const float plinth = 1.1f;
        const int sheets = 5;
        b.Stained(paint, paint.Tint(.78f), paint.Tint(.6f), 0, plinth, -.008f, wide, height - plinth, 5, bay * 3 + (int)height);
        for (int sheet = 1; sheet < sheets; sheet++)
        {
            float x = (sheet / (float)sheets - .5f) * wide;
            b.Patch(paint.Tint(.66f), x, plinth, -.02f, .035f, height - plinth);
            b.Patch(paint.Tint(1.25f), x + .035f, plinth, -.02f, .035f, height - plinth);
        }
    }

    static void Front(MeshBuilder b, Paint paint, float height, bool hasDoor, int look)
    {
        b.Slab(paint.Tint(.65f), Bay / 2 - .1f, 0, 0, .22f, height, .24f);                                      // pilaster
        b.Slab(Palette.SteelDark, 0, height - 1.35f, 0, 2.7f, .85f, .14f);                                      // window frame
        b.Slab(Slabs, 0, height - 1.43f, -.03f, 2.9f, .08f, .2f);                                               // its sill
        using (b.Place(0, height - 1.25f, -.08f)) Panes(b, hasDoor, look);
        if (!hasDoor)
        {
            Fittings(b);
            return;
        }
        b.Slab(Palette.SteelDark, 0, 3.3f, -.2f, .7f, .1f, .4f);                                                // lamp over the door
        b.Patch(Lit, 0, 3.2f, -.41f, .6f, .1f);
        b.Slab(Palette.Yellow.Tint(.85f), 0, 0, 0, 3, 3.1f, .2f);                                               // door frame
        for (int slat = 0; slat < 6; slat++)
            b.Patch(Palette.SteelBright.Tint(.75f + slat % 2 * .12f), 0, slat * .49f, -.11f, 2.7f, .49f);       // shutter
    }

    // Beside the doors somebody is in; over them most rooms are dark.
    static void Panes(MeshBuilder b, bool isOver, int look)
    {
        var inside = new Paint(0x6E4420, 0, Glow: .1f);
        for (int pane = -1; pane <= 1; pane++)
        {
            bool isDark = isOver ? look % 3 != 0 || pane == 1 : look % 4 == 3 && pane == -1;
            b.Patch(isDark ? Dark.Tint(1 - pane * .15f) : Lit.Tint(.95f - pane * .07f), pane * .86f, 0, 0, .76f, .65f);
        }
        if (isOver)
        {
            if (look % 3 == 1) b.Decal(Palette.Wood.Tint(.8f), -.02f, [new(.44f, .02f), new(.44f, .2f), new(1.26f, .62f), new(1.26f, .44f)]);     // boarded up
            return;
        }
        switch (look % 4)
        {
            case 0:                                                                                             // a man at the window
                b.Spot(inside, .1f, .34f, -.01f, .13f, 10);
                b.Patch(inside, .1f, 0, -.01f, .46f, .2f);
                break;
            case 1:                                                                                             // blinds, half down
                for (int pane = -1; pane <= 1; pane++)
                    for (int slat = 0; slat < 3 - pane; slat++) b.Patch(Palette.Sand.Tint(.55f), pane * .86f, .57f - slat * .11f, -.01f, .76f, .07f);
                break;
            case 2:                                                                                             // shelves
                b.Patch(inside, -.86f, .3f, -.01f, .76f, .05f);
                foreach (float x in (ReadOnlySpan<float>)[-1.1f, -.84f, -.62f]) b.Patch(inside, x, .34f, -.01f, .17f, .1f - x * .12f);
                b.Patch(inside, .86f, 0, -.01f, .5f, .3f);
                break;
        }
    }

    // What a wall of a store carries: a drainpipe, the mains and a fan.
    static void Fittings(MeshBuilder b)
    {
        b.Slab(Palette.Steel.Tint(1.7f), .9f, 1.3f, -.12f, .8f, 1, .24f);                                       // mains
        b.Patch(Palette.Yellow, .9f, 1.75f, -.25f, .3f, .26f);
        b.Spot(Palette.Steel.Tint(1.6f), -.35f, 2.2f, -.08f, .54f, 12);                                         // fan
        b.Spot(Palette.SteelDark, -.35f, 2.2f, -.09f, .46f, 12);
        for (int i = 0; i < 4; i++)
            using (b.Place(-.35f, 2.2f, -.105f, 0, 0, i * 90 + 20)) b.Decal(Palette.Steel.Tint(1.5f), 0, [new(0, 0), new(-.1f, .36f), new(.16f, .38f)]);
        if (b.Coarse) return;       // the rest throws no shadow that would be left behind
        b.Patch(Palette.Steel, -1.5f, 0, -.1f, .16f, 4);                                                        // drainpipe
        for (float y = .6f; y < 4; y += 1.2f) b.Patch(Palette.SteelDark, -1.5f, y, -.115f, .26f, .07f);
        b.Patch(Palette.Steel, 1.1f, 2.3f, -.09f, .06f, 1.6f);                                                  // its cable
    }

    /// The walker's hall: 26 m wide, from its front to z = 14, with an opening of 8 x 8.2 m.
    public static void Hangar(MeshBuilder b)
    {
        const float half = 13, eaves = 9.4f, top = 14.2f, depth = 14, door = 4, lintel = 8.2f;
        var cold = new Paint(0xD4ECFF, 0, Glow: .8f);       // whoever comes out is red
        foreach (int side in LeftAndRight)
        {
            for (float x = door + 1.5f; x < half; x += 3)
                b.Slab(Sheet.Tint(.9f + x % 2 * .08f), side * x, 0, 0, 3, eaves, .6f);                              // front wall
            b.Slab(Sheet, side * (half - .3f), 0, depth / 2, .6f, eaves, depth);                                    // side wall
            b.Slab(Slabs, side * (half + door + .6f) / 2, 0, 0, half - door - .4f, 1.4f, .8f);                      // plinth
            b.Slab(Slabs.Tint(1.1f), side * half, 0, -.2f, 1.2f, eaves + .3f, 1.4f);                                // corner pier
            b.Slab(Palette.Yellow, side * (door + .23f), 0, 0, .54f, lintel, .9f);                                  // door post, before the wall's end
            using (b.Place(side * (door + .9f), lintel + .3f, -.5f)) WarningLight(b, .2f);
            for (float x = door + 1; x < half - .8f; x += .6f)
                b.Slab(Sheet.Tint(.78f), side * x, 1.4f, -.32f, .1f, eaves - 1.5f, .06f);                           // ribs of the sheeting
            b.Slab(Palette.SteelDark, side * 9.4f, 5.45f, -.34f, 5, 1.4f, .14f);                                    // window frame
            for (int pane = 0; pane < 8; pane++)
                b.Patch(pane * 5 % 7 == 3 + side ? Dark : Lit.Tint(1 - pane * 3 % 4 * .08f), side * (7.3f + pane * .6f), 5.6f, -.42f, .5f, 1.1f);  // panes
            for (float x = .8f; x < door; x += 1.6f)
                b.Patch(cold, side * x, 5, depth - .32f, .9f, .22f);                                                // lamps at the back
        }
        b.Slab(Palette.Steel, 0, 0, depth, 2 * half, eaves, .6f);                                                   // back wall
        Dock(b, depth, lintel);
        b.Slab(Sheet.Tint(.85f), 0, lintel, 0, 2 * door, eaves - lintel, .6f);                                      // lintel
        using (b.Place(-door, lintel + .1f, -.32f)) Markings.Hazard(b, 2 * door, .6f, .5f);
        using (b.Place(0, 0, depth / 2, 90))
        {
            b.Paint = Sheet.Tint(1.1f);
            b.Plate([new(-half, eaves), new(-6, top - 1), new(0, top), new(6, top - 1), new(half, eaves)], depth + .6f, 0);  // gable
            b.Paint = Roof;
            b.Plate([new(-half - 1, eaves - .4f), new(-6, top - 1), new(0, top), new(6, top - 1), new(half + 1, eaves - .4f),
                new(half + 1, eaves + .1f), new(6, top - .5f), new(0, top + .5f), new(-6, top - .5f), new(-half - 1, eaves + .1f)],
                depth + 2, 0);                                                                                      // roof
        }
        foreach (int side in LeftAndRight) b.Words(Palette.Cream.Tint(.9f), "7", side * 6.4f, 3.4f, -.37f, 2.8f);
        Skylight(b, half, eaves, top);
    }

    // The gable is of glass, and the hall's light fills it: whoever stands before the gate has his head in it.
    static void Skylight(MeshBuilder b, float half, float eaves, float top)
    {
        const float pane = 1.5f, bar = .14f, frame = .75f;
        var glass = new Paint(0xA8D8F4, 0, Glow: .55f);
        using var _ = b.Place(0, 0, -.34f);
        for (int i = -6; i < 6; i++)
        {
            float left = i * pane, right = left + pane, foot = eaves + .25f;
            b.Decal(Palette.SteelDark, 0, [new(left, foot - .2f), new(left, Roofline(left) - frame + .2f), new(right, Roofline(right) - frame + .2f), new(right, foot - .2f)]);
            (left, right) = (left + bar / 2, right - bar / 2);
            for (int row = 0; row < 2; row++)
            {
                float low = row / 2f, high = low + .5f;
                b.Decal(glass.Tint(1 - MathF.Abs(i + .5f) * .07f - (i * 5 + row * 3 & 3) * .05f), -.02f,
                    [At(left, low, bar / 2), At(left, high, -bar / 2), At(right, high, -bar / 2), At(right, low, bar / 2)]);
            }

            Vector2 At(float x, float share, float inwards) => new(x, float.Lerp(foot, Roofline(x) - frame, share) + inwards);
        }

        float Roofline(float x) => MathF.Abs(x) is var aside && aside > 6 ? float.Lerp(eaves, top - 1, (half - aside) / (half - 6)) : top - aside / 6;
    }

    // Where the walker slept: a gangway behind his place, the beams that held him, and the lights of what watched over him.
    static void Dock(MeshBuilder b, float depth, float lintel)
    {
        var screen = new Paint(0x58C0B0, 0, Glow: .5f);
        float back = depth - .32f;
        foreach (int side in LeftAndRight)
        {
            b.Patch(Palette.Steel.Tint(.8f), side * 2.6f, .9f, back, 2.2f, 1.7f);                               // panel
            for (int i = 0; i < 6; i++)
                b.Patch(screen.Tint(1 - i * 3 % 4 * .2f), side * 2.6f + (i % 3 - 1) * .66f, 1.1f + i / 3 * .7f, back - .02f, .52f, .5f);
            for (float z = 3; z < depth; z += 3.4f)
            {
                b.Slab(Palette.Steel, side * 3, lintel - .2f, z, .3f, 1.4f, .3f);                                       // hanger
                b.Slab(Palette.SteelDark, side * 2.82f, lintel - .4f, z, .7f, .3f, .5f);                                  // its claw
            }
        }
        b.Slab(Palette.Steel, 0, 3.5f, depth - .8f, 9, .16f, 1.1f);                                             // gangway
        foreach (float y in (ReadOnlySpan<float>)[4.1f, 4.6f]) b.Patch(Palette.Steel.Tint(1.4f), 0, y, depth - 1.35f, 9, .07f);
        for (int i = -2; i <= 2; i++) b.Patch(Palette.Steel.Tint(1.3f), i * 2, 3.6f, depth - 1.34f, .08f, 1.05f);
        for (float z = 3; z < depth; z += 3.4f) b.Slab(Palette.Steel, 0, lintel + .6f, z, 2 * 12, .4f, .4f);    // beams
    }

    public static void Tank(MeshBuilder b, Vector3 size, Paint paint)
    {
        float radius = size.X / 2;
        b.Drum(paint, Palette.Teal, radius, size.Y, 20);                                                        // tank
        b.Paint = Roof;
        b.Cylinder(size.Y, size.Y + radius * .22f, radius + .15f, .4f, 20, 0);                                  // roof
        using (b.Place(0, size.Y + radius * .22f, 0)) WarningLight(b, .16f);
        foreach (int side in LeftAndRight)
            b.Slab(Palette.SteelDark, side * .3f, 0, -radius - .1f, .07f, size.Y + .8f, .07f);                  // ladder
        if (b.Coarse) return;
        for (float y = .5f; y < size.Y; y += .6f) b.Patch(Palette.SteelDark, 0, y, -radius - .1f, .6f, .06f);   // its rungs
    }

    /// Three pipes that cross the road 6 m up, with two lamps below.
    public static void PipeBridge(MeshBuilder b, float span)
    {
        const float height = 6;
        Paint[] pipes = [Palette.Cream, Palette.Orange, Palette.Teal];
        foreach (int side in LeftAndRight)
        {
            b.Slab(Palette.Steel, side * span / 2, 0, 0, .5f, height + 1.2f, 1.7f);                                     // pier
            b.Slab(Palette.Steel, 0, height, side * .8f, span, .25f, .14f);                                             // girder
        }
        foreach (int side in LeftAndRight)
        {
            b.Slab(Palette.SteelDark, side * 5, height - .22f, 0, 1, .24f, .5f);                                        // housing of
            b.Slab(Palette.Lamp, side * 5, height - .27f, 0, .84f, .05f, .34f);                                         // a lamp
        }
        for (int i = 0; i < pipes.Length; i++)
        {
            b.Paint = pipes[i];
            b.Bar(new(-span / 2, height + .5f + i * .22f, i * .5f - .5f),
                new(span / 2, height + .5f + i * .22f, i * .5f - .5f), .24f);                                           // pipe
        }
        for (float x = 3 - span / 2; x < span / 2; x += 4) b.Slab(Palette.SteelDark, x, height - .02f, 0, .16f, 1.32f, 1.7f);   // clamps
    }
}
