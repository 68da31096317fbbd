namespace Game;

// What a kill counts for, whether the server has told of it or it has happened here.
public static class KillScore
{
    // A death is a point for the other team; answers that team. In individual play the HUD reads the players' own counts.
    public static TeamInfo? Count(int victimTeamID)
    {
        if (Util.IsIndividualPlay()) Show(0, 0);
        var match = GameInfo.Current;
        if (!Util.IsTeamPlay() || match == null) return null;
        var (red, blue) = (match.teamInfos[(int)ETeam.Red], match.teamInfos[(int)ETeam.Blue]);
        var scorer = (ETeam)victimTeamID switch { ETeam.Red => blue, ETeam.Blue => red, _ => null };
        if (scorer != null) scorer.TeamScore++;
        Show(red.TeamScore, blue.TeamScore);
        return scorer;
    }

    static void Show(int red, int blue)
    {
        if (GameUI.instance != null) GameUI.instance.UIWnd_SetScore(red, blue);
    }

    // Quests pay, so only matches that pay count for them: neither the range nor bots without the game server.
    public static void AdvanceQuests(ENewCondition condition, eMissionLayer layers)
    {
        if (MissionCore.instance != null && Util.IsPVPModePlay() && !Util.IsNotConnectPlay())
            MissionCore.InputData(new Quest_CheckValueData(condition, 1, Util.GetGameTypeIndex(), layers));
    }

    public static void AdvanceGunScore(int weaponFactoryIndex, eData counter) =>
        Registry.gunScoreReport.SetValue(weaponFactoryIndex, counter, 1);
}
