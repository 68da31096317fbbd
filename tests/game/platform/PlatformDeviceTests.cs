/*
 * Checks what passes between the client and the device: metadata, push token, advertising id,
 * pauses, local notices and vibration. Answers of the device are played by calling the
 * AndroidPlugin's OnComplete methods with JSON. The results are read from callbacks, from the
 * queries that reached the scripted web or from what is on screen. Time passes only as far as a
 * test moves the clock or runs frames.
 */
using static Game.eErrorCode;
using static Game.eProtocol;

namespace Game.Tests;

public class PlatformDeviceTests : WebTest
{
    PluginManager Hub => Core.Presenter.Get<PluginManager>()!;
    AndroidPlugin Bridge => Core.Presenter.Get<AndroidPlugin>()!;

    [Fact]
    public void The_log_in_hears_of_the_device_whoever_answers()
    {
        var heard = new List<bool>();
        Hub.GetAndroidMetaData((ok, data) => heard.Add(ok && data != null));        // the computer itself
        // The first callback stays registered after its first answer, so it also hears this one
        // and the unreadable one, which gives true, true, false. The last true belongs to the
        // second request, made with no activity to ask.
        Bridge.OnCompleteGetAndroidMetaData("""{"strPackageName":"pack","strCountryCode":"BR","androidVersion":9}""");
        Bridge.OnCompleteGetAndroidMetaData("no json");
        AndroidPlugin.FindActivity = _ => null;
        Bridge.Initialize();
        Hub.GetAndroidMetaData((ok, _) => heard.Add(ok));
        Assert.Equal([true, true, false, true], heard);
        Assert.Equal(("pack", "BR", 9), (PluginManager.BundleID, PluginManager.CountryCode, PluginManager.androidVersion));
    }

    [Fact]
    public void Push_token_and_advertising_id_go_to_the_server_once()
    {
        Hub.GetAndroidMetaData((_, _) => { });
        Bridge.OnCompleteGetGCMToken("""{"bSuccess":true,"strGcmToken":"T&u9=1"}""");
        Bridge.OnCompleteGetADID("""{"bSuccess":true,"strADID":"X"}""");
        Bridge.OnCompleteGetGCMToken("""{"bSuccess":false}""");
        client.Frames(5);
        // The token's & and = are escaped, as they would otherwise start a parameter u9 of their
        // own. The failed token answer adds no third query.
        Assert.Equal(["u1=55&u2=1234&u3=A&u4=T%26u9%3D1&u5=", "u1=60&u2=1234&u3=X&u4=X&u5=2"], web.Queries);
    }

    /// <summary>
    /// Any result from zero up need not be told apart here: 7 stands for success, a known negative
    /// number becomes its own code, and an unknown one ERR_UNKNOWN. A missing result, unreadable
    /// text and silence each have a code too.
    /// </summary>
    [Theory]
    [InlineData("""{"result":7}""", SUCCESS)]
    [InlineData("""{"result":-35}""", ERR_BAN_NICKNAME)]
    [InlineData("""{"result":-9999}""", ERR_UNKNOWN)]
    [InlineData("{}", ERR_UNKNOWN_DATA)]
    [InlineData("no json", ERR_JSON_READ_ERROR)]
    [InlineData(ScriptedWeb.Silence, ERR_WWW)]
    public void A_registration_reports_how_it_went(string? reply, eErrorCode code)
    {
        web.On("u1=60&", reply);
        // Starting from null also catches a callback that is never called.
        bool? told = null;
        var register = new SceneObject("register").Add<AndroidMetaDataRegister>();
        register.Run(register.Start_MetaDataRegister(PROTOCOL_SAVE_ADID, ok => told = ok));
        // Game time stands still, yet the registration must still come to its end within twelve
        // frames.
        Clock.SetScale("pause", 0);
        client.Frames(12, 1);
        Assert.Equal((code == SUCCESS, code), (told, register.logicErrorCode));
    }

    /// <summary>
    /// The limit itself is still allowed: 300 seconds away changes nothing, 301 brings up the
    /// popup.
    /// </summary>
    [Theory]
    [InlineData(299, false)]
    [InlineData(300, false)]
    [InlineData(301, true)]
    public void Who_was_away_too_long_starts_anew(int seconds, bool anew)
    {
        Core.Presenter.Get<ResourceManager>()!.PATCH_TYPE = ResourceManager.PATCHType.Release;
        App.TellPaused(true);
        Clock.SetDate(new(2026, 3, 10, 12, 0, 0));
        Hub.GameStarted();
        Hub.OnApplicationPause(true);
        Clock.SetDate(new DateTime(2026, 3, 10, 12, 0, 0).AddSeconds(seconds));
        Hub.OnApplicationPause(false);
        Assert.Equal(anew, Sight.Find("POP_OneButton").Count > 0);
    }

    [Fact]
    public void A_notice_comes_at_its_time_unless_it_is_taken_back()
    {
        Hub.AddLocalPush(eLocalPushIDs.Dispatch_1, "Back", "The squad is home", 60);
        Hub.AddLocalPush(eLocalPushIDs.Dispatch_2, "Never", "seen", 30);
        Hub.CancelLocalPush(eLocalPushIDs.Dispatch_2);
        // The cancelled notice was due at 30, so the empty screen at 59 proves the cancelling too.
        // At 62 the other one is up, and by 70 it has gone again.
        client.Frames(59, 1);
        Assert.Empty(Sight.Find("DeviceNotice"));
        client.Frames(3, 1);
        Assert.True(Sight.Reads("The squad is home"));
        client.Frames(8, 1);
        Assert.Empty(Sight.Find("DeviceNotice"));
    }

    [Fact]
    public void The_device_shakes_only_with_the_option_on()
    {
        var device = new Shaker();
        QZ_Vibration.Vibrator = device;
        var match = new SceneObject("match").Add<QZ_Vibration>();
        match.vibrationList[(int)VibrationType.SnipeGun].duration = .0459f;
        var option = Core.Singleton.Get<Option>()!;
        foreach (bool on in (bool[])[false, true])
        {
            option.Vibration = on;
            option.Apply();
            match.VibPlay(VibrationType.SnipeGun);
        }
        match.DisableVibration();
        match.VibPlay(VibrationType.SnipeGun);
        // One shake comes out of three tries, as the option is off at the first and vibration
        // disabled at the last. The .0459 seconds are cut to 45 milliseconds, not rounded to 46.
        Assert.Equal([45], device.Times);
    }

    sealed class Shaker : IVibrator
    {
        public readonly List<int> Times = [];
        public bool HasVibrator => true;
        public void Vibrate(int duration) => Times.Add(duration);
        public void Vibrate(long[] pattern, int repeat, int loop) { }
        public void Cancel() { }
    }
}
