namespace Game;

// For effects under test: depth for all of them, and full speed.
public sealed class FxTest : Component
{
    protected override void Started()
    {
        if (Object.Get<Camera>() is var camera && camera != null) camera.DepthTexture = true;
    }

    protected override void Tick()
    {
        if (Clock.FrameRate != 60) Clock.FrameRate = 60;
    }
}
