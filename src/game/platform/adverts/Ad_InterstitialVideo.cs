/*
 * Keeps a film requested ahead, shows it on demand and requests the next one when it closes.
 * Initialize must come before ShowVideoAd because it creates the film. The film reports to this
 * object as its listener, so OnAdClosed ends the state that ShowVideoAd begins.
 */
namespace Game;

// A film between a match and the lobby.
public sealed partial class Ad_InterstitialVideo : ADManager
{
    const string Placement = "interstitialvideo";

    IAdNetwork.IFilm interstitial;
    bool isPlayingVideo;

    public bool PlayingVideoCheck => isPlayingVideo;      // the way out of the match waits for its end

    public override void Initialize()
    {
        RequestInterstitial();
        isPlayingVideo = false;
    }

    void RequestInterstitial()
    {
        interstitial = Network.CreateInterstitial();
        // Set before Load, so that a report about the loading already finds its listener.
        interstitial.Listener = this;
        interstitial.Load(Settings.Get("Ads.Interstitial"));
    }

    public override void ShowVideoAd()
    {
        if (interstitial.IsLoaded)
        {
            // Set before Show: an end reported during the call could otherwise be overwritten with
            // true.
            isPlayingVideo = true;
            interstitial.Show();
            return;
        }
        StartSecondNetwork();
        if (SecondNetwork is { IsSupported: true } second && second.IsReady(Placement)) second.Show(Placement);
    }

    public override void OnAdFailedToLoad(string message) => Log.Write("OnAdFailedToLoad event received with message : " + message);

    public override void OnAdClosed()
    {
        RequestInterstitial();
        isPlayingVideo = false;
        Log.Write("OnAdClosed event received");
    }
}
