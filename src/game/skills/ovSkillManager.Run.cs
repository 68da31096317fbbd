/*
 * Steps a character's skills once a frame. Update moves a waiting start into the pending place,
 * turns the pending skill into the current one or into buff copies, then steps both skill lists
 * and last the running buffs. A skill that reports Complete exits at once or, if its record says
 * so, is held until its duration has passed. currentSkill, pendingSkill and bRealExitSkill carry
 * the state between these steps. Animation, sound, hit and actor events go to the current skill
 * only.
 */
namespace Game;

public sealed partial class ovSkillManager
{
    public ovSkillInfo? currentSkill;
    public ovSkillInfo? beforeSkill;                        // entered last; stays after its end
    public bool bRealExitSkill;                             // a skill has done its work and waits for its duration
    public bool bAfterSkillAddDamageOccur;                  // the boss reads and clears it

    // At most one of each skill.
    public LinkedList<ovSkillBuff> RunBuffSkills { get; set; } = [];

    /// <summary>
    /// A queued skill counts as in use before Update has entered it, and it hides the one that
    /// still runs.
    /// </summary>
    public ovSkillInfo? SkillInUse => pendingSkill != null ? pendingSkill : currentSkill;
    public bool IsInSkillState => SkillInUse != null;

    public void Update(float timeDelta)
    {
        // Waits until nothing is pending, as StartSkill would overwrite the pending skill.
        if (pendingSkill == null && waiting.TryDequeue(out var next)) StartSkill(next, true, null);
        TakePending();
        UpdateSkill(skills, timeDelta);
        UpdateSkill(gunSkills, timeDelta);
        UpdateBuffs(timeDelta);
    }

    void TakePending()
    {
        var skill = pendingSkill;
        if (skill == null) return;
        // Emptied before any exit or enter code runs, so that a start made from there is kept for
        // the next Update.
        pendingSkill = null;
        if (skill is ovSkillBuff buff)
        {
            Cast(buff);
            return;
        }
        // This also clears bRealExitSkill; otherwise the new skill would be held instead of
        // updated.
        EndCurrent();
        currentSkill = beforeSkill = skill;
        skill.EnterSkill(skillParam);
        // The weight gathered while the computer passed it over starts again from 0.
        skill.PotentialWeight = 0;
    }

    void Cast(ovSkillBuff buff)
    {
        buff.ReleasePlayer();                               // a buff does not keep its caster busy
        if (buff.eTargetType is ovSkillInfo.ESkillTargetType.TargetActor or ovSkillInfo.ESkillTargetType.TargetMaster)
            AddBuffSkills(buff, ownerCharacter);
        else if (buff.eTargetType == ovSkillInfo.ESkillTargetType.TargetTeam && ownerCharacter.teamInfo != null)
            foreach (var member in ownerCharacter.teamInfo.actorTeamMember)
                if (member != null && member is GameCharacter mate && !mate.IsDead()) mate.skillManager.AddBuffSkills(buff, ownerCharacter);
    }

    /// <summary>
    /// Runs in the receiver's manager: ownerCharacter is the one who gets the buff, castCharacter
    /// the one who cast it.
    /// </summary>
    void AddBuffSkills(ovSkillBuff buffSkill, GameCharacter castCharacter)
    {
        if (RunningBuff(buffSkill.iFactoryIndex) is var running && running != null)
        {
            // A second cast restarts the time of the running copy instead of adding another.
            running.fStateTime = 0;
            running.StartAnimation();
            return;
        }
        // The pattern in the skill list is not stepped, and a team cast needs one instance for
        // each mate.
        var copy = (ovSkillBuff)buffSkill.CreateClone();
        copy.InitSkill(ownerCharacter);
        (copy.bSkipAnimation, copy.IsGunSkill) = (ownerCharacter != castCharacter, buffSkill.IsGunSkill);
        RunBuffSkills.AddLast(copy);
        copy.EnterSkill(skillParam);
    }

    // Of several skills that make their owner faster, one counts.
    public float BestMoveSpeed
    {
        get
        {
            // The largest value wins, without a sum: a current skill of 2 with buffs of 3 and 1
            // gives 3. Values below 0 count as 0.
            float best = currentSkill != null && currentSkill.IsPlaying ? MathF.Max(0, currentSkill.SkillMoveSpeed) : 0;
            foreach (var buff in RunBuffSkills) if (buff.IsPlaying) best = MathF.Max(best, buff.SkillMoveSpeed);
            return best;
        }
    }

