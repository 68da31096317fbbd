using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// Frames, grounds and lights. All share one outline (FlatShapes.CutBox) and one light: from above, so upper edges are bright
/// and shadows fall down.
public static class Frames
{
    const float Middle = 8;

    /// Faces of buttons: top, bottom, lip, how brightly the upper edge shines, and the light that falls on them below the mouse.
    static readonly (string Name, uint Top, uint Bottom, uint Lip, float Shine, uint Light)[] tones =
    [
        ("Go", 0xFFDC6B, 0xFFB21C, 0xA85F00, .75f, 0xFFFFFF),
        ("Plain", 0x587189, 0x3B5064, 0x1B2733, .35f, 0xFFFFFF),
        ("Gain", 0x7BDE84, 0x3FA956, 0x1A5A2C, .5f, 0xFFFFFF),
        ("Danger", 0xE84C35, 0xBC2816, 0x66100A, .35f, 0xFFFFFF),
        ("Storm", 0x4A1016, 0xA4360F, 0x2E0A0C, .4f, 0xFF7A28),
        ("Indigo", 0x6480D8, 0x374A94, 0x18214A, .4f, 0xFFFFFF),
        ("Teal", 0x35A3AA, 0x1A626C, 0x0B3036, .4f, 0xFFFFFF),
    ];

    /// How high buttons stand. Pressed, the lip is gone and the face has sunk by it.
    public const float Lip = 4;

    /// Every frame under its name.
    public static IEnumerable<SpriteArt> All() => [.. Tintable(), .. Blocks(), .. Controls(), .. MatchDisplay()];

