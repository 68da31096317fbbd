/*
 * Walks through the lobby's page changes: back steps, queued pages, missing pages and quest
 * shortcuts. The constructor registers five bare pages by their enum number and opens Warehouse,
 * so every test begins there. Each test then changes pages through Lobby and asks Shows whether
 * the right page, and no other, is active.
 */
using static Game.ELobbyPage;

namespace Game.Tests;

/// The ways between the lobby's pages.
public sealed class LobbyPageTests : IDisposable
{
    readonly PopUpStage stage = new(Client.Content);
    LobbyUI Lobby => stage.Lobby;

    public LobbyPageTests()
    {
        // Its back step is the page itself, so going back from here with an empty stack changes
        // nothing.
        Add(Warehouse, Warehouse);      // stands in for the first page
        Add(Market, Warehouse);
        Add(Inventory, Warehouse);
        Add(ELobbyPage.MainWeaponInven, Inventory);
        Add(MainFriend, Warehouse, next: Market);
        Lobby.ChangeTargetPage(Warehouse, 0);

        void Add(ELobbyPage name, ELobbyPage back, ELobbyPage next = ELobbyPage.None)
        {
            var page = new SceneObject(name.ToString(), Lobby.Object).Add<Page>();
            (page.pageName, page.eBackStepPage, page.eNextStepPage, page.pageOpen) = (name, back, next, true);
            page.Object.Active = false;
            Lobby.objLobbyPage[(int)name] = page.Object;
        }
    }

    public void Dispose() => stage.Dispose();

    void Shows(ELobbyPage page, int gateWay = 0)
    {
        Assert.Equal((page, gateWay), (Lobby.GetCurrentPage(), ((Page)Lobby.currentLobbyPage!).GateWay));
        foreach (var other in Lobby.objLobbyPage)
            if (other != null) Assert.Equal(other!.Name == page.ToString(), other.Active);
    }

    [Fact]
    public void Back_leads_where_the_player_came_from_and_otherwise_where_the_page_says()
    {
        Lobby.ChangePrevPage();
        Shows(Warehouse);
        // Each queued change leaves the page it came from on the stack: first Warehouse, then
        // Inventory. Going back from Market thus gives Inventory, though Market's own back step is
        // Warehouse.
        Lobby.ChangeQueuePage(Inventory, 0);
        Lobby.ChangeQueuePage(Market, 4);
        Shows(Market, 4);
        Lobby.ChangePrevPage();
        Shows(Inventory);
        Lobby.ChangeTargetPage(ELobbyPage.MainWeaponInven, 0);
        Lobby.ChangePrevPage();
        Shows(Inventory);               // by its own way: the stack keeps the first page
        Lobby.ChangePrevPage();
        Shows(Warehouse);
        // MainFriend is given as the page to return to, and it wins over Market's own back step.
        Lobby.ChangeQueuePageLockPrev(Market, MainFriend, 0);
        Lobby.ChangePrevPage();
        Shows(MainFriend);
        Assert.True(Lobby.IsPageStackEmpty());
    }

    [Fact]
    public void Without_a_goal_the_way_leads_to_the_next_page_or_to_the_same_again()
    {
        Lobby.ChangeTargetPage(MainFriend, 0);
        Lobby.ChangeTargetPage(ELobbyPage.None, 2);
        Shows(Market, 2);
        // Market names no next page, so it is entered again, now with gateway 3.
        Lobby.ChangeTargetPage(ELobbyPage.None, 3);
        Shows(Market, 3);
    }

    [Fact]
    public void A_page_that_is_missing_leaves_the_player_where_he_is()
    {
        Lobby.ChangeQueuePage(ELobbyPage.MainClan, 0);
        Shows(Warehouse);
        // The failed change must not leave Warehouse on the stack either.
        Assert.Equal(("", true), (stage.Stack, Lobby.IsPageStackEmpty()));
    }

    [Theory]
    [InlineData(20100, Inventory, EUIWeaponSlot.None)]
    [InlineData(20300, Market, EUIWeaponSlot.None)]
    [InlineData(20502, ELobbyPage.MainWeaponInven, EUIWeaponSlot.SlotB)]
    [InlineData(20600, MainFriend, EUIWeaponSlot.None)]
    [InlineData(20410, Warehouse, EUIWeaponSlot.None)]      // names no place
    public void A_quest_leads_to_its_place(int place, ELobbyPage page, EUIWeaponSlot slot)
    {
        Lobby.QuickMovePage(place);
        Shows(page);
        Assert.Equal(slot, Lobby.EWeaponSlot);
    }

    sealed class Page : LobbyPage
    {
        public int GateWay;

        /// <summary>
        /// A page entered without a gateway counts as 0, the value Shows expects by default.
        /// </summary>
        public override void EnterPage() => GateWay = 0;
        public override void EnterPage(int gateWay) => GateWay = gateWay;
    }
}
