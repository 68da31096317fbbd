/*
 * Builds plants out of triangles on a MeshBuilder: round clumps for hedges and crowns, bushes,
 * wall vines, climbers on a trellis, and the single leaves and flowers that cover them. The larger
 * shapes lay down a dark body and then set leaves on it through Spray, Leaflet and Blossom, or
 * through corners of their own. Corners take the colour that b.Paint holds when they are added, so
 * paint is set before each batch. b.Coarse and b.Distant choose fewer, larger pieces. Shapes vary
 * by the caller's Random, so one draw more or less alters whatever is drawn after it.
 */
using System;
using System.Collections.Generic;
using System.Numerics;

namespace Art;

/// Crowns, hedges and herbs.
static class Foliage
{
    /// <summary>
    /// Blossom mixes this into the petals' own colour by .8, so that a trace of the flower's paint
    /// stays in its middle.
    /// </summary>
    static readonly Paint heart = new(0xE8B83C);

    /// How much of the leaves' grain there is on a metre of a crown. What one makes out up there are whole twigs.
    const float TwigSize = .4f;

    /// The same where one stands below them: its single leaves.
    const float LeafSize = 1.05f;

    /// <summary>
    /// The methods below are called on a builder, as in b.Spray(...). What passes between them is
    /// the builder's state: its paint, its placement and its list of vertices.
    /// </summary>
    extension(MeshBuilder b)
    {
        /// A rounded clump, dark at its foot and light on top, by the middle of its foot. Few large leaves stand out around it, which is all
        /// that its outline needs.
        /// <param name="leaf">How large its leaves are beside those of a hedge.</param>
        public void Tuft(Paint leaves, Vector3 at, float radius, Random chance, float flat = .55f, float leaf = 1)
        {
            // Spray drops the grain by itself but keeps the roughness, so both are cleared here
            // once for the body and for the leaves.
            leaves = leaves with { Grain = Grain.None, Rough = 0 };
            // From here on lengths are shares of the radius. The placement lasts until the method
            // returns, when the using statement ends it.
            using var _ = b.Place(at.X, at.Y, at.Z, chance.Next(360), 0, 0, radius);
            // From the lowest ring up: how high, how far out, how light.
            ReadOnlySpan<(float Up, float Out, float Light)> rings = [(-.34f, .6f, .36f), (.14f, .78f, .52f), (.7f, .5f, .78f), (.86f, 0, .9f)];
            // Triangles below are reckoned from first, as the builder may already hold other
            // shapes. Nothing else may be added to it before the rings are complete.
            int sides = b.Coarse ? 5 : 6, first = b.Vertices.Count;
            foreach (var (up, outward, light) in rings)
                for (int side = 0; side < sides; side++)
                {
                    var way = Symmetry.Around(side, sides);
                    // Odd sides stand out to about 1.08 and even ones to .92, which gives a lobed
                    // outline instead of a plain polygon. Heights above zero are pressed by flat,
                    // those below by a fixed .6: with flat at .55 the top ring at .86 comes to
                    // .473.
                    float lobe = 1 + side % 2 * .16f - .08f + chance.Within(.06f), high = up * (up > 0 ? flat : .6f);
                    b.Paint = leaves.Tint(light);
                    // The last ring has no width, so its corners share one point. They get no
                    // random height, which would tear that point apart.
                    b.Add(new(way.X * outward * lobe, high + (outward > 0 ? chance.Within(.05f) : 0), way.Y * outward * lobe),
                        new(way.X * outward, up * 1.1f + .15f, way.Y * outward), new Vector2(way.X + way.Y, up) * radius * 1.6f);
                }
            for (int ring = 1; ring < rings.Length; ring++)
                for (int side = 0, next = 1; side < sides; side++, next = (side + 1) % sides)
                {
                    // Ring and side give the index directly: each ring holds exactly as many
                    // corners as there are sides, stored one ring after the other.
                    int low = first + (ring - 1) * sides, high = low + sides;
                    b.Triangle(low + side, low + next, high + side);
                    // Towards the topmost ring this second triangle would have two corners in one
                    // place, so it is left out. Six sides thus make 12 + 12 + 6 = 30 triangles.
                    if (rings[ring].Out > 0) b.Triangle(low + next, high + next, high + side);
                }
            // In rows that overlap like tiles, from the waist to the crown.
            ReadOnlySpan<(int Count, float Out, float Up, float Rise, float Light)> rows = b.Coarse ? [(5, .62f, .3f, -.5f, .94f), (3, .26f, .9f, -.2f, 1.14f)]
                : [(8, .78f, .14f, -.3f, .86f), (7, .5f, .72f, -.6f, 1.04f), (3, .16f, .98f, .4f, 1.2f)];
            for (int row = 0; row < rows.Length; row++)
            {
                var (count, outward, up, rise, light) = rows[row];
                for (int i = 0; i < count; i++)
                {
                    // Each row is turned by half a leaf against the one before, so that its leaves
                    // cover the gaps there.
                    var way = Symmetry.Around(i + row * .5f + chance.Within(.2f), count);
                    // The leaf's height is pressed by the same rule as the body's, or the leaves
                    // would float above it or sink in. A negative rise points the tip down; only
                    // the top row of the fine version points up. Coarse has 8 leaves in place of
                    // 18, and makes each 1.3 times as long.
                    b.Spray(leaves.Tint(light + chance.Within(.07f)), new(way.X * outward, (up + chance.Within(.08f)) * (up > 0 ? flat : .6f), way.Y * outward),
                        new(way.X * .6f, 1, way.Y * .6f), Vector3.Normalize(new(way.X, rise + chance.Within(.2f), way.Y)),
                        (b.Coarse ? 1.3f : 1) * leaf * chance.Between(.54f, .68f));
                }
            }
        }

