/*
 * Settles what follows when a character's health runs out. _ProcessDeadStatus runs on the victim
 * and leads: without a server it first carries out the death itself, then BookKill hands out
 * combo, rewards and the memory for revenge, and in unconnected play NotConnectActorDeadInfo books
 * the score. RewardMyKill runs on the victim too, with the local player passed in as me, so plain
 * members there belong to the fallen. The revenge id stays on the player between deaths, set when
 * he falls and spent at his next kill.
 */
using Counter = Game.ovAchievements.eType;

namespace Game;

// Who has killed this character, and what he gets for it.
public partial class GameCharacter
{
    /// <summary>
    /// The mask has all bits set but those of GunMission; AdvanceProgress books the gun's own score
    /// by a separate call.
    /// </summary>
    const eMissionLayer KillQuestLayers = ~eMissionLayer.GunMission;

    public uint RevengeNetId { get; set; }      // who killed the player last
    public bool bSkillshot;                     // by a grenade

    Mode? GameMode => inGameScene == null ? null : inGameScene.GameMode;

    // A hit has taken the last of its health.
    public void _ProcessDeadStatus(GameActor? attacker, DamageInstance dmgInstance)
    {
        if (Animator != null) Animator.Enabled = true;
        if (Util.IsNotConnectPlay() || Util.IsSinglePlay()) DieWithoutServer(attacker);
        if (this is CharacterHuman) CharacterHuman.LastVictim = this;
        if (attacker != null) BookKill(attacker, dmgInstance);
        if (Util.IsNotConnectPlay()) NotConnectActorDeadInfo(attacker, dmgInstance);
        if (bCheckOwnerActiveOnThrow) DropGrenade();
    }

    void DieWithoutServer(GameActor? attacker)
    {
        // Set before _ProcessDead, so that the killer is known while the death runs.
        attakerOfKill = attacker;
        _ProcessDead(attacker);
        WriteAttackResult(attacker);
        // Unconnected play stops here because NotConnectActorDeadInfo books the same death through
        // KillScore.Book; going on would book it twice.
        if (Util.IsNotConnectPlay()) return;
        KillScore.BookDeath(this);          // on the range and in an act whatever falls counts
        KillScore.BookKill(attacker, this);
    }

    // The player's team keeps count of what it has killed.
    void WriteAttackResult(GameActor? attacker)
    {
        var mine = Registry.MyCharacter;
        if (attacker == null || mine == null || mine.teamInfo == null) return;
        // A victim from the player's own team is not counted. The iFactoryIndex is the victim's.
        if (attacker.IsMyPlayerTeam() && !IsMyPlayerTeam()) mine.teamInfo.WriteAttackTeamResult(iFactoryIndex);
    }

    void BookKill(GameActor attacker, DamageInstance hit)
    {
        // The kill of a friend, a mercenary or a summoned actor also goes through CountCombo, but
        // the number is used only when the killer is the local player.
        int combo = FightsForMe(attacker) ? CountCombo(attacker.IsMyPlayerActor()) : 0;
        var killer = attacker as CharacterHuman;
        if (killer != null && killer.IsMyPlayerActor()) RewardMyKill(killer, hit, combo);
        if (killer != null) CharacterHuman.LastKiller = killer;
        if (IsMyPlayerActor() && currentCamera != null) currentCamera.TurnToKiller(attacker);
        // Only another human is remembered: a killer of another kind, or the player himself,
        // leaves the earlier id in place.
        if (IsMyPlayerActor() && killer != null && !killer.IsMyPlayerActor()) RevengeNetId = killer.uNetId;
    }

    static bool FightsForMe(GameActor actor) =>
        actor.IsMyPlayerActor() || actor.IsMercenaryPlayerActor() || actor.IsFriendActor() || actor.IsMySummonedActor();

    static int CountCombo(bool mine)
    {
        // Without a GameUI nothing is shown, yet the count is still read.
        if (GameUI.instance != null) GameUI.instance.ShowComboUI(true, mine);
        return Util.GetComboCount();
    }

