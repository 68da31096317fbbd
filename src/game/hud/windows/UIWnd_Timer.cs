/*
 * Writes the remaining time into digit sprites, and on the match clock also warns of the end by
 * colour, standing and beeps.
 */
namespace Game;

// The clock of the match.
public class UIWnd_Timer : UIWndBase
{
    public const int LastSeconds = 30, Hurry = 10;      // that are left
    const int Beeps = 5;

    [Stored] public Sprite[] timeM = [], timeS = [];

    int shown = -1;

    public virtual void SetTime(float remainTime)
    {
        int seconds = (int)remainTime;
        // Called with fractions, it acts once per whole second, which keeps the beeps from
        // repeating within one.
        if (seconds < 0 || seconds == shown) return;
        shown = seconds;
        // Minutes wrap at the hour: 3725 seconds read 2 minutes and 5 seconds.
        Digits.Write(timeM, seconds / 60 % 60, EImageFontSize.Timer);
        Digits.Write(timeS, seconds % 60, EImageFontSize.Timer);
        if (wndType == eUIWndType.Timer) WarnOfTheEnd(seconds);
    }

    void WarnOfTheEnd(int seconds)
    {
        var color = seconds <= Hurry ? Theme.Ember : Color.White;
        foreach (var digit in timeM) digit.Color = color;
        foreach (var digit in timeS) digit.Color = color;
        if (seconds <= LastSeconds && GameUI.instance != null) GameUI.instance.TellStanding(seconds);
        if (seconds is > 0 and <= Beeps) Util.PlaySound(Cue.BombBeep, UISound.Trigger.Custom);
    }
}
