using System;
using System.Numerics;
using System.Runtime.InteropServices;
using static Art.RepairKit;

namespace Art;

/// A car that the press has pushed together from nose to tail: as broad and as high as it was, but hardly longer than its wheels.
/// So it shows its face to one side and its tail to the other. Its roof is bent, its glass broken, and a bumper hangs from one bolt.
sealed class PressedCar
{
    const float Wheel = .26f, Arch = .29f, Sill = .17f, Square = 6;

    static readonly Paint
        chrome = Zinc.Tint(1.25f) with { Gloss = .8f, Rough = .25f },
        inside = new(0x2A3A42, .1f), leather = new(0x7C4A34, .35f), shard = new(0xB4D0D4, .8f), pane = new(0x5C8CA0, .8f);

    readonly MeshBuilder b;
    readonly Paint paint, roof;
    readonly int kind;
    readonly float wide, deep, high, belt, eaves;       // half its breadth and depth; how high all, the foot of its windows and their top are

    public static void Build(MeshBuilder b, Vector3 size, Paint paint, int kind) => new PressedCar(b, size, paint, kind).Build();

    PressedCar(MeshBuilder b, Vector3 size, Paint paint, int kind)
    {
        (this.b, this.kind) = (b, kind);
        this.paint = paint with { Gloss = .5f, Grain = Grain.Rust, Rough = .4f };
        roof = kind % 2 == 0 ? this.paint : Ivory.Tint(1.1f) with { Gloss = .5f };
        (wide, deep, high) = (size.X / 2 - .035f, size.Z / 2 - .075f, size.Y);
        (belt, eaves) = (high - .47f, high - .09f);
    }

    void Build()
    {
        int first = b.Vertices.Count;
        Hull();
        Cabin();
        foreach (int side in LeftAndRight)
            using (b.Place(side * wide, 0, 0, side * -90)) Side();
        b.BothSides(way =>
        {
            Window(way > 0);
            if (way > 0) Face();
            else Tail();
            Bumper(hangs: way * (kind % 2 * 2 - 1) > 0);
        });
        Bend(first);
    }

    void Hull()
    {
        b.Paint = paint;
        b.Loft([Hoop(Sill, .93f, .93f), Hoop(.27f, .985f, .985f), Hoop(belt - .2f, 1, 1), Hoop(belt - .08f, .985f, .97f), Hoop(belt - .02f, .95f, .9f),
            Hoop(belt, .88f, .78f)], b.Coarse ? 12 : 20, 0, closeStart: false);
        b.Slab(Hollow.Tint(.7f), 0, .03f, 0, wide * 1.7f, Sill, deep * 1.6f);       // what is left below it
    }

    Ring Hoop(float y, float across, float along) => new(y, wide * across, deep * along, Square: Square);

    // How far before the middle the hull ends at a place of its face.
    float Skin(float x, float up = 1) => -deep * up * MathF.Pow(1 - MathF.Pow(MathF.Min(MathF.Abs(x) / wide, .98f), Square), 1 / Square);

    // Half of what the windows stand on, and of what lies on them.
    float Foot => wide * .86f;
    float Top => wide * .75f;
    float Before => deep * .6f;
    float Above => deep * .44f;

