using System;
using System.Numerics;

namespace Game;

// An enemy may come up on the open side of his cover. A key takes my player's soldier to another side. By himself he goes there only when he has
// fought, or is hit as he hides: two steps to where nobody sees him, or between teams farther. Where he has stopped in the open to shoot, he always
// runs on to cover.
public sealed partial class CharacterHuman
{
    const float TooCloseToHide = 5;         // metres
    const float BetweenBursts = .5f;        // seconds after his last shot

    const float LooksRound = 15, Settles = .7f;     // degrees, seconds: who turns his view or has just reloaded chooses his side himself

    float ducksAt = float.PositiveInfinity, looksAgainAt, seenWholeUntil;
    float hitHidingAt = float.NegativeInfinity, turnedAt = float.NegativeInfinity, reloadedAt = float.NegativeInfinity;
    Vector3 calmView;
    bool hasFired;                          // since he last looked for a better side
    bool runsOnAfter;                       // he has stopped on a run to heal himself or to throw
    CoverSide? saferSide;

    // He has ceased fire, has been hit where he hides, or has come to rest on a broken run.
    void DuckSoon(float seconds = 0) => ducksAt = Clock.Now + seconds;

    // As at the other edge, the trigger waits while he runs there.
    void DuckOnSafeSide()
    {
        EndTurn();
        if (Clock.Now < ducksAt || IsHeldToFire || IsAboutToFire && !runsOnAfter) return;
        // Between two covers he keeps looking: whoever comes later sees him there, too.
        ducksAt = run == RunStage.Between ? Clock.Now + BetweenBursts : float.PositiveInfinity;
        var cover = FindCoverOfBrokenRun();
        if (cover != null) EndBrokenRunAt(cover);
        else if (MayGoRoundByHimself && FindSaferSide(byHimself: true) is { } side) GoRound(side);
        else if ((hasFired || IsCalmlyHit) && eActionState != EActionState.Reload && FindHiddenSideAtHand() is { } hidden) GoRound(hidden);
        hasFired = false;
    }

    // He kneels where an enemy sees the whole of him, and need not be there.
    CoverSide? FindHiddenSideAtHand()
    {
        const float AStepOrTwo = 5;          // metres round its end, which take him a second
        if (bMercenaryAIControlled || HasJustGoneRound || bNotWayPoint || !IsSeenWholeAt(HidingPlace) || FindSaferSide(byHimself: true) is not { } side) return null;
        var place = waypointCurrent!.HidingPlace(side);
        return !IsSeenAt(place) && naviAgent != null && naviAgent.WayTo(place) < AStepOrTwo ? side : null;
    }

    // Against all, who sees him changes with every step of somebody: he would never be where his player left him. There he goes only to where
    // nobody sees him.
    bool MayGoRoundByHimself => !Util.IsIndividualPlay() && IsCalmlyHit && eActionState != EActionState.Reload;

    bool IsCalmlyHit => IsHitHiding && Clock.Now > MathF.Max(turnedAt, reloadedAt) + Settles;

    void NoteTurnOfView()
    {
        var view = GetViewDirection();
        if (calmView == default || Vectors.Angle(view, calmView) > LooksRound) (calmView, turnedAt) = (view, Clock.Now);
    }

    // That side does not hide him: any that is less open will do.
    void LeaveWhereHeIsHit()
    {
        hitHidingAt = Clock.Now;
        DuckSoon();
    }

    bool IsHitHiding => Clock.Now < hitHidingAt + 2 * BetweenBursts;

    // Also while he reloads: whoever keeps the trigger pressed wants to go on from here.
    bool IsHeldToFire => IsMine && !bMercenaryAIControlled && run != RunStage.Between && GameInput != null && GameInput.GetButton(EInputCommand.Fire1);

    // He has somebody at the cross-hair, or turns to one: he does not run out of his sight, unless that one is the quicker.
    bool IsAboutToFire => (AimedAt != null || Clock.Now < turnsViewUntil) && !IsHitHiding && !Lead.IsBadlyHurt(this);
    const float TurnsOn = .4f;              // seconds after his hand has moved the view
    float turnsViewUntil;

    bool IsFreeToDuck => IsMine && !bMercenaryAIControlled && !bLockInput && !IsDirected && !IsInSkill && !bTutorialNotMove
        && Util.IsPVPModePlay() && eMovingState == EMovingState.CoverMove;

