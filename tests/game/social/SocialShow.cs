/*
 * Supplies gallery entries for mail, friends, profile, chat and support, and openers that the
 * screen tests use as well. All yields names with actions that run only when invoked. An action
 * opens its page on the stage, writes made-up records into the user or the window, and redraws if
 * the page has read its data already. OpenMail and OpenFriends put a ScriptedWeb in place before
 * they open anything, and Players makes the people for friend lists and chat.
 */
namespace Game.Tests;

/// Mail, friends and chat for the gallery.
public static class SocialShow
{
    static User Me => GameRegistry.Current!.User;

    static string Text(int id, params object[] args) => Util.GetIntLanguageTable(id, args);

    public static IEnumerable<(string Name, Action<PopUpStage> Open)> All()
    {
        yield return ("Social_Mail", s => OpenMail(s, "FG05701", "AR01201", "FT08001", "CZ00003", "FH05851", "TK05201", "FP05501"));
        yield return ("Social_Mail_Empty", s => OpenMail(s));
        yield return ("Social_Mail_Received", Received);
        // The range takes the tabs that stand before SearchUser. The request tab gets no players
        // and so shows its empty state.
        foreach (var tab in Enum.GetValues<FriendTab>()[..(int)FriendTab.SearchUser])
            yield return ("Social_Friends_" + tab, s => OpenFriends(s, tab, Players(tab == FriendTab.RequestList ? 0 : 9)));
        yield return ("Social_Friends_None", s => OpenFriends(s, FriendTab.Normal, []));
        yield return ("Social_Friends_One", s => OpenFriends(s, FriendTab.Normal, Players(1)));
        yield return ("Social_Friends_Cells", Cells);
        yield return ("Social_Profile", Profile);
        yield return ("Social_Chat_Empty", s => s.Ui.PopUpClick(EPopUpMenu.POP_Chat));
        yield return ("Social_Chat", Chat);
        yield return ("Social_Chat_Small", SmallChat);
        yield return ("Social_Support", s =>
        {
            // SendMail has to be on top of the stack before its content can be filled with two
            // long texts.
            s.Ui.PopUpClick(EPopUpMenu.POP_SendMail);
            ((SendMail)s.Top).Content.Text = Text(10089) + "\n" + Text(25016);
        });
    }

    public static List<stFriendInfo> Players(int count)
    {
        string[] names = ["Marlow", "별빛저격수", "Vesna", "WWWWWWWWWWWW", "Hugo3", "Сокол", "Juno7", "Kofi", "Alba"];
        var players = new List<stFriendInfo>();
        // The time since the last login grows sixfold from one player to the next: 20 seconds, 2
        // minutes, 12 minutes, 1.2 hours and so on to about 389 days for the ninth. A list of nine
        // thus shows every unit from seconds to days. The gift time lies ahead only for the second
        // of each three.
        for (int i = 0; i < count; i++)
            players.Add(new()
            {
                usn = 100 + i, nick = names[i % names.Length], exp = 900 * i * i, itemcode = $"CZ0000{1 + i % 9}", vip_level = i % 3 * 4,
                clanName = i % 2 == 0 ? "Kestrels" : "", clanMark = "4_7_2_14",
                last_login_date = GameRegistry.ServerNow.AddSeconds(-20 * Math.Pow(6, i % 9)),
                honor_give_datetime = GameRegistry.ServerNow.AddHours(i % 3 == 1 ? 5.2 : -1),
            });
        return players;
    }

    /// The page of friends on a tab whose list holds these.
    public static Main_Friend OpenFriends(PopUpStage stage, FriendTab tab, List<stFriendInfo> players)
    {
        // The scripted web comes first, since entering the page may already ask the server.
        _ = new ScriptedWeb();
        var page = (Main_Friend)stage.Enter(ELobbyPage.MainFriend);
        stage.Frames(5);
        var opener = page.friendCatrgory[(int)tab].bt_Toggle;
        opener.Object.Active = opener.Value = true;         // that of a messenger is shown only with one
        stage.Frames(5);
        // The players are added after the page has run its first frames, so that opening the tab
        // does not clear them. UpdatePage then has to draw them.
        Me.friendData[tab].AddRange(players);
        // Normal friends are also entered in the list of all friends, so that the two agree.
        if (tab == FriendTab.Normal) Me.friendData[FriendTab.AllFriendList].AddRange(players);
        // 102 is the third player made by Players, who therefore shows as on line.
        Core.Presenter.Get<QZManager>()!.AddOnlineFriendUSN(102);
        page.UpdatePage();
        return page;
    }

    // What no list of the lobby shows.
    static void Cells(PopUpStage stage)
    {
        var window = stage.Ui.AttatchUI(EUICategory.WebView, Assets.Get<SceneObject>("Common/Window")!)!;
        window.Get<Sprite>()!.Size = new(928, 480);
        var friends = Players(3);
        // The three friends take the first three hire states, with a time 26 hours ahead, and
        // stand at heights 180, 100 and 20. The invitation cells follow below at -60 and -160.
        for (int i = 0; i < friends.Count; i++)
        {
            (friends[i].hireState, friends[i].hire_datetime) = ((eFriendHireState)i, GameRegistry.ServerNow.AddHours(26));
            Put<Friend_HireItem>(window, "Friends/HireCell", 180 - 80 * i).SetItem(friends[i], i);
        }
        Put<UIKakaoInviteItem>(window, "Friends/InviteCell", -60).uiNickName.Text = "Marlow";
        Put<UIKakaoInviteMission>(window, "Friends/InviteStepCell", -160).SetItem(new()
        {
            iInviteFriend = 25, iReward1_Item_Index = 5701, iReward1_Item_Count = 500, iReward2_Item_Index = 1201, iReward2_Item_Count = 1,
        });

        // Creates the template under the parent, places it and returns its component. T must sit
        // on the template's root, or the result is null in spite of the exclamation mark.
        T Put<T>(SceneObject parent, string template, float y) where T : Component
        {
            var cell = Scene.Create(stage.Pages.Get<SceneObject>(template)!, parent);
            cell.LocalPosition = new(0, y, 0);
            return cell.Get<T>()!;
        }
    }

