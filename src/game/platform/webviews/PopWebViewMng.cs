namespace Game;

// The pop-ups that show web pages. Each is made when it is first needed; the back key closes them by a stack of their own.
public sealed partial class PopWebViewMng
{
    readonly List<SceneObject> objs = [];        // those that were made
    readonly List<EPopWebView> stack = [];       // the open ones, the top last

    Pop_Terms? _pop_terms;
    Pop_EventWebView? _pop_event, _pop_notice;
    Pop_Exit? _pop_exit;
    Pop_Customer_Center? _pop_custom_center;
    Pop_NoticeBoard? _pop_noticeboard;
    Pop_NormalWebView? _pop_review;

    public Pop_Terms pop_terms => Get(ref _pop_terms, EPopWebView.Terms);
    public Pop_EventWebView pop_event => Get(ref _pop_event, EPopWebView.Event);
    public Pop_EventWebView pop_notice => Get(ref _pop_notice, EPopWebView.Notice);
    public Pop_Exit pop_exit => Get(ref _pop_exit, EPopWebView.Exit);
    public Pop_Customer_Center pop_customer => Get(ref _pop_custom_center, EPopWebView.Customer);
    public Pop_NoticeBoard pop_noticeboard => Get(ref _pop_noticeboard, EPopWebView.NoticeBoard);
    public Pop_NormalWebView pop_review => Get(ref _pop_review, EPopWebView.Review);

    T Get<T>(ref T? page, EPopWebView kind) where T : Component
    {
        if (page != null) return page;
        var made = PopUps.AttatchUI(EUICategory.WebView, PopUps.webviewlist[(int)kind])!;
        objs.Add(made);
        return page = made.Get<T>()!;
    }

    // A page tells when it opens, and when it closes.
    public void PushStack(EPopWebView kind) => stack.Add(kind);

    public void ClosePopup()
    {
        if (stack.Count > 0) stack.RemoveAt(stack.Count - 1);
    }

    // The back key. The terms stay: they want an answer.
    public void CloseStack()
    {
        switch (stack.Count > 0 ? stack[^1] : EPopWebView.None)
        {
            case EPopWebView.Event: pop_event.ClosePopUp(); break;
            case EPopWebView.Notice: pop_notice.ClosePopUp(); break;
            case EPopWebView.Exit: pop_exit.Bt_Cancle(); break;
            case EPopWebView.Customer: pop_customer.ClosePopup(); break;
            case EPopWebView.NoticeBoard: pop_noticeboard.ClosePopUp(); break;
            case EPopWebView.Review: pop_review.ClosePopup(); break;
        }
    }

    public int GetPopupCount()
    {
        int shown = 0;
        foreach (var page in objs) if (page != null && page.Active) shown++;
        return shown;
    }

    public void clear()
    {
        foreach (var page in objs) page.Destroy();
        objs.Clear();
        (_pop_terms, _pop_event, _pop_notice, _pop_exit, _pop_custom_center, _pop_noticeboard, _pop_review) =
            (null, null, null, null, null, null, null);
    }
}
