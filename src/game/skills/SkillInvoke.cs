/*
 * Rates a skill for the computer by adding up weights. For each condition Measure fetches a number
 * and CompareValue holds it against targetValue. Of two conditions weighing 2 and 5 where only the
 * second holds, the sum is 5; no conditions give 0.
 */
namespace Game;

// How much the computer wants to use a skill: the weights of all conditions that hold.
[Stored]
public sealed class SkillInvoke()
{
    public InvokeCondition[] Conditions = [];

    /// <summary>
    /// Makes a new array, so replacing an entry in one leaves the other's array alone.
    /// </summary>
    public SkillInvoke(SkillInvoke other) : this() => Conditions = [.. other.Conditions];

    public float CalcWeight(AIController ctrl)
    {
        float sum = 0;
        foreach (var condition in Conditions) sum += CalcWeight(ctrl, condition);
        return sum;
    }

    public static float CalcWeight(AIController ctrl, InvokeCondition condition) =>
        Measure(ctrl, condition) is { } value && CompareValue(value, condition.targetValue, condition.eCompare) ? condition.Weight : 0;

    /// <summary>
    /// Null means that there is nothing to measure, and the condition then adds no weight. The
    /// first HP case takes the character's own health, so any other eHpCheck reads the enemy's and
    /// needs one.
    /// </summary>
    static float? Measure(AIController ctrl, InvokeCondition condition)
    {
        var (self, enemy) = (ctrl.controlledCharacter, ctrl.GetTargetEnemy());
        if (self == null) return null;
        return condition.eInvokeCondition switch
        {
            InvokeCondition.EConditionType.HP when condition.eHpCheck == InvokeCondition.EHPTarget.My => self.fHealth_s,
            InvokeCondition.EConditionType.HP when enemy != null => enemy.fHealth_s,
            InvokeCondition.EConditionType.Distance when enemy != null => enemy.DistanceFromCenter(self.position),
            InvokeCondition.EConditionType.TeamMember => self.teamInfo?.actorTeamMember.Count,
            _ => null,
        };
    }

    /// <summary>
    /// The measured value stands on the left: Less with health 20 and target 30 holds. Equal allows
    /// no tolerance.
    /// </summary>
    public static bool CompareValue(float lhs, float rhs, InvokeCondition.ECompare oper) => oper switch
    {
        InvokeCondition.ECompare.Greater => lhs > rhs,
        InvokeCondition.ECompare.GreaterEqual => lhs >= rhs,
        InvokeCondition.ECompare.Equal => lhs == rhs,
        InvokeCondition.ECompare.Less => lhs < rhs,
        InvokeCondition.ECompare.LessEqual => lhs <= rhs,
        _ => false,
    };
}
