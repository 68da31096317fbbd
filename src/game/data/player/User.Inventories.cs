/*
 * Holds the account's weapons, cartridges and items in the order in which their rows were read.
 * Each Set method appends one row of a reply and does not look for an earlier one with the same
 * ISN, so a list has to be cleared before it is loaded again. The lookups take the first match.
 * When nothing matches, those for weapons and cartridges give a new, unfilled entry, but those for
 * items give null.
 */
namespace Game;

public sealed partial class User
{
    readonly List<WeaponInven> _weaponInven = [];
    readonly List<CartridgeInven> _cartridgeInven = [];
    readonly List<ItemInven> _itemInven = [];

    /// <summary>
    /// These three hand out the lists themselves, so what a caller adds or removes changes the
    /// inventory.
    /// </summary>
    public List<WeaponInven> WeaponInvenData => _weaponInven;
    public List<CartridgeInven> CartridgeInvenData => _cartridgeInven;
    public List<ItemInven> ItemInvenData => _itemInven;

    public void Clear(InvenDataClearType type)
    {
        if (type is InvenDataClearType.Clear_WeaponInven or InvenDataClearType.Clear_All) _weaponInven.Clear();
        if (type is InvenDataClearType.Clear_ItemInven or InvenDataClearType.Clear_All) _itemInven.Clear();
        // Cartridges have no clear type of their own here and go only with Clear_All.
        if (type is InvenDataClearType.Clear_All) _cartridgeInven.Clear();
    }

    public void ClearWeapon() => _weaponInven.Clear();

    // A row that cannot be read adds nothing.
    public void SetWeaponInvenData(WebProcessor.JSResult result, int index)
    {
        var weapon = new WeaponInven();
        // SetData must run first, because it fills the isn that is tested next. A loadout uses 0
        // for an empty place, so a weapon with that ISN could not be told from none.
        if (weapon.SetData(result, index) && weapon.isn != 0) _weaponInven.Add(weapon);
    }

    public void SetCartridgeInvenData(WebProcessor.JSResult result, int index)
    {
        var cartridge = new CartridgeInven();
        if (cartridge.SetData(result, index) && cartridge.isn != 0) _cartridgeInven.Add(cartridge);
    }

    public void SetItemInvenData(WebProcessor.JSResult result, int index)
    {
        var item = new ItemInven();
        // Unlike weapons and cartridges, an item with ISN 0 is kept.
        if (item.SetData(result, index)) _itemInven.Add(item);
    }

    /// <summary>
    /// The entry given for an unknown ISN is not in the list, so changing it does not add a weapon.
    /// The four methods below build on this and report the fields of such a new entry.
    /// </summary>
    public WeaponInven GetWeaponFromIsn(long isn) =>
        _weaponInven.FindIndex(weapon => weapon.isn == isn) is var i and >= 0 ? _weaponInven[i] : new();
    public string GetWeaponItemCodeFromIsn(long isn) => GetWeaponFromIsn(isn).itemcode;
    public int GetWeaponExpFromIsn(long isn) => GetWeaponFromIsn(isn).exp;
    public int GetWeaponGunStarFromIsn(long isn) => GetWeaponFromIsn(isn).gun_star;
    public long GetWeaponCartridgeFromIsn(long isn, int index) => GetWeaponFromIsn(isn).GetCartridgeIsn(index);

    public CartridgeInven GetCartridgeFromIsn(long isn) =>
        _cartridgeInven.FindIndex(cartridge => cartridge.isn == isn) is var i and >= 0 ? _cartridgeInven[i] : new();

    public bool IsEquipCartridgeMyWeapons(long Cartridge_isn) => GetEquipCartridgeMyWeapons(Cartridge_isn) != -1;

    // The weapon that holds the cartridge; -1 when none does.
    public long GetEquipCartridgeMyWeapons(long Cartridge_isn) =>
        _weaponInven.FindIndex(weapon => weapon.HasCartridge(Cartridge_isn)) is var i and >= 0 ? _weaponInven[i].isn : -1;

    /// <summary>
    /// Null when the account has no such item, which LobbyPlayer.GetEquippedArmor uses to leave out
    /// armor.
    /// </summary>
    public ItemInven? GetItemFromIsn(long isn) => _itemInven.Find(item => item.isn == isn);
    public ItemInven? GetItemFromItemcode(string itemcode) => _itemInven.Find(item => item.itemCode == itemcode);
    /// <summary>
    /// Both must fit: the type is the first letter of the item code, such as F in FZ010001, and
    /// upper and lower case differ.
    /// </summary>
    public ItemInven? GetItemFromTypeAndFactoryIndex(char type, int factoryIndex) =>
        _itemInven.Find(item => item.factoryIndex == factoryIndex && item.itemCode.StartsWith(type));
    /// <summary>
    /// Reads use_cnt of the first row with the code and does not add up several rows; 0 without a
    /// row.
    /// </summary>
    public int GetItemCount(string itemcode) => GetItemFromItemcode(itemcode)?.use_cnt ?? 0;
}
