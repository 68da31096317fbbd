using System;
using System.Numerics;

namespace Art;

/// Jacket, carrier and belt, and what he has on his back.
sealed partial class SoldierShape
{
    static readonly Form trunk = new(18,
    [
        new(1, .158f, .123f, Square: 2.5f),             // in the belt
        new(1.04f, .164f, .13f, Square: 2.4f),          // hanging over it
        new(1.085f, .156f, .118f, Square: 2.5f),        // waist
        new(1.16f, .166f, .121f, Square: 2.6f),
        new(1.34f, .214f, .14f, 0, -.004f, 2.8f),       // chest
        new(1.415f, .221f, .132f, 0, -.012f, 3.1f),
        new(1.456f, .204f, .118f, 0, -.016f, 2.8f),     // shoulders, whose blades a raised arm grows out of
        new(1.486f, .148f, .1f, 0, -.018f),             // up to the neck
        new(1.511f, .092f, .083f, 0, -.014f),
        new(1.533f, .062f, .066f, 0, -.01f),            // neck
    ]);

    /// Narrow at waist and shoulders.
    static readonly Form slimTrunk = trunk with
    {
        Rings =
        [
            new(1, .166f, .124f, Square: 2.4f),
            new(1.04f, .167f, .127f, Square: 2.4f),         // hanging over the belt
            new(1.09f, .143f, .111f, Square: 2.3f),         // waist
            new(1.16f, .15f, .116f, Square: 2.3f),
            new(1.25f, .165f, .13f, 0, .004f, 2.5f),
            new(1.33f, .181f, .141f, 0, .002f, 2.6f),       // chest
            new(1.415f, .192f, .127f, 0, -.013f, 3),
            new(1.455f, .176f, .11f, 0, -.017f, 2.7f),      // shoulders
            new(1.488f, .116f, .09f, 0, -.017f),
            new(1.524f, .056f, .06f, 0, -.01f),             // neck
        ],
    };

    /// No waist, a chest like a barrel, and a neck that grows out of the shoulders.
    static readonly Form broadTrunk = trunk with
    {
        Rings =
        [
            new(1, .168f, .13f, Square: 2.5f),
            new(1.045f, .176f, .137f, Square: 2.5f),        // hanging over the belt
            new(1.09f, .161f, .13f, 0, .004f, 2.5f),        // belly
            new(1.16f, .174f, .136f, 0, .004f, 2.6f),
            new(1.25f, .196f, .143f, 0, .002f, 2.7f),
            new(1.35f, .22f, .148f, 0, -.004f, 2.8f),       // chest
            new(1.43f, .226f, .142f, 0, -.012f, 2.6f),
            new(1.485f, .198f, .122f, 0, -.016f, 2.3f),     // shoulders
            new(1.508f, .118f, .096f, 0, -.016f),
            new(1.52f, .07f, .072f, 0, -.01f),              // neck
        ],
    };

    /// A belly below a broad chest.
    static readonly Form stoutTrunk = trunk with
    {
        Rings =
        [
            new(1, .168f, .13f, Square: 2.4f),
            new(1.04f, .175f, .14f, 0, .007f, 2.3f),        // hanging over the belt
            new(1.1f, .186f, .152f, 0, .012f, 2.3f),        // belly
            new(1.18f, .194f, .154f, 0, .011f, 2.3f),
            new(1.28f, .204f, .151f, 0, .005f, 2.4f),
            new(1.38f, .214f, .146f, 0, -.005f, 2.6f),      // chest
            .. broadTrunk.Rings[6..],
        ],
    };

    readonly Form body = o.Stout ? stoutTrunk : o.Slim ? slimTrunk : o.Broad ? broadTrunk : trunk;

