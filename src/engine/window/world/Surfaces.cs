using System;
using System.Numerics;
using System.Threading.Tasks;

namespace Engine;

/// What each kind of grain looks like. They are painted as a stage painter would: calm areas, few and clear details, all of them
/// spread so evenly that nobody sees where the picture repeats.
static class Surfaces
{
    /// The noise by which bodies burn and appear; water, in whose place it is, has no grain.
    public const int Cloudy = (int)Grain.Water;

    /// For figures alone: the folds of clothes that somebody wears, in place of Grain.Worn, hair in place of Grain.Cloth, metal
    /// that is carried about in place of Grain.Scratches, and leather in place of Grain.Concrete.
    const int Folded = 16, Combed = 17, Carried = 18, Leather = 19;

    /// Of all kinds, each a square of `SurfaceCanvas.Size`.
    public static SurfaceCanvas?[] Paint()
    {
        var all = new SurfaceCanvas?[Leather + 1];
        Parallel.For(0, all.Length, kind => all[kind] = kind switch
        {
            Cloudy => Clouds(),
            Folded => Dress.Woven(),
            Combed => Dress.Hair,
            Carried => Dress.Handled(),
            Leather => Dress.Tanned(),
            _ => Paint((Grain)kind),
        });
        return all;
    }

    static SurfaceCanvas? Paint(Grain kind) => kind switch
    {
        Grain.Plaster => Plaster(),
        Grain.Wood => Wood(),
        Grain.Scratches => Steel(),
        Grain.Cloth => Cloth(),
        Grain.Concrete => Concrete(),
        Grain.Stone => Stone(),
        Grain.Drift => Drift(),
        Grain.Ice => Ice(),
        Grain.Rust => Rust(),
        Grain.Brick => Brick(),
        Grain.Plates => Plates(),
        Grain.Leaves => Leaves(),
        Grain.Timber => Timber(),
        Grain.Winters => Winters(),
        Grain.Worn => Worn(),
        _ => null,
    };

    /// Four layers at twice the size of the grain: tone and warmth of calm areas, how far water has run down from an edge above, how easily paint comes off.
    public static SurfaceCanvas[] Brushwork()
    {
        SurfaceCanvas tone = new(21), warmth = new(22), runs = new(23), chips = new(24);
        tone.Shade((u, v) => (Noise.Layers(u, v, 3, 3, 2, 21) - .5f) * .3f);
        warmth.Shade((u, v) => (Noise.Layers(u, v, 2, 3, 2, 22) - .5f) * .5f);
        // Told by the place along the edge alone: each run begins there and ends in a round drop.
        runs.Shade((_, _) => -.5f);
        for (int i = 0; i < 26; i++)
        {
            float at = runs.Between(0, 1), half = runs.Between(.002f, .009f), length = runs.Between(.12f, i % 4 == 0 ? .9f : .4f);
            runs.Shade((u, _) =>
            {
                float aside = MathF.Abs(u - at) / half;
                return aside < 1 ? length * MathF.Sqrt(1 - aside * aside) : 0;
            });
        }
        chips.Shade((_, _) => -.5f);
        for (int i = 0; i < 330; i++) chips.Spot(chips.Anywhere(), chips.Between(.015f, .07f), i % 3 == 0 ? 0 : chips.Between(.2f, 1), 0, 4 + i % 3);
        return [tone, warmth, runs, chips];
    }

    static SurfaceCanvas Clouds()
    {
        var canvas = new SurfaceCanvas(0);
        canvas.Shade((u, v) => (Noise.Layers(u, v, 4, 4, 6, 1) - .5f) * 1.3f + (Noise.Layers(u, v, 64, 64, 2, 9) - .5f) * .25f);
        return canvas;
    }

