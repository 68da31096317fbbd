/*
 * Gives VersusMode its scores from single soldiers: the highest kill count is what gets held
 * against the goal, and the player's own result comes from his place among all.
 */
namespace Game;

// Everybody against everybody. The player's place decides, whatever result is handed in.
public sealed class Versus1on1Mode : VersusMode
{
    public override int GoalScore => GLOBAL.INGAME.PVPMODE_FFA_GOAL_SCORE;

    protected override int BestScore
    {
        get
        {
            // An empty room gives 0.
            int best = 0;
            foreach (var player in Registry.BattleRoom.Players)
                if (player.GameCharacter is CharacterHuman soldier && soldier != null) best = Math.Max(best, soldier.kill);
            return best;
        }
    }

    protected override eResult ResultByScore()
    {
        Util.UpdateScore_Individual();
        // Without a player there is no place to look up, so it counts as lost.
        return Registry.MyPlayer is { } me ? Util.GetGameResult_FFA(me) : eResult.Lose;
    }

    public override void _GameEnd(eResult result) => mGameResult = ResultByScore();

    public override bool GameEnd(eResult result, bool bGamePause, bool bTimeOver, bool bAllDeath) =>
        base.GameEnd(ResultByScore(), bGamePause, bTimeOver, bAllDeath);
}
