/*
 * Supplies named gallery entries that open the screens around a player-versus-player match with
 * made-up data. All wraps the entries of Screens so that Furnish runs first and puts the tables,
 * scripted server answers, season and user in place. The entry's own action then opens its page or
 * window and, where needed, goes through a helper such as Gather or Rank to fill it. The data
 * lives in shared registries and static lists, so what an action sets has to be set after Furnish
 * and before the screen reads it.
 */
namespace Game.Tests;

/// The pages and windows round a match for the gallery: modes, records, parties and rankings.
public static class PvpShow
{
    const int Ranked = 2, Team = 4, Bots = 8;
    const string Figures = """{"win_count":128,"lose_count":97,"kill_count":1730,"death_count":1402,"assist":611,"headshot":388}""";
    const string Profile = """{"nick":"Falcon_07","gold":128450,"exp":1400,"elo_point":2140,"UnlockIndex":15,"c_isn":101}""";

    static GameRegistry Registry => GameRegistry.Current!;
    static QZManager Data => Core.Presenter.Get<QZManager>()!;

    static readonly string[] names = ["별빛저격수", "WWWWWWWWWW", "Marta", "IronMoth", "Tundra"], friendNames = ["Tundra", "IronMoth", "Sorrel"];

    /// <summary>
    /// Nothing is opened while the entries are listed. The work is done when the caller invokes
    /// Open, so each entry furnishes the stage it is given.
    /// </summary>
    public static IEnumerable<(string Name, Action<PopUpStage> Open)> All()
    {
        foreach (var (name, open) in Screens()) yield return ("Pvp_" + name, stage =>
        {
            Furnish(stage);
            open(stage);
        });
    }

    static IEnumerable<(string Name, Action<PopUpStage> Open)> Screens()
    {
        yield return ("Modes", s => s.Enter(ELobbyPage.MultiMode));
        yield return ("Closed_Modes", s =>
        {
            // Furnish has just set an open season with 300.5 hours to go. These values must
            // replace it before the page is entered: a reset in progress and an end 42 minutes
            // ahead.
            Preferences.Set("ResourceIndex", 0);
            (Data.SeasonResetProgress, Data.SeasonInfo!.endDate) = (ESeasonResetStep.InProgress, Clock.Local.AddMinutes(42));
            s.Enter(ELobbyPage.MultiMode);
        });
        yield return ("Ranked", s => s.Enter(ELobbyPage.MultiPVP, Ranked));
        yield return ("Team", s => ((MultiPvP)s.Enter(ELobbyPage.MultiPVP, Team)).skillTab.ClickSkillBtn("KZ200007"));
        yield return ("Bots", s => s.Enter(ELobbyPage.MultiPVP, Bots));
        yield return ("Bots_Team", s => ((MultiPvP)s.Enter(ELobbyPage.MultiPVP, Bots)).PvpBotDeathMatch.OnClick_BotDeathMatchMode());
        yield return ("Skills", s => s.Ui.PopUpClick(EPopUpMenu.POP_SkillSetting));
        yield return ("Buy", s => Buy(s));
        // The minus button is pressed on the freshly opened window, to show the count at the edge
        // of its range.
        yield return ("Buy_TooMany", s => Buy(s).OnClick_MinusItem());
        yield return ("Money", s =>
        {
            s.Attach("PopMoney");
            PopMoney.instance!.EnterPopUp("Gold");
        });
        yield return ("Reward", Reward);
        yield return ("Party_Leader", s => Gather(s, leads: true));
        yield return ("Party_Member", s => Gather(s, leads: false));
        yield return ("Invitation", s => s.Ui.PopUpClick(EPopUpMenu.POP_Invite_Check,
            $"{Util.GetIntLanguageTable(9095, names[1])}\n{new PartyInvitation(1, 1, "", 6, (int)eGameMode.Normal_Team_Sniper_Mode).Summary}"));
        // The range leaves out the first name, so the message has to fit the other four in one
        // line of text.
        yield return ("Answer", s =>
            s.Ui.PopUpClick(EPopUpMenu.POP_Invite_Obtain, Util.GetIntLanguageTable(9098, string.Join(", ", names[1..]))));
        yield return ("Record", _ => PopPvPUserInfo.OpenMine());
        yield return ("Ranks", s => s.Ui.PopUpClick(EPopUpMenu.POP_RankEXP));
        yield return ("Leagues", s => s.Ui.PopUpClick(EPopUpMenu.POP_RankTier));
        // Hearing of a level two below the current one gives a small rise, while the next entry
        // starts from level 1 and so shows a leap over many.
        yield return ("RankUp", s => RankUp(s, GameRegistry.Current!.User.Level - 2));
        yield return ("RankUp_Leap", s => RankUp(s, 1));
        yield return ("Ranking", s => Rank(s, 20));
        yield return ("Ranking_Empty", s => Rank(s, 0));
        yield return ("Start", s => s.Enter(ELobbyPage.MultiStart));
        yield return ("Season", s => s.Ui.PopUpClick(EPopUpMenu.POP_Season_Reward));
        yield return ("Prizes_About", s => s.Ui.PopUpClick(EPopUpMenu.POP_RankingRewardInfo));
        yield return ("Prizes", s =>
        {
            // The window has to be open before its second tab can be switched on, since the tab is
            // taken from the top of the stack.
            s.Ui.PopUpClick(EPopUpMenu.POP_RankingRewardInfo);
            ((PopRankingRewardInfo)s.Top).uiTab[1].Value = true;
        });
    }

