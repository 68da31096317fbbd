namespace Game;

// Who takes part in a battle.
public partial class GameInfo : Component
{
    public GameUI? currentUI;
    public GameCamera? currentGameCamera;

    // None when the battle has no team of monsters.
    public GameActor[]? AllMonsters() => null;

    // None outside a battle.
    public static GameActor? FindActor(int actorID) => null;
}
