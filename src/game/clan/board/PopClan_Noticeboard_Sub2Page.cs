/*
 * Supplies the history rows and their request to ClanBoardTab, whose Load does the clearing and
 * redrawing.
 */
namespace Game;

// Who has come, gone and risen since the clan was founded.
public sealed class PopClan_Noticeboard_Sub2Page : ClanBoardTab
{
    public static readonly List<ClanBoard_History> historyList = [];
    static readonly bool reset = Statics.OnReset(historyList.Clear);

    [Stored] public Label createDate;

    protected override System.Collections.IList Rows => historyList;

    /// <summary>
    /// The founding date is written once per opening, not with each reload.
    /// </summary>
    public override void Init() => createDate.Text = ClanUtil.GetDateString(ClanUtil.myClan.creationDate);
    public override void RefreshUI() => list.Show(historyList, (ClanBoard_HistoryItem cell, ClanBoard_History row) => cell.SetItem(row));
    /// <summary>
    /// The callback is empty because Load redraws once the request has ended.
    /// </summary>
    protected override Steps Request() => Protocols.GetClanHistoryReq(_ => { });

    public void OnSend_HistoryReq() => OnClick_Tab();
}
