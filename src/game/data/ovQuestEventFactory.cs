/*
 * Holds the ovQuestEvent records, apart from the ordinary quest table.
 */
namespace Game;

[FactoryMenu("Quest Event Info", 200000)]
public sealed class ovQuestEventFactory() : ovFactory<ovQuestEvent>("QuestEventFactory");
