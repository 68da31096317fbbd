/*
 * Shows one chat line in the label and colours of its channel; a channel with an empty label gets
 * no ground. A click on the name hands it to PopChat, whose instance must exist.
 */
namespace Game;

// One line of talk: its channel, who says it, and what.
public sealed class ChatItem : Component
{
    [Stored] public Sprite uiTypeGround;
    [Stored] public Label uiType, uiId, uiText;

    public EChatType eChatType;

    public void SetItem(EChatType channel, string sender, string text)
    {
        eChatType = channel;
        (uiType.Text, uiId.Text, uiText.Text) = (channel.Label(), sender, text);
        (uiTypeGround.Enabled, uiTypeGround.Color, uiText.Color) = (uiType.Text != "", channel.Colour(), channel.Ink());
    }

    [Handler] public void Click_Name() => PopChat.instance!.OnClickUserName(uiId);
}
