/*
 * Fires when the number of killed or remaining monsters satisfies a comparison. Deaths reach Hear,
 * which counts, tests, settles the state and then fires, perhaps after latching the win and
 * showing a finishing shot. For remaining monsters, arming can also test at once and start a poll.
 * The paths share bStopCheck: once it is set, Hear and Poll start no further firing until the
 * condition is armed or restarted.
 */
namespace Game;

public enum EMonsterCountType { Remain, Killed }

// Counts the monsters that have died, or those that are left. It may be what wins the act.
[TriggerConditionName("Monster kill")]
public sealed class TriggerConditionMonsterKill : ListeningCondition
{
    const float FinishShotSeconds = 3, PollSeconds = 1;

    [Stored] public EMonsterCheckType eMonsterCheckType = EMonsterCheckType.All;
    [Stored] public ActorSpawner?[] checkSpawners = [];
    [Stored] public EMonsterCountType eMonsterCountType = EMonsterCountType.Killed;
    [Stored] public ECompare eCompare = ECompare.Less;
    [Stored] public int iCheckCount;
    [Stored] public bool ResetCountTriggered;               // it counts anew after a firing, instead of stopping
    [Stored] public bool StartCheckByOnlyRemainCheck;       // it also looks at those left when it is armed,
    [Stored] public bool RepeatRemainCheckNotUsingEvent;    // and once a second
    [Stored] public bool CheckTriggerDeactivate;            // it holds back until those triggers have ended
    [Stored] public GameTrigger?[] checkTriggers = [];
    [Stored] public bool finishShotEnable, winCheck;

    public int iMonsterKillCount;
    bool bStopCheck;

    protected override EActorEvent Awaited => EActorEvent.Dead;

    /// <summary>
    /// Goes false on StopChecking, and also on a firing that does not reset the count.
    /// </summary>
    public bool IsCounting => listens && !bStopCheck;

    // How many have still to fall.
    public int Left => Math.Max(eMonsterCountType == EMonsterCountType.Killed ? iCheckCount - Count : Count - iCheckCount, 0);

    int Count => eMonsterCountType == EMonsterCountType.Killed ? iMonsterKillCount : eMonsterCheckType.Remaining(checkSpawners);
    bool IsMet => eCompare.Holds(Count, iCheckCount);
    /// <summary>
    /// One listed trigger whose object is still active is enough to hold it back; null entries are
    /// passed over.
    /// </summary>
    bool IsHeldBack => CheckTriggerDeactivate && Array.Exists(checkTriggers, other => other != null && other.Object.Active);

    public override void StartChecking()
    {
        // Ends what an earlier arming left running: an old poll would run beside the new one, and
        // a pending hide would switch off the object just armed.
        StopAll();
        base.StartChecking();
        bStopCheck = false;
        if (eMonsterCountType != EMonsterCountType.Remain) return;
        if (StartCheckByOnlyRemainCheck && !IsHeldBack && IsMet)
        {
            // Settled before firing, because Fire calls the handler directly, and a handler that
            // comes back into this condition must find its state up to date.
            Settle();
            Fire();
        }
        // If the check above has set bStopCheck, the poll ends without firing.
        if (RepeatRemainCheckNotUsingEvent) Run(Poll());
    }

    public override bool StopChecking()
    {
        base.StopChecking();
        bStopCheck = true;
        if (Object.ActiveInTree) Run(HideNextFrame());
        // False keeps the trigger from hiding the object now; the coroutine does it a frame later.
        return false;
    }

    Steps HideNextFrame()
    {
        yield return Wait.Frame;
        Object.Active = false;
    }

    /// <summary>
    /// Arming alone leaves the kill count as it stands; this clears it.
    /// </summary>
    public override void Restart() => (iMonsterKillCount, bStopCheck) = (0, false);

    protected override void Hear(ActorEvent news)
    {
        var killed = news.senderActor;
        if (bStopCheck || killed == null || killed.TeamID != TeamInfo.TeamMonster) return;
        // Counted before the test for holding back, so kills made while the other triggers are
        // active still add up.
        if (eMonsterCountType == EMonsterCountType.Killed && Counts(killed)) iMonsterKillCount++;
        if (IsHeldBack || !IsMet) return;
        Settle();
        // Win is called for its effects as well as its answer. After a defeat nothing fires,
        // though the count is already settled.
        if ((finishShotEnable || winCheck) && !Win()) return;
        // If no finishing shot can begin, the firing is not delayed.
        if (finishShotEnable && BeginFinishShot(killed)) Run(FireAfterFinishShot(killed));
        else Fire(killed);
    }

    /// <summary>
    /// The last arm is true for All and false for Player.
    /// </summary>
    public bool Counts(GameActor killed) => eMonsterCheckType switch
    {
        EMonsterCheckType.Monster => killed.eActorRole == ActorRole.Monster,
        EMonsterCheckType.Boss => killed.eActorRole == ActorRole.BossMonster,
        EMonsterCheckType.FromSpawner => Array.Exists(checkSpawners, spawner => spawner != null && spawner.IsActorSpawnedFrom(killed)),
        _ => eMonsterCheckType == EMonsterCheckType.All,
    };

    /// <summary>
    /// With GreaterEqual and a count of 10, resetting fires at the 10th and again at the 20th kill;
    /// otherwise the 10th ends it.
    /// </summary>
    void Settle()
    {
        if (ResetCountTriggered) iMonsterKillCount = 0;
        else bStopCheck = true;
    }

    // False when the act is lost already.
    static bool Win()
    {
        var scenes = CutSceneControl.instance;
        if (scenes != null)
        {
            // A defeat that came first stands, so this must be asked before the win is marked.
            if (scenes.bLoseOccur) return false;
            scenes.bWinOccur = true;
            scenes.SetPlayerGod();
        }
        if (GameUI.instance != null) GameUI.instance.bDisablePause = true;
        return true;
    }

    /// <summary>
    /// The tests run from left to right, so the shot is requested only in single play, with a known
    /// killer and a control to show it.
    /// </summary>
    static bool BeginFinishShot(GameActor killed) =>
        Util.IsSinglePlay() && killed.attakerOfKill != null && CutSceneControl.instance != null
        && CutSceneControl.instance.FinishShot(WaistOf(killed), default, false, FinishShotSeconds);

    // Of a boss as high as a house the picture would else show the feet.
    static SceneObject WaistOf(GameActor killed) =>
        killed.eActorRole == ActorRole.BossMonster && killed.aimTargetTr is [.., SceneObject waist] && waist != null ? waist : killed.Object;

    /// <summary>
    /// The wait also ends when the control is gone, so the firing is not lost with it.
    /// </summary>
    Steps FireAfterFinishShot(GameActor killed)
    {
        while (CutSceneControl.instance != null && !CutSceneControl.instance.IsEndOfFinishShot) yield return Wait.Frame;
        Fire(killed);
    }

    /// <summary>
    /// Looks first and waits afterwards, so a count that fits already fires without delay.
    /// </summary>
    Steps Poll()
    {
        while (!bStopCheck && !IsMet) yield return Wait.Seconds(PollSeconds);
        // The loop ends for two reasons; if the flag was set during the wait, firing here would
        // come on top of a firing or a stop.
        if (bStopCheck) yield break;
        // Set directly and not through Settle, so the poll fires once per arming even with
        // ResetCountTriggered.
        bStopCheck = true;
        Fire();
    }
}
