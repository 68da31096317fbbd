namespace Game;

public sealed class ovRankInfoFactory : ovFactory<ovRankInfo>;
