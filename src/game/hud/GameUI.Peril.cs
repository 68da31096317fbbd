using System.Numerics;

namespace Game;

// Nobody runs blindly into an enemy, or into his fire: a skull stands over the cover where one is known to sit, or on the way to which he would be shot.
// It names no key: that would read as one to press. An enemy whom he is to face comes first.
public sealed partial class GameUI
{
    const int EnemyThereText = 28997, UnderFireText = 28998;

    [Stored] public SceneObject objPeril;

    readonly SeenWay perilWay = new();
    WayMark perilMark;
    int? perilKey;
    float nextPerilLook;
    readonly float[] underFireAt = new float[(int)EWayPointLinkDir.None];       // by key
    int nextKeyToLookAt;
    bool isHeld;                        // the way of that key: an enemy sits at its end

    void WarnOfTakenCover(CharacterHuman? me)
    {
        const float Pace = .15f;        // seconds between two looks
        if (me == null || !MayWarn || me.IsMoving() || me.eActionState == EActionState.Fire || LooksThroughScope)
        {
            (perilKey, nextPerilLook) = (null, 0);
            Array.Clear(underFireAt);
        }
        else if (Clock.Now >= nextPerilLook)
        {
            (perilKey, nextPerilLook) = (KeyToAnEnemy(me), Clock.Now + Pace);
            isHeld = perilKey != null;
            LookAlongNextWay(me);
            perilKey ??= KeyIntoFire();
        }
        bool isTold = perilKey != null && objWayMark.Active && perilKey == controller.LeadKey;      // the skull stands beside that key then
        bool isFacingOne = Advice is Advice.LookAside or Advice.TurnRound or Advice.Shoot;
        bool isOnRun = me != null && me.IsMoving();
        var goal = isOnRun ? HeldRunEnd(me!) : perilKey != null && !isTold && !isFacingOne ? me!.WayPointInSlot(perilKey.Value) : null;
        if (goal == null || isOnRun && objWayMark.Active)
        {
            objPeril.Active = false;
            return;
        }
        bool isSeen = perilWay.Find(goal, null, out var place);
        if (!(isOnRun ? perilMark.PutOnRun(place, isSeen, out _) : perilMark.PutForKey(perilKey, place, isSeen))) return;
        perilMark.ShowKey(false);
        perilMark.ShowGoal(Death, isAlone: true);
        perilMark.ShowWords(isOnRun || KnowsTheGame || HasNotice ? null : ReasonOfPeril, null);
    }

    // A way under fire is told throughout his first matches: its skull says less than an enemy who is seen there.
    int? ReasonOfPeril => !isHeld ? UnderFireText : KnowsWays ? null : EnemyThereText;

    // Where he runs into an enemy, in plain view or not: he can still turn back.
    WayPoint? HeldRunEnd(CharacterHuman me)
    {
        if (!MayWarn || !me.bFirstMoveArrived || RunEnd(me) is not WayPoint goal) return null;
        foreach (var enemy in me.VisibleEnemies)
            if ((enemy.IsMoving() ? enemy.RunsTo == goal : Lead.IsHeldBy(enemy, goal)) && Foes.IsKnown(me, enemy)) return goal;
        return null;
    }

    // Of several the one that leads to the nearest. Whoever is in plain view needs no mark.
    int? KeyToAnEnemy(CharacterHuman me)
    {
        var (found, least) = ((int?)null, float.PositiveInfinity);
        for (int key = 0; key < (int)EWayPointLinkDir.None; key++)
        {
            if (me.WayPointInSlot(key) is not WayPoint goal || goal == null || goal == me.waypointCurrent) continue;
            foreach (var enemy in me.VisibleEnemies)
            {
                float away = Vector3.Distance(enemy.position, me.position);
                if (away < least && enemy != InPlainView && Lead.IsHeldBy(enemy, goal) && Foes.IsKnown(me, enemy)) (found, least) = (me.SlotTo(goal) ?? key, away);
            }
        }
        return found;
    }

    // One at a time: that costs many looks.
    void LookAlongNextWay(CharacterHuman me)
    {
        int key = nextKeyToLookAt;
        nextKeyToLookAt = (key + 1) % underFireAt.Length;
        bool isUnderFire = me.WayPointInSlot(key) is WayPoint goal && goal != null && goal != me.waypointCurrent && lead.IsUnderFire(me, goal, Foes);
        underFireAt[key] = isUnderFire ? Clock.Now : 0;
    }

    // The one ahead first: he looks there.
    int? KeyIntoFire()
    {
        for (int key = 0; key < underFireAt.Length; key++)
            if (underFireAt[key] > 0) return key;
        return null;
    }
}
