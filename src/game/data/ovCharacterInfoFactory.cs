namespace Game;

[FactoryMenu("Character Info", 170000)]
public sealed class ovCharacterInfoFactory() : ovFactory<ovCharacterInfo>("CharacterInfoFactory")
{
    // The tables that its records point into, for editing.
    public ovCharacterLevelDataFactory? linkLevelDataFactory;
}
