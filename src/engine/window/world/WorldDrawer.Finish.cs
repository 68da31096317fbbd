/*
 * Turns a camera's drawn scene into its final picture. DrawGlow draws glow and sunbeams from the
 * scene's colour, depth and the sun map and leaves them blurred in GlowB, which Finish reads, so
 * it has to run first for the glow to belong to the same picture. Finish gathers the enabled
 * effects into FinishPart flags, takes the program for that set and covers the target with it,
 * either directly or through an intermediate picture that Copy then places. The Set methods fill
 * that program, and each texture has a unit of its own from 0 to 9, so that they can all be bound
 * together.
 */
using System;
using System.Numerics;
using Raylib_cs;

namespace Engine;

/// The last steps of a camera's picture: its glow, and the effects that its object carries.
sealed partial class WorldDrawer
{
    /// The scene's last channel says how much of the air that the sun can light lies before each pixel, up to this; above it, how it glows.
    public const byte AllAir = 32;

    /// How much stronger colours get than the light makes them.
    public const float Vividness = 1.2f, Contrast = .9f, DarkensBelow = .42f;       // see contrast.glsl

    static uint White => Rlgl.GetTextureIdDefault();

    /// What glows, and the sun's beams, at an eighth of the size; then blurred.
    void DrawGlow(CameraTargets to, in CameraView view, Atmosphere? air)
    {
        to.GlowA.Begin();
        var glow = programs.Glow;
        glow.Use();
        glow.Set("unproject", view.FromClip);
        glow.Set("sunProjection", sunUnit);
        glow.Set("eye", view.Eye);
        glow.Set("toSun", day.ToSun);
        // Without hazy air the strength is 0, so no beams are added.
        glow.Set("shafts", air == null || !air.Hazy ? 0 : air.Beams);
        glow.Set("texel", to.Scene.Texel);
        glow.SetTexture("scene", 0, to.Scene.Color);
        glow.SetTexture("sceneDepth", 1, to.Scene.Depth);
        glow.SetTexture("sunMap", 2, sunMap.Color);
        Cover(glow);
        Blur(to.GlowA, to.GlowB);
    }

    /// Over a few pixels of the target.
    void Blur(GpuTarget from, GpuTarget to)
    {
        // `from` and `to` must differ, since a target can't be read while it is drawn to. The step
        // is a pixel of `to`: from the scene to a quarter of its size, that spans four scene
        // pixels.
        to.Begin();
        programs.Blur.Use();
        programs.Blur.Set("texel", to.Texel);
        programs.Blur.SetTexture("scene", 0, from.Color);
        Cover(programs.Blur);
    }

