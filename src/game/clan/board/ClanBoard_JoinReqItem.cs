/*
 * Shows one applicant and keeps the record, so that a click can open the answer window for the
 * same person.
 */
namespace Game;

// Somebody who asks to join, and since when.
public sealed class ClanBoard_JoinReqItem : Component
{
    [Stored] public PlayerLine line;
    [Stored] public Label requestTime;

    public ClanMemberInfo data = new();

    public void SetItem(ClanMemberInfo? member)
    {
        if (member == null) return;
        data = member;
        line.Show(member.nickname, member.level, member.charItemCode, member.vip_Level);
        requestTime.Text = ClanUtil.GetDateString(member.joinDate);
    }

    [Handler]
    public void OnClick_Management()
    {
        (PopClan_PopupMenuJoin.target_usn, PopClan_PopupMenuJoin.target_nickname) = (data.usn, data.nickname);
        // The target is handed over in static fields, so they have to be written before the window
        // opens.
        PopUps.PopUpClick(EPopUpMenu.PopClan_PopupMenuJoin);
    }
}
