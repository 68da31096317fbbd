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

    public void ClearCartridgeReturnDataInfo() => _cartridgeReturnData.Clear();
    public void SetClearCartridgeReturnDataInfo(CartridgeReturnData data) => _cartridgeReturnData.Add(data);
    public CartridgeReturnData GetCartridgeReturnData(int index) => _cartridgeReturnData[index];
}
