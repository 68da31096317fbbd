namespace Game;

// Who drives the character, and what it does when told.
public partial class GameCharacter
{
    public Controller? Controller { get; set; }
    public GameInput? GameInput { get; set; }
    public bool bLockInput, bLockAxisInput;
    public bool bAIControlled, bMercenaryAIControlled;
    public bool bTargetLost;                    // its AI has lost sight of the enemy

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

    public virtual void OnInput(EInputCommand eCommand, InputValue? commandValue) { }

    // Its controller and its skills hear every event too.
    public override void OnActorEvent(ActorEvent eventfromactor) { }
}
