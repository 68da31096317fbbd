using System;
using System.Collections.Generic;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Art;

/// Who looks at a weapon: somebody before a stage, whoever is near the soldier that holds it, or all others.
enum WeaponLook { Staged, Held, Carried }

/// <summary>
/// Builds a weapon in the round from the parts of its painted side view. Flat parts get a thickness that suits their size, and what is
/// painted over another part stands out beyond it on both sides. Everything is about a fifth thicker than real.
/// </summary>
static partial class WeaponShape
{
    const float Step = .0007f, Proud = .0025f;      // so far each part stands out beyond those before it, and beyond one that it lies on
    const float Finer = 3;                          // than on scenery is the grain

    /// What a part is made of says how its edges wear and how light runs along it; from Moulded on it is what hands and shoulder touch.
    enum Stuff { Metal, Plain, Moulded, Painted, Camouflage, Wood }

    readonly record struct Material(Paint Paint, Stuff Stuff)
    {
        public bool IsMetal => Stuff == Stuff.Metal;

        /// It has broad, soft edges.
        public bool IsMoulded => Stuff >= Stuff.Moulded;
    }

    static Material Blued(uint rgb) => new(new(rgb, .95f, Grain.Scratches, .95f), Stuff.Metal);
    static Material Bare(uint rgb) => new(new(rgb, .8f, Grain.Scratches, .6f), Stuff.Metal);
    static Material Lacquered(uint rgb, Stuff stuff = Stuff.Plain) => new(new(rgb, .3f, Grain.Scratches, .5f), stuff);
    static Material Polymer(uint rgb, Stuff stuff = Stuff.Plain) => new(new(rgb, .14f, Grain.Scratches, .6f), stuff);
    static Material Matt(uint rgb) => new(new(rgb, .1f, Grain.Scratches, .9f), Stuff.Painted);       // paint that has been out in the field
    static Material Smooth(uint rgb, float gloss, Stuff stuff = Stuff.Plain) => new(new(rgb, gloss), stuff);
    static Material Hide(uint rgb) => new(new(rgb, .1f, Grain.Leather, .4f), Stuff.Moulded);
    /// In long strands: leather's creases would be cracks in a mane.
    static Material Wool(uint rgb) => new(new(rgb, .1f, Grain.Timber, .7f), Stuff.Moulded);
    static Material Enamel(uint rgb, float gloss, Stuff stuff = Stuff.Plain) => new(new(rgb, gloss, Grain.Scratches, .4f), stuff);

    /// The pictures' colours as they look in the light of a level.
    static readonly Dictionary<Finish, Material> materials = new()
    {
        [Arsenal.Gun] = Blued(0x36414B), [Arsenal.Steel] = Bare(0x687079), [Arsenal.Brass] = Bare(0x80602C), [Arsenal.Copper] = Bare(0x8A4A2C),
        [Arsenal.Dark] = Polymer(0x3A4249), [Arsenal.Sand] = Matt(0x827560), [Arsenal.Olive] = Matt(0x4E583A),
        [Arsenal.Orange] = Polymer(0xC45A14), [Arsenal.Red] = Lacquered(0xB23222), [Arsenal.Blue] = Lacquered(0x2C74B8),
        [Arsenal.Wood] = new(new(0x5A331C, .5f, Grain.Timber, .9f), Stuff.Wood), [Arsenal.Resin] = Enamel(0x4A1C10, .12f),
        [Arsenal.Violet] = Enamel(0x7440B4, .5f), [Arsenal.White] = Enamel(0xC4CCD0, .3f), [Arsenal.Glass] = Smooth(0x3C9CC8, 1),
        [Arsenal.Amber] = Enamel(0xC8860E, .5f, Stuff.Moulded), [Arsenal.Tawny] = Hide(0x8E6844),
        [Arsenal.Umber] = Wool(0x4E3122), [Arsenal.Bone] = Enamel(0xC0B28E, .6f, Stuff.Moulded),
        [Arsenal.Hollow] = Smooth(0x0B0D10, 0), [Arsenal.Shell] = Polymer(0x343B42, Stuff.Moulded), [Arsenal.Later.Carbon] = Polymer(0x343B42, Stuff.Moulded),
        [Arsenal.Later.Teal] = Lacquered(0x1C6A62, Stuff.Camouflage), [Arsenal.Later.Lime] = Lacquered(0x74902A, Stuff.Camouflage),
        [Arsenal.Later.Ember] = Lacquered(0x9C4416, Stuff.Camouflage), [Arsenal.Later.Ice] = Lacquered(0x6E9EB6, Stuff.Camouflage),
        [Arsenal.Later.Ivory] = Enamel(0xBDB39C, .5f, Stuff.Moulded), [Arsenal.Later.Gold] = Bare(0x9A6612), [Arsenal.Later.Coal] = Lacquered(0x38404A),
        [Arsenal.Later.Crimson] = Lacquered(0x7C150E), [Arsenal.Later.Slate] = Blued(0x49525B),
    };

    /// What is painted dark is one of several things from close by: turned parts are blued steel, sights and silencers have a dull coat,
    /// the muzzle is blackened by heat, what is touched is rubber, and the rest polymer.
    static readonly Material blued = Blued(0x34404B), coated = new(new(0x434C4E, .22f, Grain.Scratches, .5f), Stuff.Plain),
        blackened = Bare(0x383436), rubber = new(new(0x363D43, 0, Grain.Scratches, .4f), Stuff.Plain), polymer = Polymer(0x434C54);

