/*
 * Runs the lobby's front page. Created asks for missing content or opens the tutorial, then
 * registers the page as the live instance. EnterPage resets the game mode, shows the figure and
 * refreshes the marks and the loadout. The drawer belongs to the page and is closed with it.
 */
namespace Game;

// The first page: the ways to everything else.
public sealed class MainLobby : LobbyPage
{
    public static MainLobby? instance => Only<MainLobby>.Live;

    [Stored] public SceneObject objNewInvenMark, objNewClanMark, objNewMarketMark;
    [Stored] public SceneObject objTutorial;
    [Stored] public LobbyLoadout loadout;
    [Stored] public PlaceDrawer drawer;

    protected override void Created()
    {
        var lobby = LobbyUI.instance!;
        // Missing content goes first, so the tutorial is not opened over that popup.
        if (ContentStage.Installed < lobby.ChkMaxUnlockIndex()) Boxes.Popup_UnlockResouce(Text(10091));
        else if (!LobbyPlayGuide.WasSeen(LobbyPlayGuide.TutorialType.Lobby)) objTutorial.Active = true;
        Only<MainLobby>.Offer(this);
        pageOpen = true;
    }

    public override void EnterPage()
    {
        Ad_Banner.HideShown();
        base.EnterPage();
        Registry.SetGameMode((int)eGameMode.None);
        Lobby.SetVisibleLobbyCharacter(true);
        UpdateNewMark();
        UpdatePage();
        Lobby.SwapOutSniperRifle();
    }

    /// <summary>
    /// True only if the drawer was open, which tells the caller whether this call closed anything.
    /// </summary>
    public override bool CloseTopmost() => drawer.Close();

    public override void ClosePage()
    {
        drawer.Close();
        base.ClosePage();
    }

    public override void UpdatePage()
    {
        loadout.Refresh();
    }

    public void UpdateNewMark()
    {
        Show(objNewInvenMark, LobbyUI.Recommends(Lobby.InvenUpgradeCheck()));
        Show(objNewClanMark, ClanUtil.CheckRemainAttendance() || ClanUtil.CheckRemainAidPointRewards());
        Show(objNewMarketMark,
            Me.IsFreeGoldGacha() == 1 || Me.IsFreeJewelGacha() == 1 || Me.IsAdGoldGacha() == 1 || Me.IsAdJewelGacha() == 1);
    }

    static void Show(SceneObject? mark, bool shown)
    {
        if (mark != null) mark.Active = shown;
    }
}
