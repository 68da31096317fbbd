using System.Numerics;
using static Game.InView;

namespace Game;

// How one sign lies over the picture: its words and its arrow in sight, off the cross-hair, and beside heads.
static class SignLayout
{
    public const float HighestMark = 190;           // on the screen
    const float Widest = 630, Breath = 1.1f;        // from the middle of the screen; the mark grows and shrinks

    // `number`: in its words; it stays as long as they do.
    public static void SetWords(SceneObject plate, int text, int? number = null, char? letter = null)
    {
        var words = plate.Find("Words")!.Get<Label>()!;
        int? part = letter != null ? letter : number;
        int id = part != null ? -(text * 100 + part.Value) : text;         // else the label would take the bare text when it starts
        if (words.iLanguageTableIndex == id) return;
        words.iLanguageTableIndex = id;
        words.Text = letter != null ? Text(text, letter.Value) : number != null ? Text(text, number.Value) : Text(text);
    }

    public static void PutRing(SceneObject ring, Vector3 place)
    {
        var at = OnHud(Camera.Main!, place);
        ring.LocalPosition = at with { Y = Math.Clamp(at.Y, -HighestMark, HighestMark), Z = 0 };
    }

    // On the cross-hair, or so close to it that they disturb who aims.
    public static bool DisturbsAim(SceneObject words, float height)
    {
        const float Clear = 40;
        var (mark, half) = (words.Parent!.LocalPosition, words.Get<Widget>()!.Size / 2);
        return MathF.Abs(mark.X + words.LocalPosition.X) < Clear + half.X && MathF.Abs(mark.Y + height) < Clear + half.Y;
    }

    // Its words; the mark itself stays where it is. To the right they end at the weapons, with the box that counts a reload.
    public static void KeepInPicture(SceneObject mark, SceneObject plate, float? height = null)
    {
        plate.Get<FitText>()!.Fit();
        float at = mark.LocalPosition.X, most = MathF.Max(0, Widest - plate.Get<Widget>()!.Size.X / 2 * Breath);
        var (high, half) = (height ?? plate.LocalPosition.Y, plate.Get<Widget>()!.Size / 2);
        float right = !Device.Current.Handheld && mark.LocalPosition.Y + high - half.Y < TakenPlaces.WeaponsTop ? TakenPlaces.WeaponsLeft - half.X : most;
        plate.LocalPosition = new(Math.Clamp(at, -most, MathF.Min(right, most)) - at, high, 0);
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
