using System;
using System.Numerics;

namespace Art;

// Whom one looks at for long blinks, and now and then looks at something else.
public sealed partial class Soldier
{
    const float BlinkEvery = 3.7f, Shut = .09f, Lids = .035f;       // seconds; so long they go down, and up again
    const float GlanceEvery = 11, GlanceLong = 1.7f, Turning = .35f;

    float steppedUp;

    /// Since he stands there. Where several stand side by side, each has his own time.
    float Lived => Clock.Now - steppedUp + MathF.Abs(Object.Position.X * 5.3f % 1);

    /// From where his shut lids wait to before his eyes.
    Matrix4x4 Blink()
    {
        float since = Lived % BlinkEvery - BlinkEvery * (.5f + .3f * MathF.Sin(MathF.Floor(Lived / BlinkEvery) * 2.4f));
        if (since is < 0 or > Shut + 2 * Lids) return Matrix4x4.Identity;
        bool half = since is < Lids or > Shut + Lids;
        return Matrix4x4.CreateTranslation(0, half ? SoldierShape.HalfShut : 0, SoldierShape.LidsBehind);
    }

    /// How far he turns from whom he looks at, in radians.
    Vector2 Aside()
    {
        float time = Lived % GlanceEvery - (GlanceEvery - GlanceLong);
        if (time < 0) return default;
        float turned = Smoothing.Step(0, Turning, time) * Smoothing.Step(GlanceLong, GlanceLong - Turning, time);
        return new Vector2((int)(Lived / GlanceEvery) % 2 == 0 ? .34f : -.26f, .05f) * turned;
    }
}
