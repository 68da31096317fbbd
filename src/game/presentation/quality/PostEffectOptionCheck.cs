using System.Numerics;

namespace Game;

// Switches the effects that a camera lays over its picture, as far as the player's options allow. On only through this.
public sealed class PostEffectOptionCheck : Component
{
    LensEffect? lensFxComp;
    ColorGrade? colorGradingComp;
    GreyView? grayscaleComp;
    MotionBlur? motionblurComp;
    bool isDead;
    float paleness;

    static Option Option => Options;

    // Effects are heavy: only the middle qualities and above have them.
    public static bool Allowed => Option is { GraphicQuality: > eGraphicQuality.NormalLow, lock_post: false, PostEffect: true };

    protected override void Created()
    {
        (lensFxComp, colorGradingComp) = (Object.Get<LensEffect>(), Object.Get<ColorGrade>());
        (grayscaleComp, motionblurComp) = (Object.Get<GreyView>(), Object.Get<MotionBlur>());
        SetOffPostEffect();
        Switch(grayscaleComp, false);
        Switch(motionblurComp, false);
    }

    protected override void Activated() => SetOnPostEffect();
    protected override void Deactivated() => SetOffPostEffect();

    public void SetOnPostEffect()
    {
        if (!Allowed)
        {
            SetOffPostEffect();
            return;
        }
        Switch(lensFxComp, true);
        if (Option.GraphicQuality > eGraphicQuality.Nomal) Switch(colorGradingComp, true);
    }

    public void SetOffPostEffect()
    {
        Switch(lensFxComp, false);
        Switch(colorGradingComp, false);
    }

    public void SetGrayScaleEffect(float time) => Run(ShowGrey(time));

    Steps ShowGrey(float time)
    {
        SetOnGrayScaleEffect(true);
        yield return Wait.Seconds(time);
        SetOnGrayScaleEffect(false);
    }

    // The view of the dead, whatever the options say.
    public void SetOnGrayScaleEffect(bool bOn)
    {
        isDead = bOn;
        ShowColours();
    }

    // The dying see less and less colour; 1 would be none.
    public void SetPaleness(float share)
    {
        paleness = share;
        ShowColours();
    }

    void ShowColours()
    {
        if (grayscaleComp != null) (grayscaleComp.Enabled, grayscaleComp.Strength) = (isDead || paleness > 0, isDead ? 1 : paleness);
    }

    // Somebody who stays in colour while all else is grey.
    public void Spare(Vector3? middle)
    {
        if (grayscaleComp != null) grayscaleComp.Spared = middle;
    }

    public void SetOnMotionBlur(bool bOn)
    {
        if (Allowed) Switch(motionblurComp, bOn);
    }

    static void Switch(Component? effect, bool on)
    {
        if (effect != null) effect.Enabled = on;
    }
}
