using System.Numerics;

namespace Game;

// Tells the animator as "Speed" how fast the body moves, whoever moves it: a skill, a level's script or a path.
[Needs(typeof(Animator))]
public sealed class Speedometer : Component
{
    const float Response = 12, Fastest = 12;        // a warp is no sprint

    Animator animator;
    Vector3 before;
    float speed;

    protected override void Started() => (animator, before) = (Object.Get<Animator>()!, Object.Position);

    protected override void Tick()
    {
        if (Clock.Delta == 0) return;
        float now = Vector3.Distance(Object.Position, before) / Clock.Delta;
        before = Object.Position;
        if (now < Fastest) speed = float.Lerp(speed, now, MathF.Min(1, Clock.Delta * Response));
        animator.SetFloat("Speed", speed);
    }
}
