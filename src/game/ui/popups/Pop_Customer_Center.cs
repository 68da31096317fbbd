namespace Game;

// The customer centre, a web page.
public sealed class Pop_Customer_Center : Component
{
    [Stored] public UIWebView? webview;

    public void EnterPopup(string url)
    {
        GlobalUI.uiwebview?.PushStack(EPopWebView.Customer);
        Object.Active = true;
        if (webview != null) webview.CallWebView(url, true);
    }

    [Handler]
    public void ClosePopup()
    {
        if (webview != null) webview.RemoveWebView();
        GlobalUI.uiwebview?.ClosePopup();
        Object.Active = false;
    }
}
