namespace Game;

// The picture with a gauge that covers a change of scenes.
public sealed partial class LoadingUI : Component
{
    public static LoadingUI? loadingUI;
    static readonly bool reset = Statics.OnReset(() => loadingUI = null);

    public static bool IsShow() => loadingUI != null && loadingUI!.Object.ActiveInTree;

    public void Progress(float percent) { }
}
