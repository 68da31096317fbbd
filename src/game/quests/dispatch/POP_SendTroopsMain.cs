namespace Game;

// The window of the dispatches. Its first page has a row for each slot; its second one puts a new dispatch together.
public sealed partial class POP_SendTroopsMain : PopUpPage
{
    public const int MAIN = 0, ENTRY = 1;
    const int FailedText = 7040, JewelsLackText = 27112;

    [Stored] public SceneObject[] page = [];
    [Stored] public JX_ScrollView mainScrollview;

    public readonly TimeSpan refreshTime = TimeSpan.FromMilliseconds(500);
    readonly Errand errand = new();

    public DateTime recodeTime;                 // of the timers' next refresh, by the device's clock
    public int MAX_SENDTROOP_NUM;
    public bool isProcess;                      // a claim is running

    public static POP_SendTroopsMain? instance => Only<POP_SendTroopsMain>.Live;

    protected override void Created() => Only<POP_SendTroopsMain>.Offer(this);

    public override void EnterPopUp()
    {
        mapState ??= new();
        isProcess = false;
        ActiveMainPage();
        Run(Data.GetSendTroopList(_ => RefreshMainPage(true)));
    }

    public override void ClosePopUp()
    {
        if (page[ENTRY].Active) ActiveMainPage();
        else base.ClosePopUp();
    }

    void ActiveMainPage()
    {
        selectSolt = Nothing;
        mapState?.ClearSelection();
        page.ShowOnly(MAIN);
        ClearSelectValue();
        recodeTime = Clock.Local + refreshTime;
        RefreshMainPage(true);
    }

    public void RefreshMainPage(bool isInit)
    {
        bool resized = MAX_SENDTROOP_NUM != Me.sendTroopData.Count;
        MAX_SENDTROOP_NUM = Me.sendTroopData.Count;
        if (isInit || resized) mainScrollview.Fill(MAX_SENDTROOP_NUM);
        else mainScrollview.Refresh();
    }

    protected override void Tick()
    {
        if (!page[MAIN].Active || Clock.Local <= recodeTime) return;
        recodeTime = Clock.Local + refreshTime;
        foreach (var cell in mainScrollview.m_Viewlist)
            if (cell.uiScrollObj is SendTroopItem row) row.UpdateTimer();
    }

    // After a slot has been bought.
    public void UpdateInfo() => Run(Data.GetSendTroopList(_ => RefreshMainPage(false)));

    // pass_f: before the time is up, for jewels.
    public void Click_Reward(int slot_index, bool pass_f)
    {
        if (!isProcess && !errand.Busy) Errand.Host.Run(_Reward(slot_index, pass_f));
    }

    Steps _Reward(int slot_index, bool pass_f)
    {
        if (stSendTroopInfo.At(slot_index) is not { } slot) yield break;
        var map = slot.Map;
        if (map == null) yield break;
        isProcess = true;
        bool paid = false;
        yield return Wait.For(errand.Work(done => Claim(slot, map.iAddReward, pass_f, done), ok => paid = ok));
        if (paid) PopUps.PopUpClick(EPopUpMenu.POP_RewardSendTroop, slot_index);      // reads the slot, so it opens before that is cleared
        else Refuse(pass_f && Me.JEWEL < slot.PassPrice ? $"{Text(FailedText)}\n{Text(JewelsLackText)}" : Text(FailedText));
        slot.Init(slot.slotNum);
        RefreshMainPage(false);

        yield return Wait.For(Data.GetSendTroopList(ok =>
        {
            if (!ok) Log.Write("SetSendTroopInfo() -> GetSendTroopList() Error.");
        }));
        RefreshMainPage(false);
        isProcess = false;
        if (pass_f && paid) DeleteLocalPush(slot_index);
        UpdateLobby();
    }

    // What the player owns is fetched also after a failure: the server may have paid, and only its answer be lost.
    static Steps Claim(stSendTroopInfo slot, int draw, bool pass_f, QZManager.OnWebNetworkComplete done)
    {
        yield return Wait.For(Data.RewardSendTroop(slot.slotNum, slot.mapNum, slot.c_isn, slot.g_isn, draw, pass_f, done));
        yield return Wait.For(Data.ReloadBelongings(static _ => { }));
    }

    static void UpdateLobby()
    {
        if (LobbyUI.instance == null) return;
        Lobby.UpdateUserInfo();
        Lobby.uiNewSendTroopMark.Show(Data.CheckEndedSendTroop());
    }

    public static List<int> GetRewardList(stRewardSendTroopInfo info) => [info.itemID];

    public void DeleteLocalPush(int slot_index) => Platform.CancelLocalPush(PushOf(slot_index));

    static eLocalPushIDs PushOf(int slot_index) => eLocalPushIDs.Dispatch_1 + slot_index;
}
