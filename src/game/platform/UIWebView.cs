namespace Game;

// A web page on the place of a widget, as text.
public sealed partial class UIWebView : Component
{
    const string LoadedMessage = "Loading complete";      // pop-ups wait for these words

    [Stored] public Widget? widget;
    [Stored] public PageArea page;

    SceneObject? callbackobj;
    string callbackfunc = "";

    public string? currenturl { get; private set; }      // none while no page is open
    public bool isVisible { get; private set; }

    protected override void Created() => page.Loaded += Report;

    // `callbackfunc`: a handler of `callbackobj` that is told when the page is there.
    public void CallWebView(string url, bool visible, SceneObject? callbackobj = null, string callbackfunc = "")
    {
        (this.callbackobj, this.callbackfunc) = (callbackobj, callbackfunc);
        WebViewVisible(visible);
        LoadURL(url);
    }

    public void LoadURL(string url)
    {
        currenturl = url;
        page.Open(url);
    }

    public void WebViewVisible(bool v)
    {
        isVisible = v;
        if (widget != null) widget!.Object.Active = v;
    }

    public void RemoveWebView()
    {
        page.Close();
        (currenturl, isVisible, callbackobj, callbackfunc) = (null, false, null, "");
    }

    [Handler] public void Process_back() => page.Back();

    void Report()
    {
        if (callbackobj == null || callbackfunc == "") return;
        foreach (var component in callbackobj!.Components)
            if (component.Call(callbackfunc, LoadedMessage)) return;
    }
}
