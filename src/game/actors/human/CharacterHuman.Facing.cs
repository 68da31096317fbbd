using System.Numerics;

namespace Game;

// Turning round on a way point, and the ways that my player is offered: the lines on the ground and the HUD's move buttons.
public sealed partial class CharacterHuman
{
    [Stored] public float inverseRotationSpeed = 1000;
    public bool bInverseWP;                         // he has his back to his cover
    public bool bDrawIndigatorMode;                 // the move keys count from the view, not from the way point
    public bool bIndigatorCheck;                    // off while he fires, uses a skill or is dead
    public EWayPointLinkDir baseWaypoint = EWayPointLinkDir.None;       // the link that the view faces
    public int pvp_CheckTeamID_UseWaypoint = -1;    // the team whose points he may use; -1 for all

    readonly WayPoint?[] ways = new WayPoint?[(int)EWayPointLinkDir.None];       // by key, while they are dealt
    int shownWays;

    bool WatchesView => bDrawIndigatorMode && bIndigatorCheck;
    public bool AimsThrow => IsMine && bDrawIndigatorMode && skillManager.currentSkill is ovSkillThrow { bThrowTargeting: true };

    // On the run it is his goal already that he faces, or turns his back on.
    WayPoint? FacedPoint => underWay ? waypointTo : waypointCurrent;

    Vector3 ForwardOf(WayPoint point) => bNotWayPoint ? virtualWaypPointForward : FrontOf(point);

    // My player turns round with his view.
    public void InverseWayPointRoutine(Vector3 viewDir)
    {
        if (WatchesView || AimsThrow) TurnToView(viewDir);
        GetWaypointInformationByViewDir(viewDir);
    }

    public void TurnToView(Vector3 viewDir)
    {
        var point = FacedPoint;
        if (point == null) return;
        bool inverse = point.CheckInverse(viewDir, ForwardOf(point));
        if (TurnRound(point, inverse)) OnSendP2P_InverseDir(inverse);
    }

    public void SetInverseByPacket(bool bInverse)
    {
        if (FacedPoint is var point && point != null) TurnRound(point, bInverse);
    }

    // False when he faces that way already.
    bool TurnRound(WayPoint point, bool inverse)
    {
        if (!underWay) SetCoverTypeByInverse(point, inverse);
        if (inverse == bInverseWP) return false;
        bInverseWP = inverse;
        fRotationSpeed = inverseRotationSpeed;
        RotateTo(inverse ? -ForwardOf(point) : ForwardOf(point), Vector3.UnitY, false);
        return true;
    }

    // At a corner the weapon is on the side of the edge. With the wall in his back there is nothing to lean round.
    void SetCoverTypeByInverse(WayPoint point, bool inverse)
    {
        if (point.coverStyle != EWayPointCoverStyle.stand || point.coverDirection == EWayPointCoverDirectionStyle.Center) return;
        bool edgeOnLeft = HasEdgeOnLeft(point) != inverse;
        if (edgeOnLeft != bHandFlip) HoldWeapon(edgeOnLeft);
        SetBlend("CoverType", inverse ? 1 : 0);
    }

    // While he fires the lines on the ground rest, but his keys go on showing the ways that he can take when he ceases.
    public void GetWaypointInformationByViewDir(Vector3 viewDir)
    {
        var point = IsMine && eMovingState == EMovingState.MoveWayPoint ? waypointTo : waypointCurrent;
        if (!(IsMine ? bDrawIndigatorMode : WatchesView) || point == null) return;
        var faced = point.GetBaseWayPoint(viewDir, point.forward, PlaceAt(point));
        if (faced == baseWaypoint)
        {
            if (IsMine && OpenWays != shownWays) MoveGUICheck();
            return;
        }
        baseWaypoint = faced;
        if (!IsMine) return;
        if (bIndigatorCheck)
        {
            point.SetColorIndigatorToLink(faced);
            DrawIndicators(point, true);
        }
        MoveGUICheck();
    }

    // A film has put him down: he faces the way it says, and not what the player last looked at.
    public void LookAhead()
    {
        StopRotate();
        rtDesiredViewRotation.active = false;
        InitRotations();
        CalcAimOffset();
        figureYaw = null;
    }

    // Where a move key or button leads; they count forward, left, right, back.
    public WayPoint? WayPointInSlot(int slot)
    {
        if (waypointCurrent == null) return null;
        if (slot == SlotRound) return waypointCurrent;
        if (IsKeyBack(slot)) return cameFrom;
        if (!bDrawIndigatorMode) return waypointCurrent.GetWayPoint(slot, GetViewDirection(), bInverseWP, true);
        var goal = DealWays()[slot] is var link && link != null ? link : LinkToward(slot);
        return goal == null && slot == SlotToBox ? waypointCurrent : goal;
    }

    // What a key means is counted from the way that he faces. Where that lies aside of his view, another key might lead the opposite way:
    // then two change places for as long as both together point better.
    WayPoint?[] DealWays()
    {
        const float Against = 85;       // degrees
        bool errs = false;
        for (int slot = 0; slot < ways.Length; slot++)
        {
            ways[slot] = LinkInSlot(slot);
            errs |= Off(slot, slot) > Against * Against;
        }
        while (errs)
        {
            errs = false;
            for (int one = 0; one < ways.Length; one++)
                for (int other = one + 1; other < ways.Length; other++)
                {
                    if (Off(one, other) + Off(other, one) > Off(one, one) + Off(other, other) - 1) continue;
                    (ways[one], ways[other], errs) = (ways[other], ways[one], true);
                }
        }
        return ways;

        float Off(int way, int key) => ways[way] is var goal && goal != null ? AngleTo(goal, key) * AngleTo(goal, key) : 0;
    }