    // Posts and a roof.
    void Cabin()
    {
        foreach (int side in LeftAndRight)
            foreach (int end in LeftAndRight)
                if (!b.Distant) Post(side, end);
        b.Paint = roof;
        b.Loft([Roof(eaves - .02f, 1.03f), Roof(eaves + .015f, 1.05f), Roof(high - .02f, .97f), Roof(high, .8f)], b.Coarse ? 12 : 20, 0, closeStart: false);
        if (!b.Coarse)      // nobody is to see an enemy through it
            b.BothSides(_ => b.Decal(inside.Tint(.6f), -.015f, [new(.025f - Foot, belt - .02f), new(Foot - .025f, belt - .02f), new(Top - .025f, eaves), new(.025f - Top, eaves)]));
        foreach (int side in LeftAndRight)
            b.Blend(new(side, .3f, 0), (new(side * (Foot - .01f), belt, -Before), Pane.Tint(.5f)), (new(side * (Foot - .01f), belt, Before), Pane.Tint(.5f)),
                (new(side * (Top - .01f), eaves, Above), Pane.Tint(1.7f)), (new(side * (Top - .01f), eaves, -Above), Pane.Tint(1.7f)));

        Ring Roof(float y, float size) => new(y, Top * size + .03f, Above * size + .05f, Square: 7);

        // Pressed of sheet: one face beside the window, one beside the door.
        void Post(int side, int end)
        {
            const float broad = .075f, proud = .022f;
            Vector3 foot = new(side * (Foot + proud), belt - .02f, end * (Before + proud)), head = new(side * (Top + proud), eaves + .02f, end * (Above + proud)),
                across = new(side * broad, 0, 0), along = new(0, 0, end * broad);
            b.Paint = paint.Tint(1.08f);
            b.Flat(new(0, .3f, end), foot - across, foot, head, head - across);
            b.Paint = paint;
            b.Flat(new(side, .3f, 0), foot - along, foot, head, head - along);
        }
    }

    // One looks in over the dashboard, or at the back seat.
    void Window(bool isFront)
    {
        float high = eaves - belt, lean = MathF.Atan2(Before - Above, high) * 180 / MathF.PI;
        if (b.Coarse)
        {
            using var _ = b.Place(0, belt, -Before, 0, lean);
            b.Decal(inside.Tint(.6f), 0, [new(-Foot, 0), new(Foot, 0), new(Top, high), new(-Top, high)]);
            if (b.Distant) return;
            foreach (int side in LeftAndRight) b.Patch(leather, side * Foot * .47f, 0, -.01f, Foot * .6f, high * .4f);
            if (isFront == (kind % 3 == 1))      // the sky in what is left of the pane
                b.Decal(PressedCar.pane.Tint(.9f), -.024f, [new(-Foot * .3f, 0), new(Foot * .5f, 0), new(Top * .95f, high * .8f),
                    new(Top * .2f, high * .96f)]);
            else using (b.Place(0, 0, -.024f)) Broken(high);
            return;
        }
        foreach (int side in LeftAndRight)
        {
            float x = side * Foot * .47f;
            b.Chunk(leather, x, belt - .04f, -.07f, Foot * .74f, .2f, .1f, .9f, .7f);
            b.Patch(leather.Tint(1.5f), x, belt + .125f, -.118f, Foot * .52f, .012f);                // piping
            foreach (int post in LeftAndRight) b.Patch(chrome, x + post * .045f, belt + .14f, -.08f, .014f, .08f);
            b.Chunk(leather.Tint(1.1f), x, belt + .2f, -.07f, .2f, .1f, .07f, .85f, .8f);
        }
        if (isFront)
        {
            b.Slab(Hollow.Tint(1.3f), 0, belt - .01f, -Before * .72f, Foot * 1.7f, .05f, .08f);
            b.Turned(Foot * .45f, belt + .09f, -Before * .66f, 12, (.125f, 0, Tread), (.1f, 0, Tread));
        }
        using var pane = b.Place(0, belt, -Before, 0, lean);
        b.Slab(Tread, 0, -.005f, 0, Foot * 1.95f, .03f, .03f);
        float up = Top - .02f;
        if (isFront == (kind % 3 == 1))
        {
            // Still in its frame, and somebody wants it.
            b.SkyOnGlass(0, .01f, 0, up * 2, high - .03f);
            b.Patch(Butter.Tint(1.2f), -Foot * .62f, .05f, -.014f, .2f, .1f);
            b.Words(Petrol.Tint(.6f), "KEEP", -Foot * .62f, .1f, -.022f, .05f);
            return;
        }
        Broken(high);
    }

