namespace Game;

// Ends the act a little after it is activated: as won when the event's number is 1, as lost when it is 0.
// The result page is filled then; the ending's cut scene shows it.
public class ActResultControl : GameActor
{
    const int Lost = 0, Won = 1;

    [Stored] public float delayTimeBeforeShow = 3;
    public bool bReceived;
    public int result;

    // Not on waking: the match empties the event bus after the level has been built.
    public override void StartActor()
    {
        base.StartActor();
        ActorEventListener.RegisterListener(EActorEvent.ResurrectMyPlayer, this);
    }

    public override void OnActorEvent(ActorEvent actorEvent)
    {
        if (actorEvent.eEventID == EActorEvent.ResurrectMyPlayer) bReceived = false;
        if (actorEvent.eEventID != EActorEvent.Activate || bReceived) return;
        SetResultValue(actorEvent);
        bReceived = true;
        Run(SendResultAct());
    }

    public virtual void SetResultValue(ActorEvent actorEvent) => result = actorEvent.intVar1;

    Steps SendResultAct()
    {
        yield return Wait.Seconds(delayTimeBeforeShow);
        ResultAct(result);
    }

    public void ResultAct(int result)
    {
        var rules = Util.GetGameMode<Mode>();
        if (result is Won or Lost && rules != null && rules.GameEnd(result == Won ? eResult.Win : eResult.Lose, true, false, false))
            inGameScene!.ShowLocalResult(afterFinishShot: false);
        Util.PauseAllAI();
    }
}