    static void Profile(PopUpStage stage)
    {
        // This number ties the profile together: it is the chosen soldier in the user data, the
        // inventory number of the character and the key of the lobby player.
        const long soldier = 7;
        InventoryShow.Furnish(stage);
        var (registry, host) = (GameRegistry.Current!, GameRegistry.Current!.FriendUser);
        host.SetUserData(Session.Reply($$"""{"nick":"Marlow","exp":9400,"c_isn":{{soldier}}}"""));
        host.WeaponInvenData.AddRange([new() { isn = 71, itemcode = "AR01201", exp = 1700 }, new() { isn = 72, itemcode = "AM02832" }]);
        registry.NewFriendLobbyPlayer(soldier)
            .SetCharacterInvenData(Session.Reply($$"""{"isn":{{soldier}},"itemcode":"CZ00003","exp":2500}"""), 0);
        var carried = registry.SetFriendLobbyPlayer(UserSlotType.Master, soldier)!.EquipData;
        // The numbers 71 and 72 must match the weapons put into the host's inventory above, as the
        // slots refer to them by number.
        carried.SetWeapon(EUIWeaponSlot.SlotA, 71, "AR01201");
        carried.SetWeapon(EUIWeaponSlot.SlotB, 72, "AM02832");
        // The visited friend is found through the selected tab and index, so both are set before
        // the page is entered. Index 0 is this entry if the search list was empty before.
        Me.friendData[FriendTab.SearchUser].Add(new() { usn = 99, nick = "Marlow" });
        (registry.selectTab, registry.selectIndex) = (FriendTab.SearchUser, 0);
        stage.Enter(ELobbyPage.MainFriendInfo);
    }

    static void Chat(PopUpStage stage)
    {
        stage.Ui.PopUpClick(EPopUpMenu.POP_Chat);
        var chat = (PopChat)stage.Top;
        string[] lines = ["Anybody up for a match?", "한 판 하실 분 계신가요?", "Я готов, зовите в группу"];
        // User numbers run from 100 to 108. Their remainder by 3 spreads the lines over three chat
        // types, and halving first gives neighbours such as 100 and 101 the same line. Names are
        // cut to 8 chars.
        foreach (var player in Players(9))
            chat.AddChatting((EChatType)(player.usn % 3), player.nick[..Math.Min(8, player.nick.Length)], lines[player.usn / 2 % 3]);
        chat.AddChatting(EChatType.All, Text(8009), Text(8010));
        chat.SetWhisperUser("Marlow");
        chat.uiNotice.Text = Text(25090);
    }

    static void SmallChat(PopUpStage stage)
    {
        var chat = stage.Ui.AttatchUI(EUICategory.WebView, stage.Pages.Get<SceneObject>("MiniChat")!)!.Get<MiniChatting>()!;
        chat.AddSimpleChatData(0, "Marlow", "Anybody up for a match in the desert?");
        chat.AddSimpleChatData(2, "별빛저격수", "오늘 저녁에 클랜전 같이 하실 분 계신가요?");
        chat.AddNotice(Text(25091));
        chat.OnItemBroadCast(Text(25080, "Marlow", 5, Text(25082), "Osprey", Text(25084)));
        // Runs 110 frames with a step of .1, long enough for the queued notices to move on before
        // the picture is taken.
        stage.Frames(110, .1f);
    }

    /// The mailbox with a mail for each item, the third one soon over and the fifth one from a friend.
    public static PopMail OpenMail(PopUpStage stage, params string[] items)
    {
        // Replaces the server before the mailbox opens, so that its request gets a scripted
        // answer.
        _ = new ScriptedWeb();
        stage.Ui.PopUpClick(EPopUpMenu.POP_Mail);
        var box = (PopMail)stage.Top;
        stage.Frames(5);
        // Keys and seq both count from 1 and have to agree. The third mail ends in 5.5 hours, the
        // others in 700 hours less their index, so their end times differ. The fifth alone is not
        // from the GM.
        for (int i = 0; i < items.Length; i++)
            Me.MailDatas[i + 1] = new()
            {
                seq = i + 1, give_itemid = Util.GetFactoryIndexFromItemCode(items[i]), give_count = i == 0 ? 15000 : 1, gm_f = i != 4,
                send_nick = i == 4 ? "Marlow" : "GM", title = i == 4 ? Text(7098) : Text(7110 + i % 9),
                enddate = GameRegistry.ServerNow.AddHours(i == 2 ? 5.5 : 700 - i),
            };
        // The mails were written straight into the user's data, which the open window does not
        // notice until it is redrawn.
        box.Redraw();
        return box;
    }

    static void Received(PopUpStage stage)
    {
        var window = (PopMailConfirmation)stage.Attach("PopMailConfirmation");
        // Eleven rewards with counts from 1 to 1500 fill the window, and the guns among them stand
        // behind the coins, to show how mixed sizes share the space.
        foreach (var (item, count) in ((int, int)[])[(5701, 1500), (5801, 60), (5851, 25), (5201, 12), (5202, 8), (5301, 4), (501, 1), (601, 1), (1201, 1), (6201, 1), (5501, 2)])
            window.AddListToIndex(GameFactory.Find<ovItemInfo>(item)!, count);
        // The button is switched on by hand, so that the finished state can be shown without
        // waiting for the window to reach it.
        window.bt_ok.Active = true;
    }
}
