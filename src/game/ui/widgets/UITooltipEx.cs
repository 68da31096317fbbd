using System.Numerics;

namespace Game;

// Knows whether it is pressed, for cells that then show more about themselves.
public sealed class UITooltipEx : Component, IPressed
{
    [Stored] public Vector2 vLocalOffset;
    public bool bPressed;

    // Where the tip belongs, counted from the middle of the screen.
    public Vector3 TipPlace => UIRoot.Of(Object)!.Locate(Object) + new Vector3(vLocalOffset, 0);

    // Asked every frame: true while it is pressed and once more after that, so that the tip is hidden again.
    public bool NeedsTip(ref bool shown)
    {
        bool needed = bPressed || shown;
        shown = bPressed;
        return needed;
    }

    public void OnPress(bool isPressed)
    {
        if (Enabled) bPressed = isPressed;
    }
}
