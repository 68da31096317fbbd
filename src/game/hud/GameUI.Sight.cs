using System.Numerics;

namespace Game;

// Which enemies the player can make out in the picture.
public sealed partial class GameUI
{
    const float Watch = .2f;                                // seconds between two looks
    const float TimeToNotice = .5f;                         // so long one is in plain view before the way to him goes out
    const float FarRange = 60, SightRange = 26, HelmetRange = 9, ChestBelowHead = .45f;     // metres: farther off an enemy is a speck
    const float BesideMe = .35f, AboveMe = .15f;            // metres from my head to where I hide nobody
    const float Margin = .03f;                              // of the picture's width

    float plainSince, nextWatch;
    bool facesOne;              // of whom he sees at least something

    public CharacterHuman? InPlainView { get; private set; }        // an enemy

    bool HasNoticedOne => InPlainView != null && Clock.Now >= plainSince + TimeToNotice;

    void LookRound(CharacterHuman? me)
    {
        bool isGone = me == null || InPlainView != null && InPlainView.IsDead();
        if (isGone) (InPlainView, facesOne, nextWatch) = (null, false, 0);
        if (me == null || Clock.Now < nextWatch) return;
        nextWatch = Clock.Now + Watch;
        var before = InPlainView;
        InPlainView = EnemyInPlainView(me);
        if (before == null) plainSince = Clock.Now;
        facesOne = InPlainView != null || SeesAnEnemy(me);
    }

    // Anything of anybody: whoever faces him is not told to turn round.
    static bool SeesAnEnemy(CharacterHuman me)
    {
        foreach (var actor in me.teamInfo?.enemies ?? [])
            if (actor is CharacterHuman enemy && IsAbout(enemy) && (IsSeen(enemy.HeadPosition, FarRange) || IsSeen(Chest(enemy), FarRange))) return true;
        return false;
    }

    // Near enough, and a good part of him: a helmet above a wall counts only from close by.
    static CharacterHuman? EnemyInPlainView(CharacterHuman me)
    {
        foreach (var actor in me.teamInfo?.enemies ?? [])
            if (actor is CharacterHuman enemy && IsAbout(enemy) && IsSeen(enemy.HeadPosition, SightRange) && !IsBehindMe(me, enemy.HeadPosition)
                && (IsSeen(enemy.HeadPosition, HelmetRange) || IsSeen(Chest(enemy), SightRange) && !IsBehindMe(me, Chest(enemy)))) return enemy;
        return null;
    }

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