    static readonly Paint worn = new(0x8C949C);

    /// The edge of a small part is hardly a pixel wide: a hard light would flicker there.
    static Paint Worn(Paint paint, bool isSmall) => isSmall ? paint.Mixed(worn, .26f) with { Gloss = MathF.Min(paint.Gloss, .25f) } : paint.Mixed(worn, .64f);

    /// In a soldier's hands only such edges are rubbed bright.
    static bool IsHard(FigurePart part, Material material) => material.IsMetal || part.Finish == Arsenal.Dark;

    static Material Shown(FigurePart part, Figure of) => part.Finish != Arsenal.Dark ? materials[part.Finish] : IsMuzzle(part, of) ? blackened : part.Form switch
    {
        FigureForm.Tube or FigureForm.Turned when part.Shape.Bounds.W > 13 || part.Shape.Bounds.Centre.Y < of.Held!.Grip.Y * .4f => coated,
        FigureForm.Tube or FigureForm.Turned or FigureForm.Can or FigureForm.Drum => blued,
        FigureForm.Stock or FigureForm.Handle => rubber,
        _ => polymer,
    };

    /// Where a family's name is stamped: the middle on its sheet, and how high the letters are. A later model without that part has the next.
    static readonly (string Name, Vector3 At)[] stamps =
    [
        ("Wren", new(17, 14.2f, 2.1f)), ("Hornet", new(51.1f, 13, 1.65f)), ("Badger", new(34.6f, 15.2f, 2.1f)), ("Kestrel", new(13, 17, 1.9f)),
        ("Lynx", new(50, 14, 2.4f)), ("Jackal", new(49.6f, 17.3f, 1.8f)), ("Bison", new(33, 17.6f, 1.6f)), ("Boar", new(9.6f, 20, 2)),
        ("Heron", new(12, 19, 2)), ("Heron", new(69.4f, 18.6f, 1.6f)), ("Osprey", new(13.4f, 19, 1.9f)), ("Mammoth", new(37.6f, 12.8f, 1.8f)),
        ("Comet", new(63.8f, 14.1f, 2)), ("Toad", new(9.4f, 12.6f, 1.6f)), ("Cyclone", new(14.8f, 31.6f, 1.7f)),
    ];

    /// From some way off a few calm tones, clearly apart, tell one piece from the next.
    static Paint Carried(Finish finish)
    {
        var material = materials[finish];
        var paint = material.Stuff == Stuff.Wood ? material.Paint.Tint(1.25f) : material.Paint;
        if (steels.TryGetValue(finish, out uint grey)) return paint with { Rgb = grey, Gloss = .08f, Grain = Grain.None };
        return paint with { Gloss = material.IsMoulded ? 0 : paint.Gloss * .2f, Grain = Grain.None };
    }

    /// Their greys in a soldier's hands.
    static readonly Dictionary<Finish, uint> steels = new()
    {
        [Arsenal.Gun] = 0x465059, [Arsenal.Dark] = 0x303840, [Arsenal.Shell] = 0x303840, [Arsenal.Steel] = 0x6C7278,
        [Arsenal.Later.Carbon] = 0x464C54, [Arsenal.Later.Coal] = 0x30363D,
        [Arsenal.Later.Slate] = 0x4A5058,
    };

    /// Players see their weapon from behind, where it is short: so all are larger than real.
    const float Larger = 1.12f;

    public static float ScaleOf(Figure figure) => figure.Held!.Metres / figure.Width * Larger;

    /// From the sheet (z to the right, y down) to the model.
    public static Matrix4x4 Place(Figure figure)
    {
        float scale = ScaleOf(figure);
        var grip = figure.Held!.Grip;
        return Matrix4x4.CreateTranslation(0, -grip.Y, -grip.X) * Matrix4x4.CreateScale(scale, -scale, scale);
    }

    /// The middle of a weapon where a fist finds it least high, between two places along the barrel.
    public static Vector3? Slimmest(Figure figure, float from, float to)
    {
        const float Fist = .045f, Thickest = .09f;       // half of what it covers, and what its fingers go round
        float scale = ScaleOf(figure), least = float.MaxValue;
        Vector3? slimmest = null;
        for (float z = from; z <= to; z += .01f)
        {
            var (top, bottom) = At(z);
            var (behind, ahead) = (At(z - Fist), At(z + Fist));
            float high = MathF.Max(bottom - top, MathF.Max(behind.Bottom - behind.Top, ahead.Bottom - ahead.Top));
            if (high >= least || bottom < top) continue;
            least = high;
            slimmest = new(0, (figure.Held!.Grip.Y - (top + bottom) / 2) * scale, z);
        }
        return least * scale <= Thickest ? slimmest : null;

        (float Top, float Bottom) At(float z)
        {
            var (top, bottom) = (float.MaxValue, float.MinValue);
            for (float y = -8; y < 44; y += .4f)
                foreach (var part in figure.Parts)
                    if (part.Shape.Holds(new(figure.Held!.Grip.X + z / scale, y))) (top, bottom) = (MathF.Min(top, y), MathF.Max(bottom, y));
            return (top, bottom);
        }
    }

    /// The model from its right side, a little from above and from the muzzle.
    public static ModelPicture Picture(Figure figure) => new(fine =>
    {
        var mesh = fine ? new MeshBuilder() : new MeshBuilder { MinSize = .0105f, Roundness = .8f };
        Build(mesh, figure, WeaponLook.Staged, named: false);
        return mesh;
    }, new(1, .16f, .5f), Vector3.UnitZ, 1.4f, smallUpTo: 90, pale: true);

