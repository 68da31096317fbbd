namespace Game;

// Tells the trigger on its object when to fire.
public abstract class TriggerCondition : Component
{
    public TriggerHandler? OnCondition;

    readonly string strTriggerConditionName;

    protected TriggerCondition() => strTriggerConditionName = TriggerConditionName.Of(GetType());

    public string conditionname => strTriggerConditionName;

    protected override void Started() => OverrideStart();

    public virtual void OverrideStart() { }
    public virtual void StartChecking() { }

    // Whether the trigger may hide its object now.
    public virtual bool StopChecking() => true;

    public virtual void Restart() { }

    // No further firing is to be expected.
    public virtual bool isCompleted() => true;

    protected void Fire(GameActor? instigator = null) => OnCondition?.Invoke(instigator);
}

// What level tools call a kind of condition.
[AttributeUsage(AttributeTargets.Class)]
public sealed class TriggerConditionName(string name) : Attribute
{
    public string Name => name;

    public static string Of(Type kind) => (GetCustomAttribute(kind, typeof(TriggerConditionName)) as TriggerConditionName)?.Name ?? "";
}
