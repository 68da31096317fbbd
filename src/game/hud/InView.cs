using System.Numerics;

namespace Game;

// What of somebody the picture shows, and who hides him there.
public static class InView
{
    public const float FarRange = 60, SightRange = 34;      // metres: farther off an enemy is a speck, or hard to make out
    const float HelmetRange = 20, ChestBelowHead = .45f;
    const float Shoulder = .25f;                            // metres from his middle
    const float AroundCrossHair = 3, AheadOfMe = 30, BodyWidth = 45;        // degrees; the last from a metre away
    public const float UponMe = 8;                          // metres: nobody farther off matters as much
    const float Margin = .03f;                              // of the picture's width
    public const float ArmsLength = 12;
    const float EyesAbove = 1.5f;                           // metres above the ground: whoever ducks behind low cover soon rises
    const float Uncovered = .8f;                            // of half the picture's width: farther out he is cut off, or below the buttons
    public const float Lens = 330, Rim = 285;                      // on the screen, from the middle of the scope to its rim, and to signs at it

    public static bool IsInSight(CharacterHuman enemy) => IsSeen(enemy.HeadPosition, FarRange) || IsSeen(Chest(enemy), FarRange) || ShowsAShoulder(enemy);

    // Half of him stands beside his cover.
    static bool ShowsAShoulder(CharacterHuman enemy)
    {
        var aside = Camera.Main!.Object.Right * Shoulder;
        return Shows(Chest(enemy) + aside) || Shows(Chest(enemy) - aside);

        bool Shows(Vector3 place) => IsOfBody(enemy, place) && IsSeen(place, HelmetRange);
    }

    // Square pixels of a picture 720 high: whoever shows less is not found in it.
    public const float ToFind = 90, ToFollow = 80;

    public static bool IsFound(CharacterHuman me, CharacterHuman enemy, float least = ToFind) => PixelsOf(me, enemy, least) >= least;

    // How much of the picture shows him, counted up to `enough`: not what is behind a mate or below the display. My own soldier hides nobody: one looks
    // through him. Whom my shot would hit counts, whatever of him that is. One place alone may be seen through a gap, and arms and legs alone are nobody yet.
    public static float PixelsOf(CharacterHuman me, CharacterHuman enemy, float enough)
    {
        if (me.AimedAt == enemy) return enough;
        var view = Camera.Main!;
        float metre = 360 / MathF.Tan(float.DegreesToRadians(view.FieldOfView / 2)) / Vector3.Distance(enemy.position, view.Object.Position), seen = 0;
        int places = 0;
        bool isSomebody = false;
        foreach (var part in enemy.hitBoxArray)
        {
            if (part == null) continue;
            var (middle, aside, size) = ShapeOf(part);
            if (IsBehindAMate(me, middle) || TakenPlaces.IsBelowDisplay(OnHud(view, middle))) continue;
            for (int side = -1; side <= 1; side += 2)
            {
                if (!IsSeen(middle + view.Object.Right * (aside * side), FarRange)) continue;
                (seen, places) = (seen + size / 2 * metre * metre, places + 1);
                isSomebody |= part.eHitBoxType is not (EHitBox.Arm or EHitBox.Leg);
            }
            if (seen >= enough && places > 1 && isSomebody) return enough;
        }
        return places > 1 && isSomebody ? MathF.Min(seen, enough) : 0;
    }

    // Its halves: metres from its middle, and square metres.
    static (Vector3 Middle, float Aside, float Size) ShapeOf(HitBox part)
    {
        var middle = part.Object.Get<Collider>() is var shape && shape != null ? part.Object.ToWorld(shape.Centre) : part.Object.Position;
        var (aside, size) = part.eHitBoxType switch { EHitBox.Arm => (.05f, .05f), EHitBox.Head => (.09f, .08f), EHitBox.Leg => (.07f, .09f), _ => (.14f, .09f) };
        return (middle, aside, size);
    }

    // However little that is.
    public static Vector3? HighestSeenOf(CharacterHuman enemy)
    {
        Vector3? highest = null;
        var right = Camera.Main!.Object.Right;
        foreach (var part in enemy.hitBoxArray)
        {
            if (part == null) continue;
            var (middle, aside, _) = ShapeOf(part);
            for (int side = -1; side <= 1; side += 2)
                if (middle + right * (aside * side) is var place && !(place.Y < highest?.Y) && IsSeen(place, SightRange)) highest = place;
        }
        return highest;
    }

    public static bool IsInLens(Vector3 place) => IsOnScreen(place) && OnHud(Camera.Main!, place).Length() < Lens;

    // Any part of him; but of whoever is close by the middle, or else he stands in the dark, though his arm fills the glass.
    public static bool IsInLens(GameCharacter me, CharacterHuman enemy)
    {
        Vector3 chest = Chest(enemy), aside = Camera.Main!.Object.Right * Shoulder;
        return Shows(enemy.HeadPosition) || Shows(chest) || !IsUponMe(me, enemy) && (Shows(chest + aside) || Shows(chest - aside));

        static bool Shows(Vector3 place) => IsInLens(place) && IsSeen(place, FarRange);
    }

    // How he stands decides whether a place beside his middle is his arm or air.
    static bool IsOfBody(CharacterHuman enemy, Vector3 place)
    {
        const float Beyond = 1;
        var eye = Camera.Main!.Object.Position;
        var way = place - eye;
        return Physics.Ray(eye, way, out var hit, way.Length() + Beyond, GameRayCheckLayer.CharacterHitBoxLayerMask)
            && hit.Object.Get<HitBox>() is var box && box != null && box.OwnerActor == enemy;
    }

