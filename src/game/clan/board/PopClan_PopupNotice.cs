/*
 * Sends a new notice to the board. The field starts empty at each opening, the text is checked
 * before the request, and success brings the board, if there is one, back to its first tab, which
 * reloads the list.
 */
namespace Game;

// A leader writes on the board.
public sealed class PopClan_PopupNotice : ClanPopUp
{
    const int EmptyText = 9067, FailedText = 9030;

    [Stored] public TextField input;

    public static PopClan_PopupNotice? instance => Only<PopClan_PopupNotice>.Live;

    protected override void Created() => Only<PopClan_PopupNotice>.Offer(this);

    public override void EnterPopUp() => InitUI();

    public void InitUI() => (input.Text, input.Focused) = ("", true);

    [Handler] public void OnClick_OK() => OnSend_ChangeNotice();

    public void OnSend_ChangeNotice()
    {
        if (!ClanUtil.HasClan() || !Clan.IsLeader()) return;
        string text = LineIn(input);
        // An empty text is refused before the general check, unlike on the home page, where it has
        // a meaning.
        if (!Objects(text == "" ? Text(EmptyText) : ClanUtil.CheckMessageString(text)))
            errand.Start(Protocols.GetClanChangeNotice(text, Finish));
    }

    void Finish(bool ok)
    {
        ClosePopUp();
        if (!ok) ClanUtil.SayRefusal(FailedText);
        else if (PopClan_Noticeboard.instance != null) PopClan_Noticeboard.instance.OnClick_Tab(0);
    }
}
