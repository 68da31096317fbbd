/*
 * Lays a screen-sized picture over the view and moves its alpha between 0 and targetColor along a
 * curve. Created builds it dark, Started makes it bright, and SetFadeInOut begins a new fade
 * either way, which FadeTo advances once a frame.
 */
namespace Game;

// Darkens the whole screen and makes it bright again, or the other way round.
public sealed class LobbyFadeIn : Component
{
    const int Above = 1000;

    [Stored] public Texture? texImage;
    [Stored] public Curve curve = Curve.Line(0, 0, 1, 1);
    [Stored] public float durationTime = 5;
    [Stored] public float targetColor = .5f;      // the darkest

    Picture fadeTex;
    bool bFade;                                     // it becomes bright
    /// <summary>
    /// Seconds elapsed in the current fade, not a moment in time.
    /// </summary>
    float startTime;

    protected override void Created()
    {
        fadeTex = new SceneObject("Fade", Object).Add<Picture>();
        (fadeTex.Texture, fadeTex.Size, fadeTex.Depth) = (texImage, Screen.Size, Above);
        BlackScreen();
    }

    protected override void Started() => SetFadeInOut(true, durationTime);

    public void BlackScreen() => fadeTex.Alpha = targetColor * curve.At(1);

    public void SetFadeInOut(bool flag, float dtime)
    {
        (startTime, bFade, durationTime) = (0, flag, dtime);
        // Two fades at once would both advance startTime and write the same alpha.
        StopAll();
        Run(FadeTo());
    }

    public Steps FadeTo()
    {
        while (true)
        {
            startTime = MathF.Min(startTime + Clock.Delta, durationTime);
            // A duration of 0 counts as finished, which also avoids dividing by it.
            float share = durationTime > 0 ? startTime / durationTime : 1;
            // Brightening reads the curve backwards: with the default values, after 1 of 5 seconds
            // the share is .2 and the alpha .5 * .8 = .4.
            fadeTex.Alpha = targetColor * curve.At(bFade ? 1 - share : share);
            if (share >= 1 || (bFade ? fadeTex.Alpha <= 0 : fadeTex.Alpha >= targetColor)) yield break;
            yield return Wait.Frame;
        }
    }
}
