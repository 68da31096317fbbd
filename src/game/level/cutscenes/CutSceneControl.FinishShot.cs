using System.Numerics;

namespace Game;

// The close-up in slow motion that ends a fight.
public sealed partial class CutSceneControl
{
    const string SlowMotion = "finish shot";
    const float FinishDelay = .35f, FinishSpeed = .3f, FinishZoomRate = 5;

    public bool IsEndOfFinishShot { get; private set; }

    // A `camPos` of zero leaves the camera where it is; `lifeTime` is in real seconds. False without a game camera.
    public bool FinishShot(SceneObject? target, Vector3 camPos, bool bFollow, float lifeTime) => default!;

    Steps EndOfFinishShot(GameCamera camera, SceneObject? target, bool follow, float lifeTime)
    {
        yield return Wait.Seconds(FinishDelay);
        var view = camera.Object.InChildren<Camera>();
        if (view == null) yield break;
        float began = Clock.RealNow, narrow = view.FieldOfView / 2;
        var lookPoint = LookPointOf(target);
        ShowClearPanel(true);
        Clock.SetScale(SlowMotion, FinishSpeed);
        try
        {
            while (Clock.RealNow - began <= lifeTime && view != null)
            {
                view.FieldOfView = float.Lerp(view.FieldOfView, narrow, Math.Min(1, Clock.Delta * FinishZoomRate));
                if (follow && lookPoint is { } point) camera.Object.LookAt(point);
                yield return Wait.Frame;
            }
        }
        finally
        {
            Clock.SetScale(SlowMotion, null);       // also when the match is left meanwhile; a pause keeps its own hold
        }
        IsEndOfFinishShot = true;
        if (camera != null) camera.SetPostEffectMotionBlur(false);
    }

    static Vector3? LookPointOf(SceneObject? target) => default!;

    // Gives the view back; the game camera sets it right by itself.
    public void RestoreFinishShot() { }

    static void ShowClearPanel(bool shown) { }
}
