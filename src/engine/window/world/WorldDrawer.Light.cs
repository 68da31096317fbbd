using System;
using System.Numerics;

namespace Engine;

/// The light on solid things: sun, haze, and of the lamps that come and go (muzzles, blasts, floodlights) the few that matter most.
sealed partial class WorldDrawer
{
    const int MostLamps = LitPrograms.MostLamps, GrainSlot = 0;

    readonly Lamp[] lampsHere = new Lamp[MostLamps];
    readonly float[] lampShares = new float[MostLamps];
    readonly Vector4[] lamps = new Vector4[MostLamps * 2];
    int lampCount;

    /// How much brighter the sky is towards the sun than on the whole.
    const float SunnySide = .3f;

    /// Chooses the lamps that light most of what this camera sees: the player's own muzzle before one at the end of the street.
    void ChooseLamps(in CameraView view)
    {
        lampCount = 0;
        foreach (var lamp in Drawables.Lamps)
        {
            var at = lamp.Object.Position;
            if (lamp.Intensity <= 0 || lamp.Range <= 0 || !view.Sees(new Bounds(at, at).Grow(lamp.Range))) continue;
            float share = lamp.Intensity * lamp.Range / (lamp.Range + Vector3.Distance(at, view.Eye));
            int place = lampCount;
            for (; place > 0 && lampShares[place - 1] < share; place--)
                if (place < MostLamps) (lampsHere[place], lampShares[place]) = (lampsHere[place - 1], lampShares[place - 1]);
            if (place == MostLamps) continue;
            (lampsHere[place], lampShares[place]) = (lamp, share);
            lampCount = Math.Min(lampCount + 1, MostLamps);
        }
        Array.Clear(lamps);
        for (int i = 0; i < lampCount; i++)
        {
            var lamp = lampsHere[i];
            lamps[i * 2] = new(lamp.Object.Position - view.Eye, (lamp.Dyes ? -1 : 1) / lamp.Range);
            lamps[i * 2 + 1] = new(Daylight.Linear(lamp.Color) * lamp.Brightness, lamp.Dazzles * lamp.Intensity);
        }
    }

    bool LampReaches(in Bounds box) => LampsAt(box, out _) > 0;

    /// How many reach into a box, and the one that matters most there.
    int LampsAt(in Bounds box, out int first)
    {
        first = 0;
        int count = 0;
        for (int i = lampCount - 1; i >= 0; i--)
        {
            if (box.Distance(lampsHere[i].Object.Position) >= lampsHere[i].Range) continue;
            first = i;
            count++;
        }
        return count;
    }

    /// Goes on with the program in use if it suits what lies in the box.
    GpuProgram UseLit(LitPrograms lit, in Bounds box, GpuProgram? inUse, in CameraView view, Atmosphere? air)
    {
        int count = LampsAt(box, out int first);
        var program = lit.For(count);
        if (program != inUse) UseLit(program, view, air);
        if (count == 1) program.Set("lamps", lamps.AsSpan(first * 2, 2));
        return program;
    }

    /// Everything that all solid things are lit by.
    void UseLit(GpuProgram program, in CameraView view, Atmosphere? air)
    {
        program.Use();
        program.Set("viewProjection", view.Clip);
        program.Set("sunProjection", Matrix4x4.CreateTranslation(view.Eye) * sunUnit);
        program.Set("eye", view.Eye);
        program.Set("toSun", day.ToSun);
        program.Set("sun", day.Sun);
        program.Set("sunSide", day.Sun * (SunnySide / MathF.Max(day.Sun.Y, .01f)));
        SetAir(program, air);
        program.Set("groundArea", groundArea + new Vector4(0, 0, view.Eye.X * groundArea.X, view.Eye.Z * groundArea.Y));
        program.Set("lamps", lamps);
        program.SetSlot("grains", GrainSlot);
        program.SetTexture("groundMap", 1, groundLight);
        program.SetTexture("sunMap", 2, sunMap.Color);
        program.SetTexture("brushwork", 3, brushwork);
        program.Set("wornTo", ShinesTo(view));
    }

    /// From above, and from whichever side of the picture the sun is on.
    Vector3 RimFrom(in CameraView view)
    {
        var right = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, view.Forward) + new Vector3(1e-5f, 0, 0));
        return Vector3.Normalize(Vector3.UnitY + right * Math.Clamp(Vector3.Dot(right, day.ToSun) * 4, -1, 1));
    }

    /// Metres from where the scenery begins to grow quiet to where it is half as quiet as it gets.
    const float Quietening = 8;

    static void SetAir(GpuProgram program, Atmosphere? air)
    {
        var haze = air == null ? Vector3.One : Daylight.Linear(air.Haze);
        program.Set("quiet", new Vector4(haze / Daylight.Brightness(haze), air == null ? 0 : air.Quiet));
        program.Set("quietFrom", new Vector3(air == null ? 0 : air.QuietFrom, 1 / Quietening, air == null ? 0 : air.QuietLight));
        program.Set("fog", air == null ? plainHaze : Daylight.Linear(air.Haze));
        program.Set("fogSun", air == null ? plainHazeToSun : Daylight.Linear(air.HazeToSun));
        program.Set("fogShape", air == null || !air.Hazy ? Vector3.Zero : new(air.HazeDensity, air.HazeFall, air.HazeFrom));
        program.Set("exposure", air == null ? 1 : air.Exposure);
    }
}
