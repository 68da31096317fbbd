namespace Game;

// What the player's matches open to him.
public sealed partial class InGameScene
{
    // His matches against others: everybody for himself, teams, and quick ones.
    public static int MatchCount
    {
        get
        {
            var mine = PopPvPUserInfo.PvP_MyInfo;
            return Of(6003, PvPUserInfo.eDataType.Win) + Of(6003, PvPUserInfo.eDataType.Lose)
                + Of(6004, PvPUserInfo.eDataType.Win) + Of(6004, PvPUserInfo.eDataType.Lose) + Of(6004, PvPUserInfo.eDataType.Draw)
                + Of(6007, PvPUserInfo.eDataType.Win) + Of(6007, PvPUserInfo.eDataType.Lose);

            int Of(int gameType, PvPUserInfo.eDataType kind) => mine.GetData(gameType, kind);
        }
    }

    // Whether there is something that the lobby is to announce.
    public static bool UnLockPopUpCheck => UnlockPop_Control.Instance.HasNews;

    // Whether the next step is reached; the profile that this is judged by is then fetched anew.
    public static partial void GameEnd_IndexCheck()
    {
        var user = Me;
        UnlockPop_Control.Instance.CheckUnLockIndex(user.UserUnlockIndex, user.UserEXP, MatchCount);
        if (LobbyUI.instance != null) LobbyUI.instance.SetActiveDownLoadBtn();
        var data = Data;
        data.Get_UserInfo();
        data.Get_UserPvpInfo();
    }
}
