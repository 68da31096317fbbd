namespace Game;

public static partial class UIUtil
{
    // Covers the screen while scenes change, or ends that.
    public static void ShowLoadingUI(bool show)
    {
        if (!show)
        {
            if (LoadingUI.loadingUI != null && !LoadingUI.loadingUI.IsHeld) LoadingUI.loadingUI.Object.Destroy();
            LoadingUI.loadingUI = null;
            return;
        }
        if (LoadingUI.loadingUI == null)
        {
            var template = Resources.Get<SceneObject>("MS_UI", "LoadingUI", ResourceManager.ResourceCategory.ModelShareds);
            if (template == null) return;
            LoadingUI.loadingUI = Scene.Create(template).Get<LoadingUI>();
        }
        LoadingUI.loadingUI!.SetShow();
        if (!Util.IsMultiPlay()) Core.Presenter.Get<SoundManager>()!.SoundPause();
    }

    // What is hidden behind a loading screen need not be drawn anew: so the wait is over sooner.
    public static void HoldWorld(bool still)
    {
        foreach (var camera in Scene.All<Camera>()) camera.Still = still;
    }

    // What the wait is for, in place of the tip.
    public static void TellLoadingUI(string text)
    {
        if (LoadingUI.loadingUI != null) LoadingUI.loadingUI.uiTip.Text = text;
    }

    // What this match is like, above the tip.
    public static void HeadLoadingUI(string text)
    {
        if (LoadingUI.loadingUI != null) LoadingUI.loadingUI.uiTip.Text = $"{text}\n{LoadingUI.loadingUI.uiTip.Text}";
    }

    // 0 to 100.
    public static void ProgressLoadingUI(float percent)
    {
        if (LoadingUI.loadingUI != null) LoadingUI.loadingUI.Progress(percent);
    }
}
