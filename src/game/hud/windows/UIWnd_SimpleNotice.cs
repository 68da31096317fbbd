namespace Game;

// One line, for a while.
public sealed class UIWnd_SimpleNotice : UIWndBase
{
    [Stored] public Label message;

    float showTime, updateTime, DEFAULT_Y;

    public override void Init() => DEFAULT_Y = Object.LocalPosition.Y;

    public void ShowMessage(string msg, float showTime, float y)
    {
        SetVisible(true);
        (message.Text, this.showTime, updateTime) = (msg, showTime, 0);
        Object.LocalPosition = Object.LocalPosition with { Y = y == float.MaxValue ? DEFAULT_Y : y };
    }

    protected override void Tick()
    {
        if ((updateTime += Clock.Delta) >= showTime) SetVisible(false);
    }
}