    static readonly Ring[] collar =
    [
        new(-.045f, .112f, .112f, 0, -.006f),
        new(.005f, .088f, .102f, 0, -.014f),
        new(.03f, .084f, .1f, 0, -.016f),
        new(.036f, .078f, .094f, 0, -.016f),    // its rim
        new(.03f, .072f, .088f, 0, -.016f),
        new(.005f, .058f, .072f, 0, -.014f),    // at the neck
    ];

    static readonly Form gorget = new(20, [new(1.43f, .152f, .128f, 0, -.018f), new(1.61f, .158f, .166f, 0, -.004f)]);

    /// Behind it covers where the legs begin; in front they run up to the belt.
    static readonly Form hips = new(20,
    [
        new(.812f, .07f, .05f, 0, -.01f),               // crotch, broad: whoever squats sits on it
        new(.828f, .112f, .08f, 0, -.012f),
        new(.852f, .143f, .102f, 0, -.014f, 2.1f),
        new(.888f, .163f, .117f, 0, -.015f, 2.3f),
        new(.95f, .17f, .126f, 0, -.01f, 2.5f),
        new(1.03f, .163f, .124f, Square: 2.5f),
    ]);

    /// Where a jacket gathers: over the belt, below the shoulder blades and towards the arms.
    static readonly Bump[] backCreases =
    [
        new(166, 1.1f, 44, .019f, -.0085f), new(132, 1.135f, 40, .019f, -.0085f), new(172, 1.175f, 34, .018f, -.007f), new(140, 1.215f, 34, .018f, -.007f),
        new(160, 1.335f, 22, .022f, -.0055f), new(124, 1.37f, 22, .02f, -.006f), new(92, 1.105f, 30, .018f, -.0075f),
    ];

    static readonly (float Y, float Front, float Behind)[] trunkGathers = [(1, .5f, .5f), (1.06f, .9f, .9f), (1.16f, .7f, .7f), (1.26f, .25f, .3f), (1.4f, .3f, .2f)];

    void OnSpine() => b.Skin = p => p.Y < 1.14f
        ? Rig.Joint(Bone.Spine, Bone.Hips, 1.05f, p.Y, .07f)
        : Rig.Joint(Bone.Chest, Bone.Spine, 1.22f, p.Y, .07f);

