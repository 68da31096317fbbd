namespace Game;

// A lighter body than the soldier's.
public sealed partial class CharacterBot : GameCharacter;
