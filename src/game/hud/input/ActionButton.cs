namespace Game;

// Keeps the finger that holds its button from turning the view.
public sealed class ActionButton : Component, IPressed
{
    const int Free = -1;

    public bool bPress;
    public int iPressID = Free;

    public void OnPress(bool isPressed)
    {
        int finger = Pointing.TouchId;
        (bPress, iPressID) = (isPressed, isPressed ? finger : Free);
        if (GameUI.instance == null || finger == Free) return;
        if (isPressed) GameUI.instance.AddFingerID(finger);
        else GameUI.instance.RemoveFingerID(finger);
    }
}
