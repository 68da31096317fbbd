namespace Game;

// A notice of the device, above everything; it goes by itself, or when it is pressed.
public sealed class DeviceNotice : Component
{
    const float Seconds = 6;

    [Stored] Label title, message;

    public static void Show(string title, string message)
    {
        var template = Resources.Get<SceneObject>("Hud", nameof(DeviceNotice), ResourceManager.ResourceCategory.BuiltInResources);
        if (template == null) return;
        var notice = Scene.Create(template).Get<DeviceNotice>()!;
        (notice.title.Text, notice.message.Text) = (title, message);
        notice.Object.KeepAcrossLevels();
        notice.Run(notice.Leave());
    }

    Steps Leave()
    {
        yield return Wait.RealSeconds(Seconds);
        Close();
    }

    [Handler] public void Close() => Object.Destroy();
}
