/*
 * Holds the event missions, whose keys combine event and mission number.
 */
namespace Game;

[FactoryMenu("Event Mission Info", 140000)]
public sealed class ovEventMissionFactory() : ovFactory<ovEventMissionInfo>("EventMissionFactory");
