using System.Numerics;

namespace Game;

// A line at the foot of the picture is read beside my soldier, not across him: to his right, or to his left while he stands in the right half.
[Order(Order.Default, Order.Markers)]
public sealed class BesideHim : Component
{
    const float Beyond = 45, Settles = .25f;            // the middle; seconds: he may only pass
    const float Rate = 16;                              // of the way that is left, a second

    [Stored] float left, right;                         // where the line begins
    [Stored] float end, endForFingers;                  // where it ends at the latest
    [Stored] public float broadest;                     // of words that take its place

    bool isOnLeft;
    float passing, toLeft;                              // the latter from 0 to 1

    protected override void Activated()
    {
        (isOnLeft, passing) = (IsInRightHalf(), 0);
        toLeft = isOnLeft ? 1 : 0;
    }

    protected override void LateTick()
    {
        passing = IsInRightHalf() == isOnLeft ? 0 : passing + Clock.Delta;
        if (passing > Settles) (isOnLeft, passing) = (!isOnLeft, 0);
        toLeft = float.Lerp(toLeft, isOnLeft ? 1 : 0, Clock.Closing(Rate));
        Object.LocalPosition = PlaceFor(Object.Get<Widget>()!.Size);
    }

    // With its foot where the line's own is.
    public Vector3 PlaceFor(Vector2 size)
    {
        float last = (Device.Current.Handheld ? endForFingers : end) - size.X;
        float foot = Object.LocalPosition.Y - Object.Get<Widget>()!.Height / 2;
        return new(float.Lerp(MathF.Min(right, last), left, toLeft) + size.X / 2, foot + size.Y / 2, 0);
    }

    bool IsInRightHalf() =>
        Registry.MyCharacter is var me && me != null && Camera.Main is var view && view != null
            && InView.OnHud(view, me.HeadPosition).X > (isOnLeft ? -Beyond : Beyond);
}
