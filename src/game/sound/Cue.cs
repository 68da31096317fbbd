/*
 * Holds the tags of interface and match sounds as constants, grouped by the templates that must
 * list them. ListedIn carries those template names, so the build can look up each tag there.
 * Combos and BombCount are ordered: "Combo_2" is at index 0, so a run of kills lies two below its
 * number, while a bomb's seconds are the index itself, with 6 as the highest.
 */
namespace Game;

// The cues that code plays through a scene's UISound.
public static class Cue
{
    /// <summary>
    /// Constants, because attribute arguments must be known at compile time.
    /// </summary>
    public const string TitleList = "SND_UI/SND_UI_BeginScene", LobbyList = "SND_UI/SND_UI_LobbyScene",
        MatchList = "SND_UI/SND_UI_InGameScene";

    [ListedIn(TitleList, LobbyList, MatchList)] public const string Click = "OnClick";

    /// <summary>
    /// An attribute on a joint declaration applies to every constant in it. A new tag belongs in
    /// the group whose templates contain its sound.
    /// </summary>
    [ListedIn(LobbyList, MatchList)]
    public const string
        Close = "UI_OnClick_01",
        Reward = "UI_MailReward",
        OnlyReward = "Exterminate_Finish",
        Refused = "UI_Refused";

    [ListedIn(LobbyList)]
    public const string
        Attendance = "UI_Attendance",
        AttendanceInARow = "UI_Attendance_Continue",
        BoxOpens = "UI_Box_Open",
        ItemDrawn = "UI_Item_Pick",
        Purchase = "UI_Purchase",
        GaugeRuns = "UI_LevelUp_Gauge",
        Enchant = "Enchant",
        RankUp = "UI_RankUp",
        MatchSecond = "UI_MatchSecond";

    [ListedIn(MatchList)]
    public const string
        Go = "GoVoice",
        GunSkill = "GunSkill",
        Hit = "PlayerHit",
        HitHead = "PlayerHitHead",
        Kill = "PlayerKill",
        Revenge = "Revenge",
        Run = "KillRun",
        ShieldReflects = "Shield_Reflect",
        FinishShot = "FinishShot",
        Warning = "Warning",
        WeakPoint = "BossWeakPoint",
        WeakPointAlarm = "BossWeakAlarm",
        BombSetup = "Bomb_Setup",
        BombBeep = "Bomb_Onebeep",
        Win = "Win_BGM",
        Lose = "Lose_BGM";

    // From two kills in quick succession to five.
    [ListedIn(MatchList)]
    public static readonly string[] Combos = ["Combo_2", "Combo_3", "Combo_4", "Combo_5"];

    // By the seconds that are left; the last one is for any more.
    [ListedIn(MatchList)]
    public static readonly string[] BombCount =
    [
        "Bombdrop_Count_00", "Bombdrop_Count_01", "Bombdrop_Count_02", "Bombdrop_Count_03", "Bombdrop_Count_04", "Bombdrop_Count_05",
        "Bombdrop_Count_06",
    ];
}
