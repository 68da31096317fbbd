namespace Game;

// The fuse of a planted bomb, in seconds and hundredths.
public sealed class UIWnd_DemModeCountdown : UIWnd_Timer
{
    public override void SetTime(float remainTime)
    {
        int hundredths = Math.Max((int)(remainTime * 100), 0);
        Digits.Write(timeM, hundredths / 100, EImageFontSize.Countdown_S);
        Digits.Write(timeS, hundredths % 100, EImageFontSize.Countdown_MS);
    }
}
