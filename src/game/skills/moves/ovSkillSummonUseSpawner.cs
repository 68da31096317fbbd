/*
 * Passes one named event on to the owner through OnCustomAnimEvent, on entry when bAutoStartEnter
 * is set and again whenever an animation event of that name arrives.
 */
namespace Game;

// Calls for help: the owner's controller hears the event, and its spawner does the rest.
[Stored]
public sealed class ovSkillSummonUseSpawner : ovSkillInfo
{
    public SummonEventInfo spawnEventInfo = new();

    public override void EnterSkill(SkillParam param)
    {
        base.EnterSkill(param);
        // An entry without a name is not announced, even with bAutoStartEnter set.
        if (spawnEventInfo is { bAutoStartEnter: true, eventName: not "" }) ownerCharacter.OnCustomAnimEvent(spawnEventInfo.eventName);
        Tell(SkillStartInformation.GeneralSkillStart);
    }

    public override void OnAnimEvent(string eventName)
    {
        base.OnAnimEvent(eventName);
        if (eventName == spawnEventInfo.eventName) ownerCharacter.OnCustomAnimEvent(eventName);
    }
}

[Stored]
public sealed class SummonEventInfo
{
    public string eventName = "";
    public bool bAutoStartEnter;
}