    void Trunk()
    {
        OnSpine();
        Form carrier = body.Raised(.016f), plate = body.Raised(.036f);
        bool armoured = !o.Mantle && !o.Feathers && !o.Bandolier && !o.Quilted && !o.LifeJacket && !o.Overalls;
        var plating = o.HeavyArmour ? lowerArmour : o.Vest.Tint(.82f);
        if (o.Quilted && Near) Quilted(body).BuildExactly(b, (_, y) => InSeam(y, 1.045f, 1.44f, 3) ? seam : y > 1.31f ? yoke : o.Cloth);
        else if ((o.Poncho || o.Feathers) && Near)         // a raised arm's shoulder looks out
            (Fine && o.Poncho ? body.Raised(-.03f) : body).BuildExactly(b, (_, y) => y > (o.Poncho ? 1.3f : 1.2f) ? o.Gear : o.Cloth);
        else if (Fine || Close && o.Coat)
            Creased(body, backCreases, 1.4f, sides: Fine ? 30 : 24).BuildExactly(b, (bearing, y) => Folded(o.Cloth, trunkGathers, backCreases, bearing, y));
        else if (Near) body.Raised(o.Giant ? -.024f : 0).BuildExactly(b, (bearing, y) => Folded(o.Cloth, trunkGathers, bearing, y));       // his iron lies on it
        else Bare(o.Cloth, body);                                                                           // jacket
        if (Fine && !o.Coat && !o.Giant) Band(o.Cloth.Tint(.86f), body, [1.012f], [1.044f], .0225f);     // its hem: where it crosses the belt would be teeth
        if (Near && o.Coat) foreach (int side in sides)         // a seam from the armpit down
            Strap(o.Cloth.Tint(.7f), body.Raised(.003f), .0045f, (side * 104, 1.04f), (side * 101, 1.2f), (side * 104, 1.32f), (side * 112, 1.42f));
        // Its back stays when the thighs go forward: drawn along it would leave a point below the belt of whoever squats.
        b.Skin = p => new((int)Bone.Hips, (int)(p.X < 0 ? Bone.ThighL : Bone.ThighR),
            Math.Clamp((.95f - p.Y) / .11f, 0, 1) * Math.Clamp(MathF.Abs(p.X) / .09f, 0, 1) * Math.Clamp((p.Z + .1f) / .1f, 0, 1) * .75f);
        Exact(o.Coat ? o.Cloth : o.Trousers, hips);     // seat; a coat lies round it when he squats
        if (Near && !o.Coat && !o.Fangs && !o.HeavyArmour && !o.Broad && !o.Poncho)
            foreach (int side in sides) Patch(o.Trousers.Tint(1.2f), hips, side * 148, 18, [.9f], [.934f], .009f);     // a pocket's flap
        OnSpine();
        if (o.Poncho) return;           // it hides the rest
        if (o.Giant)
        {
            Cuirass();
            return;
        }
        if (o.Mantle) Band(o.Vest, body, [1.07f, 1.09f, 1.07f], [1.26f], .016f);     // what the mantle leaves of the carrier
        else if (o.Quilted) Quilt();
        else if (o.LifeJacket) LifeJacket();
        else if (o.Overalls) Overalls();
        else if (!o.Coat && !o.Feathers)
        {
            float[] collarLine = o.Cloak ? [1.42f, 1.42f, 1.4f, 1.37f, 1.34f, 1.34f] : [1.42f, 1.42f, 1.41f, 1.42f, 1.44f, 1.44f];
            Band(o.Vest, body, [1.07f, 1.09f, 1.07f], collarLine, Girth(.016f, Near ? .026f : .018f, Near ? .02f : .016f));     // carrier
            if (Near && !o.Frame && !o.Engine) Band(o.Vest.Tint(1.8f), carrier, [1.066f, 1.086f, 1.066f], [1.09f, 1.11f, 1.09f], Girth(.01f, .02f, .012f));     // its piping
        }
        bool plated = armoured && (!o.Coat || o.HeavyArmour);
        if (plated) Patch(plating, carrier, Front, 40, [1.2f, 1.22f], o.Collar ? [1.345f] : [1.41f, 1.41f, 1.36f], .02f);     // breast plate
        if (o.HeavyArmour && o.Broad && !o.Collar)          // a collar of steel: its inside, its outside, and a rolled rim
        {
            Drape(o.Armour, gorget, 104, 256, 1.6f, [1.45f, 1.44f, 1.44f, 1.44f, 1.45f]);
            Patch(o.Armour, gorget, Back, 76, [1.44f, 1.44f, 1.45f], [1.6f], .014f);
            if (Near) Patch(darkArmour, gorget, Back, 76, [1.582f], [1.604f], .021f);
        }
        var (ahead, lean) = Close && o.Slim ? (.006f, 5) : (-.008f, 12);       // a nod would take her neck through it
        using (b.Place(0, Girth(1.476f, 1.492f, 1.488f), ahead, 0, lean, Girth(1.16f, 1.22f, 1.08f)))      // lower in front
            if (Close) In(o.Cloth.Tint(.85f)).Loft(collar, 17, 0, false, false);                         // collar
            else if (!Near && detail <= Detail.Distant) In(o.Cloth.Tint(.7f)).Loft([collar[0], collar[2]], 14, 0, false, false);
        if (o.Bandolier && detail <= Detail.Far) Bandolier();
        if (o.Scrap && o.Bandolier) ScrapPlate();
        if (!Near) return;
        if (o.Bandolier) foreach (int side in sides) Pouch(metal, body, side * 30, 1.366f, .066f, .034f, .052f, .006f);     // what the vest's straps are hooked into
        bool vested = !o.Mantle && !o.Coat && !o.Feathers && !o.Quilted && !o.LifeJacket && !o.Overalls;
        if (vested && !o.HeavyArmour)
            foreach (int side in sides)
            {
                if (!o.Cloak) FlankPad(o.Vest, carrier, side);           // which lies close
                Kit(carrier.Raised(.014f), side);
            }
        if (vested && o.HeavyArmour) foreach (int side in sides) FlankPlate(carrier, side);
        if (o.Coat && !o.Feathers) CoatBack();
        if (vested && !o.Cloak) foreach (int side in sides)
                Strap(webbing, body.Raised(Girth(.031f, .0355f, .033f)), .025f, (side * 30, 1.36f), (side * 33, 1.42f), (side * 44, 1.468f), (side * 90, 1.497f),
                    (side * 140, 1.468f), (side * 154, 1.42f), (side * 160, 1.34f));
        if (armoured && o.HeavyArmour && Close) Patch(plating, plate, Front, 27, [1.214f, 1.226f], [1.302f, 1.29f], .0125f);     // a second plate on it
        if (Close && plated)
        {
            float top = o.Collar ? 1.33f : 1.39f;
            float corner = o.Collar ? 1.33f : 1.352f;
            if (!o.HeavyArmour) Stitches(plating, plate, (0, 1.212f), (35, 1.23f), (36, corner), (0, top), (-36, corner), (-35, 1.23f), (0, 1.212f));
            else foreach (int side in sides)
                foreach (float y in (float[])[1.245f, 1.345f]) if (y < 1.3f || !o.Collar) Bolt(plating, plate, side * 32, y);
        }
        if (armoured && !plated) if (o.Short) WorkCoat(); else Lapels();
        if (plated) Pouch(signal, plate, o.Satchel ? 22 : 17, o.Satchel ? 1.325f : 1.365f, .07f, .024f, .005f, .003f);     // name tape
        if (o.Quilted || o.LifeJacket || o.Overalls || o.Feathers) return;
        foreach (float bearing in (float[])[-28, 0, 28])
        {
            Pouch(canvas, carrier, bearing, 1.135f, .074f, .12f, .04f);                                 // magazine pouch
            if (Close) Pouch(canvas.Tint(.8f), carrier, bearing, 1.18f, .078f, .044f, .046f);           // its flap
        }
    }

