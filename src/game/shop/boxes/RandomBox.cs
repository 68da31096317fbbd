namespace Game;

// The boxes with a surprise, by the keys of their items.
public static class RandomBox
{
    public const int Gold = 5501, Jewel = 5502, GoldTen = 5503, JewelTen = 5504, FreeGold = 5505, FreeJewel = 5506;
    public const int Point = 5507, PointTen = 5508, AdNormal = 5521, AdAdvanced = 5522, Cartridge = 5551, CartridgeTen = 5552;

    public static bool IsSingle(int box) => box is Gold or Jewel or FreeGold or FreeJewel or Point;
    public static bool IsTen(int box) => box is GoldTen or JewelTen or PointTen;
    public static bool IsForAdvert(int box) => box is AdNormal or AdAdvanced;
    public static bool HoldsCartridges(int box) => box is Cartridge or CartridgeTen or 20011 or 20012;

    // The same box for its price.
    public static int Paid(int box) => box switch { FreeGold => Gold, FreeJewel => Jewel, _ => box };

    // What the store asks for it now; without a word of the store, the list price.
    public static int PriceOf(ovShopInfo row) => row.Store()?.DiscountedPrice() ?? (int)row.iSellPrice;
}
