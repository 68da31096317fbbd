using System;
using System.Numerics;

namespace Art;

/// The raiders' barricade: nine blocks of scrap that make one great face, with a furnace in its throat.
/// Shots wear each block down in two steps: it hangs askew, its teeth break off, and at last its plate is torn over embers.
static class Barricade
{
    const float Face = -.3f, Mouth = -.09f;         // how far out its plates stand, and how far back its throat is
    const float Wide = 1.49f, High = .89f;
    static readonly Paint sheet = new(0x493A68, .3f, Grain.Rust, .8f), black = new(0x1C1A1E, .2f), bone = new(0xD8C8AC, .25f), glow = new(0xFF5A1C, 0, Glow: 1),
        ember = new(0x8C2408, 0, Glow: .55f), rust = new(0x6E4434, .25f, Grain.Rust, .9f), bare = Palette.Steel.Tint(1.4f);

    // The fire in its throat: where its tongues stand, and how high.
    static readonly (float X, float High)[] tongues = [(-.64f, .3f), (-.42f, .38f), (-.16f, .52f), (.1f, .34f), (.36f, .48f), (.6f, .32f)];

    /// Around its origin. Marks: "Foot" is a part of the lower jaw, "CheekL", "Snout" and "CheekR" are the upper one, "EyeL", "Brow" and "EyeR" lie
    /// on top, and a "Stump" is left below.
    public static void Piece(MeshBuilder b, string part, int worn)
    {
        using var _ = b.Place(0, 0, 0, roll: worn switch { 0 => 0, 1 => 2.2f, _ => -5 }, scale: 1.6f);
        if (part == "Stump") { Stump(b); return; }
        var plate = sheet.Tint(1 - worn * .2f);
        if (IsJaw(part))
        {
            b.Slab(black, 0, -High / 2, 0, Wide, High, .16f);                                                    // throat
            b.Slab(Palette.SteelDark, 0, part == "Foot" ? -High / 2 : .06f, 0, Wide, .38f, .5f);
        }
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
            {
                switch (part)
                {
                    case "Foot": LowerJaw(b, plate, worn); break;
                    case "Brow": Brow(b, plate); break;
                    case "EyeL" or "EyeR": Eye(b, plate, worn == 2, (part == "EyeL" ? 1 : -1) * (turn == 0 ? 1 : -1)); break;
                    default: UpperJaw(b, part, plate, worn); break;
                }
                if (worn > 0) Wear(b, part, worn);
            }
    }

    static bool IsJaw(string part) => part is "Foot" or "Snout" or "CheekL" or "CheekR";

    static void LowerJaw(MeshBuilder b, Paint plate, int worn)
    {
        b.Patch(ember, 0, -.1f, Mouth - .004f, Wide, .3f);                                                       // the furnace in its throat
        foreach (var (paint, high, lift) in (ReadOnlySpan<(Paint, float, float)>)[(ember.Tint(1.8f), 1, .01f), (glow, .62f, .016f)])
            using (b.Place(0, -.1f, Mouth - lift))
            {
                b.Patch(paint, 0, 0, 0, Wide, .2f * high);
                foreach (var (x, y) in tongues) b.Decal(paint, 0, [new(x - .12f, .19f * high), new(x + .12f, .19f * high), new(x, y * high)]);
            }
        (b.Paint, b.Edge) = (plate, Palette.Steel);
        b.Box(0, -.3f, Face / 2 - .05f, Wide, .29f, -Face + .1f, .035f);                                          // it juts out
        b.Paint = plate.Tint(1.3f);
        b.Box(0, -.12f, Face + .02f, Wide, .1f, .2f, .025f);                                                     // gum
        b.Edge = null;
        Teeth(b, -.1f, 1, worn, [(-.56f, .42f, .12f), (-.31f, .22f, .08f), (-.07f, .3f, .1f), (.2f, .24f, .085f), (.49f, .36f, .115f)]);
        b.Patch(black, 0, -.375f, Face - .106f, 1.06f, .15f);                                                     // grate, and the fire behind it
        b.Patch(glow, 0, -.36f, Face - .112f, 1.02f, .12f);
        for (int bar = -3; bar <= 3; bar++) b.Slab(Palette.SteelDark, bar * .15f, -.385f, Face - .12f, .045f, .17f, .03f);
        foreach (int s in LeftAndRight) Bolt(b, s * .65f, -.29f, Face - .1f);
    }

