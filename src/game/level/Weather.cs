/*
 * Switches on the clouds and the rain when activated, and starts a cycle of thunder that ActorTick
 * then drives. The cycle has two phases, told apart by bThunderOccur: a wait of random length, and
 * a flash whose brightness follows a curve. SetThunderEffect has to run before the first tick of
 * the cycle, as it draws the first wait and gets the picture that ShowFlash changes.
 */
namespace Game;

// Clouds, rain and thunder, from the moment that it is activated. The sound on its object is the thunder; it follows each flash.
public sealed class Weather : GameActor
{
    [Stored]
    public sealed class s_Thunder
    {
        public bool enable;
        public float intensity;
        public float minCoolTime, maxCoolTime;      // seconds between flashes
        public Texture? texImage;
    }

    [Stored]
    public sealed class s_Weather
    {
        public bool enable;
        public SceneObject? Object;
    }

    [Stored] public s_Thunder thunderInfo = new();
    [Stored] public s_Weather cloudInfo = new(), rainInfo = new();
    [Stored] public Curve thunderCurve = Curve.Line(0, 1, 1, 0);
    [Stored] public float thunderDurationTime = 1;
    [Stored] public bool bAutoThunder = true;

    public bool bThunderEnable, bThunderOccur;
    float thunderStartTime, thunderCoolTimeInc, thunderCoolTime;
    ScreenPicture? thunderTex;

    public override void OnActorEvent(ActorEvent actorEvent)
    {
        base.OnActorEvent(actorEvent);
        if (actorEvent is not { eEventID: EActorEvent.Activate }) return;
        if (thunderInfo.enable) SetThunderEffect();
        Show(cloudInfo);
        Show(rainInfo);
    }

    static void Show(s_Weather weather)
    {
        if (weather.enable && weather.Object != null) weather.Object.Active = true;
    }

    public void SetThunderEffect()
    {
        bThunderEnable = true;
        DrawCoolTime();
        thunderTex = Object.GetOrAdd<ScreenPicture>();
        (thunderTex.Texture, thunderTex.InSky) = (thunderInfo.texImage, thunderInfo.texImage == null);
        ShowFlash(false, 0);
    }

    void DrawCoolTime() =>
        (thunderCoolTime, thunderCoolTimeInc) = (Chance.Effects.Range(thunderInfo.minCoolTime, thunderInfo.maxCoolTime), 0);

    void ShowFlash(bool shown, float alpha)
    {
        if (thunderTex != null) (thunderTex.Enabled, thunderTex.Color) = (shown, Color.White with { A = alpha });
    }

    public override void ActorTick(float timeDelta, float timeCurrent)
    {
        if (bThunderEnable) ThunderControl(timeDelta);
    }

    /// <summary>
    /// The wait stands still during a flash. With a flash of 1 second and a drawn wait of 5, the
    /// next flash begins about 6 seconds after this one began. Without bAutoThunder a flash starts
    /// only by a call of ThunderOccur.
    /// </summary>
    public void ThunderControl(float timeDelta)
    {
        if (bThunderOccur) TunderUpdate(timeDelta);
        else if (bAutoThunder && (thunderCoolTimeInc += timeDelta) >= thunderCoolTime)
        {
            ThunderOccur();
            DrawCoolTime();
        }
    }

    public void ThunderOccur()
    {
        (thunderStartTime, bThunderOccur) = (0, true);
        ShowFlash(true, 0);
    }

    public void TunderUpdate(float timeDelta)
    {
        thunderStartTime += timeDelta;
        bThunderOccur = thunderStartTime <= thunderDurationTime;
        // The curve is read by the share of the flash that has passed. Halfway down the default
        // curve, an intensity of 1 gives an alpha of 1 * .5 * .5 = .25. A duration of zero counts
        // as fully passed, which avoids a division by zero.
        float passed = thunderDurationTime > 0 ? thunderStartTime / thunderDurationTime : 1;
        ShowFlash(bThunderOccur, thunderInfo.intensity * .5f * thunderCurve.At(passed));
        // Reached once a flash, in the update that ends it and hides the picture.
        if (bThunderOccur) return;
        var thunder = Object.Get<Sound>();
        if (thunder != null) thunder.Play();
    }
}
