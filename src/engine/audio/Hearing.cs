using System;
using System.Numerics;

namespace Engine;

/// How a sound reaches the ears.
struct Hearing(float volume, float pitch)
{
    const float SpeedOfSound = 340;

    public float Left = volume, Right = volume, Pitch = pitch;
    public float Dullness;      // 0 clear, towards 1 robbed of its high tones

    public readonly float Loudness => MathF.Max(Left, Right);

    /// Lets the way between source and ears have its effect.
    public void Place(Sound source, Vector3 ears, Vector3 right, Vector3 forward, Vector3 speed)
    {
        var place = source.Object.Position;
        var way = place - ears;
        float distance = way.Length(), near = MathF.Max(source.MinDistance, 0.01f), far = MathF.Max(source.MaxDistance, near);
        float fade = source.RollOff == RollOff.Logarithmic ? near / Math.Clamp(distance, near, far)
            : far > near ? 1 - Math.Clamp((distance - near) / (far - near), 0, 1) : distance <= near ? 1 : 0;
        var direction = distance > 0.001f ? way / distance : forward;

        float side = 0.85f * Vector3.Dot(direction, right) * MathF.Min(1, distance); // a source within the head has no side
        Left *= fade * MathF.Sqrt(1 - side);
        Right *= fade * MathF.Sqrt(1 + side);
        float behind = MathF.Max(0, -Vector3.Dot(direction, forward)) * MathF.Min(1, distance);
        Dullness = 1 - (1 - 0.3f * behind) / (1 + distance / 120);

        var own = source.Velocity.Measure(place, source.VelocityInSteps ? Clock.StepNow : Clock.RealNow);
        float apart = Vector3.Dot(own - speed, direction);
        Pitch *= SpeedOfSound / (SpeedOfSound + Math.Clamp(apart, -100, 100));
    }
}
