namespace Game;

// Tells the player to go on, to where it lies. Once he moves he cannot fire, until it is deactivated and he has arrived.
public sealed class InputMessageControl : GameActor
{
    public EInputMessageType eInputType = EInputMessageType.None;
    public bool bActivate;          // it waits for a move in that direction
    CharacterHuman? human;          // whom it guides; none once it is deactivated

    public override void OnActorEvent(ActorEvent actorEvent)
    {
        base.OnActorEvent(actorEvent);
        if (actorEvent.eEventID == EActorEvent.DeActivate) StopGo();
        if (actorEvent.eEventID != EActorEvent.InputControl || bActivate) return;
        (eInputType, bActivate, human) = (actorEvent.eInputType, true, Registry.MyPlayer?.GameCharacter as CharacterHuman);
        if (GameUI.instance != null) GameUI.instance.SetGoMark(true, Object.Position);
    }

    public override void ActorTick(float timeDelta, float timeCurrent)
    {
        if (!bActivate || human == null || human.GameInput == null || human.GameInput[EInputCommand.Move] is not { bOn: true } move) return;
        human.bDisableFireInput = true;
        if (eInputType <= EInputMessageType.Back && move.iValue == (int)eInputType) bActivate = false;
    }

    public void StopGo()
    {
        if (human == null) return;
        if (GameUI.instance != null) GameUI.instance.SetGoMark(false);
        Run(AllowFireOnArrival(human));
        if (Util.IsSinglePlay()) PauseAttackingMercernary();
        (bActivate, human) = (false, null);
    }

    static Steps AllowFireOnArrival(CharacterHuman soldier)
    {
        while (!soldier.bArriveNetPlayer) yield return Wait.Frame;
        soldier.bDisableFireInput = false;
    }

    public void PauseAttackingMercernary()
    {
        foreach (var soldier in CutSceneControl.Mercenaries())
            if (!soldier.IsDead() && soldier.Controller is MercenaryAIController brain) Run(brain.PauseAttacking());
    }
}
