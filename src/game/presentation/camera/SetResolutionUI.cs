namespace Game;

// Leaves room for a banner, whose height does not depend on the screen's.
public sealed class SetResolutionUI : Component
{
    const float FullHeight = 720, DotsOfUnit = 160;

    [Stored] Sprite? sprite;
    [Stored] float bannerHeight;

    protected override void Created()
    {
        if (sprite != null) sprite.Height = (int)FullHeight - (int)DPToPixel(FullHeight, bannerHeight);
    }

    // The height in units of an interface that is so high.
    public static float DPToPixel(float fFixedResoulutionHeight, float fdpHeight) =>
        Device.Current.Dpi * fFixedResoulutionHeight / Screen.Height / DotsOfUnit * fdpHeight;
}
