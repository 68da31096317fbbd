/*
 * Keeps the button's last state for DemoPlayer to poll.
 */
namespace Game;

public sealed class DemoBtn : Component, IPressed
{
    public bool OnPresse { get; private set; }

    public void OnPress(bool isPressed) => OnPresse = isPressed;
}
