/*
 * Fixes the limits, costs and point values of clans. The tier scores and the reward steps are
 * rising scales, and each step must stay above the one before it. ClanUtil reads the reward steps
 * to tell whether a reward is still open.
 */
namespace Game;

public static partial class GLOBAL
{
    public static class CLAN
    {
        /// <summary>
        /// The same 0 that ClanUtil.IsValid refuses as a clan number.
        /// </summary>
        public const int INVALID_CLANID = 0;
        public const int CREATE_CONDITION_RANK = 2;
        public const int CREATE_CONDITION_GOLD = 10000;
        public const int MAX_MEMBER_COUNT = 50;
        public const int MAX_RECOMMAND_CLAN_COUNT = 10;
        public const int MAX_JOINREQ_CLAN_COUNT = 10;
        public const int MAX_SEARCH_CLAN_COUNT = 50;
        public const int MAX_NOTICE_COUNT = 20;
        public const int MAX_HISTORY_COUNT = 100;
        public const int MAX_JOIN_REQ_LIST_COUNT = 20;
        public const int MAX_CLAN_RANKING = 50;
        public const int TIER_SCORE_BRONZE = 0;
        public const int TIER_SCORE_SILVER = 22500;
        public const int TIER_SCORE_GOLD = 87000;
        public const int TIER_SCORE_PLATINUM = 165000;
        public const int TIER_SCORE_DIAMOND = 315000;
        public const int TIER_SCORE_MASTER = 525000;
        public const int MAX_DAILY_AIDPOINT = 800;
        /// <summary>
        /// ClanUtil.CheckRemainAidPointRewards tests these three from the highest down: 260 points
        /// reach the second step, so a reward is open while fewer than 2 were taken.
        /// </summary>
        public const int MAX_REWARD_AIDPOINT_1 = 100;
        public const int MAX_REWARD_AIDPOINT_2 = 250;
        public const int MAX_REWARD_AIDPOINT_3 = 400;
        public const int MAX_CLANSHOP_REFRESH_COUNT = 10;
        public const int MAX_CLANSHOP_REFRESH_FREE_COUNT = 3;
        public const int REWARD_AIDPOINT_PVP_TEAM_WIN = 50;
        public const int REWARD_AIDPOINT_PVP_TEAM_DRAW = 38;
        public const int REWARD_AIDPOINT_PVP_TEAM_LOSE = 25;
        /// <summary>
        /// One value for each place from 1 to 10, falling by 5 a place from 60 to 15; the last pays
        /// less than a lost team match.
        /// </summary>
        public const int REWARD_AIDPOINT_PVP_FFA_1 = 60;
        public const int REWARD_AIDPOINT_PVP_FFA_2 = 55;
        public const int REWARD_AIDPOINT_PVP_FFA_3 = 50;
        public const int REWARD_AIDPOINT_PVP_FFA_4 = 45;
        public const int REWARD_AIDPOINT_PVP_FFA_5 = 40;
        public const int REWARD_AIDPOINT_PVP_FFA_6 = 35;
        public const int REWARD_AIDPOINT_PVP_FFA_7 = 30;
        public const int REWARD_AIDPOINT_PVP_FFA_8 = 25;
        public const int REWARD_AIDPOINT_PVP_FFA_9 = 20;
        public const int REWARD_AIDPOINT_PVP_FFA_10 = 15;
    }
}