    void RewardMyKill(CharacterHuman me, DamageInstance hit, int combo)
    {
        // Read before the reset below. Any kill spends the id: with 7 stored, killing 9 gives no
        // revenge and clears it, so killing 7 afterwards gives none either.
        bool revenge = me.RevengeNetId == uNetId;
        // A grenade or an exploding object that hits the head makes no headshot.
        bool headshot = hit is { eDamageType: EDamageType.Bullet or EDamageType.Rocket, eHitBoxAttacked: EHitBox.Head };
        me.RevengeNetId = 0;
        // Stored on the victim, and before ReportKill, which reads it for Skill_Kill.
        bSkillshot = hit.eDamageType == EDamageType.Grenade;

        var hud = GameUI.instance;
        if (me.currentCamera != null) me.currentCamera.StayWith(this);
        if (hud != null) hud.KillMarkActivate(hit.eDamageType, hit.eHitBoxAttacked, combo, revenge, bSkillshot, false);
        PlayKillSound(me, headshot);
        // With no HUD to ask, -1 goes in as the weapon index.
        AdvanceProgress(headshot, hud == null ? -1 : hud.iCurrentWeaponIndex);
        if (hit.eDamageType is EDamageType.Bullet or EDamageType.Rocket or EDamageType.ObjectExplosion)
            me.gunSkillManager?.IncreaseGunSkillGage(GunSkillManager.GageType.Kill);
        if (Registry.MyPlayer?.Report is { } report)
        {
            ReportKill(report, me, headshot, combo);
            if (hit.eDamageType == EDamageType.ObjectExplosion && hit.attackerWeapon == null) report.NoteDrumKill();
        }

        // Comes last, so that a training target has already given the usual rewards.
        if (!Util.IsTrainingModePlay() || !compareObjectTag(GameTags.Target)) return;
        if (inGameScene != null) inGameScene.SetTrainingDeathEvent();
        OnTrainingDeadEvent();
    }

    static void PlayKillSound(CharacterHuman me, bool headshot)
    {
        if (!headshot)
        {
            Util.PlaySound(Cue.Kill, UISound.Trigger.Custom);
            return;
        }
        me.Play2DSoundQZ(SoundTag.HeadShot);
        me.Play2DSoundQZ(SoundTag.HeadShotBlood);
        // The two cues above play for any headshot, the voice only on a draw of 0.
        if (Chance.Effects.Range(0, 2) == 0) me.Play2DSoundQZ(SoundTag.HeadShotVoice);
    }

    static void AdvanceProgress(bool headshot, int weaponFactoryIndex)
    {
        // A headshot counts as a headshot and, below, as a kill too: four calls where a body shot
        // makes two.
        if (headshot)
        {
            KillScore.AdvanceQuests(ENewCondition.HeadShotCount, KillQuestLayers);
            KillScore.AdvanceGunScore(weaponFactoryIndex, eData.headShot);
        }
        KillScore.AdvanceQuests(ENewCondition.KillCount, KillQuestLayers);
        KillScore.AdvanceGunScore(weaponFactoryIndex, eData.kill);
    }

    void ReportKill(GameReport report, CharacterHuman me, bool headshot, int combo)
    {
        report.SetReport(Counter.Combo, combo);
        if (headshot) report.SetReport(Counter.Headshot, 1);
        // These counters need a victim with the Player role; combo, headshot and gun are reported
        // for other victims as well.
        if (eActorRole == ActorRole.Player)
        {
            report.SetReport(Counter.Kill, 1);
            report.SetReport(Counter.Continueous_Kill, 1);
            if (bSkillshot) report.SetReport(Counter.Skill_Kill, 1);
        }
        // Index 0 reports GunA_Kill, 1 reports GunB_Kill, and another index, say 2, reports
        // nothing. It is the weapon in hand when the kill is booked.
        if (me.GetCurrWeaponIndex() is var gun and (0 or 1)) report.SetReport(gun == 0 ? Counter.GunA_Kill : Counter.GunB_Kill, 1);
    }

    // What the server's notice does in a networked match, and its word that the goal is reached. A drone has its owner's net id:
    // its kills are his, and its end is nobody's death.
    void NotConnectActorDeadInfo(GameActor? attacker, DamageInstance hit)
    {
        if (Util.GetPlayer(uNetId) is not { } victim || victim.GameCharacter != this) return;
        var fight = GameMode as VersusMode;
        if (fight != null && fight.GameResult != eResult.None) return;      // the result stands, whoever still falls
        KillScore.Book(victim, attacker == null ? null : Util.GetPlayer(attacker.uNetId), hit.eDamageType, hit.eHitBoxAttacked, hit.attackerWeapon);
        // Called after Book, so that this kill is in before the goal is tested.
        if (fight != null) fight.EndAtGoal();
    }

    void DropGrenade()
    {
        // The flag is cleared even when there is no grenade, so _ProcessDeadStatus does not come
        // here again for the same throw.
        if (grenadeObj != null)
        {
            grenadeObj.ClearProjectile();
            grenadeObj.Object.Active = false;
        }
        (grenadeObj, bCheckOwnerActiveOnThrow) = (null, false);
    }
}
