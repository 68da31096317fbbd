namespace Game;

// A list of web pages, shown one after another. Each may lead to a page in the browser.
public sealed class Pop_EventWebView : Component
{
    const string LoadedMessage = "Loading complete";
    const float Patience = 10;          // seconds; then a page that does not come no longer holds the player

    [Stored] public EPopWebView pop_type = EPopWebView.None;
    [Stored] public UIWebView webview;
    [Stored] public SceneObject activeobj;
    [Stored] public Toggle uitoggle;   // the player wants to see no more of them

    string[] loadurls = [], loadlinks = [];
    string url = "", link = "";
    int count;                          // pages that were there; while one loads, its place
    bool locked, isOpen;
    RunningTask? unlocking;

    public void EnterPopUp(string[] urls, string[] links)
    {
        GlobalUI.uiwebview?.PushStack(pop_type);
        TurnToggleOff();
        (loadurls, loadlinks) = (urls, links);
        Object.Active = true;
        if (urls.Length == 0)
        {
            close();
            return;
        }
        webview.RemoveWebView();
        isOpen = false;
        activeobj.Active = false;
        count = 0;
        CallEventURL();
    }

    void TurnToggleOff()
    {
        uitoggle.Value = false;
    }

    void CallEventURL()
    {
        locked = true;
        (url, link) = (loadurls[count], loadlinks[count]);
        if (isOpen) webview.LoadURL(url);
        else webview.CallWebView(url, false, Object, nameof(LoadedURL));
        isOpen = true;
        unlocking?.Stop();
        unlocking = Run(Unlock());
    }

    Steps Unlock()
    {
        yield return Wait.RealSeconds(Patience);
        LoadedURL(LoadedMessage);
    }

    [Handler]
    public void LoadedURL(string message)
    {
        if (!locked || !message.Contains(LoadedMessage)) return;
        unlocking?.Stop();
        activeobj.Active = true;
        webview.WebViewVisible(true);
        locked = false;
        count++;
    }

    // The close button and the back key: the next page, or the end.
    [Handler]
    public void ClosePopUp()
    {
        if (locked) return;
        if (count >= loadurls.Length)
        {
            close();
            return;
        }
        TurnToggleOff();
        CallEventURL();
    }

    [Handler]
    public void ClickPage()
    {
        if (link != "") App.OpenPage(link);
    }

    [Handler]
    public void AddNotViewEvent()
    {
        if (uitoggle.Value) ClosePopUp();
    }

    // The log-in may wait for the end.
    public void close()
    {
        webview.RemoveWebView();
        activeobj.Active = false;
        if (pop_type == EPopWebView.Event) ClientFileManager.SaveClientFile();
        if (pop_type is EPopWebView.Event or EPopWebView.Notice && Core.ScenePresenter is BaseScene scene) scene.NoticeClosed();
        GlobalUI.uiwebview?.ClosePopup();
        Object.Active = false;
    }
}
