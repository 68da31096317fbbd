namespace Game;

// A line at the foot of the picture is read beside my soldier, not across him: to his right, or to his left while he stands in the right half.
[Order(Order.Default, Order.Markers)]
public sealed class BesideHim : Component
{
    const float Beyond = 45, Settles = .25f;            // the middle; seconds: he may only pass
    const float Rate = 16;                              // of the way that is left, a second

    [Stored] float left, right;                         // where the line begins
    [Stored] float end, endForFingers;                  // where it ends at the latest

    bool isOnLeft;
    float passing, begin;

    protected override void Activated() => (isOnLeft, passing, begin) = (IsInRightHalf(), 0, float.NaN);

    protected override void LateTick()
    {
        passing = IsInRightHalf() == isOnLeft ? 0 : passing + Clock.Delta;
        if (passing > Settles) (isOnLeft, passing) = (!isOnLeft, 0);
        float width = Object.Get<Widget>()!.Width;
        float wanted = isOnLeft ? left : MathF.Min(right, (Device.Current.Handheld ? endForFingers : end) - width);
        begin = float.IsNaN(begin) ? wanted : float.Lerp(begin, wanted, Clock.Closing(Rate));
        Object.LocalPosition = Object.LocalPosition with { X = begin + width / 2 };
    }

    bool IsInRightHalf() =>
        Registry.MyCharacter is var me && me != null && Camera.Main is var view && view != null
            && InView.OnHud(view, me.HeadPosition).X > (isOnLeft ? -Beyond : Beyond);
}
