namespace Game;

// Steps in when the first network has no film.
public interface ISecondAdNetwork
{
    enum ShowResult { Failed = 0, Skipped = 1, Finished = 2 }

    bool IsSupported { get; }
    void Initialize(string gameId);
    bool IsReady(string placement);
    void Show(string placement, Action<ShowResult>? onResult = null);
}
