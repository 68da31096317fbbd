namespace Game;

// What the player sees over a match, and may ask of it. None outside a match.
public sealed partial class GameUI : Component
{
    static GameUI? live;
    static readonly bool reset = Statics.OnReset(() => (live, UiRoot) = (null, null));

    public static GameUI? instance => live == null ? null : live;
    public static UIRoot? UiRoot { get; private set; }

    [Stored] public SceneObject? objMainPanel, objSkill;

    protected override void Created() => (live, UiRoot) = (this, UIRoot.Of(Object));

    protected override void Destroyed()
    {
        if (ReferenceEquals(live, this)) (live, UiRoot) = (null, null);
    }

    public static bool IsShowResultWnd() => false;

    // The pause window, behind which a match against bots stands still.
    public void OpenPauseState() { }
    public void ClosePauseState() { }

    // The match ends as lost.
    public void Exit_NetworkDisconnected() { }

    // The player leaves the match.
    public void ExitBtnClick_UserQuit(bool bForcePause) { }

    public void OnClick_Popup_Training_Start() { }
    public void OnClick_Popup_Training_Retry() { }

    public void SetSkillCount(long skillISN, int count, int countEx) { }
}
