namespace Game;

// Shows an object as long as it is pressed.
public sealed class UITooltipGObj : Component, IPressed
{
    [Stored] public SceneObject? Target;

    protected override void Started() => Show(false);

    public void OnPress(bool isPressed)
    {
        if (Enabled) Show(isPressed);
    }

    void Show(bool on)
    {
        if (Target != null) Target.Active = on;
    }
}
