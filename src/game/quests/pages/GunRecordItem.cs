namespace Game;

// A category in the list of the weapons' records.
public sealed class GunRecordItem : Component
{
    [Stored] public Label uiTitle, uiWeaponClassName;
    [Stored] public Sprite uiImage;
    [Stored] public SceneObject uiAlarmMark, chosenMark;
    [Stored] public SceneObject[] uiCompleteMissions = [];      // a mark for each mission, from number 1

    public int key;

    public void Draw(int category, bool chosen)
    {
        key = category;
        var record = GameFactory.Find<ovGunRecordInfo>(key);
        if (record == null) return;
        uiTitle.Text = record.title_info;
        uiImage.Show(record.image);
        uiWeaponClassName.Text = UIUtil.GetWeaponTypeToString(record.guntype);
        chosenMark.Active = chosen;
        var rows = Me.gunMissionData.FindAll(row => row.related_index == key);
        uiAlarmMark.Active = rows.Exists(row => row.clear_f && !row.end_f);
        for (int i = 0; i < uiCompleteMissions.Length; i++) uiCompleteMissions[i].Active = rows.Exists(row => row.mission_num == i + 1 && row.end_f);
    }

    [Handler]
    public void Click()
    {
        if (PopUps.FindPopup(EPopUpMenu.POP_GunRecord) is POP_GunRecord page) page.RefershPage(key);
    }
}
