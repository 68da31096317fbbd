namespace Game;

// A window of the match display. The mode of play decides whether it is used at all.
public abstract class UIWndBase : Component
{
    [Stored] public eUIWndType wndType;
    [Stored] public eGameMode[] usingGameMode = [];   // none: every mode
    [Stored] public bool IsShowOnStart;

    public bool IsUsing { get; set; }

    protected override void Created() => Init();
    public virtual void Init() { }

    public void Initialize()
    {
        IsUsing = CheckUsing();
        SetVisible(IsShowOnStart);
    }

    public bool CheckUsing()
    {
        if (usingGameMode.Length == 0) return true;
        var mode = Util.GetCurrModeInfo();
        return mode != null && Array.IndexOf(usingGameMode, (eGameMode)mode.iFactoryIndex) >= 0;
    }

    public void SetVisible(bool bShow) => Object.Active = IsUsing && bShow;
    public bool IsVisible() => Object.Active;
}
