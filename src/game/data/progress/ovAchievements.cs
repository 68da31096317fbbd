/*
 * Decides whether the player has reached a goal in the current match, judging by the report of his
 * own player. CheckAchievements tests the play type and then the conditions, and
 * AchievementsCondition.Holds compares one figure of the report with a stored value. Success is
 * kept in bCompleted, so Init must run before the same item can be judged afresh.
 */
namespace Game;

// Something to achieve within one match.
[Stored]
public sealed class ovAchievements : ovFactoryItemBase
{
    [Refer(typeof(SpriteArt))] public string backgroundImage = "";
    public AchievementsCondition[] conditions = [];         // all must hold
    [Refer(typeof(ovItemInfo))] public string rewardItemCode = "";
    public int rewardItemCount;
    public ePlayType affectedPlayType;
    [RunTime] public bool bCompleted;                       // in this match

    public void Init() => bCompleted = false;

    public bool CheckAchievements()
    {
        // Once reached, it stays reached, even when a condition such as fewer than 3 deaths stops
        // holding later.
        if (bCompleted) return true;
        // Without a match, a player or a report the answer is no, but nothing is recorded, so it
        // can be asked again.
        if (GameRegistry.Current?.MyPlayer?.Report is not { } report) return false;
        // Only Team and Individual restrict the match; with another play type the conditions alone
        // decide.
        if (affectedPlayType == ePlayType.Team && !Util.IsTeamPlay()
            || affectedPlayType == ePlayType.Individual && !Util.IsIndividualPlay()) return false;
        // With no conditions the loop has nothing to refuse, and the achievement completes at
        // once.
        foreach (var condition in conditions)
            if (!condition.Holds(report)) return false;
        return bCompleted = true;
    }

    public enum eType
    {
        Kill = 0,
        Death = 1,
        Assist = 2,
        Combo = 3,
        Headshot = 4,
        Skill_Kill = 5,
        GunA_Kill = 6,
        GunB_Kill = 7,
        Continueous_Kill = 8,
        Count = 9,
    }

    public enum eCompare
    {
        Greater = 0,
        GreaterEqual = 1,
        Equal = 2,
        Less = 3,
        LessEqual = 4,
    }

    [Stored]
    public sealed class AchievementsCondition
    {
        public eType type;
        public eCompare compare;
        public int value;

        internal bool Holds(GameReport report)
        {
            int reached = (int)report.GetReport(type);
            // An unknown figure fails under every comparison; otherwise it could pass as a real
            // number, for instance under Less.
            return reached != GameReport.Unknown && compare switch
            {
                eCompare.Greater => reached > value,
                eCompare.GreaterEqual => reached >= value,
                eCompare.Equal => reached == value,
                eCompare.Less => reached < value,
                eCompare.LessEqual => reached <= value,
                _ => false,
            };
        }
    }
}

[FactoryMenu("Achievements", 90000)]
public sealed class ovAchievementsFactory() : ovFactory<ovAchievements>("AchievementsFactory");
