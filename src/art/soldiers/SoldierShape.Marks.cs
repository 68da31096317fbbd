using System;
using System.Numerics;

namespace Art;

/// The one large shape that tells a soldier from all others at 20 m, from behind and in front.
sealed partial class SoldierShape
{
    /// <summary>A thick layer of locks or feathers round a form. It is one solid shape whose hem goes up and down.</summary>
    /// <param name="deep">How far its hem goes up between two locks.</param>
    /// <param name="thick">How far the locks stand off.</param>
    /// <param name="lined">Raised arms open it, and one looks at its inside.</param>
    void Ruff(Paint paint, Form on, float top, float low, int locks, float deep, float thick, bool lined = false)
    {
        int rows = lined ? 7 : 4;
        int parts = Close || deep < .06f && Near ? 4 : 2, columns = locks * parts, first = b.Vertices.Count;
        for (int c = 0; c <= columns; c++)
        {
            float full = MathF.Abs(MathF.Sin(c * MathF.PI / parts)), bearing = c * 360f / columns;
            float hem = low + deep * (1 - full) + deep * .22f * MathF.Sin(c % columns / parts * 2.4f) * full;
            Row(top, 0, .86f + .1f * full, .5f);
            Row(float.Lerp(top, hem, .5f), thick * (.45f + .55f * full), .74f + .3f * full, .1f);
            Row(hem, thick * (.3f + .5f * full), .78f + .36f * full, -.5f);
            Row(hem + .012f, -.02f, .5f, -3);       // below it
            for (int up = 1; up <= rows - 4; up++) Row(float.Lerp(hem, top, up / 3f), -.02f, .8f - up * .14f, 0, facing: -1);

            void Row(float y, float off, float light, float up, int facing = 1)
            {
                var place = on.Frame(bearing, y);
                Vector3 outwards = new(place.M31, place.M32, place.M33);
                In(paint.Tint(light)).Add(place.Translation + outwards * off, Vector3.Normalize(outwards * facing + Vector3.UnitY * up), default);
            }
        }
        for (int c = 1; c <= columns; c++)
            for (int r = 1; r < rows; r++)
            {
                int made = first + c * rows + r;
                b.Quad(made, made - 1, made - rows - 1, made - rows);
            }
    }

    static readonly Form fur = new(12,
    [
        new(1.4f, .15f, .135f, 0, -.014f),
        new(1.435f, .186f, .166f, 0, -.016f),
        new(1.478f, .182f, .166f, 0, -.022f),
        new(1.5f, .135f, .132f, 0, -.022f),
        new(1.508f, .08f, .085f, 0, -.014f),            // at the neck, below the chin
    ]);

    /// Wool on the shoulders, and a second roll of it round the neck.
    void FurCollar()
    {
        OnSpine();
        var wool = (o.HeavyArmour ? o.Hair.Tint(.62f) : o.Armour.Tint(.84f)) with { Grain = Grain.None, Gloss = .02f };
        Bare(Close ? o.Cloth.Tint(.7f) : wool, fur);        // from near it is open in front, and lined
        if (detail > Detail.Far) return;
        b.Skin = p =>       // too thick to follow an arm all the way, least of all in front
        {
            var lying = OnArms(p);
            return lying with { WeightB = lying.WeightB * float.Lerp(.7f, .15f, Math.Clamp(p.Z / .1f + .5f, 0, 1)) };
        };
        float hem = o.LifeJacket ? 1.355f : 1.335f;
        if (Close) Fleece(wool, shoulderCape, hem + .03f, 1.475f, .05f); else Ruff(wool, shoulderCape, 1.5f, hem, 7, .05f, .045f);
        OnSpine();
        if (Close) Fleece(wool.Tint(1.08f), fur, 1.414f, 1.508f, .034f); else if (Near) Ruff(wool.Tint(1.08f), fur, 1.518f, 1.424f, 5, .026f, .024f);
    }

