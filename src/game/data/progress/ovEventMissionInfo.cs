namespace Game;

// A mission of an event; the key is the event times 100 and the mission.
[Stored]
public sealed class ovEventMissionInfo : ovMissionInfo
{
    public int iNextQuestIndex;
    public int iEvent_No, iMission_No;

    public override int NextQuestIndex => iNextQuestIndex;
}

[FactoryMenu("Event Mission Info", 140000)]
public sealed class ovEventMissionFactory() : ovFactory<ovEventMissionInfo>("EventMissionFactory");
