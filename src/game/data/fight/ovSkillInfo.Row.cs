namespace Game;

// A row of the skill table.
[Stored]
public partial class ovSkillInfo : ovFactoryItemBase
{
    public const int Unlimited = -1;

    public string SkillName = "";
    [Refer(typeof(Bundle))] public string AddBundleName = "";
    public float SkillMaxRange = 1000, SkillMinRange;
    public float SkillInitialCoolTime, SkillCooltime;
    public float SkillDuration = 1;                         // 0 or less: without end
    public EActiveCondition SkillActiveCondition;
    public int SkillActiveValue;
    public int SkillMaxUsingCount = Unlimited;
    public float SkillMoveSpeed = -1;                       // above 0: added to the owner's while the skill runs
    public bool bGod;

    [RunTime] public long SkillISN = -1;                    // of the item that gave it
}

public enum EActiveCondition { None, Start, MasterBelowHP }
