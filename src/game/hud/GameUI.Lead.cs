using System.Numerics;
using static Game.InView;

namespace Game;

// Shows what is best at the moment: a mark lies over the place or a line on the ground leads to it, or a sign points at the enemy. What he is to press
// says the line below the clock; for fingers its button shines.
// While it says to run, the rim of the map points to the nearest enemy, so that nobody has to search for the fight.
[Order(Order.Default, Order.Markers)]
public sealed partial class GameUI
{
    const float TimeToSearch = 8;                       // seconds
    public const float Behind = -.5f;                   // the cosine from straight ahead: who turns round then sees him

    public Lead lead { get; private set; } = new();

    const float TimeToShowAgain = 1, TimeToBob = .4f;   // seconds that nobody loads after an enemy has ducked; the latter for who hides anyway
    const float TimeToLook = 3;                         // seconds after he has turned round: nobody is sent to and fro

    GameCharacter? unseenShooter;
    GameActor? toldOf, found;           // whom he is told to turn to, and has turned to last
    CharacterHuman? passer;             // who has fired this way last
    float passedAt;
    float advisedAt, unseenShotAt, toldOfAt, turnedAt = float.NegativeInfinity, foundAt = float.NegativeInfinity;

    public Plight Plight { get; private set; }

    // The camera has moved: signs of a frame ago would lie beside what they mean while he turns.
    protected override void LateTick()
    {
        ShowWhatTheDeadNeed();
        PaleWithHealth();
        var me = Util.IsMultiPlay() && IsFighting && !IsBetweenRounds && MySoldier is CharacterHuman soldier && soldier.currentCamera != null ? soldier : null;
        Foes.Look(me);
        FindWay(me);
        if (me != null) NoteShotsPast(me);
        FindDrum(me);
        var faced = Advise(me);
        ShowWay(me, faced);
        WarnOfTakenCover(me);
        ShowEnemies(me, faced);
        ShowShelter(me);
        WarnOfFewRounds(me);
        PointToNearest(Advice == Advice.Run ? me : null);
        TellMiss();
        UpdateHelp();
        PlaceGoMark();
        ArrangeLines();
    }

    void FindWay(CharacterHuman? me)
    {
        if (Advice == Advice.Shoot && !SeesFoe) lead.CountAnew();
        CountWhatIsInVain(me);
        if (me != null) lead.Update(me, FoeAtArmsLength(me), Advice, controller.IsRefusing || isInVain, MayFight(me));
        else if (lead.HasBegun)
        {
            lead.End();
            lead = new();
            if (MySoldier != null && MySoldier.IsDead()) NoteEndOfLife();
        }
    }

    // One whom he sees, or who hits him from out of the picture; or he has just ducked.
    bool MayFight(CharacterHuman me) => (HasRounds(me) || HasLoadedSpare(me))
        && (SeesFoe || UnseenShooter() != null || !uiAttackerDirMark.IsUnderFire && HasLostSight);

