using System;
using System.Collections.Generic;

namespace Engine;

/// All time that game code reads. Values stand still within a frame; scripted runs decide how fast they go.
public static class Clock
{
    public const float StepDelta = 0.02f;
    const float LongestFrame = 1 / 3f;   // after a stall the game goes on slower instead of leaping

    static double now, realNow, stepNow, levelStart, stepDebt;
    static readonly SortedDictionary<string, float> scales = new(StringComparer.Ordinal);
    static DateTime? scriptedUtc;
    static double scriptedAt;
    static TimeSpan scriptedOffset;
    static readonly bool reset = Statics.OnReset(Reset);

    /// Seconds of game time since the last frame; 0 while paused.
    public static float Delta { get; private set; }

    /// How much of a gap closes in this frame, if so many times what is left of it goes in a second: fast at first, and alike at any frame rate.
    public static float Closing(float rate) => 1 - MathF.Exp(-rate * Delta);

    /// Game time since the start, in seconds.
    public static float Now => (float)now;

    /// Seconds since the last frame, whatever the game's speed.
    public static float RealDelta { get; private set; }

    /// Seconds since the start, whatever the game's speed.
    public static float RealNow => (float)realNow;

    /// The physics clock, a multiple of StepDelta.
    public static float StepNow => (float)stepNow;

    /// How far game time is on its way from the last physics step to the next, 0 to 1.
    internal static float StepShare => (float)Math.Clamp(stepDebt / StepDelta, 0, 1);

    /// Game time since the level was loaded.
    public static float LevelNow => (float)(now - levelStart);

    internal static double ExactNow => now;
    internal static double ExactRealNow => realNow;

    /// Counts the frames, from 1.
    public static long Frame { get; private set; }

    /// The frame rate that the window keeps.
    public static int FrameRate = 60;

    /// The game's speed: the slowest that anybody has asked for.
    public static float Scale { get; private set; } = 1;

    /// Asks for a speed, for a reason of its own; null takes the request back. Pause so wins over slow motion.
    public static void SetScale(string reason, float? scale)
    {
        if (scale is { } s) scales[reason] = s; else scales.Remove(reason);
        Scale = 1;
        foreach (float wanted in scales.Values) Scale = MathF.Min(Scale, wanted);
    }

    /// Takes back whatever anybody has asked for.
    public static void ResetScale()
    {
        scales.Clear();
        Scale = 1;
    }

    /// The device's date and time.
    public static DateTime Utc => scriptedUtc is { } start ? start.AddSeconds(realNow - scriptedAt) : DateTime.UtcNow;
    public static DateTime Local =>
        DateTime.SpecifyKind(scriptedUtc != null ? Utc + scriptedOffset : DateTime.Now, DateTimeKind.Unspecified);

    /// An instant as the device's clock shows it then, with the summer time of that day.
    public static DateTime ToLocal(DateTime utc) => utc + (scriptedUtc != null ? scriptedOffset : TimeZoneInfo.Local.GetUtcOffset(utc));

    public static TimeSpan UtcOffset => scriptedUtc != null ? scriptedOffset : TimeZoneInfo.Local.GetUtcOffset(DateTime.UtcNow);

    /// Sets the device clock, which then goes with the frames; null gives it back to the machine.
    public static void SetDate(DateTime? utc, TimeSpan offset = default)
    {
        scriptedUtc = utc is { } u ? DateTime.SpecifyKind(u, DateTimeKind.Utc) : null;
        (scriptedAt, scriptedOffset) = (realNow, offset);
    }

    internal static void Advance(float real)
    {
        Frame++;
        RealDelta = real;
        realNow += real;
        Delta = MathF.Min(real, LongestFrame) * Scale;
        now += Delta;
        stepDebt += Delta;
    }

    internal static bool TakeStep()
    {
        if (stepDebt < StepDelta - 1e-6) return false;
        stepDebt -= StepDelta;
        stepNow += StepDelta;
        return true;
    }

    internal static void LevelLoaded() => levelStart = now;

    static void Reset()
    {
        now = realNow = stepNow = levelStart = stepDebt = 0;
        Delta = RealDelta = 0;
        Frame = 0;
        FrameRate = 60;
        Scale = 1;
        scales.Clear();
        scriptedUtc = null;
    }
}