    // Its foot is still in the frame. Where it broke, its edge catches the light.
    void Broken(float high)
    {
        ReadOnlySpan<(float Along, float Up)> edge = [(-1, .62f), (-.82f, .3f), (-.6f, .38f), (-.34f, .12f), (.05f, .2f), (.3f, .09f), (.62f, .24f), (.8f, .2f), (1, .5f)];
        int mirrored = kind % 2 * 2 - 1;
        for (int i = 1; i < edge.Length; i++)
        {
            Vector2 p = On(edge[i - 1]), q = On(edge[i]), rim = new(0, .012f);
            b.Decal(pane.Tint(.8f + i % 3 * .07f), 0, [new(p.X, 0), new(q.X, 0), q - rim, p - rim]);
            if (!b.Coarse) b.Decal(shard.Tint(1.2f), 0, [p - rim, q - rim, q, p]);
        }
        Vector2 On((float Along, float Up) at) => new(at.Along * mirrored * (float.Lerp(Foot, Top, at.Up) - .03f), at.Up * high);
    }

    // Towards -z, its skin at z = 0: a wheel in its arch, and if there is room the doors, folded like a fan.
    void Side()
    {
        bool hasDoors = deep > .5f;
        float x = hasDoors ? -.2f : 0;
        if (!hasDoors)
        {
            Crumpled();
            return;
        }
        if (b.Coarse)
        {
            b.Spot(Tread, x, Wheel, -.03f, Wheel, 10);
            b.Spot(chrome.Tint(.6f), x, Wheel, -.05f, Wheel * .6f, 8);
            return;
        }
        const int steps = 12;
        b.Spot(Hollow.Tint(.5f), x, Wheel + .01f, -.004f, Arch, 14);
        b.RoadWheel(kind % 3 == 0 ? paint.Tint(1.1f) : chrome.Tint(.8f), x, Wheel, -.038f, Wheel, .08f);
        b.Slab(Tread.Tint(.8f), x, .01f, .1f, Wheel * 1.3f, Sill, .2f);           // the tyre, as one sees it below the bumper
        b.Paint = paint.Tint(1.08f);
        for (int step = 0; step < steps; step++)
        {
            b.Quad(Lip(step, Arch, .02f), Lip(step + 1, Arch, .02f), Lip(step + 1, Arch + .035f, .012f), Lip(step, Arch + .035f, .012f));
            b.Quad(Lip(step, Arch + .035f, .012f), Lip(step + 1, Arch + .035f, .012f), Lip(step + 1, Arch + .05f, -.03f), Lip(step, Arch + .05f, -.03f));
        }
        const int folds = 7;
        const float from = .15f, pitch = .04f, high = .045f;
        for (int fold = 0; fold < folds; fold++)
        {
            bool rises = fold % 2 == 0;
            float left = from + fold * pitch, right = left + pitch, before = Inwards(left) - (rises ? 0 : high), after = Inwards(right) - (rises ? high : 0);
            b.Paint = paint.Tint(rises ? .62f : 1.12f);
            b.Flat(new(rises ? -.5f : .5f, 0, -1), new(left, Sill + .06f, before), new(right, Sill + .06f, after), new(right, belt - .06f, after), new(left, belt - .06f, before));
        }
        b.Slab(chrome, from + .1f, belt - .17f, -.045f, .12f, .035f, .03f);

        // Pressed to a bale: doors and wings lie in folds, and between them looks out what was a wheel.
        void Crumpled()
        {
            const float low = Sill + .02f, flat = .15f;
            int count = b.Coarse ? 3 : 7;
            float from = -deep * .84f, pitch = deep * 1.68f / count;
            for (int fold = 0; fold < count; fold++)
            {
                float left = from + fold * pitch, right = left + pitch, middle = left + pitch * (.38f + fold * 3 % 4 * .09f),
                    high = belt - .03f - fold * 5 % 3 * .03f;
                float ridge = Inwards(middle) - .05f - fold * 7 % 3 * .012f, lean = (fold * 5 % 4 - 1.5f) * .022f;
                b.Paint = paint.Tint(.5f);
                b.Flat(new(-.6f, 0, -1), new(left, low, Inwards(left)), new(middle, low, ridge), new(middle + lean, high, ridge),
                    new(left, high, Inwards(left)));
                b.Paint = paint.Tint(1.14f);
                b.Flat(new(.6f, 0, -1), new(middle, low, ridge), new(right, low, Inwards(right)), new(right, high, Inwards(right)),
                    new(middle + lean, high, ridge));
            }
            using var _ = b.Place(.05f, .2f, -.068f, 0, 0, 9);
            b.Decal(Tread, 0, [new(-.27f, -.1f), new(-.18f, -flat), new(.17f, -flat), new(.27f, -.08f), new(.26f, .07f), new(.15f, flat),
                new(-.14f, flat * .9f), new(-.26f, .06f)]);
            b.Decal(chrome.Tint(.62f), -.008f, [new(-.13f, -.05f), new(-.05f, -.08f), new(.1f, -.07f), new(.14f, .02f), new(.06f, .08f),
                new(-.09f, .06f)]);
            if (!b.Coarse) b.Decal(Hollow, -.016f, [new(-.05f, -.01f), new(0, -.035f), new(.05f, -.01f), new(.02f, .03f),
                new(-.03f, .03f)]);
        }

        // How far the skin has come in where it runs round the corner.
        float Inwards(float along) => wide * (1 - MathF.Pow(1 - MathF.Pow(MathF.Min(MathF.Abs(along) / deep, .96f), Square), 1 / Square));

        int Lip(int step, float radius, float proud)
        {
            var (sin, cos) = MathF.SinCos(float.Lerp(-.3f, MathF.PI + .3f, step / (float)steps));
            float along = x + cos * radius;
            return b.Add(new(along, Wheel + sin * radius, Inwards(along) - proud), Vector3.Normalize(new(cos * .6f, sin * .6f, -1)), default);
        }
    }