        /// A clump of a tree's crown around its middle: round, with twigs that break its outline. Light falls through it from above.
        public void Clump(Paint leaves, Vector3 at, float radius, Random chance, float flat = 1)
        {
            using var _ = b.Place(at.X, at.Y, at.Z, chance.Next(360), 0, 0, radius);
            // The number shifts the bumps of the surface, so that clumps of one size do not look
            // alike.
            int sides = b.Distant ? 7 : b.Coarse ? 9 : 10, rings = b.Coarse ? 4 : 5, first = b.Vertices.Count, number = chance.Next(9);
            // The placement's scale, radius included, turns the grain into a measure per metre, so
            // that large and small clumps show leaves of one size. It must be read after Place.
            // With a radius of 2 and no other scale it is 2 * .4 = .8.
            float grain = Vector3.TransformNormal(Vector3.UnitY, b.At).Length() * TwigSize;
            Paint young = leaves.Towards(new(0xC8CC50), .3f);
            for (int ring = 0; ring <= rings; ring++)
                for (int side = 0; side < sides; side++)
                {
                    // Rings lie at even angles from pole to pole, not at even heights. With five
                    // steps up runs -1, -.81, -.31, .31, .81, 1.
                    float up = -MathF.Cos(ring * MathF.PI / rings);
                    // Half a side more per ring is the turn that Net expects. The bumps fade out
                    // towards the poles by 1 - up * up, since there the corners of a ring must
                    // meet in one point.
                    Corner(side + ring * .5f, up, .9f + .07f * MathF.Sin(side * 2.4f + ring * 1.9f + number) * (1 - up * up));
                }
            // Net relies on the rings being the vertices that start at first, without a gap, hence
            // the twigs come after them.
            b.Net(first, sides, rings);
            // Twigs: low points all over it, in its own light. Their feet lie on it, as within it would be dark.
            int twigs = b.Distant ? 6 : b.Coarse ? 20 : 34;
            float wide = b.Distant ? .46f : b.Coarse ? .3f : .26f;
            for (int twig = 0; twig < twigs; twig++)
            {
                // Twigs wind down the ball by .382 of a turn each, which spreads them without
                // visible columns; the factor sides is there because Corner counts its way round
                // in sides. With 34 twigs up runs from .895 to -.755, so it stays clear of the
                // poles, where the division below would be by zero.
                float up = .92f - 1.7f * (twig + .5f) / twigs, around = twig * .382f * sides, turn = chance.NextSingle();
                // The tip lies just beyond the ball's surface and the feet at .91, which makes
                // each twig a low pyramid.
                int tip = Corner(around, up, (b.Coarse ? 1.02f : 1.05f) + chance.Within(.03f));
                Span<int> feet = [0, 0, 0];
                for (int foot = 0; foot < 3; foot++)
                {
                    var way = Symmetry.Around(foot + turn, 3) * wide;
                    // The circle narrows towards the poles, so a step aside is divided by its
                    // radius there and then turned from radians into sides. At up .8 the radius is
                    // .6: a step of .26 becomes .43 radians, or .69 of ten sides. The clamp keeps
                    // a foot near the top from passing 1, where Corner would take the root of a
                    // negative number.
                    feet[foot] = Corner(around + way.X / MathF.Sqrt(1 - up * up) * sides / MathF.Tau, Math.Clamp(up + way.Y, -1, 1), .91f);
                }
                // Three flanks only: the base is left open, as it faces the ball.
                for (int foot = 0; foot < 3; foot++) b.Triangle(tip, feet[foot], feet[(foot + 1) % 3]);
            }

            int Corner(float around, float up, float outward)
            {
                var side = Symmetry.Around(around, sides);
                float level = MathF.Sqrt(1 - up * up);
                // The tint runs from .52 at the lowest point to 1.2 at the top, and only the upper
                // half turns towards the young green. Body and twigs share this, so a twig differs
                // from what it stands on by its shape and not by its colour.
                b.Paint = leaves.Towards(young, Math.Max(0, up)).Tint(.86f + .34f * up) with { Grain = Grain.Leaves, Rough = .9f };
                // The normal leans upwards, to take more light from above. The grain is laid out
                // from the lowest point: the direction round the ball times the angle climbed, so
                // it has no seam along one side.
                return b.Add(new Vector3(side.X * level, up * flat, side.Y * level) * outward, new(side.X * level, up + .35f, side.Y * level), side * MathF.Acos(-up) * grain);
            }
        }

