namespace Engine;

/// Something to press.
public class Button : StateLook, IClicked
{
    /// Happens with every click, but never while the button is hidden or disabled.
    [Stored("click")] public Signal Click = new();

    public void OnClick()
    {
        if (IsOn) Click.Fire(this);
    }
}
