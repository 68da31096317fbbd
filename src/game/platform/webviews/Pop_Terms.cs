namespace Game;

// The terms of service and the privacy policy, side by side. The player can agree when both are there.
public sealed class Pop_Terms : Component
{
    const string LoadedMessage = "Loading complete";

    [Stored] public UIWebView[] WebViews = [];
    [Stored] public SceneObject ActiveObject;
    [Stored] public Pop_TermsPushPop push;
    [Stored] public string[] termsstr = [];      // the names of the pages

    int count;                                   // pages that are there

    public void EnterPopUp()
    {
        Object.Active = true;
        ActiveObject.Active = false;
        count = 0;
        Run(Open());
    }

    Steps Open()
    {
        for (int i = 0; i < WebViews.Length && i < termsstr.Length; i++)
            WebViews[i].CallWebView(WebPages.Of(termsstr[i]), false, Object, nameof(RecvWebView));
        yield return Wait.Frame;
        Boxes.End_LoadWaitUI();
    }

    [Handler]
    public void RecvWebView(string strlog)
    {
        if (!strlog.Contains(LoadedMessage) || ++count < WebViews.Length) return;
        count = 0;
        ActiveObject.Active = true;
        foreach (var view in WebViews) view.WebViewVisible(true);
    }

    [Handler]
    public void ClickBtn()
    {
        push.EnterPopup();
        ClosePopUp();
    }

    public void ClosePopUp()
    {
        foreach (var view in WebViews) view.RemoveWebView();
        ActiveObject.Active = false;
    }
}
