/*
 * Tests one monster record against the templates it names, a body and a brain, and gives the first
 * mistake as a text, or null when all fits. Problem asks about character, controller, attack skill
 * and inventory in turn, then lets WeakGroups and Parts search the body. A second mistake
 * therefore shows only once the first is mended.
 */
using System.Collections.Generic;
using System.Linq;
using Engine;
using Game;

namespace Pack;

/// A monster whose parts do not fit each other only stands there, and says nothing. So the build tells.
public static class MonsterCheck
{
    /// For a record whose two templates exist.
    public static string? Problem(ovMonsterInfo monster)
    {
        var body = Assets.Get<SceneObject>($"{monster.objDirName}/{monster.objPrefabName}")!;
        var character = body.Get<GameCharacter>();
        var brain = Assets.Get<SceneObject>($"{monster.objDirName}/{monster.AIControllerPrefabName}")!.Get<AIController>();
        if (character == null) return $"'{monster.objPrefabName}' is no character.";
        if (brain == null) return $"'{monster.AIControllerPrefabName}' has no AI controller.";
        // Only an index above 0 is looked up: with 0 the pattern fails and the test is passed
        // over, with 12 the monster's SkillIndices must hold 12.
        if (brain is SummonDroneAIController { attackSkillFactoryIndex: > 0 and var attack } && !monster.SkillIndices.Contains(attack))
            return $"'{monster.AIControllerPrefabName}' attacks with the skill {attack}, which the monster lacks.";
        if (monster.DefaultActorInventories.Length > 0 && body.Get<InventoryManager>() == null)
            return $"'{monster.objPrefabName}' needs an InventoryManager to carry a weapon.";
        return WeakGroups(monster, body) ?? Parts(body);
    }

    static string? WeakGroups(ovMonsterInfo monster, SceneObject body) => monster.weakLevel
        .Where(level => !body.AllInChildren<HitBox>().Exists(box => box.weakGroup == level.weakGroup))
        .Select(level => $"No hit box of '{monster.objPrefabName}' is in {level.weakGroup}.").FirstOrDefault();

    /// A clip that names a missing part moves nothing.
    static string? Parts(SceneObject body)
    {
        var animator = body.Get<Animator>();
        if (animator == null || animator.Graph == null) return null;
        IEnumerable<string> bones = body.Get<Puppet>() is var puppet && puppet != null ? puppet.Skeleton.Names : [];
        // Bones of the Puppet's skeleton count as parts although no child object need bear their
        // names; without a Puppet only descendants count.
        return animator.Graph.MovedParts.Except(bones).Where(part => part != "" && body.Descendant(part) == null)
            .Select(part => $"A clip of '{body.Name}' moves '{part}', which it does not have.").FirstOrDefault();
    }
}
