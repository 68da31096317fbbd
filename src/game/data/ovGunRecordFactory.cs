namespace Game;

public sealed class ovGunRecordFactory : ovFactory<ovGunRecordInfo>;
