namespace Game;

// A mode of play.
[Stored]
public sealed class ovModeInfo : ovFactoryItemBase
{
    public int maxUser;
    public eMatchType matchType;
    public ePlayType playType;
    public eModeType modeType;
    public ERespawnType respawnType = ERespawnType.NearWaypoint;
    public ovLimitItemInfo[] limitItemList = [];
    public float[] ammoIncreaseRate = new float[5];         // by EWeaponType
    [Refer(typeof(TextId))] public int[] loadingTipDescIndex = [];
    [Refer(typeof(TextId))] public int[] missionDescIndex = [];

    // Seconds; the lobby server may set another time for a match.
    [RunTime] public float GamePlayTime = 600;

    // How many of the item may be taken into a match.
    public int GetLimitItemCount(string itemCode) => Array.Find(limitItemList, limit => limit.ItemCode == itemCode)?.ItemCount ?? 0;
}

[FactoryMenu("Mode Info", 80000)]
public sealed class ovModeInfoFactory() : ovFactory<ovModeInfo>("ModeInfoFactory");
