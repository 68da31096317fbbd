/*
 * Builds the player's own party entry and makes him a party of one. InitPartyInfo calls Init on
 * the registry's party info, sets him as room master and then adds the entry that
 * GetMyPartyMemberInfo gathers from his user record, lobby players and clan.
 */
using System.Globalization;

namespace Game;

public static partial class Util
{
    /// <summary>
    /// False without a registry, since null &gt; 0 is false. The player's own entry counts, so it
    /// is true right after InitPartyInfo.
    /// </summary>
    public static bool IsInParty_onClient() => GameRegistry.Current?.PartyInviteInfo.partyMemberList.Count > 0;

    // The player alone, as the master of his own room.
    public static void InitPartyInfo()
    {
        if (GameRegistry.Current?.PartyInviteInfo is not { } party) return;
        party.Init();
        party.SetRoomMaster(true);
        party.partyMemberList.Add(GetMyPartyMemberInfo());
    }

    // The player as the party's messages carry him.
    public static PartyMemberInfo GetMyPartyMemberInfo()
    {
        var registry = Registry;
        var user = registry.User;
        var master = registry.GetLobbyPlayer(UserSlotType.Master);
        // The gun is that of the player in the Master slot, while charItemCode below goes by the
        // selected character. Without a master the lookup gets 0.
        var gun = QZManager.GetWeaponSpec(user, master?.GetEquippedWeaponISN(EUIWeaponSlot.SlotA) ?? 0, 0);
        // The gun's level is text: what does not parse as a byte, such as "300", becomes 0.
        return new()
        {
            usn = user.USN,
            nickname = user.NickName,
            charItemCode = registry.GetLobbyPlayer(user.lSelectedCharacterISN)?.GetCharacterItemCode() ?? "",
            exp = (uint)user.UserEXP,
            level = user.Level,
            elo_point = (uint)user.EloPointPVP,
            elo_ranking = (uint)PopPvPUserInfo.PvP_MyInfo.EloRankingPVP,
            gunItemCode = master?.GetEquippedWeaponItemCode(EUIWeaponSlot.SlotA) ?? "",
            gunLevel = byte.TryParse(gun.weaponLevel, NumberStyles.Integer, CultureInfo.InvariantCulture, out byte level) ? level : (byte)0,
            vip_Level = (byte)user.VIP_Level,
            clanName = ClanUtil.HasClan() ? ClanUtil.myClan.clanName : "",
            clanMark = ClanUtil.HasClan() ? ClanUtil.myClan.clanMarkInfo.ConvertToString() : "",
        };
    }
}
