namespace Game;

// A condition that hears one kind of event while it checks. Afterwards it stays on the bus, deaf: leaving it in the midst of a
// publication would make the next listener miss that event.
public abstract class ListeningCondition : TriggerCondition, iActorEventHandleInterface
{
    protected bool listens;

    protected abstract EActorEvent Awaited { get; }

    protected abstract void Hear(ActorEvent news);

    public override void StartChecking()
    {
        listens = true;
        ActorEventListener.RegisterListener(Awaited, this);
    }

    public override bool StopChecking()
    {
        listens = false;
        return true;
    }

    public void OnActorEvent(ActorEvent actorEvent)
    {
        if (listens) Hear(actorEvent);
    }
}
