namespace Game;

// What a category of weapons shows while nothing is on record for it: the weapon, what it can do, and where to get it into one's hands.
public sealed class UnusedGun : Component
{
    const int EquipText = 28725, BuyText = 28734, InventoryText = 22114, ShopText = 24048;
    const int InventoryPlace = 20100;

    [Stored] public Label uiTitle, uiAbout, uiGo;
    [Stored] public Sprite uiImage;
    [Stored] public WeaponView strengths;       // of a single weapon
    [Stored] public Sprite[] kin = [];          // of a class: the weapons in it
    [Stored] public Grid kinGrid;

    string item = "";                           // of a single weapon: its item's code
    bool isOwned;

    public void Show(ovGunRecordInfo record)
    {
        (uiTitle.Text, uiImage.SpriteName) = (record.Title, record.image);
        item = record.IsClass ? "" : CodeOf(record.image);
        isOwned = Me.WeaponInvenData.Exists(gun => Counts(record, gun.itemcode));
        uiAbout.Text = Text(isOwned ? EquipText : BuyText);
        uiGo.Text = Text(isOwned ? InventoryText : ShopText);
        strengths.Object.Active = item != "";
        if (item != "") strengths.ShowStrengths(QZManager.GetWeaponSpecForExLevel(item, 1));
        ShowKin(record);
    }

    // Whether it is a record of that weapon too.
    static bool Counts(ovGunRecordInfo record, string gun) => record.IsForAll || (record.IsClass
        ? UIUtil.GetWeaponTypeIconName(gun) == UIUtil.GetWeaponTypeIconName(record.guntype) : UIUtil.GetGunIcon(gun, "").StartsWith(record.image));

    static string CodeOf(string image)
    {
        foreach (ovItemInfo gun in Tables.GetFactoryItems<ovItemInfo>()!)
            if (gun.spriteCode == image) return gun.itemcode;
        return "";
    }

    void ShowKin(ovGunRecordInfo record)
    {
        int shown = 0;
        if (record.IsClass)
            foreach (ovGunRecordInfo other in Tables.GetFactoryItems<ovGunRecordInfo>()!)
                if (shown < kin.Length && other != record && other.IsClass == record.IsForAll && (record.IsForAll || other.guntype == record.guntype))
                    kin[shown++].SpriteName = other.image + "_m";
        // The fewer there are, the larger.
        const float Cell = 104, Row = 5, Largest = 1.6f;
        float scale = Math.Clamp(Row / Math.Max(shown, 1), 1, Largest);
        kinGrid.CellWidth = Cell * scale;
        for (int i = 0; i < kin.Length; i++)
        {
            kin[i].Object.Parent!.Active = i < shown;
            kin[i].Object.Parent!.LocalScale = new(scale);
        }
        kinGrid.repositionNow = true;
    }

    [Handler]
    public void Click_Go()
    {
        if (isOwned)
        {
            Lobby.QuickMovePage(InventoryPlace);
            return;
        }
        PopUps.AllClosePopup();
        Lobby.ChangeTargetPage(ELobbyPage.Market, MainMarket.Weapons);
        if (item != "" && MainMarket.instance != null) MainMarket.instance.ShowFirst(item);
    }
}
