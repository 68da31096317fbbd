namespace Game;

// Knows what this device can draw.
public sealed partial class GraphicDeviceInfoManager() : BaseApp("graphicDeviceInfo.txt")
{
    public readonly GraphicDeviceInfo _CurrentGraphicDeviceInfo = new();
    public eGraphicQuality eCurrentGraphicLowLevelQuality = eGraphicQuality.Low;
    public eGraphicQuality eCurrentGraphicDefaultQuality = eGraphicQuality.Nomal;
    public eGraphicQuality eCurrentGraphicMaxQuality = eGraphicQuality.Nomal;

    public override void Initialize() { }

    // The step in the settings that stands for the default quality; 0 for those between the steps.
    public int GetDefaultGraphicLevel() => eCurrentGraphicDefaultQuality switch
    {
        eGraphicQuality.High => 3,
        eGraphicQuality.Nomal => 2,
        eGraphicQuality.Low => 1,
        _ => 0,
    };
}
