namespace Game;

// What the actor is good for: what its record says, and what it has got on top.
public partial class GameActor
{
    public Status? CurrentStatus, BaseStatus, EquipStatus;
    public AI_Status? BaseAI_Status;
    public readonly List<Ability> actorAbilities = [];

    public Status? Status => CurrentStatus;

    // Weapons have a kind of their own.
    protected virtual Status CreateStatus() => new();
    protected virtual void OnStatusChanged() { }

    public void SetBaseStatus(Status? status)
    {
        if (status == null) return;
        (BaseStatus ??= CreateStatus()).CopyFrom(status);
        RecalcStatus();
    }

    public void SetBaseAI_Status(AI_Status? status)
    {
        if (status != null) (BaseAI_Status ??= new()).CopyFrom(status);
    }

    // Counts from the next ApplyActorAbilities on.
    public void AddAbility(EAbilityType type, float value) => actorAbilities.Add(new() { eAbility = type, Value = value });

    public void ApplyActorAbilities()
    {
        EquipStatus ??= CreateStatus();
        EquipStatus.Clear();
        EquipStatus.ApplyAbility(actorAbilities);
        RecalcStatus();
    }

    public void RecalcStatus()
    {
        CurrentStatus ??= CreateStatus();
        CurrentStatus.Clear();
        if (BaseStatus != null) CurrentStatus.CopyFrom(BaseStatus);
        CurrentStatus.Accumulate(EquipStatus);
        OnStatusChanged();
    }
}
