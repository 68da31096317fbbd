namespace Game;

public static partial class UIUtil
{
    // A button that is off takes no press and is grey, with all its parts.
    public static void SetButtonActive(Button? button, bool active)
    {
        if (button == null) return;
        foreach (var look in button.Object.GetAll<StateLook>()) look.Enabled = active;
    }
}
