/*
 * Keeps a button's look and its optional label in step with bButtonPush, which OnStateChange
 * flips. The look is written again at the start, on hover and in each Tick, so a flag set from
 * outside shows without a call.
 */
namespace Game;

// A button that says whether it is on.
[Needs(typeof(Button))]
public sealed class OnOffButton : Component, IHovered
{
    [Stored] public Label? btnLabel;
    [Stored] public bool bButtonPush = true;
    [Stored] public string strOnText = "ON", strOffText = "OFF";

    protected override void Started() => UpdateButtonState();
    protected override void Tick() => UpdateButtonState();
    public void OnHover(bool over) => UpdateButtonState();

    [Handler]
    public void OnStateChange()
    {
        bButtonPush = !bButtonPush;
        UpdateButtonState();
    }

    public void UpdateButtonState()
    {
        Object.Get<Button>()!.State = bButtonPush ? ButtonState.Normal : ButtonState.Disabled;
        if (btnLabel != null) btnLabel.Text = bButtonPush ? strOnText : strOffText;
    }
}
