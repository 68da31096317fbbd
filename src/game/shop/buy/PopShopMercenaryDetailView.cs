namespace Game;

// A mercenary of the shop. Whoever opens it fills it by Init.
public sealed class PopShopMercenaryDetailView : ShopDetailPage;
