/*
 * Holds what the pages before a match share: the checks that a start has to pass and the offer of
 * a sniper rifle when the mode demands one. A page overrides OnGameStart and calls
 * CheckEnableGameStart there. If the rifle is missing, OfferSniperRifle asks a question, Arm
 * carries out the answer, and GoOn takes up the interrupted action. Because that action runs the
 * checks again, the later ones are not skipped.
 */
namespace Game;

// A page on the way to a match.
public class MultiBase : LobbyPage
{
    const int NoSniperRifleText = 9172, SwapWeaponsText = 25528, EquipRifleText = 25537, OpenInventoryText = 25529, UnusableSkillText = 9086, SniperMatchText = 31505;

    [Stored] public SceneObject objNewInvenMark;

    readonly Errand swapping = new();

    protected override void Created() => pageOpen = true;

    // What an invitation tells of the party.
    public virtual byte GetServerGameMode() => 0;
    public virtual byte GetTeamPlayerCount() => 0;

    public virtual void OnGameStart() { }

    // What the player was about to do when a question held him up.
    protected virtual void GoOn() => OnGameStart();

    [Handler] public void OnClick_GameStart() => OnGameStart();
    [Handler] public void OnClick_Inven(ELobbyPage pageEnum) => Lobby.ChangeQueuePage(pageEnum, LobbyUI.INVALID_GATEWAY);

    public void UpdateNewMark() => objNewInvenMark.Active = LobbyUI.Recommends(Lobby.InvenUpgradeCheck());

    /// <summary>
    /// The order counts: the chain stops at the first check that fails, so the player gets one
    /// complaint at a time. Before the lobby is ready it fails without a word.
    /// </summary>
    public bool CheckEnableGameStart(bool bShowMessage) =>
        Lobby.isInitLobby && !Util.IsEscapePenaltyTime(bShowMessage)
        && CheckEnableGameStart_GameMode(bShowMessage) && CheckEquipSkillCanUse(bShowMessage) && CheckEquipState(bShowMessage);

    public virtual bool CheckEnableGameStart_GameMode(bool bShowMessage)
    {
        // Outside the sniper mode the weapons are not looked at. Inside it the rifle has to be in
        // slot A, and one in slot B is not enough.
        bool ready = !Util.IsSniperModePlay() || IsSniperRifleIn(EUIWeaponSlot.SlotA);
        if (!ready && bShowMessage) OfferSniperRifle();
        return ready;
    }

    // One press puts his rifle into slot A and goes on. Who has none is sent to the inventory.
    void OfferSniperRifle()
    {
        var rifle = Belongings.BestSniperRifle();
        // The cheapest remedy comes first: a rifle in slot B is swapped in, else the best one
        // owned is equipped, else the inventory opens. An isn of 0 stands for no rifle owned.
        var (question, answer) = IsSniperRifleIn(EUIWeaponSlot.SlotB) ? (Text(SwapWeaponsText), () => Arm(Lobby.SwapInSniperRifle))
            : rifle.isn != 0 ? (Text(EquipRifleText, QZManager.GetWeaponSpec(rifle.isn, 0).weaponName), () => Arm(done => Lobby.TakeSniperRifle(rifle, done)))
            : (Text(OpenInventoryText), (PopUpPage.ProcessAction)(() => OnClick_Inven(ELobbyPage.Inventory)));
        Util.PlaySound(Cue.Refused, UISound.Trigger.Custom);
        PopUps.PopUpClick(EPopUpMenu.POP_MessageStep, answer, $"{Text(NoSniperRifleText)}\n{question}");
        PopMessageStep.About(Topic.Of(SniperMatchText, rifle.isn != 0 ? QZManager.GetWeaponSpec(rifle.isn, 0).weaponImage : "Sign/Scope"));
    }

    /// <summary>
    /// The answer may come after the player has moved to another page, so he goes on only if this
    /// one is still current. A failed request shows a message and leaves him where he is.
    /// </summary>
    void Arm(Func<QZManager.OnWebNetworkComplete, Steps> request) => swapping.Start(request, ok =>
    {
        if (!ok) Refuse(LobbyUI.NotSavedText);
        else if (Lobby.currentLobbyPage == this) GoOn();
    });

    public bool CheckEquipSkillCanUse(bool bShowMessage) =>
        Demand(SkillChoice.IsUsable, UnusableSkillText, bShowMessage);

    public bool CheckEquipState(bool bShowMessage)
    {
        var state = Util.Check_MyEquipState();
        if (state != ECEquipState.Clear && bShowMessage) Util.ShowEquipStateErrorMessage(state);
        return state == ECEquipState.Clear;
    }

    /// <summary>
    /// An empty slot or an unknown item gives no gun and counts as no rifle. The weapon's type is
    /// parsed from itemtype and part_type joined together.
    /// </summary>
    static bool IsSniperRifleIn(EUIWeaponSlot slot) =>
        GameFactory.FindItem(Registry.GetLobbyPlayer(UserSlotType.Master)?.GetEquippedWeaponItemCode(slot)) is var gun
        && gun != null && QZManager.ParseWeaponType(gun.itemtype + gun.part_type) == EWeaponType.Sniper;

    /// <summary>
    /// Hands the condition back unchanged, so that it can stand in a chain of checks. The complaint
    /// appears only if the condition fails and messages are wanted.
    /// </summary>
    static bool Demand(bool holds, int complaint, bool bShowMessage)
    {
        if (!holds && bShowMessage) Refuse(complaint);
        return holds;
    }
}
