/*
 * Draws one mail and passes its button and tip on to PopMail. SetItem fills the cell from the
 * mail's data, with the time left by the server's clock. CreateMail sets uiindex, by which PopMail
 * finds the mail behind the cell.
 */
namespace Game;

// One mail in the mailbox: what it brings, from whom and why, and how long it still waits.
public sealed class MailItem : Component
{
    const int ReceiveText = 434, ReceivedText = 7093, DaysText = 9060, HoursText = 9061, MinutesText = 9062;

    [Stored] public Sprite[] uisenderImg = [];      // the game's makers, anybody else
    [Stored] public Label uiSpareTime, uiSpareText;
    [Stored] public Label uisendername, uisendreason, uimaildesc, uiitemcount;
    [Stored] public Sprite uiitemicon, uiitemgrade;
    [Stored] public Button btn_get;
    [Stored] public Label btn_Text;
    [Stored] public Color gray = new(.5f, .5f, .5f);
    [Stored] public UITooltipEx ToolTip;

    public int uiindex;
    public ovItemInfo? MailItemInfo;
    bool bActive;

    /// <summary>
    /// With view_f the mail counts as received, and its button is disabled.
    /// </summary>
    public void SetItem(Maildata maildata, bool view_f)
    {
        btn_get.Enabled = !view_f;
        btn_Text.Text = Text(view_f ? ReceivedText : ReceiveText);
        if (maildata.Mail is not { } mail) return;
        MailItemInfo = maildata.Item;
        (uisenderImg[0].Object.Active, uisenderImg[1].Object.Active) = (mail.gm_f, !mail.gm_f);
        (uisendername.Text, uisendreason.Text) = (mail.send_nick, mail.title);
        ShowTimeLeft(mail.enddate - GameRegistry.ServerNow);
        if (MailItemInfo != null) ShowAttachment(MailItemInfo, mail.give_count);
    }

    void ShowTimeLeft(TimeSpan left)
    {
        // Only the largest unit is told, rounded down: 1 day and 5 hours give "01" in days, 23
        // hours and 40 minutes give "23" in hours. The colour changes below one day.
        var (amount, unit) = left.Days >= 1 ? (left.Days, DaysText) : left.TotalHours >= 1
            ? (left.Hours, HoursText) : (left.Minutes, MinutesText);
        (uiSpareTime.Text, uiSpareText.Text) = (amount.ToString("D2"), Text(unit));
        uiSpareTime.Color = left.Days >= 1 ? gray : Theme.Ember;
    }

    // Of a thing that is lent the count tells the hours.
    void ShowAttachment(ovItemInfo item, int count)
    {
        // For a lent item with a count of 24 the 24 hours go beside the name and the number reads
        // "x 1"; otherwise the count itself is shown.
        bool lent = Util.IsExpiryItem(item);
        uiitemicon.SpriteName = item.itemimage;
        uiitemgrade.SpriteName = item.itemgradecolor == "" ? "Cell_0" : item.itemgradecolor;
        uimaildesc.Text = lent ? $"{item.strRepresentName} {Util.GetSeasonalItemTime(count)}" : item.strRepresentName;
        uiitemcount.Text = $"x {(lent ? 1 : count).Written()}";
    }

    /// <summary>
    /// uiindex is only the cell's place on its page, so PopMail turns it into the mail's index
    /// first.
    /// </summary>
    [Handler] public void GetBtnClick() => PopMail.instance!.GetItem(PopMail.instance.UItoIndex(uiindex));

    protected override void Tick()
    {
        // NeedsTip is asked first, so that bActive is kept up to date even when there is no item
        // to show.
        if (ToolTip.NeedsTip(ref bActive) && MailItemInfo != null) PopMail.instance!.ToolTip(MailItemInfo, ToolTip.TipPlace, bActive);
    }
}
