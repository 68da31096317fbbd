namespace Game;

// Narrows a camera's picture on screens that are much wider than it was made for. It was made for the screen that it starts on.
public sealed class CameraAutoAspect : Component
{
    const float Wide = 1.1f;

    float fTargetWidthRatio = 19, fTargetHeightRatio = 9, fTargetAspectio, fCurrentAspectio;
    Camera view;

    protected override void Started()
    {
        view = Object.Get<Camera>()!;
        (fTargetWidthRatio, fTargetHeightRatio) = (Screen.Width, Screen.Height);
        fTargetAspectio = fCurrentAspectio = fTargetWidthRatio / fTargetHeightRatio;
        Narrow(fCurrentAspectio / fTargetAspectio);
    }

    protected override void Tick()
    {
        float ratio = fCurrentAspectio / fTargetAspectio;
        if (ratio <= Wide || view.Viewport.Width < 1) return;
        Narrow(ratio);
        view.Color = Color.Black;
    }

    void Narrow(float ratio)
    {
        if (ratio <= Wide) return;
        if (view.Orthographic) view.OrthographicSize = ratio;
        view.Viewport = new((1 - 1 / ratio) / 2, 0, 1 / ratio, 1);
    }
}