    /// Laid on by hand: arcs of the trowel, each with the ridge that its edge has left, small pits, hairs of cracks, and places where the
    /// last coat has come off.
    static SurfaceCanvas Plaster()
    {
        var canvas = new SurfaceCanvas(1);
        canvas.Shade((u, v) => (Noise.Layers(u, v, 5, 5, 2, 51) - .5f) * .2f + (Noise.Layers(u, v, 64, 64, 1, 53) - .5f) * .07f);
        for (int i = 0; i < 54; i++)
        {
            var at = canvas.Anywhere();
            float turn = canvas.AnyWay(), length = canvas.Between(.3f, .7f), width = canvas.Between(.1f, .2f), bend = canvas.Between(-.1f, .1f);
            var (sin, cos) = MathF.SinCos(turn * MathF.PI / 180);
            Vector2 edge = new Vector2(-sin, cos) * (width * .46f);
            canvas.Stroke(at, turn, length, width, canvas.Near(.055f), bend, bristles: .04f, cover: .5f);
            canvas.Stroke(at + edge, turn, length * .8f, .012f, .64f, bend, cover: .4f);
            canvas.Stroke(at + edge * 1.14f, turn, length * .7f, .008f, .36f, bend, cover: .4f);
        }
        for (int i = 0; i < 90; i++) canvas.Spot(canvas.Anywhere(), canvas.Between(.004f, .009f), canvas.Between(.37f, .44f), .07f);
        for (int i = 0; i < 5; i++) canvas.Spot(canvas.Anywhere(), canvas.Between(.015f, .04f), .42f, .14f, 5 + i % 3);
        for (int i = 0; i < 4; i++) canvas.Crack(canvas.Anywhere(), canvas.Between(60, 120), canvas.Between(.25f, .6f), .009f, .26f, 8, 45);
        return canvas;
    }

    /// Boards side by side, no two neighbours alike: few long fibres, a joint with its nails, a knot here and there.
    static SurfaceCanvas Wood()
    {
        const int Count = (int)(SurfaceCanvas.Side / MeshBuilder.BoardWidth);
        const float Board = MeshBuilder.BoardWidth, Gap = .05f, Lip = .1f;
        var canvas = new SurfaceCanvas(2);
        canvas.Shade((u, v) => MathF.Sin(MathF.Floor(v * Count) * 2.4f) * .1f);
        for (int board = 0; board < Count; board++)
        {
            float low = board * Board, joint = canvas.Between(0, SurfaceCanvas.Side);
            for (int i = 0; i < 7; i++)
                canvas.Stroke(new(canvas.Between(0, SurfaceCanvas.Side), low + canvas.Between(.03f, .17f)), canvas.Between(-.6f, .6f),
                    canvas.Between(.5f, 1.3f), canvas.Between(.006f, .014f), i % 3 == 2 ? .66f : .34f, canvas.Between(-.008f, .008f), cover: .6f);
            for (int i = 0; i < 9; i++)         // between them, from near only, finer ones
                canvas.Stroke(new(canvas.Between(0, SurfaceCanvas.Side), low + canvas.Between(.02f, .18f)), canvas.Between(-.8f, .8f),
                    canvas.Between(.3f, .9f), .005f, i % 2 == 0 ? .56f : .42f, canvas.Between(-.006f, .006f), cover: .6f);
            if (board % 3 == 1) Knot(new(joint + canvas.Between(.5f, 1.4f), low + Board * canvas.Between(.4f, .6f)));
            for (int i = 0; i < 3; i++)         // dried out, it has split from its end
                canvas.Crack(new(joint, low + canvas.Between(.05f, .15f)), i % 2 * 180, canvas.Between(.08f, .26f), .01f, .18f, 4, 5);
            for (int i = 0; i < 2; i++)         // and where something has rubbed along it, it is pale
                canvas.Stroke(new(canvas.Between(0, SurfaceCanvas.Side), low + canvas.Between(.05f, .15f)), canvas.Between(-9, 9), canvas.Between(.06f, .22f),
                    canvas.Between(.012f, .03f), .7f, bristles: .2f, cover: .6f);
            canvas.Stroke(new(joint, low + Board / 2), 90, Board, .009f, .12f);
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
                foreach (float up in (ReadOnlySpan<float>)[.25f, .75f]) canvas.Spot(new(joint + side * .035f, low + Board * up), .008f, .2f, .1f);
        }
        canvas.Shade((u, v) =>
        {
            float row = v * Count, across = row - MathF.Floor(row);
            return MathF.Min(across, 1 - across) < Gap / 2 ? -.5f : across > 1 - Lip ? .1f : 0;
        });
        return canvas;

        void Knot(Vector2 at)
        {
            for (int ring = 3; ring > 0; ring--) canvas.Spot(at, ring * .008f, ring % 2 == 0 ? .52f : .36f);
        }
    }

