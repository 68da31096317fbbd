namespace Game;

// The caption with a boss's name.
public sealed class CutUI_Info : Component
{
    [Stored] public Label? BosNameLabel;
}