    /// What the player has before him all the time, and the lobby's soldier in his hands, is the weapon of the stage in fewer triangles.
    /// <param name="fromBehind">Seen from its shaded side all the time: dark steel would be a black stick there.</param>
    public static void BuildHeld(MeshBuilder mesh, Figure figure, float light, bool fromBehind = false)
    {
        var held = new MeshBuilder { MinSize = .004f, MinBevel = fromBehind ? .0015f : .0025f, Roundness = fromBehind ? 1 : 2 };
        Build(held, figure, WeaponLook.Held, pale: fromBehind);
        foreach (var vertex in held.Vertices) mesh.Vertices.Add(vertex.Tint(light));
        mesh.Indices.AddRange(held.Indices);
    }

    /// What others carry: across a room it is still the weapon that its player has before him, further off a few calm tones.
    public static void BuildCarried(MeshBuilder mesh, Figure figure) =>
        Build(mesh, figure, mesh.MinSize < .01f ? WeaponLook.Held : WeaponLook.Carried, pale: true);

    /// On a back, where it is in its case: of what lies within, or stands out far above or below, nothing is built.
    public static void BuildSlung(MeshBuilder mesh, WeaponKind kind)
    {
        const float Room = .105f, Behind = -.3f, Ahead = .37f;
        var place = Place(kind.Figure) * Matrix4x4.CreateTranslation(kind.Slung);
        bool isCased = mesh.MinSize < .02f;
        var seen = Array.FindAll(kind.Figure.Parts, IsSeen);
        Build(mesh, kind.Figure with { Parts = seen.Length > 0 ? seen : kind.Figure.Parts[..1] }, WeaponLook.Carried, pale: true);

        bool IsSeen(FigurePart part)
        {
            var area = part.Shape.Bounds;
            Vector3 from = Vector3.Transform(new(0, area.Centre.Y, area.X), place), to = Vector3.Transform(new(0, area.Centre.Y, area.Right), place);
            return MathF.Abs(from.Y) < Room && !(isCased && from.Z > Behind && to.Z < Ahead);
        }
    }

    /// <param name="named">Says what it is: not where its name stands beside it in small.</param>
    public static void Build(MeshBuilder mesh, Figure figure, WeaponLook look, bool named = true, bool pale = false)
    {
        var place = Place(figure);
        float scale = ScaleOf(figure);
        bool fine = mesh.MinSize < .01f;        // built for a look from close by
        bool held = look == WeaponLook.Held, plain = look == WeaponLook.Carried, complete = fine && look == WeaponLook.Staged;
        FigurePart[] parts = complete || held ? [.. figure.Parts, .. figure.Fittings] : figure.Parts;
        if (complete) parts = [.. parts, .. Collars(parts)];
        else if (Array.Exists(parts, part => part.Staged)) parts = Array.FindAll(parts, part => !part.Staged);
        var halves = new float[parts.Length];
        for (int i = 0; i < halves.Length; i++)
        {
            var part = parts[i];
            var area = part.Shape.Bounds;
            float small = MathF.Min(area.W, area.H) * scale, under = part.Central || part.Across != default ? 0 : ReachBelow(part, parts.AsSpan(0, i), halves, scale);
            float half = part.Form switch
            {
                FigureForm.Tube or FigureForm.Turned or FigureForm.Chambers => area.H * scale / 2,
                FigureForm.Can => area.W * scale / 2,
                FigureForm.Stock or FigureForm.Handle when fine => Thickest(part) * scale / 2,
                _ => 0,
            };
            if (part.Across.Thick > 0) half = part.Across.Thick * scale / 2;
            bool flat = half == 0;
            if (flat) half = .01f + .12f * small + i * Step;
            // A thin barrel may vanish in what holds it.
            if (under > 0 && (flat || half > under * .85f && half < under + Proud)) half = under + Proud;
            halves[i] = half;
            float least = held ? MathF.Max(LeastHeld, mesh.MinSize * 1.5f) : plain ? LeastOf(part.Finish) : fine ? mesh.MinSize * 1.5f : mesh.MinSize;
            if (under > 0 && small < least || !complete && IsInFist(part)) continue;
            var material = Shown(part, figure);
            bool isHole = part.Finish == Arsenal.Hollow;
            mesh.Paint = held && !isHole ? Held(material, pale) : plain ? Carried(part.Finish) : complete ? material.Paint : materials[part.Finish].Paint;
            mesh.Edge = !fine ? null : complete && material.Stuff is Stuff.Metal or Stuff.Painted ? Worn(mesh.Paint, small < .034f)
                : complete && part.Finish == Arsenal.Dark ? mesh.Paint.Mixed(worn, .42f)      // rubbed pale by hands
                : mesh.Paint.Tint(!held || IsAccent(part.Finish) ? 1.2f : IsHard(part, material) ? 1.6f : 1.1f);
            int first = mesh.Indices.Count, corner = mesh.Vertices.Count;
            for (int side = part.Across.Apart > 0 ? -1 : 1; side <= 1; side += 2)
                using (mesh.Place(side * part.Across.Apart * scale, 0, 0))
                    Add(mesh, isHole ? Flush(part, under, parts.AsSpan(0, i), halves, scale) : part, half, under, place, scale);
            if (complete && material.Stuff is Stuff.Metal or Stuff.Painted && small > .05f && part.Form == FigureForm.Plate && part.Across == default)
                Scratch(mesh, part, half, place, scale);
            foreach (ref var vertex in CollectionsMarshal.AsSpan(mesh.Vertices)[corner..]) vertex.Uv *= Finer;
            if (look != WeaponLook.Staged) EndInFist(CollectionsMarshal.AsSpan(mesh.Vertices)[corner..], area, figure, scale);
            bool upright = part.Form == FigureForm.Handle;
            // In a match a hand covers the grip, and strokes across each lock of a mane would be speckle.
            bool isBroad = !upright && part.Across.Apart == 0;
            if (fine && material.Stuff == Stuff.Camouflage && (complete || isBroad))
                Stripe(mesh, first, upright ? new(-.35f, 1, 0) : new(1, .5f, 0), complete ? strokes : carriedStroke, Shortest);
            if (complete && part.Finish == Arsenal.Glass) Shade(mesh, first, corner, Vector3.UnitY, lens, cut: true);
            if (complete && !isHole && part.Finish != Arsenal.Glass) Darken(mesh, first, part, parts, place);
            if (small < .034f) continue;
            if ((complete || held && !pale) && material.IsMetal && part.Form != FigureForm.Drum) Polish(mesh, first, corner, part, figure, place);
            else if (material.Stuff == Stuff.Wood) Shade(mesh, first, corner, upright ? Vector3.UnitY : Vector3.UnitX, ends, complete);
            else if (complete && (material.IsMoulded || part.Form == FigureForm.Drum) && small > .06f) Shade(mesh, first, corner, Vector3.UnitY, soft, cut: false);
            else if (!material.IsMoulded && part.Form != FigureForm.Drum)
                Shade(mesh, first, corner, Vector3.UnitY, complete ? satin : gleam, cut: !mesh.Coarse && part.Form is FigureForm.Plate or FigureForm.Block);
        }
        mesh.Edge = null;
        if (complete && named) Stamp(mesh, figure, parts, halves, place, scale);
        if (complete) Join(mesh);
    }

