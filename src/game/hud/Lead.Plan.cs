namespace Game;

// What he is about for the next seconds: he fights, lies hidden, or runs to where he is safe. That is settled when he is hit and holds through all
// glimpses of enemies until something has happened; what is best at each moment would send him to and fro.
public sealed partial class Lead
{
    public enum Plans { Fight, Hide, Flee }

    const float TimeToHeed = 2;         // seconds that a plan lives, unless he is hit again or cannot follow it
    const float Quiet = 3;              // seconds after the badly hurt were hit, and then they go on: health does not come back by itself
    const float Breath = 2;             // seconds after a hit, likewise for who has lost too much at once

    public Plans Plan { get; private set; }
    public float PlannedAt { get; private set; }
    float hidesUntil, stuckAt;          // the latter without a way to safety: one that is gone at the next count is none

    // He does best to be where nobody hits him.
    public bool MustHide => Clock.Now < hidesUntil;

    void NoteDanger(CharacterHuman me)
    {
        if (hitAt == Clock.Now && (IsBadlyHurt(me) || IsPressed(me) || IsHurt(me) && me.IsSeenWhole)) hidesUntil = Clock.Now + (IsBadlyHurt(me) ? Quiet : Breath);
        else if (IsBadlyHurt(me) && GameUI.IsAlmostWon) hidesUntil = Clock.Now + Quiet;
    }

    void MakePlan(CharacterHuman me, bool mayFight)
    {
        if (!LeadsOut) stuckAt = Clock.Now;
        var best = BestPlan(me, mayFight);
        bool mayKeep = Plan switch
        {
            Plans.Fight => !MustHide,
            Plans.Flee => LeadsOut && (MustHide || !mayFight || LeadsToOtherSide) || Leads(Aims.Box),
            _ => IsCovered || Shelter.SeenBy.Count == 0,
        };
        if (best == Plan || mayKeep && Clock.Now < PlannedAt + TimeToHeed && hitAt < PlannedAt) return;
        (Plan, PlannedAt) = (best, Clock.Now);
    }

    // Who can fight does, also where it would be safer elsewhere, unless he must hide, or two steps bring him behind his cover.
    Plans BestPlan(CharacterHuman me, bool mayFight)
    {
        bool mustHide = MustHide || GuardsAlone(me);
        if (calling != null && Aim == Aims.Site) return Plans.Fight;
        if (me.IsMoving()) return mustHide || Plan == Plans.Flee ? Plans.Flee : Plans.Fight;
        if (me.IsAnyoneUponHim) return Plans.Fight;
        if (isSafeToAid && Slot != null) return Plans.Flee;
        if (mustHide && IsCovered) return Plans.Hide;
        if (LeadsOut && (mustHide || LeadsToOtherSide || !mayFight && Clock.Now > stuckAt + Pace)) return Plans.Flee;
        bool isHalfHidden = !IsUnsafe && !me.IsSeenWhole;
        return mustHide && (Shelter.SeenBy.Count == 0 || GameUI.IsAlmostWon && isHalfHidden) ? Plans.Hide : Plans.Fight;
    }

    // Of his enemies' sight, with the next run or this one.
    bool LeadsOut => RunsTo != null || Slot != null && (Aim == Aims.Cover || IsExposed);

    // His side's bomb, and nobody is close: if he falls the round is lost.
    public static bool GuardsAlone(CharacterHuman me) => Util.IsOffenceTeam(me) && Util.GetGameMode<DemolitionMode>() is var mode && mode != null
        && mode.BurningBomb != null && !mode.IsBeingDefused && mode.LastOfMine == Registry.MyPlayer && !IsAnyoneClose(me);
}
