/*
 * Draws the home page of a clan, either as the member's page or as a visitor's. Init makes the
 * choice and keeps it in IsVisitor, by which the refresh methods read visitClan or myClan; until
 * Init has run, they draw the player's own clan. For a visitor Init also starts ReadMembers, which
 * fills the listing when the request has ended. Chat and system lines come in through the OnRecv
 * methods and meet in AddLine, while the handlers open pop-ups or send a request to join.
 */
using static Game.GLOBAL.UI;

namespace Game;

// The home of a clan. A member finds his tasks and the chat there; a visitor, on which terms he can join.
public sealed class MainClan_Page : Component
{
    const int WriteNoticeText = 9028, TopTierText = 9024, AttendedText = 320, ChannelText = 8003;
    const int FewLines = 3;
    const string OwnSender = "3";       // lines from this name count as the player's own

    [Stored] public ClanView uiClanInfo;
    [Stored] public Label week_AidPoint, season_AidPoint, notice, tierScore, joinType, joinRank;
    [Stored] public Gauge tierGauge;
    [Stored] public SceneObject sub_MemberMode, sub_VisitorMode, sub_MM_AidRewards_NewMark, help;
    [Stored] public ButtonFaces attendButton, sub_VM_Join_Bt;
    [Stored] public TextLines textList;
    [Stored] public SceneObject mates;          // a picture below a few lines
    [Stored] public Listing members;            // of the clan that a visitor looks at

    readonly Errand errand = ClanUtil.NewErrand();

    public static MainClan_Page? instance => Only<MainClan_Page>.Live;

    static string notice_text => Text(WriteNoticeText);
    public bool IsVisitor { get; private set; }

    protected override void Created() => Only<MainClan_Page>.Offer(this);

    public void Init()
    {
        // The player's own clan counts as home even when it is the one being visited, so it gets
        // the member's mode.
        IsVisitor = MainClan.visitClan.IsValid() && !MainClan.visitClan.IsMyClan();
        RefreshUI();
        if (IsVisitor) Run(ReadMembers(MainClan.visitClan.clid));
    }

    Steps ReadMembers(uint clan)
    {
        // The rows of the clan looked at before must go at once, or they would stand under the new
        // clan's name until the request ends.
        ShowMembers([]);
        members.empty.Active = false;
        bool whole = false;
        yield return Wait.For(Protocols.ReadClanMembers(clan, ok => whole = ok));
        // The page may have moved on during the wait. An answer for another clan, or one that
        // arrives when the page shows the player's own, is dropped.
        if (!IsVisitor || MainClan.visitClan.clid != clan) yield break;
        // The request reports only success; the rows are taken from the member window's static
        // list, and copied so that a later change to that list leaves these alone.
        if (whole) ShowMembers([.. PopClan_MemberInfo.clanMemberList]);
        // This appears when the request has failed, not when a clan has no members.
        members.empty.Active = !whole;
    }

    public void ShowMembers(IReadOnlyList<ClanMemberInfo> all) => members.Show(all, (VisitedMember cell, ClanMemberInfo member) => cell.Show(member));

    public void RefreshUI()
    {
        RefreshUI_BasicInfo();
        RefreshUI_ClanInfo();
    }

    public void RefreshUI_BasicInfo()
    {
        sub_MemberMode.Active = !IsVisitor;
        // A visitor who already has a clan sees neither mode, as he could not join.
        sub_VisitorMode.Active = IsVisitor && !ClanUtil.HasClan();
        if (IsVisitor) ShowTerms(MainClan.visitClan);
        else if (ClanUtil.HasClan())
            (attendButton.On, sub_MM_AidRewards_NewMark.Active) = (ClanUtil.CheckRemainAttendance(), ClanUtil.CheckRemainAidPointRewards());
    }

    void ShowTerms(ClanInfo clan)
    {
        sub_VM_Join_Bt.On = ClanUtil.CheckEnableJoin(clan.joinRank, clan.joinType);
        (joinType.Text, joinRank.Text) = (ClanUtil.GetJoinTypeString(clan.joinType), ClanUtil.GetJoinRankNameString(clan.joinRank));
    }

