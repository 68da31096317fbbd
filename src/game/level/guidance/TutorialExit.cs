namespace Game;

// The way from the tutorial to the lobby: when it is activated, or when the player would rather go than pause.
public sealed class TutorialExit : GameActor
{
    public static TutorialExit? Current => Only<TutorialExit>.Live;

    public override void AwakeActor()
    {
        base.AwakeActor();
        Only<TutorialExit>.Offer(this);
    }

    public override void OnActorEvent(ActorEvent actorEvent)
    {
        base.OnActorEvent(actorEvent);
        if (actorEvent.eEventID == EActorEvent.GameStart) ShowTheWayOut();
        else if (actorEvent.eEventID == EActorEvent.Activate) Leave();
    }

    static void ShowTheWayOut()
    {
        if (TutorialUI.instance != null) TutorialUI.instance.objSkip.Active = true;
        if (GameUI.instance != null) GameUI.instance.SetGameUI_ActiveControl(true, [EUIActiveType.Skill]);      // the range hides it
    }

    public static void Leave()
    {
        if (GameUI.instance != null) GameUI.instance.OnTutorialComplete(eResult.Win);
    }
}
