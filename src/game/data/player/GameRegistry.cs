namespace Game;

// All that the client knows of this session. Filled from the servers' replies, never stored.
public sealed partial class GameRegistry : IInitializer
{
    const uint NoNetId = 1024;          // of a lobby player outside a match

    // The one registry; none before the start-up has made it.
    public static GameRegistry? Current { get; private set; }
    static readonly bool reset = Statics.OnReset(() => Current = null);

    public User User { get; private set; } = new();
    public User FriendUser { get; private set; } = new();       // of the friend whom the player visits or hires
    public TimeSpan errorTimetoDB { get; set; }                 // the server's clock less the device's
    public readonly Dictionary<string, stTextureInfo> TextureStore = [];

    // The match and the way to it.
    public ovModeInfo? ModeInfo { get; set; }
    public bool IsMultiGamePlayStart { get; set; }
    public ovModeInfo TrainingInfo { get; set; }                // only its mode type counts: whether the last match was a training
    public Player? MyPlayer { get; set; }
    public ushort GameUDPPort { get; set; } = ushort.MaxValue;
    public byte TeamID { get; set; } = byte.MaxValue;
    public byte SeatIndex { get; set; } = byte.MaxValue;
    public uint HostID { get; set; }
    public uint GameRoomID { get; set; }
    public GunScoreReport gunScoreReport { get; } = new();
    public int prevStartRank { get; set; }
    public bool IsNextMatchWanted { get; set; }     // the player has asked for it on the result; the lobby begins its search
    public int checkAct { get; set; }       // -1 once the lobby has considered asking for a review

    public PartyInviteInfo PartyInviteInfo { get; private set; } = new();
    public readonly Dictionary<int, EventMissionInfo> eventMissionList = [];
    public eUserType crtUserType { get; set; }
    public bool openSoldierCmp { get; set; }

    public void Initialize()
    {
        ModeInfo = DataAsset.Create<ovModeInfo>();
        TrainingInfo = DataAsset.Create<ovModeInfo>();
        Current = this;
    }

    public DateTime nowTime => Clock.Local + errorTimetoDB;

    // The same before there is a registry.
    public static DateTime ServerNow => Current?.nowTime ?? Clock.Local;

    public void SetGameMode(int gameMode) => ModeInfo = GameFactory.Find<ovModeInfo>(gameMode);

    public bool IsHost() => MyPlayer?.IsHost ?? false;

    // A match leaves its traces until the next one replaces them.
    public void Reset() { }
}

public enum eUserType
{
    MyUser = 0,
    FriendUser = 1,
}
