/*
 * Asks the server for one mail, the one at sendcategoryindex, and reports the outcome as a code.
 * _ProcessDispatch chooses a request by the item's prefix and the open tab, waits for it, and then
 * drops the mail from its tab or notes the failure. On success the requests fill rewardList, which
 * the reward window shows later, and most also fill updateList, which ReadAnew sends on. Begin
 * must have emptied these lists, and sendcategoryindex must be set, before _ProcessDispatch runs.
 */
namespace Game;

// How the server is asked for the chosen mail: each kind of attachment has a call of its own.
public sealed partial class PopMail
{
    const int FriendPoints = 5851, MostFriendPoints = 10000, PointsOfMedal = 20;
    const int FirstStage = 101, ReviewStage = 108;

    public bool isReview;       // the player is asked for his opinion when he leaves
    int t_friendpoint;          // taken, but not yet in the player's record

    Steps _ProcessDispatch(Action<int> onComplete)
    {
        var data = DataAt(sendcategoryindex);
        var item = data.Item;
        // Ends without calling onComplete, so the caller keeps the result it had before.
        if (data.Mail is not { } mail || item == null) yield break;
        // Points taken in the same run are not in Me.friend_point yet. With 9960 there and 20 in
        // t_friendpoint, a mail of 20 reaches 10000 and passes; the next would reach 10020 and is
        // refused before a request is sent.
        if (item.iFactoryIndex == FriendPoints && mail.give_count + Me.friend_point + t_friendpoint > MostFriendPoints)
        {
            onComplete(TooManyPoints);
            yield break;
        }
        bool isBox = nowType == EMailType.Gacha, taken = false;
        void Done(bool ok) => taken = ok;
        yield return Wait.For(Prefix(item) switch
        {
            "FT" => _Dispatch_Package(mail, Done),
            _ when isBox => _Dispatch_Gacha(mail, item, Done),
            "CY" or "CZ" => _Dispatch_Character(mail, Done),
            _ => _Dispatch_Item(mail, item, Done),
        });
        // The index is looked up only now, because the list may have changed during the wait. If
        // the mail is gone, IndexOf gives -1, which RemoveData ignores.
        if (taken) now?.RemoveData(now.datas.IndexOf(data));
        else if (!isBox) failList.Add(mail.seq);
        sendcategoryindex = -1;
        onComplete(taken ? Taken : Failed);
    }

    Steps _Dispatch_Package(MailInfo mail, Action<bool> onComplete) => Data.GetPostPackage(mail.seq, ok =>
    {
        // Reads by index until null comes back; ok in the condition keeps a failed request from
        // reading at all.
        for (int i = 0; ok && Data.GetPackageItemInfo(i) is { } thing; i++) Collect(thing.itemCode, thing.use_cnt, thing.isn);
        rewardOpenValue = ManyRewards;
        onComplete(ok);
    });

    Steps _Dispatch_Gacha(MailInfo mail, ovItemInfo box, Action<bool> onComplete)
    {
        int id = box.iFactoryIndex;
        bool opened = false;
        CheckReview(id);
        Data.SetBuyItemId(id, 1);
        if (Prefix(box) == "RR") yield return Wait.For(Data.MailGetCartridgeItem(mail.seq, ok => opened = ok));
        else if (Prefix(box) == "FP") yield return Wait.For(Data.PullOutGachaMail(id, id, 1, mail.seq, ok => opened = ok));
        if (opened) InputGachaRewardData();
        onComplete(opened);
    }

    Steps _Dispatch_Character(MailInfo mail, Action<bool> onComplete) => Data.RequestMercenaryByPost(mail.seq, ok =>
    {
        // The count comes from the mail, not from the reply as with other items.
        if (ok && Data.GetGachaItemInfo(0) is { } soldier) rewardList.Add(new(soldier.itemCode, mail.give_count, soldier.isn));
        onComplete(ok);
    });

    Steps _Dispatch_Item(MailInfo mail, ovItemInfo item, Action<bool> onComplete) => Data.GetMailResult(mail.seq, ok =>
    {
        if (ok)
        {
            if (Data.GetGachaItemInfo(0) is { } thing) rewardList.Add(new(thing.itemCode, thing.use_cnt, thing.isn));
            // Notes the code of the mail's own item, while the reward shown comes from the reply.
            Data.InputUpdateList(ref updateList, item.itemcode);
            if (item.iFactoryIndex == FriendPoints) t_friendpoint += PointsOfMedal;
        }
        onComplete(ok);
    });

    public void InputGachaRewardData()
    {
        int count = 0;
        for (; Data.GetGachaItemInfo(count) is { } thing; count++) Collect(thing.itemCode, thing.use_cnt, thing.isn);
        // After the loop count is the number of things: one gives FewRewards, three give
        // ManyRewards.
        rewardOpenValue = count > 1 ? ManyRewards : FewRewards;
    }

    void Collect(string code, int count, long isn)
    {
        rewardList.Add(new(code, count, isn));
        // Passed by ref, so updateList cannot be readonly like the other lists.
        Data.InputUpdateList(ref updateList, code);
    }

    // The moment to ask, once: the player opens the box that he got for the end of the first chapter.
    public void CheckReview(int itemid)
    {
        int stage = Me.CurrentStageID < 2 ? FirstStage : Me.CurrentStageID;
        var chapter = GameFactory.Find<ovChapterInfo>(1);
        var quest = GameFactory.First<ovQuestEvent>(row =>
            row.iEventNum == 1 && row.eCondition == ENewCondition.Act_Clear && row.iClearValue.Contains(ReviewStage));
        isReview = chapter != null && stage >= chapter.iActEndIndex && Me.popup_count < 1
            && quest != null && Util.GetFactoryIndexFromItemCode(quest.strRewardItemCode) == itemid;
    }
}
