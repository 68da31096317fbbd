/*
 * Fills a mailbox with chosen mails and checks what is taken out, what stays, and what the lobby
 * shows about gifts and news meanwhile. Open replaces the mail in the database and opens the
 * window, Receive presses and waits for the server, and Dismiss closes the reward windows and
 * counts what they showed. Counts and Cells are read from the screen, so they belong after
 * Receive. Several tests set the MultpvpTutorial preference first, because the lobby offers its
 * gifts only from then on.
 */
using System.Linq;
using Game;

namespace WholeClient.Tests;

/// A player takes things out of his mail, on the real servers.
public sealed class MailboxTests : PlayerOnServers
{
    const int Gold = 5701, Points = 5851, Scrap = 5201, Soldier = 3, Package = 8001, Box = 5501, ChoiceBox = 7005;

    static PopMail Mailbox => PopMail.instance!;
    static GlobalUI PopUps => GlobalUI.instance!;
    /// <summary>
    /// The numbers on the tabs from left to right: "10 2 0" is ten mails in the first, two in the
    /// second and none in the third.
    /// </summary>
    static string Counts => string.Join(' ', Mailbox.categorys.Select(tab => tab.l_count.Text));
    /// <summary>
    /// Counts the cells on the page that is shown, not the whole tab.
    /// </summary>
    static int Cells => Scene.All<MailItem>().Count;

    /// A new player opens a mailbox that holds just these, in this order.
    void Open(params (int Item, int Count)[] mails)
    {
        Visit("Falcon7");
        ClearTable();
        Change("delete from mail");
        // Each mail is a minute older than the one before, from 11:59 downwards, and this keeps
        // the given order in a list that shows the newest first. The minute has two digits for up
        // to fifty mails.
        for (int i = 0; i < mails.Length; i++)
            Change($"""
                insert into mail (usn, title, give_itemid, give_count, regdate, enddate)
                values ({Me.USN}, 'Gift', {mails[i].Item}, {mails[i].Count}, '2026-03-10 11:{59 - i}:00', '2026-04-01 00:00:00')
                """);
        Press("TopBar/Mail");
        client.Until(() => Mailbox.now != null);
    }

    /// <summary>
    /// For presses that lead straight to the server. Where a question comes first, Press is used
    /// and the answer to it is what is received.
    /// </summary>
    void Receive(string button)
    {
        Press(button);
        client.Until(() => !Mailbox.isdispatch);
    }

    /// Closes what lies above the mailbox, and tells how many rewards it has shown.
    int Dismiss()
    {
        // Counted before the loop, which closes this window as well. Without a reward window the
        // count is 0.
        int rewards = PopUps.FindPopup(EPopUpMenu.POP_SingleGetWnd) is Pop_SingleGetWnd window ? window.data.Count : 0;
        // Stops at one window, which is the mailbox itself, and gives each closing a frame to take
        // effect.
        for (; PopUps.PopupCount > 1; client.Frames()) PopUps.WorkClosePopup();
        return rewards;
    }

