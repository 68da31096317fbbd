/*
 * Shows one weapon category in the scrolling list of POP_GunRecord. Draw takes the category's key
 * from the map that comes with the data, fills the texts and pictures, and has MarkMissions
 * compare the player's rows with the category's missions. Click sends the same key back to the
 * window, which turns to that page.
 */
namespace Game;

// A category in the list of the weapons' records.
public sealed class GunRecordItem : JX_ScrollObject
{
    const float AboveClass = 15;

    [Stored] public Label uiTitle, uiWeaponClassName;
    [Stored] public Sprite uiImage, uiWeaponClass;
    [Stored] public SceneObject uiAlarmMark, chosenMark;
    [Stored] public SceneObject uiCompleteMissions;         // its children: a mark for each mission, from number 1
    [Stored] public SceneObject[] activeItems = [];         // hidden until the cell has something to show

    public int key;
    public bool isActive;

    /// <summary>
    /// Null while there is no GlobalUI or while that popup is not found, so callers must test it.
    /// </summary>
    static POP_GunRecord? Window => GlobalUI.instance == null ? null : PopUps.FindPopup(EPopUpMenu.POP_GunRecord) as POP_GunRecord;

    public override void Draw(object? data, poolingInfo drawData)
    {
        if (!isActive) ActiveItems(true);
        // Switched off before the early returns, so that a cell without data or record does not
        // keep an earlier alarm.
        uiAlarmMark.Active = false;
        if (GetReference<POP_GunRecord.GunRecordMap>(data) is not { } map) return;
        key = map.KeyInfo[drawData.dataIndex];
        var record = GameFactory.Find<ovGunRecordInfo>(key);
        if (record == null) return;
        uiTitle.Text = record.Title;
        uiImage.SpriteName = record.image + "_m";
        uiWeaponClassName.Text = UIUtil.GetWeaponTypeToString(record.guntype);
        // The title moves up by 15 to make room for a class name and sits at 0 without one.
        uiTitle.Object.LocalPosition = uiTitle.Object.LocalPosition with { Y = uiWeaponClassName.Text == "" ? 0 : AboveClass };
        uiWeaponClass.SpriteName = uiWeaponClassName.Text == "" ? "" : UIUtil.GetWeaponTypeIconName(record.guntype);
        chosenMark.Active = Window != null && Window.selectIndex == key;
        MarkMissions(map.MissionsOf(key));
    }

    /// <summary>
    /// The alarm lights when some mission is cleared but its reward not taken. Child 0 lights once
    /// mission 1 has ended; a mission without a row leaves its mark off.
    /// </summary>
    void MarkMissions(List<int> missions)
    {
        var rows = Me.gunMissionData.FindAll(row => row.related_index == key && missions.Contains(row.mission_Key));
        uiAlarmMark.Active = rows.Exists(row => row.clear_f && !row.end_f);
        var marks = uiCompleteMissions.Children;
        for (int i = 0; i < marks.Count; i++) marks[i].Active = rows.Exists(row => row.mission_num == i + 1 && row.end_f);
    }

    /// <summary>
    /// Click also reads isActive, so a hidden cell does not react.
    /// </summary>
    public void ActiveItems(bool active)
    {
        isActive = active;
        foreach (var item in activeItems) item.Active = active;
    }

    [Handler]
    public void Click()
    {
        if (isActive && Window != null) Window.RefershPage(key);
    }
}
