/*
 * Adds five kinds of headgear to the soldier's mesh: a diver's ball, a knight's pot, a beaked
 * mask, a wound cloth and a leather cap. Each method starts with the large shapes, then leaves
 * early when the level of detail is coarse, so what stands above a return is what the coarser
 * levels get. All write into the shared builder b, in paints taken mostly from o. Small parts are
 * set on a Form by bearing and height and told how far to stand out, so layers at one spot need
 * rising distances or they hide one another.
 */
using System;
using System.Numerics;

namespace Art;

/// Heads that only one soldier has, each with an outline of its own.
sealed partial class SoldierShape
{
    /// A diver's: as round as a ball.
    static readonly Form globe = new(26,
    [
        new(1.53f, .082f, .094f, 0, .002f), new(1.556f, .1f, .112f), new(1.6f, .117f, .128f), new(1.665f, .124f, .135f),
        new(1.725f, .117f, .128f), new(1.772f, .092f, .102f), new(1.8f, .058f, .066f), new(1.812f, .022f, .026f), new(1.814f, 0, 0),
    ]);

    /// A knight's: straight walls under a flat lid.
    static readonly Form bucket = new(26,
    [
        new(1.525f, .088f, .106f, 0, .006f, 2.5f), new(1.55f, .102f, .122f, 0, .004f, 2.6f), new(1.65f, .108f, .127f, 0, .001f, 2.7f),
        new(1.76f, .104f, .121f, 0, -.001f, 2.7f), new(1.792f, .094f, .11f, 0, -.002f, 2.6f), new(1.806f, .07f, .084f, 0, -.003f, 2.4f),
        new(1.809f, 0, 0, 0, -.003f),
    ]);

    /// Cloth wound round the head.
    static readonly Form turban = new(24,
    [
        new(1.69f, .094f, .11f), new(1.704f, .113f, .129f), new(1.735f, .122f, .138f), new(1.765f, .112f, .127f),
        new(1.79f, .082f, .094f), new(1.804f, .04f, .048f), new(1.806f, 0, 0),
    ]);

    /// A ball with one large round window, and a small one on each side.
    void DiversHelmet()
    {
        In(rubber).Cylinder(1.49f, 1.57f, .07f);                                                                // neck
        // The local name hides the static form, so each part below sits on the very shape that is
        // drawn next, flowing or not.
        var globe = Fine ? SoldierShape.globe.Flowing(.015f, Top) : SoldierShape.globe;
        Exact(o.Armour, globe);
        if (detail == Detail.Shadow) return;
        // Three discs make the window, each smaller and standing further out than the last: .084
        // at .014, .07 at .019, .058 at .0225. What stays bare is a frame .014 wide and a ring of
        // light .012 wide.
        Knob(Near ? darkArmour : o.Lens, globe, Front, 1.662f, .084f, .014f, Near ? 22 : 14, sunk: .04f);       // frame
        if (!Near)
        {
            // Farther off there are two discs instead of three: the one beneath is in the lens
            // paint, so .084 less .06 leaves a broader ring of light, .024.
            Knob(rubber, globe, Front, 1.662f, .06f, .019f, 12, sunk: 0);
            return;
        }
        Knob(o.Lens, globe, Front, 1.662f, .07f, .019f, 24, sunk: .01f);                                         // a ring of light
        Knob(rubber, globe, Front, 1.662f, .058f, .0225f, 24, sunk: 0);                                          // glass
        // The quarter turn is applied before the frame, so that y points out of the window.
        // Heights inside this block are distances from the ball: the eyes at .0235 lie just over
        // the glass at .0225.
        using (b.Place(MeshBuilder.Turn(0, 90) * globe.Frame(Front, 1.662f)))
        {
            foreach (int side in sides)
                using (b.Place(side * .0245f, .0235f, 0, side * 16)) In(o.Lens).Ball(0, 0, 0, .0185f, .008f, .0095f, 12);       // his eyes in it, narrowed
            // Must stay inside this placement, since the bolts are given in the window's own axes.
            if (Close) Bolts();
        }
        foreach (int side in sides)
        {
            Knob(darkArmour, globe, side * 92, 1.662f, .044f, .012f, 16, sunk: .02f);
            if (Close) Knob(o.Lens, globe, side * 92, 1.662f, .024f, .016f, 12);
            if (Close) Pouch(darkArmour, globe, side * 38, 1.58f, .034f, .028f, .014f, .006f);                             // valves
        }
        Band(darkArmour, globe, [1.535f], [1.562f], .01f);                                                      // collar
        // Starts above the window, whose frame reaches 1.662 + .084 = 1.746. The one behind can
        // start lower, at 1.7.
        Patch(o.Accent, globe, Front, 10, [1.762f], [Top], .006f);                                              // crest
        Patch(o.Accent, globe, Back, 10, [1.7f], [Top], .006f);
        Pouch(darkArmour, globe, Back, 1.665f, .092f, .05f, .02f, .0135f);                                       // battery
        Pouch(o.Lens, globe, Back, 1.667f, .054f, .013f, .024f, .003f);

        void Bolts()
        {
            for (int i = 0; i < 8; i++)
            {
                // Half a step of offset puts the bolts at 22.5, 67.5 degrees and so on. At .0775
                // from the middle, with a radius of .0062, they keep to the bare frame between .07
                // and .084.
                var (sin, cos) = MathF.SinCos((i + .5f) * MathF.PI / 4);
                In(metal.Tint(1.2f)).Ball(sin * .0775f, .0145f, cos * .0775f, .0062f, .0045f, .0062f, 6);
            }
        }
    }