    // He stopped between two covers to shoot. Where enemies see him there, he does not wait for another key: he runs on, or back, to where the fewest do.
    public WayPoint? FindCoverOfBrokenRun()
    {
        if (run != RunStage.Between || !IsFreeToDuck) return null;
        if (runsOnAfter) return Ahead(virtualWayPoint);
        if (IsAnyoneUponHim) return null;
        WayPoint? best = null;
        if (backupBackward == null && Ahead(virtualWayPoint) is var own && own != null) return own;      // he was going round his cover
        int fewest = CountSeeing(position, HidingHeight);
        if (fewest == 0) return null;
        foreach (var point in (ReadOnlySpan<WayPoint?>)[Ahead(virtualWayPoint), virtualWayPoint.LinkBackWard])
        {
            if (point == null) continue;
            int seeing = FewestSeeingAt(point, enough: fewest + 1);
            if (seeing < fewest || seeing == fewest && best != null && WayTo(point) < WayTo(best)) (best, fewest) = (point, seeing);
        }
        return best;

        float WayTo(WayPoint point) => naviAgent == null ? Vector3.Distance(point.position, position) : naviAgent.WayTo(point.position);
    }

    void EndBrokenRunAt(WayPoint cover)
    {
        iMoveCoverDirection = (int)(cover == Ahead(virtualWayPoint) ? EWayPointLinkDir.Forward : EWayPointLinkDir.BackWard);
        MoveTo(cover);
        SetTargetWaypoint(PlaceAt(cover));
        SetShowTargetWaypoint(IsMoving());
    }

    // Another side of his cover that is less open to his enemies.
    CoverSide? FindSaferSide(bool byHimself = false)
    {
        if (!IsFreeToDuck || waypointCurrent != berthPoint || bNotWayPoint) return null;
        var here = waypointCurrent!.HidingPlace(berthTaken);
        int least = DangerAt(here) - 1;
        if (least < 0 || IsAnyoneUponHim || byHimself && !IsSeenAt(here)) return null;
        CoverSide? safest = null;
        foreach (var side in WayPoint.Sides)
        {
            if (side == berthTaken || byHimself && (WouldPlantInTheOpen(side) || WouldLeaveBomb(side)) || !waypointCurrent.MayGoRoundTo(side, this)) continue;
            var there = waypointCurrent.HidingPlace(side);
            if (DangerAt(there) is var danger && danger <= least && (!byHimself || IsSaferFromEach(here, there))) (safest, least) = (side, danger - 1);
        }
        return safest;
    }

    // One enemy who has come round is no reason to kneel for seconds before all who come from their end of the map. The key still leads there.
    bool WouldPlantInTheOpen(CoverSide side)
    {
        const float Between = .5f;      // the cosine: the cover is between him and their end
        return CanWorkBomb && Util.IsOffenceTeam(this)
            && Vector3.Dot(waypointCurrent!.FrontOf(side), Vectors.Normalise(TowardsEnemy(position))) < Between;
    }

    // While a bomb burns before him he stays where he sees it: whoever comes to defuse it would be out of his reach.
    bool WouldLeaveBomb(CoverSide side)
    {
        const float Lid = 1, Beside = 1.2f;     // metres
        var level = Util.IsDemolitionModePlay() ? GetLevelInfo() : null;
        if (level == null) return false;
        foreach (var bomb in level.demolitionBombList)
        {
            if (bomb == null || !bomb.IsBombInstalled()) continue;
            var place = bomb.Object.Position + Vector3.UnitY * Lid;
            if (LineOfSight.IsFree(position + Vector3.UnitY * StandingEye, place, Beside)
                && !LineOfSight.IsFree(waypointCurrent!.HidingPlace(side) + Vector3.UnitY * StandingEye, place, Beside)) return true;
        }
        return false;
    }

    // Who sees him duck there counts most. But an enemy who is hidden by a crate of his own shoots as soon as either rises,
    // and who is near may step out of a doorway in a moment: he does not turn his open side to them, either.
    int DangerAt(Vector3 place)
    {
        int danger = 0;
        foreach (var enemy in VisibleEnemies) danger += DangerFrom(enemy, place);
        return danger;
    }

    const int SeesHimDuck = 3, SeesHimRise = 2, MayComeUp = 1;

    int DangerFrom(CharacterHuman enemy, Vector3 place)
    {
        const float Near = 20;        // metres
        return enemy.WouldSee(place) ? SeesHimDuck
            : IsShutFrom(enemy, place) ? 0
            : enemy.WouldSee(place, StandingEye) ? SeesHimRise
            : Flat(enemy.position - place).Length() < Near ? MayComeUp : 0;
    }

