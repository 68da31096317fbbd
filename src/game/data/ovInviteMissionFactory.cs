/*
 * Holds the ovInviteMission records, separate from the event missions and the quests.
 */
namespace Game;

[FactoryMenu("Invite Mission Info", 200000)]
public sealed class ovInviteMissionFactory() : ovFactory<ovInviteMission>("InviteMissionFactory");
