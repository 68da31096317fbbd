using static Game.InView;

namespace Game;

// Nobody runs blindly into an enemy: one who is known to sit at the end of his run, out of sight, is marked there, and he can still turn back.
// Not to a newcomer: the line below the clock leads him elsewhere.
public sealed partial class GameUI
{
    [Stored] public SceneObject objPeril;

    readonly SeenWay perilWay = new();
    WayMark perilMark;

    void WarnOfTakenCover(CharacterHuman? me)
    {
        var goal = me != null && KnowsTheGame && !objWayMark.Active ? HeldRunEnd(me) : null;
        if (goal == null || !perilWay.Find(goal, null, out var place)) objPeril.Active = false;
        else if (perilMark.PutOnRun(place, isSeen: true)) perilMark.ShowGoal((int)Lead.Aims.Enemy, isAlone: true);
    }

    // At a bomb site that he guards.
    bool IsToWait => Util.GetGameMode<DemolitionMode>() is var mode && mode != null && mode.GuardedSite(this) != null;

    WayPoint? HeldRunEnd(CharacterHuman me)
    {
        if (!MayWarn || !me.bFirstMoveArrived || RunEnd(me) is not WayPoint goal) return null;
        foreach (var enemy in me.VisibleEnemies)
            if ((enemy.IsMoving() ? enemy.RunsTo == goal : Lead.IsHeldBy(enemy, goal)) && Foes.IsKnown(me, enemy) && !IsInSight(enemy)) return goal;
        return null;
    }
}
