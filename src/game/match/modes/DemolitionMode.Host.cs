using static Game.GLOBAL.INGAME;

namespace Game;

// What the host alone does: he judges the rounds and tells when the next step is due.
public partial class DemolitionMode
{
    const ETeam Nobody = ETeam.Count;
    const float RoundStartSeconds = 3, BetweenVerdicts = 1;

    float RoundEndTime;     // seconds in the present state
    bool isRoundOpen;       // from when its start has come back from the server, since the last round's dead would decide it too, until its end has

    protected override void Update_Host()
    {
        switch (playState)
        {
            case eGameState.RoundInit when HasWaited(RoundStartSeconds): AnnounceRound(); break;
            case eGameState.RoundStart when isRoundOpen: JudgeRound(); break;
            case eGameState.RoundEnd when isRoundOpen:
                if (HasWaited(BetweenVerdicts)) JudgeRound();
                break;
            case eGameState.RoundEnd when HasWaited(DEMMODE_ROUND_END_CUTSCENE_TIME): JudgeMatch(); break;
            case eGameState.GameEnd when HasWaited(DEMMODE_GAMEEND_TIME): CloseRoom(); break;
        }
    }

    bool HasWaited(float seconds)
    {
        RoundEndTime += Clock.Delta;
        if (RoundEndTime <= seconds) return false;
        RoundEndTime = 0;
        return true;
    }

    void AnnounceRound()
    {
        playState = eGameState.RoundStart;
        NetUtil.OnSendP2P_DEMMODE_ROUND_START();
    }

    // The server lets it end only once it has seen why, too, and its clock may be behind: until then it is told again. A round that counts for
    // nobody would leave the match without an end.
    void JudgeRound()
    {
        CheckRoundEnd(out var winner, out var result);
        playState = result == eRoundResult.Unknown ? eGameState.RoundStart : eGameState.RoundEnd;
        if (result == eRoundResult.Unknown) return;
        NetUtil.OnSendP2P_DEMMODE_ROUND_END(winner, result, GetInstalledBombID());
    }

    void JudgeMatch()
    {
        var winner = CheckGameEnd();
        playState = winner == Nobody ? eGameState.RoundInit : eGameState.GameEnd;
        if (winner == Nobody) NetUtil.OnSendP2P_DEMMODE_ROUND_INIT();
        else NetUtil.OnSendP2P_DEMMODE_GAME_END(winner);
    }

    void CloseRoom()
    {
        playState = eGameState.Result;
        GameEnd(mGameResult, false, false, false);
        NetUtil.OnSend_WY_GAMEEND_REQ((byte)(mGameResult == eResult.Win ? 1 : 0));
    }

    public void CheckRoundEnd(out ETeam winTeam, out eRoundResult result) => (winTeam, result) =
        IsBombDefused ? (ETeam.Blue, eRoundResult.BombDefused)
        : IsBombExploded ? (ETeam.Red, eRoundResult.BombExplosion)
        : Time.Remain <= 0 ? (ETeam.Blue, eRoundResult.TimeOver)
        : CheckRoundEnd_AllDeath() is not Nobody and var survivor ? (survivor, eRoundResult.AllDeath)
        : (Nobody, eRoundResult.Unknown);

    // The defence also wins when nobody is left at all.
    public ETeam CheckRoundEnd_AllDeath() =>
        CountLiving(TeamInfo.TeamPlayerRed) == 0 ? ETeam.Blue : CountLiving(TeamInfo.TeamPlayerBlue) == 0 ? ETeam.Red : Nobody;

    public ETeam CheckGameEnd() =>
        ScoreOf(ETeam.Blue) >= DEMMODE_ROUND_WIN ? ETeam.Blue : ScoreOf(ETeam.Red) >= DEMMODE_ROUND_WIN ? ETeam.Red : Nobody;
}
