using System.Numerics;

namespace Game;

// Has an object drawn wherever the camera looks, by keeping its bounds in the middle of the view.
public sealed class DisableCulling : Component
{
    protected override void Tick()
    {
        var (camera, renderer) = (Camera.Main, Object.Get<Renderer>());
        if (camera == null || renderer == null) return;
        renderer.SetBounds(Bounds.Around(camera.Object.Position + camera.Object.Forward * (camera.Near + camera.Far) / 2, Vector3.One));
    }
}