    /// The name, with the number of a later model, on both sides, on whatever lies there.
    static void Stamp(MeshBuilder mesh, Figure figure, FigurePart[] parts, float[] halves, in Matrix4x4 place, float scale)
    {
        foreach (var (name, at) in stamps)
        {
            if (!figure.Name.Contains(name)) continue;
            string text = (figure.Name.StartsWith(name) ? figure.Name : name).ToUpperInvariant();
            float high = at.Z * name.Length / text.Length;         // with a later model's number it is no longer: the plate is the same
            float reach = 0, aside = text.Length * high * .35f;
            var ground = Arsenal.Hollow;
            for (int i = 0; i < parts.Length; i++)
                if (parts[i].Shape.Holds(new(at.X, at.Y)) && ReachAt(i, 0) is var far && far > reach)
                {
                    (reach, ground) = (far, parts[i].Finish);
                    for (int letter = -4; letter <= 4; letter++) reach = MathF.Max(reach, ReachAt(i, letter * aside / 4));
                }
            float ReachAt(int i, float off) => Reach(parts[i], halves[i], new(at.X + off, at.Y), scale);
            if (reach == 0) continue;                                           // its stock is a skeleton
            if (materials[ground].Stuff == Stuff.Camouflage) return;            // or too colourful
            bool pale = materials[ground].Paint is var paint && (paint.Rgb >> 8 & 255) > 0x68;
            mesh.Paint = new(pale ? 0x2A2420u : 0xE6DCC4u, .1f);
            foreach (int side in (int[])[-1, 1])
                using (mesh.Place(MeshBuilder.Frame(new(0, 0, side), Vector3.UnitY, new(-side, 0, 0),
                    Vector3.Transform(new(0, at.Y, at.X), place) with { X = side * (reach + .001f) })))
                    Markings.Stencil(mesh, text, high * scale);
            return;
        }
    }

    /// What lies on another part and is smaller than this is left out of a soldier's hands: all of it together would be speckle.
    const float LeastCarried = .043f;

    /// The same where a weapon is seen as its player sees it.
    const float LeastHeld = .0096f;

    /// A grip that stood out far below a fist would look as if the hand lay beside it.
    static void EndInFist(Span<Vertex> part, Area area, Figure figure, float scale)
    {
        const float Behind = -.16f, Ahead = .075f, Shown = .4f;
        float from = (area.X - figure.Held!.Grip.X) * scale, to = (area.Right - figure.Held.Grip.X) * scale, end = SoldierShape.FrontOfGrip(2).Y - .012f;
        if (from < Behind || to > Ahead) return;
        foreach (ref var vertex in part)
            if (vertex.Position.Y < end) vertex.Position.Y = end + (vertex.Position.Y - end) * Shown;
    }

    /// What is wound round a grip.
    static bool IsInFist(FigurePart part) => part.Form == FigureForm.Handle && part.Shape.Bounds.H < 3.4f && !part.Central && part.Across == default;

    /// From behind, and on the lobby's stage, where steel is to be told from polymer across the room.
    static readonly Paint paleSteel = new(0x383E47), palePolymer = new(0x2B2D2F), stageSteel = new(0x5C7690), stagePolymer = new(0x343A42);

