/*
 * Loads the season, the records of players against each other, and the ranking list. Records go
 * through PvPRecord, which chooses by usn between the player himself and the one he looks at, and
 * does so only when the reply arrives. If it finds neither, the reply is dropped.
 */
using static Game.eProtocol;

namespace Game;

// Seasons, and how players do against each other.
public sealed partial class WebProtocols
{
    const int MostRanks = 100;

    public Steps GetSeasonInfo(OnProtocolComplete onComplete) => Packet(new(PROTOCOL_GET_SEASON_INFO), onComplete, reply =>
    {
        // A new object for each reply: whoever kept the old one does not see the change.
        Data.SeasonInfo = new();
        Data.SeasonInfo.SetData(reply, 0);
    });

    public Steps GetPvPInfo(long usn, int modeInfoIndex, OnProtocolComplete onComplete)
    {
        // An unknown mode counts as 0 and gives PVP_GAMETYPE itself; a mode with factory index 3
        // gives PVP_GAMETYPE + 3. The reply is filed under the same number that was asked for.
        int gameType = (GameFactory.Find<ovModeInfo>(modeInfoIndex) is var mode && mode != null ? mode.iFactoryIndex : 0)
            + GLOBAL.INGAME.PVP_GAMETYPE;
        return Packet(new(PROTOCOL_GET_PVP_INFO) { usn, gameType }, onComplete, reply => PvPRecord(usn)?.SetPvPInfoData(reply, gameType));
    }

    // Reports success in any case; ErrorCode stays silent too.
    public Steps GetPvP_RankingTop100(bool bRank, OnProtocolComplete onComplete)
    {
        QZManager.rankingTop100_List.Clear();
        yield return Wait.For(Packet(new(PROTOCOL_PVP_RANKING_TOP100) { bRank ? 1 : 0 }, onComplete, reply =>
        {
            var list = QZManager.rankingTop100_List;
            Each<RankingUserInfo>(reply, list.Add, MostRanks);
            // Ranks 3, 0 and 1 become 1 and 3. This comes after the limit of MostRanks, so fewer
            // than 100 may remain.
            list.RemoveAll(player => player.ranking <= 0);
            list.Sort((a, b) => a.ranking.CompareTo(b.ranking));
        }, ignoreOverMax: true));
    }

    public Steps GetPvP_TopleagueRanking(long usn, OnProtocolComplete onComplete) =>
        Packet(new(PROTOCOL_PVP_TOPLEAGUE_RANKING) { usn }, onComplete,
            reply => PvPRecord(usn)?.SetTopleagueRankingData(reply), ignoreOverMax: true);

    // None for a late reply: the player looks at somebody else by now.
    static PvPUserInfo? PvPRecord(long usn) =>
        usn == Me.USN ? PopPvPUserInfo.PvP_MyInfo : usn == PopPvPUserInfo.PvP_UserInfo.usn ? PopPvPUserInfo.PvP_UserInfo : null;
}