    /// A pot of plates, with a slit across and a rib down its middle.
    void GreatHelm()
    {
        In(rubber).Cylinder(1.49f, 1.57f, .064f);                                                               // neck
        // The tint depends on height alone: .7 up to 1.55, .85 at 1.62, and full from 1.69
        // upwards.
        if (Near) bucket.BuildExactly(b, (_, y) => o.Armour.Tint(float.Lerp(.7f, 1, Math.Clamp((y - 1.55f) / .14f, 0, 1))));       // darker where it narrows
        else Bare(o.Armour, bucket);
        if (detail == Detail.Shadow) return;
        if (!Near)
        {
            Film(bucket, rubber, -.09f, .09f, 3, _ => 1.664f, _ => 1.706f, .008f);
            // Smaller than the dark strip on each edge and further out, .014 against .008, so a
            // dark border remains round the light.
            Film(bucket, o.Lens, -.078f, .078f, 3, _ => 1.676f, _ => 1.695f, .014f);
            return;
        }
        Patch(rubber, bucket, Front, 66, [1.668f, 1.666f, 1.672f], [1.708f, 1.71f, 1.704f], .006f);              // slit
        // Both sides start at the inner end, so t grows outwards: the light is .011 high beside
        // the rib and .021 at the far end, which gives the slant.
        if (Close) foreach (int side in sides) Film(bucket, o.Lens, side * .021f, side * .072f, 6, t => 1.676f + .004f * t, t => 1.687f + .014f * t, .008f);      // a frown in it
        else Patch(o.Lens, bucket, Front, 56, [1.68f, 1.679f, 1.683f], [1.697f, 1.698f, 1.694f], .009f);
        // Stands out .016, more than the slit at .006 and its light at .009, so it crosses them
        // and parts the light in two.
        Patch(inlay, bucket, Front, 7.5f, [1.552f], [1.782f], .016f);                                           // rib
        // The strips run from 1.654 to 1.667 and from 1.709 to 1.722, just clear of the slit in
        // front, and at .0115 they pass under the rib.
        if (Close) foreach (float y in (float[])[1.654f, 1.709f]) Patch(inlay, bucket, Front, 68, [y], [y + .013f], .0115f);      // and what frames the slit
        Band(darkArmour, bucket, [1.53f], [1.556f], .008f);                                                     // rims
        Band(darkArmour, bucket, [1.765f], [1.786f], .006f);
        foreach (int side in sides)
        {
            // Each slot is .008 shorter than the one before and its middle .004 higher, so the
            // upper ends stay level at 1.633 while the lower ends climb.
            for (int slot = 0; slot < 4 && Close; slot++) Pouch(rubber, bucket, side * (20 + slot * 10), 1.61f + slot * .004f, .0085f, .046f - slot * .008f, .002f, .003f);
            // At bearings 18, 36, 54, 72 and 90, halfway up the upper rim (1.765 to 1.786) and
            // further out than its .006.
            for (int rivet = 0; rivet < 5 && Fine; rivet++) Knob(metal, bucket, side * (18 + rivet * 18), 1.7755f, .0055f, .0105f, 8, sunk: 0);
            Knob(darkArmour, bucket, side * 94, 1.688f, .034f, .014f, 15);                                       // hinge
            Knob(inlay, bucket, side * 94, 1.688f, .016f, .019f, 10);
        }
        Patch(inlay, bucket, Back, 8, [1.56f], [1.76f], .0125f);
        Pouch(darkArmour, bucket, Back, 1.65f, .092f, .05f, .02f, .0135f);                                       // battery
        Pouch(rubber, bucket, Back, 1.652f, .054f, .013f, .024f, .003f);
    }

