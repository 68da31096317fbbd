namespace Game;

// The kills in a row.
public partial class ComboUI : Component
{
    public int ComboCount { get; protected set; }
}
