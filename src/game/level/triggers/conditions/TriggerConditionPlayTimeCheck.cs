namespace Game;

// The mode's clock has run out, which loses the act. It needs no arming.
[TriggerConditionName("PlayTime Check")]
public sealed class TriggerConditionPlayTimeCheck : TriggerCondition
{
    public static TriggerConditionPlayTimeCheck? instance => Only<TriggerConditionPlayTimeCheck>.Live;

    bool eventOccur;

    static Mode? gameMode => Util.GetGameMode<Mode>();

    protected override void Created() => Only<TriggerConditionPlayTimeCheck>.Offer(this);

    public override void Restart() => eventOccur = false;

    public void TimeOverOccur()
    {
        if (eventOccur) return;
        eventOccur = true;
        if (CutSceneControl.LatchDefeat()) Fire();
    }

    // For a level in which the end of the time is no defeat.
    public Steps CheckGameTime()
    {
        while (gameMode == null || gameMode.Time.Remain > 0) yield return Wait.Frame;
        Fire();
    }
}
