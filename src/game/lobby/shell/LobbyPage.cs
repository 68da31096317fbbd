namespace Game;

// A page of the lobby. Pages never show themselves: every change goes through LobbyUI, which enters a page with the number that the
// way there carried, if any.
public abstract class LobbyPage : Component
{
    [Stored] public ELobbyPage pageName = ELobbyPage.None;
    [Stored] public ELobbyPage eBackStepPage = ELobbyPage.None;     // where "back" leads when the player came by no other way
    [Stored] public ELobbyPage eNextStepPage = ELobbyPage.None;

    public bool pageOpen;       // a live page sets it; a template never has it

    public virtual bool CanChangePage() => true;

    public virtual void EnterPage() => Data.SetCurrentPage(pageName);
    public virtual void EnterPage(int gateWay) => Data.SetCurrentPage(pageName);

    public virtual void ClosePage()
    {
        var tweens = Object.Get<TweenHelper>();
        if (tweens != null) tweens.Reset();
    }

    // For the back key: closes what lies over the page. False if nothing does.
    public virtual bool CloseTopmost() => false;

    // Shows what has changed.
    public virtual void UpdatePage() { }

    [Handler] public virtual void ChangeTargetPage() => Lobby.ChangeTargetPage(eNextStepPage, LobbyUI.INVALID_GATEWAY);
    [Handler] public virtual void ChangeNextStepPage() => Lobby.ChangeTargetPage(eNextStepPage, LobbyUI.INVALID_GATEWAY);
}
