namespace Game;

public sealed class ovEventMissionFactory : ovFactory<ovEventMissionInfo>;