    /// A mask with a beak and two round glasses.
    void BeakedMask()
    {
        // At the coarser levels this method adds nothing, so the head beneath has to do alone.
        if (detail > Detail.Far) return;
        var beak = o.Armour.Tint(1.2f) with { Gloss = .3f };
        // The strand's points hold a place and, as fourth number, a radius, here shrinking from
        // .05 to .003.
        if (Fine) HornBeak(beak);
        else Strand(beak, Close ? 14 : 12, new(0, 1.628f, .07f, .05f), new(0, 1.622f, .112f, .043f), new(0, 1.608f, .15f, .029f), new(0, 1.586f, .178f, .014f),
            new(0, 1.566f, .188f, .003f));
        if (!Near)
        {
            // Both edges mirror each other about 1.684: the half height is .02 where Side(t) is 0
            // and .008 where it is 1.
            foreach (int side in sides) Film(skull, o.Lens, side * .013f, side * .059f, 3, t => 1.684f - .02f * (1 - Side(t) * .6f),
                t => 1.684f + .02f * (1 - Side(t) * .6f), .01f);
            return;
        }
        foreach (int side in sides)
        {
            Knob(darkArmour, skull, side * 27, 1.688f, .034f, .013f, 16);                                       // rim
            Knob(o.Lens, skull, side * 27, 1.688f, .0255f, .0165f, 16);                                          // a ring of light
            // Takes a little of the lens colour but has its glow set to 0, so the light comes from
            // the ring around it.
            Knob(darkGlass.Mixed(o.Lens, .16f) with { Glow = 0, Gloss = .9f }, skull, side * 27, 1.688f, .0195f, .0185f, 16, sunk: 0);       // glass
            Pouch(darkArmour, skull, side * 52, 1.612f, .03f, .022f, .014f, .005f);                             // where its strap begins
            using var glass = b.Place(skull.Frame(side * 27, 1.688f));
            // x is not multiplied by side: both glasses show the larger gleam on the same side, as
            // one sky would give.
            foreach (var (x, y, half, high) in ((float, float, float, float)[])[(-.006f, .0065f, .0058f, .0042f), (.007f, -.0075f, .003f, .002f)])
            {
                if (Fine)
                {
                    using var round = b.Place(x, y, .0245f);
                    In(gleam).Ball(0, 0, 0, half, half * .86f, .002f, 9);
                    continue;
                }
                // Add returns the index of its vertex. The next three must follow at once and in
                // this order round the outline, because the quad counts on from made.
                int made = In(gleam).Add(new(x - half, y - high * .4f, .026f), Vector3.UnitZ, default);      // the sky in it
                b.Add(new(x + half * .7f, y - high, .026f), Vector3.UnitZ, default);
                b.Add(new(x + half, y + high * .5f, .026f), Vector3.UnitZ, default);
                b.Add(new(x - half * .5f, y + high, .026f), Vector3.UnitZ, default);
                b.Quad(made, made + 1, made + 2, made + 3);
            }
        }
        // The fine beak has a ridge in its own surface, so this strand is for the plainer one.
        if (!Fine) Strand(o.Lens.Tint(.7f), 7,                                                                             // its ridge
            new(0, 1.676f, .1f, .005f), new(0, 1.668f, .124f, .005f), new(0, 1.645f, .153f, .0045f), new(0, 1.61f, .182f, .003f));
    }

