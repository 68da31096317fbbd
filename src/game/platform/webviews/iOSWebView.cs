namespace Game;

// What a web page on iOS would be asked to do. There is none yet, so nothing happens.
public sealed class iOSWebView : Component
{
    public delegate void LoadComplete(bool success);

    public LoadComplete? OnLoadComplete_Func;

    // The last four: how far the page stays from the screen's edges.
    public void ShowWebView(string url, LoadComplete onLoadComplete, int top, int left, int bottom, int right) { }
    public void ReSize(int top, int left, int bottom, int right) { }
    public void Load(string url) { }
    public void GoBack() { }
    public void DestoryWebView() { }
}
