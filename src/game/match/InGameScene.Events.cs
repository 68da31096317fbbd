namespace Game;

// What the scene tells the actors, and hears from them.
public sealed partial class InGameScene
{
    const float TriggerPatience = 15;

    // A trigger of this guest's that waits for the host's word, and for how long it has.
    public int CoopTriggerCheckActorID;
    public float CoopTriggerCheckAccumTime;

    public void RegistEventListener()
    {
        _actorEventHandler = new();
        ActorEventListener.RegisterListener(EActorEvent.GameEnd, _actorEventHandler);
        ActorEventListener.RegisterListener(EActorEvent.PauseRemainTime, _actorEventHandler);
        ActorEventListener.RegisterListener(EActorEvent.ResumeRemainTime, _actorEventHandler);
    }

    public void StartEvent() => TellEverybody(EActorEvent.GameStart);

    // A target of the training has fallen.
    public void SetTrainingDeathEvent()
    {
        if (!Util.IsTrainingModePlay() || GameMode is not TrainingMode training) return;
        training.SetTrainingDeathEvent();
        TellEverybody(EActorEvent.Respawn);
    }

    static void TellEverybody(EActorEvent what)
    {
        var news = new ActorEvent(what);
        foreach (var actor in Scene.All<GameActor>()) actor.OnActorEvent(news);
        ActorEventListener.OnActorEvent(news);
    }

    // A trigger about which the host stays silent fires without him.
    void OnUpdateCoopGameTriggerCheck()
    {
        if (CoopTriggerCheckActorID < 1 || Util.IsHost()) return;
        CoopTriggerCheckAccumTime += Clock.Delta;
        if (CoopTriggerCheckAccumTime <= TriggerPatience) return;
        if (_gameinfo.GetActor(CoopTriggerCheckActorID) is GameTrigger trigger) trigger.OnCondition_NetworkReceive(0);
        (CoopTriggerCheckActorID, CoopTriggerCheckAccumTime) = (0, 0);
    }
}
