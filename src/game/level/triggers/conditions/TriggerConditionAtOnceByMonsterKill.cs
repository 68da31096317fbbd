namespace Game;

// Looks once, when it is armed, whether too few monsters are left.
[Stored, TriggerConditionName("At once check by Monster kill")]
public sealed class TriggerConditionAtOnceByMonsterKill : TriggerCondition
{
    public EMonsterCheckType eMonsterCheckType = EMonsterCheckType.All;
    public int maxCount;
    public ActorSpawner?[] checkSpawners = [];
    public TriggerConditionMonsterKill? quota;          // never more at once than that still wants to fall

    public override void StartChecking()
    {
        int most = quota != null ? Math.Min(maxCount, quota.Left) : maxCount;
        if (eMonsterCheckType.Remaining(checkSpawners) < most) Fire();
    }
}