    /// A roll of curly wool round a form, from one height to another.
    void Fleece(Paint wool, Form on, float low, float high, float thick)
    {
        const int Curls = 22;
        const float Open = 14, Closed = 46, Falls = .05f, Tuft = .016f;       // degrees from the front; metres that it lies lower there, and its ends stand out
        int columns = Fine ? 65 : 53, rows = (int)((high - low) / (Fine ? .0114f : .0152f)) + 3, first = b.Vertices.Count;
        for (int c = 0; c <= columns; c++)
            for (int r = 0; r <= rows; r++)
            {
                float up = r / (float)rows, round = MathF.Sqrt(MathF.Max(0, 1 - MathF.Pow(MathF.Abs(up * 2 - 1), 2.6f)));
                float column = c % columns * Curls / (float)columns, row = up * (high - low) / .034f, curl = 0;
                for (int i = (int)column - 1; i <= (int)column + 2; i++)
                    for (int k = (int)row - 1; k <= (int)row + 2; k++)
                    {
                        float number = (i + Curls) % Curls * 7.3f + k * 3.1f;
                        float wide = .74f + .12f * MathF.Sin(number * 2.3f), aside = k % 2 * .5f + .31f * MathF.Sin(number);
                        float far = float.Hypot(column - i - aside, row - k - .31f * MathF.Cos(number * 1.7f)) / wide;
                        if (far < 1) curl = MathF.Max(curl, MathF.Sqrt(1 - far * far));
                    }
                float bearing = c * 360f / columns, full = Smoothing.Step(Open, Closed, MathF.Abs(MathF.IEEERemainder(bearing, 360))), edge = up * 2 - 1;
                float tuft = c % columns % 3 == 0 ? Tuft * edge * edge * edge : 0;
                var place = on.Frame(bearing, float.Lerp(low - .012f, high - Falls * (1 - full), up) + tuft);
                Vector3 outwards = new(place.M31, place.M32, place.M33);
                In(wool.Tint((.34f + .74f * curl * curl) * (.8f + .24f * up)))
                    .Add(place.Translation + outwards * ((thick + .019f * curl) * round * (.25f + .75f * full) - .01f), outwards, default);
            }
        for (int c = 0; c <= columns; c++)
            for (int r = 0; r <= rows; r++)
            {
                var aside = At(c == columns ? 1 : c + 1, r) - At(c == 0 ? columns - 1 : c - 1, r);
                var above = At(c, Math.Min(r + 1, rows)) - At(c, Math.Max(r - 1, 0));
                int made = Made(c, r);
                var corner = b.Vertices[made];
                b.Vertices[made] = corner with { Normal = Vector3.Normalize(Vector3.Normalize(Vector3.Cross(aside, above)) + corner.Normal * .5f) };
                if (c > 0 && r > 0) b.Quad(made, made - 1, made - rows - 2, made - rows - 1);
            }

        int Made(int c, int r) => first + c * (rows + 1) + r;
        Vector3 At(int c, int r) => b.Vertices[Made(c, r)].Position;
    }

    /// A mantle of feathers in rows, each feather broad, with a light shaft and a dark tip; they lie on a dark ground.
    void Feathers()
    {
        if (detail == Detail.Shadow) return;
        b.Skin = OnArms;
        // From near it reaches as far down as the feathers: where they stand before nothing their tips would be loose.
        Ruff(o.Gear.Tint(Near ? .5f : .8f), cape, Near ? 1.54f : 1.44f, Close ? 1.09f : 1.17f, Near ? 7 : 9, Close ? .015f : .05f, Near ? .002f : .012f, lined: Close);
        if (detail > Detail.Far) return;
        if (!Near) Ruff(o.Gear, cape, 1.5f, 1.27f, 8, .07f, .03f);
        else if (Close)
            for (int row = 0; row < 6; row++)
            {
                float up = row / 5f;
                Plumes(o.Gear, cape, float.Lerp(1.27f, 1.535f, up), 24 - row * 2, float.Lerp(.155f, .095f, up), float.Lerp(.014f, .03f, up), float.Lerp(.62f, 1.2f, up));
            }
        else
        {
            Plumes(o.Gear, cape, 1.3f, 18, .2f, .018f, .66f);
            Plumes(o.Gear, cape, 1.39f, 16, .18f, .03f, .84f);
            Plumes(o.Gear, cape, 1.465f, 14, .15f, .04f, 1.04f);
            Plumes(o.Gear, cape, 1.53f, 12, .105f, .046f, 1.26f);
        }
        if (Near)           // its harness, above them all
            foreach (int side in sides)
                Strap(o.Leather.Tint(1.6f), cape.Raised(.05f), .014f, (Back - side * 14, 1.33f), (Back - side * 20, 1.42f), (Back - side * 24, 1.5f), (Back - side * 22, 1.535f));
        ChevronOn(cape.Raised(Near ? .051f : .034f), 1.36f, half: 17, padding: Near ? .01f : 0);
    }

