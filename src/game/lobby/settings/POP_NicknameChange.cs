/*
 * Checks a new name, spends a ticket on it through the web service and refreshes the player's
 * data. EnterPopUp picks the kind of name, which decides the texts and the meaning of some error
 * codes. Click_Change tests the name and the ticket and only then starts _WaitNickName, which
 * either ends in UpdateAndClosePage or shows the reason and leaves the window open for another
 * try.
 */
namespace Game;

// Gives the player another name, for a ticket. After a refusal he can correct what he has written.
public sealed class POP_NicknameChange : PopUpPage
{
    public const int Nickname = 1;      // the kind of name; any other is a clan's
    public const int Ticket = 6201;

    [Stored] public Label title, desc, changeObjTitle;
    [Stored] public TextField uiInput;
    [Stored] public Button bt_ok;

    int nowType;
    readonly Errand errand = new();

    string objectName => Text(nowType == Nickname ? 10048 : 292);

    public override void EnterPopUp(int errcode)
    {
        nowType = errcode;
        (title.Text, desc.Text, changeObjTitle.Text) = (Text(7182, objectName), Text(7183, objectName), objectName);
        (uiInput.Text, uiInput.Focused, bt_ok.Enabled) = ("", true, false);
    }

    /// <summary>
    /// Only the lower limit is tested while he types; Click_Change checks the full length rule.
    /// </summary>
    [Handler] public void ChangeName() => bt_ok.Enabled = uiInput.Text.Length >= NameRule.Shortest;

    [Handler]
    public void Click_Change()
    {
        string nick = uiInput.Text;
        if (!NameRule.HasGoodLength(nick)) Refuse(Text(137));
        else if (!UIUtil.IsPossibleNick(nick)) Refuse(Text(139));
        else if (ChechInvenMessage(Ticket) is { } ticket) errand.Start(_WaitNickName(nick, ticket));
    }

    // Without the item the window closes, and says so.
    public ItemInven? ChechInvenMessage(int index)
    {
        // Matches any item whose code contains 6201 anywhere, and takes the first one.
        if (Me.ItemInvenData.Find(item => item.itemCode.Contains(index.ToString())) is { } found) return found;
        CloseItself();
        Refuse(Text(7184, $"{objectName} {Text(295)}"));
        return null;
    }

    /// <summary>
    /// The callback fills the three locals before the wait ends. Code -999 asks for a restart;
    /// other negative codes become a message.
    /// </summary>
    Steps _WaitNickName(string nick, ItemInven ticket)
    {
        (bool ok, int code, string word) = (false, 0, "");
        yield return Wait.For(Protocols.ChangeNickName(Me.USN, ticket.itemCode, ticket.isn, nick,
            (done, result, slang) => (ok, code, word) = (done, result, slang)));
        if (ok) yield return Wait.For(UpdateAndClosePage());
        else if (code == -999) Boxes.Popup_Restart(Text(7057));
        else if (code < 0) Refuse(Reason(code, word));
    }

    /// <summary>
    /// Codes -60, -61 and -705 have their own text for one kind of name only; for the other kind
    /// they fall through to 141. The word in -35 is escaped, as it goes into marked-up text.
    /// </summary>
    string Reason(int code, string word) => code switch
    {
        -60 or -61 when nowType == Nickname => Text(140),
        -705 when nowType != Nickname => Text(9003),
        -35 => Text(138, objectName, UIUtil.BBColor(Label.Escape(word), GLOBAL.UI.BB_HIGHLIGHT)),
        _ => Text(141),
    };

    Steps UpdateAndClosePage()
    {
        // Items and user data are loaded before the lobby is redrawn, because the redraw should
        // show the new name and the remaining tickets.
        yield return Wait.For(Data.ReloadItems(static _ => { }));
        yield return Wait.For(Data.GetUserInfo(static _ => { }));
        if (LobbyUI.instance != null)
        {
            Lobby.UpdateUserInfo();
            Lobby.UpdatePage();
        }
        CloseItself();
        Say(Text(7186, objectName));
    }

    void Refuse(string reason)
    {
        uiInput.Focused = false;        // or it would take the message's back key
        // Object.Active is read when the message is closed, not now, so a window that has closed
        // meanwhile does not take the focus back.
        Shared.Refuse(reason, () => uiInput.Focused = Object.Active);
    }
}
