/*
 * Lists pop-ups as pairs of a name and an action that opens one on a given stage. All only hands
 * out the pairs; the caller runs an action, lets frames pass and clears the stage before the next.
 * Many actions first write what the window will show into shared state, such as
 * GameRegistry.Current or the presenter's QZManager, so they need a live stage. Attend and Receive
 * do this for the calendars and the rewards, which also need frames to play out.
 */
namespace Game.Tests;

/// Every pop-up of the start and of the lobby's frame, in all its forms and with texts as long as they come.
public static class PopUpShow
{
    static string Text(int id) => Util.GetStringLanguageTable(id);

    /// <summary>
    /// Texts are looked up inside the actions, so they come in the language in force when a pop-up
    /// is opened, not when the list is walked.
    /// </summary>
    public static IEnumerable<(string Name, Action<PopUpStage> Open)> All()
    {
        yield return ("LoadWait", s => s.Boxes.Start_LoadWaitUI(188, "(25/25)", false));

        yield return ("Box_Message", s => s.Boxes.Popup_Messagebox(Text(10000)));
        yield return ("Box_Quit", s => s.Boxes.Popup_ErrorAndQuit($"{Text(10020)}\n{Text(10000)}(-1234)"));
        yield return ("Box_Restart", s => s.Boxes.Popup_Restart($"{Text(10019)}\n{Text(10005)}"));
        yield return ("Box_Lobby", s => s.Boxes.Popup_RetryConnect_LobbyServer());

        yield return ("Ask_Update", s => s.Boxes.Popup_StoreUpdate(Text(10091), ""));
        yield return ("Ask_Delete", s => s.Boxes.Popup_DropOut(Text(10046)));
        yield return ("Ask_Deleted", s => s.Boxes.Popup_CancelDropOut(Text(40)));
        yield return ("Ask_LogOut", s => s.Boxes.Popup_Logout(Text(7082)));
        yield return ("Ask_Account", s =>
            s.Boxes.Popup_AccountLoad($"{Text(10049)}: 27\n{Text(10047)}\n{Text(10050)}", "Falcon_07", 27));
        yield return ("Ask_Leave", s => s.Boxes.Popup_ExitGame(
            Util.GetIntLanguageTable(10051, "ffffff", "ff5140", "ffffff") + "\n" + Text(184)));
        yield return ("Ask_Guest", s => s.Boxes.Popup_GuestMessagebox(Text(10013)));
        yield return ("Ask_Training", s => s.Boxes.Popup_TrainingRetry(Util.GetIntLanguageTable(5076, 1, 25, 18)));
        yield return ("New_Weapon", s =>
        {
            // Name, picture and grade colour come from the item's own data; only the price is
            // written here.
            var gun = GameFactory.FindItem("AM02801")!;
            s.Boxes.Popup_UnLockItem(UIUtil.GetWeaponTypeToString(gun.itemcode), Util.GetIntLanguageTable(20084, gun.strRepresentName),
                gun.itemimage, Pop_TwoButton.eType_pop.UnLock_Weapon, ("Emblem/Coin", "120,000"), gun.itemgradecolor);
        });
        yield return ("New_Character", s => s.Boxes.Popup_UnLockItem(Text(10049) + " 12",
            Util.GetIntLanguageTable(20084, "Marta"), "Face/Scout", Pop_TwoButton.eType_pop.UnLock_Character, ("Emblem/Jewel", "150")));
        yield return ("New_Mode", s => s.Boxes.Popup_UnLockItem(Text(10049) + " 12",
            Text(21013), "Mode_pop4", Pop_TwoButton.eType_pop.UnLock_Mode));
        yield return ("New_Map", s => s.Boxes.Popup_UnLockItem(Text(10049) + " 12",
            Text(31566), "Map_Freighter", Pop_TwoButton.eType_pop.UnLock_Map));

        yield return ("Message", s => s.Ui.PopUpClick(EPopUpMenu.POP_Message, Text(7059)));
        // "NN" breaks the line, so this message has two parts, one below the other.
        yield return ("Message_Long", s => s.Ui.PopUpClick(EPopUpMenu.POP_Message, $"{Text(10000)}NN{Text(10005)}"));
        // A number is passed here in place of a text.
        yield return ("Message_Code", s => s.Ui.PopUpClick(EPopUpMenu.POP_Message, -1234));
        for (int type = 1; type <= 9; type++)
        {
            // The loop has a single variable for all its rounds. Without this copy, actions run
            // after the loop would all ask question 10.
            int question = type;
            // This leaves 1, 4, 5 and 6; question 9 follows below with a topic of its own.
            if (question is not (2 or 3 or 7 or 8 or 9))
                yield return ("Question_" + type, s => s.Ui.PopUpClick(EPopUpMenu.POP_MessageStep, () => { }, question));
        }
        yield return ("Question_Boost", s =>
        {
            s.Ui.PopUpClick(EPopUpMenu.POP_MessageStep, () => { }, 9);
            var boost = GameFactory.FindItem("FZ020005")!;
            // The question is opened first and then told what it is about. The topic made from the
            // item keeps its other values; only heading, name and price are replaced.
            PopMessageStep.About(Topic.Of(boost) with
            {
                Heading = Text(221), Name = boost.strRepresentName + " · 1d", Price = (Money.Emblem(Money.Jewels), "5"),
            });
        });
        yield return ("Question_Coloured", s => s.Ui.PopUpClick(EPopUpMenu.POP_MessageStep,
            () => { }, Util.GetIntLanguageTable(10051, "ffffff", "ff5140", "ffffff")));

        yield return ("Stop", s => s.Ui.PopUpClick(EPopUpMenu.POP_Stop));
        yield return ("AlphaStop", s => s.Ui.PopUpClick(EPopUpMenu.POP_AlphaStop));
        yield return ("Search", s =>
        {
            // The window gets no argument, so the mode is put into the registry before it opens.
            GameRegistry.Current!.ModeInfo = GameFactory.Find<ovModeInfo>((int)eGameMode.Normal_Team_DeathMatch_Mode);
            s.Ui.PopUpClick(EPopUpMenu.POP_MatchMaking);
        });
        yield return ("Search_Party", s =>
        {
            // The cast holds because the window just opened is on top.
            s.Ui.PopUpClick(EPopUpMenu.POP_MatchMaking);
            ((PopMatchMaking)s.Top).SetBG(false);
        });
        yield return ("Reward_One", s => Receive(s, 100, ("FG05701", 15000)));
        yield return ("Reward_Few", s => Receive(s, 110, ("FG05701", 500), ("AR00501", 1), ("KZ200001", 3)));
        // Eight things, against one and three above, to fill the window.
        yield return ("Reward_Many", s => Receive(s, 210, ("FG05701", 500), ("AR00501", 1), ("KZ200001", 3),
            ("FZ010001", 20), ("AS01021", 1), ("AR00911", 1), ("RR60121", 1), ("AS01101", 1)));
        yield return ("Reward_Step", s =>
        {
            // The step is handed over as the argument, so its items are added before the window
            // opens.
            var step = new RewardStepInfo { title = Text(7100), message = Text(7059) };
            foreach (int item in (int[])[5701, 10001, 501]) step.AddItem(new(item, 25));
            s.Ui.PopUpClick(EPopUpMenu.POP_RewardStep, step);
        });
        yield return ("Review", s => s.Ui.PopUpClick(EPopUpMenu.POP_review));
        yield return ("Name", s => s.Ui.PopUpClick(EPopUpMenu.POP_Nickname));
        yield return ("Name_Warning", s =>
        {
            s.Ui.PopUpClick(EPopUpMenu.POP_Nickname);
            ((PopNickname)s.Top).ChangeDescription(true);
        });
        yield return ("Name_Taken", s =>
        {
            // W is among the widest letters, so even a short name takes much room.
            s.Ui.PopUpClick(EPopUpMenu.POP_Nickname);
            ((PopNickname)s.Top).OfferAnother("Wwwwww");
            s.Ui.WorkClosePopup();
        });
        // The first day, one in between and the last of the 28. A foreach variable is new in each
        // round, so the action can use it without a copy.
        foreach (int day in (int[])[1, 12, 28]) yield return ("Calendar_" + day, s => Attend(s, EPopUpMenu.POP_Attendance, day));
        yield return ("Calendar_Event", s => Attend(s, EPopUpMenu.POP_AttendanceContinue, 3));
        yield return ("Effects", s => s.Ui.PopUpClick(EPopUpMenu.POP_GraphicSetting));
        yield return ("Options", s => s.Ui.PopUpClick(EPopUpMenu.POP_Option));
        yield return ("Options_Messenger", s =>
        {
            s.Ui.PopUpClick(EPopUpMenu.POP_Option);
            ((PopSetting)s.Top).objMessenger.Active = true;
        });
        yield return ("Road", s => s.Ui.PopUpClick(EPopUpMenu.Pop_Road_Complete));
        yield return ("Coupon", s => s.Ui.PopUpClick(EPopUpMenu.POP_Coupon));
        yield return ("Gifts", s => s.Ui.PopUpClick(EPopUpMenu.POP_Package));
        yield return ("Gifts_Later", s =>
        {
            // The same row goes to both the inventory and the user data, so it holds the fields
            // for both.
            var row = new WebProcessor.JSResult(1);
            row.Add("itemcode", "FF009998", 0);
            row.Add("startdate", "20260309120000", 0);
            row.Add("enddate", "20260408120000", 0);
            row.Add("free_give_date", "2026-03-10 00:00:00", 0);
            GameRegistry.Current!.User.SetItemInvenData(row, 0);
            GameRegistry.Current.User.SetUserData(row);
            s.Ui.PopUpClick(EPopUpMenu.POP_Package);
        });
        for (int package = 1; package <= 6; package++)
        {
            // Copied for the same reason as the question above: the action may run after the loop
            // has moved on.
            int place = package;
            yield return ("Package_" + package, s =>
            {
                string code = $"FT0800{place}";
                // What is for sale goes in through SelectShopInfo, since the window is opened
                // without an argument. For place 3 the row looked up is the one with code FT08003.
                Core.Presenter.Get<QZManager>()!.SelectShopInfo = GameFactory.First<ovShopInfo>(row => row.strItemCode == code);
                s.Ui.PopUpClick(EPopUpMenu.POP_PackageItemBuy);
            });
        }
        yield return ("Notice_Yes", s => s.Ui.PopUpClick(EPopUpMenu.POP_PushAlarm, "Y"));
        // A text number here, where the other two pass a letter.
        yield return ("Notice_Line", s => s.Ui.PopUpClick(EPopUpMenu.POP_PushAlarm, 183));
        yield return ("Notice_No", s => s.Ui.PopUpClick(EPopUpMenu.POP_PushAlarm, "N"));
        // Stops before None, so a mode with a value above None would not be shown.
        for (var mode = EModeOpenType.SpecialMode; mode < EModeOpenType.None; mode++)
        {
            var opened = mode;
            yield return ("Mode_" + mode, s =>
            {
                // The mode reaches the window through the lobby's queue and must be in it before
                // the window opens.
                s.Lobby.ModeOpenQueue.Enqueue(opened);
                s.Ui.PopUpClick(EPopUpMenu.POP_ModeOpen);
            });
        }

        // From here to the news, except for the device notice, the windows belong to the shared
        // web view and are opened on it directly, not through the stage.
        yield return ("Exit", s => GlobalUI.uiwebview!.pop_exit.EnterPopUp("", "", ""));
        yield return ("Help", s => GlobalUI.uiwebview!.pop_customer.EnterPopup("https://help"));
        yield return ("Device", s => DeviceNotice.Show("Coverline", Text(10023)));
        yield return ("Terms", s => GlobalUI.uiwebview!.pop_terms.EnterPopUp());
        yield return ("Events", s => GlobalUI.uiwebview!.pop_event.EnterPopUp(["https://event"], ["https://more"]));
        yield return ("Page", s => GlobalUI.uiwebview!.pop_review.EnterPopUp(Text(21021), "https://review"));
        yield return ("News", s => GlobalUI.uiwebview!.pop_noticeboard.EnterPopUp("https://news", false));

        yield return ("Loading", s => UIUtil.ShowLoadingUI(true));
        foreach (int map in (int[])[2, 101, 3002, 3003, 3004, 3005, 3011, 3012, 3013, 3901]) yield return ("Loading_" + map, s =>
        {
            // The remainder gives modes 1 to 9, so that the maps come with different ones: map 101
            // leaves 2 and gets mode 3, map 3005 leaves 8 and gets mode 9.
            GameRegistry.Current!.ModeInfo = GameFactory.Find<ovModeInfo>(1 + map % 9);
            GameRegistry.Current!.BattleRoom.OVBattleInfo = GameFactory.Find<ovBattleInfo>(map);
            // Mode and map are set before this call, and the progress is set once the screen is
            // there.
            UIUtil.ShowLoadingUI(true);
            UIUtil.ProgressLoadingUI(45);
        });
        yield return ("Developer", _ => MessageBox.ShowMessageBox<MessageBox>("Note", "For developers"));
        yield return ("Download", s => s.Download(screen =>
        {
            // 1,234,000,000 bytes are about 1176 MB, a number of four digits.
            screen.SetTotalSize(1234e6f);
            screen.SetNewVersionState();
        }));
        yield return ("Download_Runs", s => s.Download(screen =>
        {
            screen.SetDownloadGage(64.25f);
            screen.SetDownloadState();
            screen.ShowImageTip();
        }));
        // The other lists are passed on one by one, so their actions, too, run only when the
        // caller opens them.
        foreach (var screen in InventoryShow.All()) yield return screen;
        foreach (var screen in SocialShow.All()) yield return screen;
        foreach (var screen in ShopShow.All()) yield return screen;
        foreach (var screen in PvpShow.All()) yield return screen;
        foreach (var screen in ClanShow.All()) yield return screen;
        foreach (var screen in QuestShow.All()) yield return screen;
    }

