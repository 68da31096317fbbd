/*
 * Draws one destination and lets the player choose it. Draw takes the entry at the cell's place in
 * the map list, and SetItem fills in its name, picture, time and lock. Unless the place is locked,
 * a press goes to the window's SelectMap, whose answer sets the toggle, so the choice is kept in
 * the list and survives a redraw of the cell.
 */
namespace Game;

// A place that a dispatch may go to. It is locked while another dispatch is there.
public sealed class SendTroopMapItem : JX_ScrollObject
{
    const int TakesText = 7027, HoursText = 7031, MinutesText = 7032;

    [Stored] public Label uiTitle, uiTimeCost;
    [Stored] public Sprite uiMapImage;
    [Stored] public Toggle uiSelect;
    [Stored] public SceneObject uiLock;

    public int mapID = -1, drawIndex = -1;
    public bool isDispatch;

    // {0} hours, {1} minutes. They are not kept, for the player may change the language.
    static string hourFormat => "{0}" + Text(HoursText);
    static string hoursecFormat => hourFormat + " {1}" + Text(MinutesText);

    public override void Draw(object? data, poolingInfo drawData)
    {
        if (GetReference<stSendTroopMapList>(data) is not { } maps) return;
        drawIndex = drawData.dataIndex;
        SetItem(maps.list[drawIndex]);
    }

    public void SetItem(stSendTroopMapData entry)
    {
        mapID = entry.MapID;
        // Worked out from the player's slots at each draw, so a lock changes only when the cell is
        // drawn again.
        isDispatch = Me.sendTroopData.Exists(slot => slot.mapNum == mapID);
        var map = GameFactory.Find<ovSendTroopInfo>(mapID);
        if (map == null) return;
        uiTitle.Text = Text(map.iMapNameLanguageTable);
        uiMapImage.SpriteName = map.strMapImage;
        uiTimeCost.Text = GetTimeCost(map.iTimeCost);
        uiLock.Active = isDispatch;
        uiSelect.Value = entry.isSelect;
    }

    // Whole days are dropped.
    public static string GetTimeCost(int minutes)
    {
        var time = TimeSpan.FromMinutes(minutes);
        // 90 minutes give 1 and 30; 1500 give 1 and 0. At zero the hours stand alone.
        return Text(TakesText, string.Format(minutes > 0 ? hoursecFormat : hourFormat, time.Hours, time.Minutes));
    }

    [Handler]
    public void Click_Map()
    {
        if (!isDispatch && POP_SendTroopsMain.instance != null) uiSelect.Value = POP_SendTroopsMain.instance.SelectMap(drawIndex, mapID);
    }
}
