/*
 * Lets a leader accept or refuse a player who asks to join, visit him or befriend him. The static
 * target fields must be set before the pop-up opens, since EnterPopUp reads them. Either answer
 * goes through OnSend_JoinYesNo, whose callback reports the result, takes the request off the
 * noticeboard and closes the pop-up.
 */
namespace Game;

// The leaders' answer to somebody who asks to join.
public sealed class PopClan_PopupMenuJoin : ClanPlayerMenu
{
    const int AcceptedText = 9031, RefusedText = 9032, FailedText = 9033;

    public static long target_usn;
    public static string target_nickname = "";
    static readonly bool reset = Statics.OnReset(() => (target_usn, target_nickname) = (0, ""));

    [Stored] public Label uiNickname;
    [Stored] public ButtonFaces uiInvite_Bt;

    public static PopClan_PopupMenuJoin? instance => Only<PopClan_PopupMenuJoin>.Live;

    protected override (long Usn, string Nickname) Target => (target_usn, target_nickname);
    protected override EPopUpMenu ChosenIn => EPopUpMenu.PopClan_Noticeboard;

    protected override void Created() => Only<PopClan_PopupMenuJoin>.Offer(this);

    public override void EnterPopUp() => (uiNickname.Text, uiInvite_Bt.On) = (target_nickname, !IsMyFriend);

    [Handler] public void OnClick_JoinYes() => OnSend_JoinYesNo(true);
    [Handler] public void OnClick_JoinNo() => OnSend_JoinYesNo(false);
    [Handler] public void OnClick_FriendVisit() => OnSend_VisitUser();

    public void OnSend_JoinYesNo(bool bYes)
    {
        // A copy, because the static target may name another player by the time the answer comes.
        var (usn, nickname) = Target;
        errand.Start(Protocols.GetClanJoinYesNo(usn, bYes, ok =>
        {
            // Only an acceptance changes who belongs to the clan, so a refusal is not announced.
            if (ok && bYes) NetUtil.OnSend_WY_CLAN_UPDATE_REQ(usn, nickname, CLAN_UPDATE_TYPE.CUT_JOIN, eClanJoinType.Approval);
            if (ok) Say(Text(bYes ? AcceptedText : RefusedText, ClanUtil.Highlight(nickname)));
            else ClanUtil.SayRefusal(FailedText);
            // Runs after success and failure alike; the page may be gone by then, hence the check.
            if (PopClan_Noticeboard_Sub3Page.instance != null) PopClan_Noticeboard_Sub3Page.instance.Remove(usn);
            ClosePopUp();
        }));
    }
}
