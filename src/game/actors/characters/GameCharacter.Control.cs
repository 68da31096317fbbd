/*
 * Binds the character to a controller and decides which commands and events act on it. Input and
 * view are each locked by a set of reasons, which OnInput asks before it starts a skill, toggles
 * cover or turns. Actor events are first carried out here, then passed to the controller and to
 * the skills.
 */
namespace Game;

// Who drives the character, and what it does when told.
public partial class GameCharacter
{
    public Controller? Controller { get; set; }
    public GameInput? GameInput { get; set; }
    public bool bAIControlled, bMercenaryAIControlled;
    public bool bTargetLost;                    // its AI has lost sight of the enemy

    /// <summary>
    /// Each reason holds its own bits, so a lock ends only when the last one lets go: held by Run
    /// and Pause, it stays locked after Pause is released.
    /// </summary>
    InputHold inputHolds, viewHolds;

    public bool bLockInput => inputHolds != InputHold.None;
    public bool IsHeldOnlyByRun => inputHolds == InputHold.Run;
    public bool bLockAxisInput => viewHolds != InputHold.None;      // he cannot look round

    public void HoldInput(InputHold by, bool on = true) => inputHolds = on ? inputHolds | by : inputHolds & ~by;
    public void HoldView(InputHold by, bool on = true) => viewHolds = on ? viewHolds | by : viewHolds & ~by;

    /// <summary>
    /// The old controller lets go before the new one takes hold; null leaves the character without
    /// one.
    /// </summary>
    public void BindController(Controller? ctrl)
    {
        if (Controller != null) Controller.UnPossess();
        Controller = ctrl;
        if (ctrl != null) ctrl.Possess(this);
    }

    public void ToPlayerMode()
    {
        if (!IsMaster()) BindController(null);
        else if (Object.Get<PlayerController>() is var player && player != null) player.Possess(this);
    }

    /// <summary>
    /// Only a controller that is not an AI is unbound first.
    /// </summary>
    public void ToAIMode()
    {
        if (Controller != null && !Controller.IsAIControlled()) BindController(null);
        if (Object.Get<AIController>() is var computer && computer != null) computer.Possess(this);
    }

    public void SetInput(GameInput inputobject)
    {
        if (!IsMaster()) return;
        GameInput = inputobject;
        inputobject.bClearActionButton = false;
    }

    public virtual void OnInput(EInputCommand eCommand, InputValue? commandValue)
    {
        // A held view does not stop anything here; it bars only AxisRotation below, while skills
        // and cover still work.
        if (IsDead() || commandValue == null || bLockInput || skillManager.IsInSkillState) return;
        switch (eCommand)
        {
            case EInputCommand.SkillUse when hasSkills: skillManager.CheckAndStartSkill(commandValue.iValue, false, null); break;
            case EInputCommand.CoverToggle: ToggleCover(); break;
            case EInputCommand.AxisRotation when !bLockAxisInput: RotateAxis(commandValue.vAxis.Y, commandValue.vAxis.X); break;
        }
    }

    // Its controller and its skills hear every event too.
    public override void OnActorEvent(ActorEvent eventfromactor)
    {
        base.OnActorEvent(eventfromactor);
        switch (eventfromactor.eEventID)
        {
            case EActorEvent.DeActivate: Object.Active = false; break;
            case EActorEvent.MoveTo when eventfromactor.actorVar1 is WayPoint point: MoveTo(point); break;
            case EActorEvent.MoveTo: MoveToLocation(eventfromactor.vectorVar1); break;
            // From any other sender a Dead event kills nobody here, but it is still passed on
            // below.
            case EActorEvent.Dead when eventfromactor.senderActor is GameTrigger: _ProcessDead(null); break;
            case EActorEvent.AI_Pause: HoldInput(InputHold.Pause); break;
            case EActorEvent.AI_Resume: HoldInput(InputHold.Pause, false); break;
            case EActorEvent.Destroy: Object.Destroy(); break;
        }
        if (Controller != null) Controller.OnActorEvent(eventfromactor);
        skillManager.OnActorEvent(eventfromactor);
    }
}
