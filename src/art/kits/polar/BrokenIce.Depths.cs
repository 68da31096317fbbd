using System;
using System.Collections.Generic;
using System.Numerics;
using static Art.PolarKit;

namespace Art;

static partial class BrokenIce
{
    /// What one sees within a body of ice: clouds of old air in its heart, deep blue where it is dense, daylight where it is thin, rime where it
    /// stands in the snow, and planes along which it has split inside.
    sealed class Depths
    {
        static readonly Paint dense = new(0x0C3C80, .55f, Grain.Winters, .9f, .1f), clear = dense with { Rgb = 0x2C84BC },
            cloud = dense with { Rgb = 0x78ACC4 }, thin = dense with { Rgb = 0xC4E4E8 }, sunlit = dense with { Rgb = 0xFCD8A8 },
            brink = dense with { Rgb = 0x70C4E0 }, through = dense with { Rgb = 0x24B4E4 }, glint = dense with { Rgb = 0xB8F4F4 },
            rime = Snow with { Grain = Grain.Winters, Rough = .5f };

        readonly MeshBuilder b;
        readonly List<Cut> cuts, splits = [];
        readonly float high, lean, cell, rim;
        readonly bool isWall;

        // How broad the light is along a split: without corners beside it, it would fade across the whole plane, as a painted band.
        readonly float glimmer;

        public Depths(MeshBuilder b, List<Cut> cuts, float high, float lean, bool isWall)
        {
            (this.b, this.cuts, this.high, this.lean, this.isWall, glimmer) = (b, cuts, high, lean, isWall, isWall ? .14f : .05f);
            (cell, rim) = (isWall, b.Coarse) switch { (false, false) => (.7f, .045f), (false, true) => (1.9f, 0), (true, false) => (3.4f, .16f),
                _ => (4.5f, 0) };
            if (b.Coarse) return;
            var chance = new Random((int)(high * 1000) + cuts.Count);
            // Two, the one nearly along the other: it has given way more than once.
            float apart = isWall ? 1.6f : .42f, steep = chance.Between(.3f, .8f) * LeftAndRight[chance.Next(2)], aslant = chance.Within(.6f);
            foreach (int side in LeftAndRight)
                splits.Add(Cut.Through(new(side * chance.Between(.6f, 1) * apart, high * .45f, 0), new(1, steep + chance.Within(.2f), aslant + chance.Within(.25f))));
        }

        /// One of its planes, cut so finely that what lies behind it has a form. All parts are cut along the same lines, so that their light meets.
        public void Show(List<Vector3> outline, float dip)
        {
            if (outline.Count < 3) return;
            var normal = NormalOf(outline);
            var along = Vector3.Normalize(Vector3.Cross(MathF.Abs(normal.Y) < .95f ? Vector3.UnitY : Vector3.UnitX, normal));
            var up = Vector3.Cross(normal, along);
            List<List<Vector3>> parts = [outline];
            for (int i = 0; i < outline.Count && rim > 0; i++)
            {
                Vector3 from = outline[i], inwards = Vector3.Cross(Vector3.Normalize(outline[(i + 1) % outline.Count] - from), normal);
                if (Vector3.Dot(inwards, Extent(outline).Middle - from) < 0) inwards = -inwards;
                Split(Cut.Through(from + inwards * rim, inwards));
            }
            foreach (var split in splits)
            {
                var cut = Leant(split);
                Split(cut);
                Split(cut with { Reach = cut.Reach + glimmer });
            }
            // A wall is cut into layers alone: from afar one would see a grid in it.
            foreach (var way in isWall ? (ReadOnlySpan<Vector3>)[up] : [along, up])
            {
                float least = float.MaxValue, most = float.MinValue;
                foreach (var corner in outline) (least, most) = (MathF.Min(least, Vector3.Dot(corner, way)), MathF.Max(most, Vector3.Dot(corner, way)));
                int lines = (int)MathF.Round((most - least) / cell);
                for (int line = 1; line < lines; line++) Split(new(way, float.Lerp(least, most, line / (float)lines)));
            }

            float bright = Facing(b, normal);
            var known = new Dictionary<(int, int, int, int), int>();
            foreach (var part in parts)
            {
                var (middle, _) = Extent(part);
                int side = SideOf(middle);
                int first = Index(part[0]);
                for (int i = 2; i < part.Count; i++) b.Triangle(first, Index(part[i - 1]), Index(part[i]));

                int Index(Vector3 at)
                {
                    var key = ((int)MathF.Round(at.X * 500), (int)MathF.Round(at.Y * 500), (int)MathF.Round(at.Z * 500), side);
                    if (known.TryGetValue(key, out int index)) return index;
                    Corner(b, at, Rounded(at, normal), PaintAt(at, normal, bright, side), dip);
                    return known[key] = b.Vertices.Count - 1;
                }
            }

            if (!b.Coarse && !isWall) Flaws(outline, normal, bright);
            Crevice(outline, normal, dip, bright);
            if (isWall && !b.Coarse) Crevice(outline, normal, dip, bright, isFine: true);

            void Split(Cut cut)
            {
                var halves = new List<List<Vector3>>(parts.Count + 8);
                foreach (var part in parts)
                    foreach (var half in (ReadOnlySpan<List<Vector3>>)[Below(cut, part), Below(new(-cut.Normal, -cut.Reach), part)])
                        if (half.Count > 2 && Area(half) > 1e-5f) halves.Add(half);
                parts = halves;
            }
        }

