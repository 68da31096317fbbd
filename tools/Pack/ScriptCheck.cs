using System;
using System.Collections.Generic;
using System.Linq;
using Engine;
using Game;

namespace Pack;

/// Looks up the numbers that a level's script names: dialogs, cut scenes, records to spawn, props.
public static class ScriptCheck
{
    /// `has` tells whether the table of a kind of record holds a key.
    public static IEnumerable<string> Problems(SceneObject level, Func<Type, int, bool> has) =>
        level.AllInChildren<Component>().SelectMany(part => Of(part, has).Select(problem => $"{part.Object.Name}: {problem}"));

    static IEnumerable<string> Of(Component part, Func<Type, int, bool> has) => part switch
    {
        LevelPlan when part.Object.Parent == null => ["The outermost object of a level is not built: put the LevelPlan below it."],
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
        var mark = trigger.Object.Get<TriggerMark>();
        var (sent, receivers) = mark != null ? (mark.Event(), mark.Receivers()) : (trigger.eventTriggerOn, trigger.receivers ?? []);
        bool hasID = trigger.iActorID != -1 || trigger.Object.InParents<LevelPlan>() != null;
        if (trigger.Object.Name.Contains(GameTrigger.ItemBoxMark) && !hasID)
            yield return "Messages name it by its actor id: put it below the LevelPlan.";
        foreach (var receiver in receivers)
            switch (receiver.receiverActor, sent.eEventID)
            {
                case (DialogControl, EActorEvent.Activate) when !has(typeof(ovDialogList), sent.intVar1):
                    yield return $"There is no dialog {sent.intVar1}.";
                    break;
                case (CutSceneControl director, EActorEvent.CutScenePlay) when Math.Max(sent.intVar1, sent.intVar2) is var last
                    && (sent.intVar1 < 0 || last >= director.sequenceCtrl.Length):
                    yield return $"There is no cut scene {(sent.intVar1 < 0 ? sent.intVar1 : last)}.";
                    break;
            }
    }
}
