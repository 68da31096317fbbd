namespace Game;

// Everybody against everybody. The player's place decides, whatever result is handed in.
public sealed class Versus1on1Mode : VersusMode
{
    protected override int GoalScore => GLOBAL.INGAME.PVPMODE_FFA_GOAL_SCORE;

    static eResult ResultByPlace()
    {
        Util.UpdateScore_Individual();
        return Registry.MyPlayer is { } me ? Util.GetGameResult_FFA(me) : eResult.Lose;
    }

    public override void _GameEnd(eResult result) => mGameResult = ResultByPlace();

    public override bool GameEnd(eResult result, bool bGamePause, bool bTimeOver, bool bAllDeath) =>
        base.GameEnd(ResultByPlace(), bGamePause, bTimeOver, bAllDeath);

    public override void CallbackTimeover()
    {
        base.CallbackTimeover();
        if (Util.IsNotConnectPlay()) EndWithoutServer(ResultByPlace());
    }
}
