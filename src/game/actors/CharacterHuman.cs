namespace Game;

// A soldier.
public sealed partial class CharacterHuman : GameCharacter
{
    [Stored] public eSexKind eSex;

    // Without a start he stays where he is. Nobody dies yet.
    public void Resurrect(PlayerStart? respawnPlayerStart, bool bForceResurrect) { }
}
