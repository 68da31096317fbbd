/*
 * Puts a new dispatch together on the window's second page. Click_slot fixes the slot and opens
 * the page; SelectMap, SelectCharacter and SelectWeapon then take the choices in any order, and
 * each ends in CheckSendTroop, which enables the send button once nothing is missing.
 * Click_SendTroop checks again and sends the choices off. Sent either shows why it was refused,
 * keeping the page and its choices, or sets a local push and returns to the first page, which
 * clears them.
 */
namespace Game;

// The second page: the player chooses a place, a soldier and a weapon, and sends them off.
public sealed partial class POP_SendTroopsMain
{
    public const int ACTIVE = 0, DEACTIVE = 1;      // a filled cell, and what stands in its place until then
    const int Nothing = -1;
    const int SentText = 7034, NotSentText = 7035, BackText = 7038, SoldierAwayText = 7136, WeaponAwayText = 7137;
    const string PushTitle = "QZP";

    [Stored] public JX_ScrollView entryScrollview;
    [Stored] public Sprite characterIcon;
    [Stored] public CharacterView characterCard;
    [Stored] public WH_WeaponItem weaponItem;
    [Stored] public SceneObject[] characterState = [], weaponState = [];
    [Stored] public Button uiSendTroopBtn;

    public stSendTroopMapList? mapState;
    public int selectSolt = Nothing;                // the server's number, not the place in the list
    public int selectmapIndex = Nothing;
    public long selectCharacterISN = Nothing, selectWeaponISN = Nothing;
    public int weaponClickType = WH_WeaponItem.OpensPicker;

    public void Click_slot(int slot_index)
    {
        // Not while a claim runs, for the claim clears its slot and fetches the list anew.
        if (isProcess || stSendTroopInfo.At(slot_index) is not { } slot) return;
        selectSolt = slot.slotNum;
        ActiveEntryPage();
    }

    void ActiveEntryPage()
    {
        characterState.ShowOnly(DEACTIVE);
        weaponState.ShowOnly(DEACTIVE);
        page.ShowOnly(ENTRY);
        ClearSelectValue();
        RefreshEntryPage(true);
    }

    /// <summary>
    /// Leaves selectSolt alone: Click_slot sets it just before the page opens, and this runs after
    /// that.
    /// </summary>
    void ClearSelectValue()
    {
        selectCharacterISN = selectWeaponISN = selectmapIndex = Nothing;
        UIUtil.SetButtonActive(uiSendTroopBtn, false);
    }

    public void RefreshEntryPage(bool isInit)
    {
        if (mapState == null) return;
        if (isInit) entryScrollview.Fill(mapState.list.Count, mapState);
        else entryScrollview.Refresh(false, mapState);
    }

    [Handler] public void Click_SelectCharacter() => PopUps.PopUpClick(EPopUpMenu.POP_SelectCharacter);
    [Handler] public void Click_SelectWeapon() => PopUps.PopUpClick(EPopUpMenu.POP_SelectWeapon);

    // Whether the map is chosen now: a second press lets it go.
    public bool SelectMap(int index, int mapID)
    {
        bool chosen = mapState != null && mapState.Flip(index);
        // Despite its name the field keeps the map's ID, by which AddLocalPush finds the map;
        // index is only the place in the list.
        selectmapIndex = chosen ? mapID : Nothing;
        RefreshEntryPage(false);
        CheckSendTroop();
        return chosen;
    }

    public void SelectCharacter(long isn)
    {
        var soldier = Registry.GetLobbyPlayer(isn);
        characterState.ShowOnly(ACTIVE);
        selectCharacterISN = isn;
        characterCard.Show(soldier);
        characterIcon.SpriteName = UIUtil.GetCharIcon(soldier?.CharacterInvenData?.itemcode, "Slot");
        PopUps.PopUpClose(EPopUpMenu.POP_SelectCharacter);
        CheckSendTroop();
    }

    public void SelectWeapon(long isn)
    {
        weaponState.ShowOnly(ACTIVE);
        selectWeaponISN = isn;
        weaponItem.SetItem(isn, weaponClickType);
        PopUps.PopUpClose(EPopUpMenu.POP_SelectWeapon);
        CheckSendTroop();
    }

    public bool CheckSendTroop()
    {
        // Slot and map may be 0, while the soldier's and the weapon's number must be above it.
        // Nothing, being -1, fails each test.
        bool complete = selectSolt >= 0 && selectmapIndex >= 0 && selectCharacterISN > 0 && selectWeaponISN > 0;
        UIUtil.SetButtonActive(uiSendTroopBtn, complete);
        return complete;
    }

    [Handler]
    public void Click_SendTroop()
    {
        // Choices and weapon are checked once more at the press; if either check fails, nothing is
        // sent.
        if (!CheckSendTroop() || !Util.Check_ImpossibleChangeWeapon(Me, true, [selectWeaponISN])) return;
        errand.Start(done => Data.SetSendTroopInfo(selectSolt, selectmapIndex, selectCharacterISN, selectWeaponISN, done), Sent);
    }

    void Sent(bool ok)
    {
        if (!ok)
        {
            Refuse(RefusalText(Protocols.ErrorCode));
            return;
        }
        // Has to come before ActiveMainPage, which resets the slot and map that the push is made
        // from.
        AddLocalPush();
        Say(SentText);
        ActiveMainPage();
    }

    static int RefusalText(eErrorCode code) => code switch
    {
        eErrorCode.ERR_DISPATCH_USING_WEAPON => WeaponAwayText,
        eErrorCode.ERR_DISPATCH_USING_CHARACTER => SoldierAwayText,
        _ => NotSentText,
    };

    // The device tells the player when the chosen dispatch is back.
    public void AddLocalPush()
    {
        var map = GameFactory.Find<ovSendTroopInfo>(selectmapIndex);
        // Pushes are numbered by the place in the list, so the server's number is turned back into
        // that place.
        int slot_index = Me.sendTroopData.FindIndex(slot => slot.slotNum == selectSolt);
        if (map == null || slot_index < 0) return;
        // The push that may still wait under this slot's ID goes first, so that an earlier
        // dispatch does not announce itself.
        DeleteLocalPush(slot_index);
        // iTimeCost is in minutes: 90 gives a delay of 5400 seconds.
        Platform.AddLocalPush(PushOf(slot_index), PushTitle, Text(BackText, Text(map.iMapNameLanguageTable)), map.iTimeCost * 60);
    }
}
