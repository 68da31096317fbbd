using System.Numerics;

namespace Game;

// One line, for a while. Below the clock only one is read at a time: while another has the word this one is silent, and its time waits.
// What is said of the score does not wait: it is old with the next kill.
public sealed class UIWnd_SimpleNotice : UIWndBase
{
    [Stored] public Label message;

    const float BelowFuse = 92, OverLens = 336;       // through a scope, enemies stand where it lies else

    float showTime, updateTime, height, DEFAULT_Y;
    int countingText, counted;
    SceneObject? replaced;

    public bool IsCall { get; private set; }        // it says what decides the match: only what keeps him alive comes first

    public int Number { get; private set; }         // of what it says: whatever comes next has another

    public override void Init() => DEFAULT_Y = Object.LocalPosition.Y;

    // While it says what he is to do, it takes the place of the line that else does.
    public void TakePlaceOf(SceneObject? line) => replaced = line;

    public bool IsBelowClock => replaced == null;

    public void ShowMessage(string msg, float showTime, float y)
    {
        (message.Text, this.showTime, updateTime, countingText, height) = (msg, showTime, 0, 0, y);
        (message.Color, IsCall) = (Theme.Paper, false);
        Number++;
        SetVisible(true);
        Object.Get<FitText>()!.Fit();
        Place();
    }

    // Answers its number.
    public int Call(string words, float seconds, Color color)
    {
        ShowMessage(words, seconds, float.MaxValue);
        (message.Color, IsCall) = (color, true);
        Object.RestartTweens();
        return Number;
    }

    public bool IsRead => IsVisible() && !IsSilent;

    public bool IsSilent => Object.Get<Panel>()!.Alpha == 0;

    // Where all such lines are read.
    public Vector3 Usual => new(0, ThroughScope ? OverLens : DEFAULT_Y - (GameUI.instance is var hud && hud != null && hud.HasFuse ? BelowFuse : 0), 0);

    static bool ThroughScope => GameUI.instance is var hud && hud != null && hud.LooksThroughScope;

    public void Place()
    {
        var hud = GameUI.instance;
        const float OneLine = 36;
        float grown = ThroughScope ? 0 : MathF.Max(Object.Get<Widget>()!.Height - OneLine, 0) / 2;        // upwards: below it is read what to do
        Object.LocalPosition = replaced == null ? new(0, (height == float.MaxValue || ThroughScope ? Usual.Y : height) + grown, 0)
            : replaced.LocalPosition + Vector3.UnitY * (replaced.Get<Widget>()!.Height - Object.Get<Widget>()!.Height) / 2;      // its head is there, too
        Object.Get<Panel>()!.Alpha = hud == null || hud.HasTheWord(this) ? 1 : 0;
    }

    public void CountDown(int text, int seconds)
    {
        ShowMessage(Text(text, seconds), seconds, float.MaxValue);
        (countingText, counted) = (text, seconds);
    }

    protected override void Tick()
    {
        Place();
        if (IsSilent && countingText == 0 && !IsCall) return;
        if ((updateTime += Clock.Delta) >= showTime) SetVisible(false);
        else if (countingText != 0 && (int)MathF.Ceiling(showTime - updateTime) is var left && left < counted)
            message.Text = Text(countingText, counted = left);
    }
}
