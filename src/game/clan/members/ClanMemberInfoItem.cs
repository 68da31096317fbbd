/*
 * Draws one row of the member list and handles its whisper and management buttons. SetItem keeps
 * the member in data, which the handlers use later, and builds the row from it. The player's own
 * row is highlighted, counts as online, and offers neither whisper nor management. Ago turns the
 * time since the last visit into words for those who are offline.
 */
namespace Game;

// A member: who he is, his post, what he has done for the clan and when he was last there.
public sealed class ClanMemberInfoItem : Component
{
    const int OnlineText = 9041, JustNowText = 9043, AgoText = 9044, LongAgoText = 9045;
    const int Days = 9060, Hours = 9061, Minutes = 9062;

    [Stored] public PlayerLine uiMemberInfo;
    [Stored] public Label position_Txt, week_AidPoint, season_AidPoint, lastVisitTime;
    [Stored] public SceneObject position_Icon_1, position_Icon_2, send_Whisper_Bt, objMine;
    [Stored] public Button management_Bt;

    public ClanMemberInfo data = new();

    public bool IsMyInfo => data.usn == Me.USN;

    public void SetItem(ClanMemberInfo? item)
    {
        // Without a member the cell keeps what it showed before.
        if (item == null) return;
        data = item;
        uiMemberInfo.Show(IsMyInfo ? ClanUtil.Highlight(item.nickname) : item.nickname, item.level, item.charItemCode, item.vip_Level);
        objMine.Active = IsMyInfo;
        (week_AidPoint.Text, season_AidPoint.Text) = (item.week_AidPoint.Written(), item.season_AidPoint.Written());
        ShowPost((eClanPosition)item.position);
        // The player's own row doesn't depend on the online list.
        bool online = IsMyInfo || ClanUtil.myMemberOnlineList.ContainsKey(item.usn);
        lastVisitTime.Text = online ? Text(OnlineText) : Ago(Clock.Local - item.visitDate);
        lastVisitTime.Color = online ? Theme.Leaf : Theme.Mist;
        send_Whisper_Bt.Active = management_Bt.Enabled = !IsMyInfo;
    }

    void ShowPost(eClanPosition post)
    {
        position_Txt.Text = ClanUtil.GetPositionString((int)post);
        position_Icon_1.Active = post == eClanPosition.Master;
        // Both the plain officer and officers 1 to 3 get the second icon; the master has the first
        // to himself.
        position_Icon_2.Active = post is eClanPosition.Admin or (>= eClanPosition.Admin1 and <= eClanPosition.Admin3);
    }

    public static string Ago(TimeSpan span)
    {
        // Also catches a negative span, when the visit date lies ahead of the local clock.
        if (span.TotalSeconds <= 60) return Text(JustNowText);
        // Exactly 365 days is still counted in days; 366 is long ago.
        if (span.Days > 365) return Text(LongAgoText);
        // Shows at most two units and drops hours from 30 days on: 26 hours reads as 1 day 2
        // hours, 45 days as days alone. A second unit of zero is left out by Rest.
        string amount = span switch
        {
            { Days: >= 30 } => span.Days + Text(Days),
            { Days: > 0 } => span.Days + Text(Days) + Rest(span.Hours, Hours),
            { Hours: > 0 } => span.Hours + Text(Hours) + Rest(span.Minutes, Minutes),
            _ => span.Minutes + Text(Minutes),
        };
        return $"{amount} {Text(AgoText)}";
    }

    static string Rest(int count, int unit) => count > 0 ? $" {count}{Text(unit)}" : "";

    [Handler]
    public void OnClick_SendWhisper()
    {
        if (IsMyInfo || GlobalUI.instance == null) return;
        PopUps.PopUpClick(EPopUpMenu.POP_Chat);
        Data.Chat_WhisperUserNick = data.nickname;
    }

    [Handler]
    public void OnClick_Management()
    {
        if (IsMyInfo) return;
        // The window is told whom it is about before it opens.
        PopClan_MemberManagement.InitData(data);
        PopUps.PopUpClick(EPopUpMenu.PopClan_MemberManagement);
    }
}
