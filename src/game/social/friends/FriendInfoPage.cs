/*
 * Shows the visited player held in Registry.FriendUser and lets the viewer ask him for friendship.
 * EnterPage remembers his list entry in info, then fills the slots, the profile and the pictures
 * from the registry, so that data must be there beforehand. Weapons are taken from the Master
 * player, while the portrait and the character profile follow Shown, which may be another
 * character. EnterPage also puts him into the lobby's top bar, and ClosePage takes him out again.
 */
namespace Game;

// Another player's soldier and weapons, to look at. Who enters it has had them read by QZManager.Get_FriendInfo.
public sealed class FriendInfoPage : LobbyPage
{
    const int LevelsOfStar = 10, ShownCharacters = 2;

    [Stored] public ProfileSlotInfo profileSlot;
    [Stored] public WeaponSlotInfo[] weaponSlot = [];
    [Stored] public Sprite uiCharacterImage;
    [Stored] public Sprite[] uiCharacterSlotImage = [];
    [Stored] public Toggle[] uiCharacterToggle = [];
    [Stored] public Button Requestobj;

    stFriendInfo? info;
    readonly Errand errand = new();

    public bool isReporting => errand.Busy;

    static User Host => Registry.FriendUser;
    static LobbyPlayer? Master => Registry.GetFriendLobbyPlayer(UserSlotType.Master);
    /// <summary>
    /// A UserSkin other than 0 decides who is shown; with 0 it is the selected character.
    /// </summary>
    static LobbyPlayer? Shown => Registry.GetFriendLobbyPlayer(Host.UserSkin != 0 ? Host.UserSkin : Host.lSelectedCharacterISN);
    static int ShownIndex => QZManager.GetFactoryIndexFromItemCode(Shown?.CharacterInvenData?.itemcode);
    static ProfileSlotInfo TopProfile => Lobby._topbar.TopProfile;

    public override void EnterPage()
    {
        pageOpen = true;
        Util.InitRadioBtnControl(uiCharacterToggle, 0, false);
        for (int i = 0; i < uiCharacterToggle.Length; i++) uiCharacterToggle[i].Enabled = i < ShownCharacters;
        info = FriendRequest.Visited;
        ReflashButton();
        foreach (var slot in weaponSlot) SetWeaponSlotInfomation(slot);
        TopProfile.SetUserProfile(Host);
        SetProfileSlotInfomation(profileSlot);
        ChangeCharacterImage();
        SetCharacterSlotImage();
    }

    public override void ClosePage()
    {
        TopProfile.SetProfileSlotInformation(EUIProfileSlot.None);
        base.ClosePage();
    }

    void ReflashButton()
    {
        // Also runs after a request is answered, when the page may be gone; hence the test of
        // this.
        if (this != null) Requestobj.Object.Active = FriendRequest.IsPossible(info);
    }

    static void SetWeaponSlotInfomation(WeaponSlotInfo slot)
    {
        // Without a Master the ISN is 0, and the spec for 0 is shown.
        var weapon = GetWeaponSpec(Master?.GetEquippedWeaponISN(slot.eWeaponSlot) ?? 0, 0);
        slot.view.Show(weapon);
        slot.view.points.Show(weapon.weaponDamage);
        slot.objEvolution.Show(weapon.maxLevel);
    }

    public static WeaponSpec GetWeaponSpec(long isn, int addexp)
    {
        var weapon = QZManager.GetWeaponSpec(Host, isn, addexp);
        // True only at the top level for the stars: 10 for 0 or 1 star, 30 for 3. A level that is
        // not a number gives false.
        weapon.maxLevel = int.TryParse(weapon.weaponLevel, out int level) && level == LevelsOfStar * Math.Max(1, weapon.weaponGunStar);
        return weapon;
    }

    static void SetProfileSlotInfomation(ProfileSlotInfo profile)
    {
        if (profile.eProfileSlot is EUIProfileSlot.User or EUIProfileSlot.Character) profile.SetCharacterProfile(Host, Shown);
    }

    // With the weapon that he carries.
    void ChangeCharacterImage() => uiCharacterImage.SpriteName =
        UIUtil.GetFigure(Shown?.CharacterInvenData?.itemcode, GetWeaponSpec(Master?.GetEquippedWeaponISN(EUIWeaponSlot.SlotA) ?? 0, 0).itemcode);
    void SetCharacterSlotImage() => uiCharacterSlotImage[0].SpriteName = Master == null ? "" : "C_Slot_" + ShownIndex;

    public static void Clear(ProfileSlotInfo profile) => profile.Init();

    [Handler]
    public void InvenFocusChange()
    {
        // The slot must change its kind first, since SetProfileSlotInfomation reads it and leaves
        // kinds other than User and Character alone.
        profileSlot.eProfileSlot = EUIProfileSlot.Character;
        SetProfileSlotInfomation(profileSlot);
        ChangeCharacterImage();
    }

    [Handler]
    public void Click_Request()
    {
        if (info != null) FriendRequest.Send(errand, info, Registry.selectTab, ReflashButton);
    }

    [Handler] public void DetailViewBtnClick() => PopCharacterDetailView.OpenForShown(eUserType.FriendUser);

    [Handler]
    public void CloseSubPage()
    {
        if (Main_Friend.Instance != null) Main_Friend.Instance.Object.Active = true;
    }
}