    /// <summary>
    /// When `into` is null the picture goes to the window.
    /// </summary>
    void Finish(Camera camera, CameraTargets from, GpuTarget? into, Atmosphere? air)
    {
        var lens = Effect<LensEffect>(camera);
        var motion = Effect<MotionBlur>(camera);
        var grade = Effect<ColorGrade>(camera);
        // SetGrade relies on this: past here a grade has its LookUp.
        if (grade != null && grade.LookUp == null) grade = null;
        bool cutOut = into != null && camera.Backdrop == Backdrop.Color && camera.Color.A < 1;
        var parts = (lens != null ? PartsOf(lens) : 0)
            | (grade != null ? FinishPart.LookUp : 0)
            | (motion != null ? FinishPart.Motion : 0)
            | (cutOut ? FinishPart.CutOut : 0)
            | (from.Glows ? FinishPart.Bloom : 0)
            | (from.InParts ? FinishPart.Smooth : 0)
            | (camera.HasEyepiece ? FinishPart.Scope : 0);
        // True once, at the first picture for the window. The blurred copy is then made even if no
        // part asks for it, because the scope's program is about to be drawn with.
        bool warmsScope = !programs.WarmForScope && into == null;
        if (warmsScope || (parts & (FinishPart.Focus | FinishPart.Scope)) != 0) Soften(from);

        var place = Place(camera);
        // Motion blur needs the finished picture kept for the next one, and a scene of another
        // width has to be scaled, so both go through an intermediate target.
        bool twoSteps = motion != null || from.Scene.Width != place.Width;      // its edges are smoothed by its own pixels, not by the window's
        if (twoSteps) from.BeginFinished();
        else Begin(into, place);
        // The filter belongs to the scene's texture, so it is changed only after Soften has read
        // it, and goes back to linear once the scope and spared passes have read it too.
        bool unfiltered = Quality.Level < 3 && (parts & FinishPart.Faults) == 0;        // see finish.frag
        if (unfiltered) GpuPicture.Filter(from.Scene.Color, Rlgl.TEXTURE_FILTER_NEAREST, Rlgl.TEXTURE_FILTER_NEAREST);
        Cover(Program(parts));
        if (warmsScope) WarmScope();
        // Get and not Effect: a GreyView that is switched off must still reach FinishSpared, which
        // warms its program. In two steps the box is the whole intermediate picture, as the place
        // in the window counts only for Copy.
        if (camera.Object.Get<GreyView>() is var grey && grey != null) FinishSpared(grey, twoSteps ? new(0, 0, from.Scene.Width, from.Scene.Height) : place);
        if (unfiltered) GpuPicture.Filter(from.Scene.Color, Rlgl.TEXTURE_FILTER_LINEAR, Rlgl.TEXTURE_FILTER_LINEAR);
        // Set after SetMotion has read it, so the first picture with motion blur after one without
        // mixes in nothing old.
        from.LastIsThere = motion != null;
        if (twoSteps) Copy(from.EndFinished(), into, place);

        GpuProgram Program(FinishPart with)
        {
            // Values are set anew for each program, as uniforms belong to the program and not to
            // the picture.
            var program = programs.FinishWith(with);
            program.Use();
            SetScene(program, camera, from, air);
            if (lens != null) SetLens(program, lens, camera, from);
            if (grade != null) SetGrade(program, grade);
            if (motion != null) SetMotion(program, motion, from);
            return program;
        }

        // Nobody's first look through a scope waits for the driver.
        void WarmScope()
        {
            programs.WarmForScope = true;
            var program = Program(parts | FinishPart.Scope);
            Rlgl.EnableScissorTest();
            (twoSteps ? new PixelBox(0, 0, 1, 1) : new(place.X, place.Y, 1, 1)).DrawOnlyHere();
            Cover(program);
            Rlgl.DisableScissorTest();
        }

        // Only where he is: to look for him in the whole picture took longer than all the rest of this step.
        void FinishSpared(GreyView grey, PixelBox picture)
        {
            // Null if the effect is off, nobody is spared, or he is not beyond the near plane.
            // Once warmed, there is then nothing to draw.
            var spared = PlaceOfSpared(camera, grey);
            if (spared == null && programs.WarmForSpared) return;
            // The first picture that may ever turn grey draws a pixel of it, too: so nobody's death waits for the driver.
            var box = spared is { } at ? BoxOf(at, picture) : new(picture.X, picture.Y, 1, 1);
            programs.WarmForSpared = true;
            // Cut can leave nothing when he is outside the picture.
            if (box.Width <= 0 || box.Height <= 0) return;
            var program = Program(parts | FinishPart.Spared);
            // One and not zero, because SetSpared divides by the half sizes.
            SetSpared(program, camera, grey, spared ?? Vector4.One, from);
            Rlgl.EnableScissorTest();
            box.DrawOnlyHere();
            Cover(program);
            Rlgl.DisableScissorTest();
        }
    }

    /// <summary>
    /// With X .5, Z .125 and a picture 800 wide, left is 300 and the width 200 + 2. The two pixels
    /// make up for the fractions that the casts drop from start and size.
    /// </summary>
    static PixelBox BoxOf(Vector4 spared, in PixelBox picture)
    {
        int left = (int)((spared.X - spared.Z) * picture.Width), low = (int)((spared.Y - spared.W) * picture.Height);
        return new PixelBox(picture.X + left, picture.Y + low, (int)(spared.Z * 2 * picture.Width) + 2, (int)(spared.W * 2 * picture.Height) + 2).Cut(picture);
    }

    void Copy(GpuTarget from, GpuTarget? into, PixelBox place)
    {
        Begin(into, place);
        programs.Copy.Use();
        programs.Copy.SetTexture("scene", 0, from.Color);
        Cover(programs.Copy);
    }