    static void UpperJaw(MeshBuilder b, string part, Paint plate, int worn)
    {
        (b.Paint, b.Edge) = (plate, Palette.Steel);
        b.Box(0, .22f, Face / 2, Wide, .45f, -Face, .035f);
        b.Paint = plate.Tint(1.3f);
        b.Box(0, .03f, Face - .01f, Wide, .12f, .2f, .025f);                                                     // gum
        if (part == "Snout")
        {
            b.Box(0, .26f, Face - .07f, .95f, .34f, .2f, .05f, .7f);
            b.Edge = null;
            foreach (int s in LeftAndRight)
            {
                b.Hoop(Palette.SteelDark, s * .22f, .24f, Face - .17f, .085f, .03f, .03f, 12);
                b.Spot(glow, s * .22f, .24f, Face - .176f, .085f, 10);                                           // the fire shows in its nostrils
            }
        }
        else if (part == "CheekL")
        {
            b.Paint = rust;
            using (b.Place(-.1f, .27f, Face - .01f, roll: -4)) b.Box(0, 0, 0, .9f, .25f, .05f, .012f);           // patched with what lay about
            b.Edge = null;
            foreach (int s in LeftAndRight) Bolt(b, -.1f + s * .38f, .27f, Face - .035f);
        }
        else for (int claw = 0; claw < 3; claw++)
            using (b.Place(-.2f + claw * .2f, .26f, Face - .004f))
                b.Profile(bare, .006f, [new(-.12f, -.14f), new(-.07f, -.15f), new(.12f, .13f), new(.08f, .14f)]);
        b.Edge = null;
        Teeth(b, 0, -1, worn, [(-.6f, .3f, .1f), (-.36f, .46f, .125f), (-.1f, .26f, .09f), (.14f, .34f, .1f), (.4f, .5f, .13f), (.64f, .24f, .085f)]);
    }

    /// A lamp deep in a ring of steel, under a heavy lid that falls towards the face's middle, and a horn.
    static void Eye(MeshBuilder b, Paint plate, bool isOut, int inwards)
    {
        (b.Paint, b.Edge) = (plate, Palette.Steel);
        b.Box(0, 0, Face / 2, Wide, High, -Face, .04f);
        b.Edge = null;
        b.Spot(black, 0, -.08f, Face - .004f, .36f, 20);
        b.Hoop(Palette.SteelDark, 0, -.08f, Face, .3f, .07f, .1f, 20);
        b.Paint = isOut ? new(0x50301E, .3f) : glow with { Rgb = 0xFF9020 };
        b.Ball(0, -.08f, Face + .02f, .28f, .28f, .1f, 18);
        using (b.Place(0, 0, Face - .07f)) b.Profile(black, .05f, [new(-.05f, -.08f), new(0, -.31f), new(.05f, -.08f), new(0, .15f)]);
        b.Edge = Palette.Steel;
        using (b.Place(0, 0, Face - .1f, inwards > 0 ? 0 : 180))
            b.Profile(plate.Tint(1.3f), .2f, [new(-.7f, .2f), new(.62f, -.08f), new(.7f, .12f), new(.6f, .3f), new(-.6f, .42f)], .02f);
        b.Edge = null;
        foreach (int s in (ReadOnlySpan<int>)[-1, 0, 1]) Bolt(b, s * .46f, .24f - s * inwards * .07f, Face - .2f);
        b.Paint = bone;
        using (b.Place(0, 0, Face / 2)) b.Hose([new(-inwards * .3f, .36f, 0), new(-inwards * .52f, .66f, -.06f), new(-inwards * .5f, 1.02f, -.16f)], .14f, 9, 4, .01f);
        b.Paint = rust;
        b.Bar(new(-inwards * .28f, .33f, Face / 2), new(-inwards * .37f, .47f, Face / 2 - .02f), .17f, .155f, 10, true);
    }