    /// Sheet metal under paint: nearly plain, with a few bright scratches and chips.
    static SurfaceCanvas Steel()
    {
        var canvas = new SurfaceCanvas(3);
        for (int i = 0; i < 26; i++)      // the roller's lanes
            canvas.Stroke(canvas.Anywhere(), 90 + canvas.Between(-2, 2), canvas.Between(.7f, 1.4f), canvas.Between(.1f, .2f),
                canvas.Near(.04f), bristles: .01f, cover: .7f);
        for (int i = 0; i < 7; i++)
        {
            var at = canvas.Anywhere();
            float turn = canvas.Between(-12, 12), length = canvas.Between(.05f, .16f);
            canvas.Stroke(at - new Vector2(0, .005f), turn, length, .006f, .3f, cover: .6f);
            canvas.Stroke(at, turn, length, .006f, .86f, cover: .8f);
        }
        for (int i = 0; i < 6; i++) canvas.Spot(canvas.Anywhere(), canvas.Between(.006f, .013f), .34f, .16f, 5);
        return canvas;
    }

    /// Threads, and the soft folds of something that hangs or is worn.
    static SurfaceCanvas Cloth()
    {
        var canvas = new SurfaceCanvas(4);
        for (int i = 0; i < 26; i++)
        {
            var at = canvas.Anywhere();
            float turn = 90 + canvas.Between(-4, 4), length = canvas.Between(.6f, 1.3f), bend = canvas.Between(-.03f, .03f);
            canvas.Stroke(at + new Vector2(.035f, 0), turn, length, .08f, .66f, bend, cover: .45f);
            canvas.Stroke(at, turn, length, .06f, .33f, bend, cover: .45f);
        }
        Threads(canvas);
        return canvas;
    }

    /// Here and there a thicker thread of the weave. All of them, side by side, would beat against the screen's own pixels.
    static void Threads(SurfaceCanvas canvas)
    {
        for (int i = 0; i < 900; i++)
            canvas.Stroke(canvas.Anywhere(), i % 2 * 90, canvas.Between(.04f, .2f), canvas.Between(.007f, .012f), i % 3 == 0 ? .42f : .57f, cover: .5f);
    }

    /// A uniform: woven, and creased wherever a body bends, each crease with its light above and its shade below.
    static SurfaceCanvas Worn()
    {
        var canvas = new SurfaceCanvas(14);
        for (int i = 0; i < 40; i++)
            canvas.Stroke(canvas.Anywhere(), canvas.AnyWay(), canvas.Between(.2f, .4f), canvas.Between(.1f, .16f), canvas.Near(.05f), cover: .6f);
        for (int i = 0; i < 170; i++)
        {
            var at = canvas.Anywhere();
            float turn = canvas.Between(-32, 32), length = canvas.Between(.08f, .24f), bend = canvas.Between(-.03f, .03f);
            canvas.Stroke(at + new Vector2(0, .016f), turn, length * .9f, .02f, .7f, bend, cover: .7f);
            canvas.Stroke(at, turn, length, .015f, .14f, bend, cover: .75f);
        }
        Threads(canvas);
        return canvas;
    }

