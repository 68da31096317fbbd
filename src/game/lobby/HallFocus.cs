using System.Numerics;

namespace Game;

// The lobby's hall goes out of focus while a window lies before it.
[Needs(typeof(LensEffect))]
public sealed class HallFocus : Component
{
    const float Seconds = .2f, Shallow = 1;

    LensEffect lens;
    (Vector3 Point, float Depth, float Blur) usual;
    float away;

    protected override void Created()
    {
        lens = Object.Get<LensEffect>()!;
        usual = (lens.FocusPoint, lens.FocalLengthMultiplier, lens.BlurSize);
    }

    protected override void Tick()
    {
        float goal = Curtain.IsBeforeHall ? 1 : 0, step = Clock.RealDelta / Seconds;
        if (away == goal) return;
        away = MathF.Min(MathF.Max(goal, away - step), away + step);
        // Sharp is only what touches the lens.
        (lens.FocusPoint, lens.FocalLengthMultiplier, lens.BlurSize) = away == 0 ? usual : (Object.Position, Shallow, away);
    }
}