    /// White, to be tinted.
    static IEnumerable<SpriteArt> Tintable()
    {
        yield return Frame("Plain", 3, 1, 1, White);
        yield return Frame("Slant", 3, 1, 1, White, lean: Theme.Lean);
        yield return Stretched("Glow", 64, (art, box) => art.Halo(FlatShapes.Disc(box.Centre.X, box.Centre.Y, 0), box.W / 2, Color.White));
        // Light about something round, which stays clear itself.
        yield return Stretched("Halo", 128,
            (art, box) => art.Halo(FlatShapes.Disc(box.Centre.X, box.Centre.Y, box.W * .27f), box.W * .23f, Color.White, outsideOnly: true));
        // Leaves free what stands in its middle, and covers all around.
        yield return Stretched("Spot", 256, (art, box) => art.Paint(p =>
        {
            float dusk = Math.Clamp(((p - box.Centre).Length() / (box.W / 2) - .055f) / .17f, 0, 1);
            return Color.White.Fade(Smoothing.Ease(dusk));
        }));
        yield return Stretched("FadeDown", 64, (art, box) => art.Paint(p => Color.White.Fade(1 - p.Y / box.H)));
        // Closes in from the corners and leaves the sides free.
        yield return Frame("Closing", 200, 0, Middle, (art, box) => art.Paint(p =>
        {
            var near = Vector2.Max(Vector2.One - Vector2.Min(p, new Vector2(box.W, box.H) - p) / 200, Vector2.Zero);
            return Color.White.Fade(MathF.Pow(near.X * near.Y, 1.5f));
        }), hollow: true);
        // Creeps in from the corners with a ragged rim, and hardly touches the middle of the sides: the picture within keeps its colours.
        yield return Stretched("Edging", 512, (art, box) => art.Paint(p =>
        {
            var way = (p - box.Centre) / (box.W / 2);
            float around = MathF.Atan2(way.Y, way.X);
            float ragged = .1f * MathF.Sin(7 * around + 1) + .07f * MathF.Sin(17 * around + 4 * way.Length()) + .05f * MathF.Sin(41 * around);
            var near = way * way;
            float reach = Vector2.Dot(near * near, near) + ragged * MathF.Min(1, near.LengthSquared()), dusk = Math.Clamp((reach - .86f) / 1.05f, 0, 1);
            return Color.White.Fade(MathF.Pow(dusk, 1.2f));
        }));
        // A glow from the left side, which reaches in unevenly and has no rim.
        yield return Stretched("Crescent", 256, (art, box) => art.Paint(p =>
        {
            float away = p.X / box.W, along = 2 * p.Y / box.H - 1;
            float uneven = .7f + .16f * MathF.Sin(6 * along + 1) + .09f * MathF.Sin(15 * along + 3 * away) + .05f * MathF.Sin(37 * along + 5 * away);
            float light = MathF.Max(1 - along * along, 0) * uneven - away;
            return Color.White.Fade(Smoothing.Ease(Math.Clamp(light, 0, 1)));
        }));
        yield return Stretched("Stripes", 128, (art, box) => art.Paint(p =>
            Color.White.Fade(art.Cover(MathF.Abs((p.X + p.Y) % 16 - 8) - 4) * p.X / box.W * MathF.Max(0, 1 - p.Y / box.H * 1.1f))));
        yield return Stretched("Rays", 256, (art, box) => art.Paint(p =>
        {
            var way = (p - box.Centre) / (box.W / 2);
            float beam = Math.Clamp(MathF.Sin(14 * MathF.Atan2(way.Y, way.X)) * 1.6f + .5f, 0, 1), near = MathF.Max(0, 1 - way.Length());
            return Color.White.Fade(beam * near * MathF.Sqrt(near));
        }));
        // The same light from behind something that stands on the ground: nothing below.
        yield return Stretched("Fan", 512, (art, box) => art.Paint(p =>
        {
            var way = (p - box.Centre) / (box.W / 2);
            float reach = way.Length(), beam = Math.Clamp(MathF.Sin(14 * MathF.Atan2(way.Y, way.X)) * 1.6f + .5f, 0, 1), near = MathF.Max(0, 1 - reach);
            return Color.White.Fade(beam * near * Math.Clamp(-way.Y / (reach + .001f) * 3, 0, 1));
        }));
        // A round stand, seen a little from above: a bright rim, a top that darkens towards the back, and a side in the shade.
        yield return Stretched("Plinth", 512, (art, box) => art.Paint(p =>
        {
            const float Tall = .3f, Flat = .62f;
            var way = (p - box.Centre) / (box.W / 2);
            float top = new Vector2(way.X, (way.Y + Tall) / Flat).Length(), foot = new Vector2(way.X, (way.Y - Tall) / Flat).Length();
            float body = MathF.Abs(way.Y) < Tall ? MathF.Abs(way.X) : MathF.Min(top, foot);
            float rim = Math.Clamp((top - .86f) / .03f, 0, 1), side = Math.Clamp((top - .985f) / .02f, 0, 1);
            float lit = Mix(Mix(.6f + .2f * (way.Y + Tall) / Flat, 1, rim), .4f - .2f * way.X * way.X, side);
            return Color.Mix(Color.Black, Color.White, lit).Fade(Math.Clamp((1 - body) / .012f, 0, 1));

            static float Mix(float a, float b, float share) => a + (b - a) * share;
        }));
        yield return Whole("Disc", 64, (art, box) => art.Fill(FlatShapes.Disc(box.Centre.X, box.Centre.Y, box.W / 2), Color.White));
        yield return Whole("Ring", 64,
            (art, box) => art.Fill(FlatShapes.Disc(box.Centre.X, box.Centre.Y, box.W / 2 - 1.5f).Ring(2.4f), Color.White));
        yield return Whole("Hoop", 64,
            (art, box) => art.Fill(FlatShapes.Disc(box.Centre.X, box.Centre.Y, box.W / 2 - 3).Ring(5), Color.White));
        // What lies around the glass of a scope, and darkens towards it.
        yield return Stretched("Eyepiece", 360, (art, box) => art.Paint(p =>
        {
            float reach = (p - box.Centre).Length() / (box.W / 2), dusk = Math.Clamp((reach - .7f) / .24f, 0, 1);
            return Color.White.Fade(MathF.Max(.55f * dusk * dusk, Math.Clamp((reach - .93f) / .012f, 0, 1)));
        }));
        // The metal round that glass, lit from the upper left, and a faint gleam on the glass.
        yield return Stretched("Bezel", 512, (art, box) => art.Paint(p =>
        {
            var way = (p - box.Centre) / (box.W / 2);
            float reach = way.Length(), lit = .5f - .35f * (way.X + way.Y) / MathF.Max(reach, .01f);
            float ring = Math.Clamp((reach - .922f) / .006f, 0, 1) * Math.Clamp((.992f - reach) / .006f, 0, 1);
            float bevel = MathF.Exp(-MathF.Pow((reach - .932f) / .006f, 2)) + .6f * MathF.Exp(-MathF.Pow((reach - .978f) / .008f, 2));
            float gleam = .09f * Math.Clamp((lit - .8f) / .15f, 0, 1) * Math.Clamp((reach - .72f) / .1f, 0, 1);
            return ring > 0 ? Color.Mix(Theme.Night, Color.Hex(0x8FA6BA), Math.Clamp(lit * (.22f + .8f * bevel), 0, 1)).Fade(ring)
                : Color.White.Fade(reach < .922f ? gleam : 0);
        }));
    }

