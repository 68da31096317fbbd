using System.Numerics;

namespace Game;

// Slides between its place and a hiding place, and may turn back halfway.
public sealed class CustomTweenPos : Component
{
    [Stored] public Vector3 vHomePos, vHidePos;
    [Stored] public float fTime;
    [Stored] public bool bHiding;

    [Handler] public void SetHide(bool set) => bHiding = set;

    protected override void Tick()
    {
        float step = fTime > 0 ? Vector3.Distance(vHomePos, vHidePos) * Clock.Delta / fTime : float.MaxValue;
        Object.LocalPosition = Vectors.Towards(Object.LocalPosition, bHiding ? vHidePos : vHomePos, step);
    }
}
