namespace Game;

// What kind of match the player has chosen. Without one all answers are no, except where it says otherwise.
public static partial class Util
{
    public static ovModeInfo? GetCurrModeInfo() => GameRegistry.Current?.ModeInfo;
    public static partial ovBattleInfo? GetCurrBattleInfo();

    static int ModeKey => GetCurrModeInfo() is var mode && mode != null ? mode.iFactoryIndex : 0;
    static eModeType ModeType => GetCurrModeInfo() is var mode && mode != null ? mode.modeType : eModeType.None;
    static eMatchType MatchType => GetCurrModeInfo() is var mode && mode != null ? mode.matchType : eMatchType.None;
    static ePlayType PlayType => GetCurrModeInfo() is var mode && mode != null ? mode.playType : ePlayType.None;

    public static bool IsTrainingModePlay() => ModeType == eModeType.Training;
    public static bool IsDeathMatchModePlay() => ModeType == eModeType.DeathMatch;
    public static bool IsDemolitionModePlay() => ModeType == eModeType.Demolition;
    public static bool IsSniperModePlay() => ModeType == eModeType.Sniper;
    public static bool IsNormalMatchPlay() => MatchType == eMatchType.NormalMatch;
    public static bool IsRankMatchPlay() => MatchType == eMatchType.RankMatch;
    public static bool IsIndividualPlay() => PlayType == ePlayType.Individual;
    public static bool IsTeamPlay() => PlayType == ePlayType.Team;

    public static bool IsInParty_onServer() => GameRegistry.Current?.PartyInviteInfo.bInParty_onServer ?? false;

    // Against bots, without the game server. A party plays its bot match there all the same.
    public static bool IsNotConnectPlay() => (eGameMode)ModeKey switch
    {
        eGameMode.Normal_Individual_AI_Mode or eGameMode.AI_Individual_DeathMatch_Mode => true,
        eGameMode.AI_Team_DeathMatch_Mode => !IsInParty_onServer(),
        _ => false,
    };

    public static bool IsBotDeathMatch() =>
        (eGameMode)ModeKey is eGameMode.AI_Individual_DeathMatch_Mode or eGameMode.AI_Team_DeathMatch_Mode;

    // A training, or a stage that has none of the three types.
    public static bool IsSinglePlay() =>
        GetCurrModeInfo() != null
            && (IsTrainingModePlay() || (MatchType, PlayType, ModeType) == (eMatchType.None, ePlayType.None, eModeType.None));

    public static bool IsMultiPlay() => IsDeathMatchModePlay() || IsDemolitionModePlay() || IsSniperModePlay() || IsNotConnectPlay();

    // Also yes while no mode is chosen.
    public static bool IsPVPModePlay() => !IsSinglePlay();

    public static bool IsEnableChangeWeapon() => !IsSniperModePlay();
    public static bool IsCoopModePlay() => false;
    public static bool IsStoryModePlay() => false;
    public static bool IsGameEngineDev() => false;
    public static bool IsHost() => GameRegistry.Current?.IsHost() ?? false;

    // The number under which the servers know the kind of match; 0 while none is chosen.
    public static int GetGameTypeIndex() => GetCurrModeInfo() != null ? ModeKey + GLOBAL.INGAME.PVP_GAMETYPE : 0;
    public static int GetGameTypeIndex(eGameMode mode) => (int)mode + GLOBAL.INGAME.PVP_GAMETYPE;

    // Each mode of play has its own set of skills.
    public static int GetSaveSkillIndex() => ModeKey;
}
