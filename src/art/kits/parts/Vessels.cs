using System;
using System.Numerics;

namespace Art;

/// What was thrown on a wheel, or sewn round: jars, sacks, domes.
static class Vessels
{
    extension(MeshBuilder b)
    {
        /// Smooth skin around y over rings, from the lowest up. From ring to ring the paint blends; two equal rings in a row part it sharply.
        /// <param name="mould">Moves a place of the round form: for folds, and for what has settled.</param>
        /// <param name="arc">The share of the way round that is built, its middle towards -z.</param>
        /// <param name="tone">How light the paint is at a place of the round form, where that is not even.</param>
        public void Vessel(int sides, ReadOnlySpan<(float Y, float Radius, Paint Paint)> rings, Func<Vector3, Vector3>? mould = null,
            float arc = 1, Func<Vector3, float>? tone = null)
        {
            if (b.Coarse) sides = Math.Max(arc < 1 ? 3 : 5, (int)MathF.Round(sides * b.Roundness));
            int first = b.Vertices.Count, row = sides + 1;
            for (int ring = 0; ring < rings.Length; ring++)
            {
                int low = ring, high = ring;
                while (low > 0 && IsSame(rings[low], rings[ring])) low--;
                while (high < rings.Length - 1 && IsSame(rings[high], rings[ring])) high++;
                var (y, radius, paint) = rings[ring];
                for (int side = 0; side <= sides; side++)
                {
                    float turn = (side / (float)sides - .5f) * arc * MathF.Tau;
                    Vector3 round = On(turn, y, radius), at = Moulded(round);
                    var up = Moulded(On(turn, rings[high].Y, rings[high].Radius)) - Moulded(On(turn, rings[low].Y, rings[low].Radius));
                    float fat = MathF.Max(radius, .01f);
                    var along = Moulded(On(turn + .1f, y, fat)) - Moulded(On(turn - .1f, y, fat));
                    var normal = radius < .001f ? ring == 0 ? -Vector3.UnitY : Vector3.UnitY : Vector3.Normalize(Vector3.Cross(up, along));
                    b.Paint = tone == null ? paint : paint.Tint(tone(round));
                    b.Add(at, normal, new(turn * fat, y));
                    int here = first + ring * row + side;
                    if (ring > 0 && side > 0) b.Quad(here - row - 1, here - row, here, here - 1);
                }
            }

            Vector3 Moulded(Vector3 place) => mould == null ? place : mould(place);
            static Vector3 On(float turn, float y, float radius) => new(MathF.Sin(turn) * radius, y, -MathF.Cos(turn) * radius);
            static bool IsSame((float Y, float Radius, Paint) p, (float Y, float Radius, Paint) q) => p.Y == q.Y && p.Radius == q.Radius;
        }
    }

    /// The same outline with a ring between every two, on the curve through them. Where two rings in a row are equal, it keeps its edge.
    public static ReadOnlySpan<(float Y, float Radius, Paint Paint)> Smooth(ReadOnlySpan<(float Y, float Radius, Paint Paint)> rings)
    {
        var smooth = new (float, float, Paint)[rings.Length * 2 - 1];
        for (int i = 0; i < rings.Length; i++)
        {
            smooth[i * 2] = rings[i];
            if (i == rings.Length - 1) break;
            var (from, to) = (rings[i], rings[i + 1]);
            var (before, after) = (i > 0 ? rings[i - 1] : from, i < rings.Length - 2 ? rings[i + 2] : to);
            float radius = from.Y == to.Y ? from.Radius : (9 * (from.Radius + to.Radius) - before.Radius - after.Radius) / 16;
            smooth[i * 2 + 1] = ((from.Y + to.Y) / 2, MathF.Max(0, radius), from.Paint.Towards(to.Paint, .5f));
        }
        return smooth;
    }
}
