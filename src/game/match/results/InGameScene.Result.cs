/*
 * Closes a match by building its result, reporting it to the web server and opening the result
 * page. A match on the server comes in through _GameEndNotice or ProcessGameResult_DemolitionMode;
 * both fill the reward kept in Data.InGameRewardData and then call _ProcessGameResult, which
 * starts ReportResult as a sequence of waits. ShowLocalResult fills the same reward from local
 * counts but makes no web calls. The flags isReceiveGameEndNotice and isResultComing keep a
 * repeated notice or call from reporting twice.
 */
using System.Numerics;

namespace Game;

// The end of a match on the game server: it is reported to the web server, which answers with the rewards.
public sealed partial class InGameScene
{
    const int BrokenOff = 998;
    /// <summary>
    /// FinishShotSeconds is both the length of the effect and the wait before a local result page.
    /// ResultDelay is the least time between the start of the report and its page.
    /// </summary>
    const float FinishShotSeconds = 3, ResultDelay = 4;

    /// <summary>
    /// Set by the first _ProcessGameResult that gets past its checks; later calls then start no
    /// second report.
    /// </summary>
    bool isResultComing;

    eResult Outcome => GameMode != null ? GameMode.GameResult : eResult.None;

    void _GameEndNotice(Packet packet)
    {
        // A demolition match gets its result through ProcessGameResult_DemolitionMode instead, so
        // the notice is dropped unread there.
        if (Util.IsDemolitionModePlay() || isReceiveGameEndNotice) return;
        isReceiveGameEndNotice = true;
        packet.Read(out byte winner);
        var reward = NewReward(winner);
        packet.Read(out reward.userCount);
        reward.gameResult = new sGameResult[reward.userCount];
        // The row of this client's own player, from which ReportResult takes the score to save.
        int mine = 0;
        for (int i = 0; i < reward.userCount; i++)
        {
            packet.Read(out uint netId);
            var player = Room.GetPlayer(netId);
            if (player != null && player == Registry.MyPlayer) mine = i;
            // Name, team and assists come from this client; the kills and deaths read next replace
            // its own counts with the server's.
            var entry = ResultOf(player);
            packet.Read(out entry.kill);
            packet.Read(out entry.death);
            packet.Read(out byte _);
            reward.gameResult[i] = entry;
        }
        StopTheFight(onLastKill: true);
        _ProcessGameResult(mine, false, true);
    }

    /// <summary>
    /// Builds one row, the player's own, which is why index 0 is passed on.
    /// </summary>
    public void ProcessGameResult_DemolitionMode(byte winTeam)
    {
        NewReward(winTeam).gameResult = [ResultOf(Registry.MyPlayer) with { nickname = "", teamID = 0 }];
        _ProcessGameResult(0, false, true);
    }

    // Of a match without a server, which its mode has ended. It pays nothing, so only the finish shot is waited for; after an act the
    // ending's cut scene shows the page.
    public void ShowLocalResult(bool afterFinishShot)
    {
        // Outcome is read here, before any wait, so the mode must have settled its result by now.
        var reward = LocalReward(Outcome);
        if (afterFinishShot)
        {
            StopTheFight(onLastKill: false);
            Run(ShowAfterFinishShot(reward));
        }
        else if (Hud != null) Hud.UIWnd_UpdateResultWnd(reward);
    }

    /// <summary>
    /// The winner is worked out from the player's side, which must be 0 or 1: on team 1 a win gives
    /// 1 and a loss gives 1 - 1 = 0. Other results give NoWinner. There is one row per participant,
    /// in the room's order.
    /// </summary>
    GameRewardData LocalReward(eResult result)
    {
        int mine = Registry.MyPlayer?.TeamID ?? 0;
        var reward = NewReward(result switch { eResult.Win => (byte)mine, eResult.Lose => (byte)(1 - mine), _ => NoWinner });
        reward.gameResult = [.. Room.Players.ConvertAll(ResultOf)];
        reward.userCount = (byte)reward.gameResult.Length;
        return reward;
    }

    /// <summary>
    /// The HUD is looked at only after the wait, as it may have gone in the meantime. The page is
    /// filled before it is opened.
    /// </summary>
    static Steps ShowAfterFinishShot(GameRewardData reward)
    {
        yield return Wait.RealSeconds(FinishShotSeconds);
        if (Hud == null) yield break;
        Hud.UIWnd_UpdateResultWnd(reward);
        Hud.ShowResultPage(true, true);
    }

    /// <summary>
    /// Replaces the shared reward and returns that same object, so what callers add to it
    /// afterwards is what _ProcessGameResult finds in Data. It therefore has to come before any row
    /// is stored.
    /// </summary>
    static GameRewardData NewReward(byte winner) =>
        Data.InGameRewardData = new() { winTeamID = winner, isWin = Util.IsWinTeam((ETeam)winner) };

    // As this client has counted.
    static sGameResult ResultOf(Player? player)
    {
        var entry = new sGameResult { nickname = player?.NickName ?? "", teamID = player?.TeamID ?? 0 };
        if (player?.GameCharacter is CharacterHuman soldier)
            (entry.kill, entry.death, entry.assist) = ((byte)soldier.kill, (byte)soldier.death, (byte)soldier.assist);
        return entry;
    }

    static void StopTheFight(bool onLastKill)
    {
        Util.PauseAllAI();
        Util.EnableMyPlayerInput(false);
        if (Hud != null) Hud.OnGameEnd_PlayEffect(null, Vector3.Zero, FinishShotSeconds, onLastKill);
    }

