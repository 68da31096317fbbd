/*
 * Shows one clan member and carries out what the player may do with him, from a visit to an
 * expulsion or a change of post. InitData has to set MemberInfo before the pop-up opens;
 * ClosePopUp clears it, after which Target is 0 and an empty name. A click on an expulsion or a
 * post only stores the action in pending and shows its question. OK then calls the matching OnSend
 * method, which asks StillAllows once more and starts the request. The callback made by Outcome
 * announces the change, closes the pop-up and reports the result.
 */
using static Game.PopClan_MemberManagement.eButtonInfo;

namespace Game;

// What the player may do with another member. Posts and expulsions are confirmed first; the clan's record learns of them from the
// lobby server, as that of every other member does.
public sealed class PopClan_MemberManagement : ClanPlayerMenu
{
    /// <summary>
    /// The order carries meaning. Each value is the index of its button in uiButtonInfo, Admin1 to
    /// Admin3 must stay consecutive because slots are found by subtracting Admin1, and OK takes
    /// Admin1 to Member as one range. Count stands for no action.
    /// </summary>
    public enum eButtonInfo { Friend, Visit, Kick, Master, Admin1, Admin2, Admin3, Member, Count }

    const int NobodyText = 9011, HandOverQuestion = 9012, HandOverWarning = 9013, AppointQuestion = 9014, AppointWarning = 9015;
    const int DemoteQuestion = 9016, KickQuestion = 9017, KickedText = 9018, NotKickedText = 9019;
    const int NewMasterText = 5030, NotAppointedText = 5065, DemotedText = 5066, AppointedText = 5067;

    static readonly bool reset = Statics.OnReset(() => MemberInfo = null);

    [Stored] public PlayerLine line;
    [Stored] public Label joinDate, question;
    [Stored] public Label[] holders = [];           // of the master's post and the three admins'
    [Stored] public Button[] uiButtonInfo = [];     // by eButtonInfo
    [Stored] public SceneObject actions, uiMessagebox;

    /// <summary>
    /// The action whose question is showing. With Count, OK matches no branch and sends nothing.
    /// </summary>
    eButtonInfo pending = Count;

    public static PopClan_MemberManagement? instance => Only<PopClan_MemberManagement>.Live;
    public static ClanMemberInfo? MemberInfo { get; private set; }

    protected override (long Usn, string Nickname) Target => (MemberInfo?.usn ?? 0, MemberInfo?.nickname ?? "");
    protected override EPopUpMenu ChosenIn => EPopUpMenu.PopClan_MemberInfo;

    string ColouredName => ClanUtil.Highlight(Target.Nickname);

    public static void InitData(ClanMemberInfo info) => MemberInfo = info;

    protected override void Created() => Only<PopClan_MemberManagement>.Offer(this);

    public override void EnterPopUp()
    {
        ShowMessagebox(false, Count);
        RefreshUI();
    }

    public override void ClosePopUp()
    {
        base.ClosePopUp();
        MemberInfo = null;
    }

    public void RefreshUI()
    {
        RefreshUI_BasicInfo();
        RefreshUI_ButtonInfo();
    }

    public void RefreshUI_BasicInfo()
    {
        if (MemberInfo is not { } member) return;
        line.Show(member.nickname, member.level, member.charItemCode, member.vip_Level);
        joinDate.Text = ClanUtil.GetDateString(member.joinDate);
        // The names run in step with holders, which therefore needs four labels in this order.
        string[] names = [Clan.masterName, Clan.admin1Name, Clan.admin2Name, Clan.admin3Name];
        for (int i = 0; i < names.Length; i++) holders[i].Text = ClanUtil.HasClan() && names[i] != "" ? names[i] : Text(NobodyText);
    }

    public void RefreshUI_ButtonInfo()
    {
        for (var action = Friend; action < Count; action++) uiButtonInfo[(int)action].Enabled = Allows(action);
    }

    /// <summary>
    /// Nothing is allowed without a member or towards the player himself. The master may expel
    /// anybody else, an admin only somebody who is no leader. The last arm serves the three admin
    /// posts: whoever Clan.IsLeader already counts as a leader cannot be given one.
    /// </summary>
    bool Allows(eButtonInfo action) => MemberInfo is { } member && member.usn != Me.USN && action switch
    {
        Friend => !IsMyFriend,
        Visit => true,
        Kick => Clan.IsClanMaster() || Clan.IsClanAdmin() && !Clan.IsLeader(member.nickname),
        Master => Clan.IsClanMaster(),
        Member => Clan.IsClanMaster() && Clan.IsClanAdmin(member.nickname),
        _ => Clan.IsClanMaster() && !Clan.IsLeader(member.nickname),
    };

    /// <summary>
    /// Swaps the action buttons for the question or back, so that one of the two is active. Whoever
    /// hides the question passes Count, which also drops the stored choice.
    /// </summary>
    public void ShowMessagebox(bool bShow, eButtonInfo type)
    {
        (uiMessagebox.Active, actions.Active, pending) = (bShow, !bShow, type);
        question.Text = bShow ? UIUtil.BBColor(QuestionBefore(type), GLOBAL.UI.BB_DEFAULT) : "";
    }

    string QuestionBefore(eButtonInfo action) => action switch
    {
        Kick => Text(KickQuestion, ColouredName),
        Master => Text(HandOverQuestion, ColouredName) + SmallPrint(HandOverWarning, "f53b3b"),
        Admin1 or Admin2 or Admin3 => Text(AppointQuestion, ColouredName, PostName(action)) + SmallPrint(AppointWarning, "808080"),
        Member => Text(DemoteQuestion, ColouredName),
        _ => "",
    };

