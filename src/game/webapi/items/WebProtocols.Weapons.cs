/*
 * Loads the player's weapons, looks up cartridges by their serials, and sends the cartridges that
 * a weapon is to carry. The weapons go into Me, the cartridges looked up into
 * Data.AllUserCartridgeList.
 */
using static Game.eProtocol;

namespace Game;

// The player's weapons, and the cartridges on them.
public sealed partial class WebProtocols
{
    // Adds to the inventory: whoever loads it anew empties it first.
    public Steps GetWeaponInfo(long usn, OnProtocolComplete onComplete) =>
        Call(new(PROTOCOL_WEAPONINFO) { usn }, onComplete, Rows(Me.SetWeaponInvenData));

    public Steps GetWeaponGameInfo(long usn, OnProtocolComplete onComplete) => Call(new(PROTOCOL_WEAPON_GAMEINFO) { usn }, onComplete);

    public Steps GetCartridgeAllUser(List<long> cartridge_isn_list, OnProtocolComplete onComplete)
    {
        // Runs at the first step of the coroutine, not when the method is called. From then on the
        // list is empty until the reply fills it, and stays so if none comes.
        Data.AllUserCartridgeList.Clear();
        // Serials 5 and 7 are sent as the one text "5,7".
        yield return Wait.For(Call(new(PROTOCOL_CARTRIDGE_ALLUSER) { string.Join(',', cartridge_isn_list) }, onComplete, Rows((reply, i) =>
        {
            var cartridge = new CartridgeInven();
            if (cartridge.SetData(reply, i)) Data.AllUserCartridgeList.Add(cartridge);
        })));
    }

    /// <summary>
    /// All six serials go in one request, so a caller who changes one cartridge names the other
    /// five too.
    /// </summary>
    public Steps Equip_Cartridge_To_Weapon(long usn, string itemcode, long isn, long cartridge_isn_01, long cartridge_isn_02,
        long cartridge_isn_03,
        long cartridge_isn_04, long cartridge_isn_05, long cartridge_isn_06, OnProtocolComplete onComplete) =>
        Silent(new(PROTOCOL_EQUIP_CARTRIDGE_TO_WEAPON)
        {
            usn, itemcode, isn, cartridge_isn_01, cartridge_isn_02, cartridge_isn_03, cartridge_isn_04, cartridge_isn_05, cartridge_isn_06,
        }, onComplete);
}
