/*
 * Checks where web pages are placed, how event pages are turned and what the desktop shows for
 * them. Pages takes the place of the device's web views and writes adds, loads and removals into
 * Calls as text, which the tests compare. The PopUpStage supplies the interface, the frames and
 * the closing of popups that serves as the back button.
 */
namespace Game.Tests;

public sealed class WebViewTests : IDisposable
{
    readonly PopUpStage stage = new(Client.Content);
    readonly Pages pages = new();

    public WebViewTests() => WebViewPlugin.FindManager = () => pages;
    public void Dispose() => stage.Dispose();

    /// <summary>
    /// Widgets count from the middle of a 1280 by 720 screen with y upwards, pages from the top
    /// left in pixels, here 1.5 times as many. So left is (-200 + 640) * 1.5 = 660, top (360 - 150)
    /// * 1.5 = 315, and the size 400 by 300 becomes 600 by 450.
    /// </summary>
    [Theory]
    [InlineData(-200, 150, 400, 300, "660 315 600 450")]
    [InlineData(-640, 360, 1280, 720, "0 0 1920 1080")]
    public void A_page_covers_its_widget_in_the_devices_pixels(float left, float top, float width, float height, string place)
    {
        var root = new SceneObject("root");
        root.Add<UIRoot>();
        var home = new SceneObject("page", root) { LocalPosition = new(left, top, 0) };
        var widget = home.Add<Widget>();
        (widget.Pivot, widget.Size) = (Pivot.TopLeft, new(width, height));
        var view = home.Add<UIWebView>();
        view.widget = widget;
        view.CallWebView("https://a", true);
        Assert.Equal([$"add https://a {place} True"], pages.Calls);
        view.RemoveWebView();
        view.LoadURL("https://b");
        Assert.Equal("remove", pages.Calls[^1]);
        // An address loaded after the removal must not reach the device: the add and the remove
        // are all there is.
        Assert.Equal(2, pages.Calls.Count);
    }

    [Fact]
    public void Events_are_turned_like_pages_and_one_that_never_comes_lets_go()
    {
        var events = GlobalUI.uiwebview!.pop_event;
        // Going back turns to the next page, but only once the present one has reported that it is
        // loaded. The first Back is therefore ignored.
        events.EnterPopUp(["https://1", "https://2", "https://3"], ["", "", ""]);
        Back();                                     // still loading
        events.LoadedURL("Loading complete");
        Back();
        events.LoadedURL("Loading complete");
        Back();
        Assert.Equal(["https://1", "https://2", "https://3"],
            pages.Calls.FindAll(call => call.Contains("https")).ConvertAll(call => call.Split(' ')[1]));
        // The third page never reports itself. Back is refused at first, but after eleven seconds
        // it closes the popup, so a dead page cannot hold the player.
        Back();
        Assert.Equal(1, GlobalUI.uiwebview.GetPopupCount());
        stage.Frames(11, 1);
        Back();
        Assert.Equal(0, GlobalUI.uiwebview.GetPopupCount());

        // Without pages no popup may open at all.
        events.EnterPopUp([], []);
        Assert.Equal(0, GlobalUI.uiwebview.GetPopupCount());

        void Back() => stage.Ui.WorkClosePopup();
    }

    [Fact]
    public void Events_lie_on_cards_though_their_page_comes_before_it_is_seen()
    {
        WebViewPlugin.FindManager = () => new DesktopWebViews();
        GlobalUI.uiwebview!.pop_event.EnterPopUp(["https://1"], [""]);
        stage.Frames(10);
        var cards = Scene.All<NewsCard>();
        Assert.Equal(5, cards.Count);
        Assert.All(cards, card => Assert.NotEqual("", card.Object.Find("Heading")!.Get<Label>()!.Text));
    }

    sealed class Pages : IWebViewManager
    {
        public readonly List<string> Calls = [];
        public int Width => 1920;
        public int Height => 1080;
        public string GetWndSize() => "1920,1080";
        public void DisplayCall() { }
        public void AddWebView(string key, string objectName, string sendFunc, string url, int left, int top, int width, int height,
            bool visible) =>
            Calls.Add($"add {url} {left} {top} {width} {height} {visible}");
        public void RemoveWebView(string key) => Calls.Add("remove");
        public void Clear() { }
        public void LoadURL(string key, string url) => Calls.Add("load " + url);
        public void ShowWebView(string key, bool visible) { }
        public void SetRect(string key, int x, int y, int width, int height) { }
        public void SetPosition(string key, int x, int y) { }
        public void SetSize(string key, int width, int height) { }
        public void WebViewBack(string key) { }
    }
}
