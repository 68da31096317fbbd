namespace Game;

// The result of a match as the web server is told of it.
public sealed class GameSaveData
{
    public long usn;
    public string char_itemcode = "";
    public long char_isn;
    public string arms_itemcode = "";
    public long arms_isn;
    public int playtime;                        // seconds
    public int kills, assist, death, headshot;
    public int head_hit, chest_hit, hit_count;
    public int game_type_index;
    public int clear_rate;
    public int season_no;
    public int pvp_team;
    public uint pvp_room_no;
    public int pvp_logtype;
}