    // Rust has begun at the edges of its wings, and runs down from the joints of the bonnet.
    void Rusted()
    {
        if (b.Coarse) return;
        Paint rust = Rust.Tint(.72f), old = Rust.Tint(1.05f);
        foreach (int side in LeftAndRight)
        {
            b.Patch(paint.Tint(.35f), side * wide * .47f, Sill + .13f, Skin(wide * .47f) - .007f, .014f, belt - Sill - .2f);
            float x = side * wide * (side == kind % 2 * 2 - 1 ? .6f : .84f), z = Skin(x) - .0075f, foot = Sill + .1f;
            b.Decal(old, z, [new(x - .13f, foot), new(x + .12f, foot), new(x + .09f, foot + .05f),
                new(x + .02f, foot + .07f), new(x - .04f, foot + .045f), new(x - .1f, foot + .06f)]);
            b.Decal(rust, z - .0045f, [new(x - .09f, foot), new(x + .08f, foot), new(x + .03f, foot + .04f), new(x - .06f, foot + .03f)]);
        }
    }

    void Face()
    {
        Rusted();
        float lamps = belt - .17f, face = Skin(0);
        bool isBlind = kind % 2 == 0;
        b.Patch(paint.Tint(.35f), 0, belt - .05f, Skin(0, .975f) - .006f, wide * 1.5f, .014f);       // the bonnet's joint
        switch (kind % 3)
        {
            case 0:     // a wide mouth between two pairs of lamps
                if (!b.Coarse) b.Slab(chrome, 0, lamps - .11f, face, wide * 1.04f, .22f, .05f);
                b.Patch(Hollow.Tint(.6f), 0, lamps - .085f, face - .031f, wide * .98f, .17f);
                for (int tooth = -3; tooth <= 3 && b.Coarse && !b.Distant; tooth++) b.Patch(chrome.Tint(.9f), tooth * wide * .13f, lamps - .085f, face - .045f, .04f, .17f);
                for (int tooth = -5; tooth <= 5 && b.Shows(.03f); tooth++) b.Slab(chrome.Tint(.9f), tooth * wide * .086f, lamps - .085f, face - .033f, .024f, .17f, .03f);
                foreach (int side in LeftAndRight)
                {
                    if (!b.Distant) Lamp(side * wide * .65f, lamps + .01f, .095f, false);
                    Lamp(side * wide * .85f, lamps + .01f, .095f, isBlind && side > 0);
                }
                break;
            case 1:     // a tall shield between lamps in bowls
                b.Decal(chrome, face - .012f,
                    [new(-.13f, lamps - .2f), new(.13f, lamps - .2f), new(.24f, belt - .09f), new(.17f, belt - .02f), new(-.17f, belt - .02f), new(-.24f, belt - .09f)]);
                b.Decal(Hollow.Tint(.6f), face - .02f,
                    [new(-.1f, lamps - .175f), new(.1f, lamps - .175f), new(.2f, belt - .095f), new(.14f, belt - .045f), new(-.14f, belt - .045f), new(-.2f, belt - .095f)]);
                for (int bar = 0; bar < 5 && b.Shows(.03f); bar++) b.Slab(chrome, 0, lamps - .15f + bar * .055f, face - .02f, .24f + bar * .03f, .018f, .03f);
                foreach (int side in LeftAndRight) Lamp(side * wide * .7f, lamps + .02f, .145f, isBlind && side > 0);
                break;
            default:    // slats from lamp to lamp
                b.Slab(Hollow.Tint(.6f), 0, lamps - .1f, face + .01f, wide * 1.2f, .2f, .06f);
                for (int bar = 0; bar < 3 && b.Shows(.03f); bar++) b.Slab(chrome, 0, lamps - .075f + bar * .065f, face - .02f, wide * 1.2f, .022f, .03f);
                foreach (int side in LeftAndRight) Lamp(side * wide * .74f, lamps, .135f, isBlind && side > 0);
                break;
        }
        foreach (int side in LeftAndRight)
            if (!b.Coarse) b.Slab(Palette.Orange.Tint(1.1f), side * wide * .78f, Sill + .1f, Skin(wide * .78f, .98f), .15f, .05f, .04f);
        Plate(Sill - .01f, -deep - .062f);         // on the bumper
        Buckled();
    }

