/*
 * Answers the calls for daily purchases and item history from the caller's own rows; research,
 * store list and popup items need nothing from the server and get no rows.
 */
using static Game.eErrorCode;
using static Game.eProtocol;

namespace Servers;

/// What is sold, and what the player has bought.
static class ShopProtocols
{
    public static readonly Protocols All = new()
    {
        [PROTOCOL_ITEM_RESEARCH] = Protocols.Nothing,
        [PROTOCOL_GET_STORELIST] = Protocols.Nothing,
        [PROTOCOL_LOAD_POPUP_SHOP_ITEMS] = Protocols.Nothing,
        [PROTOCOL_GET_DAILY_BUY_INFO] = call => call.Rows($"select * from purchases where usn = {call.Me}"),
        [PROTOCOL_GET_ITEM_HISTORY] = call => call.Rows($"select * from history where usn = {call.Me}"),
    };
}
