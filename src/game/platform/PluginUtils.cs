/*
 * Turns the player's log-in type into the platform number for the web server and answers fixed
 * numbers for system and market. The enums below hold those numbers, so changing a value changes
 * what the server is told.
 */
namespace Game;

// The numbers under which the web server knows platforms, markets and languages.
public static class PluginUtils
{
    public const string QRB_SSN_Code = "42";
    public const int ZoneCode = 1, LanguageCode = 1;
    public const string LanguageCode_NoticeBoard = "ko";
    public const string CountryCode = "kr";
    public const string WorldCode = "1";

    /// <summary>
    /// Reads Me.LoginType anew at each call. A log-in type without an arm of its own, such as
    /// TYPE_GUEST, gives None and so 99.
    /// </summary>
    public static int GetPlatformCode() => (int)(Me.LoginType switch
    {
        eLoginType.TYPE_DEVICE => ePlatform.OneAccount,
        eLoginType.TYPE_FACEBOOK => ePlatform.Facebook,
        eLoginType.TYPE_KAKAO => ePlatform.forKakao,
        eLoginType.TYPE_NAVER => ePlatform.withNaver,
        eLoginType.TYPE_GOOGLE => ePlatform.GooglePlay,
        _ => ePlatform.None,
    });

    public static int GetOS_Code() => (int)eOS_Code.Android;
    public static int GetMarketCode() => (int)eMarketCode.GooglePlayStore;
}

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
    /// <summary>
    /// Equal to Kakao_Store: after a cast from 24 the two cannot be told apart.
    /// </summary>
    kakaoStore = 24,
    others = 99,
}

public enum eOS_Code
{
    iOS = 1,
    Android = 2,
    Tizen = 3,
    Windows = 4,
    others = 99,
}

public enum ePlatform
{
    forKakao = 1,
    withNaver = 2,
    Facebook = 4,
    OneAccount = 5,
    GameCenter = 6,
    GooglePlay = 7,
    None = 99,
}
