/*
 * Holds two market codes, of which USING_MARKET_CODE gives the Android one.
 */
namespace Game;

public static partial class GLOBAL
{
    public static class MARKET
    {
        public const int MARKET_CODE_ANDROID = 12;
        public const int MARKET_CODE_IOS = 11;
        public static int USING_MARKET_CODE => MARKET_CODE_ANDROID;
    }
}
