namespace Game;

// Tells everybody who has asked for it what happens in a match, at once and in the order in which they asked.
public sealed class ActorEventListener
{
    public sealed class eventChannel(EActorEvent eventID)
    {
        public readonly EActorEvent eventID = eventID;
        public readonly List<iActorEventHandleInterface> listeners = [];
    }

    static ActorEventListener? only;
    static readonly bool reset = Statics.OnReset(() => only = null);
    public static ActorEventListener staticinstance => only ??= new();

    public readonly List<eventChannel> Channels = [];       // by EActorEvent
    readonly ActorEvent eventBuffer = new();                // of events that have no arguments

    ActorEventListener()
    {
        foreach (var id in Enum.GetValues<EActorEvent>()) Channels.Add(new(id));
    }

    static List<iActorEventHandleInterface> Listeners(EActorEvent id) => staticinstance.Channels[(int)id].listeners;

    // A new match begins with nobody listening.
    public static void Init()
    {
        foreach (var channel in staticinstance.Channels) channel.listeners.Clear();
    }

    public static void RegisterListener(EActorEvent eventID, iActorEventHandleInterface? listener)
    {
        if (listener != null && !Listeners(eventID).Contains(listener)) Listeners(eventID).Add(listener);
    }

    public static void UnRegisterListener(EActorEvent eventID, iActorEventHandleInterface? listener)
    {
        if (listener != null) Listeners(eventID).Remove(listener);
    }

    public static void OnActorEvent(EActorEvent eventID)
    {
        staticinstance.eventBuffer.eEventID = eventID;
        OnActorEvent(staticinstance.eventBuffer);
    }

    // Who begins to listen meanwhile hears it too.
    public static void OnActorEvent(ActorEvent? acEvent)
    {
        if (acEvent == null) return;
        var listeners = Listeners(acEvent.eEventID);
        for (int i = 0; i < listeners.Count;)
        {
            if (listeners[i] is EngineObject listener && listener == null)
            {
                listeners.RemoveAt(i);
                continue;
            }
            listeners[i++].OnActorEvent(acEvent);
        }
    }
}
