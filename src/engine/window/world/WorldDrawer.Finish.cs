using System;
using System.Numerics;
using Raylib_cs;

namespace Engine;

/// The last step of a camera's picture, with the effects that its object carries.
sealed partial class WorldDrawer
{
    uint white;

    void Finish(Camera camera, CameraTargets from, GpuTarget? into, (int X, int Y, int Width, int Height) place, Atmosphere? air)
    {
        var home = camera.Object;
        var lens = On(home.Get<LensEffect>());
        var grade = On(home.Get<ColorGrade>());
        var grey = On(home.Get<GreyView>());
        var motion = On(home.Get<MotionBlur>());
        if (grade != null && grade.LookUp == null) grade = null;
        bool cutOut = into != null && camera.Backdrop == Backdrop.Color && camera.Color.A < 1;
        if (white == 0) white = Rlgl.GetTextureIdDefault();

        var parts = (grade != null ? FinishPart.LookUp : 0) | (motion != null ? FinishPart.Motion : 0) | (cutOut ? FinishPart.CutOut : 0);
        if (from.Glows) parts |= FinishPart.Bloom;
        if (lens != null) parts |= PartsOf(lens);
        var program = programs.FinishWith(parts);
        if ((parts & FinishPart.Focus) != 0) Soften(from);
        bool twoSteps = motion != null || from.Scene.Width < place.Width;      // a small picture is finished first, then enlarged
        if (twoSteps)
        {
            from.Last ??= new(from.Scene.Width, from.Scene.Height, true, false);
            from.Now ??= new(from.Scene.Width, from.Scene.Height, true, false);
            from.Now.Begin();
        }
        else Begin(into, place);
        program.Use();
        program.Set("depth", 0f);
        program.Set("sceneTexel", new Vector2(1f / from.Scene.Width, 1f / from.Scene.Height));
        program.Set("planes", new Vector2(camera.Near, camera.Far));
        program.Set("bloomStrength", air == null ? .6f : air.Glow);
        program.Set("colorStrength", grey == null ? 1.15f : 1.15f * (1 - grey.Strength));
        program.Set("darkTint", air == null ? Vector3.One : Tint(air.DarkTint));
        program.Set("brightTint", air == null ? Vector3.One : Tint(air.BrightTint));
        program.SetTexture("scene", 0, from.Scene.Color);
        program.SetTexture("glow", 1, from.GlowB.Color);
        program.SetTexture("sceneDepth", 2, from.Scene.Depth);
        if (lens != null) SetLens(program, lens, camera, from);
        if (grade != null) SetGrade(program, grade);
        if (motion != null)
        {
            program.Set("kept", from.LastIsThere ? motion.Strength : 0);
            program.SetTexture("previous", 4, from.Last!.Color);
        }
        Rlgl.EnableVertexArray(nothing);
        Rlgl.DrawVertexArray(0, 3);
        from.LastIsThere = motion != null;
        if (!twoSteps) return;
        (from.Last, from.Now) = (from.Now, from.Last);
        Begin(into, place);
        programs.Copy.Use();
        programs.Copy.Set("depth", 0f);
        programs.Copy.SetTexture("scene", 0, from.Last!.Color);
        Rlgl.DrawVertexArray(0, 3);
    }

    static FinishPart PartsOf(LensEffect lens) => FinishPart.Lens
        | (lens.DepthOfField ? FinishPart.Focus : 0)
        | (lens.ChromaticAberration || lens.LensCurvature || lens.FilmGrain > 0
            || lens.LensDirt > 0 && lens.LensDirtTexture != null ? FinishPart.Faults : 0)
        | (lens.ColorEffects ? FinishPart.Tones : 0);

    static T? On<T>(T? effect) where T : Component => effect != null && effect.Enabled ? effect : null;

