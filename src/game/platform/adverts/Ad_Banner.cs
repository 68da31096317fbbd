namespace Game;

// A strip at the lower edge of some pages. Whoever shows or hides it asks BannerCheck first.
public sealed partial class Ad_Banner : ADManager, IDestroyer
{
    static bool isBanner;
    static readonly bool reset = Statics.OnReset(() => isBanner = false);

    public static bool BannerCheck => isBanner;      // a banner is shown

    public override void Initialize() { }

    public override void ShowVideoAd()
    {
        isBanner = true;
        bannerView = Network.CreateBanner(Settings.Get("Ads.Banner"));
        bannerView.Load();
        bannerView.Show();
    }

    public void HideBannerView()
    {
        bannerView?.Hide();
        isBanner = false;
    }

    public void Destroy() => bannerView?.Destroy();

    public static void ShowHidden()
    {
        if (!BannerCheck) Core.Presenter.Get<Ad_Banner>()!.ShowVideoAd();
    }

    // A window that has made room gives it back.
    public static void ShowOnStartPages()
    {
        if (Data.GetCurrentPage() is ELobbyPage.MultiPVP or ELobbyPage.MultiPVP_Party) ShowHidden();
    }

    // Makes room for a window.
    public static void HideShown()
    {
        if (BannerCheck) Core.Presenter.Get<Ad_Banner>()!.HideBannerView();
    }
}
