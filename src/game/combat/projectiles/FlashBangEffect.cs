/*
 * Covers the screen with a picture whose strength follows a curve. Created makes the picture,
 * disabled; FlashBangOccur restarts the clock and draws the first frame at once; Tick carries on
 * while the picture is enabled, and that flag alone tells whether a flash is running.
 */
namespace Game;

// Whitens the player's screen.
public sealed class FlashBangEffect : Component
{
    [Stored]
    public struct s_EffectInfo
    {
        public float intensity;         // 1 hides everything
        public Texture? texImage;
    }

    [Stored] public s_EffectInfo flashBangInfo;
    [Stored] public Curve flashBangCurve = Curve.Line(0, 1, 1, 0);
    float flasbangDurationTime = 1, flashBangStartTime;
    ScreenPicture flashBangTex;

    protected override void Created() => SetFlashBangEffect();

    void SetFlashBangEffect()
    {
        flashBangTex = new SceneObject("FlashBang Tex", Object).Add<ScreenPicture>();
        (flashBangTex.Texture, flashBangTex.Enabled) = (flashBangInfo.texImage, false);
    }

    // A second flash begins anew.
    public void FlashBangOccur(float duration)
    {
        (flasbangDurationTime, flashBangStartTime) = (duration, 0);
        flashBangTex.Enabled = true;
        FlashBangUpdate();
    }

    protected override void Tick()
    {
        if (flashBangTex.Enabled) FlashBangUpdate();
    }

    void FlashBangUpdate()
    {
        // flashBangStartTime holds the seconds elapsed. Checking it first also keeps a duration of
        // 0 from reaching the division below.
        flashBangTex.Enabled = flashBangStartTime < flasbangDurationTime;
        if (!flashBangTex.Enabled) return;
        flashBangTex.Rectangle = new(0, 0, Screen.Width, Screen.Height);
        float strength = flashBangInfo.intensity * flashBangCurve.At(flashBangStartTime / flasbangDurationTime);
        // At intensity 1 and a curve value of .5, the alpha is .25.
        flashBangTex.Color = Color.White with { A = strength / 2 };
        flashBangStartTime += Clock.Delta;
    }

    protected override void Deactivated() => flashBangTex.Enabled = false;
}
