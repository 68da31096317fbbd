namespace Game;

// The last lines of the chat in a corner of the lobby.
public sealed partial class MiniChatting : Component
{
    public void AddSimpleChatData(int type, string id, string text) { }
    public void AddNotice(string text) { }
    public void OnItemBroadCast(string text) { }
}
