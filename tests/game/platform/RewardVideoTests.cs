/*
 * Checks that a reward follows a film seen to its end and that leaving a match does not wait on a
 * film that is over or missing. Film replaces the advertising network's film: the client loads and
 * shows it, and the test decides with End how it finishes. Purchases are recognised by their item
 * number in the web queries.
 */
namespace Game.Tests;

public class RewardVideoTests : WebTest
{
    readonly Film film = new();

    Ad_RewardVideo Rewards => Core.Presenter.Get<Ad_RewardVideo>()!;

    /// <summary>
    /// Gives the total since Begin, not the new ones, so an unchanged number means that nothing
    /// more was bought.
    /// </summary>
    int Bought()
    {
        client.Frames(10);
        return web.Queries.FindAll(query => query.Contains("20005")).Count;
    }

    /// <summary>
    /// The network is set before Initialize, and queries made until then are cleared so that Bought
    /// starts from zero.
    /// </summary>
    void Begin()
    {
        ADManager.Network = new Networks(film);
        Rewards.Initialize();
        data.SetBuyItemId(20005, 1);
        web.Queries.Clear();
    }

    [Fact]
    public void Only_a_film_watched_to_its_end_brings_something_and_only_once()
    {
        Begin();
        Rewards.ShowVideoAd();
        film.End(watched: false);
        Assert.Equal(0, Bought());
        Rewards.ShowVideoAd();
        film.End(watched: true);
        int once = Bought();
        Assert.True(once > 0);
        Rewards.ShowVideoAd();
        film.End(watched: false);
        Assert.Equal(once, Bought());
        Assert.Equal(3, film.Shown);
    }

    [Fact]
    public void The_way_out_of_a_match_waits_for_a_film_no_longer_than_it_lasts()
    {
        Begin();
        var way = Core.Presenter.Get<Ad_InterstitialVideo>()!;
        way.Initialize();
        way.ShowVideoAd();
        Assert.True(way.PlayingVideoCheck);
        film.End(watched: false);
        Assert.False(way.PlayingVideoCheck);

        // With no film to show, nothing would ever report a closing, so the check must not claim
        // that one is playing.
        ADManager.Network = new LocalAds();      // where there are no films
        way.Initialize();
        way.ShowVideoAd();
        Assert.False(way.PlayingVideoCheck);
    }

    sealed class Film : IAdNetwork.IFilm
    {
        public int Shown;
        public ADManager? Listener { private get; set; }
        public bool IsLoaded { get; private set; }
        public void Load(string unit) => IsLoaded = true;

        public void Show()
        {
            IsLoaded = false;
            Shown++;
        }

        /// <summary>
        /// The reward is reported before the closing, and an unfinished film reports the closing
        /// alone.
        /// </summary>
        public void End(bool watched)
        {
            if (watched) Listener!.OnAdRewarded();
            Listener!.OnAdClosed();
        }
    }

    sealed class Networks(Film film) : IAdNetwork
    {
        public void Initialize(string applicationId) { }
        public IAdNetwork.IBanner CreateBanner(string unit) => throw new InvalidOperationException();
        public IAdNetwork.IFilm CreateInterstitial() => film;
        public IAdNetwork.IFilm Rewarded => film;
    }
}
