namespace Game;

// A weapon's skill, and what fills its gauge.
[Stored]
public sealed class GunSkillInfo
{
    [Refer(typeof(ovSkillInfo))] public int skillFactoryIndex;
    public float skillGageSecond;
    public float skillGageKill, skillGageAssist;
    public float skillGageHit, skillGageBeHit;
}
