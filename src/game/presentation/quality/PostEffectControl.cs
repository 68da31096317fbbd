/*
 * Applies a level's lens and colour values to the effects on the current camera. An Activate event
 * looks up the row of values and starts Apply, which runs over several frames: it waits for a
 * camera, switches both effects off, copies the values over with the two Set methods and switches
 * on those that the row asks for. The components are kept in fields, so each run works on those of
 * the camera it found.
 */
namespace Game;

// Gives a level's picture its own look when it is activated.
public sealed class PostEffectControl : GameActor
{
    /// <summary>
    /// The floor for the focal length multiplier; see Set.
    /// </summary>
    const float LeastFocalLength = .35f;

    ovPostEffectValueList? LensFxValue;
    LensEffect? lensFxComp;
    ColorGrade? colorGradingComp;

    public override void OnActorEvent(ActorEvent actorEvent)
    {
        base.OnActorEvent(actorEvent);
        var option = Options;
        // All of these must hold before anything is touched: an Activate event, a quality above
        // NormalLow, the player's option on, and no co-op play. Otherwise the camera's effects
        // stay as they are.
        if (actorEvent.eEventID != EActorEvent.Activate || option.GraphicQuality <= eGraphicQuality.NormalLow || !option.PostEffect
            || Util.IsCoopModePlay()) return;
        // The event's first number is the key of the row. Without a row nothing is started, so the
        // effects are not even switched off.
        LensFxValue = Tables.GetFactoryItem<ovPostEffectValueList>(actorEvent.intVar1);
        if (LensFxValue != null) Run(Apply(LensFxValue));
    }

    // The effects take new values while they are off.
    Steps Apply(ovPostEffectValueList values)
    {
        while (GameCamera.Current == null) yield return Wait.Frame;
        // Read only after the wait, since the event can come before there is a camera.
        var camera = GameCamera.Current.Object;
        (lensFxComp, colorGradingComp) = (camera.Get<LensEffect>(), camera.Get<ColorGrade>());
        if (lensFxComp != null) lensFxComp.Enabled = false;
        if (colorGradingComp != null) colorGradingComp.Enabled = false;
        // Lets a frame pass with both effects off before any value is written.
        yield return Wait.Frame;
        // Each effect is left out only for the type that names the other one: LensFx gets no
        // grading, ColorGrading no lens, and any further type gets both. What is left out stays
        // off from the step above.
        if (colorGradingComp != null && values.effectType != PostEffectType.LensFx)
        {
            Set(colorGradingComp, values.colorGradingValueList);
            colorGradingComp.Enabled = true;
        }
        if (lensFxComp == null || values.effectType == PostEffectType.ColorGrading) yield break;
        Set(lensFxComp, values.lensFxVaueList);
        yield return Wait.Frame;
        // Asked again because a frame has passed since the last check, in which the component may
        // have gone.
        if (lensFxComp != null) lensFxComp.Enabled = true;
    }

    /// <summary>
    /// Copies the row's values across, except for the focal length, which has a floor, and for
    /// depth compression and blur size, which are fixed here.
    /// </summary>
    static void Set(LensEffect lens, ovPostEffectValueList.LensFxValueList values)
    {
        lens.Bloom = values.bloom;
        (lens.BloomQuality, lens.BloomTint) = (values.BloomParams.Quality, values.BloomParams.Tint);
        (lens.BloomThreshold, lens.BloomIntensity, lens.BloomSoftness) =
            (values.BloomParams.Threshold, values.BloomParams.Intensity, values.BloomParams.Softness);
        (lens.DepthOfField, lens.BlurFocus, lens.DoubleIntensityBlur) =
            (values.DOFEnabled, values.BlurCOC, values.DOFParams.DoubleIntensityBlur);
        // A multiplier of .2 becomes .35, while .5 stays .5.
        lens.FocalLengthMultiplier = Math.Max(LeastFocalLength, values.DOFParams.FocalLengthMultiplier);
        (lens.DepthCompression, lens.BlurSize) = (2, .5f);      // the same for every level
        (lens.LensDirt, lens.LensDirtTexture) = (values.LensDirt, Picture(values.LensDirtTexture));
        (lens.ChromaticAberration, lens.ChromaticAberrationPrecise, lens.ChromaticAberrationOffset) =
            (values.ChromaticAberration, values.ChromaticAberrationPrecise, values.ChromaticAberrationOffset);
        (lens.LensCurvature, lens.LensCurvaturePrecise, lens.LensCurvaturePower) =
            (values.LensCurvature, values.LensCurvaturePrecise, values.LensCurvaturePower);
        (lens.FilmGrain, lens.FilmGrainScale, lens.Vignetting) = (values.FilmGrain, values.FilmGrainScale, values.Vignetting);
        (lens.CloseTint, lens.CloseTintStrength, lens.FarTint, lens.FarTintStrength) =
            (values.CloseTint, values.CloseTintStrength, values.FarTint, values.FarTintStrength);
        (lens.DesaturateDarks, lens.DesaturateFar) = (values.DesaturateDarks, values.Haze);
        (lens.Fog, lens.FogTint, lens.SCurve, lens.ColorEffects) = (values.Fog, values.FogTint, values.SCurve, values.ColorEffects);
    }

    static void Set(ColorGrade grade, ovPostEffectValueList.ColorGradingValueList values)
    {
        (grade.Exposure, grade.ToneMapping, grade.Dithering, grade.BlendAmount) =
            (values.Exposure, values.UseToneMapping, values.UseDithering, values.BlendAmount);
        (grade.LookUp, grade.LookUpBlend, grade.Mask) =
            (Picture(values.LutTexture), Picture(values.LutBlendTexture), Picture(values.MaskTexture));
        (grade.DepthMask, grade.DepthMaskCurve) = (values.UseDepthMask, values.DepthMaskCurve);
        (grade.Volumes, grade.VolumeExitTime, grade.VolumeLayers) =
            (values.UseVolumes, values.ExitVolumeBlendTime, values.VolumeCollisionMask);
        // An empty name skips the search through the scene and leaves the trigger that the
        // component already has.
        if (values.TriggerVolumeName != "") grade.Trigger = Scene.FindAny(values.TriggerVolumeName);
    }

    static Texture? Picture(string name) => Assets.Get<Texture>(name);
}