    /// <summary>
    /// Compares factory indices because the running buffs are copies, not the instances in the
    /// skill lists.
    /// </summary>
    public ovSkillBuff? RunningBuff(int skillFactoryIndex)
    {
        foreach (var buff in RunBuffSkills) if (buff.iFactoryIndex == skillFactoryIndex) return buff;
        return null;
    }

    // The buffs in these lists are patterns only: they neither run nor cool down.
    void UpdateSkill(List<ovSkillInfo> skillList, float timeDelta)
    {
        // Going by index allows a step to add a skill; a foreach would throw.
        for (int i = 0; i < skillList.Count; i++)
        {
            var skill = skillList[i];
            if (skill is ovSkillBuff) continue;
            if (!skill.IsPlaying) skill.UpdateCoolTime(timeDelta, 1);
            else if (!UpdateSkill_Internal(skill, timeDelta) && skill == currentSkill) currentSkill = null;
        }
    }

    void UpdateBuffs(float timeDelta)
    {
        for (var node = RunBuffSkills.First; node != null;)
        {
            // Taken before the step, because a removed node loses its Next. The step can also
            // empty the list, as Destroy does; node.List is then null and nothing is removed.
            var next = node.Next;
            if (!UpdateSkill_Internal(node.Value, timeDelta))
            {
                node.Value.DestroyItem();
                node.List?.Remove(node);
            }
            node = next;
        }
    }

    // Whether the skill goes on.
    bool UpdateSkill_Internal(ovSkillInfo skill, float timeDelta)
    {
        if (bRealExitSkill) return Hold(skill, timeDelta);
        var result = skill.UpdateSkill(timeDelta);
        if (!skill.IsPlaying) return false;                 // its own hit came back and killed the owner
        if (result == ESkillUpdateResult.Working) return true;
        if (!skill.RealExitSkillBySkillDuration)
        {
            skill.ExitSkill();
            return false;
        }
        bRealExitSkill = true;
        // Or-ed in, so that a mark that the boss has not read yet survives.
        bAfterSkillAddDamageOccur |= skill.bAfterSkillAddDamage;
        return true;
    }

    /// <summary>
    /// Only time passes here. With a duration of 3, a state time of exactly 3 still waits and 3.01
    /// exits.
    /// </summary>
    bool Hold(ovSkillInfo skill, float timeDelta)
    {
        skill.fStateTime += timeDelta;
        if (skill.fStateTime <= skill.SkillDuration) return true;
        skill.ExitSkill();
        bRealExitSkill = false;
        return false;
    }

    /// <summary>
    /// Leaves the waiting starts and the running buffs alone, so a waiting skill can still begin at
    /// the next Update.
    /// </summary>
    public void ForceSkillEnd()
    {
        EndCurrent();
        pendingSkill = null;
    }

    void EndCurrent()
    {
        if (currentSkill == null) return;
        // A skill that has already stopped is not exited a second time.
        if (currentSkill.IsPlaying) currentSkill.ExitSkill();
        (currentSkill, bRealExitSkill) = (null, false);
    }

    public void StopAllGunSkillBuff()
    {
        // Stop must not change the list, which would break this loop; UpdateBuffs removes a buff
        // once its step says that it is over.
        foreach (var buff in RunBuffSkills) if (buff.IsGunSkill) buff.Stop();
    }

    public void OnAnimEvent(string animeventTag)
    {
        if (currentSkill != null) currentSkill.OnAnimEvent(animeventTag);
    }

    public void OnSkillSoundEvent(string sndeventTag)
    {
        if (currentSkill != null) currentSkill.OnSkillSoundEvent(sndeventTag);
    }

    public void NotifyAttackBox(GameActor? attacked, EHitBox hitboxtype)
    {
        if (currentSkill != null) currentSkill.NotifyAttackBox(attacked, hitboxtype);
    }

    public void OnActorEvent(ActorEvent? acEvent)
    {
        if (acEvent != null && currentSkill != null) currentSkill.OnActorEvent(acEvent);
    }
}
