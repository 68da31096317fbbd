/*
 * Keeps the inventory's last choices in fields of the LobbyUI, each written by a Save method and
 * read back unchecked by its Get method. The enums below name the choices and end with None.
 */
namespace Game;

// What the inventory had chosen last.
public sealed partial class LobbyUI
{
    EUIWeaponSlot eCurrentSelectedWeaponSlot = EUIWeaponSlot.None;
    EUpgradeType eCurrentSelectedUpgradeType = EUpgradeType.None;
    ESkillSlot eCurrentSelectedSkillSlot = ESkillSlot.None;
    /// <summary>
    /// Without an initial value this starts as Master, the zero value, and not as None like the
    /// fields above.
    /// </summary>
    EUIInventoryPhase eSavedInvenPhase;
    /// <summary>
    /// Both start at 0, which reads the same as a saved first index.
    /// </summary>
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
}

/// <summary>
/// None is 2, not the default 0, so a new field has to be set to it by hand.
/// </summary>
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
