using System.Text;

namespace Game;

// The small signs that something is new or runs out, and the bonuses of the moment.
public sealed partial class LobbyUI
{
    const int iUpdateNewMark = 60;
    static readonly TimeSpan buffPeriod = TimeSpan.FromMilliseconds(500), badgePeriod = TimeSpan.FromSeconds(1);
    // Between two looks at the server's hot times.
    static readonly TimeSpan quietPeriod = TimeSpan.FromMinutes(1), hotPeriod = TimeSpan.FromMinutes(5);

    [Stored] public Label uiGifts;
    [Stored] public SceneObject objNewPackageMark, objNewMailMark, objNewMissionMark, objNewEvtMissionMark, objNewGunMissionMark;
    [Stored] public SceneObject uiNewFriendMark, uiNewSendTroopMark, uiNewAttendanceMark, uiNewWeaponRecordMark;
    [Stored] public SceneObject objDispatchLock;           // with the level from which on there are deployments
    [Stored] public Label uiDispatchFrom;
    [Stored] public SceneObject objNewSoldierMark, uiNewClanMark, leaderNewMark;
    [Stored] public SceneObject objLeftSlotNewMark;        // on the row of places: something new waits behind one of them
    [Stored] public SceneObject noticeNewmark, objMulti_HotTime;
    [Stored] public SceneObject objWeaponChoice, objSoldierInMail;
    [Stored] public LobbyPlayGuide mailGuide;              // leads a new player to his first gifts, unless he has found them
    [Stored] public EventBuffMark objGoldBuffMark = new(), objExpBuffMark = new();
    [Stored] public EventIconGrid rightLineIcons;

    public float fChatHeartbeatTime = 60, fChatHeartbeatCheckTime = 60;
    public readonly Queue<EModeOpenType> ModeOpenQueue = [];      // modes still to be announced

    DateTime dNewMarkTime, refreshHotTime, updateHotTime, refreshBuff;     // when each is next due, by the device's clock
    bool isMarkUpdate, enableHotTimeState;

    public string None_GoldBuffString => NoBonus(2262);
    public string None_ExpBuffString => NoBonus(240);
    static string NoBonus(int kind) => $"{Text(7143)} {Text(kind)} 0%\n{Text(7141)} {Text(kind)} 0%";

    // At each visit of the first page, and once a minute while it is shown.
    public void UpdateNewMark()
    {
        if (currentLobbyPage == null || isMarkUpdate) return;
        if (GetCurrentPage() != ELobbyPage.MainLobby && Clock.Local < dNewMarkTime) return;
        dNewMarkTime = Clock.Local.AddSeconds(iUpdateNewMark);
        ShowDispatchLock();
        Run(_UpdateNewMark());
    }

    void ShowDispatchLock()
    {
        int from = Me.Level;
        while (UIUtil.GetRankInfo(from) != null && UIUtil.GetCurrRankIndex(from) < FirstDispatchRank) from++;
        objDispatchLock.Active = from > Me.Level;
        uiDispatchFrom.Text = $"{Text(22125)} {from}";
    }

    // Asks only about marks that are not there yet. The services show theirs themselves.
    public Steps _UpdateNewMark()
    {
        isMarkUpdate = true;
        try
        {
            if (MissionCore.instance != null)
            {
                if (!IsShown(objNewMissionMark)) MissionCore.Get(eMissionManager.Mission).CheckNewMark();
                if (!IsShown(objNewEvtMissionMark)) MissionCore.Get(eMissionManager.EventMission).CheckNewMark();
            }
            if (!IsShown(objNewMailMark)) yield return Wait.For(Data.ReadMail(false, static _ => { }));
            ShowGifts();
            if (!IsShown(uiNewFriendMark)) yield return Wait.For(Data.Check_AcceptFriend(_ => CheckNewFriend()));
            if (!IsShown(uiNewSendTroopMark)) Show(uiNewSendTroopMark, Data.CheckEndedSendTroop());
            CheckLeftSlotMark();
        }
        finally
        {
            isMarkUpdate = false;
        }
    }