    /// Cast and trowelled: broad arcs, stones that shine through where boots have worn it, pores, scrapes and chipped places.
    static SurfaceCanvas Concrete()
    {
        var canvas = new SurfaceCanvas(5);
        for (int i = 0; i < 90; i++)
            canvas.Stroke(canvas.Anywhere(), canvas.AnyWay(), canvas.Between(.4f, .8f), canvas.Between(.1f, .18f), canvas.Near(.06f),
                canvas.Between(.04f, .12f), bristles: .05f, cover: .6f);
        for (int i = 0; i < 320; i++) canvas.Spot(canvas.Anywhere(), canvas.Between(.004f, .012f), i % 3 == 0 ? .68f : .4f, 0, 5);
        for (int i = 0; i < 16; i++)
        {
            var at = canvas.Anywhere();
            float turn = canvas.AnyWay();
            for (int line = 0; line < 3; line++)
                canvas.Stroke(at + new Vector2(canvas.Between(-.02f, .02f), canvas.Between(-.02f, .02f)), turn + canvas.Between(-5, 5),
                    canvas.Between(.08f, .3f), .006f, .7f, cover: .5f);
        }
        for (int i = 0; i < 70; i++) canvas.Spot(canvas.Anywhere(), canvas.Between(.004f, .009f), .26f, .16f);
        for (int i = 0; i < 12; i++) canvas.Spot(canvas.Anywhere(), canvas.Between(.014f, .032f), .36f, .2f, 5 + i % 3);
        return canvas;
    }

    /// Hewn blocks: short strokes of the chisel side by side, and broken places.
    static SurfaceCanvas Stone()
    {
        var canvas = new SurfaceCanvas(6);
        for (int i = 0; i < 90; i++)
            canvas.Stroke(canvas.Anywhere(), canvas.AnyWay(), canvas.Between(.25f, .5f), canvas.Between(.12f, .2f),
                canvas.Near(.09f), bristles: .04f, cover: .7f);
        for (int i = 0; i < 60; i++)
        {
            var at = canvas.Anywhere();
            float turn = 60 + canvas.Between(-14, 14);
            for (int k = 0; k < 4; k++)
            {
                var next = at + new Vector2(k * .034f, k * canvas.Between(-.004f, .004f));
                canvas.Stroke(next, turn, canvas.Between(.06f, .1f), .009f, .32f, cover: .7f);
                canvas.Stroke(next + new Vector2(.008f, 0), turn, canvas.Between(.05f, .09f), .007f, .68f, cover: .6f);
            }
        }
        for (int i = 0; i < 40; i++) canvas.Spot(canvas.Anywhere(), canvas.Between(.008f, .034f), .36f, .22f, 5);
        for (int i = 0; i < 9; i++) canvas.Crack(canvas.Anywhere(), canvas.AnyWay(), canvas.Between(.15f, .45f), .012f, .22f, 6, 40);
        return canvas;
    }

    /// Sand and snow, as the wind has left them.
    static SurfaceCanvas Drift()
    {
        var canvas = new SurfaceCanvas(7);
        canvas.Shade((u, v) =>
        {
            float bend = Noise.Layers(u, v, 3, 4, 2, 71), way = u * 11 + v * 7 + bend * 3.4f, up = way - MathF.Floor(way);
            float strength = Math.Clamp(Noise.Layers(u, v, 3, 5, 2, 73) * 3 - 1, .5f, 1);
            // It rises slowly to a bright crest, and has a narrow shade behind it.
            const float crest = .76f, foot = .84f;
            float tone = up < crest ? float.Lerp(-.04f, .085f, up * up / (crest * crest)) : up < foot ? float.Lerp(.085f, -.12f, (up - crest) / (foot - crest))
                : float.Lerp(-.12f, -.04f, (up - foot) / (1 - foot));
            return tone * strength;
        });
        for (int i = 0; i < 120; i++) canvas.Spot(canvas.Anywhere(), canvas.Between(.004f, .009f), i % 2 == 0 ? .36f : .66f, 0, 5);
        for (int i = 0; i < 70; i++)            // crumbs, each before its shadow
        {
            var at = canvas.Anywhere();
            float radius = canvas.Between(.007f, i % 7 == 0 ? .022f : .013f);
            canvas.Spot(at + new Vector2(radius * .6f, radius * .7f), radius * 1.1f, .26f, 0, 6);
            canvas.Spot(at, radius, canvas.Between(.6f, .8f), 0, 5 + i % 2);
        }
        for (int i = 0; i < 14; i++) canvas.Spot(canvas.Anywhere(), canvas.Between(.0035f, .006f), .97f, 0, 4);       // these mirror the sun
        return canvas;
    }

