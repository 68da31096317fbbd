namespace Game;

// The numbers under which the web server knows platforms, markets and languages.
public static class PluginUtils
{
    public const string QRB_SSN_Code = "42";
    public const int ZoneCode = 1, LanguageCode = 1;
    public const string LanguageCode_NoticeBoard = "ko";
    public const string CountryCode = "kr";
    public const string WorldCode = "1";

    public static int GetPlatformCode() => (int)(GameRegistry.Current!.User.LoginType switch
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
