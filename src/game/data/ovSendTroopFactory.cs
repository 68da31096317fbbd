namespace Game;

public sealed class ovSendTroopFactory : ovFactory<ovSendTroopInfo>;
