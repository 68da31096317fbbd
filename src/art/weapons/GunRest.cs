using System;
using System.Numerics;

namespace Art;

/// What a weapon lies on when it is shown: a dark bar on the ground, and on it two posts with caps of brass, where its underside is free for them.
public static class GunRest
{
    const float Margin = 4, Beside = 4;         // at least this lies between the lowest part and the bar, and beside a post, on the sheet
    const float Widest = 2.1f, Highest = .94f, Middle = .46f;      // on the stage, in metres: a slim weapon has higher posts

    /// In degrees, as it is shown first: its side, and something of its muzzle.
    public const float Turn = -118;

    const float Lean = 9 * MathF.PI / 180;      // so far its top leans towards whoever looks at it

    static readonly Paint frame = new(0x171B20, .08f), cap = new(0x8A6A34, .6f);

    /// Light for steel: the sun's beam stands between the camera and the weapon and would wash it out, a soldier's rim of light makes steel
    /// white, and a bright sky flat.
    public static void Light(Atmosphere air) => (air.Beams, air.RimStrength, air.SkyStrength, air.SunStrength) = (0, 1.9f, 1.8f, 4.6f);

    /// Where the rest stands, in the weapon's own measures: in the middle of its length, below all its parts.
    public static Vector3 Foot(WeaponKind weapon) =>
        new(0, Vector3.Transform(new(0, Ground(weapon), 0), WeaponShape.Place(weapon.Figure)).Y, (weapon.Butt.Z + weapon.Muzzle.Z) / 2);

    /// Sets a weapon on the lobby's turntable, turned by so many degrees, as large as the stage allows.
    public static void Place(SceneObject weapon, float degrees = Turn)
    {
        if (Armoury.Of(weapon) is not { } kind) return;
        float angle = float.DegreesToRadians(degrees);
        Quaternion turn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, angle),
            lean = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, -Lean * MathF.Sin(angle));
        weapon.LocalScale = new(Size(kind));
        weapon.Position = HangarKit.GunPlace - Vector3.Transform(Foot(kind) * weapon.LocalScale.X, turn);
        weapon.Rotation = turn * lean;
        if (weapon.Find("Rest") is var rest && rest != null) rest.LocalRotation = Quaternion.Inverse(lean);
    }

    /// As large as the stage allows.
    static float Size(WeaponKind kind) =>
        MathF.Min(Widest / (kind.Muzzle.Z - kind.Butt.Z), Highest / (WeaponShape.ScaleOf(kind.Figure) * (Lowest(kind.Figure) + Margin - Top(kind.Figure))));

    /// How deep below a weapon's sheet its rest stands.
    static float Ground(WeaponKind kind)
    {
        float lowest = Lowest(kind.Figure), middle = Middle / (Size(kind) * WeaponShape.ScaleOf(kind.Figure));
        return MathF.Max(lowest + Margin, lowest / 2 + middle);
    }

    /// Puts a rest under a weapon.
    public static void Stand(SceneObject weapon)
    {
        if (Armoury.Of(weapon) is not { } kind) return;
        var rest = new SceneObject("Rest", weapon).Add<Model>();
        (rest.Shape, rest.Finest) = ("Rest/" + kind.Name, Detail.Close);
    }

    internal static void Build(MeshBuilder b, WeaponKind weapon)
    {
        var place = WeaponShape.Place(weapon.Figure);
        float foot = Foot(weapon).Y, width = weapon.Figure.Width;
        Vector3 fore = Under(.7f, .76f, .64f, .82f, .88f, .92f), rear = Under(.16f, .12f, .21f, .27f);
        float size = weapon.Figure.Held!.Metres;      // a pistol's is as much smaller as it is shown larger
        b.Paint = frame;
        b.Box(0, foot + .005f * size, (fore.Z + rear.Z) / 2, MathF.Max(.1f * size, .046f), .014f * size, fore.Z - rear.Z + .08f * size, .004f * size);
        foreach (var top in (Vector3[])[fore, rear])
        {
            b.Paint = frame;
            b.Bar(top with { Y = foot + .006f * size }, top, .013f * size, .008f * size, 18);
            b.Box(0, top.Y - .012f * size, top.Z, .07f * size, .012f * size, .036f * size, .004f * size);
            b.Paint = cap;
            b.Box(0, top.Y - .002f * size, top.Z, .054f * size, .01f * size, .026f * size, .004f * size);
        }

        // As broad as a post's cap, outside the trigger guard, and with nothing that hangs down beside it.
        bool IsFree(float x, float y) => Underside(weapon.Figure, x, wire: true) < y + 1
            && MathF.Abs(Underside(weapon.Figure, x - 1.5f) - y) < 1.5f
            && MathF.Abs(Underside(weapon.Figure, x + 1.5f) - y) < 1.5f
            && MathF.Max(Underside(weapon.Figure, x - Beside), Underside(weapon.Figure, x + Beside)) < y + 9;

        // The first of these shares of its length at which no grip or magazine hangs down, and how deep the weapon reaches there.
        Vector3 Under(params ReadOnlySpan<float> shares)
        {
            float deepest = Lowest(weapon.Figure), x = shares[0] * width;
            foreach (float share in shares)
                if (Underside(weapon.Figure, share * width) is > 0 and var free && free < deepest - 9 && IsFree(share * width, free))
                {
                    x = share * width;
                    break;
                }
            float y = Underside(weapon.Figure, x);
            if (y == 0) y = Underside(weapon.Figure, x, wire: true);        // all that some stocks are made of
            return Vector3.Transform(new(0, y > 0 ? y : deepest, x), place);
        }
    }

    /// Of what stands out above its sheet.
    static float Top(Figure figure)
    {
        float top = 0;
        foreach (var part in figure.Parts) top = MathF.Min(top, part.Shape.Bounds.Y);
        return top;
    }

    static float Lowest(Figure figure)
    {
        float lowest = 0;
        foreach (var part in figure.Parts) lowest = MathF.Max(lowest, part.Shape.Bounds.Bottom);
        foreach (var part in figure.Fittings) lowest = MathF.Max(lowest, part.Shape.Bounds.Bottom);
        return lowest;
    }

    static float Underside(Figure figure, float x, bool wire = false)
    {
        for (float y = Lowest(figure); y > 0; y -= .4f)
            foreach (var part in figure.Parts)
                if ((wire || part.Form is not (FigureForm.Bar or FigureForm.Bow)) && Holds(part, x, y)) return y;
        return 0;

        // A tube is as thick at its ends as in its middle, whatever corners its outline has.
        static bool Holds(FigurePart part, float x, float y) => part.Form == FigureForm.Tube
            ? part.Shape.Bounds is var b && x >= b.X && x <= b.Right && y >= b.Y && y <= b.Bottom : part.Shape.Holds(new(x, y));
    }
}
