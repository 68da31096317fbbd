/*
 * Keeps name, index, count and price of one purchase together; the values are stored unchecked,
 * and the empty constructor leaves zeros and an empty name.
 */
namespace Game;

// The purchase that waits for the player's word.
public sealed class stBuyInfo
{
    public string itemName = "";
    public int iItemIndex;
    public int iItemCount;
    public float iSellPrice;

    public stBuyInfo() { }
    public stBuyInfo(string itemName, int iItemIndex, int iItemCount, float iSellPrice) =>
        (this.itemName, this.iItemIndex, this.iItemCount, this.iSellPrice) = (itemName, iItemIndex, iItemCount, iSellPrice);
}
