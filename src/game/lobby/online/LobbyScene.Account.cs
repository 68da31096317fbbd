/*
 * Logs the player out, deletes his account, or links it with Facebook or Google. AccountLink
 * starts a platform login, whose callback runs PostProcAccountLink to learn from the server who
 * owns that identity. If it is another user, the offer is kept in Platform.stInfoForAccountLink
 * and the player is asked; AccountLoadForAccountLink acts on his answer. Logging out, deletion and
 * changing accounts end with the restart popup.
 */
using static Game.eLoginType;

namespace Game;

// The account: leaving it, deleting it, and linking it with accounts of other services.
public sealed partial class LobbyScene
{
    static string Texts(params ReadOnlySpan<int> lines)
    {
        string text = "";
        foreach (int line in lines) text += (text == "" ? "" : "\n") + Text(line);
        return text;
    }

    public void Logout()
    {
        Platform.Logout();
        Boxes.Popup_Restart(Texts(10035, 10005));
    }

    // Asks for the account to be deleted.
    public void DropOut() => Run(Data.Request_DropOut(ok =>
    {
        // A deletion that failed leaves the player logged in.
        if (!ok)
        {
            Boxes.Popup_Messagebox(Text(10034));
            return;
        }
        Platform.Logout();
        Boxes.Popup_Restart(Texts(10033, 10005));
    }));

    public void AccountLink(eLoginType t)
    {
        if (t == Me.LoginType) Boxes.Popup_Messagebox(Text(10037));
        else Platform.Request_PlatformLogin(t == TYPE_FACEBOOK ? t : TYPE_GOOGLE, onCompletePlatformLoginForAccountLink);
    }

    void onCompletePlatformLoginForAccountLink(eLoginType t, bool bSuccess, string message)
    {
        if (bSuccess) Run(PostProcAccountLink(t));
        else Log.Error(message);
    }

    Steps PostProcAccountLink(eLoginType t)
    {
        // The same rule as in AccountLink: whatever is not Facebook is handled as Google.
        if (t != TYPE_FACEBOOK) t = TYPE_GOOGLE;
        string id = (t == TYPE_FACEBOOK ? Platform.Info_FacebookAccount?.ID : Platform.Info_GoogleAcccount?.ID) ?? "";
        (bool linked, long owner, bool already) = (false, 0, false);
        yield return Wait.For(Data.Account_Link(PluginManager.GetPlatformCode(t), id,
            (ok, usn, before) => (linked, owner, already) = (ok, usn, before)));
        // The platform login was made only for this link, so a failure takes it back; already
        // merely chooses the second line of the message.
        if (!linked)
        {
            Platform.PlatformLogout(t);
            Boxes.Popup_Messagebox(Texts(10039, already ? 10040 : 10041));
            yield break;
        }
        // The identity is now this player's own, so the next step is only to remember the service,
        // and for Facebook to fetch the friend list as well.
        if (owner == Me.USN)
        {
            PluginManager.SetLastLoginType(t);
            Boxes.Popup_Messagebox(Text(10038));
            if (t == TYPE_FACEBOOK) Run(Data.GetFaceTokenListToUSN(static _ => { }));
            yield break;
        }
        // Stored before the question is asked, because AccountLoadForAccountLink later takes the
        // service from here.
        var other = Platform.stInfoForAccountLink = new() { usn = owner, aType = t };
        bool found = false;
        yield return Wait.For(Data.GerUserInfoForAccountLink(owner,
            (ok, nickname, level) => (found, other.nick, other.level) = (ok, nickname, level)));
        // Without the owner's details there is nothing to offer, so the platform login is undone
        // as after a failed link.
        if (found) Boxes.Popup_AccountLoad($"{Text(10049)}: {other.level}\n{Texts(10047, 10050)}", other.nick, other.level);
        else
        {
            Platform.PlatformLogout(t);
            Boxes.Popup_Messagebox(Texts(10042, 10041));
        }
    }

    // The linked account belongs to another game: the player goes on with that one, or forgets that it was offered.
    public void AccountLoadForAccountLink(bool isLoad)
    {
        // Without an offer there is nothing to answer. A refusal logs out of the offered service
        // only, while acceptance remembers that service and logs out of the present one.
        if (Platform.stInfoForAccountLink is not { } other) return;
        if (!isLoad)
        {
            Platform.PlatformLogout(other.aType);
            return;
        }
        PluginManager.SetLastLoginType(other.aType);
        Platform.PlatformLogout(Me.LoginType);
        Boxes.Popup_Restart(Texts(10043, 10005));
    }
}
