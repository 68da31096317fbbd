namespace Game;

public enum EChatType
{
    All = 0,
    Clan = 1,
    Whisper = 2,
    None = 3,
}

// How a channel is told from the others.
public static class ChatChannels
{
    const float Lightening = .72f;

    public static string Label(this EChatType channel) => channel switch
    {
        EChatType.All => Text(8001),
        EChatType.Clan => Text(8003),
        EChatType.Whisper => Text(8004),
        _ => "",
    };

    public static Color Colour(this EChatType channel) => channel switch
    {
        EChatType.All => Color.Hex(0x775A3E),
        EChatType.Clan => Color.Hex(0x21AB99),
        EChatType.Whisper => Color.Hex(0xAE0BC0),
        _ => Color.White,
    };

    // The colour for letters: as it is, it could not be read on a dark ground.
    public static Color Ink(this EChatType channel) => Color.Mix(channel.Colour(), Color.White, Lightening);
}
