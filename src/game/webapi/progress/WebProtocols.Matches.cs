/*
 * Gets a number for a match, saves its score, collects its reward, and loads or resets the play
 * counts. The reward's rows go into Data.InGameRewardData, which must exist before GetGameResult
 * reads them. When that request ends, CountWeaponsAnd first counts the weapons among the rewards
 * for the quests and then tells the caller.
 */
using static Game.eProtocol;

namespace Game;

// A match on the server: its number before it, its score and its reward after it.
public sealed partial class WebProtocols
{
    public Steps GetGameID(long usn, int gametype_id, OnProtocolComplete onComplete) =>
        Call(new(PROTOCOL_GAMEID_RESEARCH) { usn, gametype_id }, onComplete, reply =>
    {
        // Makes the object that the next line fills from the first row; the "!" relies on it.
        Data.InitializeGamePlayID();
        Data.GamePlayID!.SetData(reply, 0);
    });

    /// <summary>
    /// Spreads the record into single values in a fixed order; a new field has to go where the
    /// server expects it.
    /// </summary>
    public Steps SaveGamePlay(GameSaveData data, OnProtocolComplete onComplete) => Call(new(PROTOCOL_SAVE_GAMERESULT)
    {
        data.usn, data.char_itemcode, data.char_isn, data.arms_itemcode, data.arms_isn, data.playtime, data.kills, data.assist, data.death,
        data.headshot,
        data.head_hit, data.chest_hit, data.hit_count, data.game_type_index, data.clear_rate, data.season_no, data.pvp_team,
        data.pvp_room_no, data.pvp_logtype,
    }, onComplete);

    public Steps GetGameResult(long usn, int gameplay_id, int gametype_id, bool autoclear,
        string buffitem_01, string buffitem_02, string buffitem_03, string buffitem_04,
        long char_isn, long mercenaryA_isn, long mercenaryB_isn, int win_lose, int ranking,
        uint pvp_room_no, int add_gold, int aid_point, int kill_count, int assist_count,
        OnProtocolComplete onComplete) => Ask(new(PROTOCOL_GAMERESULT)
    {
        usn, gameplay_id, gametype_id, autoclear, buffitem_01, buffitem_02, buffitem_03, buffitem_04,
        char_isn, mercenaryA_isn, mercenaryB_isn, win_lose, ranking,
        pvp_room_no, add_gold, aid_point, kill_count, assist_count,
    }, CountWeaponsAnd(onComplete, WeaponCountType.GameResult), Rows((reply, i) =>
    {
        // Without a place for the result the rows are dropped, though onComplete is still told.
        if (Data.InGameRewardData is not { } result) return;
        var reward = new ItemReward();
        bool read = reward.SetData(reply, i);
        if (read && reward.MakeItemInven() is { } item) result.rewardItems.Add(item);
        // Experience and gold are taken once for the whole match. Of three rows each may add an
        // item, but only the first sets these two, even if its own item could not be read.
        if (i == 0) (result.exp, result.gold) = (reply.GetValue<int>("give_exp", 0), reply.GetValue<int>("give_gold", 0));
    }));

    public Steps GetActPlayInfo(long usn, OnProtocolComplete onComplete) =>
        Silent(new(PROTOCOL_GET_ACTPLAY_INFO) { usn }, onComplete, reply =>
    {
        // Emptied first, so that the counts of an earlier reply do not mix with these.
        Data.ClearActPlayInfo();
        Each<ActPlayInfo>(reply, Data.SetActPlayInfo);
    });

    /// <summary>
    /// Reads no new counts; GetActPlayInfo brings them.
    /// </summary>
    public Steps RequestActPlayReset(long usn, int play_type, OnProtocolComplete onComplete) =>
        Silent(new(PROTOCOL_BUY_ACTPLAY) { usn, play_type }, onComplete);
}