        /// Closes a ball whose corners stand in rings from its lowest point to its highest, each turned by half a side against the one below.
        void Net(int first, int sides, int rings)
        {
            // Expects rings + 1 rings of corners in a row, the first and the last of them drawn
            // together into a point.
            for (int ring = 0; ring < rings; ring++)
                for (int side = 0; side < sides; side++)
                {
                    int next = (side + 1) % sides, low = first + ring * sides, high = low + sides;
                    // In the lowest band the lower edge has no length, and in the highest band the
                    // upper one has none, so each of these gets one triangle per side and the
                    // others two. Ten sides and five bands make 10 * (2 * 5 - 2) = 80.
                    if (ring > 0) b.Triangle(low + side, low + next, high + side);
                    if (ring < rings - 1) b.Triangle(low + next, high + next, high + side);
                }
        }

        /// Leaves at the end of a bough: a round cushion, and small ones that stand off it, which one sees along its rim.
        /// <param name="sheer">How much light comes through them: blossom is hardly darker below.</param>
        public void Cluster(Paint leaves, Vector3 at, float radius, Random chance, float sheer = 0)
        {
            // Golden is the golden angle in radians, about 137.5 degrees. Cushion is the size of
            // the ball within the radius, which leaves the rest to the leaves that stand off it.
            const float Golden = 2.39996f, Cushion = .9f;
            using var _ = b.Place(at.X, at.Y, at.Z, chance.Next(360), 0, 0, radius);
            float grain = Vector3.TransformNormal(Vector3.UnitY, b.At).Length() * LeafSize;
            // With sheer at 1 nothing is mixed in, so blossom keeps its own colour on top instead
            // of turning yellow-green.
            Paint young = leaves.Towards(new(0xC8CC50), .3f * (1 - sheer));
            int sides = b.Distant ? 6 : b.Coarse ? 8 : 10, rings = b.Coarse ? 4 : 5, first = b.Vertices.Count;
            for (int ring = 0; ring <= rings; ring++)
                for (int side = 0; side < sides; side++)
                {
                    var way = Symmetry.Around(side + ring * .5f, sides);
                    // Rounding can push up * up past 1 at the poles; the maximum keeps the root
                    // from failing there.
                    float up = -MathF.Cos(ring * MathF.PI / rings), level = MathF.Sqrt(MathF.Max(0, 1 - up * up));
                    // Direction and place are passed apart: the cushion is pressed to .9 of its
                    // height, but it is lit and painted as a full ball.
                    Corner(new(way.X * level, up, way.Y * level), new Vector3(way.X * level, up * .9f, way.Y * level) * Cushion, 0);
                }
            b.Net(first, sides, rings);
            // Fewer leaves are longer ones, so that the rim stays broken up at each level of
            // detail.
            int count = b.Distant ? 7 : b.Coarse ? 14 : 36;
            float length = b.Distant ? .56f : b.Coarse ? .4f : .28f;
            for (int i = 0; i < count; i++)
            {
                // None on top: there each would throw a dark spot on the cushion.
                float up = .4f - 1.2f * (i + .5f) / count, level = MathF.Sqrt(1 - up * up);
                // Leaves wind downwards by the golden angle. With 36 of them up runs from .38 to
                // -.78.
                var (sin, cos) = MathF.SinCos(i * Golden);
                // Both are unit vectors at right angles: outward leaves the ball, and down follows
                // its surface towards the lowest point.
                Vector3 outward = new(sin * level, up, cos * level), down = new(sin * up, -level, cos * up);
                // A leaf hangs down, swerves to either side and lifts off by .5 to 1.1 of its
                // downward part. Because down is always in it, it cannot run parallel to outward,
                // which the cross product below needs.
                var along = Vector3.Normalize(down + Vector3.Cross(outward, down) * chance.Within(1.2f) + outward * chance.Between(.5f, 1.1f));
                var across = Vector3.Normalize(Vector3.Cross(outward, along)) * (length * .36f);
                // The foot starts below the cushion's nominal surface and is drawn back by a fifth
                // of the length, so that no gap shows under the stalk.
                Vector3 foot = outward * (Cushion - .02f) - along * (length * .2f), belly = foot + along * (length * .5f);
                float own = chance.Within(.05f);
                // All four corners pass the same outward, so the leaf is lit as the spot of the
                // ball that it grows from. One random tone for the whole leaf sets it off from its
                // neighbours.
                int stalk = Corner(outward, foot, own), left = Corner(outward, belly - across, own), tip = Corner(outward, foot + along * length, own + .05f),
                    right = Corner(outward, belly + across, own);
                b.Quad(stalk, right, tip, left);
            }

            // All of it takes the light as one round thing does.
            int Corner(Vector3 outward, Vector3 place, float own)
            {
                // Sheer blends two ranges of light: .5 to 1.18 from bottom to top for dense
                // leaves, .94 to 1.14 for blossom.
                b.Paint = leaves.Towards(young, Math.Max(0, outward.Y)).Tint(float.Lerp(.84f + .34f * outward.Y, 1.04f + .1f * outward.Y, sheer) + own)
                    with { Grain = Grain.Leaves, Rough = .9f };
                var around = new Vector2(outward.X, outward.Z);
                // Dividing by the length makes around a unit direction, so the grain follows the
                // angle from the lowest point. The floor of .01 avoids a division by zero at the
                // poles.
                float run = MathF.Acos(Math.Clamp(-outward.Y, -1, 1)) * grain / MathF.Max(around.Length(), .01f);
                return b.Add(place, outward + Vector3.UnitY * .3f, around * run);
            }
        }

