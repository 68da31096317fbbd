namespace Game;

public sealed partial class Ad_Banner : ADManager
{
    public static bool BannerCheck;   // a banner is shown

    public void HideBannerView() => BannerCheck = false;
    public void ShowVideoAd() { }

    // Makes room for a window.
    public static void HideShown()
    {
        if (BannerCheck) Core.Presenter.Get<Ad_Banner>()!.HideBannerView();
    }
}
