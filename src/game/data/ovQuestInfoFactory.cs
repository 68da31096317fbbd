namespace Game;

public sealed class ovQuestInfoFactory : ovFactory<ovQuestInfo>;
