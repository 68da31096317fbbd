/*
 * Sends one upgrade request built from the caller's item, material count and gold, then lists
 * fetches of user, weapon, character and inventory data, since the upgrade can change each of
 * them.
 */
namespace Game;

public sealed partial class QZManager
{
    const int AnySkill = 1;

    // Weapons and characters alike.
    public Steps UpgradeWeapon(UpgradeInfoData data, OnWebNetworkComplete onComplete) => InTurn(onComplete,
    [
        Logged(nameof(UpgradeWeapon), "GetWeaponUpgradeInfo", done => _protocol.GetWeaponUpgradeInfo(Me.USN, data.strMasterItemCode,
            data.uMasterIsn, data.strSubItemCode, data.uSubIsn, data.iSubCount, data.iSpendGold, AnySkill, done)),
        Logged(nameof(UpgradeWeapon), "GetUserInfo", Profile),
        Logged(nameof(UpgradeWeapon), "GetWeaponInfo", Weapons),
        Logged(nameof(UpgradeWeapon), "GetCharacterInfo", Characters),
        Logged(nameof(UpgradeWeapon), "GetInvenInfo", Items),
    ]);
}
