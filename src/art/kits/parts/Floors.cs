using System;
using System.Numerics;
using static Art.Decals;

namespace Art;

/// What any floor has besides its paint. All of it lies on y = 0, and walking and shooting know nothing of it.
static class Floors
{
    static readonly Paint pit = new(0x1C1E20, .1f), grate = Palette.Steel.Tint(.9f);

    /// `across`: to the right of the way, a metre long. `gone`: how far it has come.
    public delegate void TrackStep(Vector2 at, Vector2 to, Vector2 across, float gone);

    extension(MeshBuilder b)
    {
        /// The gaps between slabs that are laid in a square grid from the first corner: a fine line each, and what has gathered along it.
        public void Joints(float x0, float z0, float x1, float z1, float slab)
        {
            for (float x = x0 + slab; x < x1 - .1f; x += slab) b.Joint(new(x, z0), new(x, z1));
            for (float z = z0 + slab; z < z1 - .1f; z += slab) b.Joint(new(x0, z), new(x1, z));
        }

        public void Joint(Vector2 from, Vector2 to)
        {
            b.Draw(from, to, .14f, .93f, .1f);
            b.Groove(from, to);
        }

        /// Oil that has run out and dried: dark in its heart, pale where it has soaked away, with a tongue that ran downhill and a few drops.
        public void Spill(float x, float z, float radius, Random chance)
        {
            float downhill = chance.Between(0, 6.3f);
            Run(downhill, radius * 1.5f, radius * .62f);
            Run(downhill + chance.Between(1.6f, 2.4f), radius * .7f, radius * .8f);
            Run(downhill - chance.Between(1.6f, 2.4f), radius * .55f, radius * .9f);
            for (int i = 0; i < 3; i++)
            {
                var drop = Away(downhill + chance.Within(.5f), radius * chance.Between(2, 2.6f));
                b.Draw(drop, drop, radius * chance.Between(.08f, .2f), .6f, radius * .08f);
            }

            void Run(float angle, float length, float width)
            {
                Vector2 from = new(x, z), to = Away(angle, length);
                b.Draw(from, to, width, .8f, radius * .5f);
                b.Draw(from, Vector2.Lerp(from, to, .8f), width * .6f, .5f, radius * .32f);
            }

            Vector2 Away(float angle, float far) => new Vector2(x, z) + new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * far;
        }

        /// A place that was cut out and filled anew, by its middle, sealed with tar all round.
        public void Mended(float x, float z, float w, float d, float turn, float tone)
        {
            const float band = .12f;
            using var _ = b.Place(x, 0, z, turn);
            for (float at = band / 2 - d / 2; at < d / 2; at += band * .7f) b.Draw(new(-w / 2, at), new(w / 2, at), band, tone, .01f);
            ReadOnlySpan<Vector2> corners = [new(-w / 2, -d / 2), new(w / 2, -d / 2), new(w / 2, d / 2), new(-w / 2, d / 2)];
            for (int i = 0; i < 4; i++) b.Draw(corners[i], corners[(i + 1) % 4], .07f, .45f, .02f);
        }

        /// A crack that starts at a place.
        public void Crack(Vector2 from, float degrees, float length, Random chance, float tone = .55f)
        {
            const float step = .22f;
            for (float gone = 0; gone < length; gone += step)
            {
                var (sin, cos) = MathF.SinCos((degrees + chance.Within(42)) * MathF.PI / 180);
                var to = from + new Vector2(cos, sin) * step;
                b.Groove(from, to, float.Lerp(.03f, 0, gone / length), tone * .7f);
                from = to;
            }
        }

        /// What two wheels leave where they brake or turn; it fades.
        public void Tyres(float x, float z, float turn, float length, float bend, float apart, float wide, float tone) =>
            b.Tracks(x, z, turn, length, bend, apart, step: .3f, (at, to, _, gone) =>
                b.Draw(at, to, wide, 1 - (1 - tone) * MathF.Min(1 - gone / length, gone + .2f), .05f));

        /// Goes along the ways of two wheels step by step, from a place on along z: they bend by so many degrees a metre.
        public void Tracks(float x, float z, float turn, float length, float bend, float apart, float step, TrackStep draw)
        {
            using var _ = b.Place(x, 0, z, turn);
            foreach (int side in LeftAndRight)
            {
                var at = new Vector2(side * apart / 2, 0);
                for (float gone = 0; gone < length; gone += step)
                {
                    var (sin, cos) = MathF.SinCos(gone * bend * MathF.PI / 180);
                    var to = at + new Vector2(sin, cos) * (step * (1 + side * bend * MathF.PI / 360 * apart));
                    draw(at, to, new(cos, -sin), gone);
                    at = to;
                }
            }
        }

        /// Paint that has come off in flakes along a line, the more the nearer.
        public void Chips(Vector2 from, Vector2 to, float spread, int count, float tone, Random chance)
        {
            for (int i = 0; i < count; i++)
            {
                var at = Vector2.Lerp(from, to, chance.NextSingle()) + new Vector2(chance.Within(1), chance.Within(1)) * (spread * chance.NextSingle());
                b.Draw(at, at + new Vector2(chance.Within(.12f), chance.Within(.12f)), chance.Between(.05f, .16f), tone);
            }
        }

        /// A print of each boot at every step.
        public void Footprints(Vector2 from, Vector2 to, float tone = .72f)
        {
            const float step = .72f, aside = .11f;
            var way = Vector2.Normalize(to - from);
            var right = new Vector2(way.Y, -way.X);
            int steps = (int)(Vector2.Distance(from, to) / step);
            for (int i = 0; i < steps; i++)
            {
                var heel = from + way * (i * step) + right * (i % 2 == 0 ? aside : -aside);
                b.Groove(heel, heel + way * .03f, .08f, tone);
                b.Groove(heel + way * .15f, heel + way * .24f, .1f, tone);
            }
        }