    float AngleTo(WayPoint goal, int slot) => Vectors.Angle(Flat(goal.position - (underWay && waypointTo != null ? PlaceAt(waypointTo) : position)),
        WayPoint.Axis((EWayPointLinkDir)slot, Flat(GetViewDirection())));

    WayPoint? LinkInSlot(int slot) => waypointCurrent!.GetWayPointIndigatorMode(slot, baseWaypoint, pvp_CheckTeamID_UseWaypoint);

    // Between two ways the view faces one, or neither, and what lies on his right answers to another key:
    // he who presses "right" means it all the same. Ahead means on, even if a wall before him leaves only the ways past it.
    WayPoint? LinkToward(int slot)
    {
        const float Aside = 60, On = 85;       // degrees
        var (nearest, least) = ((WayPoint?)null, slot == (int)EWayPointLinkDir.Forward ? On : Aside);
        for (int other = 0; other < (int)EWayPointLinkDir.None; other++)
            if (LinkInSlot(other) is WayPoint goal && goal != null && AngleTo(goal, slot) is var angle && angle < least)
                (nearest, least) = (goal, angle);
        return nearest;
    }

    // The key that runs along a link of his point: the computer must press it too when it plays for me.
    public int SlotOf(EWayPointLinkDir way)
    {
        var goal = bDrawIndigatorMode && waypointCurrent != null ? waypointCurrent.Link(way) : null;
        return goal != null && SlotTo(goal) is { } slot ? slot : (int)way;
    }

    // Of several keys that lead there, the one that points there.
    public int? SlotTo(WayPoint goal)
    {
        int? found = null;
        for (int slot = 0; slot < (int)EWayPointLinkDir.None; slot++)
            if (WayPointInSlot(slot) == goal && (found == null || bDrawIndigatorMode && DealWays()[slot] == goal)) found = slot;
        return found;
    }

    // For who has pressed a key that leads nowhere: of those that do, the one that he is told, or that comes nearest to it.
    // None sends him towards his enemies.
    public int? KeyInsteadOf(int pressed, int? told)
    {
        const float AStep = 1, Told = 180;      // metres, degrees
        var (found, least) = ((int?)null, float.PositiveInfinity);
        for (int slot = 0; slot < (int)EWayPointLinkDir.None; slot++)
        {
            if (WayPointInSlot(slot) is not WayPoint goal || goal == null || LeadsUpToEnemy(goal)) continue;
            float off = AngleTo(goal, pressed) - (slot == told ? Told : 0);
            if (off < least) (found, least) = (slot, off);
        }
        return found;

        bool LeadsUpToEnemy(WayPoint goal)
        {
            foreach (var enemy in VisibleEnemies)
            {
                float away = Vector3.Distance(enemy.position, position);
                if (away < FarthestShooter && enemy.WouldSee(position, StandingEye) && Vector3.Distance(enemy.position, goal.position) < away - AStep) return true;
            }
            return false;
        }
    }

    // A bit for each key that leads somewhere.
    int OpenWays
    {
        get
        {
            int open = 0;
            for (int slot = 0; slot < (int)EWayPointLinkDir.None; slot++)
                if (!IsDead() && WayPointInSlot(slot) != null) open |= 1 << slot;
            return open;
        }
    }

    public void MoveGUICheck()
    {
        if (!bLockInput || Util.IsPVPModePlay()) ShowWays();
    }

    void ShowWays()
    {
        if (!IsMine || waypointCurrent == null) return;
        if (GameUI.instance == null || GameUI.instance.controller is var pad && pad == null) return;
        shownWays = OpenWays;
        for (int slot = 0; slot < (int)EWayPointLinkDir.None; slot++) pad.MoveBtnOnOff(slot, (shownWays & 1 << slot) != 0);
    }

    // Whether he could run, but not that way.
    public bool IsBarred(int slot) => !IsDead() && bFirstMoveArrived && !bLockInput && !bTutorialNotMove && !bCutsceneInputDisable
        && (!bDrawIndigatorMode || baseWaypoint != EWayPointLinkDir.None) && waypointCurrent != null && !(WayPointInSlot(slot) is WayPoint goal && IsInReach(goal));

    // After a cut scene the ways that the player may take have changed; his buttons show that while he is still locked.
    public static void RenewMyMoves()
    {
        if (GameRegistry.Current?.MyCharacter is CharacterHuman me && me != null) me.ShowWays();
    }

    void DrawIndicators(WayPoint from, bool shown)
    {
        if (IsMine) from.CallDrawIndigatorOnOffToLink(shown, pvp_CheckTeamID_UseWaypoint);
    }

    // The view may have turned since they were hidden.
    void ShowIndicators()
    {
        if (!IsMine || IsDead()) return;
        bIndigatorCheck = true;
        if (waypointCurrent != null && !underWay) DrawIndicators(waypointCurrent, true);
        baseWaypoint = EWayPointLinkDir.None;
        InverseWayPointRoutine(GetViewDirection());
    }

    public void HideIndicators()
    {
        if (!IsMine) return;
        bIndigatorCheck = false;
        if (waypointCurrent != null) DrawIndicators(waypointCurrent, false);
    }
}