    static void Begin(GpuTarget? into, (int X, int Y, int Width, int Height) place)
    {
        if (into != null) into.Begin(); else Rlgl.DisableFramebuffer();
        Rlgl.Viewport(place.X, place.Y, place.Width, place.Height);
    }

    /// A blurred copy of the picture at a quarter of its size.
    void Soften(CameraTargets from)
    {
        from.SoftA ??= new(from.Scene.Width / 4, from.Scene.Height / 4, true, false);
        from.SoftB ??= new(from.Scene.Width / 4, from.Scene.Height / 4, true, false);
        Rlgl.EnableVertexArray(nothing);
        uint picture = from.Scene.Color;
        foreach (var to in (ReadOnlySpan<GpuTarget>)[from.SoftA, from.SoftB])
        {
            to.Begin();
            programs.Blur.Use();
            programs.Blur.Set("depth", 0f);
            programs.Blur.Set("texel", new Vector2(1f / to.Width, 1f / to.Height));
            programs.Blur.SetTexture("scene", 0, picture);
            Rlgl.DrawVertexArray(0, 3);
            picture = to.Color;
        }
    }

    void SetLens(GpuProgram program, LensEffect lens, Camera camera, CameraTargets from)
    {
        var view = camera.Aimed;
        float focus = lens.AutoFocus ? -1 : MathF.Max(Vector3.Dot(lens.FocusPoint - view.Eye, view.Forward), .3f);
        float blur = !lens.DepthOfField ? 0 : lens.BlurSize * (lens.DoubleIntensityBlur ? 2 : 1);
        if (lens.DepthOfField) program.SetTexture("soft", 3, from.SoftB!.Color);
        program.SetTexture("dirt", 5, lens.LensDirtTexture == null ? white : TextureCard.Ready(lens.LensDirtTexture));
        var glow = new Vector3(lens.BloomTint.R, lens.BloomTint.G, lens.BloomTint.B) * (lens.Bloom ? lens.BloomIntensity : 0);
        program.Set("glowTint", new Vector4(glow, lens.BloomThreshold));
        program.Set("focus", new Vector4(focus, lens.FocalLengthMultiplier * 4 / MathF.Max(lens.DepthCompression, .1f),
            blur, lens.LensDirtTexture == null ? 0 : lens.LensDirt));
        program.Set("faults", new Vector4(lens.ChromaticAberration ? lens.ChromaticAberrationOffset * .02f : 0,
            lens.LensCurvature ? (lens.LensCurvaturePower - 1) * .4f : 0, lens.FilmGrain, lens.Vignetting));
        program.Set("closeTint", Strength(lens.CloseTint, lens.CloseTintStrength));
        program.Set("farTint", Strength(lens.FarTint, lens.FarTintStrength));
        program.Set("fogTint", Strength(lens.FogTint, lens.Fog));
        program.Set("tones", new Vector4(lens.DesaturateDarks, lens.DesaturateFar, lens.SCurve, Clock.Frame % 64 * lens.FilmGrainScale));
    }

    static Vector4 Strength(Color color, float strength) => new(color.R, color.G, color.B, strength);

    void SetGrade(GpuProgram program, ColorGrade grade)
    {
        var second = grade.LookUpBlend == null ? grade.LookUp! : grade.LookUpBlend;
        program.SetTexture("lookUp", 6, TextureCard.Ready(grade.LookUp));
        program.SetTexture("lookUpBlend", 7, TextureCard.Ready(second));
        program.SetTexture("mask", 8, grade.Mask == null ? white : TextureCard.Ready(grade.Mask));
        program.Set("grade",
            new Vector4(grade.Exposure, grade.LookUpBlend == null ? 0 : grade.BlendAmount, grade.LookUp!.Height, second.Height));
        Span<Vector4> shares = [Vector4.One, Vector4.One];
        if (grade.DepthMask)
            for (int i = 0; i < 8; i++) shares[i / 4][i % 4] = grade.DepthMaskCurve.At(i / 7f);
        program.Set("depthMask", shares);
    }
}