    static void RankUp(PopUpStage stage, int heardOf)
    {
        // The level heard of last is set before the window opens, so that the window can compare
        // it with the user's level.
        Data.HeardOfLevel = heardOf;
        stage.Ui.PopUpClick(EPopUpMenu.POP_RankUP);
        stage.Top.Object.InChildren<CheeringSoldier>()!.Object.Get<Sprite>()!.SpriteName = "Figure/Ranger/Kestrel/WinUp";
    }

    static void Furnish(PopUpStage stage)
    {
        InventoryShow.Furnish(stage);
        // The tier table is added only when the factory holds none, so opening several entries in
        // a row does not load it twice.
        if (GameFactory.Count<ovTierInfo>() == 0) stage.AddTables("TierInfo");
        // The scripted answers must be in place before Get_UserPvpInfo asks below. The ampersand
        // after the number keeps an answer for 47 from fitting a longer number such as 470.
        _ = new ScriptedWeb()
            .On($"u1={(int)eProtocol.PROTOCOL_USERINFO}&", ScriptedWeb.Rows(Profile))
            .On("u1=47&", ScriptedWeb.Rows(Figures))
            .On("u1=54&", ScriptedWeb.Rows("""{"user_rank_high":108,"total_count":121}"""));
        Registry.SetGameMode(Team);
        (Data.SeasonInfo, Data.SeasonResetProgress) = (new() { endDate = Clock.Local.AddHours(300.5) }, ESeasonResetStep.None);
        // The profile reply carries no user number, so a user without one gets 1001 here. It lies
        // clear of the numbers 1 to 3 and 10 to 12 that Gather gives to members and friends.
        if (Registry.User.USN == 0) Registry.User.USN = 1001;
        Registry.User.SetUserData(Session.Reply(Profile));
        Data.Get_UserPvpInfo();
        // These frames give the answers time to arrive before the entry opens its screen.
        stage.Frames(40);
    }

    static PopBuyCount Buy(PopUpStage stage)
    {
        // The item is chosen before the window opens, because the call that opens it passes no
        // item.
        Data.SetBuyItemId(200007);
        stage.Ui.PopUpClick(EPopUpMenu.POP_Buy_Count);
        return (PopBuyCount)stage.Top;
    }

