namespace Game;

// Stands in for the advertising networks on a desktop computer, where there are no advertisements: the player gets what a film
// would bring him after a moment.
public sealed class LocalAds : IAdNetwork, IAdNetwork.IBanner
{
    const float Moment = .5f;

    public IAdNetwork.IFilm Rewarded { get; } = new Film(true);

    public void Initialize(string applicationId) { }
    public IAdNetwork.IBanner CreateBanner(string unit) => this;
    public IAdNetwork.IFilm CreateInterstitial() => new Film(false);

    public void Load() { }
    public void Show() { }
    public void Hide() { }
    public void Destroy() { }

    sealed class Film(bool rewards) : IAdNetwork.IFilm
    {
        public ADManager? Listener { private get; set; }
        public bool IsLoaded { get; private set; }

        public void Load(string unit) => IsLoaded = rewards;

        public void Show()
        {
            if (!IsLoaded || Listener == null) return;
            IsLoaded = false;
            Listener.OnAdOpening();
            Listener.After(Moment, () =>
            {
                Listener.OnAdRewarded();
                Listener.OnAdClosed();
            });
        }
    }
}
