/*
 * Goes through the components of a template and yields a problem, with the object it stands on,
 * for each effect, sound, cue or skill that cannot be found. Of picks the fields to test by the
 * type of the component, and small helpers turn one name into null or a message; Problems drops
 * the nulls. The SoundCheck handed in adds its findings on the same component.
 */
using System.Collections.Generic;
using System.Linq;
using Engine;
using Game;

namespace Pack;

/// Looks up what components name by a mere text or number: effects, sounds and skills. In play an unknown one is silently left out.
public sealed class NameCheck(ovFactoryBase? skills, SoundCheck tags)
{
    static readonly string[] cueLists = [Cue.TitleList, Cue.LobbyList, Cue.MatchList];

    public IEnumerable<(SceneObject Place, string Problem)> Problems(SceneObject template) =>
        from part in template.AllInChildren<Component>()
        from problem in Of(part).Concat(tags.Of(part))
        where problem != null
        select (part.Object, problem);

    /// <summary>
    /// The first arm that fits is the only one used. The arms for ObjectSound and UISoundPlay fit
    /// only when the tag is unknown, so a known tag falls through to the empty list.
    /// </summary>
    IEnumerable<string?> Of(Component part) => part switch
    {
        GameCharacter body =>
        [
            Effect(body.hitEffectBundleName, body.hitEffectPrefabName),
            Effect(body.destroyBundleName, body.destroyPrefabName),
            Effect(body.targetWaypointBundleName, body.targetWaypointPrefabName),
        ],
        Weapon gun =>
        [
            Effect(gun.dirName, gun.playerBulletPrefabName),
            Effect(gun.dirName, gun.enemyBulletPrefabName),
            Effect(gun.dirName, gun.muzzleFlashPrefabName),
        ],
        Radiation beam =>
        [
            Effect(beam.fireEffectBundleName, beam.fireEffectPrefabName),
            Effect(beam.sparkEffectBundleName, beam.sparkEffectPrefabName),
        ],
        EventSound sounds => sounds._events.SelectMany(sound => sound.PrefabName.Select(name => Sound(sound.Category, name))),
        ObjectSound { PlayTag: not "" and var tag } when !IsObjectSound(tag) => [$"There is no object sound '{tag}'."],
        UISoundPlay { PlayTag: var tag } when !IsCue(tag) => [$"No scene has the cue '{tag}'."],
        LevelAction action => action.SkillCommands.Select(order => Skill(order.skillName)),
        Spawner spawner => spawner.Entries.Select(entry => Skill(entry.skillIndex)),
        CommanderControl commander => commander.mecenaryInfo.SelectMany(entry => entry.SkillIndices).Select(Skill),
        OnlineUserDev tester => tester.DevPlayers.SelectMany(player => player.SkillIndices).Select(Skill),
        _ => [],
    };

    public static string? Sound(eSoundCategory category, string name) =>
        Assets.Get<SceneObject>($"{category}/{name}") != null ? null : $"There is no sound '{name}' in {category}.";

    /// <summary>
    /// An empty name means that no effect is wanted, and Missing lets an empty bundle pass too, so
    /// only a full pair is looked up.
    /// </summary>
    static string? Effect(string bundle, string name) => name == "" ? null : TableCheck.Missing(bundle, name);

    static bool IsObjectSound(string tag) =>
        Listed<ObjectSoundMgr>("SND_Object/SND_OBJ_InGameSounds") is ObjectSoundMgr all && all.Has(tag);
    /// <summary>
    /// One list that has the cue is enough; a list whose template is not found counts as one
    /// without it.
    /// </summary>
    static bool IsCue(string tag) => cueLists.Any(name => Listed<UISound>(name) is UISound all && all.Has(tag));
    static T? Listed<T>(string name) where T : Component => Assets.Get<SceneObject>(name) is SceneObject list ? list.Get<T>() : null;

    /// <summary>
    /// Keys of 0 or less name no skill and pass. Without a skill table any key above 0 is a
    /// problem.
    /// </summary>
    string? Skill(int key) => key <= 0 || skills != null && skills.GetItem(key) != null ? null : $"There is no ovSkillInfo {key}.";

    string? Skill(string name) =>
        name == "" || skills != null && skills.listItems.OfType<ovSkillInfo>().Any(skill => skill.SkillName == name)
            ? null
            : $"No skill is called '{name}'.";
}
