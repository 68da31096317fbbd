namespace Game;

// The device's web pages, which lie above the game's interface.
// Each has a key; rectangles are in the device's pixels, counted from the upper left.
// When a page is there, `sendFunc` of the object named `objectName` is called with a text that holds "Loading complete".
public interface IWebViewManager
{
    int Width { get; }
    int Height { get; }

    string GetWndSize();      // "width,height"
    void DisplayCall();
    void AddWebView(string key, string objectName, string sendFunc, string url, int left, int top, int width, int height, bool visible);
    void RemoveWebView(string key);
    void Clear();
    void LoadURL(string key, string url);
    void ShowWebView(string key, bool visible);
    void SetRect(string key, int x, int y, int width, int height);
    void SetPosition(string key, int x, int y);
    void SetSize(string key, int width, int height);
    void WebViewBack(string key);
}
