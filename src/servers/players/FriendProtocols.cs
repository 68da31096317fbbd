/*
 * Answers the call for last login dates with one query, which unfolds the list in argument 2
 * through json_each.
 */
using static Game.eProtocol;

namespace Servers;

/// The player's friends.
static class FriendProtocols
{
    public static readonly Protocols All = new()
    {
        [PROTOCOL_FRIENDLIST] = Protocols.Nothing,
        [PROTOCOL_GET_LAST_CONNECT_DATE] = call => call.Rows($"select usn, last_login_date from accounts where usn in (select value from json_each({call.List(2)}))"),
    };
}
