namespace Game;

public enum AIControllerType { NET_AI = 0, MERCENARY_AI = 1, FRIEND_AI = 2, ENEMY_MERCENARY_AI = 3 }

// Plays a soldier as a person would, by pressing his commands: the bots of PvP matches and the mercenaries of an act.
// This file is his life; .Senses is what he sees, .Judgement what he makes of it, .States how he does it, by .Ways and .Aim, and .Reactions
// what startles him.
// What he is after: .Prey whom he hunts, .Posts where he waits, and about a bomb .Opening, .Bomb, .Siege, .Watch, .Hurry and,
// for the last of his side, .LastMan.
// What he spares others: .Sights the view of his mates, .Warning, .Sniping and .Drums the players who do not know of him, and .Answer those
// who do.
public partial class MercenaryAIController : AIController
{
    const float Truce = 3, LongestTruce = 10, ToLookRound = 2;          // seconds

    [Stored] public AIControllerType aiControllerType;
    [Stored] public bool bNotMovingFire;                // he finishes a run before he shoots
    [Stored] public float snipeFireDelayMinTime = .1f, snipeFireDelayMaxTime = 1;

    // Replaced by the character's AI_Status at the hand-over.
    [Stored] public float thinkTime = 1, spreadAngle = 5, attackDuration = 10;
    [Stored] public int angryGage = 20;
    [Stored] public float sight_Range = 50, sight_Angle = 30;
    [Stored] public float moveCoolTime = 5, attackCoolTime = 5, skillCoolTime = 5, changeWeaponCoolTime = 20;
    [Stored] public float weakFindAbility = 10;
    [Stored] public RESPONSE_Tendency responseTendency = RESPONSE_Tendency.normal;

    public GameInput? commandInput;
    public CharacterHuman? pHuman;
    public bool bActive;
    public bool bPvP_Play, bPvP_Play_Except_Coop;

    // No new decisions while set.
    public bool Hold { get; set; }

    // Bots reach their first points while the players still wait for the start.
    bool MatchRuns => !bPvP_Play || Registry.IsMultiGamePlayStart;

    // Where all are enemies they start within sight of each other: the player gets a moment to see where he is,
    // and a longer one until he has done anything. So does he when he has come back, until he shoots.
    static bool IsTruce => IsTruceFor(Truce);
    static bool IsGettingHisBearings(GameActor enemy) => enemy is CharacterHuman player && !player.IsAIPlayerActor()
        && (!player.HasJoinedIn && IsTruceFor(LongestTruce) || IsJustBack(player, ToLookRound) && player.eActionState != EActionState.Fire);

    // Nor does a bot come back shooting.
    static bool IsJustBack(GameCharacter soldier, float longer = 0) =>
        Util.IsIndividualPlay() && soldier.IsBackFor(GameCharacter._INVINCIBLE_TIME + longer);

    static bool IsTruceFor(float seconds) =>
        Util.IsIndividualPlay() && Util.GetGameMode<Mode>() is var mode && mode != null && mode.Time.Elapsed < seconds;

    public void InitialCommandControl()
    {
        bActive = Body.bMercenaryAIControlled = true;
        commandInput = Body.GameInput;
        Stop(nameof(ScanEnemies));
        if (aiControllerType != AIControllerType.ENEMY_MERCENARY_AI) SetValueByLevel();
        if (aiControllerType == AIControllerType.NET_AI) bNotMovingFire = true;     // else bots stand in the open for much of their lives
        if (Util.IsSinglePlay() && Registry.MyPlayer is { } player)
            Body.Object.Tag = player.GameCharacter == null || player.GameCharacter.IsSameTeam(Body) ? "TeamMate" : "Monster";
        pHuman = Body as CharacterHuman;
        if (pHuman != null) pHuman.SetAICharacter_FireDeleayTime(snipeFireDelayMinTime, snipeFireDelayMaxTime);
    }

    public void SetValueByLevel()
    {
        if (Body.BaseAI_Status is not { } status) return;
        (thinkTime, spreadAngle, attackDuration) = (status.ThinkTime, status.SpreadAngle, status.AttackDuration);
        (angryGage, weakFindAbility, responseTendency) = (status.AngryGage, status.WeakFindAbility, status.ResponseTendency);
        (moveCoolTime, attackCoolTime) = (status.MoveCoolTime, status.AttackCoolTime);
        (skillCoolTime, changeWeaponCoolTime) = (status.SkillCoolTime, status.ChangeWeaponCoolTime);
        SightRange = sight_Range = status.Sight_Range;
        SightAngle = sight_Angle = status.Sight_Angle;
    }

    public override void OnStart()
    {
        base.OnStart();
        if (Util.IsIndividualPlay() && controlledCharacter != null && Body.teamInfo is { } team)
            enemies_FFA = [.. team.enemies, .. team.actorTeamMember];
        (bPvP_Play, bPvP_Play_Except_Coop) = (!Util.IsSinglePlay(), Util.IsPVPModePlay());
        ChangeWeaponStateClearOnStart();
    }

    public void SendFirstMoveEvent() => Body.SendActorEvent(new() { eEventID = EActorEvent.GameStart }, Body, false, false);

    // However often it is called, there is one loop.
    public void StartSelfControl()
    {
        Stop(nameof(SelfCommandControl));
        Run(SelfCommandControl());
    }

    Steps SelfCommandControl()
    {
        while (controlledCharacter != null)
        {
            if (Body.IsCopy) CheckEnemyStateInfo();
            else if (!Pause && !Hold && !Body.bLockInput && MatchRuns) JudgeState();
            yield return Wait.Seconds(HuntsWorker ? MathF.Min(thinkTime, AlarmedThinkTime) : thinkTime);
        }
    }

    public override void OnUpdate(float timeDelta)
    {
        base.OnUpdate(timeDelta);
        if (controlledCharacter != null) PointLaser();
        if (!bActive || controlledCharacter == null || Body.IsDead()) return;
        UpdateInput();
        NoteSteadiness();
        if (Body.IsCopy) FightAsTold();
        else if (!Pause && !Hold && MatchRuns)
        {
            HeedWorker();
            StopBeforeTarget();
            LeaveTheOpen();
        }
        UpdateTargetPosition();
        UpdateState(timeDelta);
        UpdateCoolTime(timeDelta);
        if (worksBomb && !Pause && commandInput != null) commandInput[EInputCommand.Interaction].bOn = true;
    }

    // Death has stopped every timer, so whatever one of them would have ended ends here.
    public override void OnResurrect()
    {
        foreach (ref var state in commandStateInfo.AsSpan()) state = new();
        ChangeWeaponStateClearOnStart();
        ReleaseCommands();
        ComeRound();
        Hold = bPauseAttack = bPauseInverseCheck = bNextInverseCheckDuration = false;
        worksBomb = takesBomb = fallsBack = leavesBomb = hurries = timePresses = catchesWorker = hides = hid = isPastGate = isLastAttacker = false;
        if (gate != null) lastGate = gate;
        (goal, site, post, prey, stormed, gate, leavesAt) = (null, null, null, null, null, null, -1);
        (walked, walkedBefore) = (walkedBefore, walked);
        walked.Clear();
        (lastPost, chosenPost, lastStand, stand) = (chosenPost, null, stand, null);
        leftToPlayer = int.MaxValue;
        StartSelfControl();
    }
}