    static void Reward(PopUpStage stage)
    {
        // The first and the last reward have the same code, so the window also shows how it treats
        // an item that comes twice.
        var reward = new GameRewardData { exp = 252 };
        foreach (string code in (string[])["TK05201", "KZ200001", "TK05201"])
            reward.rewardItems.Add(new() { itemCode = code, use_cnt = 2 });
        var template = Core.Presenter.Get<ResourceManager>()!
            .Get<SceneObject>("MS_UI", nameof(MultiReward), ResourceManager.ResourceCategory.ModelShareds)!;
        stage.Ui.AttatchUI(EUICategory.WebView, template)!.Get<MultiReward>()!.UpdateRewardState(reward);
    }

    static void Gather(PopUpStage stage, bool leads)
    {
        stage.AddTables("CharacterInfo");
        Util.InitPartyInfo();
        var party = Registry.PartyInviteInfo;
        // The three members differ on purpose: levels 9, 29 and 49, VIP levels 0, 6 and 12, only
        // the second one ready, and that one without a clan and with the widest name.
        for (byte i = 0; i < 3; i++)
            party.partyMemberList.Add(new()
            {
                usn = i + 1, nickname = names[i], charItemCode = "CZ0000" + (i + 2), level = 9 + i * 20,
                gunItemCode = i == 0 ? "AM02832" : "AR00601",
                gunLevel = 5, vip_Level = (byte)(i * 6), isReady = (byte)(i % 2), clanName = i == 1 ? "" : "Kestrels",
                clanMark = "4_7_2_14",
            });
        // User number 1 is the first member added above, so the player becomes a guest in that
        // member's party. For a leader the master is left as InitPartyInfo set it.
        if (!leads) party.RoomMasterUSN = 1;
        var room = (MultiPvP_Party)stage.Enter(ELobbyPage.MultiPVP_Party);
        stage.Frames(20);       // the empty list of friends has come
        var friends = Registry.User.friendData[FriendTab.AllFriendList];
        // The list is cleared and filled only after the server's empty answer, which would
        // otherwise wipe these friends out.
        friends.Clear();
        for (int i = 0; i < 3; i++)
            friends.Add(new() { usn = 10 + i, nick = friendNames[i], level = 12, exp = 4000, isOnline = leads });
        // Number 11 is the second friend, IronMoth, who is thus shown as already invited. The
        // refresh has to follow, since the lists were changed behind the page's back.
        party.Invited.Add(11);
        room.RefreshUI();
        room.OnRecv_Chat(names[0], "왼쪽으로 갑니다");
        room.OnRecv_Chat(Registry.User.NickName, "Ready when you are.");
        party.Init();
    }

    static void Rank(PopUpStage stage, int players)
    {
        stage.Ui.PopUpClick(EPopUpMenu.POP_Ranking);
        // Waits until the blocking overlay is gone, but for 200 frames at most, so that a lost
        // answer cannot hang the gallery. The rows are added afterwards, so that a late answer
        // does not mix with them.
        for (int i = 0; i < 200 && stage.Ui.IsShow(EPopUpMenu.POP_AlphaStop); i++) stage.Frames();
        // Places run from 1 upwards while level and experience fall: the twentieth player has
        // level 20 and 1215586 experience. The five names repeat, and every third player has no
        // clan.
        for (int i = 0; i < players; i++)
            QZManager.rankingTop100_List.Add(new()
            {
                ranking = i + 1, nickname = names[i % names.Length], level = 96 - i * 4, exp = 1234567 - i * 999,
                characterIndex = Util.GetFactoryIndexFromItemCode("CZ0000" + (1 + i % 7)),
                clanName = i % 3 == 2 ? "" : "Kestrels", clanMark = "4_7_2_14",
            });
        // With no players the window is left as it opened, which is the empty state to be shown.
        if (players > 0) PopRanking.instance!.RefreshUI();
    }
}