    // With the number of gifts: each has its own line in the mailbox, however much of a thing it brings.
    public void MarkMail(bool waits)
    {
        const int Most = 99;
        int gifts = 0;
        foreach (var mail in Me.MailDatas.Values)
            if (GameFactory.Find<ovItemInfo>(mail.give_itemid) != null) gifts++;
        objNewMailMark.Active = waits;
        uiGifts.Text = Math.Min(gifts, Most).Written();
        ShowGifts();
        if (GetCurrentPage() == ELobbyPage.MainLobby && MainLobby.instance != null) MainLobby.instance.UpdateNewMark();     // gifts go before upgrades
    }

    // While a button leads to a free weapon or soldier, he hears of none for money.
    public static bool LeadsToGifts => KnowsMatches && (WeaponChoice != null || IsSoldierInMail);
    static bool KnowsMatches => LobbyPlayGuide.WasSeen(LobbyPlayGuide.TutorialType.MultiPvp);

    // A weapon of his choice and a soldier wait in the mail, where a new player may find them late: from his first match on the lobby leads
    // to one after the other.
    public void ShowGifts()
    {
        bool mayShow = KnowsMatches, isChoice = WeaponChoice != null;
        Show(objWeaponChoice, mayShow && isChoice);
        Show(objSoldierInMail, mayShow && !isChoice && IsSoldierInMail);
        if (mayShow && HasGiftsInMail && !LobbyPlayGuide.WasSeen(LobbyPlayGuide.TutorialType.Mail)) mailGuide.Open();
    }

    static bool HasGiftsInMail
    {
        get
        {
            foreach (var mail in Me.MailDatas.Values)
                if (GameFactory.Find<ovItemInfo>(mail.give_itemid) != null) return true;
            return false;
        }
    }

    static bool IsSoldierInMail
    {
        get
        {
            foreach (var mail in Me.MailDatas.Values)
                if (GameFactory.Find<ovItemInfo>(mail.give_itemid) is var item && item != null
                    && QZManager.GetItemtypeFromItemCode(item.itemcode) == Belongings.Soldiers) return true;
            return false;
        }
    }

    static (string Box, long Mail)? WeaponChoice
    {
        get
        {
            foreach (var mail in Me.MailDatas.Values)
                if (GameFactory.Find<ovItemInfo>(mail.give_itemid) is var box && box != null && PopWeaponSelect.IsFor(box)) return (box.itemcode, mail.seq);
            return null;
        }
    }

    [Handler]
    public void ChooseWeapon()
    {
        if (WeaponChoice is { } choice) PopWeaponSelect.Open(choice.Box, choice.Mail);
    }

    public void CheckLeftSlotMark() => Show(objLeftSlotNewMark,
        IsShown(objNewPackageMark) || IsShown(leaderNewMark) || IsShown(uiNewAttendanceMark)
            || IsShown(uiNewWeaponRecordMark) || IsShown(uiNewFriendMark) || IsShown(uiNewClanMark));

    public void CheckNewFriend()
    {
        Show(uiNewFriendMark, Registry.bIsAddFriend);
        CheckLeftSlotMark();
    }

    public void UpdateEventMark()
    {
        _UpdateEventMark(objNewSoldierMark, eEventMissionID.Soldier, eEventMissionID.Soldier);
        Show(objNewPackageMark, PopPackage.IsGiftDue);
    }

    // Shows the mark while a reward of these events waits.
    public void _UpdateEventMark(SceneObject? objMark, eEventMissionID st, eEventMissionID ed)
    {
        if (EventMissionMng.eventInfo is not { } events) return;
        bool waits = false;
        for (var id = st; id <= ed && !waits; id++)
            if (events.TryGetValue((int)id, out var slots)) waits = slots.Exists(RewardWaits);
        Show(objMark, waits);

        static bool RewardWaits(stEvtQuestSlot slot) =>
            slot.data is { event_no: >= 0, give_item_f: false } data
                && slot.factoryitem != null && data.clear_count >= slot.factoryitem.ClearCount;
    }

