using System.Globalization;
using System.Numerics;

namespace Game;

// Keeps a web page of the device on the place of a widget.
public sealed class UIWebView : Component
{
    [Stored] public Widget widget;
    [Stored] public iOSWebView? iosWebView;

    UIRoot? root;
    string? currentkey;                 // none while no page is open
    SceneObject? callbackobj;
    string callbackfunc = "";
    Vector3 corner;                     // the widget's upper left one, in the root's measures

    public string? currenturl { get; private set; }
    public bool isVisible { get; private set; }

    // `callbackfunc`: a handler of `callbackobj` that hears what the page has to say, above all when it is there.
    public void CallWebView(string url, bool visible, SceneObject? callbackobj = null, string callbackfunc = "")
    {
        currentkey ??= Object.Id.ToString(CultureInfo.InvariantCulture);
        FindRoot();
        this.callbackobj = callbackobj != null ? callbackobj : Object;
        this.callbackfunc = callbackfunc != "" ? callbackfunc : nameof(CallFromNative);
        (isVisible, currenturl) = (visible, url);
        Log.Write("Ios_Webview Position: " + EdgeText(GetIOSPosition()));
        corner = Corner();
        var at = FromUpperLeft(corner);
        var plugin = WebViewPlugin.instance;
        float sx = plugin.aridwidth / (float)root!.manualWidth, sy = plugin.aridheight / (float)root.manualHeight;
        plugin.AddWebView(currentkey, this.callbackobj.Name, this.callbackfunc, url, (int)(sx * at.X),
            (int)(sy * at.Y), (int)(sx * widget.Width), (int)(sy * widget.Height), visible);
    }

    UIRoot FindRoot()
    {
        if (root == null) root = UIRoot.Of(widget.Object);
        return root!;
    }

    Vector3 Corner()
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        widget.Corners(corners);
        return root!.Object.ToLocal(corners[1]);
    }

    // From the root's measures to those that begin at the upper left, y down.
    Vector2 FromUpperLeft(Vector3 position) => new(position.X + root!.manualWidth / 2f, root.manualHeight / 2f - position.Y);

    // A window that opens or moves takes its page along.
    protected override void LateTick()
    {
        if (currentkey == null || Vectors.Same(corner, Corner())) return;
        corner = Corner();
        SetPosition(corner.X, corner.Y);
    }

    public void RemoveWebView()
    {
        if (currentkey == null) return;
        WebViewPlugin.instance.RemoveWebView(currentkey);
        (currentkey, currenturl, isVisible, callbackobj, callbackfunc) = (null, null, false, null, "");
    }

    public void LoadURL(string url)
    {
        if (currentkey == null) return;
        currenturl = url;
        WebViewPlugin.instance.LoadURL(currentkey, url);
    }

    public void WebViewVisible(bool v)
    {
        if (currentkey == null) return;
        isVisible = v;
        WebViewPlugin.instance.VisibleWebView(currentkey, v);
    }

    [Handler]
    public void Process_back()
    {
        if (currentkey != null) WebViewPlugin.instance.Back(currentkey);
    }

    public void SetRect(float x, float y, float width, float height)
    {
        if (currentkey == null) return;
        var at = FromUpperLeft(new(x, y, 0));
        WebViewPlugin.instance.SetRect(currentkey, at.X, at.Y, width, height);
    }

    public void SetPosition(float x, float y)
    {
        if (currentkey == null) return;
        var at = FromUpperLeft(new(x, y, 0));
        WebViewPlugin.instance.SetPosition(currentkey, at.X, at.Y);
    }

    public void SetSize(float w, float h)
    {
        if (currentkey != null) WebViewPlugin.instance.SetSize(currentkey, w, h);
    }

    // The widget on the screen, from the upper left: x, y, width, height.
    public Vector4 GetPosition()
    {
        var (upperLeft, lowerRight) = OnScreen();
        return new(upperLeft.X, Screen.Height - upperLeft.Y, lowerRight.X - upperLeft.X, upperLeft.Y - lowerRight.Y);
    }

    // The widget's distances from the screen's edges: left, top, right, bottom.
    public Vector4 GetIOSPosition()
    {
        var (upperLeft, lowerRight) = OnScreen();
        return new(upperLeft.X, Screen.Height - upperLeft.Y, Screen.Width - lowerRight.X, lowerRight.Y);
    }

    (Vector2 UpperLeft, Vector2 LowerRight) OnScreen()
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        widget.Corners(corners);
        return (UIRoot.WorldToScreen(widget.Object, corners[1]), UIRoot.WorldToScreen(widget.Object, corners[3]));
    }

    static string EdgeText(Vector4 edges) => string.Create(CultureInfo.InvariantCulture, $"{edges.X}, {edges.Y}, {edges.Z}, {edges.W}");

    public Vector2 ConvertToPos_IOS(Vector3 position) => new(position.X + Screen.Width / 2f, Screen.Height / 2f - position.Y);
    public float ReSizeXPos(float v) => v / FindRoot().manualWidth * Screen.Width;
    public float ReSizeYPos(float v) => v / FindRoot().manualHeight * Screen.Height;

    public void onLoadComplete_IOS(bool success)
    {
        var edges = GetIOSPosition();
        Log.Write("onLoadComplete_UIWebView " + EdgeText(edges));
        if (iosWebView != null) iosWebView.ReSize((int)edges.Y, (int)edges.X, (int)edges.W, (int)edges.Z);
    }

    [Handler] public void CallFromNative(string text) => Log.Write(text);

    // A page must not outlast its window.
    protected override void Destroyed() => RemoveWebView();
}
