/*
 * Supplies the notice list, its request and its row drawing to ClanBoardTab, which clears,
 * requests and redraws in that order.
 */
namespace Game;

// What the leaders have written.
public sealed class PopClan_Noticeboard_Sub1Page : ClanBoardTab
{
    public static readonly List<ClanBoard_Notice> noticeList = [];
    static readonly bool reset = Statics.OnReset(noticeList.Clear);

    [Stored] public SceneObject writeButton;

    protected override System.Collections.IList Rows => noticeList;

    public override void Init() => writeButton.Active = ClanUtil.myClan.IsLeader();
    /// <summary>
    /// The row equal to the first entry is marked as newest, so the list has to be kept newest
    /// first.
    /// </summary>
    public override void RefreshUI() => list.Show(noticeList, (ClanBoard_NoticeItem cell, ClanBoard_Notice row) => cell.SetItem(row, row == noticeList[0]));
    protected override Steps Request() => Protocols.GetClanNoticeReq(_ => { });

    public void OnSend_NoticeReq() => OnClick_Tab();

    [Handler]
    public void OnClick_ChangeNotice()
    {
        // Leadership is checked again, since the button was set only at opening.
        if (ClanUtil.myClan.IsLeader()) PopUps.PopUpClick(EPopUpMenu.PopClan_PopupNotice);
    }
}
