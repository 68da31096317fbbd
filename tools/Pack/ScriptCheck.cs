/*
 * Walks all components of a level and yields what its script asks for in vain, each with the
 * object it stands on. Of chooses the test by the type of the component: keys of records go to
 * Lacks, triggers to OfTrigger and from there to Unfit for each receiver, events of cut scenes to
 * OfEvent. The results are made only while they are enumerated, so the tables behind `has` must be
 * filled by then.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Engine;
using Game;

namespace Pack;

/// Finds what would fail silently in a level's script: unknown dialogs, cut scenes and records, and events that could do nothing.
public static class ScriptCheck
{
    /// `has` tells whether the table of a kind of record holds a key.
    public static IEnumerable<(SceneObject Place, string Problem)> Problems(SceneObject level, Func<Type, int, bool> has) =>
        level.AllInChildren<Component>().SelectMany(part => Of(part, has).Select(problem => (part.Object, problem)));

    /// <summary>
    /// The first arm that fits decides. A LevelPlan below the outermost object fails its condition
    /// and falls through to the empty list.
    /// </summary>
    static IEnumerable<string> Of(Component part, Func<Type, int, bool> has) => part switch
    {
        LevelPlan when part.Object.Parent == null => ["The outermost object of a level is not built: put the LevelPlan below it."],
        SequenceEvent happening => OfEvent(happening),
        GameTrigger trigger => OfTrigger(trigger, has),
        Spawner spawner => spawner.Entries.SelectMany(entry => Lacks(entry.RecordType, entry.ifactoryIndex, has)),
        SpawnMark mark when mark.Entry() is var entry => Lacks(entry.RecordType, entry.ifactoryIndex, has),
        CommanderControl commander =>
            commander.mecenaryInfo.SelectMany(entry => Lacks(typeof(ovCharacterInfo), entry.battleUserInfo.character, has)),
        InteractiveObject prop => Lacks(typeof(ovInteractiveInfo), prop.factoryIndex, has),
        FactoryLinkerForPlaced placed => Lacks(typeof(ovMonsterInfo), placed.FactoryIndex, has),
        _ => [],
    };

    static string[] Lacks(Type record, int key, Func<Type, int, bool> has) => has(record, key) ? [] : [$"There is no {record.Name} {key}."];

    static IEnumerable<string> OfTrigger(GameTrigger trigger, Func<Type, int, bool> has)
    {
        // A TriggerMark on the same object takes the place of the trigger's own event and
        // receivers. Without one the trigger's fields count, and null receivers are none.
        var mark = trigger.Object.Get<TriggerMark>();
        var (sent, receivers) = mark != null ? (mark.Event(), mark.Receivers()) : (trigger.eventTriggerOn, trigger.receivers ?? []);
        // An iActorID of -1 counts as no id, unless a LevelPlan stands above. It matters only for
        // objects whose name contains ItemBoxMark.
        bool hasID = trigger.iActorID != -1 || trigger.Object.InParents<LevelPlan>() != null;
        if (trigger.Object.Name.Contains(GameTrigger.ItemBoxMark) && !hasID)
            yield return "Messages name it by its actor id: put it below the LevelPlan.";
        foreach (var receiver in receivers)
            if (Unfit(sent, receiver.receiverActor, has) is { } problem) yield return problem;
    }

    /// <summary>
    /// Receiver and event decide together; a null receiver or a pair not named here is no problem.
    /// For CutScenePlay the larger of the two numbers must be below the count of cut scenes: of 4,
    /// the pair 2 and 3 passes, 2 and 4 fails. A negative second number does no harm, as the larger
    /// one wins, while a negative first number is caught by the arm before.
    /// </summary>
    static string? Unfit(ActorEvent sent, GameActor? receiver, Func<Type, int, bool> has) => (receiver, sent.eEventID) switch
    {
        (DialogControl, EActorEvent.Activate) when !has(typeof(ovDialogList), sent.intVar1) => $"There is no dialog {sent.intVar1}.",
        (CutSceneControl, EActorEvent.CutScenePlay) when sent.intVar1 < 0 => $"There is no cut scene {sent.intVar1}.",
        (CutSceneControl director, EActorEvent.CutScenePlay) when Math.Max(sent.intVar1, sent.intVar2) is var last
            && last >= director.sequenceCtrl.Length => $"There is no cut scene {last}.",
        (CutSceneControl, EActorEvent.CoverNodeWarp) when sent.actorVar1 is not WarpGroupInfo => "Its actor must be a WarpGroupInfo.",
        (CutSceneControl, EActorEvent.ActionControl) => sent.intVar1 switch
        {
            CutSceneControl.Retreat when sent.actorVar1 is not WayPoint => "Its actor must be a way point.",
            CutSceneControl.AllowWeaponChange when sent.actorVar2 is not GameTrigger => "Its second actor must be a trigger.",
            _ => null,
        },
        _ => null,
    };

    /// <summary>
    /// May yield two problems for one event, since the need for a component is tested even where no
    /// Sequence is found. An event that begins exactly at the end passes: at 5 of 5 it is fine, at
    /// 6 it is told.
    /// </summary>
    static IEnumerable<string> OfEvent(SequenceEvent happening)
    {
        string kind = happening.GetType().Name;
        var sequence = happening.Object.InParents<Sequence>();
        if (sequence == null) yield return $"{kind} stands in no cut scene.";
        else if (happening.From > sequence.Length) yield return $"{kind} begins at {happening.From}, after the end at {sequence.Length}.";
        // OwnerOf gives the object that the event will work on, which for a cut scene's own
        // timeline without a target is the CutSceneControl above and not happening.Owner.
        if (NeededBy(happening) is { } needed && OwnerOf(happening).Get(needed) == null)
            yield return $"{kind} needs a Timeline whose target has a {needed.Name}.";
    }

    /// <summary>
    /// The component that an event must find on its owner. Kinds not named here give null and are
    /// not tested, so a new kind that works on a component needs an arm.
    /// </summary>
    static Type? NeededBy(SequenceEvent happening) => happening switch
    {
        CutSceneEvent => typeof(CutSceneControl),
        SetBlackScreen or SetFadeInOut => typeof(FadeInOut),
        CameraShakeControl => typeof(ShakeCameraByCutscene),
        ThunderControl => typeof(Weather),
        _ => null,
    };

    /// As it will be in play, where a cut scene's own timeline is about the director above it.
    static SceneObject OwnerOf(SequenceEvent happening) =>
        happening.Object.InParents<Timeline>() is Timeline line && line.Target == null && line.Object.Get<SequenceControl>() != null
        && line.Object.InParents<CutSceneControl>() is CutSceneControl director ? director.Object : happening.Owner;
}
