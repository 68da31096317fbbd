using System;
using System.Numerics;

namespace Engine;

/// The sky stands still, so it is painted once; each frame only looks at the picture.
sealed partial class WorldDrawer
{
    readonly record struct SkyLook(Vector3 ToSun, Vector3 Sun, Vector3 Top, Vector3 Low, Vector3 Haze, Vector3 HazeToSun, float Exposure, float Heaped, float Icy);

    const int SkyPixels = 1024;

    GpuTarget? skyPicture;
    SkyLook paintedSky;

    /// How strongly lightning lights the sky just now.
    static float Lightning
    {
        get
        {
            float strongest = 0;
            foreach (var picture in Drawables.Pictures)
                if (picture.InSky) strongest = MathF.Max(strongest, picture.Opacity);
            return strongest;
        }
    }

    SkyLook SkyOf(Atmosphere? air)
    {
        if (air == null) return new(day.ToSun, day.Sun, new(.1f, .3f, .6f), new(.5f, .65f, .75f), plainHaze, plainHazeToSun, 1, 0, 0);
        var tint = air.SkyMaterial == null ? Vector3.One : Daylight.Linear(air.SkyMaterial.Color);
        return new(day.ToSun, day.Sun, tint * Daylight.Linear(air.SkyTop), tint * Daylight.Linear(air.SkyLow),
            Daylight.Linear(air.Haze), Daylight.Linear(air.HazeToSun), air.Exposure, air.HeapedClouds, air.Snows ? 1 : 0);
    }

    void PaintSky(Atmosphere? air)
    {
        var sky = SkyOf(air);
        if (skyPicture != null && sky == paintedSky) return;
        paintedSky = sky;
        skyPicture ??= GpuTarget.OfColour(SkyPixels, SkyPixels);
        GpuCalls.Finish();
        skyPicture.Begin();
        var program = programs.Sky;
        program.Use();
        program.Set("toSun", sky.ToSun);
        program.Set("sun", sky.Sun);
        program.Set("skyTop", sky.Top);
        program.Set("skyLow", sky.Low);
        program.Set("fog", sky.Haze);
        program.Set("fogSun", sky.HazeToSun);
        program.Set("exposure", sky.Exposure);
        program.Set("heaped", sky.Heaped);
        program.Set("icy", sky.Icy);
        Cover(program);
    }

    void DrawSky(in CameraView view)
    {
        var program = programs.Backdrop;
        program.Use();
        program.Set("unproject", view.FromClip);
        program.Set("eye", view.Eye);
        program.Set("lightning", Lightning);
        program.SetTexture("sky", 0, skyPicture!.Color);
        Cover(program, depth: 1);
    }
}