        /// One large soft leaf around its middle, darker at its stalk. It takes the light as what it grows on does.
        /// <param name="isRound">As petals are.</param>
        public void Spray(Paint leaves, Vector3 middle, Vector3 outward, Vector3 along, float length, bool isRound = false)
        {
            // Outward and along must not be parallel, or across has no direction. Outward may have
            // any length, but along is used as it comes, so callers pass it normalized to get the
            // length they ask for.
            var across = Vector3.Normalize(Vector3.Cross(outward, along));
            outward = Vector3.Normalize(outward);
            leaves = leaves with { Grain = Grain.None };
            // The corners are shares of the length: across from about -.36 to .35 for a leaf,
            // wider for a petal, and ahead from -.5 at the stalk to .56 at the tip.
            int left = isRound ? Corner(-.42f, -.06f, .98f) : Corner(-.36f, -.04f, .98f), right = isRound ? Corner(.44f, .02f, .98f) : Corner(.35f, .04f, .98f),
                shoulder = isRound ? Corner(-.26f, .36f, 1.1f) : Corner(-.2f, .36f, 1.1f);
            // Three triangles over five shared corners. The light rises from .76 at the stalk to
            // 1.16 at the tip, which lets each leaf stand out from the darker foot of the next.
            b.Triangle(Corner(0, -.5f, .76f), left, right);
            b.Triangle(left, shoulder, right);
            b.Triangle(shoulder, isRound ? Corner(.24f, .4f, 1.14f) : Corner(.12f, .56f, 1.16f), right);

            int Corner(float aside, float ahead, float light)
            {
                // The builder's paint stays changed after the call, so callers set it anew before
                // they add anything else.
                b.Paint = leaves.Tint(light);
                return b.Add(middle + (across * aside + along * ahead) * length, outward, default);
            }
        }

        /// Hangs down a wall that faces -z, from its upper edge: a stem, and large leaves that lie over each other like tiles.
        public void Vine(Paint leaves, Paint flowers, Vector3 top, float length, Random chance)
        {
            const float apart = .064f;
            // The fraction is cut off: a length of 1 gives 15 places for leaves, and less than
            // .064 gives none.
            int count = (int)(length / apart);
            // Shifts the sway, so that vines side by side do not hang in the same curve.
            float swing = chance.NextSingle() * 6;
            Paint young = leaves.Towards(new(0xB8C460), .4f);
            if (b.Coarse)
            {
                // Half as many leaves, each larger: it keeps its outline and its flowers.
                for (int i = 0; i < count; i += b.Distant ? 2 : 1)
                {
                    // From afar i takes even values only, so it is halved before it picks a side;
                    // i % 2 would put all the leaves on one. Otherwise they go left, middle, right
                    // in turn.
                    float down = i / (float)count, side = b.Distant ? LeftAndRight[i / 2 % 2] : i % 3 - 1, size = b.Distant ? .44f - down * .16f : .29f - down * .09f;
                    // Each leaf stands a little further from the wall than the one above it, so
                    // that leaves which overlap do not share a plane.
                    Vector3 at = top + new Vector3(side * (.12f - down * .06f) + Swing(i * apart), -i * apart - .06f, -.05f - i * .005f);
                    b.Paint = (i % 3 == 1 ? young : leaves).Tint(1.06f - down * .3f);
                    int tip = Corner(at + new Vector3(side * size * .3f, -size * .55f, 0));
                    b.Quad(Corner(at + new Vector3(-side * size * .12f, size * .4f, 0)), Corner(at + new Vector3(size * .34f, size * .02f, 0)), tip,
                        Corner(at + new Vector3(size * -.34f, -size * .02f, 0)));
                    // Flowers come at 2, 6, 10 and so on. The remainder has to be even, as the
                    // distant version skips the odd places.
                    if (i % 4 != 2) continue;
                    b.Paint = flowers;
                    at += new Vector3(0, 0, -.02f);
                    b.Quad(Corner(at + new Vector3(0, .055f, 0)), Corner(at + new Vector3(.05f, 0, 0)), Corner(at + new Vector3(0, -.055f, 0)),
                        Corner(at + new Vector3(-.05f, 0, 0)));
                }
                return;

                // One normal for all, out from the wall and a little up, so the coarse vine is lit
                // evenly.
                int Corner(Vector3 at) => b.Add(at, new(0, .4f, -1), default);
            }
            b.Paint = leaves.Tint(.74f);
            // A single tapering strip: it follows the sway at its two ends only and runs straight
            // between them.
            b.Quad(Stem(-.012f, 0), Stem(.012f, 0), Stem(.006f, length), Stem(-.006f, length));
            for (int i = 0; i < count; i++)
            {
                float down = i / (float)count, side = LeftAndRight[i % 2], small = .14f - down * .03f;
                // Three depths take turns, 6 mm apart, so that neighbours do not share a plane and
                // yet the vine grows no thicker with its length.
                Vector3 at = top + new Vector3(side * (.052f - down * .03f) + Swing(i * apart), -i * apart - .05f, -.05f - i % 3 * .006f);
                // A dark one near the wall fills the gap between two in the light.
                b.Spray(leaves.Tint(.76f - down * .2f), at + new Vector3(side * -.1f * (1 - down * .6f), .02f, .015f), new(-side * .3f, .5f, -1),
                    Vector3.Normalize(new(-side * chance.Between(.3f, .7f), -1, .16f)), small * 1.1f);
                b.Spray((i % 3 == 1 ? young : leaves).Tint(1.04f - down * .24f), at, new(side * .3f, .5f, -1), Vector3.Normalize(new(side * chance.Between(.2f, .6f), -1, -.3f)),
                    small * chance.Between(.9f, 1.1f));
                if (i % 4 != 1) continue;
                // Spray has left its own tint in the paint, and Blossom takes the petals' colour
                // from there.
                b.Paint = flowers;
                b.Blossom(at + new Vector3(side * .012f, -.012f, -.03f), new(side * .3f, .4f, -1), .056f);
            }

            // Leaves and stem both use this, so they sway together: at most 5 cm to either side.
            float Swing(float down) => MathF.Sin(down * 4 + swing) * .05f;

            int Stem(float aside, float down) => b.Add(top + new Vector3(aside + Swing(down), -down, -.02f), -Vector3.UnitZ, default);
        }

