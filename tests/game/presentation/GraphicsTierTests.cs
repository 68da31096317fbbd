/*
 * Checks which picture quality a device gets and which camera effects the player's options then
 * let through. The first test feeds a small table to GraphicDeviceInfoManager and reads back the
 * entry it picked for a device's names. The others save a quality or an effects choice in Option,
 * let components react, and look at what is enabled and which values arrived. Device, Quality and
 * Core.Singleton are reached statically, so a test builds its world, client or stage before it
 * touches them.
 */
namespace Game.Tests;

/// What the device can draw, and what the options make of it.
public sealed class GraphicsTierTests
{
    /// <summary>
    /// The first entry has no device key and answers for devices that fit no other. The remaining
    /// keys overlap: "family 530" contains "family 5", which contains "family".
    /// </summary>
    const string Table = """
        [{"id":1,"graphicsDefaultQuality":"0"},
         {"id":2,"graphicsDeviceKey":"family 530","graphicsDefaultQuality":"2","graphicsMaxQuality":"3","graphicsPostEffect":true},
         {"id":3,"graphicsDeviceKey":"family 5","deviceModelKey":"pad","graphicsDefaultQuality":"4","graphicsMaxQuality":"4"},
         {"id":4,"graphicsDeviceKey":"family","deviceModelKey":"x","graphicsDefaultQuality":"3"}]
        """;

    /// <summary>
    /// Case and "(TM)" do not count, so the first row gets entry 2. "Other 530" on a "pad" falls
    /// back to entry 1: a fitting model is worth nothing without a fitting processor.
    /// </summary>
    [Theory]
    [InlineData("Family(TM) 530", "PC", 2, 2)]
    [InlineData("FAMILY 5300", "Big Pad 2", 4, 3)]      // the model decides between entries whose processor fits
    [InlineData("Family 640", "xbook", 3, 0)]           // one letter is no model
    [InlineData("Other 530", "pad", 0, 1)]
    public void A_device_is_found_by_its_names(string processor, string model, int quality, int level)
    {
        using var world = new Engine.Tests.World();
        Device.Current = new PlainDevice { Graphics = processor, Model = model };
        var manager = new GraphicDeviceInfoManager();
        manager.LoadGraphicDeviceInfo(Table);
        manager.SetCurrentGraphicDeviceInfo();
        Assert.Equal((quality, level), ((int)manager.eCurrentGraphicDefaultQuality, manager.GetDefaultGraphicLevel()));
        Device.Current = new PlainDevice();
    }

    [Fact]
    public void Effects_follow_quality_and_choice()
    {
        using var client = new Client().Start();
        var option = Core.Singleton.Get<Option>()!;
        var camera = new SceneObject("Camera");
        var (lens, grade, grey, blur) =
            (camera.Add<LensEffect>(), camera.Add<ColorGrade>(), camera.Add<GreyView>(), camera.Add<MotionBlur>());
        var effects = camera.Add<PostEffectOptionCheck>();
        // Reads the four flags afresh at each call, in a fixed order and with a space after each
        // name, as the expected texts have it.
        string On() => (lens.Enabled ? "lens " : "") + (grade.Enabled ? "grade " : "")
            + (grey.Enabled ? "grey " : "") + (blur.Enabled ? "blur " : "");

        foreach (var (level, shown) in new[] { (2, "lens blur "), (3, "lens grade blur "), (1, "") })
        {
            // Blur goes off first, so that what the last round left on cannot pass for this
            // round's result. At level 1 the request after ApplyOption must leave it off.
            effects.SetOnMotionBlur(false);
            option.SaveGraphicQuality(level);
            option.ApplyOption();
            effects.SetOnMotionBlur(true);
            Assert.Equal((shown, (int)option.GraphicQuality), (On(), Quality.Level));
        }
        // The loop ended at level 1, which shows no lens. Only from a level that has one does its
        // absence below say anything about the saved choice.
        option.SaveGraphicQuality(3);
        option.ApplyOption();
        option.SavePostEffect(false);
        Assert.False(Quality.Effects);
        Assert.DoesNotContain("lens", On());
        effects.SetGrayScaleEffect(.5f);        // the dead see no colours, whatever they chose
        Assert.Contains("grey", On());
        client.Frames(30);
        Assert.DoesNotContain("grey", On());
        option.SavePostEffect(true);
        // The lock overrides the saved choice without erasing it: unlocking brings the lens back
        // with no second save.
        option.LockSetting_PostEffect(true);
        Assert.DoesNotContain("lens", On());
        option.LockSetting_PostEffect(false);
        Assert.Contains("lens", On());
        Assert.True(Quality.Effects);
        Assert.Empty(client.Problems);
    }

