namespace Game;

// The settings of this device.
public sealed partial class Option() : BaseApp("uqz.opt")
{
    public int FrameRate = 60;

    public override void Initialize() { }
}
