namespace Game;

// The channels of the chat, as the screens number them.
public enum CHAT_GROUP_TYPE : byte
{
    CGT_NORMAL = 0,
    CGT_CLAN = 1,
    CGT_WHISPER = 2,
    CGT_PARTY = 3,
}
