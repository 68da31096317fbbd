/*
 * Fires after an initial delay, once or in a series. StartChecking resets the state and runs
 * TimerProc, which does the waiting and firing. StopChecking stops that coroutine by its name;
 * Restart does the same and clears the count, but starts nothing.
 */
namespace Game;

// Fires after a delay, and perhaps again and again. Without a delay it fires within the call that arms it.
[TriggerConditionName("Timer")]
public sealed class TriggerConditionTimer : TriggerCondition
{
    [Stored] public float fInitialDelay = 1;
    [Stored] public bool bRepeat;
    [Stored] public int iRepeatCount = 1;       // below 0: without end
    [Stored] public float fTimerInterval = 1, fTimerInterval_Random_Min, fTimerInterval_Random_Max;

    int iCurrentEventCount;
    bool completed;

    /// <summary>
    /// With a repeat count of 3 it is spent at the third firing; with 0 it is spent before the
    /// first, so a repeating timer stays silent.
    /// </summary>
    bool IsSpent => iRepeatCount >= 0 && iCurrentEventCount >= iRepeatCount;

    /// <summary>
    /// Both limits must be above 0 for a random interval, which is drawn anew for each wait.
    /// </summary>
    float NextInterval() => fTimerInterval_Random_Min > 0 && fTimerInterval_Random_Max > 0
        ? Chance.Game.Range(fTimerInterval_Random_Min, fTimerInterval_Random_Max) : fTimerInterval;

    public override void StartChecking()
    {
        Restart();
        Run(TimerProc());
    }

    public override bool StopChecking()
    {
        Stop(nameof(TimerProc));
        return true;
    }

    public override void Restart()
    {
        StopChecking();
        (iCurrentEventCount, completed) = (0, false);
    }

    public override bool isCompleted() => completed;

    Steps TimerProc()
    {
        if (fInitialDelay > 0) yield return Wait.Seconds(fInitialDelay);
        if (!bRepeat)
        {
            // Set before firing, so a handler that asks isCompleted already gets true.
            completed = true;
            Fire();
            yield break;
        }
        while (!IsSpent)
        {
            // Counted before firing for the same reason: during the last firing completed is
            // already true.
            iCurrentEventCount++;
            completed = IsSpent;
            Fire();
            yield return Wait.Seconds(NextInterval());
        }
    }
}
