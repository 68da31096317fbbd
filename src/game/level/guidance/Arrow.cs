/*
 * Sets the caption and switches the two arrows independently.
 */
namespace Game;

// A caption with arrows beside it.
public sealed class Arrow : Component
{
    [Stored] public Label uiText;
    [Stored] public SceneObject uiArrowL, uiArrowR;

    public void SetOperatorText(string text) => uiText.Text = text;
    public void SetArrowL(bool set) => uiArrowL.Active = set;
    public void SetArrowR(bool set) => uiArrowR.Active = set;

    public void SetArrow(bool set, string? side)
    {
        // Case is ignored. Null or any other word matches neither side, and lighting one arrow
        // does not put out the other.
        if (string.Equals(side, "LEFT", StringComparison.OrdinalIgnoreCase)) SetArrowL(set);
        if (string.Equals(side, "RIGHT", StringComparison.OrdinalIgnoreCase)) SetArrowR(set);
    }
}
