/*
 * Builds a brightness clip from the lamp's own intensity when the object is created, and leaves
 * the playing to a ClipPlayer that it adds, unless one is there already.
 */
namespace Game;

// Lets the lamp of an effect come up and go down, each time that it is shown.
public sealed class EffectLightsFade : Component
{
    [Stored] public float totalTime = 1, fadeInTime, fadeOutTime = 1;

    protected override void Created()
    {
        var dynamicLight = Object.Get<Lamp>();
        if (dynamicLight == null || Object.Get<ClipPlayer>() != null || totalTime <= 0) return;
        (fadeInTime, fadeOutTime) = (Math.Clamp(fadeInTime, 0, totalTime), Math.Clamp(fadeOutTime, 0, totalTime));
        // Times that overlap cost the rise: of 1 in all, .6 up and .7 down leaves only the fall,
        // from .3 on.
        if (fadeInTime + fadeOutTime > totalTime) fadeInTime = 0;
        if (fadeInTime + fadeOutTime == 0) return;
        var fade = new Clip("light_fade", totalTime).Set("", "Lamp.Intensity", Brightness(dynamicLight.Intensity));
        Object.Add<ClipPlayer>().Play(fade);
    }

    Curve Brightness(float full)
    {
        List<CurveKey> keys = fadeInTime > 0 ? [.. Curve.Line(0, 0, fadeInTime, full).Keys] : [];
        if (fadeOutTime == 0) return new([.. keys]);
        var fall = Curve.Line(totalTime - fadeOutTime, full, totalTime, 0).Keys;
        // Of 1 in all, .5 and .5 share one key at .5; .2 and .5 give keys at 0, .2, .5 and 1.
        bool peaks = fadeInTime > 0 && fadeInTime == fall[0].Time;      // else it stays level between the two
        if (fadeInTime > 0) keys[^1] = keys[^1] with { Out = peaks ? fall[0].Out : 0 };
        if (!peaks) keys.Add(fall[0] with { In = 0 });
        return new([.. keys, fall[1]]);
    }
}
