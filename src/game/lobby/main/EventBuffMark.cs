namespace Game;

// The badge of a bonus that runs: its sum, and on a longer press what it is made up of.
[Stored]
public sealed class EventBuffMark
{
    public SceneObject? objEventMark;
    public Label? uiValue, uiDesc;
    public SceneObject? objDesc;
    public BtnPressState? uiPressState;

    internal void ShowWhileHeld()
    {
        if (objDesc != null) objDesc.Active = uiPressState != null && uiPressState.bPress;
    }

    internal void Tell(int percent, string description)
    {
        if (uiValue != null && percent > 0) uiValue.Text = percent + "%";
        if (uiDesc != null) uiDesc.Text = description;
        if (objEventMark != null) objEventMark.Active = percent > 0;      // last: it is laid out as it appears
    }
}
