namespace Game;

// A page on the way to a match.
public class MultiBase : LobbyPage
{
    const int NoSniperRifleText = 9172, UnusableSkillText = 9086;

    [Stored] public SceneObject objNewInvenMark;

    protected override void Created() => pageOpen = true;

    // What an invitation tells of the party.
    public virtual byte GetServerGameMode() => 0;
    public virtual byte GetTeamPlayerCount() => 0;

    public virtual void OnGameStart() { }

    [Handler] public void OnClick_GameStart() => OnGameStart();
    [Handler] public void OnClick_Inven(ELobbyPage pageEnum) => Lobby.ChangeQueuePage(pageEnum, LobbyUI.INVALID_GATEWAY);

    public void UpdateNewMark() => objNewInvenMark.Active = Lobby.InvenUpgradeCheck();

    public bool CheckEnableGameStart(bool bShowMessage) =>
        Lobby.isInitLobby && !Util.IsEscapePenaltyTime(bShowMessage)
        && CheckEnableGameStart_GameMode(bShowMessage) && CheckEquipSkillCanUse(bShowMessage) && CheckEquipState(bShowMessage);

    public virtual bool CheckEnableGameStart_GameMode(bool bShowMessage) =>
        Demand(!Util.IsSniperModePlay() || CarriesSniperRifle(), NoSniperRifleText, bShowMessage);

    public bool CheckEquipSkillCanUse(bool bShowMessage) =>
        Demand(SkillChoice.IsUsable, UnusableSkillText, bShowMessage);

    public bool CheckEquipState(bool bShowMessage)
    {
        var state = Util.Check_MyEquipState();
        if (state != ECEquipState.Clear && bShowMessage) Util.ShowEquipStateErrorMessage(state);
        return state == ECEquipState.Clear;
    }

    static bool CarriesSniperRifle() =>
        GameFactory.FindItem(Registry.GetLobbyPlayer(UserSlotType.Master)?.GetEquippedWeaponItemCode(EUIWeaponSlot.SlotA)) is var gun
        && gun != null && QZManager.ParseWeaponType(gun.itemtype + gun.part_type) == EWeaponType.Sniper;

    static bool Demand(bool holds, int complaint, bool bShowMessage)
    {
        if (!holds && bShowMessage) Refuse(complaint);
        return holds;
    }
}
