namespace Game;

// One line, for a while.
public sealed class UIWnd_SimpleNotice : UIWndBase
{
    [Stored] public Label message;

    float showTime, updateTime, DEFAULT_Y;
    int countingText, counted;

    public override void Init() => DEFAULT_Y = Object.LocalPosition.Y;

    public void ShowMessage(string msg, float showTime, float y)
    {
        SetVisible(true);
        (message.Text, this.showTime, updateTime, countingText) = (msg, showTime, 0, 0);
        Object.LocalPosition = Object.LocalPosition with { Y = y == float.MaxValue ? DEFAULT_Y : y };
    }

    public void CountDown(int text, int seconds)
    {
        ShowMessage(Text(text, seconds), seconds, float.MaxValue);
        (countingText, counted) = (text, seconds);
    }

    protected override void Tick()
    {
        if ((updateTime += Clock.Delta) >= showTime) SetVisible(false);
        else if (countingText != 0 && (int)MathF.Ceiling(showTime - updateTime) is var left && left < counted)
            message.Text = Text(countingText, counted = left);
    }
}
