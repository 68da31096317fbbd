/*
 * Switches a whole group of objects on or off by its index in group, which an Activate or
 * DeActivate event carries in intVar1. AwakeActor makes this the instance that others can reach,
 * and turns off the groups that are not marked with disableInitialOff; those marked are left as
 * the level has them.
 */
namespace Game;

// Switches groups of a level's effects by their number, for scripts and cut scenes.
public sealed class SceneEffectControl : GameActor
{
    public static SceneEffectControl? instance;
    static readonly bool reset = Statics.OnReset(() => instance = null);

    [Stored] public EffectGroup[] group = [];

    public override void AwakeActor()
    {
        instance = this;
        base.AwakeActor();
        for (int i = 0; i < group.Length; i++)
            if (group[i] is { disableInitialOff: false }) ObjectOnOff(i, false);
    }

    public override void OnActorEvent(ActorEvent actorEvent)
    {
        base.OnActorEvent(actorEvent);
        if (actorEvent is { eEventID: EActorEvent.Activate or EActorEvent.DeActivate })
            ObjectOnOff(actorEvent.intVar1, actorEvent.eEventID == EActorEvent.Activate);
    }

    public void ObjectOnOff(int groupIndex, bool flag)
    {
        // The cast turns a negative number into a huge one, so one comparison refuses -1 as well
        // as an index past the end.
        if ((uint)groupIndex >= group.Length || group[groupIndex] is not { } chosen) return;
        foreach (var effect in chosen.effectObject)
            if (effect != null) effect.Active = flag;
    }
}

[Stored]
public sealed class EffectGroup
{
    public bool disableInitialOff;                          // it is on when the level begins
    public SceneObject[] effectObject = [];
}