        // Where planes meet, their edge has melted round. Not where one lies in the sun and the other does not: their shade would be a comb of teeth.
        Vector3 Rounded(Vector3 at, Vector3 normal)
        {
            if (rim == 0) return normal;
            var upright = isWall ? at : at with { X = at.X - lean * at.Y };
            var sum = Vector3.Zero;
            bool isLit = IsLit(normal);
            foreach (var cut in cuts)
            {
                if (MathF.Abs(cut.Normal.Y) > HoldsSnow || MathF.Abs(cut.Above(upright)) > .004f) continue;
                var other = Vector3.Normalize(Leant(cut).Normal);
                if (IsLit(other) != isLit) return normal;
                sum += other;
            }
            return sum == Vector3.Zero || IsGrazed(b, sum) ? normal : Vector3.Normalize(sum);

            bool IsLit(Vector3 normal) => Vector3.Dot(Vector3.TransformNormal(normal, b.At), PolarDistance.ToSun) > 0;
        }

        // It has torn from its brink downwards: a cleft that is deep blue within, with light on one of its lips. Beside it one
        // sees how large the wall is. All of it is one strip that fades into the plane, or it would be a row of dashes to whoever looks along the wall.
        void Crevice(List<Vector3> outline, Vector3 normal, float dip, float bright, bool isFine = false)
        {
            const float towardsUs = -.6f;
            var (middle, widest) = Extent(outline);
            // Small planes are the sides of a block, and whoever looks along them would see it as a row of dots.
            if (widest < (isWall ? 3 : 1.4f) || normal.Y > .5f || isWall && normal.Z > towardsUs || !isFine && (int)(widest * 100) % 5 > (isWall ? 2 : 1)) return;
            float size = isFine ? .28f : isWall ? 1 : .22f;
            // From the middle of its highest edge; a fine one from elsewhere, and aslant.
            Vector3 top = outline[0], foot = outline[0];
            for (int i = 0; i < outline.Count; i++)
            {
                var edge = (outline[i] + outline[(i + 1) % outline.Count]) / 2;
                (top, foot) = (edge.Y > top.Y || i == 0 ? edge : top, outline[i].Y < foot.Y ? outline[i] : foot);
            }
            var aside = Vector3.Normalize(Vector3.Cross(normal, Vector3.UnitY));
            var chance = new Random((int)(widest * 1000));
            Vector3 to = Vector3.Lerp(middle, foot, .6f);
            if (isFine)
            {
                int corner = (int)(widest * 10) % outline.Count;
                (top, to) = (Vector3.Lerp(top, outline[corner], .55f), Vector3.Lerp(middle, outline[(corner + 2) % outline.Count], .5f));
            }
            int parts = b.Coarse ? 4 : 8, first = b.Vertices.Count;
            Paint deep = isWall ? dense.Tint(.55f) with { Glow = .02f } : dense.Towards(clear, .3f) with { Glow = .06f };
            for (int part = 0; part <= parts; part++)
            {
                float share = part / (float)parts, wide = .4f * size * MathF.Pow(1 - share, 1.4f) * MathF.Min(1, .3f + share * 5);
                float strays = part > 0 && part < parts ? chance.Within(.34f * size) : 0;
                var here = Vector3.Lerp(top, to, share) + aside * strays + normal * (isFine ? .017f : .011f);
                Vector3 left = here - aside * wide, right = here + aside * wide, end = here + aside * (wide * 1.25f);
                Corner(b, left, normal, PaintAt(left, normal, bright, SideOf(left)).Tint(.8f), dip);
                Corner(b, here, normal, deep.Towards(clear, .5f * share), dip);
                Corner(b, right, normal, clear.Towards(brink, .8f * (1 - share)), dip);
                Corner(b, end, normal, PaintAt(end, normal, bright, SideOf(end)), dip);
                for (int strip = 0; strip < 3 && part > 0; strip++)
                {
                    int at = first + part * 4 + strip;
                    b.Quad(at, at + 1, at - 3, at - 4);
                }
            }
        }

