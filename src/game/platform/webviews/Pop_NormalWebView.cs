/*
 * Opens one page, visible at once, and records it on the pop-up stack; ClosePopup removes the
 * page, hides the window and takes the top entry off again.
 */
namespace Game;

// A web page under a title.
public sealed class Pop_NormalWebView : Component
{
    [Stored] public EPopWebView webviewType = EPopWebView.None;
    [Stored] public Label title;
    [Stored] public UIWebView webWnd;

    public void EnterPopUp(EPopWebView webviewtype, string title, string url)
    {
        // Stored first, because the call below pushes this field.
        webviewType = webviewtype;
        EnterPopUp(title, url);
    }

    public void EnterPopUp(string title, string url)
    {
        GlobalUI.uiwebview?.PushStack(webviewType);
        this.title.Text = title;
        Object.Active = true;
        webWnd.CallWebView(url, true);
    }

    [Handler]
    public void ClosePopup()
    {
        webWnd.RemoveWebView();
        Object.Active = false;
        GlobalUI.uiwebview?.ClosePopup();
    }
}
