/*
 * Fixes the rules of matches: prices, player limits, goal scores, map numbers and the timing of
 * rounds. The maps of the two PvP modes lie in neighbouring ranges of one numbering, so a range
 * can only grow into free numbers.
 */
namespace Game;

public static partial class GLOBAL
{
    // Times in seconds, distances in metres. The map numbers are keys of the table of maps.
    public static class INGAME
    {
        public const int MAX_TEAM = 2;
        public const int RESURRECT_PRICE = 100;
        public const int RESURRECT_ITEM_ID = 6121;
        public const int RESURRECT_ITEM_ID_VIP = 6122;
        public const int TUTORIAL_FACTORYINDEX = 2;
        public const int DEVMODE_FACTORYINDEX_BEGIN = 101;
        public const int PVPMODE_FFA_MAX_USER = 10;
        public const int PVPMODE_TEAM_MAX_USER = 10;
        public const int PVPMODE_FFA_GOAL_SCORE = 15;
        public const int PVPMODE_TEAM_GOAL_SCORE = 40;
        public const float PVPMODE_RESURRECT_DEALYTIME = 5;
        /// <summary>
        /// The free-for-all range runs from 3002 to 3010 and the team range starts at 3011, so a
        /// map number belongs to one mode at most. Each BEGIN equals the first named map of its
        /// range.
        /// </summary>
        public const int PVP_FFA_MAPINDEX_BEGIN = 3002;
        public const int PVP_FFA_MAPINDEX_SHANGHAI = 3002;
        public const int PVP_FFA_MAPINDEX_DESERTCAMP = 3003;
        public const int PVP_FFA_MAPINDEX_RUSSIANFACTORY = 3003;
        public const int PVP_FFA_MAPINDEX_END = 3010;
        public const int PVP_TEAM_MAPINDEX_BEGIN = 3011;
        public const int PVP_TEAM_MAPINDEX_CARGOSHIP = 3011;
        public const int PVP_TEAM_MAPINDEX_WAREHOUSE = 3012;
        public const int PVP_TEAM_MAPINDEX_END = 3020;
        public const int PVP_MAX_TOP100 = 100;
        public const int PVP_GAMETYPE = 6000;
        public const int DEMMODE_ROUND_MAX = 5;
        /// <summary>
        /// More than half of DEMMODE_ROUND_MAX: of 5 rounds only one side can win 3, so the two
        /// constants must change together.
        /// </summary>
        public const int DEMMODE_ROUND_WIN = 3;
        public const float DEMMODE_ROUND_TIME = 360;
        public const float DEMMODE_ROUND_END_CUTSCENE_TIME = 4;
        public const float DEMMODE_BOMB_DIST = 3;
        public const float DEMMODE_BOMB_COUNTDOWN_TIME = 40;
        public const float DEMMODE_BOMB_INTERACTION_TIME = 4;
        public const float DEMMODE_GAMEEND_TIME = 5;
    }
}
