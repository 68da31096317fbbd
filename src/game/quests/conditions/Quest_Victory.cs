/*
 * Counts a match if its kind passes the comparison with the quest's clear values and IsWin holds.
 * CalculationCount takes the amount from the base and, for a counted deed of the PvP kind, also
 * reports to the leaderboard and achievements. Quest_PvPVictory shares both IsWin and that report.
 */
namespace Game;

// A match of one of the quest's kinds, if it was won.
public sealed class Quest_Victory(ENewCondition condition) : QuestBase(condition)
{
    const int PvP = 2;

    // Outside a match nobody knows better.
    public static bool IsWin =>
        Core.ScenePresenter is not InGameScene scene || scene.GameMode != null && scene.GameMode.mGameResult == eResult.Win;

    public override int CalculationCount(ovQuestFactoryItemBase? questinfo, MissionData? missionData, Quest_Data compareInfo)
    {
        int count = base.CalculationCount(questinfo, missionData, compareInfo);
        if (count > 0 && compareInfo is Quest_CheckValueData { clearValue: PvP }) InputGoogleQuest_PvP();
        return count;
    }

    protected override bool Fits(ovQuestFactoryItemBase? questinfo, Quest_Data compareInfo) =>
        ConvertData<Quest_CheckValueData>(compareInfo) is { } data && Equal_ClearValue(eClearRange.ONCE, questinfo, data) && IsWin;

    // The victory is not in the player's record yet.
    public static void InputGoogleQuest_PvP()
    {
        MissionCore.StartLeader(Type_Google_LeaderBoard.WinCountPVP);
        // One is added for the win just made: 9 on record gives 10 and so WinPVP_10, which 11 to
        // 19 name again. Below 10 no achievement is touched.
        Type_Google_Achievement? reached = (Me.pvp_win + 1) switch
        {
            >= 30 => Type_Google_Achievement.WinPVP_30,
            >= 20 => Type_Google_Achievement.WinPVP_20,
            >= 10 => Type_Google_Achievement.WinPVP_10,
            _ => null,
        };
        if (reached != null) MissionCore.StartAchive(Type_Update_Google_Achievement.Progress, 1, reached.Value);
    }
}
