namespace Game;

// An offer of the money shop.
public sealed class MoneyShopItem : FuncShopItem;