    // Settles the advice, and answers whom it warns of.
    GameActor? Advise(CharacterHuman? me)
    {
        bool wasToTurn = Advice == Advice.TurnRound;
        if (toldOf is CharacterHuman seen && IsInPicture(seen))
        {
            Foes.Await(seen);
            if (Advice == Advice.LookAside) (found, foundAt) = (seen, Clock.Now);
        }
        var (shooter, neighbour) = me != null && MayWarn ? (UnlessOneIsAhead(me, UnseenDanger(me)), UnlessOneIsAhead(me, Neighbour(me))) : (null, null);
        if (shooter != null && Foes.UponMe is var near && near != null && neighbour == near
            && Vector3.Distance(near.position, me!.position) < Vector3.Distance(shooter.position, me.position)) shooter = near;       // who shoots from farther off can wait
        if (Advice is Advice.TurnRound or Advice.LookAside && IsStillUnseen(toldOf)) (shooter, neighbour) = shooter != null ? (toldOf, neighbour) : (null, toldOf);
        Plight = me != null ? PlightOf(me, shooter, neighbour) : default;
        var missed = me == null ? FightHeMisses() : null;
        var faced = shooter != null ? shooter : neighbour != null ? neighbour : missed;
        Decide(me != null ? IsTimeUp && Plight.Advice is not (Advice.Shoot or Advice.Stay) ? Advice.None : Settle(me, Plight.Advice) : missed == null ? Advice.None
            : SideOf((CharacterHuman)MySoldier!, missed) == Unseen.Behind ? Advice.TurnRound : Advice.LookAside, faced);
        CountWaiting(me);
        if (faced == null && Advice is Advice.TurnRound or Advice.LookAside) faced = toldOf;      // while it is read, it means him
        if (faced != toldOf) (toldOf, toldOfAt) = (faced, Clock.Now);
        if (me != null) NoteWhatHeDoes(me);
        if (me != null && me.bFastBackRotation) turnedAt = Clock.Now;
        else if (Advice == Advice.TurnRound) turnedAt = float.NegativeInfinity;
        else if (wasToTurn) turnedAt = Clock.Now;
        return faced;
    }

    // Of several who come from all sides he turns to one, and then to the next.
    bool IsStillUnseen(GameActor? enemy)
    {
        const float TimeToTurn = 3;     // seconds
        return enemy != null && !enemy.IsDead() && Clock.Now < toldOfAt + TimeToTurn && !IsInPicture(enemy);
    }

    void ShowWay(CharacterHuman? me, GameActor? faced)
    {
        if (Advice == Advice.Shoot) controller.objNoCover.Active = false;       // the pressed key itself shows that it leads nowhere
        int? key = IsNews ? KeyFor(Advice) : null;
        if (key != null && objNext.Active && controller.KeyOf(key.Value) != next.Key) key = null;
        controller.ShowLead(key);
        UpdateWayMark(key, Advice == Advice.TurnRound ? faced!.position : default);
        bool maySeeWayAhead = KnowsTheGame && !SeesFoe && Plight.Plan == Lead.Plans.Fight;      // a newcomer would take it for an order
        lead.ShowLine(Advice == Advice.Run && IsNews, objWayMark.Active, maySeeWayAhead && me != null ? me.WayPointInSlot((int)EWayPointLinkDir.Forward) : null);
    }

    void ShowEnemies(CharacterHuman? me, GameActor? faced)
    {
        var beside = Advice == Advice.LookAside ? faced : SearchesInVain ? Foes.BesideLens : null;
        ShowBeside(MySoldier as CharacterHuman, beside);
        MarkAid(me != null || !Util.IsTrainingModePlay() ? me : MySoldier as CharacterHuman);
        if (me != null) Foes.ShowOnMap(Advice == Advice.TurnRound ? faced : beside);
        if (nextFoe == null) MarkFoe(me);
        else MarkNextFoe(nextFoe);
        LetFoesShine(me);
        NoteFight();
        MarkDrum();
        if (me != null && uiAttackerDirMark.IsUnderFire) KeepAttackerClear(me);
    }

    // What he has begun to read lives long enough to be done. Sooner it is taken back only when it would look silly, or when an enemy forces him.
    Advice Settle(CharacterHuman me, Advice next)
    {
        const float TimeToHeed = 2;     // seconds
        if (next == Advice || LooksThroughScope || controller.IsRefusing || lead.MustHide && lead.PlannedAt > advisedAt) return next;
        if (SeesHimFall(me, next)) return Advice.None;
        return Clock.Now < advisedAt + TimeToHeed && CanStillBeDone(me) && !IsForced(next) ? Advice : next;
    }

    bool CanStillBeDone(CharacterHuman me) => Advice switch
    {
        Advice.Shoot => SeesFoe && HasRounds(me),
        Advice.Watch => HasLostSight,
        Advice.TurnRound or Advice.LookAside => Plight.Shooter != Unseen.Nobody || Plight.Neighbour != Unseen.Nobody,
        Advice.Run => Runs(me) || lead.Slot != null,
        Advice.Stay => !Runs(me) && !lead.IsExposed,
        Advice.Reload => !Runs(me) && !Plight.IsReloading && Plight.IsCovered && (!SeesFoe || Plight.MustReload) && me.currentWeapon is var gun && gun != null && gun.CanReload(),
        _ => false,
    };

