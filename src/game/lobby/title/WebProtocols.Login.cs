using static Game.eProtocol;

namespace Game;

// The log-in itself. It brings the account's number and the session's token.
public sealed partial class WebProtocols
{
    public Steps LoginRequest_NEW(OnProtocolComplete onComplete) => Call(new(PROTOCOL_LOGIN_NEW)
    {
        WebProcessor.GetLoginType(Me.LoginType), Me.Account, PluginUtils.GetOS_Code(), PluginUtils.GetMarketCode(), PluginUtils.CountryCode,
        LanguageCode, PluginUtils.GetPlatformCode(), PluginManager.timeZoneID,
        new Verbatim(PluginManager.timeZoneOffset),
    }, onComplete, reply =>
    {
        TakeLogin(reply);
        Me.Tx_idx = reply.GetValue("tx_idx", 0);
    });

    // The older form, which nothing uses any more.
    public Steps LoginRequest(OnProtocolComplete onComplete) =>
        Call(new(PROTOCOL_LOGIN) { WebProcessor.GetLoginType(Me.LoginType), Me.Account, LanguageCode }, onComplete, TakeLogin);

    // Of an account that waits for its deletion only the number counts.
    static void TakeLogin(WebProcessor.JSResult reply)
    {
        if (reply.GetValue("ustatus", 0) != "U") Me.SetLoginData(reply);
        else
        {
            Me.USN = reply.GetValue<long>("usn", 0);
            if (Core.ScenePresenter is BeginScene start) start.isWaitingDropOut = true;
        }
    }

    static string LanguageCode => Device.Current.Language switch
    {
        DeviceLanguage.Japanese => "JP",
        DeviceLanguage.Thai => "TH",
        DeviceLanguage.Chinese => "ZH-CN",
        DeviceLanguage.Korean => "KO",
        DeviceLanguage.Russian => "RU",
        DeviceLanguage.Spanish => "SP",
        DeviceLanguage.Portuguese => "PO",
        _ => "EN",
    };
}
