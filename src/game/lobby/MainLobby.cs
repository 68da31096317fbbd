/*
 * Runs the lobby's first page. On creation it may open a resource prompt or the tutorial; on entry
 * it hides the banner, sets the game mode to None, shows the lobby figure and refreshes the marks
 * and the loadout. It relies on LobbyUI.instance and GameRegistry.Current being there already.
 */
namespace Game;

// The first page: the ways to everything else.
public sealed class MainLobby : LobbyPage
{
    static MainLobby? first;
    static readonly bool reset = Statics.OnReset(() => first = null);
    public static MainLobby? instance => first == null ? null : first;

    [Stored] public SceneObject? objNewInvenMark, objNewClanMark, objNewMarketMark;
    [Stored] public SceneObject? objTutorial;
    [Stored] public LobbyLoadout? loadout;

    static User User => GameRegistry.Current!.User;

    protected override void Created()
    {
        var lobby = LobbyUI.instance!;
        // The prompt goes before the tutorial, and only one of them opens: with a stored index of
        // 2 and a highest unlock index of 3, it is the prompt.
        if (Preferences.Get("ResourceIndex") < lobby.ChkMaxUnlockIndex()) Core.Presenter.Get<UI_BeforeLoadBundle>()!.Popup_UnlockResouce(Util.GetStringLanguageTable(10091));
        else if (objTutorial != null && !LobbyPlayGuide.WasSeen(LobbyPlayGuide.TutorialType.Lobby)) objTutorial!.Active = true;
        // The first page created keeps the place; a later one does not replace it until the reset
        // clears it.
        if (first == null) first = this;
        pageOpen = true;
    }

    public override void EnterPage()
    {
        Ad_Banner.HideShown();
        base.EnterPage();
        GameRegistry.Current!.SetGameMode((int)eGameMode.None);
        LobbyUI.instance!.SetVisibleLobbyCharacter(true);
        UpdateNewMark();
        UpdatePage();
    }

    public override void UpdatePage()
    {
        if (loadout != null) loadout!.Refresh();
    }

    public void UpdateNewMark()
    {
        Show(objNewInvenMark, LobbyUI.instance!.InvenUpgradeCheck());
        Show(objNewClanMark, ClanUtil.CheckRemainAttendance() || ClanUtil.CheckRemainAidPointRewards());
        // One of the four answering 1 is enough, and those after it are not asked.
        Show(objNewMarketMark, User.IsFreeGoldGacha() == 1 || User.IsFreeJewelGacha() == 1 || User.IsAdGoldGacha() == 1 || User.IsAdJewelGacha() == 1);
    }

    static void Show(SceneObject? mark, bool shown)
    {
        // The marks are optional, so one that is not set is passed over.
        if (mark != null) mark!.Active = shown;
    }
}