        // In a large plane of a block that one can walk up to: it has split inside, which mirrors light along one line and fades away from it, and the air
        // of an old summer rises in strings.
        void Flaws(List<Vector3> outline, Vector3 normal, float bright)
        {
            var (middle, widest) = Extent(outline);
            if (widest < .75f || normal.Y > .4f) return;
            var chance = new Random((int)(widest * 1000) + (int)(middle.X * 100));
            var aside = Vector3.Normalize(Vector3.Cross(normal, Vector3.UnitY));
            var up = Vector3.Cross(aside, normal);
            if (up.Y < 0) up = -up;
            Sheet(LeftAndRight[chance.Next(2)], chance.Between(.6f, .9f), chance.Within(.5f));
            for (int bubble = 0; bubble < 6; bubble++)
            {
                var at = middle + aside * ((bubble % 2 - .5f) * widest * .5f + chance.Within(.05f))
                    + up * ((bubble / 2 - 2) * .11f + chance.Within(.04f) + bubble % 2 * .24f);
                float size = chance.Between(.006f, .015f);
                if (!IsWithin(at)) continue;
                var air = Within(at, .42f);
                int first = b.Vertices.Count;
                for (int i = 0; i < 6; i++)
                {
                    var (sin, cos) = MathF.SinCos(i * MathF.Tau / 6);
                    Corner(b, at + aside * (cos * size) + up * (sin * size * 1.2f) + normal * .015f, normal, air, 0);
                }
                for (int i = 2; i < 6; i++) b.Triangle(first, first + i - 1, first + i);
            }

            // Flat as all that breaks here: bright along the line where it meets the plane, and gone at its far corner.
            void Sheet(int side, float share, float lean)
            {
                Vector3 foot = middle + aside * (side * widest * .24f) - up * (widest * share * .5f), head = foot + up * (widest * share) + aside * (lean * widest * .5f);
                Vector3 far = Vector3.Lerp(foot, head, .5f + lean * .5f) - aside * (side * widest * .3f), proud = normal * .007f;
                if (!IsWithin(foot) || !IsWithin(head) || !IsWithin(far)) return;       // whole, or not at all: pieces of one would look stuck on
                int first = b.Vertices.Count;
                foreach (var (at, lit) in (ReadOnlySpan<(Vector3, float)>)[(foot, .22f), (head, .5f), (far, 0)]) Corner(b, at + proud, normal, Within(at, lit), 0);
                b.Triangle(first, first + 1, first + 2);
            }

            Paint Within(Vector3 at, float lit) => PaintAt(at, normal, bright, SideOf(at)).Towards(thin, lit);

            // Not where the next plane begins, nor in the snow at its foot.
            bool IsWithin(Vector3 at)
            {
                for (int i = 0; i < outline.Count; i++)
                {
                    Vector3 corner = outline[i], inwards = Vector3.Normalize(Vector3.Cross(outline[(i + 1) % outline.Count] - corner, normal));
                    if (Vector3.Dot(inwards, middle - corner) < 0) inwards = -inwards;
                    if (Vector3.Dot(inwards, at - corner) < .05f) return false;
                }
                return at.Y > .35f;
            }
        }

        // Of each split.
        int SideOf(Vector3 at)
        {
            int side = 0;
            for (int i = 0; i < splits.Count; i++) side |= Leant(splits[i]).Above(at) > 0 ? 1 << i : 0;
            return side;
        }

        // A split leans as the whole body does.
        Cut Leant(Cut split) => isWall ? split : new(split.Normal with { Y = split.Normal.Y - split.Normal.X * lean }, split.Reach);

        /// What the ice looks like at a place of a plane.
        public Paint At(Vector3 at, Vector3 normal) => PaintAt(at, normal, Facing(b, normal), SideOf(at));

