namespace Game;

// A soldier.
public sealed partial class CharacterHuman : GameCharacter
{
    [Stored] public eSexKind eSex;
}
