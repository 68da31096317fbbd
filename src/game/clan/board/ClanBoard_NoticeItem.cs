namespace Game;

// A notice, and below it its date and its writer. The newest stands out.
public sealed class ClanBoard_NoticeItem : Component
{
    [Stored] public Label writer, message;
    [Stored] public SceneObject objNewest;

    public void SetItem(ClanBoard_Notice? notice, bool isNewest = false)
    {
        objNewest.Active = isNewest;
        if (notice == null) return;
        writer.Text = $"{ClanUtil.GetDateString(notice.reg_Date)} [{ClanUtil.GetPositionString(notice.position)}: {notice.nickname}]";
        message.Text = UIUtil.BBColor(Label.Escape(notice.message), GLOBAL.UI.BB_DEFAULT);
    }
}
