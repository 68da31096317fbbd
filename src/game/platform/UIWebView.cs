namespace Game;

// A web page on the place of a widget. So far it only knows which one was asked for.
public sealed partial class UIWebView : Component
{
    [Stored] public Widget? widget;

    public string? currenturl { get; private set; }
    public bool isVisible { get; private set; }

    public void CallWebView(string url, bool visible, SceneObject? callbackobj = null, string callbackfunc = "") => (currenturl, isVisible) = (url, visible);
    public void LoadURL(string url) => currenturl = url;
    public void RemoveWebView() => (currenturl, isVisible) = (null, false);
    [Handler] public void Process_back() { }
}
