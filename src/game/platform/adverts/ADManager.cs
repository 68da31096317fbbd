namespace Game;

// Advertisements: the networks, and what all kinds have in common.
public partial class ADManager : Presenter, IInitializer
{
    // Tests put theirs in their place; the second one may be missing.
    public static IAdNetwork Network = new LocalAds();
    public static ISecondAdNetwork? SecondNetwork;
    static readonly bool reset = Statics.OnReset(() => (Network, SecondNetwork) = (new LocalAds(), null));

    protected IAdNetwork.IBanner? bannerView;

    public virtual void Initialize()
    {
        Network.Initialize(Settings.Get("Ads.Application"));
        StartSecondNetwork();
    }

    protected static void StartSecondNetwork()
    {
        if (SecondNetwork is { IsSupported: true } second) second.Initialize(Settings.Get("Ads.Game"));
    }

    public virtual void ShowVideoAd() { }

    // What happens to a film.
    public virtual void OnAdLoaded() => Log.Write("OnAdLoaded");
    public virtual void OnAdFailedToLoad(string message) => Log.Write("OnAdFailedToLoad");
    public virtual void OnAdOpening() => Log.Write("OnAdOpening");
    public virtual void OnAdStarted() => Log.Write("OnAdStarted");
    public virtual void OnAdRewarded() { }
    public virtual void OnAdClosed() { }
    public virtual void OnAdLeavingApplication() => Log.Write("OnAdLeavingApplication");
}
