/*
 * Ties the promotion data to its file name; Initialize does nothing.
 */
namespace Game;

public sealed partial class PromotionData() : BaseApp("PromotionPackageList.dat")
{
    public override void Initialize() { }
}
