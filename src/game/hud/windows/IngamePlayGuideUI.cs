namespace Game;

// The pages that explain the controls before the first match against bots. All wait meanwhile.
public sealed class IngamePlayGuideUI : Component
{
    const int NextText = 28429, StartText = 25506;

    [Stored] public SceneObject[] step = [];
    [Stored] Label next;
    [Stored] Sprite[] pictures = [];

    public int currStepIndex;

    protected override void Created() => ShowPage(0);

    // While the match loads: they are large.
    public void PaintAhead()
    {
        foreach (var picture in pictures) picture.PaintAhead();
    }

    public void Open()
    {
        Core.Process.Pause();
        Util.PauseAllAI();
        Object.Active = true;
    }

    [Handler]
    public void OnClick_Next()
    {
        ShowPage(currStepIndex + 1);
        if (currStepIndex >= step.Length) Close();
    }

    public void Close()
    {
        Core.Process.Resume();
        Util.ResumeAllAI();
        Object.Active = false;
    }

    void ShowPage(int index)
    {
        currStepIndex = index;
        for (int i = 0; i < step.Length; i++) step[i].Active = i == index;
        next.Text = Text(index < step.Length - 1 ? NextText : StartText);
    }
}