        /// A flower that lies on leaves: five petals around a yellow heart. From afar it is a spot.
        public void Blossom(Vector3 at, Vector3 normal, float radius)
        {
            const int petals = 5;
            // The colour of the petals comes in through the builder's paint. It is put back at the
            // end, so that several flowers can follow each other.
            var petal = b.Paint;
            // The cross product with the upright axis vanishes for a normal that points straight
            // up or down, hence the other axis beyond .9.
            var along = Vector3.Normalize(Vector3.Cross(normal, MathF.Abs(normal.Y) > .9f ? Vector3.UnitX : Vector3.UnitY));
            var across = Vector3.Cross(normal, along);
            int first = b.Vertices.Count;
            if (b.Coarse)
            {
                for (int i = 0; i < petals; i++) Corner(i, 1);
                // A fan over the five rim corners makes three triangles, with no heart.
                for (int i = 2; i < petals; i++) b.Triangle(first, first + i - 1, first + i);
                return;
            }
            b.Paint = petal.Towards(heart, .8f);
            // The heart has to be the first corner added, as each petal starts from first.
            Corner(0, 0);
            for (int i = 0; i < petals; i++)
            {
                b.Paint = petal.Tint(i % 2 == 0 ? 1 : .93f);
                // A petal spans .68 of its fifth of the circle, which leaves a gap of about 23
                // degrees before the next.
                b.Triangle(first, Corner(i - .34f, 1), Corner(i + .34f, 1));
            }
            b.Paint = petal;

            int Corner(float round, float outward)
            {
                var way = Symmetry.Around(round, petals) * radius * outward;
                // The rim is lifted by a fifth of the radius, which makes a shallow cup.
                return b.Add(at + along * way.X + across * way.Y + normal * (outward * radius * .2f), normal, default);
            }
        }

