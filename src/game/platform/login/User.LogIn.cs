namespace Game;

public partial class User
{
    public void SetLoginData(WebProcessor.JSResult result)
    {
        USN = result.GetValue<long>("usn", 0);
        AuthKey = result.GetValue("user_token", 0);
        if (!LogInInfo.SetData(result)) Log.Warn("SetLoginData error");
        SetLoginOption(result);
    }

    // The server remembers what the player wants to be told, in one number: 0 refuses all, 1 what comes by day, 2 what comes at
    // night, 3 nothing.
    public void SetLoginOption(WebProcessor.JSResult result)
    {
        var option = Core.Singleton.Get<Option>();
        if (option == null) return;
        int push = result.GetValue<int>("push_alarm", 0);
        option.PushAlarm = push < 2;
        option.AtNightAlarm = push is 0 or 2;
        option.KakaoProfile = result.GetValue("kakao_profile_f", 0).Contains('Y');
        option.KakaoMessage = result.GetValue("kakao_messege_f", 0).Contains('Y');
        option.ApplyOption();
    }
}
