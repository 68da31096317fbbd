/*
 * Gives the shared reveal its array of slots and prices another try as the store does, discount
 * included.
 */
namespace Game;

// The ten things out of a box.
public sealed class PopGachaResultTen : GachaResultPage
{
    [Stored] public GachaSlot[] MultiData = [];

    public static PopGachaResultTen? instance => Only<PopGachaResultTen>.Live;

    protected override GachaSlot[] Slots => MultiData;

    protected override void Created() => Only<PopGachaResultTen>.Offer(this);

    protected override int PriceOf(ovShopInfo row) => RandomBox.PriceOf(row);
}