    // The player comes for so many days, and today's stamp falls.
    static void Attend(PopUpStage stage, EPopUpMenu calendar, int today)
    {
        // The object itself is not kept; it is made for what its constructor sets up.
        _ = new ScriptedWeb();      // pays
        string[] gifts = ["FG05701", "TK05201", "FG05701", "KZ200001", "FG05701", "EW05301", "FJ05801", "FG05701", "TK05202", "FG05701", "KZ200005", "FG05701", "EW05302", "FJ05801",
            "FG05701", "TK05202", "FG05701", "KZ200006", "FG05701", "EW05302", "FJ05801", "FG05701", "TK05203", "FG05701", "KZ200007", "FP05501", "FP05502", "FJ05801"];
        if (calendar == EPopUpMenu.POP_AttendanceContinue) gifts = ["FG05701", "AR01201", "TK05202", "FJ05801", "FP05501", "EW05302", "AS01111"];
        // Gifts and counts are matched by place, 28 for the month and 7 for the event. Whoever
        // adds a gift must add its count, or the loop below runs past the end of the counts.
        int[] counts = calendar == EPopUpMenu.POP_AttendanceContinue ? [10_000, 1, 10, 30, 3, 5, 1] : [2000, 5, 3000, 5, 4000, 3, 10, 3000, 4, 4000, 5, 5000, 2, 15, 4000, 6, 5000, 4, 6000, 3, 20, 5000, 4, 7000, 4, 1, 1, 50];
        var data = Core.Presenter.Get<QZManager>()!;
        for (int day = 1; day <= gifts.Length; day++)
        {
            var info = new AttendanceInfo
            {
                user_level = 1, attendance_count = day, give_itemcode = gifts[day - 1], give_count = counts[day - 1],
                attended = day <= today ? 1 : 0, end_f = day < today ? 'Y' : 'N',
                startdate = Clock.Local, enddate = Clock.Local.AddDays(7),
            };
            // GetAttendanceInfo is asked by day, from 1, but replacing goes by place, from 0. A
            // day that is already there is replaced and a missing one added; days of the event are
            // simply set.
            if (calendar == EPopUpMenu.POP_Attendance && data.GetAttendanceInfo(day) != null) data.SetAttendanceInfo(day - 1, info);
            else if (calendar == EPopUpMenu.POP_Attendance) data.SetAttendanceInfo(info);
            else data.SetAttendanceContinueInfo(info);
        }
        // Both flags are set before the window opens, whichever calendar it is.
        data.bAttendanceFirst = data.bAttendanceContinueFirst = true;
        stage.Ui.PopUpClick(calendar);
        // Waits for the stamp to finish its fall.
        stage.Frames(125);
    }

