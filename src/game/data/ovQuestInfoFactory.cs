/*
 * Holds the ovQuestInfo records; event missions have their own table.
 */
namespace Game;

[FactoryMenu("Quest Info", 130000)]
public sealed class ovQuestInfoFactory() : ovFactory<ovQuestInfo>("QuestInfoFactory");