    /// <summary>
    /// Dirt counts only with both a strength and a texture. Faults also keeps Finish from reading
    /// the scene unfiltered.
    /// </summary>
    static FinishPart PartsOf(LensEffect lens) => FinishPart.Lens
        | (lens.DepthOfField ? FinishPart.Focus : 0)
        | (lens.ChromaticAberration || lens.LensCurvature || lens.FilmGrain > 0
            || lens.LensDirt > 0 && lens.LensDirtTexture != null ? FinishPart.Faults : 0)
        | (lens.ColorEffects ? FinishPart.Tones : 0);

    /// None unless it is switched on.
    static T? Effect<T>(Camera camera) where T : Component =>
        camera.Object.Get<T>() is var effect && effect != null && effect.Enabled ? effect : null;

    static void Begin(GpuTarget? into, PixelBox place)
    {
        if (into != null) into.Begin();
        else Rlgl.DisableFramebuffer();
        place.DrawHere();
    }

    /// A blurred copy of the picture at a quarter of its size.
    void Soften(CameraTargets from)
    {
        // Made at first need and then kept. The result ends in SoftB, the one SetScene binds.
        from.SoftA ??= GpuTarget.OfColour(from.Scene.Width / 4, from.Scene.Height / 4);
        from.SoftB ??= GpuTarget.OfColour(from.Scene.Width / 4, from.Scene.Height / 4);
        Blur(from.Scene, from.SoftA);
        Blur(from.SoftA, from.SoftB);
    }

    void SetScene(GpuProgram program, Camera camera, CameraTargets from, Atmosphere? air)
    {
        var grey = Effect<GreyView>(camera);
        program.Set("sceneTexel", from.Scene.Texel);
        program.Set("planes", new Vector2(camera.Near, camera.Far));
        program.Set("bloomStrength", air == null ? .6f : air.Glow);
        // Grey at strength .5 halves the vividness to .6; at 1 no colour is left.
        program.Set("colorStrength", grey == null ? Vividness : Vividness * (1 - grey.Strength));
        program.Set("sunbeam", day.Sun / 2);
        // One equals what Tint gives for a channel of 128/255.
        program.Set("darkTint", air == null ? Vector3.One : Tint(air.DarkTint));
        program.Set("brightTint", air == null ? Vector3.One : Tint(air.BrightTint));
        program.SetTexture("scene", 0, from.Scene.Color);
        program.SetTexture("glow", 1, from.GlowB.Color);
        program.SetTexture("sceneDepth", 2, from.Scene.Depth);
        if (from.SoftB != null) program.SetTexture("soft", 3, from.SoftB.Color);
    }

    /// Middle grey changes nothing.
    static Vector3 Tint(Color color) => new Vector3(color.R, color.G, color.B) * (255 / 128f);

    static void SetMotion(GpuProgram program, MotionBlur motion, CameraTargets from)
    {
        // Strength is what stays after one frame at FramesASecond. A frame twice as long squares
        // it, .5 becoming .25; shorter frames still count as one.
        float kept = MathF.Pow(motion.Strength, MathF.Max(1, Clock.RealDelta * MotionBlur.FramesASecond));
        program.Set("kept", from.LastIsThere ? kept : 0);
        program.SetTexture("previous", 4, from.Last!.Color);
    }

    /// Whoever has a silhouette there keeps his colours: all round him is grey. The place of his middle and his half size, as shares of the picture.
    static Vector4? PlaceOfSpared(Camera camera, GreyView grey)
    {
        const float HalfHigh = 1.6f, HalfWide = 1.5f;       // metres: it leaves out the other silhouettes
        // A point behind the eye would be projected to a misleading place, so it is refused before
        // WorldToViewport.
        if (!grey.Enabled || grey.Spared is not { } middle || AwayOf(middle, camera) <= camera.Near) return null;
        var at = camera.WorldToViewport(middle);
        // The half sizes come from projecting a second point beside the middle, so they shrink
        // with distance.
        float high = camera.WorldToViewport(middle + camera.Object.Up * HalfHigh).Y - at.Y;
        float wide = camera.WorldToViewport(middle + camera.Object.Right * HalfWide).X - at.X;
        return new(at.X, at.Y, wide, high);
    }

