using System;
using System.Numerics;

namespace Art;

/// What years leave on a painted face. It blends into the paint, so that no stain has an edge.
static class Stains
{
    extension(MeshBuilder b)
    {
        /// A face towards -z by the middle of its lower edge, with as many stains that run down from its upper edge, each its own way.
        /// All three paints have one grain.
        /// <param name="rim">The paint along the upper edge, where soot or dirt may lie.</param>
        public void Stained(Paint paint, Paint rim, Paint stain, float x, float y, float z, float w, float h, int runs, int seed)
        {
            if (!b.Shows(.05f)) runs = 0;
            var chance = new Random(seed);
            float left = -w / 2, right = w / 2, share = w / Math.Max(runs, 1);
            int topLeft = Corner(rim, left, h), lowLeft = Corner(paint, left, 0), halfLeft = lowLeft, endLeft = lowLeft, groundLeft = lowLeft;
            for (int run = 0; run < runs; run++)
            {
                float middle = left + (run + chance.Between(.25f, .75f)) * share, wide = MathF.Min(chance.Between(.035f, .075f), share * .24f);
                float lowest = h * chance.Between(.05f, .55f), halfway = float.Lerp(h, lowest, .6f);
                int from = Corner(rim, middle - wide, h), heart = Corner(stain, middle, h), to = Corner(rim, middle + wide, h);
                int halfFrom = Corner(paint, middle - wide * .8f, halfway), half = Corner(paint.Towards(stain, .6f), middle, halfway);
                int halfTo = Corner(paint, middle + wide * .8f, halfway), end = Corner(paint, middle, lowest), ground = Corner(paint, middle, 0);
                b.Quad(from, heart, half, halfFrom);
                b.Quad(heart, to, halfTo, half);
                b.Triangle(halfFrom, half, end);
                b.Triangle(half, halfTo, end);
                b.Quad(topLeft, from, halfFrom, halfLeft);      // the paint beside it
                b.Quad(halfLeft, halfFrom, end, endLeft);
                b.Quad(endLeft, end, ground, groundLeft);
                (topLeft, halfLeft, endLeft, groundLeft) = (to, halfTo, end, ground);
            }
            int topRight = Corner(rim, right, h), lowRight = Corner(paint, right, 0);
            b.Quad(topLeft, topRight, lowRight, halfLeft);
            b.Triangle(halfLeft, lowRight, endLeft);
            b.Triangle(endLeft, lowRight, groundLeft);

            int Corner(Paint of, float across, float up)
            {
                b.Paint = of;
                return b.Add(new(x + across, y + up, z), -Vector3.UnitZ, b.GrainAt(new(across, up - h / 2), new(w, h), new(x, y + h / 2)));
            }
        }

        /// A line over a round body, from one paint to another: a seam, or what has run down.
        public void Run(Paint from, Paint to, float half, Func<float, (Vector3 At, Vector3 Normal)> onBody)
        {
            const int steps = 7;
            int last = 0;
            for (int step = 0; step <= steps; step++)
            {
                float along = step / (float)steps;
                var (at, normal) = onBody(along);
                var aside = Vector3.Normalize(Vector3.Cross(normal, onBody(along + .01f).At - onBody(along - .01f).At)) * half;
                b.Paint = from.Towards(to, along);
                b.Add(at - aside, normal, default);
                int here = b.Add(at + aside, normal, default);
                if (step > 0) b.Quad(last - 1, last, here, here - 1);
                last = here;
            }
        }
    }
}
