namespace Game;

// The place of one thing out of a box.
public sealed class GachaSlot : Component
{
    const byte FromBox = 1;     // how an announced thing was got
    const string ForTheFight = "K";

    [Stored] public Sprite uiImage, uiGrade;
    [Stored] public Label uiName, uiCount, uiLevel, uiGradeTxt;
    [Stored] public SceneObject objCart, objCount;
    [Stored] public SceneObject objShine;       // behind a weapon
    [Stored] public Sprite[] others = [];       // beside the first of several

    public void Clear()
    {
        (uiImage.SpriteName, uiGrade.SpriteName) = ("", "Color_Gray");
        foreach (var other in others) other.SpriteName = "";
        uiName.Text = uiCount.Text = uiGradeTxt.Text = "";
        objCart.Active = objCount.Active = objShine.Active = false;
    }

    // Shows the thing and tells the other players of it. The stars of a weapon; 0 for all else.
    public int ShowItem(NewItemInfo drawn)
    {
        var item = GameFactory.FindItem(drawn.itemCode);
        if (item == null) return 0;
        int stars = item.itemtype == "A" ? Math.Max(1, QZManager.GetWeaponSpec(drawn.isn, 0).weaponGunStar) : 0;
        Show(item, drawn.use_cnt, stars);
        if (stars > 0) (uiGrade.SpriteName, objShine.Active) = (UIUtil.GetWeaponGradeColorString(stars), true);
        return stars;
    }

    public void Show(ovItemInfo item, int count, int grade)
    {
        objCount.Active = true;
        (uiImage.SpriteName, uiGrade.SpriteName) = (item.itemimage, item.Ground());
        (uiName.Text, uiCount.Text) = (item.strRepresentName, $"x {count.Written()}");
        int more = item.itemtype == ForTheFight ? count - 1 : 0;      // a heap of material is a heap already
        for (int i = 0; i < others.Length; i++) others[i].SpriteName = i < more ? item.itemimage : "";
        QZManager.BroadCastGettingItem(item.itemcode, grade, FromBox);
    }

    public void ShowCartridge(NewItemInfo drawn)
    {
        var cartridge = Me.GetCartridgeFromIsn(drawn.isn);
        var (set, grade, level) = (cartridge.cset_no, cartridge.cgrade, cartridge.clevel);
        objCart.Active = true;
        (uiName.Text, uiImage.SpriteName) = (QZManager.GetCartridgeName(set, grade, level), QZManager.GetCartridgeImage(set, grade, level));
        (uiGradeTxt.Text, uiLevel.Text) = (drawn.cgrade.ToString(), "1");
        var record = GameFactory.Find<ovCartridgeTableInfo>(set * 100 + grade * 10 + level);
        if (record != null) QZManager.BroadCastGettingItem(record.Itemcode, grade, FromBox);
    }
}
