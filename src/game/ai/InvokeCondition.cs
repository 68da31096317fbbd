namespace Game;

// A reason for the computer to use a skill: while it holds, its weight counts for that skill.
[Stored]
public sealed class InvokeCondition
{
    public enum EConditionType { HP = 0, Distance = 1, TeamMember = 2 }
    public enum EHPTarget { My = 0, Enemy = 1 }
    public enum ECompare { Greater = 0, GreaterEqual = 1, Equal = 2, Less = 3, LessEqual = 4 }

    public float Weight = 1;
    public EConditionType eInvokeCondition;
    public EHPTarget eHpCheck;
    public ECompare eCompare = ECompare.Less;
    public float targetValue;
}
