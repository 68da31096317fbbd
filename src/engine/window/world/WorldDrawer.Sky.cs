/*
 * Gathers what shapes the sky into one value, paints a square picture from it when that value
 * changes, and lets each sky camera look the picture up. PaintSky asks SkyOf for the value and
 * compares it with paintedSky; DrawSky then reads skyPicture, as puddles do, so PaintSky must have
 * run before either. Lightning stays out of the value and is added in DrawSky, so a flash costs no
 * repainting.
 */
using System;
using System.Numerics;
using Raylib_cs;

namespace Engine;

/// The sky stands still, so it is painted once; each frame only looks at the picture.
sealed partial class WorldDrawer
{
    /// <summary>
    /// Compared as a whole and exactly: the slightest change of exposure repaints. Whatever
    /// PaintSky comes to depend on belongs in here, or the old picture stays.
    /// </summary>
    readonly record struct SkyLook(Vector3 ToSun, Vector3 Sun, Vector3 Top, Vector3 Low, Vector3 Haze, Vector3 HazeToSun, float Exposure,
        float Heaped, float Icy, Skyline? Skyline);

    /// A sky alone is soft. Mountains are to be as sharp as what stands before them.
    const int SkyPixels = 1024, SkylinePixels = 2048;

    GpuTarget? skyPicture;
    SkyLook paintedSky;

    /// How strongly lightning lights the sky just now.
    static float Lightning
    {
        get
        {
            // The strongest flash counts, not the sum: .3 and .7 give .7, and none gives 0.
            float strongest = 0;
            foreach (var picture in Drawables.Pictures)
                if (picture.InSky) strongest = MathF.Max(strongest, picture.Opacity);
            return strongest;
        }
    }

    SkyLook SkyOf(Atmosphere? air)
    {
        if (air == null) return new(day.ToSun, day.Sun, new(.1f, .3f, .6f), new(.5f, .65f, .75f), plainHaze, plainHazeToSun, 1, 0, 0, null);
        var tint = air.SkyMaterial == null ? Vector3.One : Daylight.Linear(air.SkyMaterial.Color);
        // The material tints only top and low, not the haze: a linear tint of .5 turns a top of .6
        // into .3.
        return new(day.ToSun, day.Sun, tint * Daylight.Linear(air.SkyTop), tint * Daylight.Linear(air.SkyLow),
            Daylight.Linear(air.Haze), Daylight.Linear(air.HazeToSun), air.Exposure, air.HeapedClouds, air.Snows ? 1 : 0, PaintedSkyline());
    }

    /// <summary>
    /// Null while the skyline has no picture yet; once it has one, the value differs and the sky is
    /// painted again, at the larger size.
    /// </summary>
    Skyline? PaintedSkyline()
    {
        if (Drawables.Skylines.Count == 0) return null;
        var skyline = Drawables.Skylines[0];
        skyline.Begin(day.ToSun);
        return skyline.Picture != null ? skyline : null;
    }

    void PaintSky(Atmosphere? air)
    {
        var sky = SkyOf(air);
        if (skyPicture != null && sky == paintedSky) return;
        paintedSky = sky;
        int pixels = sky.Skyline != null ? SkylinePixels : SkyPixels;
        // Also true while there is no picture at all, as null differs from any number.
        if (skyPicture?.Width != pixels)
        {
            skyPicture?.Free();
            skyPicture = GpuTarget.OfColour(pixels, pixels);
        }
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
        uint mountains = 0;
        if (sky.Skyline is var skyline && skyline != null)
        {
            mountains = GpuPicture.LoadSmooth(skyline.Picture, Mountains.Width, Mountains.Height, clamp: false);
            program.SetTexture("mountains", 0, mountains);
            program.Set("rock", Daylight.Linear(skyline.Rock));
            program.Set("snow", Daylight.Linear(skyline.Snow));
            program.Set("wood", Daylight.Linear(skyline.Wood));
        }
        // Set either way, because a program keeps its values: an earlier skyline's reach would
        // otherwise remain.
        program.Set("reach", sky.Skyline != null ? Mountains.Reach : 0);
        Cover(program);
        // The mountains are part of the sky's picture by now.
        if (mountains != 0) Rlgl.UnloadTexture(mountains);
    }

    void DrawSky(in CameraView view)
    {
        var program = programs.Backdrop;
        program.Use();
        program.Set("unproject", view.FromClip);
        program.Set("eye", view.Eye);
        program.Set("lightning", Lightning);
        program.SetTexture("sky", 0, skyPicture!.Color);
        // Depth 1 is the far end, so the sky fills only what nothing nearer has taken.
        Cover(program, depth: 1);
    }
}