    static void Receive(PopUpStage stage, int code, params (string Code, int Count)[] things)
    {
        const int cartridge = 7;
        // The cartridge must be in the inventory under number 7 first, because every thing added
        // below refers to it by that number. With two dollar signs, single braces belong to the
        // JSON and double ones take the value.
        GameRegistry.Current!.User.SetCartridgeInvenData(Session.Reply($$"""{"isn":{{cartridge}},"cset_no":1,"cgrade":2,"clevel":3}"""), 0);
        stage.Ui.PopUpClick(EPopUpMenu.POP_SingleGetWnd, code);
        var window = (Pop_SingleGetWnd)stage.Top;
        foreach (var (item, count) in things) window.AddItem(item, count, cartridge);
        // The window is already open but empty; the things go in first, then the button is set,
        // and OpenUI comes last.
        window.ShowButton(0);
        window.OpenUI();
        // Time grows with the things to show: one gets 14 frames or 1.4 seconds, eight get 28
        // frames or 2.8 seconds.
        for (int i = 0; i < things.Length * 2 + 12; i++)
        {
            // A weapon's own window can come up over the list while the things appear. It is
            // closed at once, so that the reward window is the one left to look at.
            if (stage.Top is PopGetWeapon weapon) weapon.ClosePopUp();
            stage.Frames(1, .1f);
        }
    }
}
