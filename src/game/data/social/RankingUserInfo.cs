/*
 * Fills one ranking row from a web reply. SetData reads the player and his results and works out
 * the rest: the level from the experience, the character's index from an item code. SetDataEx adds
 * the clan from its own columns and is called separately, so the clan stays empty until then.
 */
namespace Game;

// A row of the PvP ranking.
public sealed class RankingUserInfo : IReplyRow
{
    public long usn;
    public int ranking;                     // 0: has no place
    public string nickname = "";
    public int level;
    public int elo_point;
    public int win, draw, lose;
    public int exp;
    public int characterIndex;
    public bool bMyInfo;
    public string clanName = "", clanMark = "";

    public bool SetData(WebProcessor.JSResult result, int row)
    {
        usn = result.GetValue<long>("usn", row);
        ranking = result.GetValue<int>("rank", row);
        nickname = result.GetValue("nick", row);
        elo_point = result.GetValue<int>("elo_point", row);
        win = result.GetValue<int>("win", row);
        draw = result.GetValue<int>("draw", row);
        lose = result.GetValue<int>("lose", row);
        exp = result.GetValue<int>("exp", row);
        level = QZManager.GetLevelFromExp(EExpType.User, exp);
        characterIndex = Util.GetFactoryIndexFromItemCode(result.GetValue("last_play_char", row));
        // Without a current registry the right side is null, which equals no number, so the row
        // counts as somebody else's.
        bMyInfo = usn == GameRegistry.Current?.User.USN;
        return true;
    }

    public void SetDataEx(WebProcessor.JSResult result, int row)
    {
        clanName = result.GetValue("clan_name", row);
        clanMark = result.GetValue("clan_mark", row);
    }
}
