/*
 * Holds character records by level; ovCharacterInfoFactory has a link to this table for editing.
 */
namespace Game;

[FactoryMenu("character level data", 60000)]
public sealed class ovCharacterLevelDataFactory() : ovFactory<ovCharacterLevelData>("CharacterLevelDataFactory");