    public void RefreshUI_ClanInfo()
    {
        var clan = IsVisitor ? MainClan.visitClan : ClanUtil.myClan;
        uint points = clan.season_AidPoint, next = ClanUtil.GetNextTierScore(points);
        uiClanInfo.Show(clan, points);
        (week_AidPoint.Text, season_AidPoint.Text) = (clan.week_AidPoint.Written(), points.Written());
        // A next score of 0 means that no tier lies above: the text says so and the gauge is full,
        // which also avoids dividing by zero. With 300 points and the next tier at 400 the gauge
        // gets 0.75; without the cast the whole-number division would give 0.
        tierScore.Text = next == 0 ? $"({Text(TopTierText)})" : $"({points.Written()}/{next.Written()})";
        tierGauge.Begin(next == 0 ? 1 : (float)points / next);
        // Only the master of the player's own clan gets notice_text in place of a missing notice;
        // others see the notice as it is.
        notice.Text = clan.notice == "" && !IsVisitor && clan.IsClanMaster() ? notice_text : clan.notice;
    }

    /// <summary>
    /// Puts the mark out without asking whether rewards remain; the next RefreshUI_BasicInfo asks
    /// and may light it again.
    /// </summary>
    public void SetNewMark() => sub_MM_AidRewards_NewMark.Active = false;

    public void OnRecv_Chat(string nickname, string msg)
    {
        if (nickname == "" || msg == "") return;
        string colour = nickname == Me.NickName || nickname == OwnSender ? BB_CLAN_CHAT_MYNAME : BB_CLAN_CHAT_NAME;
        string words = ProhibitWordFilter.ModifyProhibitWord(msg, ProhibitWordFilter.EFilterType.Chat);
        AddLine(UIUtil.BBColor("[" + nickname, colour) + UIUtil.BBColor("] ", colour) + UIUtil.BBColor(words, BB_CLAN_CHAT_TEXT));
    }

    public void OnRecv_SystemMessage(string msg)
    {
        if (msg != "") AddLine(UIUtil.BBColor(msg, BB_CLAN_SYSTEM_MESSAGE));
    }

    void AddLine(string line)
    {
        textList.Add(UIUtil.BBColor(Text(ChannelText) + ": ", BB_CLAN_CHAT_TEXT) + line);
        help.Active = false;
        // The picture stays up to the third line and goes with the fourth, while the help goes
        // with the first.
        mates.Active = textList.Count <= FewLines;
    }

    public void ClearChattingMessage()
    {
        textList.Clear();
        help.Active = mates.Active = true;
    }

    [Handler] public void OnClick_MemberInfo() => PopUps.PopUpClick(EPopUpMenu.PopClan_MemberInfo);
    [Handler] public void OnClick_NoticeBoard() => PopUps.PopUpClick(EPopUpMenu.PopClan_Noticeboard);
    [Handler] public void OnClick_ClanSetting() => PopUps.PopUpClick(EPopUpMenu.PopClan_ClanSetting);
    [Handler] public void OnClick_ClanRanking() => PopUps.PopUpClick(EPopUpMenu.PopClan_RankInfo);
    [Handler] public void OnClick_ClanMarket() => PopUps.PopUpClick(EPopUpMenu.PopClan_Market);
    [Handler] public void OnClick_PopupDonation() => PopUps.PopUpClick(EPopUpMenu.PopClan_Donation);
    [Handler] public void OnClick_PopupReward() => PopUps.PopUpClick(EPopUpMenu.PopClan_PopupReward);
    [Handler] public void OnClick_PopupTierRewardInfo() { }

    [Handler]
    public void OnClick_PopupAttend()
    {
        // The button's state dates from the last RefreshUI_BasicInfo; attendance is not checked
        // anew here.
        if (attendButton.On) PopUps.PopUpClick(EPopUpMenu.PopClan_PopupAttend);
        else Say(AttendedText);
    }

    [Handler]
    public void OnClick_Chatting()
    {
        PopUps.PopUpClick(EPopUpMenu.POP_Chat);
        // The channel and the tab are set on the chat window itself, so it has to be opened first;
        // without a live one there is nothing to set.
        if (PopChat.instance == null) return;
        PopChat.instance.SetSelectClanChatType();
        PopChat.instance.SetSelectTabChatType(EChatType.Clan);
    }

    [Handler]
    public void OnSubmit_ChangeMainNotice()
    {
        if (ClanUtil.HasClan() && ClanUtil.myClan.IsClanMaster()) PopUps.PopUpClick(EPopUpMenu.PopClan_PopupMainNotice);
    }

    [Handler] public void OnClick_JoinReq() => OnSend_ClanJoinReq();

    public void OnSend_ClanJoinReq()
    {
        if (MainClan.visitClan.IsValid()) errand.Start(MainClan.AskToJoin(MainClan.visitClan));
    }
}
