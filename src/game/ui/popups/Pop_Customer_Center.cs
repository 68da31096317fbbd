/*
 * Opening registers the page on the shared web view stack, then loads the address into its own
 * view; closing removes that view and the stack's popup before hiding the object.
 */
namespace Game;

// The customer centre, a web page.
public sealed class Pop_Customer_Center : Component
{
    [Stored] public UIWebView webview;

    public void EnterPopup(string url)
    {
        GlobalUI.uiwebview?.PushStack(EPopWebView.Customer);
        Object.Active = true;
        webview.CallWebView(url, true);
    }

    [Handler]
    public void ClosePopup()
    {
        webview.RemoveWebView();
        GlobalUI.uiwebview?.ClosePopup();
        Object.Active = false;
    }
}