    static IEnumerable<SpriteArt> Blocks()
    {
        // A window or a block of a screen: nothing behind it shows through its words.
        yield return Frame("Panel", 16, 16, 64, (art, box) =>
        {
            var shape = FlatShapes.CutBox(box, 14);
            art.Halo(shape.Moved(0, 5), 15, Color.Black.Fade(.5f)).Fill(shape, Color.Hex(0x2E6299), Color.Hex(0x102038));
            Rim(art, shape, .2f);
        });
        // A quiet block over the 3D world: chat, bars, the match display.
        yield return Frame("Glass", 10, 1, Middle, (art, box) =>
        {
            var shape = FlatShapes.CutBox(box, 8);
            art.Fill(shape, Color.Hex(0x1D3852, .86f), Color.Hex(0x0E1A28, .93f));
            Rim(art, shape, .2f);
        });
        // A quiet way to another page: nothing behind it shows through its words.
        yield return Frame("Slab", 10, 1, Middle, (art, box) =>
        {
            var shape = FlatShapes.CutBox(box, 8);
            art.Fill(shape, Color.Hex(0x223140), Color.Hex(0x141D27));
            Rim(art, shape, .18f);
        });
        // A sunk place inside a panel: lists, price lines, input.
        yield return Frame("Well", 10, 1, Middle, (art, box) =>
        {
            var shape = FlatShapes.CutBox(box, 6);
            art.Fill(shape, Theme.Night.Fade(.62f), Theme.Night.Fade(.45f));
            art.Fill(shape.Minus(shape.Moved(0, 1.4f)), Color.Black.Fade(.35f))
                .Fill(shape.Minus(shape.Moved(0, -1)), Color.White.Fade(.08f));
        });
        // A tip beside what it is about, as bright as paper; and the beak with which it points there, up unless it is turned.
        yield return Frame("Tip", 14, 10, Middle, (art, box) =>
        {
            var shape = FlatShapes.CutBox(box, 8);
            art.Halo(shape.Moved(0, 3), 9, Color.Black.Fade(.55f)).Fill(shape, Color.White, Color.Hex(0xD6E2EC));
        });
        yield return Whole("Beak", 24, (art, box) => art.Fill(FlatShapes.Poly(0, box.H, box.W / 2, box.H / 2, box.W, box.H), Color.White));
        // The mark of what is chosen, and that of what the mouse is on: a bright line with a glow round it.
        yield return Lit("Chosen", Color.Hex(0xFFE08A), Theme.Signal);
        yield return Lit("Pointed", Color.White, Theme.Mist);
        // "Something new here".
        yield return Frame("Badge", 10, 2, 2, (art, box) =>
        {
            var shape = FlatShapes.Box(box.X, box.Y, box.W, box.H, 10);
            art.Fill(shape.Grow(1.8f), Theme.Night).Fill(shape, Color.Hex(0xFF7461), Color.Hex(0xE8301C));
        });
        // Laid over something that the mouse is on.
        yield return Frame("Light", 12, 1, Middle, (art, box) => art.Fill(FlatShapes.CutBox(box, 9), Color.White));
    }

