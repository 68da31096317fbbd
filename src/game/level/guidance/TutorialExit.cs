namespace Game;

// Leaves the tutorial for the lobby when it is activated.
public sealed class TutorialExit : GameActor
{
    public override void OnActorEvent(ActorEvent actorEvent)
    {
        base.OnActorEvent(actorEvent);
        if (actorEvent.eEventID == EActorEvent.Activate && GameUI.instance != null) GameUI.instance.OnTutorialComplete(eResult.Win);
    }
}
