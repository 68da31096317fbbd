namespace Game;

// A button that looks barred while it cannot do its work, but still takes the press, so that the player hears why.
public sealed class ButtonFaces : Component
{
    [Stored] SceneObject on, off;

    public bool On
    {
        get => on.Active;
        set => (on.Active, off.Active) = (value, !value);
    }
}
