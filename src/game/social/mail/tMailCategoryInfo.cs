namespace Game;

// One tab of the mailbox with its mails, in the order in which they are shown.
[Stored]
public sealed class tMailCategoryInfo
{
    const int MostShown = 99;

    [Stored] public PopMail.EMailType mail_type = PopMail.EMailType.None;
    [Stored] public Sprite s_newmark;
    [Stored] public Toggle bt_toggle;
    [Stored] public Label l_count;

    public readonly List<Maildata> datas = [];

    public int countitem => datas.Count;
    public int max_page_num => (countitem + PopMail._createcount - 1) / PopMail._createcount;
    public bool isnewdata => datas.Exists(data => data.Mail is { view_f: false });

    public void AddData(long seq) => datas.Add(new(seq));
    public void ClearCategory() => datas.Clear();

    public void RemoveData(int index)
    {
        if ((uint)index >= (uint)countitem) return;
        Me.MailDatas.Remove(datas[index].dataseq);
        datas.RemoveAt(index);
    }

    public void Refrush()
    {
        s_newmark.Object.Active = isnewdata;
        l_count.Text = Math.Min(countitem, MostShown).ToString();
        l_count.Object.Active = countitem > 0;
    }
}

// Names a mail, which may have left the player's table meanwhile.
public readonly record struct Maildata(long dataseq)
{
    public MailInfo? Mail => Me.MailDatas.GetValueOrDefault(dataseq);
    public ovItemInfo? Item => Mail is { } mail ? GameFactory.Find<ovItemInfo>(mail.give_itemid) : null;
}
