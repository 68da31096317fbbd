namespace Game;

// A mercenary of the shop. Whoever opens it fills it by Init.
public sealed class PopShopMercenaryDetailView : ShopDetailPage
{
    const int WhereHeGoes = 24038;

    public override void Init()
    {
        base.Init();
        uiDesc.Text += "\n" + Text(WhereHeGoes);
    }
}
