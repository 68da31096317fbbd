namespace Game;

// One family of quests: what the player has reached, as the server keeps it.
public abstract partial class Mission_BaseManager : Component
{
    protected static User User => GameRegistry.Current!.User;
    protected static WebProtocols Web => Core.Presenter.Get<WebProtocols>()!;

    // Fetches the player's progress anew.
    public abstract Steps Refresh(bool refresh_UI, Action<bool>? onComplete);
}
