/*
 * Fills the window for the character whose code stands in Lobby.strViewCharacterCode, which must
 * be set before Init runs. Subclasses extend Init and call the base first, since it sets itemCode,
 * info and the texts they build on.
 */
namespace Game;

// A small window on a soldier or mercenary of the shop.
public abstract class ShopDetailPage : PopUpPage
{
    [Stored] public SceneObject objHave;
    [Stored] public Label uiName, uiDesc, uiMoney;
    [Stored] public Sprite uiImage;
    [Stored] public SceneObject[] objMoneyIcon = [];        // by the kind of sale, counted from 1

    public string itemCode = "";
    public ovShopInfo? info;

    public virtual void Init()
    {
        itemCode = Lobby.strViewCharacterCode;
        int id = Util.GetFactoryIndexFromItemCode(itemCode);
        info = QZManager.GetShopInfo(id);
        objHave.Active = false;
        uiImage.SpriteName = UIUtil.GetCharIcon(id, "Inven");
        uiName.Text = GameFactory.Find<ovCharacterInfo>(id) is var character && character != null ? character.strCharacterName : "";
        uiDesc.Text = GameFactory.FindItem(itemCode) is var item && item != null ? item.strDescription : "";
        // Kind 1 shows icon 0, kind 2 icon 1; without an offer the index is -1.
        objMoneyIcon.ShowOnly(info == null ? -1 : info.iSellType - 1);
        uiMoney.Text = info == null ? "" : info.iSellPrice.Written();
    }
}