    // By one whom he sees, or who hits him from out of the picture.
    bool IsForced(Advice next) => next switch
    {
        Advice.Shoot or Advice.Throw or Advice.LowerWeapon => true,
        Advice.Run => Plight.Plan == Lead.Plans.Flee,
        Advice.Watch => Foes.Guarded != null && Advice != Advice.Run,
        Advice.Reload or Advice.ChangeWeapon => Plight.IsEmpty || Plight.MustReload || Plight.Plan == Lead.Plans.Hide || Advice is Advice.Stay or Advice.Watch,
        Advice.TurnRound or Advice.LookAside => Advice == Advice.Stay || Plight.Shooter != Unseen.Nobody && Advice != Advice.Shoot,
        _ => false,
    };

    // Nobody is sent off while the one whom he has shot still seems to stand there.
    bool SeesHimFall(CharacterHuman me, Advice next) => Foes.HasJustFallen && !SeesFoe && (Advice == Advice.Shoot || Next == Todo.FoeDown)
        && next is Advice.Run or Advice.Watch or Advice.Stay && !Runs(me) && Plight is { IsUnderFire: false, Plan: Lead.Plans.Fight };

    // Who knows the game is told what happens, not what to press: who is behind or beside him, and where the bomb is. The rest only after
    // a wrong key, where he kneels in the open, and the way to the fight when he has not found it for a while. Over a burning bomb no box has a mark
    // of its own: there its way is news, too.
    bool IsNews => !KnowsTheGame || MySoldier is CharacterHuman { IsSeenWhole: true } || Advice switch
    {
        Advice.TurnRound or Advice.LookAside => true,
        Advice.Run => lead.Aim == Lead.Aims.Site || lead.Aim == Lead.Aims.Box && IsBombBurning || controller.IsRefusing || lead.IsExposed || StandsBetweenCovers
            || lead.Aim == Lead.Aims.Enemy && Clock.Now > Foes.FacedAt + TimeToSearch,
        _ => controller.IsRefusing,
    };

    // Where he has stopped to shoot he stays, whether anybody sees him there or not.
    static bool StandsBetweenCovers => MySoldier is CharacterHuman { bNotWayPoint: true } me && !me.IsMoving();

