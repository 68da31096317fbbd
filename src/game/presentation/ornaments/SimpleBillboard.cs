/*
 * Turns an object towards the main camera and makes it blink or fade. Started keeps the first
 * rotation and alpha, which the later steps build on. LateTick then turns the object through Face
 * and runs one of the two flickers, which share one clock, fFlickerAddTime. Toggle restarts that
 * clock and reverses the direction or the visibility, and Fade turns the elapsed part into an
 * alpha.
 */
using System.Numerics;

namespace Game;

// Faces the camera, and may flicker: by going on and off, or by fading to and fro.
public sealed class SimpleBillboard : Component
{
    public enum EBillboardType { X_AXIS, Y_AXIS, BOTH, NONE, LOOKAT }
    public enum EFlickerType { STANTARD_TIME, RANDOM_TIME, NONE }

    [Stored] public EBillboardType eBillBoardType = EBillboardType.NONE;
    [Stored] public EFlickerType eFlickerType = EFlickerType.NONE;
    [Stored] public bool bUseAlpha, bFadeIn;
    [Stored] public float fTargetAlpha, fCycleTime = 1, fRandomCycleOffset = .5f;
    [Stored] public Renderer? objRenderer;

    Quaternion qOriginRot;
    Material? faded;
    float fOriginAlpha, fFlickerAddTime, fRealCycleTime;

    protected override void Started()
    {
        qOriginRot = Object.Rotation;
        if (objRenderer == null) objRenderer = Object.Get<Renderer>();
        faded = bUseAlpha && objRenderer != null ? objRenderer.Material : null;
        // Without a material that has _Color there is nothing to fade, so Toggle falls back to
        // switching the renderer's visibility.
        if (faded != null && faded.Has("_Color")) fOriginAlpha = faded.Color.A;
        else (bUseAlpha, faded) = (false, null);
    }

    protected override void LateTick()
    {
        if (eBillBoardType != EBillboardType.NONE && Camera.Main is var camera && camera != null) Face(camera.Object.Position);
        if (eFlickerType == EFlickerType.STANTARD_TIME) FlickerEvenly();
        else if (eFlickerType == EFlickerType.RANDOM_TIME) FlickerByChance();
    }

    void Face(Vector3 eye)
    {
        // Giving the eye the object's own coordinate leaves no slope along that axis: with Y_AXIS
        // the object looks level, however high the camera is.
        if (eBillBoardType == EBillboardType.X_AXIS) eye.X = Object.Position.X;
        if (eBillBoardType == EBillboardType.Y_AXIS) eye.Y = Object.Position.Y;
        Object.LookAt(eye);
        // LookAt sets the rotation anew, so the first rotation is added once a frame and does not
        // pile up.
        if (eBillBoardType != EBillboardType.LOOKAT) Object.Rotation *= qOriginRot;
    }

    void FlickerEvenly()
    {
        // Counts in parts of a cycle: with a cycle of 2 seconds and frames of .5, each adds .25,
        // and the fifth toggles because 1 is not yet above 1. A cycle of zero or less toggles in
        // every frame.
        fFlickerAddTime += fCycleTime > 0 ? Clock.Delta / fCycleTime : float.MaxValue;
        if (fFlickerAddTime > 1) Toggle();
        Fade(fFlickerAddTime);
    }

    void FlickerByChance()
    {
        fFlickerAddTime += Clock.Delta;
        // fRealCycleTime starts at 0, so the first frame that takes any time toggles and draws the
        // first random length.
        if (fFlickerAddTime > fRealCycleTime)
        {
            fRealCycleTime = fCycleTime + Chance.Effects.Range(-fRandomCycleOffset, fRandomCycleOffset);
            Toggle();
        }
        Fade(Math.Clamp(fRealCycleTime * fFlickerAddTime, 0, 1));
    }

    void Toggle()
    {
        fFlickerAddTime = 0;
        if (bUseAlpha) bFadeIn = !bFadeIn;
        else if (objRenderer != null) objRenderer.Visible = !objRenderer.Visible;
    }

    void Fade(float part)
    {
        // From alpha .8 to .2, a part of .25 gives .65 on the way out and .35 on the way back. A
        // toggle at part 1 goes on from the same alpha, as 1 - 0 is 1 again.
        if (faded != null) faded.Color = faded.Color with { A = float.Lerp(fOriginAlpha, fTargetAlpha, bFadeIn ? 1 - part : part) };
    }
}
