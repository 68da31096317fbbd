namespace Game;

public sealed class ovQuestEventFactory : ovFactory<ovQuestEvent>;
