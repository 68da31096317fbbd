/*
 * Gives VersusMode its scores from the two teams: the better one is held against the goal, and
 * ResultByScore compares them, while _GameEnd takes the result it is given.
 */
namespace Game;

// Two teams against each other.
public sealed class Versus3on3Mode : VersusMode
{
    public override int GoalScore => GLOBAL.INGAME.PVPMODE_TEAM_GOAL_SCORE;
    protected override int BestScore => Math.Max(ScoreOf(TeamInfo.TeamPlayerRed), ScoreOf(TeamInfo.TeamPlayerBlue));

    static int ScoreOf(int team) => GameInfo.Current != null ? GameInfo.Current.teamInfos[team].TeamScore : 0;

    protected override eResult ResultByScore()
    {
        // With red at 12 and blue at 9 the lead is 3, so red has won.
        int lead = ScoreOf(TeamInfo.TeamPlayerRed) - ScoreOf(TeamInfo.TeamPlayerBlue);
        return lead == 0 ? eResult.Draw : Util.IsWinTeam(lead > 0 ? ETeam.Red : ETeam.Blue) ? eResult.Win : eResult.Lose;
    }

    public override void _GameEnd(eResult result) => mGameResult = result;

    public override void CallbackTimeover()
    {
        base.CallbackTimeover();
        if (mGameResult == eResult.None) mGameResult = eResult.Lose;        // the server's word may have come first
    }
}
