/*
 * Carries one offer from a server reply: SetData copies the named columns of the given row into
 * the fields and returns true.
 */
namespace Game;

// An offer of the clan shop, paid in clan coins.
public sealed class ClanShopItemInfo : IReplyRow
{
    public int itemId;
    public byte itemCount;
    public byte buyCount;
    public int price;
    public byte maxBuyCount;

    public bool SetData(WebProcessor.JSResult result, int row)
    {
        itemId = result.GetValue<int>("itemid", row);
        // The number of items comes from the column called effect, not from one named after the
        // field.
        itemCount = result.GetValue<byte>("effect", row);
        buyCount = result.GetValue<byte>("buy_count", row);
        price = result.GetValue<int>("price", row);
        maxBuyCount = result.GetValue<byte>("buy_limit", row);
        return true;
    }
}
