namespace Game;

// When asked, it also judges whether enough enemies have fallen, and arms the event's first trigger if so, else its second.
public sealed class ActResultTimeOverControl : ActResultControl
{
    public enum CheckType { None, KillCount }

    [Stored] public CheckType type;
    [Stored] public int winKillCount;

    public override void StartActor()
    {
        base.StartActor();
        if (GameInfo.Current != null) GameInfo.Current.GoalEnemyKillCount = winKillCount;
    }

    public override void OnActorEvent(ActorEvent actorEvent)
    {
        base.OnActorEvent(actorEvent);
        if (actorEvent.eEventID != EActorEvent.ActionControl || type != CheckType.KillCount || GameInfo.Current == null) return;
        var next = GameInfo.Current.EnemyKillCount >= winKillCount ? actorEvent.actorVar1 : actorEvent.actorVar2;
        if (next is GameTrigger trigger && trigger != null) trigger.StartTrigger();
    }
}
