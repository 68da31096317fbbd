/*
 * Ties the sell list to its file name; Initialize does nothing.
 */
namespace Game;

public sealed partial class SellItemList() : BaseApp("SellItemList.ver")
{
    public override void Initialize() { }
}
