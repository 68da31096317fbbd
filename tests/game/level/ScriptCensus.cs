/*
 * Compares the concrete script classes of the game, plus the commands of LevelAction, with those
 * seen at work in a running level. The constructor finds scenes and spawners and subscribes to the
 * triggers, so the level must be loaded first. Look then polls for what the triggers do not
 * report, and Missing gives the rest as it stands when it is read.
 */
using System.Linq;

namespace Game.Tests;

/// Notes which kinds of condition, spawner, order, cut-scene event and AI have really had their turn while a level is played.
public sealed class ScriptCensus
{
    static readonly Type[] families = [typeof(TriggerCondition), typeof(Spawner), typeof(SequenceEvent), typeof(AIController)];

    readonly HashSet<string> seen = [];
    readonly List<SequenceControl> scenes = Scene.All<SequenceControl>(true);
    readonly List<Spawner> spawners = Scene.All<Spawner>(true);

    public ScriptCensus()
    {
        foreach (var trigger in Scene.All<GameTrigger>(true)) trigger.notificationCondtion += NoteFiring;
    }

    /// <summary>
    /// Skip(1) leaves out the first command in order of value.
    /// </summary>
    static IEnumerable<string> Kinds => typeof(GameTrigger).Assembly.GetTypes()
        .Where(type => !type.IsAbstract && families.Any(type.IsSubclassOf)).Select(type => type.Name)
        .Concat(Enum.GetValues<LevelAction.EActionCommand>().Skip(1).Select(Name));

    public IEnumerable<string> Missing => Kinds.Except(seen);

    static string Name(LevelAction.EActionCommand command) => $"{nameof(LevelAction)} {command}";
    void Note(Component part) => seen.Add(part.GetType().Name);

    void NoteFiring(GameTrigger trigger)
    {
        Note(trigger.conditionComp!);
        foreach (var receiver in trigger.receivers ?? [])
            if (receiver.receiverActor is LevelAction order && trigger.eventTriggerOn.eEventID == EActorEvent.Activate)
                seen.Add(Name(order.command));
    }

    /// After each frame. An AI counts once it has found an enemy.
    public void Look()
    {
        spawners.FindAll(spawner => spawner.spawnedList.Count > 0).ForEach(Note);
        Scene.All<AIController>().FindAll(brain => brain.GetTargetEnemy() != null).ForEach(Note);
        // A scene that has stopped still counts while its frame is above 0. An event from frame 20
        // is noted at the first Look at frame 20 or later.
        foreach (var scene in scenes.Where(scene => scene.bPlaying || scene.sequence.Frame > 0))
            scene.Object.AllInChildren<SequenceEvent>().FindAll(happening => happening.From <= scene.sequence.Frame).ForEach(Note);
    }
}
