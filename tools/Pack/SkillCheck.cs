/*
 * Tests a skill from two sides: Templates asks whether what its shots create exists, Carried
 * whether a given body has the bones and the animation events that the skill counts on. Bones and
 * Events gather those names from the kind of skill, and Carried compares them with the body and
 * its animation graph. Both give the first problem, or null.
 */
using System.Collections.Generic;
using System.Linq;
using Engine;
using Game;

namespace Pack;

/// A skill whose template, bone or animation event is missing does nothing, and says nothing. So the build tells.
public static class SkillCheck
{
    public const string AnySoldier = "PlayerCharacter/Soldier";

    /// <summary>
    /// Looks only at names in the given bundle. If a shot takes its bullet from "A" and its muzzle
    /// flash from "B", a call with "A" tests the bullet alone.
    /// </summary>
    public static string? Templates(ovSkillRange skill, string bundle) => skill.fireEvents
        .SelectMany(fire => new[]
        {
            (Bundle: fire.bulletBundleName, Name: fire.bulletPrefabName),
            (Bundle: fire.muzzleBundleName, Name: fire.muzzlePrefabName),
            (Bundle: fire.skillBundleName, Name: fire.skillPrefabName),
        })
        .Where(named => named.Bundle == bundle && Assets.Get<SceneObject>($"{bundle}/{named.Name}") == null)
        .Select(named => $"There is no template '{named.Name}' in the bundle {bundle}.").FirstOrDefault();

    public static string? Carried(ovSkillInfo? skill, string template)
    {
        var body = Assets.Get<SceneObject>(template);
        // Nothing can be compared without both, so a missing one passes here; TableCheck tells of
        // unknown keys and templates itself.
        if (skill == null || body == null) return null;
        if (skill.RealExitSkillBySkillDuration && body.Tag == "Player")
            return $"The skill {skill.iFactoryIndex} waits for its duration, which would end a soldier's buffs.";
        if (Bones(skill).FirstOrDefault(bone => bone != "" && body.Descendant(bone) == null) is { } lacking)
            return $"The skill {skill.iFactoryIndex} fires from '{lacking}', which {template} does not have.";
        var graph = body.InChildren<Animator>() is var animator && animator != null ? animator.Graph : null;
        // Without an animator or a graph no event is ever told, so any named event is a problem,
        // while a skill that names none passes.
        return Events(skill).FirstOrDefault(name => name != "" && (graph == null || !graph.Tells(name))) is { } untold
            ? $"The skill {skill.iFactoryIndex} waits for the event '{untold}', which no clip of {template} tells."
            : null;
    }

    static IEnumerable<string> Bones(ovSkillInfo skill) =>
        skill is ovSkillRange range ? range.fireEvents.SelectMany(fire => fire.bulletStartArray.Append(fire.bulletStart)) : [];

    /// <summary>
    /// An empty text stands for no event and is dropped by Carried. The sounds for GunFire and
    /// MissileFire are left out for an ovSkillRange, so no clip has to tell them on their account.
    /// A summon by spawner names its event only when bAutoStartEnter is false.
    /// </summary>
    static IEnumerable<string> Events(ovSkillInfo skill) =>
    [
        skill.ExitSkillByEvent ? "ExitSkill" : "",
        .. skill.EffectInfos.Select(effect => effect.EventTag),
        .. skill.weaponHideEvents.Select(entry => entry.eventName),
        .. skill.skillSoundList.Select(sound => sound.eventName)
            .Except(skill is ovSkillRange ? [ovSkillRange.GunFire, ovSkillRange.MissileFire] : []),
        .. skill switch
        {
            ovSkillThrow throwing => [throwing.CreateEvent.eventName, throwing.ThrowEvent.eventName],
            ovSkillMelee melee => melee.attackEvents.Select(attack => attack.eventName),
            ovSkillRange range => range.fireEvents.Select(fire => fire.eventName),
            ovSkillRangeWeapon armed => armed.fireEvents.Select(fire => fire.eventName),
            ovSkillSummon summon => summon.spawnInfo.Select(entry => entry.eventName),
            ovSkillSummonUseSpawner { spawnEventInfo.bAutoStartEnter: false } call => [call.spawnEventInfo.eventName],
            _ => [],
        },
    ];
}