    /// <summary>A row of feathers that hang side by side round the shoulders.</summary>
    /// <param name="top">Where they begin.</param>
    /// <param name="off">How far their tips stand off.</param>
    void Plumes(Paint paint, Form on, float top, int count, float length, float off, float tint)
    {
        ReadOnlySpan<(float Down, float Half, float Off, float Tint)> rows = Close
            ? [(0, .7f, .2f, .42f), (.35f, 1, .65f, .62f), (.62f, 1, .9f, .86f), (.82f, .8f, 1, 1.04f), (.94f, .48f, 1, 1.2f), (1, .1f, .95f, 1.35f)]
            : [(0, .6f, .3f, .85f), (.66f, 1, .95f, 1), (1, 0, .9f, .5f)];
        int sides = Close ? 2 : 1;          // each feather is arched
        for (int i = 0; i < count; i++)
        {
            float bearing = (i + top * 50 % 1) * 360 / count, uneven = MathF.Sin(i * 2.4f + top * 40), half = 360f / count * .6f;
            float over = i % 2 * (Close ? .011f : .007f);       // each second one lies on its neighbours
            var own = paint.Tint(tint * (i % 2 == 0 ? .86f : 1.08f));
            int first = b.Vertices.Count;
            foreach (var (down, wide, raised, light) in rows)
                for (int column = -sides; column <= sides; column++)
                {
                    float c = column / (float)sides;
                    var place = on.Frame(bearing + c * half * wide, top - length * (1 + uneven * .08f) * (down - (c == 0 || Close ? 0 : .07f)));
                    Vector3 outwards = new(place.M31, place.M32, place.M33), aside = new(place.M11, place.M12, place.M13);
                    // Close by its edges lie on those below: on a shoulder one would see through under them.
                    float high = Close ? (off * raised + over) * (1 - .72f * c * c) : off * raised + over - c * c * .003f;
                    In(own.Tint(light * (c == 0 ? 1.3f : .76f)) with { Gloss = .04f }).Add(place.Translation + outwards * high, outwards + aside * (c * .7f), default);
                }
            int across = 2 * sides + 1;
            for (int r = across; r < rows.Length * across; r += across)
                for (int c = 1; c < across; c++)
                    b.Quad(first + r + c, first + r + c - 1, first + r + c - across - 1, first + r + c - across);
        }
    }

    static readonly Form longCloak = new(16,
    [
        new(.4f, .37f, .25f, 0, -.03f, 2.2f),
        new(.9f, .32f, .22f, 0, -.02f, 2.3f),
        new(1.2f, .27f, .195f, 0, -.012f, 2.5f),
        .. shoulderCape.Rings[1..],
    ]);

    /// From the shoulders down to the calves.
    void Cloak()
    {
        // Below the seat it hangs from the hips: on the thighs of whoever squats it would be a chair.
        b.Skin = p => p.Y > 1.06f ? new((int)Bone.Chest, (int)Bone.Hips, Math.Clamp((1.3f - p.Y) / .24f, 0, 1))
            : new((int)Bone.Hips, (int)(p.X < 0 ? Bone.ThighL : Bone.ThighR), Math.Clamp((.95f - p.Y) / .3f, 0, 1) * .25f);
        Drape(Smooth(o.Gear), longCloak.Raised(Girth(0, .032f, .024f)), 98, 262, 1.51f, [.7f, .6f, .54f, .5f, .48f, .5f, .54f, .6f, .7f], parted: 0, .022f,
            (.105f, .08f, signal), (.05f, 0, signal));
        OnSpine();
        ChevronOn(shoulderCape.Raised(.012f + Girth(0, .032f, .024f)), 1.37f);
    }

    readonly Paint seam = o.Cloth.Tint(.58f), yoke = o.Cloth.Tint(.66f);       // a down jacket is of two tones

