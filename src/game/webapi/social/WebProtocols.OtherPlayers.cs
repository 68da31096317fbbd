/*
 * Loads another player's account, characters, items and equipment into Registry.FriendUser and the
 * friend lobby players. The order of calls matters: GetFriendUserInfo resets the selected
 * character, which GetFriendEquipInfo reads, and that in turn notes the two weapon numbers by
 * which Get_Friend_WeaponInfo picks its rows.
 */
using static Game.eProtocol;

namespace Game;

// Another player, whom the player visits or hires. His state goes into records beside the player's own.
public sealed partial class WebProtocols
{
    static User Friend => Registry.FriendUser;

    public Steps GetFriendUserInfo(long usn, OnProtocolComplete onComplete)
    {
        bool ok = false;
        // Reset before the request, so that a failed one does not leave the character of the
        // previous friend selected.
        Friend.lSelectedCharacterISN = 0;
        yield return Wait.For(Call(new(PROTOCOL_USERINFO) { usn, Data.iSeason_number }, done => ok = done, reply =>
        {
            Friend.USN = reply.GetValue<long>("usn", 0);
            Friend.SetUserData(reply);
        }));
        // The clan is an extra: its outcome is ignored, and `ok` stays that of the account.
        if (ok) yield return Wait.For(_GetFriendUserInfo_Clan(Friend, Ignore));
        onComplete(ok);
    }

    public Steps GetFriendCharacterInfo(long usn, OnProtocolComplete onComplete) =>
        Call(new(PROTOCOL_CHARACTERINFO) { usn }, onComplete, Rows(TakeFriendCharacter));

    static void TakeFriendCharacter(WebProcessor.JSResult reply, int i)
    {
        // A character that is there already is updated, so reading twice makes no second one.
        long isn = reply.GetValue<long>("isn", i);
        (Registry.GetFriendLobbyPlayer(isn) ?? Registry.NewFriendLobbyPlayer(isn)).SetCharacterInvenData(reply, i);
    }

    public Steps GetFriendInvenInfo(long usn, OnProtocolComplete onComplete) => Call(new(PROTOCOL_INVENTORY) { usn }, ok =>
    {
        // Runs once for the whole answer instead of once per row, before the caller hears of it
        // and also when `ok` is false.
        Registry.InitUserItemSkill(Friend, null, false);
        onComplete(ok);
    }, Rows(Friend.SetItemInvenData));

    public Steps GetFriendWeaponInfo(long usn, OnProtocolComplete onComplete) =>
        Call(new(PROTOCOL_WEAPONINFO) { usn }, onComplete, Noted("무기 조회 성공", Rows(Friend.SetWeaponInvenData)));

    public Steps GetFriendCartridgeInfo(long usn, OnProtocolComplete onComplete) =>
        Call(new(PROTOCOL_SEARCH_CARTRIDGE) { usn }, onComplete,
            Noted("카트리지 정보 조회 성공", Rows(Friend.SetCartridgeInvenData)), label: "_GetCartridgeInfo()");

    // Whatever character his equipment names, the friend shows the one that he has selected.
    public Steps GetFriendEquipInfo(long usn, OnProtocolComplete onComplete) => Call(new(PROTOCOL_EQUIPINFO) { usn }, onComplete, reply =>
    {
        // Must come before the rows, which only fill places and never empty one.
        Registry.ClearFriendLobbyPlayers();
        Rows(TakeFriendEquipment)(reply);
    }, label: "GetFriendEquipInfo()");

    static void TakeFriendEquipment(WebProcessor.JSResult reply, int row)
    {
        long character = reply.GetValue<long>("c_isn", row);
        // A row without a character has nobody to equip.
        if (character == 0) return;
        int slot = reply.GetValue<int>("slot_no", row);
        // "N" marks the row of the friend's main character; the others are helpers, told apart by
        // slot_no, and a helper outside slots 1 and 2 is dropped.
        if (reply.GetValue("helper_f", row) == "N")
        {
            Equip(UserSlotType.Master, Friend.lSelectedCharacterISN);
            // The order counts: a_isn is at 0 and b_isn at 1, and Get_Friend_WeaponInfo uses the
            // same positions.
            Registry.EmployFriendEquipWeaponISN = [reply.GetValue<long>("a_isn", row), reply.GetValue<long>("b_isn", row)];
            Registry.EmployFriend_isn = Friend.lSelectedCharacterISN;
        }
        else if (slot == 1) Equip(UserSlotType.Mercenary1, character);
        else if (slot == 2) Equip(UserSlotType.Mercenary2, character);

        void Equip(UserSlotType type, long isn) => Registry.SetFriendLobbyPlayer(type, isn)?.SetEquipData(Friend, reply, row);
    }

    // Of a hired friend's weapons only the two that he carries.
    public Steps Get_Friend_WeaponInfo(long usn, OnProtocolComplete onComplete) =>
        Call(new(PROTOCOL_WEAPONINFO) { usn }, onComplete, Rows((reply, i) =>
    {
        // With 501 and 733 noted, row 733 goes to place 1, while row 640 gives -1 and is passed
        // over.
        int slot = Array.IndexOf(Registry.EmployFriendEquipWeaponISN, reply.GetValue<long>("isn", i));
        if (slot >= 0) Registry.EmployFriendWeaponInven[slot].SetData(reply, i);
    }));
}
