namespace Game;

// What several screens share, for as long as the program runs.
public sealed partial class QZManager
{
    GameServerIP gameserverIP = new();
    ELobbyPage currentPage = ELobbyPage.None;           // None until the lobby is first entered

    // The attendance calendars, and what the player may still claim.
    public int iLastAttendanceDate, iLastAttendanceContinueDate, iUserAttendanceLevel;
    public bool bAttendanceFirst = true, bAttendanceContinueFirst = true;
    readonly List<AttendanceInfo> _attendanceInfo = [], _attendanceContinueInfo = [];

    // What the shop is about to buy, and what it offers.
    public ovShopInfo? SelectShopInfo;
    public stBuyInfo? selectBuyInfo;
    public int iBuyItemId, iBuyItemCnt, iSellType, iAreaCD;
    public readonly List<stStoreInfo> storeInfo = [];
    public readonly List<stPromotionItem> promotionlist = [];
    public int promotionID = -1, promotionIndex = -1;
    public bool isBuyPromotion;

    // What the player is about to sell.
    public ESaleType eSaleType = ESaleType.None;
    public long iSailItemIsn;

    // The last match and the acts.
    GamePlayID? _playid;
    public GameRewardData? InGameRewardData { get; set; }
    readonly Dictionary<int, ActPlayInfo> _actplayinfo = [];
    readonly List<StarCountData> _starCountList = [];
    int iCurrentAct, iClearRate;
    bool bActStep, bNextStep;

    // What the last calls of each kind have brought; screens read it right after the call.
    readonly List<NewItemInfo> _gachaItemInfo = [];
    readonly List<stPackageInfo> _packageItemInfo = [];
    readonly List<WeaponEvolutionInfo> _weaponEvolutionInfo = [];
    readonly List<WeaponDisassembleInfo> _weapondDisassembleinfo = [];
    readonly List<CartridgeReturnData> _cartridgeReturnData = [];
    public readonly List<CartridgeInven> AllUserCartridgeList = [];
    public readonly List<stItemHistoryInfo> itemhistory = [];
    public stRewardSendTroopInfo? rewardDispatch;

    public SeasonInfo? SeasonInfo { get; set; }         // known before the log-in
    public ESeasonResetStep SeasonResetProgress { get; set; }
    readonly PvPHistoryInfo?[] _pvpHistoryInfo = new PvPHistoryInfo?[2];
    public static readonly List<RankingUserInfo> rankingTop100_List = [];
    static readonly bool reset = Statics.OnReset(rankingTop100_List.Clear);

    readonly List<long> _onlineFriendUSN_List = [];
    public bool isInitFriend;
    public string Chat_WhisperUserNick = "";            // whom the chat opens with

    public bool IsNeedTutorial { get; set; }
    public int HeardOfLevel { get; set; }               // the player's level when he was last told of one; 0 before he has been in the lobby
    public bool IsRankUp => HeardOfLevel > 0 && Me.Level > HeardOfLevel;
    public int iUserPrevLevel, iWeaponPrevLevel, iMercenaryPrevLevel;   // to notice a level-up

    bool bProtocolEnd = true;
    bool isPauseWebProtocol;                            // the lobby refresh waits before its next step
}

public enum ESaleType
{
    Weapon = 0,
    Item = 1,
    Cartridge = 2,
    None = 3,
}
