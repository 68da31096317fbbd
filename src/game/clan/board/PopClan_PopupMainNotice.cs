/*
 * Edits the clan's home page notice. The field starts with the present text; confirming checks the
 * right to write, then the text, and sends it. The local copy changes only after the server has
 * agreed, and then the home page is redrawn.
 */
namespace Game;

// The master writes the one notice that stands on the clan's home page. An empty one takes it away.
public sealed class PopClan_PopupMainNotice : ClanPopUp
{
    const int SavedText = 9029, FailedText = 9030;

    [Stored] public TextField input;

    public static PopClan_PopupMainNotice? instance => Only<PopClan_PopupMainNotice>.Live;

    protected override void Created() => Only<PopClan_PopupMainNotice>.Offer(this);

    public override void EnterPopUp() => InitUI();

    public void InitUI() => (input.Text, input.Focused) = (Clan.notice, true);

    [Handler] public void OnClick_OK() => OnSend_ChangeMainNotice();

    public void OnSend_ChangeMainNotice()
    {
        if (!ClanUtil.HasClan() || !Clan.IsClanMaster()) return;
        string text = LineIn(input);
        // An unchanged text closes the window without a request. An empty one is not refused here
        // by itself, since it removes the notice.
        if (text == Clan.notice) ClosePopUp();
        else if (!Objects(ClanUtil.CheckMessageString(text))) errand.Start(Protocols.GetClanChangeMainNotice(text, ok => Finish(ok, text)));
    }

    void Finish(bool ok, string text)
    {
        ClosePopUp();
        if (!ok)
        {
            ClanUtil.SayRefusal(FailedText);
            return;
        }
        // The next opening and the comparison with the typed text both read this copy.
        Clan.notice = text;
        AnnounceChange();
        Say(SavedText);
        RedrawHome();
    }
}
