/*
 * Gives text colours as six hexadecimal digits, two each for red, green and blue, without a
 * leading sign.
 */
namespace Game;

public static partial class GLOBAL
{
    // Colours of marked-up text.
    public static class UI
    {
        public const string BB_DEFAULT = "a4d2fc";
        public const string BB_WHITE = "ffffff";
        public const string BB_HIGHLIGHT = "e3a51a";
        /// <summary>
        /// Equal to BB_HIGHLIGHT but separate, so changing one leaves the other.
        /// </summary>
        public const string BB_NICKNAME = "e3a51a";
        public const string BB_CHAT_NAME = "19b0f5";
        public const string BB_CHAT_TEXT = "f0f0f0";
        public const string BB_CLAN_CHAT_MYNAME = "bed2da";
        public const string BB_CLAN_CHAT_NAME = "779fb2";
        public const string BB_CLAN_CHAT_TEXT = "a2d2fc";
        public const string BB_CLAN_SYSTEM_MESSAGE = "a2d2fc";
        /// <summary>
        /// A length of time, not a colour.
        /// </summary>
        public const float ENDGAME_FADEOUT_TIME = 4;
    }
}
