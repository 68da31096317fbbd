namespace Game;

// The picture with a tip and a gauge that covers a change of scenes.
public sealed partial class LoadingUI : Component
{
    const int TrainingMap = 3901;

    [Stored] public Sprite uiImage;
    [Stored] public Label uiMap, uiTip;     // the map's name is there before its picture
    [Stored] public Sprite uiLoadingGage;
    [Stored] public Label uiLoadingPercent;

    public static LoadingUI? loadingUI;
    static readonly bool reset = Statics.OnReset(() => loadingUI = null);

    protected override void Created() => Object.KeepAcrossLevels();

    // Who holds it takes it away himself: what lies behind is not fit to be seen yet.
    public bool IsHeld { get; set; }

    public static bool IsShow() => loadingUI != null && loadingUI.Object.Active;

    public void SetShow()
    {
        Object.Active = true;
        UIUtil.HoldWorld(true);
        Progress(0);
        var map = Util.GetCurrBattleInfo();
        if (map == null && Util.IsTrainingModePlay()) map = GameFactory.Find<ovBattleInfo>(TrainingMap);
        if (map != null) (uiMap.Text, uiImage.SpriteName) = (map.strRepresentName, AnyOf(map.loadingImageName) ?? "");
        uiImage.PaintAtOnce();
        var mode = Util.GetCurrModeInfo();
        if (mode != null) uiTip.Text = mode.loadingTipDescIndex.Length > 0 ? Text(AnyOf(mode.loadingTipDescIndex)) : "";
        Boxes.End_LoadWaitUI();
    }

    protected override void Destroyed() => UIUtil.HoldWorld(false);

    static T? AnyOf<T>(T[] list) => list.Length > 0 ? list[Chance.Effects.Range(0, list.Length)] : default;

    // 0 to 100.
    public void Progress(float percent)
    {
        if (!Object.Active) return;
        uiLoadingGage.FillAmount = percent / 100;
        uiLoadingPercent.Text = (int)percent + " %";
    }
}
