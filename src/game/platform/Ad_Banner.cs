namespace Game;

public sealed partial class Ad_Banner : ADManager
{
    public static bool BannerCheck;   // a banner is shown

    public void HideBannerView() => BannerCheck = false;
}
