namespace Game;

// A box in a list. All that it shows stands in its template.
public sealed class GachaShopItem : Component
{
    public void SetItem(ovShopInfo row) { }
}