    /// Whoever follows a soldier looks along his gun, where full gloss would make everything white.
    static Paint Held(Material material, bool pale)
    {
        var paint = material.Paint;
        paint = paint with { Gloss = paint.Gloss * (pale ? .8f : .1f) };        // the lobby's lamps shine straight at it
        uint red = paint.Rgb >> 16 & 255, green = paint.Rgb >> 8 & 255, blue = paint.Rgb & 255;
        float brightest = Math.Max(red, Math.Max(green, blue)), dark = Math.Clamp(1 - brightest / 0x68, 0, 1);
        bool isSteel = brightest - Math.Min(red, Math.Min(green, blue)) < 36;
        if (!isSteel || dark == 0) return !pale ? paint : paint.Tint(Math.Clamp(0x60 / brightest, 1.1f, 1.7f));
        return pale ? paint.Mixed(material.IsMetal ? paleSteel : palePolymer, dark) : paint.Mixed(material.IsMetal ? stageSteel : stagePolymer, MathF.Min(1, dark * 2));
    }

    static bool IsMuzzle(FigurePart part, Figure of) => part.Finish == Arsenal.Dark && part.Form is FigureForm.Tube or FigureForm.Turned
        && part.Shape.Bounds is var at && at.W < 11 && at.Centre.X > of.Width * .9f;

    /// What is of the one strong colour stays.
    static float LeastOf(Finish finish) => IsAccent(finish) ? .018f : LeastCarried;

    /// A weapon's one strong colour, which is to be seen from afar too.
    static bool IsAccent(Finish finish) => finish == Arsenal.Orange || finish == Arsenal.Red || finish == Arsenal.Brass || finish == Arsenal.Glass
        || finish == Arsenal.Violet || finish == Arsenal.Blue || finish == Arsenal.Amber || finish == Arsenal.Bone;

    /// How far to the side those reach that a part is painted over: at its middle, and half way to each end.
    static float ReachBelow(FigurePart part, ReadOnlySpan<FigurePart> before, float[] halves, float scale)
    {
        float reach = 0;
        var area = part.Shape.Bounds;
        int ends = part.Form == FigureForm.Bow ? 0 : 1;
        for (int share = -ends; share <= ends; share++)
        {
            var at = area.Centre + (area.W > area.H ? new Vector2(area.W, 0) : new(0, area.H)) * share / 4;
            for (int i = 0; i < before.Length; i++)
                if (before[i].Shape.Holds(at)) reach = MathF.Max(reach, Reach(before[i], halves[i], at, scale));
        }
        return reach;
    }

    /// Two dark strokes across each part, a broad and a narrow one, of which a carried weapon shows the first: where they begin and end,
    /// as shares of the part's length.
    static readonly (float End, float Tint)[] strokes = [(.34f, 1), (.6f, .4f), (.68f, 1), (.76f, .4f), (1.01f, 1)],
        carriedStroke = [(.34f, 1), (.62f, .4f), (1.01f, 1)];

    const float Shortest = .09f;            // parts that are shorter stay plain

    /// Courses of light, from where to how bright: wood is darker at its ends, and metal has a broad gleam along its top, which paint,
    /// plastic and rubber have not.
    static readonly (float End, float Tint)[] ends = [(0, .55f), (.2f, .95f), (.5f, 1.1f), (.8f, .95f), (1, .6f)],
        gleam = [(0, .66f), (.4f, .92f), (.66f, 1.05f), (.8f, 1.6f), (1, 1.45f)],
        soft = [(0, .6f), (.3f, .86f), (.7f, 1.04f), (1, 1.4f)], satin = [(0, .7f), (.4f, .94f), (.75f, 1.08f), (1, 1.26f)];

    /// A lens mirrors the ground, the sky, and a window.
    static readonly (float End, float Tint)[] lens =
        [(0, .3f), (.5f, .7f), (.7f, 1.05f), (.72f, 2), (.8f, 2), (.82f, 1.1f), (1, 1.3f)];

    /// Paints a part along a way as a course of light says.
    /// <param name="corner">The first of its vertices.</param>
    /// <param name="cut">Its faces reach from end to end, and have no corners between them.</param>
    static void Shade(MeshBuilder mesh, int from, int corner, Vector3 way, (float End, float Tint)[] course, bool cut)
    {
        if (cut)
        {
            corner = mesh.Vertices.Count;
            Stripe(mesh, from, way, Array.ConvertAll(course[1..], knot => (knot.End + (knot.End == 1 ? .01f : 0), 1f)), 0);
        }
        var vertices = CollectionsMarshal.AsSpan(mesh.Vertices)[corner..];
        float low = float.MaxValue, high = float.MinValue;
        foreach (ref var vertex in vertices) (low, high) = (MathF.Min(low, Along(vertex, way)), MathF.Max(high, Along(vertex, way)));
        foreach (ref var vertex in vertices)
        {
            float at = (Along(vertex, way) - low) / (high - low);
            int knot = 1;
            while (knot < course.Length - 1 && at > course[knot].End) knot++;
            var (start, end) = (course[knot - 1], course[knot]);
            vertex = vertex.Tint(float.Lerp(start.Tint, end.Tint, (at - start.End) / (end.End - start.End)));
        }
    }

    /// Cuts the faces of a part along slanting lines and paints what lies between them.
    /// <param name="way">Across the lines: forward, up, and how much they are bent.</param>
    static void Stripe(MeshBuilder mesh, int from, Vector3 way, (float End, float Tint)[] stripes, float shortest)
    {
        var faces = CollectionsMarshal.AsSpan(mesh.Indices)[from..].ToArray();
        float low = float.MaxValue, high = float.MinValue;
        foreach (int corner in faces)
        {
            float along = Along(mesh.Vertices[corner], way);
            (low, high) = (MathF.Min(low, along), MathF.Max(high, along));
        }
        if (high - low < shortest) return;
        var bands = Array.ConvertAll(stripes, band => (float.Lerp(low, high, band.End), band.Tint));
        mesh.Indices.RemoveRange(from, faces.Length);
        for (int i = 0; i < faces.Length; i += 3) Band(mesh, mesh.Vertices[faces[i]], mesh.Vertices[faces[i + 1]], mesh.Vertices[faces[i + 2]], way, bands);
    }