        /// Low round bushes that one may stand before: dark within, covered with small leaves whose tips take the light, and in flower.
        /// <param name="bushes">For each the middle of its foot, and its radius.</param>
        public void Bushes(Paint leaves, Paint flowers, ReadOnlySpan<Vector4> bushes, float high, Random chance)
        {
            // From the foot up: those there hang over the edge of what they grow in, the others lie on each other like tiles.
            ReadOnlySpan<(int Count, float Up, float Out, float Droop, float Light)> rows = b.Distant ? [] : b.Coarse ? [(6, .3f, 1, .5f, .9f), (4, .8f, .66f, .1f, 1.1f)]
                : [(11, .1f, 1, 1.1f, .78f), (11, .36f, 1, .9f, .92f), (10, .64f, .88f, .7f, 1.04f), (6, .9f, .56f, .3f, 1.14f), (3, 1.04f, .16f, 0, 1.24f)];
            foreach (var bush in bushes)
            {
                // Ends with each turn of the loop, so positions below are relative to this bush's
                // foot.
                using var _ = b.Place(bush.X, bush.Y, bush.Z);
                // The height is given for a bush of radius .25 and grows with the radius: one of
                // .5 comes out twice as high, give or take the random share.
                float radius = bush.W, tall = high * (radius / .25f) * chance.Between(.9f, 1.06f);
                var green = leaves.Tint(chance.Between(.86f, 1.12f));
                Mound(b, green, radius, tall);
                for (int row = 0; row < rows.Length; row++)
                {
                    var (count, up, outward, droop, light) = rows[row];
                    for (int i = 0; i < count; i++)
                    {
                        var way = Symmetry.Around(i + row * .5f + chance.Within(.4f), count);
                        Vector3 at = new(way.X * outward * radius, (up + chance.Within(.07f)) * tall, way.Y * outward * radius);
                        Vector3 face = new(way.X, up * 1.4f + .1f, way.Y);
                        // Leaves that would sit inside a neighbour are left out. This comes before
                        // the remaining draws, so a hidden leaf takes no further random numbers.
                        if (IsWithin(at, bush, bushes)) continue;
                        float aside = chance.Within(.5f);
                        // Turns the way outward a little to one side on the ground plane, then
                        // lets it droop: strongly in the lowest row, not at all in the highest.
                        var along = Vector3.Normalize(new(way.X + way.Y * aside, -droop + chance.Within(.3f), way.Y - way.X * aside));
                        float length = radius * chance.Between(.62f, .82f);
                        // Ten large leaves stand in for 41 small ones, hence 1.7 times the length.
                        if (b.Coarse) b.Spray(green.Tint(light), at, face, along, length * 1.7f);
                        else b.Leaflet(green.Tint(light + chance.Within(.12f)), at, face, along, length);
                        // No flowers hang at the foot. Elsewhere about one place in five has one,
                        // shifted from row to row: in row 1 these are 3 and 8, as 3 * 3 + 1 and 8
                        // * 3 + 1 divide by five.
                        if (row == 0 || (i * 3 + row) % 5 > 0) continue;
                        b.Paint = flowers;
                        b.Blossom(at + Vector3.Normalize(face) * .045f, Vector3.Normalize(face), radius * .16f);
                    }
                }
                // Young shoots stand out of its round outline.
                for (int i = 0; i < 2 && !b.Coarse; i++)
                {
                    var way = Symmetry.Around(i + chance.Within(.4f), 2) * chance.Between(.3f, .75f);
                    // The foot lies at .8 of the height, among the leaves, so that only the upper
                    // part of the shoot stands out.
                    Vector3 foot = new(way.X * radius, tall * .8f, way.Y * radius), tip = foot + new Vector3(way.X * .12f, chance.Between(.14f, .22f), way.Y * .12f);
                    b.Paint = green.Tint(.7f);
                    b.Bar(foot, tip, .006f, .003f, 3);
                    b.Leaflet(green.Tint(1.24f), tip, new(way.X, .8f, way.Y), Vector3.Normalize(tip - foot), .1f);
                    b.Leaflet(green.Tint(1.12f), (foot + tip) / 2 + new Vector3(way.Y, 0, -way.X) * .04f, new(way.X, .8f, way.Y),
                        Vector3.Normalize(new(way.Y, .6f, -way.X)), .09f);
                }
            }

            static bool IsWithin(Vector3 at, Vector4 bush, ReadOnlySpan<Vector4> bushes)
            {
                // Adding the bush's place brings the leaf into the space that the list is in. A
                // bush is told from the others by its value, so two equal entries do not hide each
                // other's leaves. Above 20 cm the others count as narrower, since they are round
                // on top.
                foreach (var other in bushes)
                    if (other != bush && new Vector2(at.X + bush.X - other.X, at.Z + bush.Z - other.Z).Length() < other.W * (at.Y > .2f ? .6f : .86f)) return true;
                return false;
            }

            static void Mound(MeshBuilder b, Paint green, float radius, float high)
            {
                // The coarse mound is nearly as wide as the bush because few leaves cover it, or
                // none; the fine one stays well inside them. Both begin a tenth below the foot, so
                // that no gap shows there.
                ReadOnlySpan<(float Up, float Out, float Light)> rings = b.Coarse
                    ? [(-.1f, .92f, .4f), (.4f, .94f, .56f), (.94f, .4f, .84f)] : [(-.1f, .66f, .4f), (.36f, .6f, .54f), (.68f, .2f, .7f)];
                float more = b.Distant ? 1.3f : b.Coarse ? 1.15f : 1;           // leaves that are left out make it lighter
                int sides = b.Coarse ? 5 : 6, first = b.Vertices.Count;
                foreach (var (up, outward, light) in rings)
                    for (int side = 0; side < sides; side++)
                    {
                        var way = Symmetry.Around(side, sides);
                        b.Paint = green.Tint(light * more) with { Grain = b.Coarse ? Grain.Leaves : Grain.None, Rough = .9f };
                        b.Add(new(way.X * outward * radius, up * high, way.Y * outward * radius), new(way.X * outward, up + .1f, way.Y * outward),
                            new Vector2(way.X + way.Y, up) * radius * 1.6f);
                    }
                for (int ring = 1; ring < rings.Length; ring++)
                    for (int side = 0, next = 1; side < sides; side++, next = (side + 1) % sides)
                    {
                        int low = first + (ring - 1) * sides, top = low + sides;
                        b.Quad(low + side, low + next, top + next, top + side);
                    }
                // The top ring is still open, unlike that of a tuft, so a fan closes it. The
                // underside has no faces.
                int lid = first + (rings.Length - 1) * sides;
                for (int side = 2; side < sides; side++) b.Triangle(lid, lid + side - 1, lid + side);
            }
        }