    /// Large clear planes and bright veins that fork.
    static SurfaceCanvas Ice()
    {
        var canvas = new SurfaceCanvas(8);
        for (int i = 0; i < 40; i++)
            canvas.Spot(canvas.Anywhere(), canvas.Between(.2f, .42f), canvas.Near(.09f), 0, 5);
        for (int i = 0; i < 9; i++)
        {
            var from = canvas.Anywhere();
            float turn = canvas.Between(0, 360);
            canvas.Crack(from, turn, canvas.Between(.5f, 1), .016f, .85f);
            canvas.Crack(from, turn + canvas.Between(40, 80), canvas.Between(.2f, .5f), .011f, .8f, 4);
        }
        return canvas;
    }

    /// Snow of many winters, pressed to ice. Each layer begins with a line of dust that fades upwards, and all of them have been bent;
    /// it has split here and there, and old air stands in it.
    static SurfaceCanvas Winters()
    {
        var canvas = new SurfaceCanvas(14);
        Shards(9);
        canvas.Shade((u, v) =>
        {
            ReadOnlySpan<(float Up, float Thick, float Dark)> dust =
                [(.05f, .13f, .36f), (.21f, .05f, .2f), (.33f, .15f, .3f), (.52f, .06f, .22f), (.66f, .13f, .38f), (.83f, .05f, .2f)];
            float bend = .03f * MathF.Sin(u * MathF.Tau) + .12f * (Noise.Layers(u, v, 3, 2, 2, 35) - .5f);
            float tone = (Noise.Layers(u, v, 9, 2, 2, 31) - .5f) * .2f + (Noise.Layers(u, v, 3, 4, 2, 33) - .5f) * .3f;
            foreach (var (up, thick, dark) in dust)
            {
                float above = v + bend - up;
                above -= MathF.Floor(above);
                if (above < thick) tone -= dark * (1 - above / thick) * MathF.Min(above * 90, 1);
                else if (above > .975f) tone += dark * .6f;
            }
            return tone;
        });
        for (int i = 0; i < 5; i++) Flaw(canvas.Anywhere(), canvas.Between(60, 120), canvas.Between(.6f, 1.2f));
        for (int i = 0; i < 10; i++)
            canvas.Crack(canvas.Anywhere(), canvas.Between(40, 140), canvas.Between(.2f, .5f), .014f, i % 3 > 0 ? .18f : .88f, 5, 30);
        for (int i = 0; i < 22; i++) Air(canvas.Anywhere());
        return canvas;

        // It has broken into tall planes and closed again: hardly to be seen, as what it is cut into are real faces.
        void Shards(int count)
        {
            var hearts = new (Vector2 At, Vector2 Way, float Tone)[count];
            for (int i = 0; i < count; i++)
            {
                var (sin, cos) = MathF.SinCos(canvas.Between(0, MathF.Tau));
                hearts[i] = (canvas.Anywhere() / SurfaceCanvas.Side, new(cos, sin), canvas.Between(-.05f, .05f));
            }
            canvas.Shade((u, v) =>
            {
                float nearest = 9, next = 9, tone = 0, beside = 0;
                foreach (var (at, way, own) in hearts)
                {
                    Vector2 off = new(u - at.X, v - at.Y);
                    off -= new Vector2(MathF.Round(off.X), MathF.Round(off.Y));
                    off = new(off.X + off.Y * .32f, off.Y * .5f);
                    float away = off.Length(), here = own + Vector2.Dot(off, way) * .3f;
                    if (away < nearest) (next, beside, nearest, tone) = (nearest, tone, away, here);
                    else if (away < next) (next, beside) = (away, here);
                }
                return tone - .03f + Math.Clamp(tone - beside, 0, .06f) * MathF.Exp((nearest - next) * 26);
            });
        }

        // It has split inside: light gathers along the crack and fades to one side of it, and small cracks leave it.
        void Flaw(Vector2 at, float turn, float length)
        {
            var (sin, cos) = MathF.SinCos(turn * MathF.PI / 180);
            Vector2 along = new(cos, sin), aside = new(-sin, cos);
            for (int coat = 5; coat > 0; coat--)
                canvas.Stroke(at + aside * (coat * .016f), turn, length * (1 - coat * .09f), coat * .032f, .82f, cover: .2f);
            canvas.Crack(at - along * (length / 2), turn, length, .018f, .86f, 6, 9);
            for (int branch = -1; branch <= 1; branch++)
                canvas.Crack(at + along * (branch * length * .28f), turn + (branch == 0 ? -48 : 42), length * canvas.Between(.16f, .34f), .011f, .78f, 4, 25);
        }

        // Old air rises in a string, and stays there.
        void Air(Vector2 at)
        {
            int count = (int)canvas.Between(4, 10);
            for (int i = 0; i < count; i++)
            {
                at += new Vector2(canvas.Between(-.022f, .022f), canvas.Between(.025f, .06f));
                canvas.Spot(at, canvas.Between(.005f, .014f), .82f, .1f);
            }
        }
    }