    [Fact]
    public void Twelve_mails_are_paged_and_taken_and_purse_things_and_mark_agree()
    {
        // The first ten land in the first tab on two pages of five; the two boxes go to the second
        // tab. Page two thus holds two of gold, the scrap, the soldier and the package. Taking all
        // there gives four rewards and 200 gold, and leaves six mails.
        Open([.. Enumerable.Repeat((Gold, 100), 7), (Scrap, 4), (Soldier, 1), (Package, 1), (Box, 1), (ChoiceBox, 1)]);
        long gold = Me.GOLD;
        Assert.Equal(("10 2 0", "2"), (Counts, Mailbox.uimaxpage.Text));

        Press("Pages/Next");
        Receive("POP_Mail/All");
        Assert.Equal((4, "6 2 0", 1), (Dismiss(), Counts, Cells));      // the package stays
        Assert.Equal(gold + 200, Me.GOLD);
        Assert.Equal(4, Me.ItemInvenData.Single(item => item.factoryIndex == Scrap).use_cnt);
        Assert.Contains(Registry.GetAllLobbyPlayers().Values, player => player.GetCharacterItemCode() == "CZ00003");

        Receive("MailCell/Receive");
        // One mail brings several rewards here, as the package is unpacked. The page is then
        // empty, and the window goes back to page one with its five mails of gold.
        Assert.True(Dismiss() > 1);
        Assert.Equal(("1", 5), (Mailbox.uinowpage.Text, Cells));
        gold = Me.GOLD;
        Press("POP_Mail/All");
        // Called while the first request is still out. The gold must rise by 500 once, not twice.
        Mailbox.AllGetLists();      // a double click
        client.Until(() => !Mailbox.isdispatch);
        Assert.Equal((5, gold + 500), (Dismiss(), Me.GOLD));
        Read(Me.GOLD.ToString("N0"));

        Mailbox.EMailTypeSetGacha();
        Assert.False(Mailbox.allgetBtn.Object.Active);
        Receive("MailCell/Receive");
        // The choice box is still there, so the mark in the lobby stays on until that is taken
        // too.
        Assert.Equal((1, true), (Dismiss(), LobbyUI.instance!.objNewMailMark!.Active));
        Receive("MailCell/Receive");
        Press("ChoiceCell#3");
        Press("POP_WeaponSelect/Take");
        Read("A new weapon!");
        Assert.Contains(Me.WeaponInvenData, weapon => weapon.itemcode == "AR01201");
        Assert.Equal(("0 0 0", false), (Counts, LobbyUI.instance.objNewMailMark.Active));
    }

    [Fact]
    public void The_weapon_that_he_may_choose_is_shown_after_all_else_has_been_collected_and_keeps_nobody_from_the_shop()
    {
        Open((Gold, 1), (ChoiceBox, 1));
        Receive("POP_Mail/All");
        Dismiss();
        // With the gold collected, the mailbox has turned by itself to the tab where the choice
        // box lies.
        Assert.Equal(PopMail.EMailType.Gacha, Mailbox.nowType);
        PopUps.WorkClosePopup();
        Preferences.Set("MultpvpTutorial", 1);
        LobbyUI.instance!.ChangeTargetPage(ELobbyPage.Market, MainMarket.Weapons);
        // That nothing opens can only be seen by waiting: sixty frames give a late window its
        // chance to appear.
        client.Frames(60);
        Assert.Equal(0, PopUps.PopupCount);
        LobbyUI.instance.ChangeTargetPage(ELobbyPage.MainLobby, LobbyUI.INVALID_GATEWAY);
        Press("Places/Choice");
        Assert.True(PopUps.IsShow(EPopUpMenu.POP_WeaponSelect));
    }

    // Two soldiers lay in the mail while one was offered for jewels; and whoever pressed "Shop" got the mail, and then an advert.
    [Fact]
    public void The_lobby_counts_the_gifts_and_leads_to_a_free_soldier_by_a_button_and_what_is_for_sale_waits_for_him()
    {
        Open((Soldier, 1), (Gold, 2000));
        PopUps.WorkClosePopup();
        Assert.Equal("2", LobbyUI.instance!.objNewMailMark.Find("Label")!.Get<Label>()!.Text);
        Preferences.Set("MultpvpTutorial", 1);
        // True means that there is news of something unlocked. It has to be there, or the quiet
        // that is checked next would prove nothing.
        Assert.True(UnlockPop_Control.Instance.CheckUnLockIndex(10, 600, 0));
        LobbyUI.instance.OpenPage(ELobbyPage.MainLobby);
        client.Frames(60);
        var boxes = Core.Presenter.Get<UI_BeforeLoadBundle>()!;
        Assert.Equal((false, 0, true), (boxes.IsShown, PopUps.PopupCount, LobbyUI.instance.objSoldierInMail.Active));
        Press("TopBar/Mail");
        Receive("POP_Mail/All");
        Dismiss();
        PopUps.WorkClosePopup();
        Assert.False(LobbyUI.instance.objSoldierInMail.Active);
        LobbyUI.instance.OpenPage(ELobbyPage.MainLobby);
        // With the soldier collected, the same step into the lobby now does bring the news.
        client.Until(() => boxes.IsTellingNews);
    }