    Plight PlightOf(CharacterHuman me, GameActor? shooter, GameActor? neighbour)
    {
        var gun = me.currentWeapon;
        bool mayLoad = gun != null && me.eActionState is EActionState.Idle or EActionState.Fire;
        bool isOnLastRounds = mayLoad && !objZoomPanel.Active && IsOnLastRounds(gun!);
        return new()
        {
            IsRefused = controller.IsRefusing,
            IsOnTarget = (Foes.IsOnTarget || Foes.IsInLens || me.AimedAt == InPlainView) && InPlainView != null,        // he may have left the match since
            MayFell = MayFell(me),
            HoldsFire = HoldsFire && me.eActionState == EActionState.Fire,
            SeesEnemy = SeesFoe && (Advice == Advice.Shoot || Foes.SeesHimNow) && Foes.BesideLens == null && !PassesBy(me, InPlainView!.position),
            IsInVain = isInVain && !LooksThroughScope && WayTold == Lead.Aims.Enemy
                && (InPlainView == null || !IsNear(me, InPlainView) && (Runs(me) || firedInVain > TimeToHit)),
            HasLostSight = (HasLostSight && !PassesBy(me, Foes.LastSeen) && !HasWaitedLongEnough(me) && !Foes.SeesNoFarther || Foes.Guarded != null) && !Runs(me),
            IsInFight = Foes.FacesOne || SeesFoe || uiAttackerDirMark.IsUnderFire || KnowsOfOneClose(me),
            IsUnderFire = uiAttackerDirMark.IsUnderFire,
            IsBadlyHurt = Lead.IsBadlyHurt(me),
            Plan = lead.Plan,
            IsCovered = lead.IsCovered,
            Shooter = UnlessJustFound(shooter, lead.IsHitSince(turnedAt) ? SideOf(me, shooter) : UnlessJustTurned(SideOf(me, shooter))),
            Neighbour = UnlessJustFound(neighbour, UnlessJustTurned(SideOf(me, neighbour))),
            IsEmpty = gun != null && gun.iRemainAmmun <= 0 && me.eActionState != EActionState.Fire,     // with the last round no key helps yet
            HoldsEmpty = objZoomPanel.Active && HoldsEmpty(me),
            IsReloading = me.eActionState == EActionState.ChangeWeapon
                || me.eActionState == EActionState.Reload && gun != null && gun.CanReload(),       // once the magazine is full he may fire
            IsThrowing = me.skillManager.currentSkill is ovSkillThrow { bThrowTargeting: true },
            WorksBomb = me.WorksBomb,
            IsRunning = Runs(me),
            IsOnTheWay = lead.RunsTo != null,
            FinishesRun = Runs(me) && lead.RunsTo != null && !IsWorthStopping(me, InPlainView),
            MayReload = mayLoad && !HoldsScope && !IsAlmostOver && gun!.CanReload() && gun.iRemainAmmun <= gun.iAmmunRound * WorthReloading
                && (lead.Plan == Lead.Plans.Hide && !Foes.WasSeenWithin(TimeToBob) || gun.iRemainAmmun <= 0
                    || !KnowsOfOneClose(me) && !uiAttackerDirMark.IsUnderFire && !Foes.WasSeenWithin(TimeToShowAgain)),
            MustReload = isOnLastRounds,
            HasLastRound = isOnLastRounds && gun!.iRemainAmmun <= LastRounds,
            HasFiredLast = gun != null && !gun.IsOneShot && gun.iRemainAmmun <= 0 && me.eActionState == EActionState.Fire && !objZoomPanel.Active,
            IsTooClose = !objZoomPanel.Active && !Runs(me) && IsTooCloseForSniper(me),
            MayFillSpare = me.eActionState == EActionState.Idle && !Runs(me) && !me.bNotWayPoint && MayFillSpare(me),
            HasLoadedSpare = me.eActionState is EActionState.Idle or EActionState.Reload && !objZoomPanel.Active && HasLoadedSpare(me),
            LetsThemCome = lead.LetsThemCome,
            IsAtScope = IsBoundToScope,
            LooksThroughScope = LooksThroughScope,
            HasShotReady = IsBoundToScope && Foes.IsInLens && InPlainView != null && gun != null && gun.CanFire(),
            IsBombCalling = WayTold == Lead.Aims.Site && IsBombBurning,
            Way = IsAlmostOver && lead.Plan != Lead.Plans.Flee ? Lead.Aims.None : WayTold,
        };
    }

    // A short burst is enough: sooner than he himself is down.
    bool MayFell(CharacterHuman me)
    {
        const int Burst = 3;
        return InPlainView != null && IsOnHim(me) && me.currentWeapon is var gun && gun != null && !gun.IsOneShot
            && InPlainView.fHealth_s <= gun.currentDamageInfo.fAbsoluteDamage * gun.iBulletPerShot * Math.Min(gun.iRemainAmmun, Burst);
    }

    // Each head that came up far off would call him from his way to the site, and send him on again when it ducks.
    bool PassesBy(CharacterHuman me, Vector3 foe) => Advice == Advice.Run && WayTold == Lead.Aims.Site && !IsBombBurning
        && !uiAttackerDirMark.IsUnderFire && !LooksThroughScope && me.eActionState != EActionState.Fire
        && Vector3.Distance(foe, me.position) > (Lead.IsSniper(me) ? FarRange : FoesInSight.WorthWaiting);

