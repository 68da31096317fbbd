/*
 * Fires once its input triggers have reported through notificationCondtion. OverrideStart
 * subscribes TriggerCheck to the inputs, StartChecking opens the gate, and TriggerCheck marks the
 * matching inputs and decides whether to fire. The flags outlive StopChecking; Restart clears
 * them.
 */
namespace Game;

// Waits for other triggers to fire: for all of them, or for each one's first time.
[TriggerConditionName("Trigger Combine")]
public sealed class TriggerConditionCombine : TriggerCondition
{
    public enum Operand { And, Or }

    [Stored]
    public sealed class TriggerInput
    {
        public GameTrigger? inputTrigger;
        [RunTime] public bool flag;
    }

    [Stored] public Operand operand;
    [Stored] public TriggerInput[] triggerInputs = [];
    [Stored] public GameTrigger[] of = [];      // the short way to write them
    bool bStartChecking;

    public override void OverrideStart()
    {
        // The short list is folded in before subscribing, so both ways of writing are heard and
        // counted alike.
        triggerInputs = [.. triggerInputs, .. Array.ConvertAll(of, trigger => new TriggerInput { inputTrigger = trigger })];
        foreach (var input in triggerInputs)
            if (input.inputTrigger != null) input.inputTrigger.notificationCondtion += TriggerCheck;
    }

    public override void StartChecking() => bStartChecking = true;

    public override bool StopChecking()
    {
        bStartChecking = false;
        return true;
    }

    public override void Restart()
    {
        foreach (var input in triggerInputs) input.flag = false;
    }

    public void TriggerCheck(GameTrigger? trigger)
    {
        // A report that comes while it is not armed is dropped, not remembered.
        if (trigger == null || !bStartChecking) return;
        bool isNew = false;
        foreach (var input in triggerInputs)
            if (input.inputTrigger == trigger && !input.flag) isNew = input.flag = true;
        // With inputs A and B, And fires on the second new one and Or on each; a repeated A does
        // nothing until Restart.
        if (isNew && (operand == Operand.Or || Array.TrueForAll(triggerInputs, input => input.flag))) Fire();
    }
}