        /// What has grown up a trellis that fills a box on the origin: small leaves in clumps, the laths between them, and behind these its dark inside.
        public void Climber(Paint leaves, Paint flowers, Paint laths, Vector3 size, Random chance)
        {
            if (b.Coarse)
            {
                b.Overgrown(leaves, size);
                return;
            }
            const float pitch = .4f, clump = .26f, deep = .1f;
            b.Paint = leaves.Tint(.6f) with { Grain = Grain.Leaves, Rough = 1 };
            // The dark core keeps 10 cm away from each side and from the top, which leaves room
            // for the laths and leaves before it.
            b.Block(0, 0, 0, size.X - deep * 2, size.Y - deep, size.Z - deep * 2, 0);
            foreach (int turn in AllRound)
            {
                // On quarter turns width and depth change places. Within the turned placement each
                // wall then faces -z at the distance face.
                float wide = turn % 180 == 0 ? size.X : size.Z, face = (turn % 180 == 0 ? size.Z : size.X) / 2;
                using var _ = b.Place(0, 0, 0, turn);
                // Rounded to whole fields, so laths end at the edges: a wall 1.2 wide gets three
                // fields and four bars. It needs to be wider than .2, as the number of fields is a
                // divisor.
                int bars = (int)MathF.Round(wide / pitch), rungs = (int)MathF.Round(size.Y / pitch);
                for (int bar = 0; bar <= bars; bar++) b.Lath(laths, (bar / (float)bars - .5f) * (wide - .05f), 0, .05f - face, .05f, size.Y, .03f);
                for (int rung = 0; rung < rungs; rung++) b.Patch(laths.Tint(.84f), 0, (rung + .6f) * size.Y / rungs, .032f - face, wide - .03f, .045f);
                for (float y = clump * .4f; y < size.Y + .05f; y += clump)
                    for (float x = clump / 2 - wide / 2; x < wide / 2; x += clump)
                    {
                        // Waves that add up decide where leaves grow, and gaps show laths and
                        // core. The last term rises to .5 at the top, so growth is denser there.
                        // The turn shifts the waves, which gives each wall a pattern of its own.
                        float thick = MathF.Sin(x * 2.4f + y * 1.1f + turn) + MathF.Sin(y * 2.3f - x * 1.5f + turn * .7f) + y / size.Y * .5f;
                        float bulge = .13f * MathF.Max(0, MathF.Sin(x * 3.1f + y * 2.7f + turn));
                        if (thick > -.02f) Clump(new(x * 1.05f + chance.Within(.07f), y + chance.Within(.07f), -face - bulge), -Vector3.UnitZ);
                    }
            }
            for (float x = clump * .7f - size.X / 2; x < size.X / 2; x += clump * 1.3f)
                foreach (int side in LeftAndRight)
                {
                    // The clumps along the top rise by 5 to 27 cm, in waves, to break the straight
                    // upper edge.
                    float over = .05f + .22f * MathF.Max(0, MathF.Sin(x * 2.9f + side));
                    Clump(new(x + chance.Within(.1f), size.Y + over, side * size.Z * .3f), Vector3.UnitY);
                }

            // Lit from above: its lower leaves lie in the shade of the others.
            void Clump(Vector3 middle, Vector3 outward)
            {
                // The second axis of the clump's plane. A clump on top already faces along Y, so
                // it is laid out along Z instead.
                var up = outward.Y > .5f ? Vector3.UnitZ : Vector3.UnitY;
                var green = leaves.Towards(new(0xA8BC54), chance.Between(0, .22f));
                const int count = 7;
                float turned = chance.NextSingle();
                for (int i = 0; i < count; i++)
                {
                    // Leaves 0, 3 and 6 sit close to the middle and are raised further below, over
                    // the four around them.
                    var turn = Symmetry.Around(i + turned, count) * (i % 3 == 0 ? .35f : 1);
                    var radial = Vector3.UnitX * turn.X + up * turn.Y;
                    b.Spray(green.Tint(.82f + turn.Y * .3f + chance.Within(.07f)), middle + radial * clump * .52f + outward * (i % 3 == 0 ? .045f : .015f),
                        outward + radial * .5f + Vector3.UnitY * .2f, Vector3.Normalize(radial - up * .7f + outward * .2f),
                        .14f * chance.Between(.8f, 1.2f), isRound: true);
                }
                // One clump in five bears flowers, three together.
                if (chance.Next(5) > 0) return;
                b.Paint = flowers;
                for (int i = 0; i < 3; i++)
                {
                    var aside = (Vector3.UnitX * chance.Within(.7f) + up * chance.Within(.5f)) * clump * .6f;
                    b.Blossom(middle + aside + outward * .07f, outward + up * .2f, chance.Between(.034f, .048f));
                }
            }
        }