    // He had paid for a gun before he heard of the free one; and "To the shop" led to a window about the next one.
    [Fact]
    public void The_free_weapon_comes_before_news_of_a_gun_and_who_goes_to_the_shop_for_it_finds_it_first_and_nothing_on_top()
    {
        Open((ChoiceBox, 1));
        PopUps.WorkClosePopup();
        Preferences.Set("MultpvpTutorial", 1);
        var (unlock, boxes) = (UnlockPop_Control.Instance, Core.Presenter.Get<UI_BeforeLoadBundle>()!);
        Assert.True(unlock.CheckUnLockIndex(10, 600, 0));
        LateAnswer.HoldAll();
        // Started without waiting, and its answer is held. The lobby opens while the client does
        // not know yet whether a free weapon lies in the mail, and the news must not use that gap.
        Data.Run(Data.ReadMail(false, static _ => { }));        // while the free one is being looked for
        LobbyUI.instance!.OpenPage(ELobbyPage.MainLobby);
        client.Frames(20);
        LateAnswer.LetThrough();
        client.Frames(60);
        Assert.Equal((false, 0), (boxes.IsShown, PopUps.PopupCount));
        Press("Places/Choice");
        Press("ChoiceCell#3");
        Read("Compared with yours");        // before he chooses for good
        Press("POP_WeaponSelect/Take");
        Read("A new weapon!");
        Assert.False(boxes.IsTellingNews);
        Press("POP_GetWeapon/Later");
        LobbyUI.instance.OpenPage(ELobbyPage.MainLobby);
        client.Until(() => boxes.IsTellingNews);
        // Noted while the news is on the screen, to be compared with the shop's first row.
        string gun = UnlockPop_Control.ToldGun;
        Press("Unlocked/ToShop");
        client.Frames(60);
        var shop = MainMarket.instance!;
        // The news counts as told once he has followed it, so nothing is left to open over the
        // shop.
        Assert.Equal((false, 0, false), (boxes.IsShown, PopUps.PopupCount, unlock.HasNews));
        Assert.Equal(gun, GameFactory.Find<ovShopInfo>(shop.RowsOf(MainMarket.Weapons)[0])!.strItemCode);
    }

    [Fact]
    public void Who_is_in_the_shop_for_a_new_gun_hears_all_else_when_he_leaves()
    {
        var lobby = Visit("Falcon7");
        ClearTable();
        lobby.GoToNewGun("AK02301");
        // The experience raises his rank while he is in the shop, so there is a rank window to
        // come as well as news.
        servers.Players.Give(Me.USN, "FE05901", 1000);
        Reload();
        InGameScene.GameEnd_IndexCheck();
        lobby.TellNews();
        client.Frames(60);
        var boxes = Core.Presenter.Get<UI_BeforeLoadBundle>()!;
        Assert.Equal((false, 0), (boxes.IsShown, PopUps.PopupCount));
        lobby.ChangePrevPage();
        // The rank is told first, and the boxes follow only when that window has been closed.
        Press("POP_RankUP/OK");
        client.Until(() => boxes.IsTellingNews);
    }