    // By himself he runs out of nobody's sight into that of another.
    bool IsSaferFromEach(Vector3 here, Vector3 there)
    {
        foreach (var enemy in VisibleEnemies)
            if (enemy.WouldSee(there) && !enemy.WouldSee(here)) return false;
        return true;
    }

    // Whether the cover at that place is between them, and not just something that stands farther off.
    public static bool IsShutFrom(CharacterHuman enemy, Vector3 place)
    {
        const float OwnCover = 1.5f;        // metres
        return Physics.Ray(place + Vector3.UnitY * DuckedHead, Flat(enemy.position - place), out _, OwnCover, GameRayCheckLayer.GroundLayerMask);
    }

    // He turns round because somebody is there: he is to answer from behind his cover, and not with his back to it. If he is about to lower the
    // weapon, he goes when he has.
    void TurnBehindCover()
    {
        const float TimeToLower = 1;        // seconds
        (turnsTo, turnsUntil) = (-Flat(GetViewDirection()), Clock.Now + TimeToLower);
        EndTurn();
    }

    void EndTurn()
    {
        if (Clock.Now > turnsUntil || eActionState is not (EActionState.Idle or EActionState.Reload) || IsHeldToFire) return;
        turnsUntil = 0;
        if ((FindSideFacing(turnsTo) ?? FindSaferSide()) is not { } side) return;
        GoRound(side);
        answersFromThere = true;
    }

    bool answersFromThere;          // he has turned round to an enemy, and goes behind his cover first
    Vector3 turnsTo;
    float turnsUntil;

    // Where his cover lies before him when he looks that way, if that is no more open to those he knows.
    CoverSide? FindSideFacing(Vector3 view)
    {
        const float Before = .5f;       // the cosine
        if (!IsFreeToDuck || waypointCurrent != berthPoint || bNotWayPoint || IsAnyoneUponHim) return null;
        view = Vectors.Normalise(view);
        var (found, most, danger) = ((CoverSide?)null, Before, DangerAt(waypointCurrent!.HidingPlace(berthTaken)));
        if (Vector3.Dot(waypointCurrent.FrontOf(berthTaken.Side), view) > Before) return null;
        foreach (var side in WayPoint.Sides)
            if (Vector3.Dot(waypointCurrent.FrontOf(side), view) is var before && before > most && waypointCurrent.MayGoRoundTo(side, this)
                && DangerAt(waypointCurrent.HidingPlace(side)) <= danger) (found, most) = (side, before);
        return found;
    }

    // With enemies on both sides each press would take him there and back: the next leads on.
    bool HasJustGoneRound => Clock.Now < wentRoundAt + 5 && hitHidingAt < wentRoundAt;
    float wentRoundAt = float.NegativeInfinity;

    void GoRound(CoverSide side)
    {
        wentRoundAt = Clock.Now;
        answersFromThere = false;
        var left = berthTaken;
        MoveRound(side);
        leftToHide = left;
    }

    // Enemies come up while he fires or waits: then the key that points to that side takes him there, and no farther.
    void LookForSaferSide()
    {
        const float Pace = .2f, Lasting = .3f;      // seconds; whoever is gone for a moment still counts
        const float LastSteps = 1.5f;               // metres, in which no other look would come before he kneels
        if (!IsMine || !Util.IsPVPModePlay() || Clock.Now < looksAgainAt) return;
        looksAgainAt = underWay && DistanceToGoal < LastSteps ? 0 : Clock.Now + Pace;
        if (underWay && waypointTo == berthPoint) TakeHiddenSide(berthPoint!);
        if (!IsMoving() && IsSeenWholeAt(HidingPlace)) seenWholeUntil = Clock.Now + Lasting;
        saferSide = IsSeenWhole && !HasJustGoneRound && FindSaferSide() is { } side && !IsSeenAt(berthPoint!.HidingPlace(side)) ? side : null;
        boxAtHand = FindBoxAtHand();
        if (!IsMoving() && OpenWays != shownWays) MoveGUICheck();
    }

    // Since he set off an enemy has come to where he sees that side of the cover: the run ends on one that hides him.
    void TakeHiddenSide(WayPoint cover)
    {
        const float LastMetres = 4;
        if (DistanceToGoal > LastMetres || bMercenaryAIControlled || passesBox || CrossesToFire || IsHeldToFire
            || IsAnyoneUponHim || !IsSeenWholeAt(cover.HidingPlace(berthTaken))) return;
        if (!IsSeenWholeAt(PlaceToTakeAt(cover))) MoveTo(cover);
    }

