namespace Game;

// A network that brings advertisements. A film tells its listener how it goes on, on the main thread; after its opening its end
// always follows.
public interface IAdNetwork
{
    interface IBanner
    {
        void Load();
        void Show();
        void Hide();
        void Destroy();
    }

    interface IFilm
    {
        ADManager? Listener { set; }
        bool IsLoaded { get; }
        void Load(string unit);
        void Show();
    }

    void Initialize(string applicationId);
    IBanner CreateBanner(string unit);          // at the lower edge of the screen
    IFilm CreateInterstitial();
    IFilm Rewarded { get; }                     // one for the whole program
}
