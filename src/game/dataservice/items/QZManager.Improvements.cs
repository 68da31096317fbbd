namespace Game;

public sealed partial class QZManager
{
    const int AnySkill = 1;

    // Weapons and characters alike.
    public Steps UpgradeWeapon(UpgradeInfoData data, OnWebNetworkComplete onComplete) => InTurn(onComplete,
    [
        done => _protocol.GetWeaponUpgradeInfo(Me.USN, data.strMasterItemCode, data.uMasterIsn,
            data.strSubItemCode, data.uSubIsn, data.iSubCount, data.iSpendGold, AnySkill, done),
        Profile, Weapons, Characters, Items,
    ]);
}