    [Theory, InlineData(eGraphicQuality.NormalLow, false), InlineData(eGraphicQuality.Nomal, true)]
    public void Details_are_there_from_their_quality_on(eGraphicQuality quality, bool shown)
    {
        using var client = new Client().Start();
        Core.Singleton.Get<Option>()!.SaveGraphicQuality((int)quality);
        var camera = Placed.Create("""
            <MotionBlur /><GreyView />
            <CameraOptionLOD><OptionLODs><Blur postEffectName="MotionBlur" quality="Nomal" /></OptionLODs></CameraOptionLOD>
            <Object name="Grass"><OptionLOD disableOption="Nomal" /></Object>
            """);
        client.Frames(2);
        // At the named quality itself both details are still there, despite the name
        // disableOption; at NormalLow they are gone. No list names GreyView, so it stays enabled
        // in both cases.
        Assert.Equal((shown, shown, true),
            (camera.Get<MotionBlur>()!.Enabled, camera.Find("Grass")!.Active, camera.Get<GreyView>()!.Enabled));
    }

    [Theory]
    [InlineData(PostEffectType.LensFx, true, true, false), InlineData(PostEffectType.ColorGrading, true, false, true)]
    [InlineData(PostEffectType.Both, true, true, true), InlineData(PostEffectType.Both, false, false, false)]
    public void A_level_gives_the_picture_its_look_if_the_player_wants_effects(PostEffectType kind, bool wanted, bool lensOn, bool graded)
    {
        const int hall = 3;
        using var stage = new ScriptStage("""<Object name="Look"><PostEffectControl /></Object>""");
        var (option, camera) = (Core.Singleton.Get<Option>()!, GameCamera.Current!.Object);
        var (lens, grade) = (camera.Get<LensEffect>()!, camera.Get<ColorGrade>()!);
        // Grading starts switched off, so that finding it on, with the look's exposure of 1.5,
        // shows that the message below brought it.
        var look = GameFactory.Find<ovPostEffectValueList>(hall)!;
        (look.effectType, look.colorGradingValueList.Exposure, grade.Enabled) = (kind, 1.5f, false);
        option.SaveGraphicQuality(3);
        option.SavePostEffect(wanted);
        stage.Send("Look", number: hall);
        stage.Match.Frames(4);
        // Both halves carry the same flag: where no lens is expected, the look's vignetting must
        // not have reached the component either.
        Assert.Equal((lensOn, lensOn), (lens.Enabled, lens.Vignetting == look.lensFxVaueList.Vignetting));
        Assert.Equal((graded, graded), (grade.Enabled, grade.Exposure == 1.5f));
    }

    /// Chooses the quality before anything in its level has started.
    sealed class ChosenQuality : Component
    {
        [Stored] eGraphicQuality quality;

        protected override void Created() => Core.Singleton.Get<Option>()!.SaveGraphicQuality((int)quality);
    }

    [Theory, InlineData(eGraphicQuality.NormalHigh, true), InlineData(eGraphicQuality.Nomal, false)]
    public void A_maps_look_comes_with_play_at_the_high_qualities_and_leaves_the_picture_sharp(eGraphicQuality quality, bool tinted)
    {
        const int desert = 2;
        using var stage = new ScriptStage($"""
            <Object><ChosenQuality quality="{quality}" /></Object>
            <Object use="Script/Look" number="{desert}" />
            """);
        stage.Match.Frames(5);
        var (lens, look) = (GameCamera.Current!.Object.Get<LensEffect>()!, GameFactory.Find<ovPostEffectValueList>(desert)!.lensFxVaueList);
        Assert.Equal((true, false, false), (lens.Enabled, lens.DepthOfField, lens.LensCurvature));
        // At Nomal the lens is on but must not carry the look's far tint, and its film grain must
        // not be above zero.
        Assert.Equal((tinted, tinted, tinted), (lens.ColorEffects, lens.FilmGrain > 0, lens.FarTint == look.FarTint));
    }
}
