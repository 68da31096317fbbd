namespace Game;

// A soldier.
public sealed partial class CharacterHuman : GameCharacter
{
    [Stored] public eSexKind eSex;

    // Offers the player the ways that are open to him. The buttons for them are not there yet.
    public void MoveGUICheck() { }

    // Without a start he stays where he is. Nobody dies yet.
    public void Resurrect(PlayerStart? respawnPlayerStart, bool bForceResurrect) { }
}