    bool IsWorthStopping(CharacterHuman me, GameActor? foe) => foe != null && (Advice == Advice.Shoot ? IsNear(me, foe) : IsUponMe(me, foe));

    // Round his own cover he is still where he was, unless he was sent.
    bool Runs(CharacterHuman me) => me.IsMoving() && !(me.GoesRound && lead.Plan != Lead.Plans.Flee);

    // No run ends in a fight any more.
    static bool IsAlmostOver => Util.GetGameMode<VersusMode>() is var mode && mode != null && mode.Time.Remain < 6;

    // Who dies now has gained nothing.
    public static bool IsAlmostWon => Util.GetGameMode<VersusMode>() is var mode && mode != null && mode.Time.Remain < UIWnd_Timer.Hurry && mode.Standing == eResult.Win;

    // The clock already shows it.
    static bool IsTimeUp => Util.GetGameMode<VersusMode>() is var mode && mode != null && mode.Time.Remain < 1;

    // He can plant or defuse it: while nobody is in sight, nothing else is worth telling.
    public bool IsAtBomb => controller.uiBomb_Bt.mainGO.Active;

    // At the scope, which shows him nothing but a wall.
    bool IsShotAtBehindWall => Foes.SeesNoFarther && uiAttackerDirMark.IsUnderFire;

    int? KeyFor(Advice advice) => advice switch
    {
        Advice.TurnRound => ControlType.TurnRound,
        Advice.ChangeWeapon => ControlType.ChangeWeapon,
        Advice.Reload => ControlType.Reload,
        Advice.Run => lead.Slot,
        Advice.Stay when Next == Todo.FaceCover => ControlType.TurnRound,
        _ => KneelsInSight ? lead.Slot : null,
    };

    // He may fight on, but once that hurts he is shown the way out. From whoever is upon him there is none.
    bool KneelsInSight => KnowsTheGame && !LooksThroughScope && Advice != Advice.Throw && MySoldier is CharacterHuman { IsSeenWhole: true, IsAnyoneUponHim: false } me
        && (Advice != Advice.Shoot || Lead.IsHurt(me));

    // Until he lowers the weapon no key moves him.
    public bool IsBoundToScope => objZoomPanel.Active && objCover.Active;

    public bool LooksThroughScope => objZoomPanel.Active;

    // While the button is held no key lowers the weapon.
    bool HoldsScope => objZoomPanel.Active && !objCover.Active;

    bool ShowsWay => Advice == Advice.Run && controller.LeadKey != null;

    public bool Leads(Lead.Aims aim) => ShowsWay && lead.Leads(aim);

    Unseen UnlessJustTurned(Unseen side) => side == Unseen.Behind && Clock.Now < turnedAt + TimeToLook ? Unseen.Nobody : side;

    // Between one at his left and one at his right he would turn to and fro.
    Unseen UnlessJustFound(GameActor? other, Unseen side)
    {
        const float TimeToSee = .7f;        // seconds
        return side == Unseen.Aside && other != found && Clock.Now < foundAt + TimeToSee ? Unseen.Nobody : side;
    }

    static Unseen SideOf(CharacterHuman me, GameActor? other) =>
        other == null ? Unseen.Nobody : MathF.Cos(Angle(me, other)) < Behind ? Unseen.Behind : Unseen.Aside;

    // Each hit shakes the view, and one at its edge would be seen and unseen in turn.
    GameActor? UnseenShooter()
    {
        const float Shake = .3f;        // seconds
        if (uiAttackerDirMark.Shooter is GameCharacter foe && !IsInPicture(foe) && !(foe is CharacterHuman one && IsInSight(one)))
            (unseenShooter, unseenShotAt) = (foe, Clock.Now);
        bool isStillUnseen = unseenShooter != null && !unseenShooter.IsDead() && Clock.Now < unseenShotAt + Shake && !IsBeforeMe(unseenShooter.HeadPosition);
        return uiAttackerDirMark.IsUnderFire && isStillUnseen ? unseenShooter : null;
    }

