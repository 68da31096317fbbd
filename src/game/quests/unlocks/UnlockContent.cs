using System.Globalization;

namespace Game;

// What a row of the unlock table opens, as it is shown.
public readonly record struct UnlockContent(ovFactoryItemBase Record, string Image, Pop_TwoButton.eType_pop Kind)
{
    const string Weapons = "Gun";

    public string Name => Record.strRepresentName;
    public string Description => Record.strDescription;

    // None when the tables do not know it.
    public static UnlockContent? Of(UnLockTableInfo row, string weaponSize = "_m")
    {
        bool isNumber = int.TryParse(row.ContentID, NumberStyles.None, CultureInfo.InvariantCulture, out int index);
        return row.Type switch
        {
            "Charactor" => Make(GameFactory.FindItem(row.ContentID),
                item => UIUtil.GetCharIcon(item.iFactoryIndex, "Shop"), Pop_TwoButton.eType_pop.UnLock_Character),
            Weapons => Make(GameFactory.FindItem(row.ContentID),
                item => UIUtil.GetGunIcon(item.iFactoryIndex, weaponSize), Pop_TwoButton.eType_pop.UnLock_Weapon),
            "Mode" when isNumber =>
                Make(GameFactory.Find<ovModeInfo>(index), mode => "Mode_pop" + mode.iFactoryIndex, Pop_TwoButton.eType_pop.UnLock_Mode),
            "Map" when isNumber =>
                Make(GameFactory.Find<ovBattleInfo>(index),
                    map => map.loadingImageName.Length > 0 ? map.loadingImageName[0] : "", Pop_TwoButton.eType_pop.UnLock_Map),
            _ => null,
        };
    }

    static UnlockContent? Make<T>(T? record, Func<T, string> image, Pop_TwoButton.eType_pop kind) where T : ovFactoryItemBase =>
        record == null ? null : new(record, image(record), kind);

    // The picture comes from the table that goes with its kind: weapons first, then all else.
    public void Show(Sprite sprite, SceneObject? atlases)
    {
        if (atlases != null) sprite.Atlas = atlases.Children[Kind == Pop_TwoButton.eType_pop.UnLock_Weapon ? 0 : 1].Get<Sprite>()!.Atlas;
        sprite.SpriteName = Image;
    }
}
