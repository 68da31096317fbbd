namespace Game;

// The head of a column by which a list can be sorted. Its toggle says whether the list is; its arrow, in which direction.
public sealed class SortHeader : Component
{
    [Stored] SceneObject up, down;

    public bool Up
    {
        get => up.Active;
        set => (up.Active, down.Active) = (value, !value);
    }
}