    [Fact]
    public void From_his_first_match_on_the_lobby_leads_to_the_weapon_that_he_may_choose_and_then_to_a_soldier()
    {
        Open((Soldier, 1), (ChoiceBox, 1));
        PopUps.WorkClosePopup();
        LobbyUI.instance!.ShowGifts();
        // Both gifts lie in the mail, but before the preference is set neither button may show.
        Assert.Equal((false, false), (LobbyUI.instance.objWeaponChoice.Active, LobbyUI.instance.objSoldierInMail.Active));
        Preferences.Set("MultpvpTutorial", 1);      // he has been to the page before a match
        LobbyUI.instance.ShowGifts();
        Press("Places/Choice");
        Press("ChoiceCell#3");
        Press("POP_WeaponSelect/Take");
        Read("A new weapon!");
        // One mail is left, the soldier's, and his button shows only now that the weapon has been
        // taken.
        Assert.Equal((1, false, true), (Me.MailDatas.Count, LobbyUI.instance.objWeaponChoice.Active, LobbyUI.instance.objSoldierInMail.Active));
    }

    [Fact]
    public void After_his_first_match_one_step_leads_a_new_player_to_his_gifts_and_never_again()
    {
        Visit("Falcon7");
        ClearTable();
        // The mail is loaded first, so the guide stays hidden because of the preference and not
        // for want of gifts.
        Assert.True(Ask(done => Data.ReadMail(false, done)));
        var guide = LobbyUI.instance!.mailGuide.Object;
        Assert.False(guide.Active);
        Preferences.Set("MultpvpTutorial", 1);
        LobbyUI.instance.ShowGifts();
        Read("Gifts wait in your mail.");
        Press("TopBar/Mail");
        client.Until(() => Mailbox.now != null);
        PopUps.WorkClosePopup();
        // The gifts are still unopened, so it is the one visit to the mailbox that has ended the
        // guide.
        LobbyUI.instance.ShowGifts();
        Assert.False(guide.Active);
    }

    [Fact]
    public void Friend_points_are_taken_only_up_to_their_cap()
    {
        Open((Points, 20), (Points, 20), (Points, 20));
        // 9950 and two mails of 20 make 9990. The third would make 10010, so it stays in the box
        // whole and is not taken in part.
        Change($"update accounts set friend_point = 9950 where usn = {Me.USN}");
        Reload();
        Receive("POP_Mail/All");
        Read("You can't hold any more friend points.");
        Assert.Equal((2, 9990, 1), (Dismiss(), Me.friend_point, Cells));

        Receive("MailCell/Receive");
        Read("You can't hold any more friend points.");
        Assert.Equal((0, 1), (Dismiss(), Cells));
    }

    [Fact]
    public void A_mail_that_is_refused_is_told_of_and_the_others_wait()
    {
        Open([.. Enumerable.Range(1, 8).Select(count => (Gold, count))]);
        // Deleted only in the database, so the client still shows the mail and asks for it in
        // vain.
        Change("delete from mail where give_count = 2");
        Receive("POP_Mail/All");
        Read("Some mail couldn't be collected.");
        // The mail with 1 is taken, the missing one is refused and drops out, and those with 3 to
        // 8 are left: six.
        Assert.Equal((1, "6 0 0"), (Dismiss(), Counts));

        // The mail with 3 is now the first cell, which is the one that is pressed. Its refusal
        // leaves 4 to 8.
        Change("delete from mail where give_count = 3");
        Receive("MailCell/Receive");
        Read("The mail couldn't be collected.");
        Assert.Equal((0, "5 0 0"), (Dismiss(), Counts));
    }

    [Fact]
    public void Declining_a_boost_closes_the_mailbox_and_does_not_block_the_next_visit()
    {
        Open((20105, 1));
        Press("MailCell/Receive");
        Read("The effect starts as soon as you collect it.");
        // One closing takes the question and the mailbox away together, and the count below must
        // be 0. The mail is not used up by this.
        PopUps.WorkClosePopup();
        Assert.Equal(0, PopUps.PopupCount);

        Press("TopBar/Mail");
        Press("MailCell/Receive");
        Receive("POP_MessageStep/OK");
        Assert.Equal((1, 0), (Dismiss(), Cells));
    }
}