    static void Band(MeshBuilder mesh, in Vertex a, in Vertex b, in Vertex c, Vector3 way, (float End, float Tint)[] bands)
    {
        const float Least = .0005f;
        float atA = Along(a, way), atB = Along(b, way), atC = Along(c, way), low = MathF.Min(atA, MathF.Min(atB, atC)), high = MathF.Max(atA, MathF.Max(atB, atC));
        int band = 0;
        while (band < bands.Length - 1 && bands[band].End <= low + Least) band++;
        float end = bands[band].End;
        if (high <= end + Least)
        {
            foreach (var corner in (ReadOnlySpan<Vertex>)[a, b, c])
            {
                mesh.Indices.Add(mesh.Vertices.Count);
                mesh.Vertices.Add(corner.Tint(bands[band].Tint));
            }
            return;
        }
        // The corner that is alone on its side of the line comes first.
        if (atB < end == atC < end) Cut(a, b, c);
        else if (atA < end == atC < end) Cut(b, c, a);
        else Cut(c, a, b);

        void Cut(in Vertex alone, in Vertex next, in Vertex last)
        {
            Vertex first = Between(alone, next, way, end), second = Between(alone, last, way, end);
            Band(mesh, alone, first, second, way, bands);
            Band(mesh, first, next, last, way, bands);
            Band(mesh, first, last, second, way, bands);
        }
    }

    static Vertex Between(in Vertex a, in Vertex b, Vector3 way, float end)
    {
        float t = (end - Along(a, way)) / (Along(b, way) - Along(a, way));
        return a with
        {
            Position = Vector3.Lerp(a.Position, b.Position, t), Normal = Vector3.Normalize(Vector3.Lerp(a.Normal, b.Normal, t)), Uv = Vector2.Lerp(a.Uv, b.Uv, t),
            Color = Channel(a, b, 0) | Channel(a, b, 8) | Channel(a, b, 16) | a.Color & 0xFF000000,
        };

        uint Channel(in Vertex a, in Vertex b, int shift) => (uint)float.Lerp(a.Color >> shift & 255, b.Color >> shift & 255, t) << shift;
    }

    static float Along(in Vertex corner, Vector3 way) =>
        corner.Position.Z * (way.X + corner.Position.Z * way.Z) + corner.Position.Y * way.Y;

    /// How far a part reaches to the side at a point of the sheet.
    static float Reach(FigurePart part, float half, Vector2 at, float scale)
    {
        if (part.Form is FigureForm.Bar or FigureForm.Bow) return 0;
        if (part.Across.Apart > 0) return part.Across.Apart * scale + half;
        if (part.Form is FigureForm.Stock or FigureForm.Handle) return CarvedReach(part, at) * scale;
        if (part.Form is not (FigureForm.Tube or FigureForm.Can or FigureForm.Turned or FigureForm.Chambers)) return half;
        var off = (at - part.Shape.Bounds.Centre) * scale;
        float from = part.Form == FigureForm.Can ? off.X : off.Y;
        return MathF.Sqrt(MathF.Max(0, half * half - from * from));
    }

