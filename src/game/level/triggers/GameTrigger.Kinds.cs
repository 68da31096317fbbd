/*
 * Pairs each listed condition class with its name, so that a tool can offer the names, show which
 * one a trigger has, and turn a chosen name back into a type.
 */
namespace Game;

// The kinds of condition by their names, for tools that edit levels.
public sealed partial class GameTrigger
{
    public sealed record TriggerConditionComponet(string compName, Type compType);

    public static readonly TriggerConditionComponet[] ConditionTypes = Array.ConvertAll(
    [
        typeof(TriggerConditionAtOnceByMonsterKill),
        typeof(TriggerConditionCombine),
        typeof(TriggerConditionGameMessage),
        typeof(TriggerConditionHealthCheck),
        typeof(TriggerConditionMonsterKill),
        typeof(TriggerConditionPlayerKill),
        typeof(TriggerConditionPlayTimeCheck),
        typeof(TriggerConditionTimer),
        typeof(TriggerConditionTouch),
    ], type => new TriggerConditionComponet(TriggerConditionName.Of(type), type));

    /// <summary>
    /// Must stand below ConditionTypes, as static fields are initialised in the order of the text.
    /// The leading entry shifts the indices by one: kind 0 is string 1.
    /// </summary>
    public static readonly string[] ConditionStrings = ["none", .. Array.ConvertAll(ConditionTypes, kind => kind.compName)];

    public string currentConditionComponentString => Object.Get<TriggerCondition>() is TriggerCondition own ? own.conditionname : "";

    /// <summary>
    /// A name that no listed kind bears gives null.
    /// </summary>
    public static Type? GetConditionComponentType(string name) => Array.Find(ConditionTypes, kind => kind.compName == name)?.compType;
}
