namespace Game;

// A notice, below its date and its writer.
public sealed class ClanBoard_NoticeItem : Component
{
    [Stored] public Label writer, message;

    public void SetItem(ClanBoard_Notice? notice)
    {
        if (notice == null) return;
        writer.Text = $"{ClanUtil.GetDateString(notice.reg_Date)} [{ClanUtil.GetPositionString(notice.position)}: {notice.nickname}]";
        message.Text = UIUtil.BBColor(Label.Escape(notice.message), GLOBAL.UI.BB_DEFAULT);
    }
}