    // The monthly pass: 1 when today's jewels wait, -1 without a pass, -2 when it has run out, -3 when today's have been taken.
    public int Check_MonthJewel()
    {
        const string pass = "FF009998";
        var now = Registry.nowTime;
        foreach (var item in Me.ItemInvenData)
            if (item.itemCode.Contains(pass)) return item.endDate_dateTime < now ? -2 : item.daily_effect_date.Date < now.Date ? 1 : -3;
        return -1;
    }

    public void CheckModeOpenAlarm()
    {
        if (ModeOpenQueue.Count > 0) PopUps.PopUpClick(EPopUpMenu.POP_ModeOpen);
    }

    // Whether the player has all that a match needs; otherwise he is told.
    public bool CheckEquipState()
    {
        var state = Util.Check_MyEquipState();
        if (state == ECEquipState.Clear) return true;
        Util.ShowEquipStateErrorMessage(state);
        return false;
    }

    void UpdateCheckHotTime()
    {
        var now = Clock.Local;
        if (enableHotTimeState && now >= refreshHotTime)
        {
            refreshHotTime = now + hotPeriod;
            Run(Data.Read_Hot_Time(ok =>
            {
                if (!ok || !RefreshHotTimeUI()) refreshHotTime = Clock.Local + quietPeriod;
            }));
        }
        else if (now >= updateHotTime)
        {
            updateHotTime = now + badgePeriod;
            RefreshHotTimeUI();
        }
    }

    // False when no hot time runs.
    public bool RefreshHotTimeUI()
    {
        bool runs = QZManager.GetProcessingHotTime(EHotTimeType.ALL) != null;
        if (runs) Registry.UpdateProcessingHotTime();
        Show(objMulti_HotTime,
            runs && (IsHot(EHotTimeType.ALL) || IsHot(EHotTimeType.COOPMode)
            || IsHot(EHotTimeType.PVPMode) || IsHot(EHotTimeType.SpecialMode)));
        return runs;

        static bool IsHot(EHotTimeType type) => Registry.isHotTimeList.GetValueOrDefault(type);
    }

    void UpdateCheckBuff()
    {
        objGoldBuffMark.ShowWhileHeld();
        objExpBuffMark.ShowWhileHeld();
        if (Clock.Local < refreshBuff) return;
        refreshBuff = Clock.Local + buffPeriod;
        var info = QZManager.GetBuffInfo();
        var (gold, exp) = (new StringBuilder(), new StringBuilder());
        foreach (var buff in info.data)
        {
            Add(gold, buff.goldDescription, buff);
            Add(exp, buff.expDescription, buff);
        }
        objGoldBuffMark.Tell(info.goldPct, gold.Length > 0 ? gold.ToString() : None_GoldBuffString);
        objExpBuffMark.Tell(info.expPct, exp.Length > 0 ? exp.ToString() : None_ExpBuffString);

        static void Add(StringBuilder lines, string description, stBuffData buff)
        {
            if (description != "") lines.Append(lines.Length > 0 ? "\n" : "").Append(description).Append(buff.remain);
        }
    }

    // The chat server forgets who says nothing for long.
    void UpdateChatHeartbeat()
    {
        fChatHeartbeatCheckTime -= Clock.Delta;
        if (fChatHeartbeatCheckTime >= 0) return;
        ResetChatHeartbeat();
        if (Core.ScenePresenter is LobbyScene scene) scene.RequestHeartbeat();
    }

    public void ResetChatHeartbeat() => fChatHeartbeatCheckTime = fChatHeartbeatTime;

    public bool CheckEndedSoldierMission() => MissionManager.eventMission?.IsEndedEvent(1) ?? false;

    // Nothing is opened by a list.
    public void MakeOpenList(string binary) { }
}
