using System.Numerics;

namespace Game;

// Which enemies the player can make out in the picture. While there is one, nothing leads him away.
public sealed partial class GameUI
{
    const float Watch = .2f;                                // seconds between two looks
    const float Remembered = 1;                          // so long he counts after he has ducked
    const float FarRange = 60, SightRange = 34, HelmetRange = 23, ChestBelowHead = .45f;    // metres: farther off an enemy is a speck
    const float BesideMe = .35f, AboveMe = .15f;            // metres from my head to where I hide nobody
    const float AroundCrossHair = 3;                        // degrees
    const float Margin = .03f;                              // of the picture's width

    float plainUntil, nextWatch;
    bool facesOne;              // of whom he sees at least something

    const float SmallFrom = 18, FoeMarkAbove = 42;          // metres from which he is easily overlooked; above his head on the screen

    [Stored] public SceneObject objFoe;         // over an enemy whom one may overlook, and over the place where he has ducked

    bool seesHim;
    Vector3 lastSeenAt;         // his head

    public CharacterHuman? InPlainView { get; private set; }        // an enemy

    void LookRound(CharacterHuman? me)
    {
        bool isGone = me == null || InPlainView != null && InPlainView.IsDead() || uponMe != null && uponMe.IsDead();
        if (isGone) (InPlainView, uponMe, facesOne, nextWatch) = (null, null, false, 0);
        if (me == null || Clock.Now < nextWatch) return;
        nextWatch = Clock.Now + Watch;
        var seen = EnemyInPlainView(me);
        seesHim = seen != null;
        if (seen != null) lastSeenAt = seen.HeadPosition;
        if (seen != null) (InPlainView, plainUntil) = (seen, Clock.Now + Remembered);
        else if (Clock.Now >= plainUntil || InPlainView != null && InPlainView.IsCloacking()) InPlainView = null;
        facesOne = seen != null || SeesAnEnemy(me);
        uponMe = UnseenUponMe(me);
    }

    void MarkFoe()
    {
        var view = Camera.Main!;
        var place = InPlainView != null && seesHim ? InPlainView.HeadPosition : lastSeenAt;
        objFoe.Active = InPlainView != null && (!seesHim || Vector3.Distance(place, view.Object.Position) > SmallFrom)
            && UIUtil.IsTargetInView(view.WorldToScreen(place), Screen.Width * Margin, 0);
        if (objFoe.Active) objFoe.LocalPosition = OnHud(view, place) + Vector3.UnitY * FoeMarkAbove;
    }

    // Anything of anybody: whoever faces him is not told to turn round.
    static bool SeesAnEnemy(CharacterHuman me)
    {
        foreach (var actor in me.teamInfo?.enemies ?? [])
            if (actor is CharacterHuman enemy && IsAbout(enemy) && (IsSeen(enemy.HeadPosition, FarRange) || IsSeen(Chest(enemy), FarRange))) return true;
        return false;
    }

    // Near enough to be shot: a helmet above a wall is small.
    static CharacterHuman? EnemyInPlainView(CharacterHuman me)
    {
        foreach (var actor in me.teamInfo?.enemies ?? [])
            if (actor is CharacterHuman enemy && IsAbout(enemy) && (IsOpen(enemy.HeadPosition, HelmetRange) || IsOpen(Chest(enemy), SightRange))) return enemy;
        return null;

        bool IsOpen(Vector3 place, float range) => IsSeen(place, IsAimedAt(place) ? FarRange : range) && !IsBehindMe(me, place);
    }

    static bool IsAimedAt(Vector3 place) => Vectors.Angle(Camera.Main!.Object.Forward, place - Camera.Main.Object.Position) < AroundCrossHair;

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
