using System.Numerics;

namespace Game;

// Nobody runs blindly into an enemy, or into his fire: over the cover where one is known to sit, or to which he would run before one's barrel, stands a
// sign of danger with its key. It speaks when nothing else does; whoever runs there all the same sees it at the end of his run, and can turn back.
// Not to a newcomer: the line at the foot leads him elsewhere.
public sealed partial class GameUI
{
    [Stored] public SceneObject objPeril;

    readonly SeenWay perilWay = new();
    WayMark perilMark;
    WayPoint? perilGoal;
    int? perilKey;                      // that leads there
    float nextPerilLook;
    readonly Dictionary<WayPoint, float> underFireAt = [];      // when the way there was last found to be so
    int nextKeyToLookAt;
    float othersSpokeAt;

    void WarnOfTakenCover(CharacterHuman? me)
    {
        const float Pace = .15f;        // seconds between two looks
        if (me == null || me.IsMoving()) underFireAt.Clear();
        if (me == null || !MayWarn || me.IsMoving() || LooksThroughScope) (perilGoal, perilKey, nextPerilLook) = (null, null, 0);
        else if (Clock.Now >= nextPerilLook)
        {
            nextPerilLook = Clock.Now + Pace;
            LookAlongNextWay(me);
            var held = CoverOfAnEnemy(me);
            perilGoal = held != null ? held : IsToWait ? null : CoverUnderFire(me);
            perilKey = perilGoal != null ? me.SlotTo(perilGoal) : null;
        }
        const float Pause = .4f;        // seconds: it does not come and go between two other signs
        if (IsAnotherSignShown) othersSpokeAt = Clock.Now;
        bool isOnRun = me != null && me.IsMoving();
        var goal = !KnowsTheGame ? null : isOnRun ? objWayMark.Active ? null : HeldRunEnd(me!) : Clock.Now > othersSpokeAt + Pause ? perilGoal : null;
        if (goal == null)
        {
            objPeril.Active = false;
            return;
        }
        bool isSeen = perilWay.Find(goal, null, out var place);
        if (!(isOnRun ? perilMark.PutOnRun(place, isSeen) : perilMark.PutForKey(perilKey, place, isSeen))) return;
        perilMark.ShowKey(!isOnRun);
        perilMark.ShowGoal(Danger, isAlone: true);
    }

    // At a bomb site that he guards: ways that he is not to go need no sign.
    bool IsToWait => Util.GetGameMode<DemolitionMode>() is var mode && mode != null && mode.GuardedSite(this) != null;

    // Whom he sees, and what he is to do or could take. Who fires goes nowhere.
    bool IsAnotherSignShown => Advice is Advice.Shoot or Advice.LookAside or Advice.TurnRound || MySoldier is CharacterHuman { eActionState: EActionState.Fire }
        || objWayMark.Active || objAid.Active || objBeside.Active || objDrum.Active || objFoe.Active;

    // Where he runs into an enemy, in plain view or not: he can still turn back.
    WayPoint? HeldRunEnd(CharacterHuman me)
    {
        if (!MayWarn || !me.bFirstMoveArrived || RunEnd(me) is not WayPoint goal) return null;
        foreach (var enemy in me.VisibleEnemies)
            if ((enemy.IsMoving() ? enemy.RunsTo == goal : Lead.IsHeldBy(enemy, goal)) && Foes.IsKnown(me, enemy)) return goal;
        return null;
    }

    // Of several the nearest one's.
    WayPoint? CoverOfAnEnemy(CharacterHuman me)
    {
        const float WorthChanging = 3;      // metres
        var (found, least) = ((WayPoint?)null, float.PositiveInfinity);
        for (int key = 0; key < (int)EWayPointLinkDir.None; key++)
        {
            if (GoalOf(me, key) is not WayPoint goal) continue;
            foreach (var enemy in me.VisibleEnemies)
            {
                float away = Vector3.Distance(enemy.position, me.position) - (goal == perilGoal ? WorthChanging : 0);
                if (away < least && Lead.IsHeldBy(enemy, goal) && (enemy == InPlainView || Foes.IsKnown(me, enemy))) (found, least) = (goal, away);
            }
        }
        return found;
    }

    // Not to another side of his own cover.
    static WayPoint? GoalOf(CharacterHuman me, int key) => me.WayPointInSlot(key) is var goal && goal != me.waypointCurrent ? goal : null;

    // One at a time: that costs many looks.
    void LookAlongNextWay(CharacterHuman me)
    {
        int key = nextKeyToLookAt;
        nextKeyToLookAt = (key + 1) % (int)EWayPointLinkDir.None;
        if (GoalOf(me, key) is WayPoint goal && lead.IsUnderFire(me, goal, Foes)) underFireAt[goal] = Clock.Now;
    }

    // An enemy who looks aside or ducks for a moment is still there. The way that he is told comes first, then the one that he has been warned of,
    // then the one ahead.
    WayPoint? CoverUnderFire(CharacterHuman me)
    {
        const float Lasting = 1.3f;     // seconds
        WayPoint? first = null;
        for (int key = 0; key < (int)EWayPointLinkDir.None; key++)
        {
            if (GoalOf(me, key) is not WayPoint goal || !underFireAt.TryGetValue(goal, out float at) || Clock.Now > at + Lasting) continue;
            if (key == controller.LeadKey) return goal;
            if (first == null || goal == perilGoal) first = goal;
        }
        return first;
    }
}
