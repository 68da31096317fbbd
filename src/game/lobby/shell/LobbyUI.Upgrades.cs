namespace Game;

// Whether the player's materials would bring something a level further, what the inventory had chosen last, and level-ups.
public sealed partial class LobbyUI
{
    const int MostGunStars = 8;

    EUIWeaponSlot eCurrentSelectedWeaponSlot = EUIWeaponSlot.None;
    EUpgradeType eCurrentSelectedUpgradeType = EUpgradeType.None;
    ESkillSlot eCurrentSelectedSkillSlot = ESkillSlot.None;
    EUIInventoryPhase eSavedInvenPhase;
    int iCurrentSelectedPartIndex, iCurrentSelectedArmorIndex;

    public void SaveSelectedWeaponSlot(EUIWeaponSlot slot) => eCurrentSelectedWeaponSlot = slot;
    public EUIWeaponSlot GetSelectedWeaponSlot() => eCurrentSelectedWeaponSlot;
    public void SaveSelectedUpgradeType(EUpgradeType type) => eCurrentSelectedUpgradeType = type;
    public EUpgradeType GetSelectedUpgradeType() => eCurrentSelectedUpgradeType;
    public void SaveSelectedPartIndex(int index) => iCurrentSelectedPartIndex = index;
    public int GetSelectedPartIndex() => iCurrentSelectedPartIndex;
    public void SaveSelectedArmorIndex(int index) => iCurrentSelectedArmorIndex = index;
    public int GetSelectedArmorIndex() => iCurrentSelectedArmorIndex;
    public void SaveSelectedSkillSlot(ESkillSlot slot) => eCurrentSelectedSkillSlot = slot;
    public ESkillSlot GetSelectedSkillSlot() => eCurrentSelectedSkillSlot;
    public void SaveSelectInventoryPhase(EUIInventoryPhase phase) => eSavedInvenPhase = phase;
    public EUIInventoryPhase GetSelectedInventoryPhase() => eSavedInvenPhase;

    // The experience in all materials of a kind.
    static int MaterialExp(string itemType, string partType)
    {
        int sum = 0;
        foreach (var item in Me.ItemInvenData)
        {
            if (item.use_cnt <= 0) continue;
            var info = GameFactory.FindItem(item.itemCode);
            if (info != null && info.itemtype == itemType && info.part_type == partType) sum += info.addexp_s * item.use_cnt;
        }
        return sum;
    }

    public bool GetEachSlotUpgradeCheck(UserSlotType type, EUIWeaponSlot slot) => CanUpgrade(type, slot, MaterialExp("T", "K"));

    static bool CanUpgrade(UserSlotType type, EUIWeaponSlot slot, int exp)
    {
        if (Registry.GetLobbyPlayer(type) is not { } player) return false;
        var spec = QZManager.GetWeaponSpec(player.GetEquippedWeaponISN(slot), exp);
        return !spec.isLimitedTime && int.TryParse(spec.weaponLevel, out int level) && int.TryParse(spec.weaponNextLevel, out int next) && level < next;
    }

    // No page raises a mercenary's.
    public bool WeaponUpgradeCheck()
    {
        int exp = MaterialExp("T", "K");
        return CanUpgrade(UserSlotType.Master, EUIWeaponSlot.SlotA, exp) || CanUpgrade(UserSlotType.Master, EUIWeaponSlot.SlotB, exp);
    }

    // The soldier whom the player shows.
    public bool SoldierUpgradeCheck()
    {
        if (Registry.GetLobbyPlayerWithSkin(UserSlotType.Master) is not { IsExpiry: false } soldier) return false;
        return LevelAt(soldier.PlayerEXP) < LevelAt(soldier.PlayerEXP + MaterialExp("E", "W"));

        static int LevelAt(int exp) => QZManager.GetLevelFromExp(EExpType.Character1, exp);
    }

    public bool InvenUpgradeCheck() => WeaponUpgradeCheck() || SoldierUpgradeCheck();

    // A mercenary never outgrows the account.
    public bool MercenaryEachSlotUpgradeCheck(UserSlotType usertype) =>
        CanUpgrade(usertype, MaterialExp("E", "W"), QZManager.GetLevelFromExp(EExpType.User, Me.UserEXP));

    public bool MercenaryUpgradeCheck()
    {
        int exp = MaterialExp("E", "W"), accountLevel = QZManager.GetLevelFromExp(EExpType.User, Me.UserEXP);
        return CanUpgrade(UserSlotType.Mercenary1, exp, accountLevel) || CanUpgrade(UserSlotType.Mercenary2, exp, accountLevel);
    }

    static bool CanUpgrade(UserSlotType mercenary, int exp, int accountLevel)
    {
        if (Registry.GetLobbyPlayer(mercenary) is not { } player) return false;
        int level = QZManager.GetLevelFromExp(EExpType.Character1, player.PlayerEXP);
        return level < accountLevel && level < QZManager.GetLevelFromExp(EExpType.Character1, player.PlayerEXP + exp);
    }

    // Whether the weapon can still gain a star.
    public bool WeaponEvolutionCheck(UserSlotType type, EUIWeaponSlot slot) =>
        Registry.GetLobbyPlayer(type) is { } player
            && QZManager.GetWeaponSpec(player.GetEquippedWeaponISN(slot), 0).weaponGunStar < MostGunStars;

    // Reaching a level has no check of its own.
    public void LevelUpCheck() { }

    public void SaveUserLevel_LocalSave() => Data.iUserPrevLevel = Me.Level;

    // Since the level was last saved.
    public bool CheckUserLevelUp() => Me.Level > Data.iUserPrevLevel;

    public bool UpdateUserInfo()
    {
        profileName.Text = Me.NickName;
        return CheckUserLevelUp();
    }

    // Shows the player's data anew in the top bar.
    public void MatchingUserInfo()
    {
        _topbar.RefreshUI_UserInfo();
    }

    public bool CheckEndedSoldierMission() => MissionManager.eventMission?.IsEndedEvent(1) ?? false;

    // Nothing is opened by a list.
    public void MakeOpenList(string binary) { }

    // After the last tutorial: attendance, the event's attendance, the packages, each when the one before closes.
    public void StartCompleteEffectTutorial()
    {
        crtEndPopup = 0;
        _ProcessCompleteEffectTutorial();
    }

    public void _ProcessCompleteEffectTutorial()
    {
        int step = crtEndPopup++;
        if (step == 1 && (bManualAtteandanceCheck || !Data.GetAttendanceContinueOpen())) step = crtEndPopup++;
        switch (step)
        {
            case 0: Open(EPopUpMenu.POP_Attendance); break;
            case 1: Open(EPopUpMenu.POP_AttendanceContinue); break;
            case 2: PopPackage.OpenWithGift(_ProcessCompleteEffectTutorial); break;
            case 3: crtEndPopup = 0; break;
        }

        void Open(EPopUpMenu pop) => PopUps.PopUpClick(pop, _ProcessCompleteEffectTutorial);
    }
}

public enum ESkillSlot
{
    SlotA = 0,
    SlotB = 1,
    None = 2,
}

public enum EUIInventoryPhase
{
    Master = 0,
    Mercenary1 = 1,
    Mercenary2 = 2,
    None = 3,
}

// What the inventory was last improving.
public enum EUpgradeType
{
    Weapon = 0,
    Character = 1,
    Part = 2,
    Armor = 3,
    Skill = 4,
    Mercenary1 = 5,
    Mercenary2 = 6,
    None = 7,
}