    /// Rows of bricks, each begun half a brick later. They differ in tone, a few have lost a corner, and the light catches their upper edges.
    static SurfaceCanvas Brick()
    {
        const int Across = 5, Rows = 14;
        const float Long = SurfaceCanvas.Side / Across, High = SurfaceCanvas.Side / Rows, Joint = .012f;
        var canvas = new SurfaceCanvas(10);
        canvas.Shade((u, v) =>
        {
            int row = (int)(v * Rows), brick = (int)(u * Across + row % 2 * .5f) % Across;
            return ((brick * 5 + row * 3) % 7 - 3) * .035f;
        });
        for (int i = 0; i < 60; i++) canvas.Spot(canvas.Anywhere(), canvas.Between(.005f, .012f), i % 3 == 0 ? .62f : .38f, 0, 5);
        for (int row = 0; row < Rows; row++)
        {
            float low = row * High;
            canvas.Stroke(new(SurfaceCanvas.Side / 2, low + High - Joint * 1.2f), 0, SurfaceCanvas.Side * 1.3f, .008f, .66f, cover: .6f);
            canvas.Stroke(new(SurfaceCanvas.Side / 2, low), 0, SurfaceCanvas.Side * 1.3f, Joint, .16f);
            for (int brick = 0; brick < Across; brick++)
            {
                float end = (brick - row % 2 * .5f) * Long;
                canvas.Stroke(new(end, low + High / 2), 90, High * 1.2f, Joint, .16f);
                if ((brick * 3 + row) % 8 == 0) canvas.Spot(new(end + .02f, low + .02f), .026f, .22f, 0, 4);
            }
        }
        return canvas;
    }

