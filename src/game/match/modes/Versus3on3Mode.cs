namespace Game;

// Two teams against each other.
public sealed class Versus3on3Mode : VersusMode
{
    protected override int GoalScore => GLOBAL.INGAME.PVPMODE_TEAM_GOAL_SCORE;

    public override void _GameEnd(eResult result) => mGameResult = result;

    public override void CallbackTimeover()
    {
        base.CallbackTimeover();
        if (Util.IsNotConnectPlay()) EndWithoutServer(ResultByScore());
        else if (mGameResult == eResult.None) mGameResult = eResult.Lose;       // the server's word may have come first
    }

    static eResult ResultByScore()
    {
        if (GameInfo.Current == null) return eResult.Draw;
        var teams = GameInfo.Current.teamInfos;
        int lead = teams[TeamInfo.TeamPlayerRed].TeamScore - teams[TeamInfo.TeamPlayerBlue].TeamScore;
        return lead == 0 ? eResult.Draw : Util.IsWinTeam(lead > 0 ? ETeam.Red : ETeam.Blue) ? eResult.Win : eResult.Lose;
    }
}