    static string SmallPrint(int text, string colour) => UIUtil.BBColor($"[sub]\n{Text(text)}[/sub]", colour);

    /// <summary>
    /// The admin posts are reached by offset: Admin3 is 6 and Admin1 is 4, so Admin3 becomes
    /// eClanPosition.Admin1 + 2. Both enums must keep these posts in the same unbroken order.
    /// </summary>
    static string PostName(eButtonInfo post) => ClanUtil.GetPositionString((int)(post switch
    {
        Master => eClanPosition.Master,
        Member => eClanPosition.Member,
        _ => eClanPosition.Admin1 + (post - Admin1),
    }));

    [Handler] public void OnClick_Visit() => OnSend_VisitUser();
    [Handler] public void OnClick_Kick() => ShowMessagebox(true, Kick);
    [Handler] public void OnClick_ClanMaster() => ShowMessagebox(true, Master);
    [Handler] public void OnClick_ClanAdmin1() => ShowMessagebox(true, Admin1);
    [Handler] public void OnClick_ClanAdmin2() => ShowMessagebox(true, Admin2);
    [Handler] public void OnClick_ClanAdmin3() => ShowMessagebox(true, Admin3);
    [Handler] public void OnClick_ClanMember() => ShowMessagebox(true, Member);
    [Handler] public void OnClick_Messagebox_Cancel() => ShowMessagebox(false, Count);

    [Handler]
    public void OnClick_Messagebox_OK()
    {
        if (pending == Kick) OnSend_Kick();
        else if (pending == Master) OnSend_AppointMaster();
        else if (pending is >= Admin1 and <= Member) OnSend_AppointAdmin(pending);
    }

    // Roles may have changed since the question was put.
    bool StillAllows(eButtonInfo action)
    {
        // Uses the same rule as the buttons, but on the roles as they are now. If it fails, the
        // question goes away and the buttons are set afresh.
        if (ClanUtil.HasClan() && Allows(action)) return true;
        ShowMessagebox(false, Count);
        RefreshUI();
        // The error is shown only if the player's own role is what he lacks. If the member has
        // changed instead, say by getting a post before an admin could expel him, the refreshed
        // buttons are the only sign.
        bool entitled = action == Kick ? Clan.IsLeader() : Clan.IsClanMaster();
        if (ClanUtil.HasClan() && !entitled) ClanUtil.ParseErrCode(eErrorCode.ERR_CLAN_NOT_MASTER_OR_ADMIN);
        return false;
    }

    public void OnSend_AppointMaster()
    {
        if (!StillAllows(Master)) return;
        // Both texts are made before the request starts, because the callback closes the pop-up
        // before it speaks and the member's name is gone by then.
        string done = Text(NewMasterText, ColouredName), failed = Text(NotAppointedText, PostName(Master));
        errand.Start(Protocols.GetClanAppointMaster(Target.Usn, Outcome(CLAN_UPDATE_TYPE.CUT_MASTER_CHANGED, Target, done, failed)));
    }

    // A demotion gives the member's post to nobody.
    public void OnSend_AppointAdmin(eButtonInfo type)
    {
        if (!StillAllows(type)) return;
        bool demotes = type == Member;
        // The slot counts from 0. Appointing to Admin2 gives 5 - 4 = 1; demoting the holder of the
        // second admin post finds 1 through his nickname.
        int slot = demotes ? Array.IndexOf([Clan.admin1Name, Clan.admin2Name, Clan.admin3Name], Target.Nickname) : type - Admin1;
        (long Usn, string Nickname) holder = demotes ? (0, "") : Target;
        string done = Text(demotes ? DemotedText : AppointedText, ColouredName, PostName(type));
        string failed = Text(NotAppointedText, PostName(type));
        // The kind of news is found by offset too, while the request counts posts from 1. Slot 1
        // gives CUT_ADMIN1_CHANGED + 1 and a post index of 2.
        var news = (CLAN_UPDATE_TYPE)((int)CLAN_UPDATE_TYPE.CUT_ADMIN1_CHANGED + slot);
        errand.Start(Protocols.GetClanAppointAdmin(holder.Usn, slot + 1, Outcome(news, holder, done, failed)));
    }

    public void OnSend_Kick()
    {
        if (!StillAllows(Kick)) return;
        errand.Start(Protocols.GetClanMemberKick(Target.Usn,
            Outcome(CLAN_UPDATE_TYPE.CUT_KICK, Target, Text(KickedText, ColouredName), Text(NotKickedText, ColouredName))));
    }

    WebProtocols.OnProtocolComplete Outcome(CLAN_UPDATE_TYPE news, (long Usn, string Nickname) about, string done, string failed) => ok =>
    {
        // Taken before the closing steps run, so that the report uses the code which this answer
        // left behind.
        var code = ClanUtil.LastCode;
        if (ok) Announce(news, about.Usn, about.Nickname);
        OnRecv_Management(ok);
        if (ok) Say(done);
        else ClanUtil.ParseErrCode(failed, code);
    };

    /// <summary>
    /// The pop-up closes on failure as well. Only a success asks for the member list again, and
    /// only while that list is showing.
    /// </summary>
    public void OnRecv_Management(bool isSuccess)
    {
        var members = PopClan_MemberInfo.instance;
        if (isSuccess && members != null && members.IsShow()) members.OnSend_MemberList();
        ClosePopUp();
    }
}
