namespace Game;

// Something that will open, or has opened, in a banner or a list.
public sealed class UnlockItem : Component
{
    const int LevelText = 22125;

    public enum PopUpType { Banner = 0, GetItemList = 1 }

    [Stored] public PopUpType popuptype;
    [Stored] public Label Content_Name;
    [Stored] public Label? Content_ConditionValue, ItemType;
    [Stored] public Label? uiLevel;             // that is needed, as a locked weapon in the shop names it, in place of a rank
    [Stored] public Sprite Content_Img;
    [Stored] public Sprite? ground;             // of a weapon's colour
    [Stored] public SceneObject? Atlasobj;      // its children bring the tables of pictures: weapons, then all else

    [Stored] public Sprite? money;              // of the price, where it is told
    [Stored] public Label? price;

    public Action? Chosen;                      // what a press does, unless it leads to all that will open

    public void SetItem(UnLockTableInfo row)
    {
        if (Content_ConditionValue != null && row.ConditionText is { Length: > 0 } condition) Content_ConditionValue.Text = condition;
        uiLevel.Show(row.Level > 0 ? $"{Text(LevelText)} {row.Level}" : "");
        if (Content_ConditionValue != null) Content_ConditionValue.Object.Active = uiLevel == null || row.Level == 0;      // once is enough
        if (UnlockContent.Of(row, ItemType == null ? "_m" : "_s") is not { } content) return;
        Content_Name.Text = content.Name;
        if (price != null && UnlockPop_Control.PriceOf(row.ContentID) is var (emblem, amount)) (money!.SpriteName, price.Text) = (emblem, amount);
        content.Show(Content_Img, Atlasobj);
        if (ItemType != null && content.Kind == Pop_TwoButton.eType_pop.UnLock_Weapon)
            ItemType.Text = UIUtil.GetWeaponTypeToString(row.ContentID);
        if (content.Record is ovItemInfo item) ground.Show(item.itemgradecolor);
    }

    [Handler]
    public void OnClick()
    {
        Chosen?.Invoke();
        if (popuptype != PopUpType.Banner) return;
        PopUps.PopUpClick(EPopUpMenu.POP_Mission);
        if (Pop_Mission.instance is var quests && quests != null) quests.ShowUnlocks();
    }
}
