/*
 * Reads party state from the current registry; without one, both answers are false.
 */
namespace Game;

public static partial class Util
{
    public static bool IsInParty_onServer() => GameRegistry.Current?.PartyInviteInfo.bInParty_onServer ?? false;
    public static bool IsInParty_onClient() => GameRegistry.Current?.PartyInviteInfo.partyMemberList.Count > 0;
}