    void Lamp(float x, float y, float radius, bool isBroken)
    {
        float face = Skin(x) - .02f;
        if (b.Coarse)
        {
            b.Spot(chrome, x, y, face, radius * 1.1f, 8);
            b.Spot(isBroken ? Hollow.Tint(.5f) : Ivory.Tint(1.25f), x, y, face - .015f, radius * .82f, 8);
            return;
        }
        if (radius > .1f) b.Turned(x, y, face, 14, (radius + .03f, .12f, paint), (radius + .01f, 0, paint));
        b.Headlamp(x, y, face - .005f, radius, isBroken);
    }

    // The bonnet has folded up before the windscreen.
    void Buckled()
    {
        if (!b.Shows(.05f)) return;
        const int steps = 6;
        float front = -deep * .86f, back = -Before - .015f, ridge = (front + back) / 2;
        for (int i = 0; i < steps; i++)
        {
            Vector3 p = Peak(i), q = Peak(i + 1);
            b.Paint = paint.Tint(1.1f);
            b.Flat(new(0, .4f, -1), new(p.X, belt - .025f, front), new(q.X, belt - .025f, front), q, p);
            b.Paint = paint.Tint(.6f);
            b.Flat(new(0, .4f, 1), new(p.X, belt, back), new(q.X, belt, back), q, p);
        }

        Vector3 Peak(int step)
        {
            float at = step / (float)steps * 2 - 1;
            return new(at * wide * .74f, belt + .035f + .1f * (1 - MathF.Abs(at - .2f * (kind % 3 - 1))) * (1 - at * at * .5f), ridge);
        }
    }