    /// A keel of steel between the eyes, with spikes.
    static void Brow(MeshBuilder b, Paint plate)
    {
        (b.Paint, b.Edge) = (plate, Palette.Steel);
        b.Box(0, 0, Face / 2, Wide, High, -Face, .04f);
        b.Paint = plate.Tint(1.3f);
        foreach (int s in LeftAndRight)
            using (b.Place(s * .46f, .12f, Face - .04f, roll: s * 14)) b.Box(0, 0, 0, .6f, .16f, .14f, .025f);    // frown
        b.Paint = Palette.Steel;
        b.Box(0, -.04f, Face - .06f, .3f, .8f, .16f, .04f, .6f);
        b.Edge = null;
        foreach (float y in (ReadOnlySpan<float>)[-.3f, -.04f, .22f]) Bolt(b, 0, y, Face - .14f);
        b.Paint = Palette.Steel;
        foreach (float x in (ReadOnlySpan<float>)[-.45f, 0, .45f])
            b.Bar(new(x, .4f, Face / 2), new(x * 1.2f, .98f - MathF.Abs(x) * .4f, Face / 2 - .06f), .1f, .01f, 6);
    }

    static void Teeth(MeshBuilder b, float root, int up, int worn, ReadOnlySpan<(float X, float Long, float Thick)> teeth)
    {
        b.Paint = bone;
        for (int i = 0; i < teeth.Length; i++)
        {
            var (x, length, thick) = teeth[i];
            bool broken = worn == 2 ? i != 1 : worn == 1 && i % 3 == 1;
            float left = broken ? .34f : 1;
            Vector3 foot = new(x, root, Face - .03f), tip = foot + new Vector3(.02f * (i % 3 - 1), up * length, -.05f) * left;
            b.Bar(foot, tip, thick, thick * (1 - .94f * left), 7, closed: broken);
        }
    }

    static void Bolt(MeshBuilder b, float x, float y, float z)
    {
        b.Paint = Palette.SteelBright;
        b.Ball(x, y, z, .036f, .036f, .022f, 7);
    }

    /// Steel that has been bared shines round each hole; the last ones let the fire be seen.
    static void Wear(MeshBuilder b, string part, int worn)
    {
        var (middle, size) = part == "Foot" ? (-.3f, .5f) : IsJaw(part) ? (.22f, .7f) : (0, 1);
        float face = part switch { "Foot" => Face - .1f, "Snout" => Face - .17f, _ => Face };
        using var _ = b.Place(0, middle, face, scale: size);
        Hole(-.62f, .24f, .1f);
        Hole(.4f, -.24f, .12f);
        Hole(.66f, .22f, .08f);
        if (worn == 2 && !part.StartsWith("Eye"))
            foreach (var (paint, wide, lift) in (ReadOnlySpan<(Paint, float, float)>)[(bare, .15f, .02f), (black, .1f, .03f), (glow, -.02f, .04f)])
                using (b.Place(.06f, 0, -lift))
                    b.Profile(paint, .02f, [new(-.04f - wide * .4f, -.44f), new(.06f + wide * .5f, -.4f), new(.06f + wide, -.16f), new(.2f + wide * .7f, .04f),
                        new(.08f + wide, .22f), new(.14f + wide * .3f, .44f), new(.1f - wide * .3f, .44f), new(-.04f - wide * .5f, .2f),
                        new(.08f - wide, .02f), new(-.06f - wide * .6f, -.18f)]);

        void Hole(float x, float y, float radius)
        {
            Ragged(bare, radius, .012f);
            Ragged(black, radius * .64f, .018f);

            void Ragged(Paint paint, float radius, float lift)
            {
                Span<Vector2> rim = stackalloc Vector2[9];
                for (int i = 0; i < rim.Length; i++) rim[i] = Around(i, rim.Length) * (radius * (1 + .3f * MathF.Sin(i * 2.4f + x * 9)));
                using (b.Place(x, y, -lift)) b.Profile(paint, .01f, rim);
            }
        }
    }

    /// Within the lowest plates, and seen once they have gone: what is left of them, bent and torn off.
    static void Stump(MeshBuilder b)
    {
        for (int i = 0; i < 6; i++)
            using (b.Place((i - 2.5f) * .23f, -.44f, i % 2 * .1f - .05f, i * 5 % 3 * 8 - 8, i * 7 % 5 * 4 - 8))
            {
                float high = .14f + i * 5 % 4 * .07f;
                b.Profile(i % 3 == 0 ? Palette.Steel.Tint(.7f) : sheet.Tint(.75f + i % 2 * .2f), .04f,
                    [new(-.12f, 0), new(.12f, 0), new(.13f, high * .5f), new(.05f, high), new(-.02f, high * .6f), new(-.1f, high * .85f)]);
            }
    }
}
