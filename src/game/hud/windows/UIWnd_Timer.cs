namespace Game;

// The clock of the match.
public class UIWnd_Timer : UIWndBase
{
    [Stored] public Sprite[] timeM = [], timeS = [];

    public virtual void SetTime(float remainTime)
    {
        int seconds = (int)remainTime;
        if (seconds < 0) return;
        Digits.Write(timeM, seconds / 60 % 60, EImageFontSize.Timer);
        Digits.Write(timeS, seconds % 60, EImageFontSize.Timer);
    }
}
