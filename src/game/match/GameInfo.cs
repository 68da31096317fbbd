namespace Game;

// Who takes part in a battle.
public partial class GameInfo : Component
{
    // None when the battle has no team of monsters.
    public GameActor[]? AllMonsters() => null;
}
