/*
 * Passes an ActorEvent to whichever object implements the interface.
 */
namespace Game;

public interface iActorEventHandleInterface
{
    void OnActorEvent(ActorEvent actorEvent);
}
