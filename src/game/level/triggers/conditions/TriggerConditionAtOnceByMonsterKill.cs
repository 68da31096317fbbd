namespace Game;

// Looks once, when it is armed, whether too few monsters are left.
[Stored, TriggerConditionName("At once check by Monster kill")]
public sealed class TriggerConditionAtOnceByMonsterKill : TriggerCondition
{
    public EMonsterCheckType eMonsterCheckType = EMonsterCheckType.All;
    public int maxCount;
    public ActorSpawner?[] checkSpawners = [];

    public override void StartChecking()
    {
        if (eMonsterCheckType.Remaining(checkSpawners) < maxCount) Fire();
    }
}
