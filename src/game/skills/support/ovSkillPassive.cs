namespace Game;

// Names a trait that lies in a soldier's own values. The damage formula reads buffs only, not these numbers.
[Stored]
public sealed class ovSkillPassive : ovSkillInfo
{
    public int OffencePercent = 100, DepencePercent = 100, CriticalPercent = 100;
}
