namespace Game;

// The notice board, a web page. The log-in shows it once and goes on when it is closed.
public sealed class Pop_NoticeBoard : Component
{
    const int WaitText = 10045;

    [Stored] public UIWebView webview;

    public bool bLogin;

    public void EnterPopUp(string url, bool isLogin)
    {
        GlobalUI.uiwebview?.PushStack(EPopWebView.NoticeBoard);
        Object.Active = true;
        webview.CallWebView(url, true);
        bLogin = isLogin;
    }

    [Handler]
    public void Button_Back()
    {
        webview.Process_back();
    }

    [Handler]
    public void ClosePopUp()
    {
        if (bLogin)
        {
            if (Core.ScenePresenter is BaseScene scene) scene.NoticeClosed();
            bLogin = false;
            Boxes.Start_LoadWaitUI(Text(WaitText), false);
        }
        webview.RemoveWebView();
        Object.Active = false;
        GlobalUI.uiwebview?.ClosePopup();
    }
}
