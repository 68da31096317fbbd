namespace Game;

public sealed class ovChapterInfoFactory : ovFactory<ovChapterInfo>;
