namespace Game;

// Something that the shop offers.
[Stored]
public sealed class ovShopInfo : ovFactoryItemBase
{
    public int iSellNulber;                     // its place in the order of a page
    public int[] iSellPlace = new int[3];       // the pages that list it, counted from 1
    [Refer(typeof(ovItemInfo))] public string strItemCode = "";
    [Refer(typeof(SpriteArt))] public string strImageName = "";
    public int iGunStar;
    public int iItemCount;
    public int iSellType;                       // 3: through the platform's store
    public float iSellPrice;
    public string strSaleStartDate = "", strSaleEndDate = "";
    public int iSellCondition, iSellCount;
    public int iAttCondition, iAttValue;
    public float fSaleRate;
    public int iGachaCondition, iGachaCount;
    public string strProductID = "";
    public int market_code;
    public bool isAdItem;                       // for watching an advert
}

[FactoryMenu("Shop Info", 7000)]
public sealed class ovShopInfoFactory() : ovFactory<ovShopInfo>("ShopInfoFactory");
