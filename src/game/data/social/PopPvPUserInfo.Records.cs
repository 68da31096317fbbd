namespace Game;

public sealed partial class PopPvPUserInfo
{
    // The player's own record, and that of the one whom he is looking at.
    public static readonly PvPUserInfo PvP_MyInfo = new(), PvP_UserInfo = new();
    static readonly bool resetRecords = Statics.OnReset(() => { PvP_MyInfo.Clear(); PvP_UserInfo.Clear(); });
}
