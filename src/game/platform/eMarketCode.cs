/*
 * Numbers the app stores; Kakao_Store and kakaoStore share 24, so they compare equal and cannot
 * both be cases of one switch.
 */
namespace Game;

public enum eMarketCode
{
    None = 0,
    AppleAppStore = 11,
    GooglePlayStore = 12,
    T_Store = 13,
    Olleh_Store = 14,
    OZ_Store = 15,
    Samsung_Store = 16,
    appfree = 17,
    nStore = 18,
    taobao = 19,
    cnAppStore = 20,
    twAppStore = 21,
    twAndroidMarket = 22,
    twOtherStore = 23,
    Kakao_Store = 24,
    kakaoStore = 24,
    others = 99,
}
