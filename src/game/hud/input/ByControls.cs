using System.Numerics;

namespace Game;

// What differs between mouse and keys and a touch screen: its object is there for one of them only, or lies elsewhere for fingers.
public sealed class ByControls : Component
{
    public enum Controls { Any, Keys, Touch }

    [Stored] Controls only;
    [Stored] Vector3 touchShift;
    [Stored] float touchScale = 1;

    protected override void Created()
    {
        if (Device.Current.Handheld)
            (Object.LocalPosition, Object.LocalScale) = (Object.LocalPosition + touchShift, Object.LocalScale * touchScale);
        if (only != Controls.Any && only != (Device.Current.Handheld ? Controls.Touch : Controls.Keys)) Object.Active = false;
    }
}
