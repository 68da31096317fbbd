using System.Numerics;

namespace Game;

// Which enemies the player can make out in the picture. While there is one, nothing leads him away.
public sealed partial class GameUI
{
    const float Watch = .2f;                                // seconds between two looks
    const float Remembered = .3f;                           // so long he counts after he has ducked
    const float FarRange = 60, SightRange = 34, HelmetRange = 16, ChestBelowHead = .45f;    // metres: farther off an enemy is a speck
    const float BesideMe = .22f, AboveMe = .15f;            // metres from my head to where I hide nobody
    const float AroundCrossHair = 3, BodyWidth = 45;        // degrees; the latter from a metre away
    const float Margin = .03f;                              // of the picture's width

    float plainUntil, nextWatch;
    bool facesOne;              // of whom he sees at least something

    const float SmallFrom = 18, FoeMarkAbove = 42;          // metres from which he is easily overlooked; above his head on the screen

    [Stored] public SceneObject objFoe;         // over the enemy to shoot at, unless he stands before the cross-hair anyway

    bool isOnTarget;            // he is in the cross-hair

    public CharacterHuman? InPlainView { get; private set; }        // an enemy

    void LookRound(CharacterHuman? me)
    {
        bool isGone = me == null || InPlainView != null && InPlainView.IsDead() || uponMe != null && uponMe.IsDead();
        if (isGone) (InPlainView, uponMe, facesOne, isOnTarget, nextWatch) = (null, null, false, false, 0);
        if (me == null || Clock.Now < nextWatch) return;
        nextWatch = Clock.Now + Watch;
        var seen = EnemyInPlainView(me);
        if (seen != null) (InPlainView, plainUntil) = (seen, Clock.Now + Remembered);
        else if (Clock.Now >= plainUntil || InPlainView != null && InPlainView.IsCloacking()) InPlainView = null;
        isOnTarget = seen != null && (IsAimedAt(seen.HeadPosition) || IsAimedAt(Chest(seen)));
        facesOne = seen != null || SeesAnEnemy(me);
        uponMe = UnseenUponMe(me);
    }

    void MarkFoe()
    {
        var view = Camera.Main!;
        objFoe.Active = Advice == Advice.Shoot && (!isOnTarget || Vector3.Distance(InPlainView!.HeadPosition, view.Object.Position) > SmallFrom)
            && UIUtil.IsTargetInView(view.WorldToScreen(InPlainView!.HeadPosition), Screen.Width * Margin, 0);
        if (objFoe.Active) objFoe.LocalPosition = OnHud(view, InPlainView!.HeadPosition) + Vector3.UnitY * FoeMarkAbove;
    }

    // Anything of anybody: whoever faces him is not told to turn round.
    static bool SeesAnEnemy(CharacterHuman me)
    {
        foreach (var actor in me.teamInfo?.enemies ?? [])
            if (actor is CharacterHuman enemy && IsAbout(enemy) && (IsSeen(enemy.HeadPosition, FarRange) || IsSeen(Chest(enemy), FarRange))) return true;
        return false;
    }

    // Near enough to be shot: a helmet above a wall is small. The nearest to where he aims.
    static CharacterHuman? EnemyInPlainView(CharacterHuman me)
    {
        CharacterHuman? first = null;
        float least = float.PositiveInfinity;
        foreach (var actor in me.teamInfo?.enemies ?? [])
            if (actor is CharacterHuman enemy && IsAbout(enemy) && AngleTo(Chest(enemy)) is var angle && angle < least
                && (IsOpen(enemy.HeadPosition, HelmetRange) || IsOpen(Chest(enemy), SightRange))) (first, least) = (enemy, angle);
        return first;

        bool IsOpen(Vector3 place, float range) => IsSeen(place, IsAimedAt(place) ? FarRange : range) && !IsBehindMe(me, place);
    }

    static float AngleTo(Vector3 place) => Vectors.Angle(Camera.Main!.Object.Forward, place - Camera.Main.Object.Position);

    static bool IsAimedAt(Vector3 place) =>
        AngleTo(place) < MathF.Max(AroundCrossHair, BodyWidth / Vector3.Distance(place, Camera.Main!.Object.Position));

    static bool IsAbout(CharacterHuman enemy) => !enemy.IsDead() && !enemy.IsCloacking();

    static Vector3 Chest(CharacterHuman enemy) => enemy.HeadPosition - Vector3.UnitY * ChestBelowHead;

    // My own soldier stands before the camera.
    static bool IsBehindMe(CharacterHuman me, Vector3 place)
    {
        Vector3 eye = Camera.Main!.Object.Position, way = place - eye, head = me.HeadPosition - eye;
        Vector3 flat = way with { Y = 0 };
        float along = Vector3.Dot(head, flat) / MathF.Max(flat.LengthSquared(), .01f);
        var aside = way * along - head;
        return along is > 0 and < 1 && aside.Y < AboveMe && (aside with { Y = 0 }).Length() < BesideMe;
    }

    static bool IsSeen(Vector3 place, float range)
    {
        var view = Camera.Main!;
        var way = place - view.Object.Position;
        return way.Length() < range && UIUtil.IsTargetInView(view.WorldToScreen(place), Screen.Width * Margin, 0)
            && !Physics.Ray(view.Object.Position, way, out _, way.Length(), GameRayCheckLayer.GroundLayerMask);
    }
}