        // What is left of it from afar: no box, but leaves that bulge, light on the bulges and dark between them, and twigs that stand out.
        void Overgrown(Paint leaves, Vector3 size)
        {
            int corners = b.Distant ? 14 : 24, rings = b.Distant ? 5 : 8, first = b.Vertices.Count;
            // The plain shell comes first and in order, since its faces are found by ring and
            // corner. The twigs add their own corners afterwards.
            for (int ring = 0; ring <= rings; ring++)
                for (int corner = 0; corner < corners; corner++) Corner(ring, corner, 0);
            for (int ring = 0; ring < rings; ring++)
                for (int corner = 0; corner < corners; corner++)
                {
                    int low = first + ring * corners, next = (corner + 1) % corners;
                    b.Quad(low + corner, low + next, low + corners + next, low + corners + corner);
                }
            int lid = first + rings * corners;
            for (int corner = 2; corner < corners; corner++) b.Triangle(lid, lid + corner - 1, lid + corner);
            // Twigs stand on every second corner, shifted by one from ring to ring like a
            // chequerboard.
            for (int ring = 0; ring <= rings; ring++)
                for (int corner = ring % 2; corner < corners; corner += 2)
                {
                    float wide = b.Distant ? .5f : .6f, lift = ring == rings ? .3f : 0;
                    int tip = Corner(ring + lift, corner + MathF.Sin(ring * 2.3f + corner) * .3f, .13f);
                    // Feet below the lowest ring are held at it by Corner. The top ring has
                    // nothing above, so there high is the left foot again, and the last of the
                    // four triangles has no area.
                    int left = Corner(ring + .1f, corner - wide, .02f), right = Corner(ring + .1f, corner + wide, .02f), low = Corner(ring - wide, corner + .2f, .02f),
                        high = ring == rings ? left : Corner(ring + wide, corner, .02f);
                    b.Triangle(tip, left, low);
                    b.Triangle(tip, low, right);
                    b.Triangle(tip, right, high);
                    b.Triangle(tip, high, left);
                }

            int Corner(float ring, float corner, float proud)
            {
                var (at, outward, bulge) = On(MathF.Max(ring, 0), corner);
                // Bulges are lighter and hollows darker, but not below .46. Half way up, a bulge
                // of .05 gives .56 + .13 + .09 = .78 on the shell.
                b.Paint = leaves.Towards(new(0xA8BC54), Math.Clamp(ring / rings * .2f + bulge, 0, .3f)).Tint(MathF.Max(.46f, .56f + .26f * ring / rings + 1.8f * bulge + proud))
                    with { Grain = Grain.Leaves, Rough = .9f };
                return b.Add(at + outward * proud, outward + Vector3.UnitY * .3f, new(corner * (size.X + size.Z) * 2 / corners * .6f, at.Y * .6f));
            }

            // Round the box in even steps, past its corners.
            (Vector3 At, Vector3 Outward, float Bulge) On(float ring, float corner)
            {
                // Along runs from 0 to 4 round the box, one unit per side. Adding corners first
                // keeps it from going below zero for feet left of corner 0. At the top ring the
                // outline is drawn in to .7, which rounds the upper edge.
                float up = MathF.Min(ring / rings, 1), within = ring >= rings ? .7f : .94f - .05f * up * up, along = (corner + corners + .5f) % corners * 4 / corners;
                // Two triangle waves trace a diamond; doubled and clamped it becomes the box's
                // outline. At along 0 this gives (1, 0), the middle of a side, and at .5 it gives
                // (.5, -.5), which becomes the corner (1, -1).
                float across = MathF.Abs(along % 4 - 2) - 1, ahead = 1 - MathF.Abs((along + 3) % 4 - 2);
                Vector2 side = Vector2.Clamp(new Vector2(across, ahead) * 2, -Vector2.One, Vector2.One);
                Vector3 at = new(side.X * size.X / 2, up * size.Y, side.Y * size.Z / 2);
                // Depends on the place alone, so a twig's foot and the shell beneath it swell
                // alike.
                float bulge = .12f * MathF.Sin(at.X * 4.3f + at.Y * 2.9f) * MathF.Sin(at.Y * 4.7f - at.Z * 5.1f + at.X * 1.7f);
                // Cubing pulls the direction towards the side's own normal, and only near the
                // corners does it turn diagonal: (1, -.5) becomes (1, -.125).
                var outward = Vector2.Normalize(side * side * side);
                // Only the upper half moves up and down with the bulge, so the foot stays level on
                // the ground.
                return (new(at.X * within + outward.X * bulge, at.Y + (up > .5f ? bulge : 0), at.Z * within + outward.Y * bulge),
                    Vector3.Normalize(new(outward.X, up * up, outward.Y)), bulge);
            }
        }

        /// A small round leaf, folded along its rib: one half is in the light.
        public void Leaflet(Paint leaves, Vector3 middle, Vector3 outward, Vector3 along, float length)
        {
            var across = Vector3.Normalize(Vector3.Cross(outward, along));
            outward = Vector3.Normalize(outward);
            leaves = leaves with { Grain = Grain.None };
            // Each half has its own corners along the rib, as the two differ in light and normal
            // there.
            foreach (int side in LeftAndRight)
            {
                float light = side > 0 ? 1.1f : .88f;
                // Stalk, two corners of the rim, tip. The rib corners have no aside and stay low,
                // while the rim is lifted by .3 of its distance from them: that is the fold.
                b.Quad(Corner(0, -.5f, .8f), Corner(.36f, -.12f, 1), Corner(.27f, .3f, 1.06f), Corner(0, .54f, 1.14f));

                int Corner(float aside, float ahead, float tint)
                {
                    // As with Spray, the paint stays changed afterwards, and along has to be
                    // normalized for the length to hold.
                    b.Paint = leaves.Tint(tint * light);
                    return b.Add(middle + (across * aside * side + along * ahead + outward * aside * .3f) * length, outward + across * side * .2f, default);
                }
            }
        }
    }
}
