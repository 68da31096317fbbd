using static Game.eProtocol;

namespace Game;

// The player's mailbox, and what he takes out of it.
public sealed partial class WebProtocols
{
    int mailReadings;

    // Until the answer is there, the mailbox looks empty.
    public bool IsReadingMail => mailReadings > 0;

    // An unread mailbox is an empty one: this always reports success.
    public Steps ReadMailList(long usn, bool view_f, OnProtocolComplete onComplete)
    {
        Me.MailDatas.Clear();
        mailReadings++;
        try
        {
            yield return Wait.For(Silent(new(PROTOCOL_READ_MAIL_LIST) { usn, false }, Ignore, TakeMails));
        }
        finally
        {
            mailReadings--;
        }
        yield return Wait.For(ReadMailCount(usn, onComplete));
    }

    void TakeMails(WebProcessor.JSResult reply)
    {
        var mails = new List<MailInfo>();
        Each<MailInfo>(reply, mails.Add);
        mails.Sort((a, b) => b.regdate.CompareTo(a.regdate));
        Me.MailDatas.Clear();       // an earlier reading may have been answered meanwhile
        foreach (var mail in mails) Me.MailDatas[mail.seq] = mail;
    }

    // Counts the things in the mailbox, not the mails, and marks it in the lobby.
    public Steps ReadMailCount(long usn, OnProtocolComplete onComplete)
    {
        int count = 0;
        foreach (var mail in Me.MailDatas.Values)
            if (GameFactory.Find<ovItemInfo>(mail.give_itemid) != null) count += mail.give_count;
        Me.mailcount = count;
        ShowMailCount(count);
        onComplete(true);
        yield break;
    }

    static partial void ShowMailCount(int count);

    // The first account is the one that gets the mail.
    public Steps SendMail(long usn, long send_usn, string nick, string title, string message,
        int giveitemindex, bool gm_f, int give_count, OnProtocolComplete onComplete) =>
        Ask(new(PROTOCOL_SEND_MAIL)
        {
            usn, send_usn, ParamList.Typed(nick), ParamList.Typed(title), ParamList.Typed(message), giveitemindex, gm_f, give_count,
        }, answer =>
        {
            if (answer.WasAsked) Log.Write("Success_Send_Mail");
            onComplete(answer.Ok);
        }, keepsCode: false, label: "");

    public Steps GetMailResult(long usn, long mail_box_seq, OnProtocolComplete onComplete) =>
        Silent(new(PROTOCOL_GET_MAIL_RESULT) { usn, mail_box_seq }, onComplete, TakeItem);

    public Steps PullOutMaterialMail(long usn, int area_cd, OnProtocolComplete onComplete) =>
        Call(new(PROTOCOL_MAIL_PULLOUT_MATERIAL) { usn, area_cd }, onComplete);

    public Steps PullOutGachaMail(long usn, int area_cd, int itemindex, int multi_count, long mail_box_seq,
        OnProtocolComplete onComplete) =>
        Call(new(PROTOCOL_MAIL_PULLOUT_GACHA) { usn, area_cd, itemindex, multi_count, mail_box_seq }, onComplete, TakeMailed);

    public Steps MailGetItemSelect(long usn, long mail_box_seq, int give_itemid, int effect, OnProtocolComplete onComplete) =>
        Call(new(PROTOCOL_MAIL_ITEM_SELECT) { usn, mail_box_seq, give_itemid, effect }, onComplete, failed: "_MailGetItemSelect");

    public Steps MailGetCartridgeItem(long usn, long mail_box_seq, int itemid, OnProtocolComplete onComplete) =>
        Call(new(PROTOCOL_MAIL_GET_CARTRIDGES) { usn, mail_box_seq, itemid }, onComplete, TakeMailed);

    void TakeMailed(WebProcessor.JSResult reply)
    {
        Log.Write($"{reply.GetIndexLength()}");
        TakeItems(reply);
    }
}
