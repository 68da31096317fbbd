/*
 * Holds the current room, never null at the start, and MyCharacter, null until set.
 */
namespace Game;

public sealed partial class GameRegistry
{
    public BattleRoom BattleRoom { get; set; } = new();
    public GameCharacter? MyCharacter { get; set; }
}
