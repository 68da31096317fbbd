/*
 * Keeps one text page per key, each inside a frame of its own under a shared root that is kept
 * across levels. AddWebView builds and places the page, LoadURL fills it through its PageArea, and
 * RemoveWebView takes page and frame away together. Calls for an unknown key do nothing.
 */
using System.Numerics;

namespace Game;

// Shows web pages as text, in an interface of their own above the pop-ups.
public sealed class DesktopWebViews : IWebViewManager
{
    const int Order = 300;
    const string Loaded = "Loading complete";

    readonly Dictionary<string, SceneObject> pages = [];
    SceneObject? root;

    public int Width => Screen.Width;
    public int Height => Screen.Height;

    public string GetWndSize() => $"{Width},{Height}";
    public void DisplayCall() { }

    public void AddWebView(string key, string objectName, string sendFunc, string url, int left, int top, int width,
        int height, bool visible)
    {
        RemoveWebView(key);
        var frame = new SceneObject(key, Root()) { Active = false };      // the page takes its size before it is shown
        var page = pages[key] = Scene.Create(Assets.Get<SceneObject>("WebView/WebPage")!, frame);
        // The listener is looked up by name when loading ends, so one that is gone by then is
        // skipped.
        page.Get<PageArea>()!.Loaded += () =>
        {
            var listener = Scene.FindAny(objectName);
            if (listener != null) listener.Call(sendFunc, Loaded);
        };
        SetRect(key, left, top, width, height);
        page.Active = visible;
        // The frame stays active from now on; ShowWebView switches the page inside it.
        frame.Active = true;
        if (url != "") LoadURL(key, url);
    }

    SceneObject Root()
    {
        if (root != null) return root;
        root = new("WebViews");
        root.Add<UIRoot>().DrawOrder = Order;
        root.KeepAcrossLevels();
        return root;
    }

    bool Find(string key, out SceneObject page) => pages.TryGetValue(key, out page!) && page != null;

    public void RemoveWebView(string key)
    {
        if (!pages.Remove(key, out var page) || page == null) return;
        page.Get<PageArea>()!.Close();
        page.Parent.Destroy();
    }

    public void Clear()
    {
        // The keys are copied first, since RemoveWebView takes entries out of pages during the
        // loop.
        foreach (string key in (string[])[.. pages.Keys]) RemoveWebView(key);
    }

    public void LoadURL(string key, string url)
    {
        if (Find(key, out var page)) page.Get<PageArea>()!.Open(url);
    }

    public void ShowWebView(string key, bool visible)
    {
        if (Find(key, out var page)) page.Active = visible;
    }

    public void SetRect(string key, int x, int y, int width, int height)
    {
        // Size before position, because SetPosition reads the size.
        SetSize(key, width, height);
        SetPosition(key, x, y);
    }

    public void SetPosition(string key, int x, int y)
    {
        if (!Find(key, out var page)) return;
        var size = page.Get<Widget>()!.Size;
        // Turns an upper left corner, y down, into the page's centre measured from the middle, y
        // up. On a screen of 1000 by 800, a page of 400 by 200 at 100, 50 gets -200, 250.
        page.LocalPosition = new Vector3((size.X - Width) / 2 + x, (Height - size.Y) / 2 - y, 0);
    }

    public void SetSize(string key, int width, int height)
    {
        if (Find(key, out var page)) page.Get<Widget>()!.Size = new(width, height);
    }

    public void WebViewBack(string key)
    {
        if (Find(key, out var page)) page.Get<PageArea>()!.Back();
    }
}
