namespace Game;

// The short way to write what the trigger on its object sends, and to whom. The templates in "Script" open its fields.
[Stored]
public sealed class TriggerMark : Component
{
    public EActorEvent send = EActorEvent.Activate;
    public GameActor[] to = [];
    public ActorSpawner[] toSpawned = [];
    public GameTrigger.ETriggerEventReceiverType[] toAll = [];      // "players" is the player's squad
    public int number, number2;
    public GameActor? actor, actor2;
    public EInputMessageType direction = EInputMessageType.None;

    public ActorEvent Event() =>
        new(send) { intVar1 = number, intVar2 = number2, actorVar1 = actor, actorVar2 = actor2, eInputType = direction };

    public GameTrigger.Receiver[] Receivers() =>
    [
        .. Array.ConvertAll(to, one => new GameTrigger.Receiver { receiverActor = one }),
        .. Array.ConvertAll(toSpawned, spawner =>
            new GameTrigger.Receiver { eReceiverType = GameTrigger.ETriggerEventReceiverType.bornFromSpawner, receiverActor = spawner }),
        .. Array.ConvertAll(toAll, kind => new GameTrigger.Receiver { eReceiverType = kind, teamID = TeamInfo.TeamPlayerRed }),
    ];

    protected override void Created()
    {
        if (Object.Get<GameTrigger>() is GameTrigger trigger) (trigger.eventTriggerOn, trigger.receivers) = (Event(), Receivers());
    }
}
