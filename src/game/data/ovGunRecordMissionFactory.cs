namespace Game;

public sealed class ovGunRecordMissionFactory : ovFactory<ovGunRecordMissionInfo>;
