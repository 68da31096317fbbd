namespace Game;

// The scene's ear on the actors' events: a script that stops the match's time also stops the player's input.
public sealed class GameActorEventHandler : iActorEventHandleInterface
{
    public void OnActorEvent(ActorEvent actorEvent) => PauseOrResume(actorEvent);

    public static void PauseOrResume(ActorEvent? actorEvent)
    {
        if (actorEvent?.eEventID == EActorEvent.PauseRemainTime) Core.Process.Pause();
        if (actorEvent?.eEventID == EActorEvent.ResumeRemainTime) Core.Process.Resume();
    }
}
