using System.Globalization;

namespace Game;

// A window of the clan. It closes itself and nothing else, since its request may have put the overlay or a message above it.
public abstract class ClanPopUp : PopUpPage
{
    protected readonly Errand errand = ClanUtil.NewErrand();

    protected static ClanInfo Clan => ClanUtil.myClan;
    protected static MyClanSubInfo Mine => ClanUtil.myClanSubInfo;

    public override void ClosePopUp() => CloseItself();
    [Handler] public void OnClick_Close() => ClosePopUp();

    // The change is made; now the other members hear of it.
    protected static void Announce(CLAN_UPDATE_TYPE news, long usn, string nickname) =>
        NetUtil.OnSend_WY_CLAN_UPDATE_REQ(usn, nickname, news, eClanJoinType.Closed);

    protected static void Announce(CLAN_UPDATE_TYPE news) => Announce(news, Me.USN, Me.NickName);

    // The others read the clan anew.
    protected static void AnnounceChange() => Announce(CLAN_UPDATE_TYPE.CUT_UNKNOWN);

    // The template's own figures, such as "525000+", as the player's language writes them.
    protected void WriteFigures()
    {
        foreach (var label in Object.AllInChildren<Label>())
            if (int.TryParse(label.Text.TrimEnd('+'), NumberStyles.None, CultureInfo.InvariantCulture, out int figure))
                label.Text = figure.Written() + (label.Text.EndsWith('+') ? "+" : "");
    }

    // What was typed, as one line.
    protected static string LineIn(TextField field) => Util.ConvertWhitespaceToSpaces(field.Text, true);

    // Says what a check has found wrong. False when it has found nothing.
    protected static bool Objects(string fault)
    {
        if (fault != "") Refuse(fault);
        return fault != "";
    }

    // After the server has charged gold.
    protected static Steps ReloadPurse() => Protocols.GetClanCreationOK(ok =>
    {
        if (ok && LobbyUI.instance != null) Lobby.MatchingUserInfo();
    });

    protected static void RedrawHome()
    {
        if (MainClan.instance != null) MainClan.instance.RefreshUI_Simple();
    }
}
