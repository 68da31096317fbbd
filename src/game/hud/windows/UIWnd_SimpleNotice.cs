namespace Game;

// One line, for a while. It keeps silent while a refused key has the word, and makes room for a fuse.
public sealed class UIWnd_SimpleNotice : UIWndBase
{
    [Stored] public Label message;

    const float BelowFuse = 92, BelowNews = 44;

    float showTime, updateTime, height, DEFAULT_Y;
    int countingText, counted;

    public override void Init() => DEFAULT_Y = Object.LocalPosition.Y;

    public void ShowMessage(string msg, float showTime, float y)
    {
        SetVisible(true);
        (message.Text, this.showTime, updateTime, countingText, height) = (msg, showTime, 0, 0, y);
        Place();
    }

    void Place()
    {
        var hud = GameUI.instance;
        float usual = DEFAULT_Y;
        if (hud != null && hud.HasFuse) usual -= BelowFuse;
        if (hud != null && hud.uiNews != this && hud.HasNews) usual -= BelowNews;
        Object.LocalPosition = Object.LocalPosition with { Y = height == float.MaxValue ? usual : height };
        Object.Get<Panel>()!.Alpha = hud != null && hud.controller.IsRefusing ? 0 : 1;
    }

    public void CountDown(int text, int seconds)
    {
        ShowMessage(Text(text, seconds), seconds, float.MaxValue);
        (countingText, counted) = (text, seconds);
    }

    protected override void Tick()
    {
        Place();
        if ((updateTime += Clock.Delta) >= showTime) SetVisible(false);
        else if (countingText != 0 && (int)MathF.Ceiling(showTime - updateTime) is var left && left < counted)
            message.Text = Text(countingText, counted = left);
    }
}
