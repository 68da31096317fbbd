using System.Numerics;
using static Game.InView;

namespace Game;

// A newcomer's shots that do nothing say why, now and then: which way he stands from the cross-hair, or how far off him the rocket has burst.
// Each is told once a match, and no more than a few: after that he sees it himself. It goes with the first hit, and when he aims at him.
public sealed partial class GameUI
{
    const int AimLeftText = 29110, AimRightText = 29111, AimHigherText = 29112, AimLowerText = 29113, BehindCoverText = 29114, ShortBurstsText = 29115,
        BurstOffText = 29116,
        TooFarText = 29189, NearMissText = 29190;

    int roundsMissed;                 // rounds since the last that struck anybody
    string? miss;               // to be told, if nothing hits in the next moment
    CharacterHuman? missed;     // of whom it speaks
    int missLine;               // the notice that says so
    float missedAt, missToldAt = float.NegativeInfinity;
    int missKind;
    readonly HashSet<int> missesTold = [];      // in this match; to the left and to the right are one kind

    // `aim` is where the gun pointed, without what its recoil has spread.
    public static void NoteMiss(Vector3 from, Vector3 aim)
    {
        const int Enough = 8;               // rounds of an automatic
        var hud = instance;
        if (hud == null || !MayTellOfMisses || MySoldier is not CharacterHuman me) return;
        bool isOneShot = FiresWhenLetGo(me) || Lead.IsSniper(me);
        if (++hud.roundsMissed < Enough && !isOneShot) return;
        var enemy = hud.NearestTo(from, aim, me);
        if (enemy == null) return;
        hud.roundsMissed = 0;
        if (!enemy.IsDead() && hud.WayToAim(from, aim, enemy, isOneShot) is { } text) hud.PlanToTell(text, Text(text), enemy);
    }

    static bool MayTellOfMisses => Util.IsMultiPlay() && !KnowsTheGame;

    public static void NoteBurst(Vector3 point)
    {
        const float Farthest = 9, Waist = 1;        // metres
        var hud = instance;
        if (hud == null || !MayTellOfMisses || MySoldier is not CharacterHuman me) return;
        var (nearest, least) = ((CharacterHuman?)null, Farthest);
        foreach (var enemy in me.VisibleEnemies)
            if (Vector3.Distance(enemy.position + Vector3.UnitY * Waist, point) is var away && away < least) (nearest, least) = (enemy, away);
        if (nearest != null) hud.PlanToTell(BurstOffText, Text(BurstOffText, (int)MathF.Round(least)), nearest);
    }

    // Nobody whom he does not know of: he has not meant him. Whoever has just fallen there may be meant as well.
    CharacterHuman? NearestTo(Vector3 from, Vector3 aim, CharacterHuman me)
    {
        const float Farthest = 45, Wide = .12f;     // metres; off the line, as a share of the way
        var (nearest, least) = ((CharacterHuman?)null, Wide);
        foreach (var actor in me.teamInfo?.enemies ?? [])
        {
            if (actor is not CharacterHuman enemy || enemy == null || !enemy.IsDead() && !enemy.CanBeSeen) continue;
            var way = (enemy.IsDead() ? enemy.position + Vector3.UnitY * CharacterHuman.StandingEye : enemy.HeadPosition) - from;
            float along = Vector3.Dot(way, aim);
            if (along <= 0 || along > Farthest || (way - aim * along).Length() / along is var off && off >= least || !enemy.IsDead() && !IsMeant(me, enemy)) continue;
            (nearest, least) = (enemy, off);
        }
        return nearest;
    }

    bool IsMeant(CharacterHuman me, CharacterHuman enemy)
    {
        const float Remembered = 6;         // seconds
        return Foes.WasSeenWithin(Remembered, enemy) || IsFound(me, enemy);
    }

    int? WayToAim(Vector3 from, Vector3 aim, CharacterHuman enemy, bool isOneShot)
    {
        const float OnHim = .3f, JustNow = 1;       // metres; seconds: who is fired at ducks, and it was not his cover that took the shots
        var eye = Camera.Main!.Object;
        if (Vector3.Distance(from, enemy.position) > MySoldier!.currentWeapon!.fMaxRange) return TooFarText;
        if (enemy.OpenPart(eye.Position) is not { } part) return Foes.WasSeenWithin(JustNow, enemy) ? null : BehindCoverText;
        if (IsBehindAMate(MySoldier!, Chest(enemy)) || IsBehindAMate(MySoldier!, part)) return null;       // it would seem to mean him
        var off = part - from - aim * Vector3.Dot(part - from, aim);
        float right = Vector3.Dot(off, eye.Right), up = off.Y;
        if (MathF.Max(MathF.Abs(right), MathF.Abs(up)) < OnHim) return isOneShot ? NearMissText : ShortBurstsText;
        float height = part.Y - up;
        bool passesBesideHim = MathF.Abs(right) >= OnHim && height > enemy.position.Y && height < enemy.HeadPosition.Y + OnHim;
        return passesBesideHim || MathF.Abs(right) > MathF.Abs(up) ? right > 0 ? AimRightText : AimLeftText : up > 0 ? AimHigherText : AimLowerText;
    }

    void PlanToTell(int text, string words, CharacterHuman enemy)
    {
        const float Pause = 15;
        const int Most = 3;
        int kind = text switch { AimRightText => AimLeftText, AimLowerText => AimHigherText, _ => text };
        if (Clock.Now > missToldAt + Pause && missesTold.Count < Most && !missesTold.Contains(kind))
            (miss, missKind, missed, missedAt) = (words, kind, enemy, Clock.Now);
    }

    // A scope has closed by then. What he is told to do comes back when he has read it; what decides the match is not cut short.
    void TellMiss()
    {
        const float Moment = .25f, Seconds = 1.8f;
        if (missed != null && (missed.IsDead() || MySoldier is CharacterHuman { AimedAt: var aimed } && aimed == missed)) TakeBackMiss();       // it is no longer true
        if (miss == null || Clock.Now < missedAt + Moment) return;
        if ((!HasNotice || said != null) && !Plight.IsBadlyHurt && MySoldier != null && !MySoldier.IsDead() && MayRead(miss))
        {
            Hint(miss, Seconds, Presses.Some);
            (missToldAt, missLine) = (Clock.Now, NumberOfNotice);
            missesTold.Add(missKind);
        }
        miss = null;
    }

    void TakeBackMiss()
    {
        if (miss == null && HasNotice && NumberOfNotice == missLine) UIWnd_ShowSimpleNotice(false, "");
        (miss, missed) = (null, null);
    }

    int NumberOfNotice => GetUIWnd(eUIWndType.SimpleNotice) is UIWnd_SimpleNotice notice ? notice.Number : 0;
}
