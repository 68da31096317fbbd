namespace Game;

// A member leaves the clan. The master ends it: by typing a word, and only when he is the last one in it.
public sealed class PopClan_PopupBreakup : ClanPopUp
{
    const int DisbandedText = 9022, FailedText = 9023, WordText = 9025, TypeItText = 9026, OthersRemainText = 9027, LeftText = 9052;

    [Stored] public SceneObject disbandSection, leaveSection;
    [Stored] public TextField input;

    public static PopClan_PopupBreakup? instance => Only<PopClan_PopupBreakup>.Live;

    static string disband_string => Text(WordText);
    public bool IsClanMaster { get; private set; }

    protected override void Created() => Only<PopClan_PopupBreakup>.Offer(this);

    public override void EnterPopUp() => InitUI();

    public void InitUI()
    {
        IsClanMaster = Clan.IsClanMaster();
        (disbandSection.Active, leaveSection.Active) = (IsClanMaster, !IsClanMaster);
        (input.Text, input.Placeholder) = ("", Text(TypeItText));
    }

    [Handler]
    public void OnClick_OK()
    {
        if (!IsClanMaster) OnSend_ClanLeave();
        else if (!input.Text.Equals(disband_string, StringComparison.OrdinalIgnoreCase)) Refuse(TypeItText);
        else if (Clan.memberCount > 1) Refuse(OthersRemainText);
        else OnSend_ClanBreakOut();
    }

    public void OnSend_ClanBreakOut() => errand.Start(Protocols.GetClanBreakOut(ok =>
    {
        if (ok) ClanUtil.ClearChattingMessage();
        Finish(ok, DisbandedText);
    }));

    public void OnSend_ClanLeave() => errand.Start(Protocols.GetClanLeave(ok =>
    {
        if (ok) Announce(CLAN_UPDATE_TYPE.CUT_LEAVE);       // while the record still names the clan
        Finish(ok, LeftText);
    }));

    void Finish(bool ok, int farewell)
    {
        ClosePopUp();
        if (!ok)
        {
            ClanUtil.SayRefusal(FailedText);
            return;
        }
        Clan.Init();        // before the lobby's first page looks for the clan's reminders
        if (MainClan.instance != null) MainClan.instance.OnClick_Close();
        Say(farewell);
    }
}
