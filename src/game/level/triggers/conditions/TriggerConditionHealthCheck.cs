/*
 * Fires when the watched actor's health satisfies a comparison with a fixed number or a share of
 * full health. Arming registers for health changes and picks a target; Hear then tests each change
 * and fires at once or a frame later. While it has a target it goes on listening after a firing,
 * until StopChecking is called.
 */
namespace Game;

// Watches one actor's health. When there is nobody to watch, the next change of anybody's health fires it, once.
[TriggerConditionName("HP Checker")]
public sealed class TriggerConditionHealthCheck : ListeningCondition
{
    public enum HealthType { number, percent }

    [Stored] public EMonsterCheckType eMonsterCheckType = EMonsterCheckType.All;
    [Stored] public ECompare eCompare = ECompare.Less;
    [Stored] public HealthType healthType;
    [Stored] public float HealthValue;          // for "percent", 1 is full health
    [Stored] public ActorSpawner?[] checkSpawners = [];
    [Stored] public bool checkNextFrame;
    GameActor? targetChecked;

    protected override EActorEvent Awaited => EActorEvent.HealthChanged;

    public override void StartChecking()
    {
        base.StartChecking();
        targetChecked = PickTarget();
    }

    /// <summary>
    /// FromSpawner takes the first actor of the last spawner in the array that has spawned any.
    /// Monster and All yield nobody.
    /// </summary>
    GameActor? PickTarget() => eMonsterCheckType switch
    {
        EMonsterCheckType.Boss when GameInfo.Current != null => GameInfo.Current.Boss,
        EMonsterCheckType.FromSpawner when Array.FindLast(checkSpawners, HasSpawned) is ActorSpawner last => last.spawnedList[0],
        EMonsterCheckType.Player => Registry.MyPlayer?.GameCharacter,
        _ => null,
    };

    static bool HasSpawned(ActorSpawner? spawner) => spawner != null && spawner.spawnedList.Count > 0;

    protected override void Hear(ActorEvent news)
    {
        // Asks again, since the target may not have existed when the condition was armed.
        if (targetChecked == null) targetChecked = PickTarget();
        // Without a target listening ends here, but control still goes on to the firing below.
        if (targetChecked == null) StopChecking();
        else if (news.senderActor != targetChecked || !eCompare.Holds(targetChecked.fHealth_s, Reference(targetChecked))) return;

        if (checkNextFrame) Run(FireNextFrame());
        else Fire();
    }

    /// <summary>
    /// As a percent, .25 of a maximum of 200 gives 50; without a status or its maximum,
    /// backUpfHealth_s stands in for it.
    /// </summary>
    float Reference(GameActor target) =>
        healthType == HealthType.percent ? HealthValue * (target.CurrentStatus?.MaxHealth ?? target.backUpfHealth_s) : HealthValue;

    Steps FireNextFrame()
    {
        yield return Wait.Frame;
        Fire();
    }
}
