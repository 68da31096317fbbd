using System.Numerics;

namespace Game;

// What differs between mouse and keys and a touch screen: its object is there for one of them only, or lies elsewhere and looks
// otherwise for fingers.
public sealed class ByControls : Component
{
    public enum Controls { Any, Keys, Touch }

    [Stored] Controls only;
    [Stored] Vector3 touchShift;
    [Stored] float touchScale = 1;
    [Stored] Vector2 touchSize;             // of its sprite; zero keeps it
    [Stored] string touchSprite = "";       // in place of its own

    protected override void Created()
    {
        if (Device.Current.Handheld) FitFingers();
        if (only != Controls.Any && only != (Device.Current.Handheld ? Controls.Touch : Controls.Keys)) Object.Active = false;
    }

    void FitFingers()
    {
        (Object.LocalPosition, Object.LocalScale) = (Object.LocalPosition + touchShift, Object.LocalScale * touchScale);
        if (Object.Get<Sprite>() is not Sprite ground) return;
        if (touchSprite != "") ground.SpriteName = touchSprite;
        if (touchSize != default) ground.Size = touchSize;
    }
}
