using System.Numerics;

namespace Game;

// Knows whether it is pressed, for cells that then show more about themselves.
public sealed class UITooltipEx : Component, IPressed
{
    [Stored] public Vector2 vLocalOffset;
    public bool bPressed;

    public void OnPress(bool isPressed)
    {
        if (Enabled) bPressed = isPressed;
    }
}
