namespace Game;

// In team play, whoever has hurt a victim shortly before another's kill has helped. Each client tells of its own player's help, the
// host also of that of the computer's players.
public static class Assists
{
    static readonly TimeSpan window = TimeSpan.FromSeconds(3);

    public static void Credit(GameCharacter victim, Player killer)
    {
        if (!Util.IsTeamPlay()) return;
        foreach (var player in Registry.BattleRoom.Players)
            if (player != killer && player.GameCharacter is CharacterHuman helper && helper != null && helper != victim
                && (helper.IsDecidedHere || GameActor.IsLocalPlay) && Clock.Local - victim.LastHurtBy(player.NetID) < window)
                Credit(helper);
    }

    static void Credit(CharacterHuman helper)
    {
        helper.assist++;
        if (!GameActor.IsLocalPlay) helper.OnSendP2P_Assist_PVP(helper.assist);
        if (helper.IsMyPlayerActor()) RewardMine(helper);
    }

    static void RewardMine(CharacterHuman me)
    {
        if (GameUI.instance != null) GameUI.instance.KillMarkActivate(EDamageType.Bullet, EHitBox.None, 0, false, false, true);
        me.gunSkillManager?.IncreaseGunSkillGage(GunSkillManager.GageType.Assist);
        Registry.MyPlayer?.Report?.SetReport(ovAchievements.eType.Assist, me.assist);
        KillScore.AdvanceQuests(ENewCondition.AssistCount, eMissionLayer.ALL);
        var weapon = me.GetWeapon(EWeaponSlot.Primary);
        KillScore.AdvanceGunScore(weapon == null ? -1 : weapon.iFactoryIndex, eData.assist);
    }
}