    void Tail()
    {
        float lamps = belt - .19f, skin = Skin(0);
        Paint glow = Palette.Orange.Tint(.95f) with { Gloss = .8f };
        foreach (int side in LeftAndRight)
        {
            float x = side * wide * .78f, face = Skin(x) - .015f;
            if (kind % 3 == 1)
                for (int lamp = 0; lamp < 2; lamp++) if (b.Coarse) b.Spot(glow, x - side * lamp * .2f, lamps + .03f, face, .08f, 6);
                    else b.Turned(x - side * lamp * .2f, lamps + .03f, face, 12, (.085f, .06f, chrome), (.085f, -.02f, chrome), (.066f, -.02f, glow), (0, -.04f, glow));
            else if (b.Coarse) b.Patch(glow, x, lamps - .07f, face - .02f, .22f, .14f);
            else
            {
                b.Slab(chrome, x, lamps - .08f, face + .02f, .24f, .2f, .06f);
                b.Slab(glow, x, lamps - .062f, face + .01f, .2f, .1f, .06f);
                b.Slab(Ivory.Tint(1.2f), x, lamps + .045f, face + .01f, .2f, .055f, .06f);
            }
            b.Patch(paint.Tint(.35f), side * wide * .6f, Sill + .1f, skin - .004f, .014f, belt - Sill - .15f);       // the boot's joints
        }
        b.Patch(paint.Tint(.35f), 0, belt - .05f, Skin(0, .975f) - .006f, wide * 1.2f, .014f);
        if (!b.Coarse) b.Slab(chrome, 0, lamps + .08f, skin - .01f, .22f, .035f, .04f);
        if (!b.Coarse) b.Slab(chrome.Tint(.9f), -wide * .2f, lamps - .01f, skin - .005f, wide * .3f, .03f, .02f);
        Plate(lamps - .16f, Skin(0) - .012f);
    }

    void Plate(float y, float z)
    {
        if (!b.Coarse) b.Slab(Hollow, 0, y, z, .5f, .14f, .03f);
        b.Patch(Ivory.Tint(1.2f), 0, y + .015f, z - .021f, .46f, .11f);
        b.Words(Petrol.Tint(.5f), $"{kind * 37 % 90 + 10} RY", 0, y + .07f, z - .028f, .08f);
    }

    void Bumper(bool hangs)
    {
        float y = Sill + .05f, fall = hangs ? .13f : 0, z = -deep - .028f;
        b.Paint = chrome;
        if (b.Coarse)
        {
            using var _ = b.Place(0, y, z, 0, 0, hangs ? -4 : 0);
            b.Slab(chrome.Tint(.85f), 0, -.04f - fall / 2, 0, wide * 1.92f, .08f, .06f);
            return;
        }
        b.Hose([new(-wide * .985f, y, -deep * .86f), new(-wide * .93f, y, z * .95f), new(0, y - fall * .4f, z),
            new(wide * .9f, y - fall, z), new(wide * .99f, y - fall * 1.05f, -deep * (hangs ? .96f : .86f))],
            .046f, 6, 2);
        foreach (int side in LeftAndRight) b.Slab(chrome.Tint(.9f), side * wide * .42f, y - .08f - fall * (.4f + side * .25f), z - .002f, .06f, .16f, .08f);
    }

    // All that it was built of gives way together: the roof has sunk on one side, and leans.
    void Bend(int first)
    {
        Matrix4x4.Invert(b.At, out var inwards);
        int aside = kind % 2 * 2 - 1;
        foreach (ref var corner in CollectionsMarshal.AsSpan(b.Vertices)[first..])
        {
            var at = Vector3.Transform(corner.Position, inwards);
            float up = Smoothing.Step(belt, high, at.Y), sunk = at.X * aside / wide - .45f;
            at.Y -= up * .05f * MathF.Exp(-sunk * sunk * 7);
            at.X += up * .02f * aside;
            corner.Position = Vector3.Transform(at, b.At);
        }
    }
}
