/*
 * Wraps the mailbox requests of the protocol as steps that answer through onComplete. Plain
 * requests go through Ask, while taking a gacha or a chosen weapon runs several steps in turn and
 * reads the mails again at the end. MailGetCartridgeItem and MailGetItemSelect look the mail up in
 * Me.MailDatas, so the mailbox must have been read before them.
 */
namespace Game;

// The mailbox, and what the player takes out of it.
public sealed partial class QZManager
{
    public Steps ReadMail(bool view_f, OnWebNetworkComplete onComplete) => Ask(Mails, onComplete);
    public Steps ReadMailCount(OnWebNetworkComplete onComplete) => Ask(_protocol.ReadMailCount, onComplete);

    // Here the account named is the one that gets the mail.
    public Steps SendMail(long send_usn, string nick, string title, string message,
        int giveitemindex, bool gm_f, int give_count, OnWebNetworkComplete onComplete) =>
        Ask(done => _protocol.SendMail(send_usn, Me.USN, nick, title, message, giveitemindex, gm_f, give_count, done), onComplete);

    public Steps GetMailResult(long mail_box_seq, OnWebNetworkComplete onComplete) =>
        Ask(done => _protocol.GetMailResult(Me.USN, mail_box_seq, done), onComplete);

    public Steps PullOutMaterialMail(int area_cd, OnWebNetworkComplete onComplete) =>
        Trade("_PullOutMaterialMail", done => _protocol.PullOutMaterialMail(Me.USN, area_cd, done), onComplete);

    public Steps PullOutGachaMail(int area_cd, int itemindex, int multi_count, long main_box_seq, OnWebNetworkComplete onComplete) =>
        InTurn(onComplete,
        [
            Logged("_PullOutGachaMail() Error.",
                done => _protocol.PullOutGachaMail(Me.USN, area_cd, itemindex, multi_count, main_box_seq, done)),
            Logged("_PullOutGachaMail", "_PullOutGachaMail", Mails),
        ]);

    // The grade of a cartridge that the player has already is known better than the reply tells it.
    public Steps MailGetCartridgeItem(long mail_box_seq, OnWebNetworkComplete onComplete)
    {
        // The request needs the item number out of the mail, so an unknown mail is refused without
        // asking the server.
        if (!Me.MailDatas.TryGetValue(mail_box_seq, out var mail)) return Refuse(onComplete);
        return Ask(done => _protocol.MailGetCartridgeItem(Me.USN, mail_box_seq, mail.give_itemid, ok =>
        {
            // The items are numbered from 0 and the first null ends the loop: with two items it
            // stops at i = 2. After a failed request the loop does not start. The grades are
            // copied before done is called, so whoever waits for it sees them corrected.
            for (int i = 0; ok && GetGachaItemInfo(i) is { } item; i++)
                if (Me.CartridgeInvenData.FindIndex(cartridge => cartridge.isn == item.isn) is var at and >= 0)
                    item.cgrade = Me.CartridgeInvenData[at].cgrade;
            done(ok);
        }), onComplete, "MailGetCartridgeItem() Error.");
    }

    // The mail holds a box of weapons, and the player has chosen one.
    public Steps MailGetItemSelect(long mail_box_seq, int itemid, OnWebNetworkComplete onComplete)
    {
        // The box stays null if the mail is unknown or its item is no ovItemInfo, and both cases
        // are refused. The box gives the usetime that is sent, while itemid names the weapon
        // chosen from it.
        var box = Me.MailDatas.TryGetValue(mail_box_seq, out var mail) ? GameFactory.Find<ovItemInfo>(mail.give_itemid) : null;
        return box == null ? Refuse(onComplete)
            : InTurn(Taken,
            [
                done => _protocol.MailGetItemSelect(Me.USN, mail_box_seq, itemid, box.usetime, done),
                NewWeapon,
                Anyway(Logged("_MailGetItemSelect", "GetInvenInfo", Items)),
                Logged("_MailGetItemSelect", "GetWeaponInfo", Weapons),
                Mails,
            ]);

        // Runs after the whole list of steps. The mails are shown before the caller hears of the
        // success, and not at all after a failure.
        void Taken(bool ok)
        {
            if (ok) ShowMails();
            onComplete(ok);
        }
    }

    static partial void ShowMails();

    static Step NewWeapon => Count(new Quest_CountData(ENewCondition.WeaponCollect, 1, eMissionLayer.ALL));
}
