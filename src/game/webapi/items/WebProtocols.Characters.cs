using static Game.eProtocol;

namespace Game;

// The characters that the player owns, or hires from a friend.
public sealed partial class WebProtocols
{
    const string DefaultCharacter = "CZ00001";

    // One lobby player for each character; those that the server names no more stay.
    public Steps GetCharacterInfo(long usn, OnProtocolComplete onComplete) =>
        Call(new(PROTOCOL_CHARACTERINFO) { usn }, onComplete, Rows((reply, i) =>
    {
        long isn = reply.GetValue<long>("isn", i);
        (Registry.GetLobbyPlayer(isn) ?? Registry.NewLobbyPlayer(isn)).SetCharacterInvenData(reply, i);
    }));

    public Steps GetCharacterGameInfo(long usn, OnProtocolComplete onComplete) =>
        Call(new(PROTOCOL_CHARACTER_GAMEINFO) { usn }, onComplete);

    // Of a friend's characters only the one counts that everybody begins with.
    public Steps GetEmployCharacterInfo(long usn, OnProtocolComplete onComplete) =>
        Call(new(PROTOCOL_CHARACTERINFO) { usn }, onComplete, Rows((reply, i) =>
    {
        TakeFriendCharacter(reply, i);      // the match seats him by it, and he may never have been visited
        if (reply.GetValue("itemcode", i) != DefaultCharacter) return;
        Registry.EmployFriend_NoneSkinMaster_isn = reply.GetValue<long>("isn", i);
        Registry.EmployFriend_lPlayer_NoneSkinMaster?.SetCharacterInvenData(reply, i);
    }));

    public Steps SaveSkin(long usn, long skin_isn, OnProtocolComplete onComplete) =>
        Call(new(PROTOCOL_SAVE_SKIN) { usn, skin_isn }, onComplete);
}
