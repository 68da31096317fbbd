namespace Game;

// What a device can draw. Qualities are the numbers of eGraphicQuality as texts.
public sealed class GraphicDeviceInfo
{
    public int id;
    public string desc = "";
    public string deviceModel = "", graphicsDeviceName = "";
    public string deviceModelKey = "", graphicsDeviceKey = "";
    public string graphicsLowLevelQuality = "", graphicsDefaultQuality = "", graphicsMinQuality = "", graphicsMaxQuality = "";
    public bool graphicsPostEffect;
    public bool foundGragphicDeviceKey, foundModelKey;
}
