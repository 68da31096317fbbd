namespace Game;

// The server says that this controller's character has killed somebody.
public partial class NetController
{
    static readonly TimeSpan AssistWindow = TimeSpan.FromSeconds(3);

    void _ActorDeadInfo(GameCharacter character, Packet packet)
    {
        if (!Util.IsPVPModePlay()) return;
        packet.Read(out uint victimID);
        if (Util.GetPlayer(victimID) is not { } victimPlayer) return;
        var victim = victimPlayer.GameCharacter;
        if (victim != null) Fell(victim);

        if (Util.GetPlayer(character.uNetId) is not { } killerPlayer) return;
        var killer = killerPlayer.GameCharacter;
        if (killer != null) CreditKill(killer, victim);

        packet.Read(out byte _);
        packet.Read(out byte hitBox);
        packet.Read(out byte _);
        if (GameUI.instance != null) GameUI.instance.UIWnd_KillInfo(killerPlayer.NetID, victimID, (EHitBox)hitBox == EHitBox.Head);
        if (!Util.IsDemolitionModePlay()) KillScore.Count(victimPlayer.TeamID);
    }

    static void Fell(GameCharacter victim)
    {
        victim._ProcessDead(null);
        if (victim is not CharacterHuman human) return;
        human.death++;
        if (!human.IsMyPlayerActor() || Registry.MyPlayer?.Report is not { } report) return;
        report.SetReport(ovAchievements.eType.Death, human.death);
        report.CheckAllAchievements();
        report.InitReport(ovAchievements.eType.Continueous_Kill);
    }

    void CreditKill(GameCharacter killer, GameCharacter? victim)
    {
        if (killer is CharacterHuman human) human.kill++;
        if (victim != null && IHaveHelped(killer, victim) && Registry.MyCharacter is CharacterHuman me && me != null) CreditAssist(me);
        if (killer.IsMyPlayerActor() && MissionCore.instance != null) MissionCore.UpdateQuestInfo();
        killer.bSkillshot = damageT == EDamageType.Grenade;
    }

    static bool IHaveHelped(GameCharacter killer, GameCharacter victim) =>
        Util.IsTeamPlay() && !killer.IsMyPlayerActor() && !victim.IsMyPlayerActor() && Clock.Local - victim.assistTime < AssistWindow;

    static void CreditAssist(CharacterHuman me)
    {
        me.assist++;
        if (GameUI.instance != null) GameUI.instance.KillMarkActivate(EDamageType.Bullet, EHitBox.None, 0, false, false, true);
        me.gunSkillManager?.IncreaseGunSkillGage(GunSkillManager.GageType.Assist);
        me.OnSendP2P_Assist_PVP(me.assist);
        KillScore.AdvanceQuests(ENewCondition.AssistCount, eMissionLayer.ALL);
        var weapon = me.GetWeapon(EWeaponSlot.Primary);
        KillScore.AdvanceGunScore(weapon == null ? -1 : weapon.iFactoryIndex, eData.assist);
        Registry.MyPlayer?.Report?.SetReport(ovAchievements.eType.Assist, me.assist);
    }
}