    /// A jacket stuffed with down: everything round, and seams between.
    void Quilt()
    {
        if (!Near) Band(o.Cloth, body, [1.06f], [1.43f], .024f);
        if (!Near) return;
        var jacket = Quilted(body);
        var zip = Array.ConvertAll(Array.FindAll(jacket.Rings, ring => ring.Y is > 1.04f and < 1.45f), ring => (0f, ring.Y));       // over each bulge and into each seam
        Strap(o.Cloth.Tint(.74f), jacket.Raised(.005f), .021f, zip);                                    // the flap below it
        Strap(metal, jacket.Raised(.0095f), .0075f, zip);
        foreach (int side in sides) Pouch(o.Vest, Quilted(body).Raised(.01f), side * 34, 1.335f, .075f, .03f, .012f, .005f);         // flaps of the pockets
        foreach (int side in sides)         // a harness over it, as over other jackets
        {
            FlankPad(o.Leather.Tint(.5f), body.Raised(.018f), side);
            Kit(body.Raised(.032f), side);
        }
    }

    static bool InSeam(float y, float low, float high, int puffs) =>
        y > low - .01f && y < high + .01f && MathF.Abs(MathF.IEEERemainder((y - low) / (high - low) * puffs, 1)) < .04f;

    static Form Quilted(Form body) => body.Puffed(3, 1.045f, 1.44f, .019f);

    /// Two thick pads before his chest, one behind, and a belt.
    void LifeJacket()
    {
        var jacket = Undyed(o.Gear);
        float top = o.Collar ? 1.37f : 1.44f;       // wool lies on it
        foreach (int side in sides) Patch(jacket, body.Raised(.012f), side * 31, 25, [1.1f], [top, top - .01f], .05f);
        Patch(jacket, body.Raised(.012f), Back, 62, [1.13f], [top], .045f);
        ChevronOn(body.Raised(.06f), top - .06f);
        if (!Near) return;
        Band(webbing, body.Raised(.058f), [1.155f], [1.19f], .006f);
        Pouch(metal, body.Raised(.064f), Front, 1.172f, .05f, .045f, .02f, .006f);
    }

    /// Trousers that go up to his chest, with two braces.
    void Overalls()
    {
        Band(o.Trousers, body, [1.022f], [1.375f, 1.37f, 1.14f, 1.11f, 1.13f, 1.39f, 1.4f], Near ? .026f : .016f);
        var bib = body.Raised(.028f);
        foreach (int side in sides)
        {
            Strap(o.Trousers.Tint(1.2f), bib, .024f, (side * 27, 1.35f), (side * 36, 1.43f), (side * 58, 1.49f), (side * 110, 1.498f), (side * 140, 1.45f), (side * 150, 1.38f));
            if (!Near) continue;
            Knob(brass, bib, side * 27, 1.35f, .017f, .016f, 8);
            Knob(brass, bib, side * 150, 1.385f, .016f, .012f, 8);
            Patch(o.Trousers.Tint(.6f), body, side * 164, 15, [1.115f], [1.215f], .034f);                   // pockets behind,
            Patch(o.Trousers.Tint(1.3f), body, side * 164, 16, [1.19f], [1.222f], .04f);                   // with their flaps
        }
        ChevronOn(bib, 1.36f);
        if (!Near) return;
        Stitches(o.Trousers, bib, (-40, 1.29f), (-33, 1.355f), (0, 1.36f), (33, 1.355f), (40, 1.29f));
        Pouch(o.Trousers.Tint(1.25f), bib, Front, 1.25f, .15f, .1f, .012f, .006f);                       // pocket on the bib
        Pouch(signal, bib, Front, 1.28f, .09f, .022f, .018f, .003f);                                    // name tape
    }

    /// A skirt of bags and tools round his hips.
    void ToolBelt()
    {
        foreach (int side in sides)
        {
            b.Skin = _ => new((int)Bone.Hips, (int)OnSide(Bone.ThighL, side), .35f);
            Bag(o.Leather, 74, .1f, .17f);
            Bag(o.Armour, 108, .115f, .15f);
            On(Bone.Hips);
            Bag(o.Leather, 146, .12f, .17f);

            void Bag(Paint paint, float bearing, float wide, float high)
            {
                Pouch(paint, hips, side * bearing, .985f - high / 2, wide, high, .07f, .016f);
                if (Near) Pouch(paint.Tint(.72f), hips, side * bearing, .97f, wide + .008f, .05f, .078f, .012f);      // its flap
            }
        }
        if (!Near) return;
        In(o.Leather.Tint(1.5f)).Bar(new(.02f, .93f, -.175f), new(.035f, .7f, -.18f), .014f, .012f, 6, true);      // a hammer
        In(metal).Box(.018f, .955f, -.175f, .12f, .045f, .045f, .008f);
    }

