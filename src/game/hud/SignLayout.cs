using System.Numerics;
using static Game.InView;

namespace Game;

// How one sign lies over the picture: its arrow in sight, off the cross-hair, and beside heads.
static class SignLayout
{
    public const float HighestMark = 190;           // on the screen

    public static void PutRing(SceneObject ring, Vector3 place)
    {
        var at = OnHud(Camera.Main!, place);
        ring.LocalPosition = at with { Y = Math.Clamp(at.Y, -HighestMark, HighestMark), Z = 0 };
    }

    public static Vector3 AboveCrossHair(Vector3 sign)
    {
        const float Clear = 44, Above = 64;
        return MathF.Abs(sign.X) < Clear && MathF.Abs(sign.Y) < Clear ? sign with { Y = Above } : sign;
    }

    // Whoever stands in the dark round the lens is not seen: the sign stays at its rim, and its arrow points to him. `seen`: of whom some is in it.
    public static void PointOutOfLens(SceneObject sign, bool isThroughScope, Vector3? seen)
    {
        var at = sign.LocalPosition;
        bool isOutside = isThroughScope && at.Length() > Rim;
        if (isOutside) sign.LocalPosition = at * (Rim / at.Length());
        PointArrow(sign, !isOutside ? -Vector3.UnitY : Vectors.Normalise(seen is { } body ? (body - sign.LocalPosition) with { Z = 0 } : at));
    }

    static void PointArrow(SceneObject sign, Vector3 way)
    {
        const float ArrowAt = 20;
        var arrow = sign.Find("Below")!;
        arrow.LocalPosition = way * ArrowAt;
        arrow.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Atan2(way.Y, way.X));
    }

    // On the screen.
    public static float HalfAHead(Camera view, Vector3 head) => OnHud(view, head + Vector3.UnitY * .22f).Y - OnHud(view, head).Y;

    public static Vector3 BesideHead(GameCharacter one, Camera view, Vector3 sign)
    {
        const float HalfASign = 18, StillHis = 90;      // farther from the enemy's head it would mean nobody
        var body = TakenPlaces.BodyOf(one, view);
        float middle = (body.Left + body.Right) / 2, clear = (body.Right - body.Left) / 4 + HalfASign;
        if (sign.Y < body.Low || sign.Y > body.High + HalfASign || MathF.Abs(sign.X - middle) > clear) return sign;
        float free = sign.X < middle ? middle - clear : middle + clear;
        return MathF.Abs(free - sign.X) > StillHis ? sign : sign with { X = free };
    }
}