    static void Add(MeshBuilder mesh, FigurePart part, float half, float under, in Matrix4x4 place, float scale)
    {
        var m = part.Measures;
        Matrix4x4 toModel = place;
        Vector3 At(float x, float y, float side = 0) => Vector3.Transform(new(0, y, x), toModel) with { X = side };
        switch (part.Form)
        {
            case FigureForm.Block:
            {
                var centre = At(m[0] + m[2] / 2, m[1] + m[3] / 2);
                mesh.Box(0, centre.Y, centre.Z, half * 2, m[3] * scale, m[2] * scale, under > 0 ? .002f : .004f + m[4] * scale * .3f);
                break;
            }
            case FigureForm.Tube:
            {
                Vector3 from = At(m[0], m[1] + m[3] / 2), over = under > 0 ? new(0, 0, Proud) : default;
                Round(mesh, from - over, from + over + new Vector3(0, 0, m[2] * scale), half);
                break;
            }
            case FigureForm.Chambers:
                Vector3 rear = At(m[0], m[1] + m[3] / 2), front = At(m[0] + m[2], m[1] + m[3] / 2);
                if (mesh.Edge == null) Round(mesh, rear, front, half);
                else Chambers(mesh, rear, front, half, (int)m[4]);
                break;
            case FigureForm.Can:
                Round(mesh, At(m[0] + m[2] / 2, m[1] + m[3]), At(m[0] + m[2] / 2, m[1]), half);
                break;
            case FigureForm.Turned:
            {
                Span<Ring> rings = stackalloc Ring[m.Length / 2];
                for (int i = 0; i < rings.Length; i++)
                    rings[i] = new((m[i * 2] - m[0]) * scale, (m[^1] - m[i * 2 + 1]) * scale, (m[^1] - m[i * 2 + 1]) * scale);
                if (mesh.Edge == null && half < .05f)       // far away a thin one is a plain cone
                {
                    rings[1] = rings[^1];
                    rings = rings[..2];
                }
                using (mesh.Place(MeshBuilder.Along(At(m[0], m[^1]), At(m[^3], m[^1]))))
                    mesh.Loft(rings, half < .015f ? 8 : mesh.MinSize > 0 ? 14 : half > .05f ? 36 : 20, mesh.MinBevel > 0 || half < .015f ? 0 : .004f);
                break;
            }
            case FigureForm.Stock or FigureForm.Handle:
                if (mesh.Edge != null) Carve(mesh, part, half, place, scale);
                else mesh.Plate(Outline(part, place), half * 2, .007f);
                break;
            case FigureForm.Plate:
            {
                Span<Vector2> corners = stackalloc Vector2[m.Length / 2];
                for (int i = 0; i < corners.Length; i++) corners[i] = At(m[i * 2], m[i * 2 + 1]) is var p ? new(p.Z, p.Y) : default;
                bool rounded = mesh.Edge != null && materials[part.Finish] is { IsMoulded: true, Stuff: not Stuff.Painted };
                mesh.Plate(corners, half * 2, under > 0 ? .002f : rounded ? half * .55f : .007f);
                break;
            }
            case FigureForm.Drum:
                float flat = half - Rim(m[2] * scale).Bevel;
                Round(mesh, At(m[0], m[1], -flat), At(m[0], m[1], flat), m[2] * scale);
                break;
            case FigureForm.Bar:
                for (int side = under > 0 ? -1 : 1; side <= 1; side += 2)
                    mesh.Bar(At(m[0], m[1], side * under), At(m[2], m[3], side * under), m[4] * scale / 2, sides: 7, closed: true);
                break;
            case FigureForm.Bow:
            {
                var path = new Vector3[mesh.Edge == null ? 8 : mesh.MinSize > 0 ? 11 : m[2] * scale > .05f ? 43 : 25];
                for (int side = under > 0 ? -1 : 1; side <= 1; side += 2)
                {
                    for (int i = 0; i < path.Length; i++)
                    {
                        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(float.Lerp(m[4], m[5], i / (path.Length - 1f))));
                        if (m is [_, _, _, _, _, _, var square, var longer])
                            (cos, sin) = (longer * MathF.CopySign(MathF.Pow(MathF.Abs(cos), square), cos), MathF.CopySign(MathF.Pow(MathF.Abs(sin), square), sin));
                        path[i] = At(m[0] + m[2] * cos, m[1] + m[2] * sin, side * under);
                    }
                    // A trigger guard is bent from a strap, not from wire.
                    using (mesh.Place(Matrix4x4.CreateScale(m.Length > 6 && under == 0 ? 2 : 1, 1, 1))) mesh.Hose(path, m[3] * scale / 2, 6, 1);
                }
                break;
            }
        }
    }

    /// Where ground and walls have gone through a plate's finish: two scratches near a corner, nowhere the same.
    static void Scratch(MeshBuilder mesh, FigurePart part, float half, in Matrix4x4 place, float scale)
    {
        const float Inside = .009f, Off = .0006f, Thin = .0015f;
        var paint = mesh.Paint;
        bool isPale = (paint.Rgb >> 8 & 255) > 0x48;
        mesh.Paint = paint.Mixed(isPale ? new(0x3A4046) : new(0xA8B0B6), .7f) with { Grain = Grain.None };
        int count = part.Measures.Length / 2;
        Vector2 Corner(int i) => new(part.Measures[i % count * 2], part.Measures[i % count * 2 + 1]);
        for (int i = 0; i < count; i += 2)
        {
            Vector2 at = Corner(i), back = (Corner(i + count - 1) - at) * scale, ahead = (Corner(i + 1) - at) * scale;
            float room = MathF.Min(back.Length(), ahead.Length()), uneven = MathF.Sin(i * 2.4f + at.X * .4f);
            (back, ahead) = (Vector2.Normalize(back), Vector2.Normalize(ahead));
            Vector2 along = Vector2.Normalize(ahead + back * (.7f + .4f * uneven)), aside = new Vector2(-along.Y, along.X) * Thin / scale;
            at += (back + ahead) * Inside / scale;
            for (int line = 0; line < 2; line++)
            {
                float far = MathF.Min(.03f + .012f * uneven, room * .45f) * (1 - line * .4f) / scale;
                Vector2 from = at + aside * (line * 3.6f) + along * (line * .3f * far), to = from + along * far, middle = (from + to) / 2;
                if (room < .03f || !part.Shape.Holds(from) || !part.Shape.Holds(to)) continue;
                foreach (int side in sides)
                {
                    int first = mesh.Vertices.Count;
                    foreach (var spot in (ReadOnlySpan<Vector2>)[from, middle - aside * side, to, middle + aside * side])
                        mesh.Add(Vector3.Transform(new(0, spot.Y, spot.X), place) with { X = side * (half + Off) }, new(side, 0, 0), default);
                    mesh.Quad(first, first + 1, first + 2, first + 3);
                }
            }
        }
        mesh.Paint = paint;
    }

    static readonly int[] sides = [-1, 1];

    static float Thickest(FigurePart part)
    {
        float most = 0;
        for (int i = 3; i < part.Measures.Length; i += 4) most = MathF.Max(most, part.Measures[i]);
        return most;
    }

    /// How far a carved part reaches to the side at a point of the sheet, measured on the sheet.
    static float CarvedReach(FigurePart part, Vector2 at)
    {
        var m = part.Measures;
        var (along, across) = part.Form == FigureForm.Stock ? (at.X, at.Y) : (at.Y, at.X);
        int cut = 0;
        while (cut + 8 < m.Length && along > m[cut + 4]) cut += 4;
        float t = Math.Clamp((along - m[cut]) / (m[cut + 4] - m[cut]), 0, 1), from = At(1), to = At(2);
        float off = Math.Clamp(MathF.Abs(2 * across - from - to) / (to - from), 0, 1), square = Square(part.Finish);
        return At(3) / 2 * MathF.Pow(1 - MathF.Pow(off, square), 1 / square);

        float At(int edge)
        {
            return Form.Flowing(Of(Math.Max(cut - 4, 0)), Of(cut), Of(cut + 4), Of(Math.Min(cut + 8, m.Length - 4)), t);

            (float, float) Of(int cut) => (m[cut], m[cut + edge]);
        }
    }

    /// How boxy a carved part is: metal has flat sides and broken edges.
    static float Square(Finish finish) => materials[finish].IsMoulded ? 2.8f : 4.5f;

    /// What is left of a carved part far away: the corners of its two ends.
    static Vector2[] Outline(FigurePart part, in Matrix4x4 place)
    {
        var m = part.Measures;
        int last = m.Length - 4;
        return [Corner(0, 1, place), Corner(last, 1, place), Corner(last, 2, place), Corner(0, 2, place)];

        Vector2 Corner(int cut, int edge, in Matrix4x4 place)
        {
            var at = Vector3.Transform(part.Form == FigureForm.Stock ? new(0, m[cut + edge], m[cut]) : new(0, m[cut], m[cut + edge]), place);
            return new(at.Z, at.Y);
        }
    }

    /// What is shorter lies before the end of a stock: it meets that with a sharp edge.
    const float Pad = .04f;

    static void Carve(MeshBuilder mesh, FigurePart part, float half, in Matrix4x4 place, float scale)
    {
        const float Thin = .016f;
        bool lies = part.Form == FigureForm.Stock;
        var m = part.Measures;
        int cuts = m.Length / 4;
        Span<Ring> rings = stackalloc Ring[cuts + 2];
        float more = half - Thickest(part) * scale / 2, tallest = 0;
        for (int i = 0; i < cuts; i++)
        {
            float along = m[i * 4], from = m[i * 4 + 1], to = m[i * 4 + 2];
            var centre = Vector3.Transform(lies ? new(0, (from + to) / 2, along) : new(0, along, (from + to) / 2), place);
            rings[i + 1] = new(lies ? centre.Z : -centre.Y, m[i * 4 + 3] * scale / 2 + more, (to - from) * scale / 2,
                0, lies ? centre.Y : centre.Z, Square(part.Finish));
            tallest = MathF.Max(tallest, rings[i + 1].Rz);
        }
        (rings[0], rings[1]) = Rounded(rings[1], rings[2]);
        bool isPad = MathF.Abs(rings[^2].Y - rings[1].Y) < Pad;
        (rings[^1], rings[^2]) = isPad ? (rings[^2], rings[^2] with { Y = float.Lerp(rings[^2].Y, rings[^3].Y, .1f) }) : Rounded(rings[^2], rings[^3]);
        var frame = lies ? MeshBuilder.Frame(Vector3.UnitX, Vector3.UnitZ, Vector3.UnitY)
            : MeshBuilder.Frame(Vector3.UnitX, -Vector3.UnitY, Vector3.UnitZ);
        int first = mesh.Vertices.Count;
        bool isNear = mesh.MinSize == 0 || mesh.Roundness > 1;
        int sides = tallest > .05f && (isNear || lies) ? isNear ? 32 : 16 : tallest < Thin && !isNear ? 7 : isNear ? 16 : 11;
        if (isNear && cuts > 2) rings = new Form(sides, rings.ToArray()).Flowing(.014f, float.MaxValue).Rings;         // as a knife goes, without corners
        using (mesh.Place(frame)) mesh.Loft(rings, sides, mesh.MinBevel > 0 ? 0 : .003f);
        // The grain runs along the piece.
        foreach (ref var vertex in CollectionsMarshal.AsSpan(mesh.Vertices)[first..]) vertex.Uv = new(vertex.Uv.Y, vertex.Uv.X);

        // An end and the cut before it, drawn in and set back.
        static (Ring, Ring) Rounded(Ring end, Ring next)
        {
            float gap = next.Y - end.Y, round = MathF.Min(MathF.Min(end.Rx, end.Rz) * .5f, MathF.Abs(gap) * .7f);
            return (end with { Rx = end.Rx - round * .7f, Rz = end.Rz - round * .7f }, end with { Y = end.Y + MathF.CopySign(round * .8f, gap) });
        }
    }

    /// The bevel of an end lies beyond it.
    static void Round(MeshBuilder mesh, Vector3 from, Vector3 to, float radius)
    {
        var (sides, bevel) = Rim(radius);
        if (mesh.MinSize == 0) sides = radius > .06f ? 48 : sides * 2;      // from close by an eye finds the corners
        using (mesh.Place(MeshBuilder.Along(from, to)))
            mesh.Cylinder(0, Vector3.Distance(from, to), radius, sides: sides, bevel: bevel > mesh.MinBevel ? bevel : 0);
    }

    static (int Sides, float Bevel) Rim(float radius) =>
        radius > .067f ? (20, .005f) : radius > .034f ? (14, .005f) : radius > .0157f ? (10, .003f) : (8, .002f);
}