    /// <summary>
    /// IsMultiGamePlayStart is cleared even when the call then stops: for a paused game, a report
    /// already under way, no player or no reward. isResultComing is set before Run, so a call made
    /// during the waits is turned away.
    /// </summary>
    public void _ProcessGameResult(int myResultIndex, bool bGamePause, bool bShowResultUI)
    {
        Registry.IsMultiGamePlayStart = false;
        if (bGamePause || isResultComing || Registry.MyPlayer is not { } me || Data.InGameRewardData is not { } reward) return;
        isResultComing = true;
        Run(ReportResult(me, reward, myResultIndex, bShowResultUI));
    }

    // The result is shown whatever becomes of the calls: the web layer tells of its own failures.
    Steps ReportResult(Player me, GameRewardData reward, int myResultIndex, bool show)
    {
        // Taken before the web calls, so their time counts towards ResultDelay: after 1.5 seconds
        // of calls 2.5 more are waited, after 6 none.
        float began = Clock.RealNow;
        me.Report?.CheckAllAchievements();
        // An index beyond the rows, as with an empty list, gives a score of zeros instead of
        // failing.
        var record = PlayRecord(me, myResultIndex < reward.gameResult.Length ? reward.gameResult[myResultIndex] : default);
        yield return Wait.For(Data.SaveGamePlay(record, static _ => { }));
        int ranking = RankingOf(me);
        if (me.GameCharacter != null) me.GameCharacter.StopSoundQZ(SoundTag.Respawn);
        Data.SaveClearRate(record.clear_rate);
        yield return Wait.For(Data.Read_Hot_Time(static _ => { }));
        yield return Wait.For(RequestRewards(record, ranking));
        if (Hud != null) Hud.UIWnd_UpdateResultWnd(reward);
        while (Clock.RealNow - began < ResultDelay) yield return Wait.Frame;
        if (show && Hud != null)
        {
            Hud.ShowResultPage(true, true);
            Hud.UIWnd_ShowGameOver(false, eResult.None);
        }
        GameEnd_IndexCheck();
    }

    // Whether the player has reached the next step of what opens to him.
    public static partial void GameEnd_IndexCheck();

    /// <summary>
    /// Kills, assists and deaths come from the given row, but headshots, play time and clear rate
    /// from this client's report and mode. A missing inventory, report or mode leaves an empty code
    /// or 0, and play time loses its fraction.
    /// </summary>
    GameSaveData PlayRecord(Player me, sGameResult score) => new()
    {
        usn = Me.USN,
        char_itemcode = me.CharInven?.itemcode ?? "",
        char_isn = me.CharInven?.isn ?? 0,
        arms_itemcode = me.EquipData.a_itemcode,
        arms_isn = me.EquipData.a_isn,
        playtime = GameMode != null ? (int)GameMode.Time.Elapsed : 0,
        kills = score.kill,
        assist = score.assist,
        death = score.death,
        headshot = (int)(me.Report?.GetReport(ovAchievements.eType.Headshot) ?? 0),
        game_type_index = Util.GetGameTypeIndex(),
        clear_rate = GetClearRate(false),
        season_no = Data.iSeason_number,
        pvp_team = Registry.TeamID,
        pvp_room_no = Registry.GameRoomID,
        pvp_logtype = 1,
    };

    /// <summary>
    /// Scores must be updated before the place is read. GetAidPoint_forGameResult pays by this
    /// place outside team play: place 1 gives 65 - 5 = 60, place 10 gives 15, place 11 nothing.
    /// </summary>
    static int RankingOf(Player me)
    {
        if (!Util.IsIndividualPlay()) return 1;
        Util.UpdateScore_Individual();
        return me.GameResultRanking;
    }

    /// <summary>
    /// Called once the save has been waited for, so GamePlayID is read as it stands then, with 0 if
    /// there is none. The win argument carries the clear rate: 1 for a win, 2 for a draw, otherwise
    /// 0.
    /// </summary>
    Steps RequestRewards(GameSaveData record, int ranking) => Data.RequestGameResult(
        record.usn, Data.GamePlayID?.gameplay_id ?? 0, record.game_type_index, Me.lSelectedCharacterISN,
        _GetMercenaryISN(UserSlotType.Mercenary1), _GetMercenaryISN(UserSlotType.Mercenary2),
        clearAuto: false, win: record.clear_rate, ranking, record.pvp_room_no, "", "", "", "",
        GetAddGold_forGameResult(), GetAidPoint_forGameResult(Outcome, ranking), record.kills, record.assist, static _ => { });

    // The result as the web server knows it.
    public int GetClearRate(bool bGamePause) => bGamePause ? BrokenOff : Outcome switch { eResult.Win => 1, eResult.Draw => 2, _ => 0 };

    public int GetAddGold_forGameResult() => Registry.MyPlayer?.Report?.GetAddGolds() ?? 0;

    // What the match brings the player's clan.
    public static int GetAidPoint_forGameResult(eResult gameResult, int ranking) => Util.IsTeamPlay()
        ? gameResult switch { eResult.Win => 50, eResult.Draw => 38, eResult.Lose => 25, _ => 0 }
        : ranking is >= 1 and <= 10 ? 65 - 5 * ranking : 0;

    /// <summary>
    /// An empty slot gives 0.
    /// </summary>
    public long _GetMercenaryISN(UserSlotType type) => Registry.GetLobbyPlayer(type)?.CharacterInvenData?.isn ?? 0;
}
