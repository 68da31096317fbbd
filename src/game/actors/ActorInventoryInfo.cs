/*
 * Holds one carried thing as a kind plus an index into the data records, and SetupFactoryItem
 * turns that pair into the record itself.
 */
namespace Game;

// Something that an actor carries from the start.
[Stored]
public sealed class ActorInventoryInfo
{
    public EUserInventoryType eInvenType = EUserInventoryType.None;
    public EEquipState eEquipState;
    public int iInvenFactoryIndex = -1;
    [RunTime] public PartForm partFrom;
    [RunTime] public ovFactoryItemBase? factoryItemBase;
    public int exp;
    public int level = 1;
    public EWeaponSlot eWeaponSlot = EWeaponSlot.None;
    public string strBoneName_OnArm = "", strBoneName_OnSheath = "";       // where it is held and where it is put away

    /// <summary>
    /// Empties the entry by its kind and index alone; level, bone names and factoryItemBase keep
    /// their old values.
    /// </summary>
    public void CleanUp()
    {
        eInvenType = EUserInventoryType.None;
        iInvenFactoryIndex = -1;
    }

    // Parts, experience and slot stay.
    public void Clone(ActorInventoryInfo src)
    {
        eInvenType = src.eInvenType;
        eEquipState = src.eEquipState;
        iInvenFactoryIndex = src.iInvenFactoryIndex;
        factoryItemBase = src.factoryItemBase;
        level = src.level;
        strBoneName_OnArm = src.strBoneName_OnArm;
        strBoneName_OnSheath = src.strBoneName_OnSheath;
    }

    /// <summary>
    /// Acts on weapons only: for Item or None nothing is looked up, and factoryItemBase keeps what
    /// it held.
    /// </summary>
    public void SetupFactoryItem()
    {
        if (eInvenType == EUserInventoryType.Weapon) factoryItemBase = GameFactory.Find<ovWeaponInfo>(iInvenFactoryIndex);
    }
}
