namespace Game;

// The button that starts and stops a training run, the count before it, and its clock.
public sealed class UIWnd_TrainingStart : UIWnd_Timer
{
    const int CountedSeconds = 3;

    [Stored] public SceneObject startLabel, stopLabel, objCount, objGate;
    [Stored] public SceneObject[] objCountNum = [];     // from the highest number down
    [Stored] Panel[] bar = [];
    [Stored] SceneObject objHint;                       // how to bring the pointer

    int iStartCount;

    public override void Init()
    {
        ShowStopLabel(false);
        objGate.Active = RangeGate.Current != null;
    }

    // On a run he sees the range, and the buttons come with the pointer that can press them. Before it he sees where it starts.
    protected override void Tick()
    {
        const float Top = 326, BelowBar = 272;
        base.Tick();
        bool isPointing = !Input.MouseCaptured, isShown = isPointing || startLabel.Active;
        foreach (var part in bar) part.Alpha = isShown ? 1 : 0;
        objHint.Active = !isPointing;
        float height = isShown ? BelowBar : Top;
        if (objHint.LocalPosition.Y != height) objHint.LocalPosition = objHint.LocalPosition with { Y = height };
    }

    public void OnStartLabel(bool bOn)
    {
        ShowStartLabel(bOn);
        ShowStopLabel(!bOn);
    }

    public void ShowStartLabel(bool bShow) => startLabel.Active = bShow;
    public void ShowStopLabel(bool bShow) => stopLabel.Active = bShow;

    public void SetStartCount()
    {
        iStartCount = objCountNum.Length - CountedSeconds;
        Stop(nameof(CountDown));
        Run(CountDown());
    }

    Steps CountDown()
    {
        objCount.Active = true;
        for (; iStartCount < objCountNum.Length; iStartCount++)
        {
            for (int i = 0; i < objCountNum.Length; i++) objCountNum[i].Active = i == iStartCount;
            yield return Wait.Seconds(1);
        }
        objCount.Active = false;
    }
}