        /// A way that many feet and wheels have taken: the ground is paler there, or darker.
        public void Lane(float width, float tone, params ReadOnlySpan<Vector2> places)
        {
            for (int i = 1; i < places.Length; i++) b.Draw(places[i - 1], places[i], width, tone, width * .8f);
        }

        /// A flat patch from corner to corner, below all painted signs.
        public void Strip(Paint paint, float x0, float z0, float x1, float z1)
        {
            b.Paint = paint;
            b.Sheet(x0, z0, x1, z1, Coat / 2, 1000);
        }

        /// Cloth of that size lies around the origin: the lines that were drawn there so far end at its edge. Broad wear goes on below it.
        public void Cover(float w, float d)
        {
            Matrix4x4.Invert(b.At, out var inwards);
            for (int i = b.Strokes.Count - 1; i >= 0; i--)
            {
                var stroke = b.Strokes[i];
                if (stroke.Soft > .3f) continue;
                Vector2 from = Local(stroke.From), way = Local(stroke.To) - from;
                float enter = 0, leave = 1;
                Cut(from.X, way.X, w / 2);
                Cut(from.Y, way.Y, d / 2);
                if (enter >= leave) continue;
                b.Strokes.RemoveAt(i);
                if (enter > 0) b.Strokes.Add(stroke with { To = Vector2.Lerp(stroke.From, stroke.To, enter) });
                if (leave < 1) b.Strokes.Add(stroke with { From = Vector2.Lerp(stroke.From, stroke.To, leave) });

                void Cut(float at, float along, float half)
                {
                    if (MathF.Abs(along) < 1e-5f) { if (MathF.Abs(at) > half) leave = -1; return; }
                    float first = (-half - at) / along, second = (half - at) / along;
                    enter = MathF.Max(enter, MathF.Min(first, second));
                    leave = MathF.Min(leave, MathF.Max(first, second));
                }
            }

            Vector2 Local(Vector2 place)
            {
                var at = Vector3.Transform(new Vector3(place.X, 0, place.Y), inwards);
                return new(at.X, at.Z);
            }
        }

        /// A gutter under an iron grate, along x around its middle.
        public void Drain(float x, float z, float length, float turn = 0)
        {
            const float wide = .34f, step = .11f;
            using (b.Place(x, Coat, z, turn, 90))
            {
                b.Patch(grate.Tint(.6f), 0, -wide / 2 - .04f, 0, length + .08f, wide + .08f);               // rim
                b.Patch(pit, 0, -wide / 2, -.004f, length, wide);
                for (float at = step / 2 - length / 2; at < length / 2; at += step)
                    b.Patch(grate, at, -wide / 2, -.008f, step * .5f, wide);                                // bars
            }
        }

        /// Slabs of a floor that something has broken: they stand up round the place, leaning outwards.
        /// <param name="coat">What the floor is painted with, if one comes close to them.</param>
        public void Heaved(Paint floor, float wide, float deep, float largest, int slabs, Random chance, Paint? coat = null)
        {
            for (int i = 0; i < slabs; i++)
            {
                float bearing = (i + chance.Within(.35f)) * 360 / slabs, size = chance.Between(.36f, 1) * largest, away = chance.Between(.86f, 1.3f);
                var (sin, cos) = MathF.SinCos(bearing * MathF.PI / 180);
                using (b.Place(sin * wide * away, largest * -.08f, cos * deep * away, bearing + chance.Within(24), -chance.Between(6, 42), chance.Within(16)))
                {
                    float tone = chance.Between(.6f, 1), broad = size * chance.Between(.8f, 1.5f), thick = largest * .26f;
                    if (coat == null)
                    {
                        b.Slab(floor.Tint(tone), 0, 0, 0, broad, thick, size);
                        continue;
                    }
                    b.Chunk(floor.Tint(tone), 0, 0, 0, broad, thick, size, chance.Between(.76f, 1), chance.Between(.76f, 1));
                    b.Slab(coat.Tint(tone), 0, thick, 0, broad * .7f, .012f, size * .7f);
                }
            }
        }

        /// Water on wet ground. What it lies on shows through it, and it shines with the sky and what is around.
        public void Puddle(float x, float z, float radius, Random chance)
        {
            int corners = radius > .9f ? 44 : 30;
            float first = chance.NextSingle() * 6, second = chance.NextSingle() * 6, third = chance.NextSingle() * 6;
            using (b.Place(x, 0, z, chance.Next(360)))
            {
                b.Draw(new(radius * -.5f, 0), new(radius * .5f, 0), radius * 2.5f, .8f, radius * .2f);       // the ground has drunk of it
                b.Rings(Coat * 1.8f, corners, [(1.1f, Water(0)), (1, Water(0x80)), (.76f, Water(0xC0)), (0, Water(0xFF))], Rim);
            }

            // Bays and tongues, as water finds them between the stones.
            Vector2 Rim(float angle, float share)
            {
                float reach = radius * share
                    * (.9f + .18f * MathF.Sin(angle * 2 + first) + .17f * MathF.Sin(angle * 3 + second) + .11f * MathF.Sin(angle * 5 + third)
                        + .05f * MathF.Sin(angle * 8 + first));
                return new(MathF.Cos(angle) * 1.5f * reach, MathF.Sin(angle) * reach);
            }
        }
    }
}
