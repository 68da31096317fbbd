namespace Game;

// Sets the battle up when its level has come, and takes it down again.
public sealed partial class InGameManager : Presenter, IInitializer
{
    public GameInfo? InGameInfo { get; private set; }       // none when the battle's record is missing or has no template

    static BattleRoom Room => Registry.BattleRoom;

    public void Initialize()
    {
        if (GameEngine.instance == null) Scene.Create(Assets.Get<SceneObject>("Match/" + nameof(GameEngine))!);
        if (Registry.ModeInfo == null) return;
        bool forDev = Registry.ModeInfo.matchType == eMatchType.None;
        if (forDev)
        {
            Registry.BattleRoom = new();
            Run(Tables.RegisterFactories());
        }
        if (Util.IsSinglePlay())
        {
            (Registry.SeatIndex, Registry.TeamID) = (1, 0);
            if (forDev) _LoadForDev();
            else SeatSquad();
        }
        Registry.MyPlayer = null;       // the last match's
        if (Registry.GetLobbyPlayer(UserSlotType.Master) is { } master) Room.EnterPlayer(master);
        Room.SetHost(Registry.HostID);
        Room.SortPlayers();
        StartBattle();
    }

    // The player with his mercenaries and a hired friend. In every other play the lobby has filled the room.
    static void SeatSquad()
    {
        Room.CreatePlayerSingle(Registry.GetLobbyPlayers(), Registry.TeamID, Registry.SeatIndex, false);
        MakeMasterHost();
        if (!Registry.IsEmployFriend || Registry.GetFriendLobbyPlayer(Registry.EmployFriend_isn) is not { } friend) return;
        friend.NickName = Registry.EmployFriend_nickName;
        Room.CreatePlayerSingle_Friend(friend, friend.NickName, Registry.TeamID);
    }

    static void MakeMasterHost() => Registry.HostID = Room.GetPlayer(UserSlotType.Master)?.NetID ?? 0;

    void StartBattle()
    {
        var record = Room.OVBattleInfo;
        if (record == null || record.objGameInfoPrefab == null || GameEngine.instance == null) return;
        InGameInfo = GameEngine.instance.currentGameinfo = Scene.Create(record.objGameInfoPrefab).Get<GameInfo>();
        if (InGameInfo != null) InGameInfo.currentLevelInfo = FindLevelInfo();
    }

    static LevelInfo? FindLevelInfo()
    {
        foreach (var home in Scene.WithTag(nameof(LevelInfo)))
            if (home.Get<LevelInfo>() is var level && level != null) return level;
        return null;
    }

    // Also what an earlier battle has left.
    public void EndBattle()
    {
        foreach (var home in Scene.WithTag(nameof(GameInfo)))
        {
            home.Call(nameof(GameInfo.Cleanup));
            home.Destroy();
        }
    }
}