    static SpriteArt Lit(string name, Color line, Color glow) => Frame(name, 20, 10, Middle, (art, box) =>
    {
        var shape = FlatShapes.CutBox(box.Inset(-2), 10);
        art.Halo(shape, 8, glow.Fade(.55f), true).Fill(shape.Minus(shape.Grow(-2.6f)), line, glow);
    });

    static IEnumerable<SpriteArt> Controls()
    {
        yield return Tab("Tab", Theme.Slate.Fade(.95f), Theme.Ink.Fade(.95f), .1f);
        yield return Tab("Tab_Hover", Theme.Steel.Fade(.85f), Theme.Slate.Fade(.85f), .2f);
        yield return Tab("Tab_Down", Theme.Ink.Fade(.85f), Theme.Ink.Fade(.85f), .1f);
        // The one that is open: raised, with the colour of what is chosen along its foot.
        yield return Frame("Tab_On", 12, 1, Middle, (art, box) =>
        {
            var shape = FlatShapes.CutBox(box, 9);
            art.Fill(shape, Color.Hex(0x5A7188), Color.Hex(0x3C5167));
            Rim(art, shape, .3f);
            art.Fill(shape.Minus(shape.Moved(0, -3.5f)), Theme.Signal);
        });
        // A place for one thing, lit from below in the colour of its grade; 0 is an empty place.
        yield return Cell("Cell_0", Theme.Steel, .1f, .16f);
        for (int i = 0; i < Theme.Grades.Length; i++) yield return Cell("Cell_" + (i + 1), Theme.Grades[i]);
        yield return Cell("Cell_Sky", Theme.Sky);
        yield return Cell("Cell_Signal", Theme.Signal);
        yield return Cell("Cell_Ember", Theme.Ember);
        foreach (var (tone, top, bottom, lip, shine, light) in tones)
            foreach (string state in (string[])["", "_Hover", "_Down"])
                yield return Button("Button_" + tone + state, state, Color.Hex(top), Color.Hex(bottom), Color.Hex(lip), shine, Color.Hex(light));
        yield return Button("Button_Off", "_Off", Color.Hex(0x38434F), Color.Hex(0x323C47), Color.Hex(0x262E37), 0, default);
    }