    /// A round shell that keeps him alive where there is no air.
    void Dome()
    {
        using (b.Place(MeshBuilder.Frame(Vector3.UnitX, -Vector3.UnitZ, Vector3.UnitY, new(0, 1.3f, -.13f))))
        {
            In(stripe).Loft([new(0, .15f, .165f), new(.06f, .16f, .175f), new(.075f, .15f, .165f)], 24, 0, closeStart: false);
            In(o.Gear).Loft([new(.06f, .138f, .152f), new(.1f, .134f, .148f), new(.135f, .112f, .125f), new(.155f, .07f, .08f), new(.16f, 0, 0)],
                20, 0, closeStart: false, closeEnd: false);
        }
        Chevron(.294f, 1.365f, .072f, .056f);
        if (!Near) return;
        foreach (int side in sides)
            In(rubber).Hose([new(side * .1f, 1.38f, -.17f), new(side * .13f, 1.5f, -.16f), new(side * .13f, 1.53f, -.04f), new(side * .1f, 1.44f, .12f)], .016f, 6, 3);
    }

    /// What drives his armour: a boiler between two chimneys.
    void Engine()
    {
        Slab(darkArmour.Tint(.7f), .29f, .17f, .02f, .03f, new(.13f, 1.08f), new(.135f, 1.4f), new(.09f, 1.46f));
        Slab(o.Armour, .305f, .1f, .018f, .03f, new(.07f, 1.12f), new(.108f, 1.17f), new(.108f, 1.37f), new(.07f, 1.41f));
        Chevron(.31f, 1.35f, .078f, .056f);
        foreach (int side in sides)
            using (b.Place(side * .15f, 0, -.255f))
            {
                In(darkArmour.Tint(.7f)).Loft([new(1.25f, .046f, .046f), new(1.57f, .046f, .046f)], Near ? 11 : 9, 0, closeEnd: false);
                In(o.Armour).Loft([new(1.55f, .05f, .05f), new(1.565f, .062f, .062f), new(1.645f, .064f, .064f), new(1.65f, .046f, .046f)], Near ? 15 : 12, 0,
                    closeStart: false, closeEnd: false);                                                        // its mouth, as thick as a finger
                In(new(0xFF9A30, 0, Glow: .8f)).Loft([new(1.62f, .048f, .048f), new(1.636f, .048f, .048f)], 9, 0, closeStart: false);
                if (!Near) continue;
                In(metal.Tint(.8f)).Loft([new(1.415f, .053f, .053f), new(1.447f, .053f, .053f)], 9, 0, false, false);        // what holds it to the boiler
                if (Close) b.Box(side * -.052f, 1.431f, 0, .05f, .032f, .05f, .006f);
            }
    }

    /// Beams outside his legs, with a lit joint at hip, knee and ankle.
    void LegFrame(int side, Bone thigh, Bone shin)
    {
        float x = side * .116f;
        var steel = lowerArmour.Tint(2.6f);
        On(thigh);
        In(steel).Box(x, .715f, 0, .034f, .34f, .062f, .01f);
        Joint(.9f, .056f);
        Joint(.525f, .06f);
        On(shin);
        In(steel).Box(x - side * .016f, .32f, -.012f, .034f, .36f, .056f, .01f);
        if (Near) Joint(.15f, .046f);

        void Joint(float y, float radius)
        {
            using var outwards = b.Place(x, y, 0, 0, 0, -side * 90);
            In(lowerArmour).Cylinder(-.02f, .03f, radius, radius * .9f, 9, .006f);
            if (Near) In(o.Lens).Cylinder(.02f, .036f, radius * .5f, radius * .45f, 8, 0);
        }
    }

    /// Two beams from the pack over his shoulders.
    void ShoulderFrame()
    {
        foreach (int side in sides)
        {
            Vector3 behind = new(side * .1f, 1.36f, -.2f), above = new(side * .15f, 1.575f, -.13f), outside = new(side * .25f, 1.535f, 0);
            In(lowerArmour.Tint(2.6f)).Bar(behind, above, .034f, .036f, 6, true);
            b.Bar(above, outside, .036f, .03f, 6, true);
        }
    }
}
