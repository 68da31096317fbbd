using System.Numerics;
using static Game.GLOBAL.INGAME;

namespace Game;

// Rounds of two teams about a bomb: red plants it, blue defends. The host judges; everybody, he too, follows what he relays.
public partial class DemolitionMode : Mode
{
    public enum eGameState { Ready, RoundInit, RoundStart, RoundEnd, GameEnd, Result }
    public enum eRoundResult { Unknown, AllDeath, BombExplosion, BombDefused, TimeOver }

    const int AttackText = 9176, DefendText = 9177, LastManText = 9185;
    const float NoticeSeconds = 3, SpectatingDelay = 3;

    public eGameState playState;
    public int Round;

    static TeamInfo[] Teams => GameInfo.Current != null ? GameInfo.Current.teamInfos : [];
    static int ScoreOf(ETeam team) => Teams is { Length: > 0 } teams ? teams[(int)team].TeamScore : 0;

    public override void Initialize()
    {
        Time.Limit = DEMMODE_ROUND_TIME;
        base.Initialize();
        SpectatingHelper.Init();
        Round = 1;
        ShowStanding();
    }

    void ShowStanding() { }

    public override void GameStart()
    {
        base.GameStart();
        if (mIngameScene != null) mIngameScene.RegistEventListener();
        InitRound();
        StartRound();
    }

    protected override void _GameStart()
    {
        if (mIngameScene != null) mIngameScene.StartEvent();
        Time.Reset();
    }

    // The host sees the clock by himself, and within a round nobody comes back.
    public override void CallbackTimeover() { }
    public override void RespawnCharacter(uint playerID, uint spawnIndex) { }

    public void InitRound() { }

    void WindUpClock() { }

    public virtual void StartRound()
    {
        playState = eGameState.RoundStart;
        GameResume();
        Util.ResumeAllAI();
        Util.EnableMyPlayerInput(true);
        ShowNotice(Util.IsOffenceTeam() ? AttackText : DefendText, NoticeSeconds);
        ShowStartUI();
    }

    static void ShowNotice(int text, float seconds) { }

    public virtual void OnRecvP2P_RoundInit() { }

    public virtual void OnRecvP2P_RoundEnd(byte winTeam, byte result, byte bombId) { }

    public virtual void OnRecvP2P_GameEnd(byte winTeam) { }

    protected override void UpdateUI() { }

    static int CountLiving(int teamID)
    {
        int count = 0;
        foreach (var player in Registry.BattleRoom.Players)
            if (player.TeamID == teamID && player.GameCharacter != null && !player.GameCharacter.IsDead()) count++;
        return count;
    }

    public override void StartSpectating()
    {
        if (CheckRoundEnd_AllDeath() == Nobody) Run(_StartSpectating(SpectatingDelay, false));
    }

    public override void CheckNextSpectating()
    {
        Stop(nameof(_CheckNextSpectating));
        Run(_CheckNextSpectating(SpectatingDelay));
    }

    public override void StopSpectating() => _StopSpectating();
}