    static IEnumerable<SpriteArt> MatchDisplay()
    {
        // The ground of all that lies on the fight, that of its tables, and the key that does it.
        yield return Frame("Plate", 10, 1, Middle, Ground, lean: Theme.Lean);
        yield return Frame("Board", 10, 1, Middle, Ground);
        yield return Frame("Cap", 10, 1, Middle, lean: Theme.Lean, paint: (art, box) =>
        {
            FlatShape shape = FlatShapes.Box(box.X, box.Y, box.W, box.H), face = FlatShapes.Box(box.X, box.Y, box.W, box.H - 3);
            art.Fill(shape, Theme.Night).Fill(face, Color.Hex(0x3F93D6), Color.Hex(0x2462A0))
                .Fill(face.Minus(face.Moved(0, 1.2f)), Color.White.Fade(.35f));
        });
        // Round buttons: dark glass with a bright ring, and the trigger.
        yield return Whole("Round", 84, (art, box) =>
        {
            var disc = FlatShapes.Disc(box.Centre.X, box.Centre.Y, box.W / 2 - 1);
            art.Halo(disc.Moved(0, 1), 4, Color.Black.Fade(.4f)).Fill(disc, Color.Hex(0x2A3B4C, .78f), Color.Hex(0x0E151D, .84f));
            art.Fill(disc.Minus(disc.Grow(-2.2f)), Color.White.Fade(.85f), Color.White.Fade(.35f));
        }, 4);
        yield return Whole("Trigger", 136, (art, box) =>
        {
            float unit = box.W / 136;
            var disc = FlatShapes.Disc(box.W / 2, 66 * unit, 60 * unit);
            art.Halo(disc.Moved(0, 3), 6, Color.Black.Fade(.5f)).Fill(disc.Moved(0, 3), Color.Hex(0x7C150B))
                .Fill(disc, Color.Hex(0xFF8A6B), Color.Hex(0xD9301E));
            art.Fill(disc.Minus(disc.Moved(0, 2)), Color.White.Fade(.7f)).Fill(disc.Grow(-7 * unit).Ring(2), Color.White.Fade(.55f));
        });
        // It points at where a hit came from, turned about the cross-hair.
        yield return Stretched("Wedge", 400, Wound);
        // On the map's rim: somebody is that way.
        yield return Arc("Tooth", 200, reach: .18f, half: 1.6f, point: 12, rim: 2);
        // A gauge round the cross-hair.
        yield return Arc("Bow", 80, reach: .8f, half: 1.2f, point: 0, rim: 1);
    }

    static void White(Artwork art, Area box) => art.Fill(FlatShapes.Box(box.X, box.Y, box.W, box.H), Color.White);

    static void Ground(Artwork art, Area box)
    {
        var shape = FlatShapes.Box(box.X, box.Y, box.W, box.H);
        art.Fill(shape, Color.Hex(0x1B2936, .94f), Color.Hex(0x0C141C, .94f)).Fill(shape.Minus(shape.Moved(0, 1.2f)), Color.White.Fade(.16f));
    }

    // A blade that glows, thickest in the middle: no thing of the world looks like it.
    static void Wound(Artwork art, Area box) => art.Paint(p =>
    {
        const float Radius = 170, Reach = .42f, Thick = 6.5f, Edge = 1.6f, Glow = 6;
        float unit = box.W / 400;
        var from = (p - box.Centre) / unit;
        float off = MathF.Abs(MathF.Atan2(from.X, -from.Y)) / Reach;
        if (off >= 1) return Color.Clear;
        float half = Thick * (1 - off * off), beside = MathF.Abs(from.Length() - Radius - half) - half;
        if (beside > 3 * Glow) return Color.Clear;
        float core = art.Cover(beside * unit), edge = art.Cover((beside - Edge) * unit), left = MathF.Min((1 - off) * 3, 1);
        var hot = Color.Mix(Theme.Ember, Color.White, .9f * Math.Clamp(-beside / Thick, 0, 1));
        return Color.Mix(Color.Mix(Theme.Ember, Color.Hex(0x5A0A08), edge), hot, core)
            .Fade(left * MathF.Max(edge, .65f * MathF.Exp(-MathF.Max(beside - Edge, 0) / Glow)));
    });

    // An arc at the top of a circle, with or without a point in its middle, solid but for its very ends.
    static SpriteArt Arc(string name, int side, float reach, float half, float point, float rim) => Stretched(name, side, (art, box) => art.Paint(p =>
    {
        float unit = box.W / side;
        var from = (p - box.Centre) / unit;
        float radius = side / 2f - point - rim, off = MathF.Abs(MathF.Atan2(from.X, -from.Y)), above = from.Length() - radius;
        if (off > reach || above < -half * 2) return Color.Clear;
        float shape = MathF.Min(MathF.Abs(above) - half, MathF.Max(above - point + off * radius, -above)), core = art.Cover(shape * unit);
        float left = MathF.Min((1 - off / reach) * 5, 1);
        return Color.Mix(Theme.Night, Color.White, core).Fade(left * MathF.Max(core, .85f * art.Cover((shape - rim) * unit)));
    }));