    /// One broad pad from the blades round his ribs, a seam round it, and webbing to hang things in, with the pad's own corners.
    void FlankPad(Paint cloth, Form on, int side)
    {
        Patch(cloth.Tint(1.9f), on, side * 122, 54, [1.146f], [1.389f, 1.384f, 1.364f], .009f);
        Patch(cloth.Tint(1.3f), on.Raised(Close ? 0 : .009f), side * 122, 50, [1.16f], [1.375f, 1.37f, 1.35f], .0125f);
        foreach (float y in (float[])[1.2f, 1.246f, 1.292f])
            Patch(cloth.Tint(.98f), on.Raised(Close ? .013f : .0185f), side * 122, 50, [y, y, y], [y + .019f], .0025f);
    }

    /// On his flank, which is what whoever plays him sees while he aims: a pouch with a flap and a tab.
    void Kit(Form on, int side)
    {
        var bag = side > 0 ? canvas.Tint(1.1f) : o.Leather.Tint(1.3f);
        Pouch(bag, on, side * 104, 1.168f, .086f, .1f, .036f);
        Pouch(bag.Tint(.74f), on, side * 104, 1.2f, .092f, .042f, .043f);                                           // its flap
        if (Close) Pouch(side > 0 ? stripe : metal, on, side * 104, 1.178f, .02f, .034f, .048f, .004f);        // its tab
    }

    /// The same for whoever wears plates: one on his ribs, and the webbing that it hangs in.
    void FlankPlate(Form on, int side)
    {
        Patch(webbing.Tint(1.35f), on.Raised(.004f), side * 126, 44, [1.225f], [1.255f], .0085f);
        Patch(lowerArmour.Tint(.84f), on, side * 108, 22, [1.155f, 1.17f], [1.315f, 1.29f], .02f);
    }