    // An enemy sees him from head to foot: he kneels on the open side of his cover, or where there is none.
    public bool IsSeenWhole => Clock.Now < seenWholeUntil && !IsMoving();

    bool IsSeenWholeAt(Vector3 place)
    {
        foreach (var enemy in VisibleEnemies)
            if (enemy.WouldSeeWhole(place)) return true;
        return false;
    }

    // How badly a place hides him while he ducks. To a player one who sees the whole of him is worse than two who see his head.
    int OpennessAt(Vector3 place)
    {
        if (!IsPlayedByPerson) return CountSeeing(place);
        int open = 0;
        foreach (var enemy in VisibleEnemies)
            if (enemy.WouldSee(place)) open += enemy.WouldSeeWhole(place) ? 3 : 1;
        return open;
    }

    public bool MayGoRound => saferSide != null && eMovingState == EMovingState.CoverMove && waypointCurrent == berthPoint && berthPoint != null;

    // The key also takes him to a side that is only less open. Who is sent there must not be in anybody's sight as he rises, or he is sent on at once.
    public bool IsSafeRound
    {
        get
        {
            if (!MayGoRound) return false;
            foreach (var enemy in VisibleEnemies)
                if (DangerFrom(enemy, PlaceRound) >= SeesHimRise) return false;
            return true;
        }
    }

    public Vector3 PlaceRound => berthPoint!.HidingPlace(saferSide!.Value);

    int? SlotRound => MayGoRound ? SlotTowards(PlaceRound) : null;

    // The key that points there.
    public int SlotTowards(Vector3 place)
    {
        Vector3 way = place - position, view = GetViewDirection();
        var (slot, most) = (0, float.NegativeInfinity);
        for (int other = 0; other < (int)EWayPointLinkDir.None; other++)
            if (Vector3.Dot(way, Vectors.Normalise(WayPoint.Axis((EWayPointLinkDir)other, view) with { Y = 0 })) is var along && along > most)
                (slot, most) = (other, along);
        return slot;
    }

    // From one side of his cover to another: that is no run on which he was sent.
    public bool GoesRound => IsMoving() && waypointTo == originMoveStartWayPoint;

    // Who is so close just follows him round it.
    public bool IsAnyoneUponHim => NearestEnemy() is var enemy && enemy != null && Vector3.Distance(enemy.position, position) < TooCloseToHide;

    // Whoever runs there stops on the side that hides him, or goes round to it. Enemies who are on the run count where they are and where they will be.
    public bool CanHideAt(WayPoint point)
    {
        foreach (var side in WayPoint.Sides)
            if (point.MayStopOn(side, this) && !IsSoonSeenAt(point.HidingPlace(side))) return true;
        return false;
    }

    bool IsSoonSeenAt(Vector3 place)
    {
        foreach (var enemy in VisibleEnemies)
            if (enemy.WouldSee(place) || enemy.RunsTo is WayPoint goal && WouldSeeFrom(goal.position, place)) return true;
        return false;
    }

    int FewestSeeingAt(WayPoint point, int enough)
    {
        int fewest = enough;
        foreach (var side in WayPoint.Sides)
            if (fewest > 0 && point.MayStopOn(side, this)) fewest = Math.Min(fewest, CountSeeing(point.HidingPlace(side), enough: fewest));
        return fewest;
    }

    // The enemies who would see him hide there, or with his head at another height; no more than is `enough`.
    public int CountSeeing(Vector3 place, float height = DuckedHead, int enough = int.MaxValue)
    {
        int count = 0;
        foreach (var player in Registry.BattleRoom.Players)
            if (count < enough && player.GameCharacter is CharacterHuman { CanBeSeen: true } other && !IsSameTeam(other) && other.WouldSee(place, height)) count++;
        return count;
    }

    public bool IsSeenAt(Vector3 place, float height = DuckedHead) => CountSeeing(place, height, enough: 1) > 0;

    // Where his body is when he ceases fire, and how high his head is then. Between two covers he stays upright.
    public Vector3 HidingPlace => bNotWayPoint || waypointCurrent != berthPoint || berthPoint == null ? position : berthPoint.HidingPlace(berthTaken);
    public CoverSide HidingSide => berthTaken.Side;
    public float HidingHeight => bNotWayPoint ? StandingEye : DuckedHead;
}