    static SpriteArt Cell(string name, Color colour, float above = .16f, float below = .62f) => Frame(name, 14, 1, 40, (art, box) =>
    {
        var shape = FlatShapes.CutBox(box, 9);
        art.Fill(shape, Color.Mix(Theme.Ink, colour, above), Color.Mix(Theme.Ink, colour, below));
        art.Fill(shape.Minus(shape.Grow(-1.4f)), colour.Fade(.35f), colour.Fade(.95f));
    });

    static SpriteArt Tab(string name, Color top, Color bottom, float light) => Frame(name, 12, 1, Middle, (art, box) =>
    {
        var shape = FlatShapes.CutBox(box, 9);
        art.Fill(shape, top, bottom);
        Rim(art, shape, light);
    });

    static SpriteArt Button(string name, string state, Color top, Color bottom, Color lip, float shine, Color light) =>
        Frame(name, 14, 6, Middle, (art, box) =>
    {
        if (state == "_Hover") (top, bottom) = (Color.Mix(top, light, .16f), Color.Mix(bottom, light, .12f));
        if (state == "_Down") (top, bottom) = (bottom, Color.Mix(bottom, lip, .25f));
        var faceBox = state switch
        {
            "_Down" => new Area(box.X, box.Y + Lip, box.W, box.H - Lip),
            "_Off" => new Area(box.X, box.Y + Lip / 2, box.W, box.H - Lip),
            _ => new Area(box.X, box.Y, box.W, box.H - Lip),
        };
        FlatShape whole = FlatShapes.CutBox(box, 9), face = FlatShapes.CutBox(faceBox, 9);
        bool raised = state is "" or "_Hover";
        if (state != "_Off") art.Halo(raised ? whole.Moved(0, 2) : face, 6, Color.Black.Fade(.45f));
        if (raised) art.Fill(whole, lip);
        art.Fill(face, top, bottom);
        if (raised) art.Fill(face.Minus(face.Moved(0, 1.3f)), Color.White.Fade(shine));
    });

    /// A thin bright line along the upper edges and a faint one all round.
    static void Rim(Artwork art, FlatShape shape, float light) =>
        art.Fill(shape.Minus(shape.Grow(-1)), Color.White.Fade(light * .55f))
            .Fill(shape.Minus(shape.Moved(0, 1.2f)), Color.White.Fade(light));

    /// Bleed and edge take whole pixels, so that lines stay sharp at any scale.
    static SpriteArt Frame(string name, float edge, float bleed, float middle, Action<Artwork, Area> paint, bool hollow = false,
        float lean = 0) => new(name, SpriteFit.Frame, new Vector2(2 * edge + middle), (_, _, scale) =>
        {
            // All parts are whole pixels, or the last ones would be half see-through.
            float rim = MathF.Round(bleed * scale),
                side = (2 * (rim + MathF.Round(edge * scale)) + MathF.Max(1, MathF.Round(middle * scale))) / scale;
            return Painted(side, side, scale, rim / scale, paint);
        }, bleed, edge) { IsHollow = hollow, Lean = lean };

    static SpriteArt Stretched(string name, float size, Action<Artwork, Area> paint) =>
        new(name, SpriteFit.Stretch, new Vector2(size), (width, height, scale) => Painted(width, height, scale, 0, paint));

    static SpriteArt Whole(string name, float size, Action<Artwork, Area> paint, float bleed = 0) =>
        new(name, SpriteFit.Whole, new Vector2(size), (width, height, scale) =>
    {
        float side = MathF.Min(width, height) + 2 * bleed;
        return Painted(side, side, scale, bleed, paint);
    }, bleed);

    static Artwork Painted(float width, float height, float scale, float bleed, Action<Artwork, Area> paint)
    {
        var art = new Artwork(width, height, scale);
        paint(art, new Area(0, 0, width, height).Inset(bleed));
        return art;
    }
}