    /// What a coat shows from behind: a yoke of stronger cloth over the shoulder blades, on a short one bright bands as well, and on a fighter's
    /// the harness of his plates.
    void CoatBack()
    {
        if (o.Short)
        {
            Patch(o.Cloth.Tint(.62f), body, Back, 82, [1.35f, 1.362f, 1.392f], [1.462f], Close ? .007f : .016f);
            foreach (float y in (float[])[1.112f, 1.3f]) Patch(stripe, body, Back, 118, [y], [y + .028f], Close ? .006f : .014f);
            return;
        }
        Patch(o.Cloth.Tint(1.5f), body, Back, 82, [1.35f, 1.362f, 1.392f], [1.462f], .007f);
        if (!o.HeavyArmour) return;
        foreach (int side in sides)
        {
            Strap(o.Leather.Tint(1.25f), body.Raised(.012f), .017f, (side * 146, 1.44f), (side * 136, 1.3f), (side * 122, 1.17f), (side * 116, 1.05f));
            Strap(o.Leather.Tint(1.1f), body.Raised(.02f), .015f, (side * 166, 1.22f), (side * 142, 1.222f), (side * 116, 1.225f), (side * 84, 1.225f));
        }
    }

    /// A coat with turned-down lapels, shut over the chest with two rows of buttons.
    void Lapels()
    {
        Patch(o.Vest.Tint(1.1f), body, Front, 20, [1.365f, 1.45f], [1.46f], .01f);                      // what is worn under it
        foreach (int side in sides)
        {
            Strap(o.Cloth.Tint(1.3f), body.Raised(.014f), .024f, (side * 34, 1.472f), (side * 29, 1.43f), (side * 16, 1.39f), (side * 3, 1.345f));
            foreach (float y in (float[])[1.235f, 1.3f]) Knob(brass, body, side * 19, y, .013f, .012f, 8);
        }
        Strap(o.Cloth.Tint(.6f), body.Raised(.008f), .005f, (-4, 1.34f), (-7, 1.25f), (-8, 1.16f));     // its edge
        Stitches(o.Cloth, body.Raised(.004f), (-8, 1.34f), (-11, 1.25f), (-12, 1.16f));
        Pouch(signal, body, 46, 1.36f, .07f, .024f, .008f, .003f);                                      // name tape
    }

    /// A short coat is for work: shut up to the neck under a flap, with a harness over it and a pocket on the chest.
    void WorkCoat()
    {
        Patch(o.Cloth.Tint(.66f), body, Front, 9, [1.08f], [1.452f], .01f);                             // flap
        foreach (int side in sides) Stitches(o.Cloth.Tint(.66f), body.Raised(.01f), (side * 7, 1.09f), (side * 7, 1.38f));
        foreach (int side in sides)
        {
            Strap(o.Cloth.Tint(1.25f), body.Raised(.014f), .02f, (side * 62, 1.485f), (side * 34, 1.472f), (side * 22, 1.44f), (side * 6, 1.405f));     // collar
            Strap(webbing, body.Raised(.017f), .02f, (side * 27, 1.13f), (side * 29, 1.25f), (side * 32, 1.36f), (side * 37, 1.42f), (side * 50, 1.468f),
                (side * 90, 1.493f), (side * 140, 1.468f), (side * 154, 1.42f), (side * 160, 1.34f));
        }
        Strap(webbing, body.Raised(.019f), .015f, (-31, 1.315f), (0, 1.315f), (31, 1.315f));
        Pouch(metal, body, Front, 1.315f, .05f, .042f, .028f, .006f);                                   // buckle
        Pouch(o.Cloth.Tint(.8f), body, 54, 1.33f, .07f, .075f, .016f, .008f);                           // pocket
        Pouch(signal, body, 54, 1.358f, .074f, .026f, .021f, .004f);                                    // its flap
    }

