namespace Game;

// A pop-up. `GlobalUI.PopUpClick` opens it and calls the entry that fits what the opener hands over; a page overrides those that it
// supports. A page that confirms something calls the opener's action once; cancelling does not.
public abstract class PopUpPage : Component
{
    public delegate void ProcessAction();

    [Stored] public EPopUpMenu popName = EPopUpMenu.None;

    public ProcessAction? ActionFunc;
    public bool bPopUpOpen;      // for the page's own use

    public virtual void EnterPopUp() { }
    public virtual void EnterPopUp(ProcessAction? Func) => ActionFunc = Func;
    public virtual void EnterPopUp(ProcessAction? Func, int msgType) => ActionFunc = Func;
    public virtual void EnterPopUp(ProcessAction? Func, string type) => ActionFunc = Func;
    public virtual void EnterPopUp<T>(T type) where T : class { }
    public virtual void EnterPopUp(string type) { }
    public virtual void EnterPopUp(int errcode) { }

    public virtual bool IsShow() => Object.Active;

    // Closes what lies on top, which is this page when the player has pressed something on it.
    [Handler]
    public virtual void ClosePopUp()
    {
        RestartTweens();
        if (GlobalUI.instance != null) PopUps.PopUpClose();
    }

    // For a page that closes without being asked: a wait overlay may lie above it by then.
    protected void CloseItself()
    {
        RestartTweens();
        if (GlobalUI.instance != null) PopUps.PopUpClose(popName);
    }

    // Tells the opener, once.
    protected void CallAction()
    {
        var action = ActionFunc;
        ActionFunc = null;
        action?.Invoke();
    }

    // Makes a button yellow if it is what the player is most likely to press next.
    protected static void Light(SceneObject button, bool isNext)
    {
        button.Get<Sprite>()!.SpriteName = isNext ? "Button_Go" : "Button_Plain";
        button.Find("Label")!.Get<Label>()!.Color = isNext ? Theme.Umber : Theme.Paper;
    }

    // Whether the player has just touched the screen, anywhere.
    protected static bool Tapped()
    {
        foreach (var touch in Input.Touches)
            if (touch.Phase == TouchPhase.Began) return true;
        return false;
    }

    void RestartTweens()
    {
        var tweens = Object.Get<TweenHelper>();
        if (tweens != null) tweens.Reset();
    }
}
