/*
 * Holds the lists of what was just received, and turns item codes into the reloads they call for.
 * InputUpdateList maps a code to kinds of reload, CreateUpdateList gathers them for several codes,
 * and UpdateList turns the kinds into steps and runs them. The kinds are plain numbers whose size
 * sets the order, so renumbering one moves its reload.
 */
namespace Game;

// What the player has just been given, and what must be fetched again because of it.
public sealed partial class QZManager
{
    // The readers answer null past the end: screens read from 0 until then.
    public void ClearGachaItemInfo() => _gachaItemInfo.Clear();
    public void SetGachaItemInfo(NewItemInfo data) => _gachaItemInfo.Add(data);
    public NewItemInfo? GetGachaItemInfo(int index) => index < _gachaItemInfo.Count ? _gachaItemInfo[index] : null;

    public void ClearPackageItemInfo() => _packageItemInfo.Clear();
    public void SetPackageItemInfo(stPackageInfo data) => _packageItemInfo.Add(data);
    public stPackageInfo? GetPackageItemInfo(int index) => index < _packageItemInfo.Count ? _packageItemInfo[index] : null;

    public void SetWeaponEvolutionInfo(WeaponEvolutionInfo data) => _weaponEvolutionInfo.Add(data);

    public void ClearDisassembleInfo() => _weapondDisassembleinfo.Clear();
    public void SetDisassembleInfo(WeaponDisassembleInfo data) => _weapondDisassembleinfo.Add(data);
    public IReadOnlyList<WeaponDisassembleInfo> DisassembleInfo => _weapondDisassembleinfo;

    public void ClearCartridgeReturnDataInfo() => _cartridgeReturnData.Clear();
    public void SetClearCartridgeReturnDataInfo(CartridgeReturnData data) => _cartridgeReturnData.Add(data);
    /// <summary>
    /// No null past the end here, unlike the readers above: the index must exist.
    /// </summary>
    public CartridgeReturnData GetCartridgeReturnData(int index) => _cartridgeReturnData[index];

    // What must be fetched again, in the order in which that is done.
    const int RefreshWeapons = 1, RefreshCharacters = 2, RefreshNothing = 3, RefreshItems = 4, RefreshEquipment = 5, RefreshClan = 6;

    public void AddUpdateList(ref List<int> list, int val)
    {
        // Keeps each kind once, so ten new weapons cause one reload of the weapons.
        if (!list.Contains(val)) list.Add(val);
    }

    public void InputUpdateList(ref List<int> inputlist, string itemCode)
    {
        // The first letter decides, and for G the second as well: a code starting with GN reloads
        // items and clan, while another G code or an empty one reloads the items alone.
        ReadOnlySpan<int> kinds = itemCode switch
        {
            ['A', ..] => [RefreshWeapons],
            ['C', ..] => [RefreshCharacters, RefreshWeapons, RefreshNothing, RefreshItems, RefreshEquipment],
            ['R', ..] => [RefreshNothing],
            ['G', 'N', ..] => [RefreshItems, RefreshClan],
            _ => [RefreshItems],
        };
        foreach (int kind in kinds) AddUpdateList(ref inputlist, kind);
    }

    public List<int> CreateUpdateList(List<string> itemlist)
    {
        var list = new List<int>();
        foreach (string code in itemlist) InputUpdateList(ref list, code);
        return list;
    }

    // Stops at the first failure, except that of the items. Leaves the list empty.
    public Steps UpdateList(List<int> updatelist)
    {
        // Sorts the caller's own list. The codes C1 and A1 give 2, 1, 3, 4, 5, which becomes 1 to
        // 5, so weapons are fetched before characters.
        updatelist.Sort();
        // RefreshNothing and unknown numbers become a step that reports success at once, so the
        // chain goes on.
        var steps = updatelist.ConvertAll(kind => kind switch
        {
            RefreshWeapons => Weapons,
            RefreshCharacters => Characters,
            RefreshItems => Anyway(Items),
            RefreshEquipment => Equipment,
            RefreshClan => _protocol.GetMyClanInfo_Simple,
            _ => (Step)(done => Say(true, done)),
        });
        // The list is emptied when the chain ends, also after a failure. The steps were built
        // before, so they do not depend on it.
        return InTurn(_ => updatelist.Clear(), [.. steps]);
    }

    /// <summary>
    /// The caller is told true whatever the answer, so it goes on after a failure too.
    /// </summary>
    public Steps GetCartridgeAllUser(List<long> cartridge_isn_list, OnWebNetworkComplete onComplete) =>
        Ask(done => _protocol.GetCartridgeAllUser(cartridge_isn_list, done), _ => onComplete(true));
}
