/*
 * Takes requests to start a skill, by instance, name, place or factory index, or from another
 * player's notice. MayStart filters them, and Queue then stores the skill with its target data for
 * Update to take up; in a multiplayer game StartSkill also reports the start. The CheckAndStart
 * methods first let the skill test the request in checkSkillParam and start it with the result.
 * StartInTurn fills a separate queue, from which Update draws.
 */
using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Game;

// A start only queues the skill for the next Update; a second one before that takes its place.
public sealed partial class ovSkillManager
{
    public readonly SkillParam skillParam = new();          // of the skill that is queued, and then runs
    /// <summary>
    /// Kept apart from skillParam, so that a check, even a failed one, does not disturb the target
    /// of the running skill.
    /// </summary>
    readonly SkillParam checkSkillParam = new();
    readonly Queue<ovSkillInfo> waiting = [];
    public ovSkillInfo? pendingSkill;

    /// <summary>
    /// Without a resource manager, or with its toggles not in force, skills are allowed.
    /// </summary>
    static bool AreSwitchedOff =>
        Core.Presenter.Get<ResourceManager>() is var resources && resources != null
        && resources.IsToggleEnableStart && !resources.IsToggleEnable(ResourceManager.EToggleEnable.Skill);

    public bool StartSkill(ovSkillInfo? skillInst, bool bStartForce, SkillParam? param)
    {
        if (AreSwitchedOff || !MayStart(skillInst, bStartForce)) return false;
        if (Util.IsMultiPlay()) _SendPlayerSkillInfo(skillInst.iFactoryIndex, bStartForce, param);
        Queue(skillInst, param);
        return true;
    }

    public bool StartSkill(string name, bool bStartForce, SkillParam? param) => StartSkill(GetSkill(name), bStartForce, param);
    /// <summary>
    /// Looks in `skills` only; GunSkillIndex is resolved by CheckAndStartSkill, not here.
    /// </summary>
    public bool StartSkill(int skillIndex, bool bStartForce, SkillParam? param) => StartSkill(At(skills, skillIndex), bStartForce, param);

    public bool StartSkillbySkillFactoryIndex(int skillFactoryIndex, bool bStartForce, SkillParam? param) =>
        StartSkill(GetSkillByFactoryIndex(skillFactoryIndex), bStartForce, param);

    // Forces several starts, as of a soldier's traits: one a frame, so that none replaces another.
    public void StartInTurn(ReadOnlySpan<int> skillFactoryIndices)
    {
        // Indices of 0 or less and those that this character does not own are passed over.
        foreach (int index in skillFactoryIndices)
            if (index > 0 && GetSkillByFactoryIndex(index) is var skill && skill != null) waiting.Enqueue(skill);
    }

    /// <summary>
    /// The order matters: Check fills checkSkillParam, which StartSkill then copies.
    /// </summary>
    public bool CheckAndStartSkill(ovSkillInfo? skillInfo, bool bStartForce, SkillParam? extSkillparam) =>
        skillInfo != null && Check(skillInfo, bStartForce, extSkillparam) && StartSkill(skillInfo, bStartForce, checkSkillParam);

    public bool CheckAndStartSkill(string name, bool bStartForce, SkillParam? extSkillparam) =>
        CheckAndStartSkill(GetSkill(name), bStartForce, extSkillparam);

    public bool CheckAndStartSkill(int skillIndex, bool bStartForce, SkillParam? extSkillparam) =>
        CheckAndStartSkill(GetSkillByIndex(skillIndex), bStartForce, extSkillparam);

    // Of a skill that another player has used.
    public void StartSkillbyMultiPlayNotice(int skillFactoryIndex, bool bStartForce, SkillParam? param)
    {
        // Nothing is sent from here, or the notice would be answered with another one.
        var skill = GetSkillByFactoryIndex(skillFactoryIndex);
        if (!MayStart(skill, bStartForce)) return;
        Queue(skill, param);
        if (skill is ovSkillThrow throwing && !ownerCharacter.IsAIPlayerActor()) throwing.bSyncThrowSkill = true;
    }

    public bool ThrowSkillbyMultiPlayNotice(int skillFactoryIndex, Vector3 targetPos) =>
        GetSkillByFactoryIndex(skillFactoryIndex) is ovSkillThrow throwing && throwing.ThrowSkill(targetPos);

    /// <summary>
    /// Force skips only the test of enabling, cool-down and uses left; the skill must still be in
    /// one of the two lists.
    /// </summary>
    bool MayStart([NotNullWhen(true)] ovSkillInfo? skill, bool forced) =>
        skill != null && (skills.Contains(skill) || gunSkills.Contains(skill)) && (forced || skill.isUsable);

    bool Check(ovSkillInfo skill, bool forced, SkillParam? given)
    {
        Fill(checkSkillParam, given);
        return skill.CheckSkillUsable(checkSkillParam, forced);
    }

    void Queue(ovSkillInfo skill, SkillParam? param)
    {
        pendingSkill = skill;
        Fill(skillParam, param);
    }

    static void Fill(SkillParam block, SkillParam? from)
    {
        // Without given data the block is cleared, so the target of an earlier start does not
        // carry over.
        if (from == null) block.Clear();
        else block.CopyFrom(from);
    }

    void _SendPlayerSkillInfo(int skillFactoryIndex, bool bStartForce, SkillParam? param)
    {
        const int MonsterTeam = 2;
        var owner = ownerCharacter;
        if (owner.TeamID == MonsterTeam) return;
        // An owner without the player tag sends nothing and takes the notice path locally, which
        // also marks a throw as synchronised. Otherwise my machine reports my own player and the
        // host reports computer players, so one start is not reported by several machines.
        if (!owner.Object.Tag.Equals("player", StringComparison.OrdinalIgnoreCase))
            StartSkillbyMultiPlayNotice(skillFactoryIndex, bStartForce, param);
        else if (owner.GamePlayerStatus == ePlayerStatus.Mine || owner.IsAIPlayerActor() && Util.IsHost())
            owner.SendSkillInfo(owner.uNetId, skillFactoryIndex, param);
    }
}