        Paint PaintAt(Vector3 at, Vector3 normal, float bright, int side)
        {
            var upright = isWall ? at : at with { X = at.X - lean * at.Y };
            float edge = float.MaxValue, share = Math.Clamp(at.Y / high, 0, 1), large = isWall ? 2.8f : 1;
            foreach (var cut in cuts)
                if (cut.Normal.Y > -.9f && -cut.Above(upright) is > .004f and var away) edge = MathF.Min(edge, away);
            if (OnRim()) edge = 0;
            if (b.Coarse) edge = MathF.Max(edge, isWall ? .6f : .14f);      // it has no other corners: all of a plane would be as pale as its rim

            var ice = dense.Towards(clear, isWall ? .25f + .75f * share : .5f + .5f * share);
            // Clouds lie behind the plane, so that they go on round its edges.
            ice = ice.Towards(cloud, (isWall ? .25f : .4f) * Cloudy((at - normal * .3f * large) / large));
            // The low sun comes through where it is thin.
            float sunny = Math.Clamp(Vector3.Dot(Vector3.Normalize(Vector3.TransformNormal(normal, b.At)), PolarDistance.ToSun) * 1.6f, 0, 1);
            // A wall is dark at heart.
            if (isWall) ice = ice.Towards(dense, .8f * (1 - MathF.Exp(-edge * .8f)));
            float lit = .7f + .3f * share;       // its rim is bright down to its foot
            for (int i = 0; i < splits.Count; i++)
            {
                float away = Leant(splits[i]).Above(at) / large;
                // Light gathers on one side of a split, and the other is in its shade.
                ice = (side >> i & 1) != 0
                    ? ice.Towards(thin, .6f * MathF.Exp(-MathF.Max(away, 0) * large * 2.4f / glimmer))
                    : ice.Towards(dense, (isWall ? .65f : .12f) * MathF.Exp(MathF.Min(away, 0) * 7));
            }
            // Its edges are a bright line and no more: a plane that pales towards them looks like milk.
            // In the warm sun it would be grey, and so pale that its planes were one: there only their edges are bright.
            ice = ice.Towards(clear.Towards(dense, .25f), (isWall ? .3f : .8f) * sunny);
            ice = ice.Towards(isWall ? brink : thin.Towards(sunlit, .6f * sunny * share),
                (.9f - .3f * sunny) * MathF.Exp(-edge / (isWall ? .07f : .017f)) * lit);
            if (isWall) ice = ice.Towards(dense.Tint(.7f), Math.Clamp((at.Z - .5f) / 3, 0, .6f));
            ice = ice.Tint((isWall ? MathF.Max(.64f + .56f * bright, .5f) : MathF.Max(.8f + .5f * bright, .62f)) * (1 - (isWall ? .12f : .25f) * sunny));
            ice = ice with { Rough = !isWall ? .6f : b.Coarse ? .5f : .8f,
                Glow = isWall ? .1f : .13f };
            if (!isWall) ice = Against(ice);
            float snowed = Math.Clamp(normal.Y * 2.2f - (isWall ? 1.2f : .7f), 0, .85f), low = .22f + .16f * MathF.Sin(at.X * 3.1f + at.Z * 4.3f) - at.Y;
            // A wall is blue down to the snow that lies against it: rime up to its next corners would be fog.
            return ice.Towards(rime, MathF.Max(snowed, isWall ? 0 : Math.Clamp(low * 3.5f, 0, .85f)));

            // On its shady side one looks towards the sun: light comes through its heart, and more where it is thin.
            Paint Against(Paint ice)
            {
                float behind = Math.Clamp(Vector3.Dot(Vector3.Normalize(Vector3.TransformNormal(normal, b.At)), PolarDistance.ToSun) * -2.2f, 0, 1);
                float heart = MathF.Exp(-(at.X * at.X * .9f + (at.Y - high * .6f) * (at.Y - high * .6f) * 1.1f)), thinness = MathF.Exp(-edge / .09f);
                float day = behind * Math.Clamp((.14f + .28f * share * share + .7f * heart) * MathF.Max(.62f + .7f * bright, .4f), 0, 1);
                ice = ice.Towards(through, .8f * day).Towards(glint, .85f * thinness * behind * (.4f + .6f * share));
                return ice with { Glow = .12f + .17f * day + .1f * thinness * behind };
            }

            // On three planes or more: a corner, or the brink of a neighbour.
            bool OnRim()
            {
                int touched = 0;
                foreach (var cut in cuts)
                    if (cut.Normal.Y > -.9f && MathF.Abs(cut.Above(upright)) <= .004f) touched++;
                return touched > 1;
            }
        }

        /// A sawn block, which has no splits: by the place and by how far away its next edge is.
        public static Paint Sawn(Vector3 at, float edge, float share) => clear.Towards(dense, .3f - .3f * share).Towards(cloud, .9f * Cloudy(at * 2.6f))
            .Towards(thin, .15f * share + .4f * MathF.Exp(-edge / .035f));

        // Between 0 and 1, in soft upright clouds.
        static float Cloudy(Vector3 at)
        {
            float wave = MathF.Sin(at.X * 2.3f + 1.7f * MathF.Sin(at.Z * 1.9f + at.Y * .8f)) + MathF.Sin(at.Z * 2.7f + at.Y * 1.3f + 1.3f * MathF.Sin(at.X * 1.7f))
                + .5f * MathF.Sin(at.Y * 3.1f + at.X * 3.7f + at.Z * 2.9f);
            return Smoothing.Ease(Math.Clamp(wave * .36f + .25f, 0, 1));
        }

        static float Area(List<Vector3> outline)
        {
            var sum = Vector3.Zero;
            for (int i = 2; i < outline.Count; i++) sum += Vector3.Cross(outline[i - 1] - outline[0], outline[i] - outline[0]);
            return sum.Length() / 2;
        }
    }
}