    /// <summary>
    /// Measured along the view direction, not straight to the point; negative behind the eye.
    /// </summary>
    static float AwayOf(Vector3 middle, Camera camera) => Vector3.Dot(middle - camera.Aimed.Eye, camera.Aimed.Forward);

    static void SetSpared(GpuProgram program, Camera camera, GreyView grey, Vector4 place, CameraTargets from)
    {
        program.SetTexture("sparedShape", 9, from.Mask.Color);
        program.Set("colorOfSpared", Vividness);
        // Inverted half sizes: an offset from the middle times these is 1 at the box's edge.
        program.Set("spared", place with { Z = 1 / place.Z, W = 1 / place.W });
        program.Set("sparedAway", grey.Spared is { } middle ? AwayOf(middle, camera) : 0);
    }

    static void SetLens(GpuProgram program, LensEffect lens, Camera camera, CameraTargets from)
    {
        var view = camera.Aimed;
        // -1 marks automatic focus. A chosen distance is at least .3, even for a point behind the
        // eye, so the two can't be confused.
        float focus = lens.AutoFocus ? -1 : MathF.Max(Vector3.Dot(lens.FocusPoint - view.Eye, view.Forward), .3f);
        float blur = !lens.DepthOfField ? 0 : lens.BlurSize * (lens.DoubleIntensityBlur ? 2 : 1);
        program.SetTexture("dirt", 5, lens.LensDirtTexture == null ? White : TextureCard.Ready(lens.LensDirtTexture));
        var glow = new Vector3(lens.BloomTint.R, lens.BloomTint.G, lens.BloomTint.B) * (lens.Bloom ? lens.BloomIntensity : 0);
        program.Set("addedGlow", new Vector4(glow, lens.BloomThreshold));
        // The lower bound avoids dividing by zero: a compression of 0 counts as .1.
        float focalLength = lens.FocalLengthMultiplier * 4 / MathF.Max(lens.DepthCompression, .1f);
        program.Set("focus", new Vector4(focus, focalLength, blur, lens.LensDirtTexture == null ? 0 : lens.LensDirt));
        float drift = lens.ChromaticAberration ? lens.ChromaticAberrationOffset * .02f : 0;
        // A power of 1 bends nothing; 1.5 gives .2.
        float curvature = lens.LensCurvature ? (lens.LensCurvaturePower - 1) * .4f : 0;
        program.Set("faults", new Vector3(drift, curvature, lens.FilmGrain));
        program.Set("vignette", lens.Vignetting);
        program.Set("closeTint", Strength(lens.CloseTint, lens.CloseTintStrength));
        program.Set("farTint", Strength(lens.FarTint, lens.FarTintStrength));
        program.Set("fogTint", Strength(lens.FogTint, lens.Fog));
        // The frame count wraps at 64 before it is scaled, which keeps the number small enough for
        // a float's precision.
        program.Set("tones", new Vector4(lens.DesaturateDarks, lens.DesaturateFar, lens.SCurve, Clock.Frame % 64 * lens.FilmGrainScale));
    }

    static Vector4 Strength(Color color, float strength) => new(color.R, color.G, color.B, strength);

    static void SetGrade(GpuProgram program, ColorGrade grade)
    {
        // With no second table the first is bound twice and the blend is 0.
        var second = grade.LookUpBlend == null ? grade.LookUp! : grade.LookUpBlend;
        program.SetTexture("lookUp", 6, TextureCard.Ready(grade.LookUp));
        program.SetTexture("lookUpBlend", 7, TextureCard.Ready(second));
        program.SetTexture("mask", 8, grade.Mask == null ? White : TextureCard.Ready(grade.Mask));
        float blend = grade.LookUpBlend == null ? 0 : grade.BlendAmount;
        program.Set("grade", new Vector4(grade.Exposure, blend, grade.LookUp!.Height, second.Height));
        Span<Vector4> shares = [Vector4.One, Vector4.One];
        // Eight samples of the curve, from 0 to 1, packed into two vectors: i = 5 is the curve at
        // 5/7, in the second vector's Y. Without the mask every share stays 1.
        if (grade.DepthMask)
            for (int i = 0; i < 8; i++) shares[i / 4][i % 4] = grade.DepthMaskCurve.At(i / 7f);
        program.Set("depthMask", shares);
    }
}
