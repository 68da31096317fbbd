namespace Game;

// The device's side on a desktop computer: it answers at once. It has no push token and no advertising id, and says nothing about them.
public sealed class DesktopActivity(AndroidPlugin plugin) : IDeviceActivity
{
    readonly Dictionary<int, RunningTask> notices = [];      // those that are still to come, by their ids

    public void Call(string method, params object[] args)
    {
        switch (method)
        {
            case AP_Utils._NAME_ANDROID_LOG: Log.Write((string)args[0]); break;
            case AP_Utils._NAME_GET_ANDROID_META_DATA:
                plugin.OnCompleteGetAndroidMetaData(JsonRecord.Write(new stAndroidMetaData { strPackageName = PluginManager.BundleID }));
                break;
            case AP_Utils._NAME_ADD_LOCAL_PUSH: Schedule((string)args[0]); break;
            case AP_Utils._NAME_CANCEL_LOCAL_PUSH: Cancel((int)args[0]); break;
        }
    }

    void Schedule(string json)
    {
        if (!JsonRecord.Read(json, out stLocalPushInfo info)) return;
        Cancel(info.id);
        notices[info.id] = plugin.Run(Show(info));
    }

    void Cancel(int id)
    {
        if (notices.Remove(id, out var notice)) notice.Stop();
    }

    Steps Show(stLocalPushInfo info)
    {
        yield return Wait.RealSeconds(info.remainTimeSec);
        notices.Remove(info.id);
        DeviceNotice.Show(info.title, info.message);
    }
}
