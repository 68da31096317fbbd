namespace Game;

// The fuse of a planted bomb, in seconds and hundredths, and what it asks of the player's side.
public sealed class UIWnd_DemModeCountdown : UIWnd_Timer
{
    const int GuardText = 9189, DefuseText = 9190;

    [Stored] public Label task;
    [Stored] public SceneObject order, alarm;       // the task's line, and the one in its place while somebody defuses the bomb

    public static string Task => Text(Util.IsOffenceTeam() ? GuardText : DefuseText);

    protected override void Activated() => task.Text = Task;

    public override void SetTime(float remainTime)
    {
        int hundredths = Math.Max((int)(remainTime * 100), 0);
        Digits.Write(timeM, hundredths / 100, EImageFontSize.Countdown_S);
        Digits.Write(timeS, hundredths % 100, EImageFontSize.Countdown_MS);
        alarm.Active = Util.GetGameMode<DemolitionMode>() is var mode && mode != null && mode.IsBeingDefused;
        order.Active = !alarm.Active;
    }
}
