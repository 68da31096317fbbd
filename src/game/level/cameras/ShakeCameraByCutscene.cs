using System.Numerics;

namespace Game;

// Shakes a camera of a cut scene. Each jolt lasts for one picture, so that its timeline is not disturbed.
[Order(Order.Default, late: Order.Default + 1)]
public sealed class ShakeCameraByCutscene : Component
{
    [Stored] public Curve shakeDecrease = Curve.Line(0, 1, 1, 0);
    [Stored] public bool shakePositionType;     // its place, by metres; else its direction, by degrees

    float force, durationTime, currentTime;
    (Vector3 backPosition, Quaternion backRotation)? calmPose;      // while a jolt is in the picture
    Animator? backupAnimator;                   // stands still for the time of a shake
    bool animatorPause;

    public bool IsShaking => currentTime < durationTime;

    public void StartShakeCamera(float force, float durationTime)
    {
        (this.force, this.durationTime, currentTime) = (force, durationTime, 0);
        backupAnimator = Object.Get<Animator>();
        if (backupAnimator == null || !backupAnimator.Enabled) return;
        (backupAnimator.Enabled, animatorPause) = (false, true);
    }

    void ResumeAnimator()
    {
        if (animatorPause && backupAnimator != null) backupAnimator.Enabled = true;
        animatorPause = false;
    }

    protected override void LateTick()
    {
        if (!IsShaking) ResumeAnimator();
        if (!IsShaking || Clock.Delta == 0) return;
        float currentForce = force * shakeDecrease.At(currentTime / durationTime);
        currentTime += Clock.Delta;
        calmPose = (Object.LocalPosition, Object.LocalRotation);
        if (shakePositionType)
        {
            var jolt = Chance.Effects.InDisc() * currentForce;
            Object.Position += Object.Right * jolt.X + Object.Up * jolt.Y;
        }
        else Object.LocalRotation *= Rotations.FromEuler(Jolt(currentForce), Jolt(currentForce), 0);
    }

    static float Jolt(float most) => Chance.Effects.Range(-most, most);

    protected override void Drawn()
    {
        if (calmPose is { } calm) (Object.LocalPosition, Object.LocalRotation) = calm;
        calmPose = null;
    }

    protected override void Deactivated() => Drawn();
}
