/*
 * Carries a condition with its value and count before and after a change.
 */
namespace Game;

public sealed class stEQuestParam
{
    public ENewCondition condition;
    public int newValue, newCount;
    public int prevValue, prevCount;

    public stEQuestParam() { }

    /// <summary>
    /// Fills one side only: value 5 and count 2 with isNowData true set newValue and newCount,
    /// while prevValue and prevCount stay 0.
    /// </summary>
    public stEQuestParam(ENewCondition condition, int value, int count, bool isNowData)
    {
        this.condition = condition;
        if (isNowData) (newValue, newCount) = (value, count);
        else (prevValue, prevCount) = (value, count);
    }

    public stEQuestParam(ENewCondition condition, int prevValue, int prevCount, int nowValue, int nowCount) =>
        (this.condition, this.prevValue, this.prevCount, newValue, newCount) = (condition, prevValue, prevCount, nowValue, nowCount);

    /// <summary>
    /// Clears both sides and the condition, so the object can be filled again without leftovers.
    /// </summary>
    public void ResetValue()
    {
        condition = ENewCondition.None;
        newValue = newCount = prevValue = prevCount = 0;
    }
}
