/*
 * Keeps the first clan page created as the shared instance, through which ClanUtil hands over
 * system messages and chat clearing.
 */
namespace Game;

// The page of the player's clan.
public sealed partial class MainClan : LobbyPage
{
    static MainClan? first;
    /// <summary>
    /// The field exists for its initializer, which registers the callback that forgets the page.
    /// </summary>
    static readonly bool reset = Statics.OnReset(() => first = null);
    public static MainClan? instance => first == null ? null : first;

    protected override void Created()
    {
        if (first == null) first = this;
    }

    public void OnJoinClan(bool bBroadcast) { }
    public void RefreshUI_Simple() { }
    public void OnClick_Close() { }
    public void OnRecv_Chat(string nickname, string msg) { }
    public void OnRecv_SystemMessage(string message) { }
    public void ClearChattingMessage() { }
}
