/*
 * Sends the requests that buy, strengthen, evolve and sell cartridges, and that sell items. Only
 * CartridgeEvolution keeps what the reply brings, in a list in Data; from the others the caller
 * learns no more than success or failure.
 */
using static Game.eProtocol;

namespace Game;

// Cartridges bought, made better and sold, and items sold. Cartridges go by serial and code, items by code and serial.
public sealed partial class WebProtocols
{
    /// <summary>
    /// Takes code and serial in the same order as ItemSale but sends them the other way round. A
    /// ParamList takes numbers and texts alike, so a swap in the braces would still compile.
    /// </summary>
    public Steps CartridgeSale(long usn, string itemcode, long isn, OnProtocolComplete onComplete) =>
        Call(new(PROTOCOL_CARTRIDGE_SELL) { usn, isn, itemcode }, onComplete);

    public Steps CartridgeUpgrade(long usn, long isn, string itemcode, long use_isn1, long use_isn2,
        long use_isn3, long use_isn4, long use_isn5, OnProtocolComplete onComplete) =>
        Call(new(PROTOCOL_CARTRIDGE_UPGRADE) { usn, isn, itemcode, use_isn1, use_isn2, use_isn3, use_isn4, use_isn5 },
            onComplete, Noted("CartridgeUpgrade - success"), failed: "_CartridgeUpgrade");

    public Steps CartridgeEvolution(long usn, long isn, string itemcode, long use_isn1, long use_isn2, OnProtocolComplete onComplete) =>
        Call(new(PROTOCOL_CARTRIDGE_EVOLUTION) { usn, isn, itemcode, use_isn1, use_isn2 }, onComplete, reply =>
        {
            // The list is emptied only when a reply is read, then filled from it, so it holds the
            // results of one evolution and not of several.
            Log.Write("CartridgeEvolution - success");
            Data.ClearCartridgeReturnDataInfo();
            Each<CartridgeReturnData>(reply, Data.SetClearCartridgeReturnDataInfo);
        }, failed: "_CartridgeEvolution");

    public Steps Buy_Cartridges(long usn, string selltype, int gacha_level, int itemid, OnProtocolComplete onComplete) =>
        Call(new(PROTOCOL_BUY_CARTRIDGES) { usn, selltype, gacha_level, itemid }, onComplete, Noted("Buy_Cartridges - success"));

    public Steps ItemSale(long usn, string itemcode, long isn, OnProtocolComplete onComplete) =>
        Call(new(PROTOCOL_ITEM_SALE) { usn, itemcode, isn }, onComplete);
    /// <summary>
    /// The same sale with a number of pieces; ItemSale sends none.
    /// </summary>
    public Steps ItemSaleCount(long usn, string itemcode, long isn, int cnt, OnProtocolComplete onComplete) =>
        Call(new(PROTOCOL_ITEM_SALE_COUNT) { usn, itemcode, isn, cnt }, onComplete);
}
