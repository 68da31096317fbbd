namespace Engine;

/// Says that what a list is to show is brought to the middle of its view.
public sealed class Centring : Component
{
    /// Glides until the object is in the middle of the scroll area around.
    public void CentreOn(SceneObject target)
    {
        if (Enabled && target.InParents<ScrollArea>() is var area && area != null) area.CentreOn(target);
    }
}
