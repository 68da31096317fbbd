namespace Game;

public delegate void TriggerHandler(GameActor? instigator);
public delegate void NotifyOnCondtion(GameTrigger trigger);

// A line of a level's script: whenever the condition on its object is met, it delivers one event to its receivers.
public sealed partial class GameTrigger : GameActor
{
    public enum ETriggerEventReceiverType { specific, players, monsters, boss, bornFromSpawner }

    [Stored]
    public sealed class Receiver
    {
        public ETriggerEventReceiverType eReceiverType;
        public int teamID = -1;
        public GameActor? receiverActor;
    }

    // In the name of a trigger of whose receivers only one is served; the host draws which.
    public const string ItemBoxMark = "GameItemBox";

    [Stored] public bool bActiveOnStart;
    [Stored] public bool bInActiveTriggered;            // it ends with the firing that completes its condition
    [Stored] public Receiver[]? receivers = [];         // none: it does not even tell those who watch it
    [Stored] public ActorEvent eventTriggerOn = new();  // shared by all receivers: they copy what they keep

    public TriggerCondition? conditionComp;
    public NotifyOnCondtion? notificationCondtion;
    bool _isNetworkReceiveOnCondition;
    bool isArmed;                                       // by whoever shows it, before its own start comes

    public override void StartActor()
    {
        base.StartActor();
        FindCondition();
        if (!isArmed) Restart();
    }

    void FindCondition()
    {
        if (conditionComp != null) return;
        conditionComp = Object.Get<TriggerCondition>();
        if (conditionComp != null) conditionComp.OnCondition += OnCondition;
    }

    public override void Restart()
    {
        if (bActiveOnStart) StartTrigger();
    }

    // Also one that has ended, or has never been shown: a dialog or a cut scene arms it without showing it first.
    public void StartTrigger()
    {
        Object.Active = isArmed = true;
        FindCondition();
        if (conditionComp != null) conditionComp.StartChecking();
    }

    public void EndTrigger()
    {
        if (conditionComp == null || conditionComp.StopChecking()) Object.Active = false;
    }

    public override void OnActorEvent(ActorEvent actorEvent)
    {
        base.OnActorEvent(actorEvent);
        if (actorEvent.eEventID is EActorEvent.Activate or EActorEvent.ActionControl) StartTrigger();
        else if (actorEvent.eEventID == EActorEvent.DeActivate) EndTrigger();
    }

    // The firing. Receivers act within it, and may fire further triggers.
    public void OnCondition(GameActor? instigator)
    {
        if (Util.IsMultiPlay() && !Registry.IsMultiGamePlayStart || receivers == null) return;
        eventTriggerOn.senderActor = this;
        notificationCondtion?.Invoke(this);

        var served = receivers;
        if (receivers.Length > 0 && Object.Name.Contains(ItemBoxMark))
        {
            int drawn = Chance.Game.Range(0, receivers.Length);
            if (!Util.IsGameEngineDev())
            {
                AskForItemBox(drawn);
                return;
            }
            served = [receivers[drawn]];
        }
        if (Util.IsCoopModePlay() && WaitsForTheHost(instigator)) return;

        foreach (var receiver in served) Deliver(receiver, instigator);
        if (inGameScene != null) inGameScene.UISound.TrigerWarning(Object.Name);
        if (bInActiveTriggered && conditionComp != null && conditionComp.isCompleted()) EndTrigger();
    }

    void Deliver(Receiver receiver, GameActor? instigator)
    {
        var battle = GetGameInfo();
        switch (receiver.eReceiverType)
        {
            case ETriggerEventReceiverType.specific or ETriggerEventReceiverType.bornFromSpawner: DeliverToOne(receiver, instigator); break;
            case ETriggerEventReceiverType.players:
                foreach (var player in Registry.BattleRoom.GetPlayers(receiver.teamID, true)) Tell(player.GameCharacter);
                break;
            case ETriggerEventReceiverType.monsters when battle != null: Array.ForEach(battle.AllMonsters(), Tell); break;
            case ETriggerEventReceiverType.boss when battle != null: Array.ForEach(battle.AllBoss(), Tell); break;
        }
    }

    void DeliverToOne(Receiver receiver, GameActor? instigator)
    {
        var actor = receiver.receiverActor;
        if (actor == null) return;
        actor.Object.Active = true;
        if (actor == this) return;
        eventTriggerOn.instigator = instigator;
        if (receiver.eReceiverType == ETriggerEventReceiverType.specific) Tell(actor);
        else if (actor is ActorSpawner spawner) SendEventToSpawner(spawner, eventTriggerOn);
        eventTriggerOn.instigator = null;
    }

    void Tell(GameActor? actor)
    {
        if (actor != null) actor.OnActorEvent(eventTriggerOn);
    }

    // One who dies of the event may get the list pruned meanwhile.
    public void SendEventToSpawner(ActorSpawner spawner, ActorEvent actorEvent)
    {
        foreach (var actor in spawner.spawnedList.ToArray())
            if (actor != null && !actor.IsDead()) actor.OnActorEvent(actorEvent);
    }
}