    // He is told before the first shot, unless he has a bomb to work on.
    GameActor? UnseenDanger(CharacterHuman me)
    {
        var shooter = UnseenShooter();
        if (shooter != null || IsAtBomb && IsTimeForBomb || IsAlmostOver) return shooter;
        var threat = lead.Shelter.ThreatTo(me);
        return threat == null || IsInPicture(threat) ? null : threat;
    }

    // Whoever fires at him from out of the picture is pointed at, whether he hits or not: whatever else is told, he knows from where.
    void NoteShotsPast(CharacterHuman me)
    {
        const float BetweenShots = 1.5f;        // seconds
        var foe = NearestWhoFiresPast(me);
        if (foe == null) return;
        if (foe != passer || Clock.Now > passedAt + BetweenShots) uiAttackerDirMark.Play(foe);
        (passer, passedAt) = (foe, Clock.Now);
    }

    static CharacterHuman? NearestWhoFiresPast(CharacterHuman me)
    {
        CharacterHuman? nearest = null;
        float least = float.PositiveInfinity;
        foreach (var enemy in me.VisibleEnemies)
        {
            if (IsInPicture(enemy)) continue;
            float away = Vector3.Distance(enemy.position, me.position);
            if (away < least && enemy.FiresAt(me)) (nearest, least) = (enemy, away);
        }
        return nearest;
    }

    // Who is almost upon me; or the nearest, if the map shows him close by, if no way leads on, or if he is close behind. After a fight nobody looks out
    // for those farther off, and the badly hurt for none.
    GameActor? Neighbour(CharacterHuman me)
    {
        const float Pause = 3;      // seconds
        if (Foes.UponMe != null || Foes.FacesOne || HasLostSight || IsAtBomb || IsAlmostOver || Lead.IsBadlyHurt(me) && !IsBombBurning) return Foes.UponMe;
        if (WayTold is Lead.Aims.None or Lead.Aims.Enemy && Foes.GoneAside is var gone && gone != null) return gone;
        if (WayTold == Lead.Aims.None && Defuser(me) is var defuser && defuser != null) return IsBeforeMe(defuser.HeadPosition) ? null : defuser;
        var enemy = me.NearestEnemy();
        if (enemy == null || IsInPicture(enemy)) return null;
        if (WayTold == Lead.Aims.None && IsKnownClose(me, enemy)) return enemy;
        if (Clock.Now < Foes.FacedAt + Pause && lead.Shelter.SeenBy.Count == 0) return null;
        return WayTold == Lead.Aims.None || IsNear(me, enemy) && SideOf(me, enemy) == Unseen.Behind
            && (Vector3.Distance(enemy.position, me.position) < UponMe || IsOpenBetween(me, enemy)) ? enemy : null;
    }

    static bool IsKnownClose(CharacterHuman me, CharacterHuman enemy)
    {
        const float Close = 20;     // metres
        return FoesInSight.IsOnMap(enemy) && Vector3.Distance(enemy.position, me.position) < Close;
    }

    Lead.Aims WayTold => lead.Slot != null || lead.RunsTo != null ? lead.Aim : Lead.Aims.None;

    GameActor? FoeAtArmsLength(CharacterHuman me) => uiAttackerDirMark.Shooter is GameCharacter foe && IsNear(me, foe) ? foe : null;

    static bool IsNear(CharacterHuman me, GameActor other) => Vector3.Distance(other.position, me.position) < ArmsLength;

    // Where the last attacker is marked, that mark serves. In a demolition the bomb sites lead to the fight.
    void PointToNearest(CharacterHuman? me)
    {
        var nearest = me == null || MiniMap_AttackMark.Active || Util.IsDemolitionModePlay() ? null : me.NearestEnemy();
        objNearest.Active = nearest != null;
        if (nearest == null) return;
        objNearest.LocalRotation = Bearing(me!, nearest);
        objNearest.Get<Sprite>()!.Enabled = !(nearest is GameCharacter foe && HasDotOnMap(foe));
    }
}