    // Who is faint in the picture hides nobody.
    public static bool StandsInView(GameCharacter one, Camera view)
    {
        const float Faint = .6f;
        return !one.IsDead() && one.BodyRenderer is var body && body != null && body.Opacity > Faint && view.WorldToScreen(one.HeadPosition).Z > 0;
    }

    // In the cross-hair, or so close beside it that nobody else matters.
    public static bool StandsBefore(CharacterHuman me, CharacterHuman enemy) => IsAimedAt(enemy.HeadPosition) || IsAimedAt(Chest(enemy))
        || Vector3.Distance(enemy.position, me.position) < UponMe && AngleTo(Chest(enemy)) < AheadOfMe;

    public static bool IsUponMe(GameCharacter me, GameActor enemy) => Vector3.Distance(enemy.position, me.position) < UponMe;

    public static float AngleTo(Vector3 place) => Vectors.Angle(Camera.Main!.Object.Forward, place - Camera.Main.Object.Position);

    static bool IsAimedAt(Vector3 place) =>
        AngleTo(place) < MathF.Max(AroundCrossHair, BodyWidth / Vector3.Distance(place, Camera.Main!.Object.Position));

    public static Vector3 Chest(CharacterHuman enemy) => enemy.HeadPosition - Vector3.UnitY * ChestBelowHead;

    // My own soldier stands before the camera, and often a mate does.
    static bool IsBehindOneOfUs(GameCharacter me, Vector3 place)
    {
        return StandsInView(me, Camera.Main!) && Hides(me, place) || IsBehindAMate(me, place);
    }

    public static bool IsBehindAMate(GameCharacter me, Vector3 place)
    {
        const float Kit = .12f;     // metres that he carries on either side: a mark beside it would seem to mean him
        var view = Camera.Main!;
        foreach (var mate in me.LivingMates)
            if (StandsInView(mate, view) && Hides(mate, place, Kit)) return true;
        return false;
    }

    static bool Hides(GameCharacter one, Vector3 place, float kit = 0)
    {
        const float Above = .15f, Neck = -.2f, BesideHead = .2f, BesideBody = .35f;     // metres from his head to where he hides nothing
        return Passing(one, place) is { } aside
            && aside.Y < Above && (aside with { Y = 0 }).Length() < (aside.Y > Neck ? BesideHead : BesideBody + kit);
    }

    // From his head to where the line between the lens and that place passes him, if he stands between them.
    public static Vector3? Passing(GameCharacter one, Vector3 place)
    {
        Vector3 eye = Camera.Main!.Object.Position, way = place - eye, head = one.HeadPosition - eye, flat = way with { Y = 0 };
        float along = Vector3.Dot(head, flat) / MathF.Max(flat.LengthSquared(), .01f);
        return along is > 0 and < 1 ? way * along - head : null;
    }

    public static Vector3 OnHud(Camera view, Vector3 point) => UIUtil.ConvertPosToUI(view.WorldToScreen(point));

    public static bool IsOpen(CharacterHuman me, Vector3 place) => IsClear(place) && !IsBehindOneOfUs(me, place);

    public static bool IsClear(Vector3 place) => LineOfSight.IsFree(Camera.Main!.Object.Position, place);

    public static bool IsOnScreen(Vector3 place) => UIUtil.IsTargetInView(Camera.Main!.WorldToScreen(place), Screen.Width * Margin, 0);

    static bool IsSeen(Vector3 place, float range) =>
        Vector3.Distance(place, Camera.Main!.Object.Position) < range && IsOnScreen(place) && IsClear(place);

    // Nobody watches a place at the edge of the picture.
    public static bool IsBeforeMe(Vector3 place)
    {
        const float HalfWidth = 640 * Uncovered;
        return IsOnScreen(place) && MathF.Abs(OnHud(Camera.Main!, place).X) < HalfWidth;
    }

    public static bool IsBlockedCloseBy(CharacterHuman me)
    {
        const float CloseBy = 10, Broad = 24, Aside = Lens * .85f;       // metres; a house fills it from farther off than a crate does
        var eye = Camera.Main!.Object;
        return Physics.Ray(eye.Position, eye.Forward, out _, CloseBy, GameRayCheckLayer.GroundLayerMask) || IsBehindAMate(me, eye.Position + eye.Forward * CloseBy)
            || IsWall(0, 0) && IsWall(-Aside, 0) && IsWall(Aside, 0) && IsWall(0, Aside);

        static bool IsWall(float x, float y)
        {
            var (from, way) = Camera.Main!.ScreenRay(UIUtil.ToScreen(new(x, y, 0)));
            return Physics.Ray(from, way, out _, Broad, GameRayCheckLayer.GroundLayerMask);
        }
    }

    // Whether he stands within its width: looking down, I still know that he is before me.
    public static bool IsInPicture(GameActor enemy)
    {
        var view = Camera.Main!;
        Vector3 ahead = Vectors.Normalise(view.Object.Forward with { Y = 0 }), way = enemy.position - view.Object.Position;
        float depth = Vector3.Dot(way, ahead), aside = MathF.Abs(Vector3.Dot(way, view.Object.Right));
        return depth > 0 && aside < depth * Uncovered * MathF.Tan(float.DegreesToRadians(view.FieldOfView / 2)) * Screen.Width / Screen.Height;
    }

    public static bool IsOpenBetween(CharacterHuman me, CharacterHuman enemy) =>
        LineOfSight.IsFree(me.position + Vector3.UnitY * EyesAbove, enemy.position + Vector3.UnitY * EyesAbove);
}
