using System.Numerics;

namespace Game;

// No newcomer runs blindly into an enemy: the key that leads to where one is known to sit stands over that cover in red, and while he is told another,
// only the danger does: of two keys he would not know which to press. An enemy whom he is to face comes first.
public sealed partial class GameUI
{
    const int EnemyThereText = 28997;

    [Stored] public SceneObject objPeril;

    readonly SeenWay perilWay = new();
    WayMark perilMark;
    int? perilKey;
    float nextPerilLook;

    void WarnOfTakenCover(CharacterHuman? me)
    {
        const float Pace = .15f;        // seconds between two looks
        if (me == null || !MayWarn || KnowsTheGame || me.IsMoving() || me.eActionState == EActionState.Fire || LooksThroughScope)
            (perilKey, nextPerilLook) = (null, 0);
        else if (Clock.Now >= nextPerilLook) (perilKey, nextPerilLook) = (KeyToAnEnemy(me), Clock.Now + Pace);
        bool isTold = perilKey != null && objWayMark.Active && perilKey == controller.LeadKey;
        wayMark.Warn(isTold);
        bool isFacingOne = Advice is Advice.LookAside or Advice.TurnRound or Advice.Shoot;
        var goal = perilKey != null && !isTold && !isFacingOne ? me!.WayPointInSlot(perilKey.Value) : null;
        if (goal == null)
        {
            objPeril.Active = false;
            return;
        }
        bool isSeen = perilWay.Find(goal, null, out var place);
        if (!perilMark.PutForKey(perilKey, place, isSeen)) return;
        perilMark.Warn(true);
        perilMark.ShowKey(!objWayMark.Active);
        perilMark.ShowGoal(objWayMark.Active ? (int)Lead.Aims.Enemy : null, isAlone: objWayMark.Active);
        perilMark.ShowWords(KnowsWays || HasNotice ? null : EnemyThereText, null);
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
}
