/*
 * Holds ovGunRecordMissionInfo records, kept in a table apart from the gun records themselves.
 */
namespace Game;

[FactoryMenu("GunRecordMission Table", 485000)]
public sealed class ovGunRecordMissionFactory() : ovFactory<ovGunRecordMissionInfo>("ovGunRecordMissionFactory");
