/*
 * Gives the game one shared way to the device's pages, made on first use of instance, and forwards
 * calls to the manager found then. Keys, addresses and visibility pass through unchanged, while
 * SetRect, SetPosition and SetSize turn game pixels into device pixels by a stored ratio.
 * AddWebView takes device pixels already, which callers can work out from aridwidth and
 * aridheight.
 */
using System.Globalization;
using System.Numerics;

namespace Game;

// Hands calls over to the device's web pages. Without such a service nothing happens.
public sealed class WebViewPlugin
{
    // Tests put theirs in its place; none is possible.
    public static Func<IWebViewManager?> FindManager = Desktop;

    static WebViewPlugin? live;
    static readonly bool reset = Statics.OnReset(() => (FindManager, live) = (Desktop, null));

    public static WebViewPlugin instance => live ??= new();

    /// <summary>
    /// Asked once, when the instance is made, so FindManager has to be replaced before the first
    /// use of instance.
    /// </summary>
    readonly IWebViewManager? webviewmng = FindManager();
    int width, height;
    Vector2 displaypct;      // from the game's pixels to the device's

    static IWebViewManager Desktop() => new DesktopWebViews();

    // The size of the device's window; asked for until it has one.
    public int aridwidth => GetRect().Width;
    public int aridheight => GetRect().Height;

    (int Width, int Height) GetRect()
    {
        // Reads a text such as "1280,720" into the two fields. The single & parses both halves
        // even if the first fails; a failed half becomes 0, so the next call asks again.
        if ((width <= 0 || height <= 0) && webviewmng != null && webviewmng.GetWndSize().Split(',') is [var w, var h])
            _ = int.TryParse(w, NumberStyles.Integer, CultureInfo.InvariantCulture,
                out width) & int.TryParse(h, NumberStyles.Integer, CultureInfo.InvariantCulture, out height);
        return (width, height);
    }

    public void DisplayCall() => webviewmng?.DisplayCall();

    public void AddWebView(string key, string objectName, string sendFunc) => AddWebView(key, objectName, sendFunc, "", true);
    public void AddWebView(string key, string objectName, string sendFunc, string url, bool visible) =>
        AddWebView(key, objectName, sendFunc, url, 0, 0, aridwidth, aridheight, visible);

    /// <summary>
    /// The rectangle is handed over as it comes, in device pixels, unlike that of SetRect.
    /// </summary>
    public void AddWebView(string key, string objectName, string sendFunc, string url, int l, int t, int w, int h, bool visible) =>
        webviewmng?.AddWebView(key, objectName, sendFunc, url, l, t, w, h, visible);

    public void RemoveWebView(string key) => webviewmng?.RemoveWebView(key);
    public void Clear() => webviewmng?.Clear();
    public void LoadURL(string key, string url) => webviewmng?.LoadURL(key, url);
    public void VisibleWebView(string key, bool visibility) => webviewmng?.ShowWebView(key, visibility);
    public void Back(string key) => webviewmng?.WebViewBack(key);
    public int GetWidth() => webviewmng?.Width ?? 0;
    public int GetHeight() => webviewmng?.Height ?? 0;
    public void CallFromNative(string msg) => Log.Write(msg);

    public void SetRect(string key, float x, float y, float w, float h)
    {
        var pct = ConvertDisplayToAndroid();
        webviewmng?.SetRect(key, (int)(x * pct.X), (int)(y * pct.Y), (int)(w * pct.X), (int)(h * pct.Y));
    }

    public void SetPosition(string key, float x, float y)
    {
        var pct = ConvertDisplayToAndroid();
        webviewmng?.SetPosition(key, (int)(x * pct.X), (int)(y * pct.Y));
    }

    public void SetSize(string key, float w, float h)
    {
        var pct = ConvertDisplayToAndroid();
        webviewmng?.SetSize(key, (int)(w * pct.X), (int)(h * pct.Y));
    }

    Vector2 ConvertDisplayToAndroid()
    {
        // Worked out when first needed and then kept: a device width of 1920 over a screen width
        // of 1280 gives 1.5, so an x of 100 becomes 150. Without a manager it stays 0.
        if (displaypct.X == 0 && webviewmng != null)
            displaypct = new(webviewmng.Width / (float)Screen.Width, webviewmng.Height / (float)Screen.Height);
        return displaypct;
    }
}
