namespace Game;

// Where a boss is weak while its health lies in a range.
[Stored]
public sealed class WeakLevelInfo
{
    public EWeakGroup weakGroup = EWeakGroup.Group_1;
    public s_HP_Range HP_Range;
    public float defenceRatio;                  // of hits on this group while another one is weak
    public float afterSkillAddDamageRatio;
    public bool hideMark;

    public bool IsGroupByHP(float hp) => HP_Range.minHP <= hp && hp <= HP_Range.maxHP;
    public bool IsGroupByGroupType(EWeakGroup group) => weakGroup == group;

    [Stored]
    public struct s_HP_Range
    {
        public float maxHP, minHP;
    }
}
