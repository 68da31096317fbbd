/*
 * Compares the player's own character with the mercenary chosen on MainCharacterInven, and hands
 * the exchange back to that page. Each toggle changes one side's level flag and passes the other
 * on, and CompareCharacter then fills both sides anew. The rows are compared and spaced only after
 * that, since both steps need the two sides together.
 */
namespace Game;

// The player's own character beside the mercenary who could take his place, each as he is or on the top level.
public sealed class PopCharacterChange : PopUpPage
{
    const int TopLevel = PopCharacterDetailView.TopLevel;
    const float Room = 296, MostApart = 72;         // for the rows, and between two of them

    [Stored] public CharacterView left, right;
    [Stored] public Toggle[] uiLeftToggle = [], uiRightToggle = [];

    bool bLeftMax, bRightMax;

    /// <summary>
    /// Serial 0, nobody, when the page is not there.
    /// </summary>
    static long Chosen => MainCharacterInven.instance == null ? 0 : MainCharacterInven.instance.iSelectedMercenaryIsn;

    protected override void Created() => bPopUpOpen = true;

    public override void EnterPopUp()
    {
        // The toggles go back to the first one, to agree with the two false flags passed below.
        Util.InitRadioBtnControl(uiLeftToggle, 0, false);
        Util.InitRadioBtnControl(uiRightToggle, 0, false);
        CompareCharacter(false, false);
    }

    [Handler] public void ChangeLeftToggleCurrent() => CompareCharacter(false, bRightMax);
    [Handler] public void ChangeLeftToggleMax() => CompareCharacter(true, bRightMax);
    [Handler] public void ChangeRightToggleCurrent() => CompareCharacter(bLeftMax, false);
    [Handler] public void ChangeRightToggleMax() => CompareCharacter(bLeftMax, true);
    /// <summary>
    /// Draws both sides again with their flags unchanged.
    /// </summary>
    [Handler] public void LeftToggleUpdate() => CompareCharacter(bLeftMax, bRightMax);
    [Handler] public void RightToggleUpdate() => CompareCharacter(bLeftMax, bRightMax);

    void CompareCharacter(bool leftAtTop, bool rightAtTop)
    {
        (bLeftMax, bRightMax) = (leftAtTop, rightAtTop);
        MatchingInfo(left, Registry.GetLobbyPlayer(UserSlotType.Master), isMaster: true, bLeftMax);
        MatchingInfo(right, Registry.GetLobbyPlayer(Chosen), isMaster: false, bRightMax);
        StatRow.Compare(left.uiOption, right.uiOption);
        StatRow.Spread(Room, MostApart, left.uiOption, right.uiOption);
    }

    // On the top level only points and health are that level's.
    static void MatchingInfo(CharacterView side, LobbyPlayer? character, bool isMaster, bool atTop)
    {
        side.Show(character);
        var info = CharacterView.RecordOf(character);
        // Without a record the side gets no level and no stats.
        if (character == null || info == null) return;
        int level = CharacterView.LevelOf(character), shown = atTop ? TopLevel : level;
        // Only the player's own character as he is now is rated by what he has in the Master slot.
        // The mercenary, and either one on the top level, is rated by kind and level alone: a
        // mercenary of level 12 is asked for at 12, or at 80 with the toggle on top.
        float defence = isMaster && !atTop
            ? QZManager.GetCharacterDefPoint(character, info.iFactoryIndex, UserSlotType.Master, 0)
            : QZManager.GetShopCharacterDefPoint(info.iFactoryIndex, shown);
        side.ShowLevel(info, shown);
        // Health follows the level shown, while the other stats stay those of the real level.
        side.ShowStats(defence, info.GetStatus(shown).MaxHealth, info.GetStatus(level));
    }

    [Handler]
    public void Click_Change()
    {
        CloseItself();
        if (MainCharacterInven.instance != null) MainCharacterInven.instance.ChangeMercenaryBtnClick();
    }

    [Handler]
    public void ChangeInvenPage(ELobbyPage page, int gateway)
    {
        // Stays open if the page could not be left.
        if (MainInven.LeaveForEvolution(page, gateway)) CloseItself();
    }
}
