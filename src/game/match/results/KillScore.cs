namespace Game;

// What a death counts for, whether the server has told of it or it has happened here.
public static partial class KillScore
{
    // Without a known killer it is a death and no more.
    public static void Book(Player victim, Player? killer, EDamageType means, EHitBox part, GameActor? weapon = null)
    {
        BookDeath(victim.GameCharacter);
        if (killer == null) return;
        BookKill(killer.GameCharacter, victim.GameCharacter);
        if (killer.GameCharacter != null) killer.GameCharacter.bSkillshot = means == EDamageType.Grenade;
        if (victim.GameCharacter != null) Assists.Credit(victim.GameCharacter, killer);
        if (GameUI.instance != null) GameUI.instance.UIWnd_KillInfo(killer.NetID, victim.NetID, part == EHitBox.Head, SignOf(means, weapon));
        if (!Util.IsDemolitionModePlay()) Count(victim.TeamID);
    }

    // Of what has killed him in place of the killer's gun.
    static string? SignOf(EDamageType means, GameActor? weapon) =>
        weapon is GameCharacter { IsDrone: true } ? "Goods/Drone" : means == EDamageType.ObjectExplosion ? "Sign/Blast" : null;

    public static void BookDeath(GameCharacter? victim)
    {
        if (victim is not CharacterHuman soldier || soldier == null) return;
        soldier.death++;
        soldier.EndKillRun();
        if (!soldier.IsMyPlayerActor() || Registry.MyPlayer?.Report is not { } report) return;
        report.SetReport(ovAchievements.eType.Death, soldier.death);
        report.CheckAllAchievements();
        report.InitReport(ovAchievements.eType.Continueous_Kill);
    }

    // Nobody gains by himself or his own side.
    public static void BookKill(GameActor? killer, GameCharacter? victim)
    {
        if (killer is not CharacterHuman soldier || soldier == null || soldier.IsSameTeam(victim)) return;
        soldier.kill++;
        soldier.CountForKillRun();
    }

    // A death is a point for the other team. In individual play the HUD reads the players' own counts.
    static void Count(int victimTeamID)
    {
        if (Util.IsIndividualPlay()) Show(0, 0);
        var match = GameInfo.Current;
        if (!Util.IsTeamPlay() || match == null) return;
        var (red, blue) = (match.teamInfos[(int)ETeam.Red], match.teamInfos[(int)ETeam.Blue]);
        var scorer = (ETeam)victimTeamID switch { ETeam.Red => blue, ETeam.Blue => red, _ => null };
        if (scorer != null) scorer.TeamScore++;
        Show(red.TeamScore, blue.TeamScore);
    }

    static void Show(int red, int blue)
    {
        if (GameUI.instance != null) GameUI.instance.UIWnd_SetScore(red, blue);
    }

    // Quests pay, so only matches that pay count for them: neither the range nor bots without the game server.
    public static partial void AdvanceQuests(ENewCondition condition, eMissionLayer layers);

    public static void AdvanceGunScore(int weaponFactoryIndex, eData counter) =>
        Registry.gunScoreReport.SetValue(weaponFactoryIndex, counter, 1);
}
