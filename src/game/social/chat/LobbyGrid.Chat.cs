namespace Game;

public sealed partial class LobbyGrid
{
    const int MostChatLines = 50;

    // In a full list the oldest line becomes the newest.
    public void AddChatItem(EChatType channel, string sender, string text)
    {
        var line = Object.Children.Count < MostChatLines ? Add<ChatItem>() : Object.Children[0].Get<ChatItem>();
        if (line == null) return;
        line.Object.Index = Object.Children.Count - 1;
        line.SetItem(channel, sender, text);
    }
}