    /// A belt of cartridges from the left shoulder to the right hip.
    void Bandolier()
    {
        (float Bearing, float Y)[] way = [(-180, 1.25f), (-150, 1.36f), (-124, 1.44f), (-100, 1.468f), (-74, 1.47f), (-48, 1.452f), (-28, 1.405f), (-8, 1.34f),
            (14, 1.275f), (36, 1.22f), (60, 1.175f), (86, 1.14f), (120, 1.125f), (150, 1.16f), (180, 1.25f)];
        // Flat on the shoulder, and over what lies on the chest.
        var on = (body with { Rings = Array.ConvertAll(body.Rings, ring => ring.Y > 1.43f ? ring : ring with { Rx = ring.Rx + .022f, Rz = ring.Rz + .022f }) }).Raised(.018f);
        Strap(o.Leather, on, .03f, way);
        if (!Near) return;
        for (float at = 5.5f; at < 11.5f; at += Close ? .5f : .8f)
        {
            var (from, to) = (way[(int)at], way[(int)at + 1]);
            float lean = MathF.Atan2(from.Y - to.Y, float.DegreesToRadians(to.Bearing - from.Bearing) * .17f) * 180 / MathF.PI;
            using (b.Place(MeshBuilder.Turn(0, 0, -lean) * on.Frame(float.Lerp(from.Bearing, to.Bearing, at % 1), float.Lerp(from.Y, to.Y, at % 1))))
                In(brass).Box(0, 0, .008f, .02f, .062f, .02f, .004f);
        }
    }

    static readonly Paint brass = new(0xC08A34, .8f);

    /// At the left hip, on the strap that a slung weapon would hang from.
    void Satchel()
    {
        On(Bone.Hips);
        Pouch(canvas, hips, -100, .9f, .17f, .16f, .07f, .02f);                                         // bag
        if (!Near) return;
        Pouch(canvas.Tint(.8f), hips, -100, .94f, .176f, .09f, .076f, .014f);                           // flap
        Pouch(o.Accent, hips, -100, .925f, .04f, .04f, .081f, .004f);                                     // badge
    }

    void Belt()
    {
        On(Bone.Hips);
        Band(o.Leather, hips, [.968f], [1.026f], o.ToolBelt ? .024f : .012f);                                                // belt
        if (o.ToolBelt) ToolBelt(); else if (o.Satchel) Satchel(); else if (!o.Coat && !o.Fangs) Pouch(webbing, hips, -98, .96f, .1f, .115f, .052f, .018f);     // hip pouch
        if (!Near) return;
        if (o.Coat) return;
        float buckle = o.Slim ? .038f : o.Broad ? .08f : .056f;
        Pouch(o.Slim ? signal : metal.Tint(.6f), hips, Front, .996f, buckle, .04f, .02f, .006f);
        if (o.Fangs || o.ToolBelt) return;
        Pouch(webbing, hips, 138, .97f, .078f, .095f, .05f);                                     // what one sees of it from behind
        Pouch(webbing.Tint(.72f), hips, 138, .996f, .084f, .042f, .056f, .013f);                        // its flap
    }

    /// Across the chest, for a weapon that no pack carries.
    void Sling()
    {
        OnSpine();
        // Flat on the shoulder, where it goes under the cloak, and over what lies on the chest; there a fist can hold it.
        var plated = body with { Rings = Array.ConvertAll(body.Rings, ring => ring.Y > 1.43f ? ring : ring with { Rx = ring.Rx + .034f, Rz = ring.Rz + .034f }) };
        Strap(o.Leather, plated.Raised(.024f), .019f, (103, 1.462f), (88, 1.473f), (68, 1.474f), (46, 1.463f), (26, 1.43f), (2, 1.388f), (-22, 1.345f),
            (-42, 1.295f), (-62, 1.22f), (-86, 1.14f), (-112, 1.1f));
    }
}