    /// <summary>Sewn into the mask: a ridge on its back, a nostril on each side, and the line between its two halves.</summary>
    void HornBeak(Paint horn)
    {
        const int Along = 44, Round = 48;
        const float Wide = .94f;
        // Both lists need the same length, and the 4 used further down is their last index: a
        // point more here means changing it there too.
        ReadOnlySpan<Vector3> middle = [new(0, 1.63f, .062f), new(0, 1.626f, .1f), new(0, 1.614f, .142f), new(0, 1.591f, .176f), new(0, 1.563f, .192f)];
        ReadOnlySpan<float> thick = [.053f, .046f, .033f, .0175f, .0012f];
        int first = b.Vertices.Count;
        for (int i = 0; i <= Along; i++)
        {
            // t runs from 0 to 4 over the five points. At the tip t is 4, and from is held at 3,
            // so the fraction becomes 1 and thick[from + 1] is still inside the list.
            float way = i / (float)Along, t = way * (middle.Length - 1);
            int from = Math.Min((int)t, middle.Length - 2);
            var at = MeshBuilder.OnCurve(middle, t);
            // The direction comes from a point a little behind and one a little ahead, both held
            // within the curve, so the ends get a one-sided difference.
            var ahead = Vector3.Normalize(MeshBuilder.OnCurve(middle, MathF.Min(t + .05f, 4)) - MeshBuilder.OnCurve(middle, MathF.Max(t - .05f, 0)));
            var up = Vector3.Cross(ahead, Vector3.UnitX);
            // Blends four neighbouring radii. At either end the missing neighbour is replaced by
            // the end value itself.
            float radius = Smoothing.Through(thick[Math.Max(from - 1, 0)], thick[from], thick[from + 1], thick[Math.Min(from + 2, 4)], t - from);
            // Runs to Round inclusive: the first and last vertex share a place on the underside
            // but need different texture coordinates. The colour uses aside, equal for both, so no
            // seam shows.
            for (int s = 0; s <= Round; s++)
            {
                float angle = (s / (float)Round * 2 - 1) * MathF.PI, aside = MathF.Abs(angle);       // 0 on its back
                var (sin, cos) = MathF.SinCos(angle);
                // Both are bell curves over the angle. The ridge is 1 on the back and about .28 at
                // aside .3; the line sits near 1.92 radians, creeps up towards the tip, and fades
                // out over the last eighth of the length.
                float ridge = MathF.Exp(-aside * aside * 14), line = MathF.Exp(-MathF.Pow((aside - 1.92f + way * .25f) / .085f, 2)) * Math.Clamp((1 - way) * 8, 0, 1);
                // The fourth power gives a flat spot with steep edges. Its middle is at way .3 and
                // aside 1.2 - .33 = .87.
                float nostril = MathF.Exp(-MathF.Pow((way - .3f) / .06f, 4) - MathF.Pow((aside - 1.2f + way * 1.1f) / .17f, 4));
                var outwards = new Vector3(sin * Wide, 0, 0) + up * cos;
                float tone = (.95f + .3f * way + .22f * ridge) * (aside > 1.92f - way * .25f ? .74f : 1) * (1 + .035f * MathF.Sin(way * 46 + aside));
                // The tip begins to darken at .6 of the length and has its full .85 from about .93
                // on.
                float dark = MathF.Max(.85f * line, .95f * nostril), tip = .85f * Smoothing.Ease(Math.Clamp((way - .6f) * 3, 0, 1));
                // Ridge and grooves move the surface by a share of the radius, so they shrink with
                // the beak. The normal leaves them out and only leans forward, so much of their
                // look rests on the paint.
                In(horn.Tint(tone).Mixed(darkArmour.Tint(.3f), dark).Mixed(darkArmour.Tint(.6f), tip))
                    .Add(at + outwards * radius * (1 + .13f * ridge - .07f * line - .1f * nostril), Vector3.Normalize(outwards + ahead * .3f),
                        new(angle * radius, way * .2f));
            }
        }
        for (int i = 1; i <= Along; i++)
            for (int s = 1; s <= Round; s++)
            {
                // A row has Round + 1 vertices. For i = 1 and s = 1 the quad is first + 50, 49, 0
                // and 1, which holds only while nothing else is added between first and the end of
                // the rows.
                int made = first + i * (Round + 1) + s;
                b.Quad(made, made - 1, made - Round - 2, made - Round - 1);
            }
        // Where it is sewn to the mask: a welt with studs.
        var welt = new Vector4[20];
        for (int i = 0; i < welt.Length; i++)
        {
            // Divided by 18 for 20 points: the last two repeat the first two, so the ring closes
            // with an overlap and no gap.
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / (welt.Length - 2));
            welt[i] = new(sin * .0485f * Wide, 1.627f + cos * .053f, .098f + cos * .007f, .0066f);
        }
        Strand(darkArmour.Tint(.85f), 8, welt);
        for (int i = 0; i < 9; i++)
        {
            var (sin, cos) = MathF.SinCos((i + .5f) * MathF.Tau / 9);
            In(metal).Ball(sin * .051f * Wide, 1.627f + cos * .0555f, .102f + cos * .007f, .0036f, .0036f, .0036f, 7);
        }
    }

    /// A cloth wound round head and mouth, with one end behind, and a rider's goggles.
    void Wrap()
    {
        var cloth = hood.Tint(1.1f);
        // Close up, separate windings are laid over this form, so it is drawn with a lift of -.02
        // to stay beneath them.
        Bare(cloth, Close ? turban with { Lift = -.02f } : turban);
        if (detail == Detail.Shadow) return;
        // Thin when fine, because strands are then wound over it; otherwise it has to give the
        // bulk itself.
        Band(o.Accent.Tint(.85f), skull, [1.545f, 1.545f, 1.55f], [1.655f, 1.668f, 1.72f, 1.72f], Fine ? .006f : .016f);            // over the mouth
        if (!Near)
        {
            Film(skull, o.Lens, -.07f, .07f, 3, _ => 1.662f, _ => 1.695f, .02f);
            return;
        }
        Turn(cloth.Tint(.74f), 1.717f, .1f, .021f, .008f, 200);
        if (!Close) Turn(cloth.Tint(.8f), 1.752f, .1f, .021f, .02f, 280);
        else
        {
            Turn(cloth.Tint(1.06f), 1.734f, .102f, .022f, .016f, 60);
            Turn(cloth.Tint(.8f), 1.757f, .09f, .021f, .02f, 280);
            Turn(cloth.Tint(1.1f), 1.776f, .062f, .022f, .012f, 80);
        }
        if (Fine)       // wound round the mouth
            foreach (var (y, wide, slant, bearing, tint) in ((float, float, float, float, float)[])
                [(1.56f, .08f, .006f, 20, .82f), (1.583f, .084f, .008f, 200, 1.02f), (1.609f, .086f, .011f, 120, .9f), (1.636f, .087f, .012f, 190, 1.1f)])
                Turn(o.Accent.Tint(tint), y, wide, .0195f, slant, bearing);
        Patch(rubber, skull, Front, 74, [1.65f], [1.708f], .02f);                                               // goggles
        foreach (int side in sides)
        {
            if (Close) Patch(o.Armour, skull.Raised(.018f), side * 27, 25, [1.653f, 1.655f, 1.664f], [1.706f, 1.704f, 1.696f], .008f);
            Pane(skull.Raised(.024f), side * 27, 20, [1.66f, 1.662f, 1.67f], [1.699f, 1.697f, 1.69f], .006f);
            // Covers bearings 67 to 181: in front it meets the goggles, which reach 74, and behind
            // the two halves overlap by a degree.
            Patch(o.Leather, skull.Raised(.016f), side * 124, 57, [1.672f], [1.692f], .008f);                    // strap
        }
        Strand(cloth.Tint(.9f), 8, new(.06f, 1.7f, -.115f, .026f), new(.088f, 1.6f, -.15f, .034f),
            new(.094f, 1.545f, -.165f, .03f), new(.1f, 1.5f, -.172f, .006f));

        // Highest at a bearing.
        void Turn(Paint paint, float y, float wide, float thick, float slant, float bearing)
        {
            // The fourth number of each point is the thickness of the cloth there.
            var way = new Vector4[Close ? 17 : 12];
            for (int i = 0; i < way.Length; i++)
            {
                // With 17 points the step is 24 degrees, so the strand runs from 168 to 552, that
                // is 12 degrees past behind on either side. With 12 points it is 36 and 18.
                float at = (i - .5f) * MathF.Tau / (way.Length - 2) + MathF.PI;      // behind, where it ends within its own beginning
                // The thinner ends vanish inside the full thickness of the overlap.
                float full = i == 0 || i == way.Length - 1 ? thick * .7f : thick;
                // The cosine is 1 at the bearing and -1 opposite: y 1.717, slant .008 and bearing
                // 200 give 1.725 there and 1.709 at 20. The loop is 1.15 times as long as it is
                // wide, like a head.
                way[i] = new(wide * MathF.Sin(at), y + slant * MathF.Cos(at - float.DegreesToRadians(bearing)), wide * 1.15f * MathF.Cos(at), full);
            }
            Strand(paint, Close ? 9 : 8, way);
        }
    }

    /// Of leather, down over the ears, with goggles pushed up on the brow.
    void FlyersCap()
    {
        Paint trim = o.Vest with { Gloss = .22f }, hide = ForSide(trim.Tint(.62f), o);       // much darker than a face: else he would look bald
        // Read from the brow round to the back, the same for both sides; lowest at 1.588, about
        // the ear.
        ReadOnlySpan<float> hem = [1.722f, 1.72f, 1.7f, 1.594f, 1.588f, 1.604f, 1.6f, 1.6f];
        Band(hide, skull, hem, [Top], Near ? .015f : .021f);
        if (detail > Detail.Far) return;
        // Raised by the thickness of the near leather, so the fittings start from its outer face,
        // and without the bumps of the head under it.
        var cap = skull.Raised(.015f) with { Bumps = [] };
        if (!Near)
        {
            Film(cap, o.Lens, -.07f, .07f, 3, _ => 1.728f, _ => 1.758f, .014f);
            return;
        }
        // The upper list follows hem about .01 higher, value by value, so a change to one needs
        // the same change in the other.
        Band(trim, cap, hem, [1.73f, 1.728f, 1.709f, 1.604f, 1.598f, 1.613f, 1.609f, 1.609f], .003f);      // its edge
        Band(rubber, cap, [1.745f, 1.744f, 1.73f, 1.718f], [1.761f, 1.76f, 1.746f, 1.732f], .005f);              // their strap
        foreach (int side in sides)
        {
            Knob(o.Gear, cap, side * 25, 1.755f, .032f, .024f, 16, sunk: .03f);                                  // goggles
            Knob(o.Lens, cap, side * 25, 1.755f, .0235f, .0275f, 14, sunk: 0);
            Knob(trim, cap, side * 96, 1.655f, .034f, .016f, 15, sunk: .02f);                         // over the ear
            Knob(o.Gear, cap, side * 96, 1.655f, .014f, .02f, 9);
            // Set on the head itself, since it hangs below the leather.
            Patch(hide.Tint(1.15f), skull, side * 66, 6, [1.552f], [1.63f], .005f);                                // chin strap
        }
        // The seams start where the edge ends, about 1.73 in front and 1.61 behind.
        Patch(trim, cap, Front, 3.5f, [1.728f], [Top], .004f);                                         // seam
        Patch(trim, cap, Back, 3.5f, [1.61f], [Top], .004f);
    }
}
