namespace Game;

public sealed class ovGameItemBoxInfoFactory : ovFactory<ovGameItemBoxInfo>;