    /// Riveted sheets. Below the upper seam rain and rust have run down, some far and some hardly.
    static SurfaceCanvas Plates()
    {
        const float Plate = MeshBuilder.PlateWidth, High = SurfaceCanvas.Side, Seam = .014f, Inset = .06f;
        var canvas = new SurfaceCanvas(11);
        for (int i = 0; i < 18; i++)      // the roller's lanes
            canvas.Stroke(canvas.Anywhere(), 90 + canvas.Between(-2, 2), canvas.Between(.7f, 1.4f), canvas.Between(.1f, .2f),
                canvas.Near(.09f), bristles: .02f, cover: .7f);
        for (float plate = 0; plate < SurfaceCanvas.Side; plate += Plate)
        {
            for (int rivet = 0; rivet < 6; rivet++)
                if (canvas.Between(0, 1) < .7f) Run(plate + Inset + rivet * (Plate - 2 * Inset) / 5, canvas.Between(.12f, .75f));
            canvas.Stroke(new(plate, High / 2), 90, High * 1.2f, Seam, .2f);
            canvas.Stroke(new(plate + Seam, High / 2), 90, High * 1.2f, .006f, .64f);
            for (int rivet = 0; rivet < 6; rivet++) Rivet(plate + Inset + rivet * (Plate - 2 * Inset) / 5, High - Inset);
            for (float y = High - Inset - .2f; y > .1f; y -= .2f)
                foreach (float x in (ReadOnlySpan<float>)[Inset, Plate - Inset]) Rivet(plate + x, y);
        }
        canvas.Stroke(new(High / 2, 0), 0, High * 1.3f, Seam, .2f);
        for (int i = 0; i < 8; i++) canvas.Stroke(canvas.Anywhere(), canvas.Between(-50, 50), canvas.Between(.06f, .2f), .006f, .8f, cover: .7f);
        return canvas;

        void Rivet(float x, float y)
        {
            canvas.Spot(new(x + .004f, y - .006f), .018f, .3f);
            canvas.Spot(new(x, y), .014f, .62f);
            canvas.Spot(new(x - .004f, y + .004f), .006f, .8f);
        }

        // Broad and dark where it begins.
        void Run(float x, float length)
        {
            float width = canvas.Between(.03f, .07f);
            for (int coat = 1; coat <= 4; coat++)
                canvas.Stroke(new(x, High - Inset - length * coat / 8), 90, length * coat / 4, width * (1.3f - coat * .2f), .3f, cover: .26f);
        }
    }

    /// From the shaded ones below to the few on top that take the light.
    static SurfaceCanvas Leaves()
    {
        const int Count = 620;
        var canvas = new SurfaceCanvas(12);
        canvas.Shade((_, _) => -.2f);
        for (int i = 0; i < Count; i++)
        {
            var at = canvas.Anywhere();
            float turn = -90 + canvas.Between(-55, 55), length = canvas.Between(.13f, .19f), up = i / (float)Count;
            canvas.Stroke(at + new Vector2(.008f, -.012f), turn, length, length * .56f, .22f, cover: .5f);          // its shadow
            canvas.Stroke(at, turn, length, length * .5f, .36f + up * .26f + canvas.Between(-.05f, .05f), canvas.Between(-.012f, .012f));
            canvas.Stroke(at, turn, length * .7f, .007f, .3f + up * .2f, cover: .5f);                               // its rib
        }
        return canvas;
    }

    /// The years of a tree as flowing lines, and the pores between them.
    static SurfaceCanvas Timber()
    {
        var canvas = new SurfaceCanvas(13);
        canvas.Shade((u, v) =>
        {
            float year = v * 30 + Noise.Layers(u, v, 2, 4, 2, 41) * 8, pores = Noise.Layers(u, v, 8, 128, 2, 43) - .5f;
            year = MathF.Abs(year - MathF.Floor(year) - .5f) * 2;
            return .08f - .45f * year * year * year + pores * .4f;
        });
        return canvas;
    }

    /// Paint that flakes off in hard-edged islands.
    static SurfaceCanvas Rust()
    {
        var canvas = new SurfaceCanvas(9);
        canvas.Shade((u, v) =>
        {
            float height = Noise.Layers(u, v, 5, 5, 3, 90);
            return height > .6f ? -.2f : height > .575f ? .16f : height < .36f ? .07f : 0;
        });
        for (int i = 0; i < 70; i++) canvas.Spot(canvas.Anywhere(), canvas.Between(.006f, .016f), .3f, .12f, 5);
        return canvas;
    }
}
