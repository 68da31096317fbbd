namespace Game;

public sealed class ovInteractiveFactory : ovFactory<ovInteractiveInfo>;
