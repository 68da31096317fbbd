/*
 * Fires on deaths in one of two ways, chosen by singlePlayerDeadCheck: the player's own death, if
 * it can be latched as a defeat, or a fitting count of a team's dead or living. Hear picks the
 * test and passes the dead actor on as instigator. Firing does not end the listening; StopChecking
 * does.
 */
namespace Game;

public enum EPlayerCountType { Remain, Killed }

// Counts a team's dead or its living, and fires whenever the count fits; or waits for the player's own death, which loses the act.
[TriggerConditionName("Player Kill")]
public sealed class TriggerConditionPlayerKill : ListeningCondition
{
    [Stored] public bool singlePlayerDeadCheck;
    [Stored] public int TeamID;
    [Stored] public EPlayerCountType ePlayerCountType = EPlayerCountType.Killed;
    [Stored] public ECompare eCompare = ECompare.Less;
    [Stored] public int iCheckCount;
    [Stored] public bool ResetCountTriggered;
    public int iKillCount;

    protected override EActorEvent Awaited => EActorEvent.Dead;

    public override void Restart() => iKillCount = 0;

    protected override void Hear(ActorEvent news)
    {
        var killed = news.senderActor;
        if (killed == null || !(singlePlayerDeadCheck ? LosesTheAct(killed) : MeetsTheCount(killed))) return;
        Fire(killed);
        // Cleared after the firing, so a handler that reads iKillCount still sees the count that
        // caused it.
        if (ResetCountTriggered) iKillCount = 0;
    }

    /// <summary>
    /// The order matters: the defeat is latched only once the dead actor is known to be the
    /// player's.
    /// </summary>
    static bool LosesTheAct(GameActor killed) => killed == Registry.MyPlayer?.GameCharacter && CutSceneControl.LatchDefeat();

    bool MeetsTheCount(GameActor killed)
    {
        if (killed.TeamID != TeamID) return false;
        // Adds this death before comparing: with Equal and 3, the third one fires.
        if (ePlayerCountType == EPlayerCountType.Killed) return eCompare.Holds(++iKillCount, iCheckCount);
        var team = GameInfo.Current != null ? GameInfo.Current.GetTeam(TeamID) : null;
        // Without a game or a team the living count as 0, which satisfies Less with 1.
        return eCompare.Holds(team?.actorPlayers.FindAll(player => player != null && !player.IsDead()).Count ?? 0, iCheckCount);
    }
}
