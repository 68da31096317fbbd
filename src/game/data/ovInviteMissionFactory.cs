namespace Game;

public sealed class ovInviteMissionFactory : ovFactory<ovInviteMission>;
