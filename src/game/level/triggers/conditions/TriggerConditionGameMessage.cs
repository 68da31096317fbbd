/*
 * Fires on the start or the end of play: the stored type picks the event that the base class
 * registers for when armed.
 */
namespace Game;

// Play begins, or ends.
[TriggerConditionName("Game Message")]
public sealed class TriggerConditionGameMessage : ListeningCondition
{
    public enum MessageType { GameStart, GameEnd }

    [Stored] public MessageType eMsgType;

    protected override EActorEvent Awaited => eMsgType == MessageType.GameStart ? EActorEvent.GameStart : EActorEvent.GameEnd;

    protected override void Hear(ActorEvent news) => Fire();
}
