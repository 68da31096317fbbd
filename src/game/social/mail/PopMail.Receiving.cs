/*
 * Runs the taking of mails from the player's tap to the reward window. GetItem and AllGetLists set
 * isdispatch, which turns further taps away until ShowOutcome clears it. An errand then runs
 * _GetItem or _AllGetLists: both call Begin to reset the shared lists and codes, go through
 * _ProcessDispatch for a mail, and fetch the player's data anew with ReadAnew. ShowOutcome comes
 * last and redraws the mailbox, opens the rewards and shows a message for the result code.
 */
namespace Game;

// Taking one mail, or all of a page, and showing what has come.
public sealed partial class PopMail
{
    public readonly record struct _RewardItem(string itemCode, int itemCount, long isn = 0);

    const int Taken = 1, Failed = -1, SomeFailed = -2, TooManyPoints = -10;
    const int FewRewards = 110, ManyRewards = 210;      // forms of the reward window
    const int BuffQuestion = 8;

    public bool isdispatch;
    int sendcategoryindex = -1;
    int result, rewardOpenValue;
    readonly List<long> failList = [];
    readonly List<_RewardItem> rewardList = [];
    List<int> updateList = [];
    readonly Errand errand = new();

    public void GetItem(int index)
    {
        var data = DataAt(index);
        var item = data.Item;
        if (isdispatch || item == null) return;
        // Such an item is chosen in a window of its own, so isdispatch stays false here.
        if (PopWeaponSelect.IsFor(item))
        {
            PopWeaponSelect.Open(item.itemcode, data.dataseq);
            return;
        }
        (sendcategoryindex, isdispatch) = (index, true);
        if (!Util.IsBuffItem(item.itemcode))
        {
            StartGetItem();
            return;
        }
        // StartGetItem goes along as the callback of the question, which is why the index was
        // stored before.
        PopUps.PopUpClick(EPopUpMenu.POP_MessageStep, StartGetItem, BuffQuestion);
        PopMessageStep.About(Topic.Of(item));
    }

    // What starts to run out, or has to be opened, is taken one by one.
    public bool PossibleAllGetItem(int index) =>
        DataAt(index).Item is var item && item != null
            && Prefix(item) is not ("FP" or "FT" or "RR" or "FN" or "FZ") && !Util.IsExpiryItem(item);

    [Handler]
    public void AllGetLists()
    {
        if (isdispatch || MailsOnPage == 0 || nowType == EMailType.Gacha) return;
        isdispatch = true;
        StartAllGetLists();
    }

    public void StartGetItem() => errand.Start(_ => _GetItem(), _ => ShowOutcome());

    public void StartAllGetLists()
    {
        if (nowType != EMailType.Gacha) errand.Start(_ => _AllGetLists(), _ => ShowOutcome());
    }

    /// <summary>
    /// result starts as Failed, so a dispatch that ends without a report counts as failed. The
    /// window form is only a first value; a package or a box may replace it.
    /// </summary>
    void Begin(int window)
    {
        (t_friendpoint, result, rewardOpenValue) = (0, Failed, window);
        updateList.Clear();
        failList.Clear();
        rewardList.Clear();
    }

    Steps _GetItem()
    {
        Begin(FewRewards);
        yield return Wait.For(_ProcessDispatch(code => result = code));
        yield return Wait.For(ReadAnew(single: true));
    }

    // A mail that is taken makes room for the next one; one that fails stays in its place and is tried again.
    Steps _AllGetLists()
    {
        Begin(ManyRewards);
        // The number of passes is fixed at the start, so mails that slide in from the next page
        // are not taken. With A, a package and B: A is taken, the package moves to place 0 and is
        // skipped, and B is taken at place 1.
        int place = UItoIndex(0), mails = MailsOnPage, skipped = 0;
        for (int pass = 0; pass < mails; pass++)
        {
            if (!PossibleAllGetItem(place))
            {
                (skipped, place) = (skipped + 1, place + 1);
                continue;
            }
            sendcategoryindex = place;
            yield return Wait.For(_ProcessDispatch(code => result = code));
            // Trying this mail again would be refused again, so the loop steps past it.
            if (result == TooManyPoints) place++;
        }
        // Replaces the code of the last mail, so that a later success does not hide a failure.
        // failList counts tries: a mail that fails three times is in it three times.
        if (failList.Count > 0) result = failList.Count == now?.countitem - place ? Failed : SomeFailed;
        // Holds for a page without mails too, since both counts are then 0.
        if (skipped == mails) result = Taken;       // nothing was asked, so nothing has failed
        else yield return Wait.For(ReadAnew(single: false));
    }

    Steps ReadAnew(bool single)
    {
        yield return Wait.For(Data.UpdateList(updateList));
        if (single) Lobby.SaveUserLevel_LocalSave();
        else Lobby.UpdateUserInfo();
        yield return Wait.For(Data.GetUserInfo(static _ => { }));
        Lobby.UpdateUserInfo();
        var totals = new Dictionary<string, int>();
        // Adds up equal codes, so 2 and 3 of one item are passed on as 5.
        foreach (var reward in rewardList) totals[reward.itemCode] = totals.GetValueOrDefault(reward.itemCode) + reward.itemCount;
        yield return Wait.For(Protocols.Check_WeaponCount(WeaponCountType.Mail, totals));
        // After a failure the whole list is read again; otherwise the mails taken are already out
        // of the table, and the count is enough.
        yield return Wait.For(failList.Count == 0 ? Data.ReadMailCount(static _ => { }) : Data.ReadMail(view_f, static _ => { }));
    }

    void ShowOutcome()
    {
        isdispatch = false;
        Lobby.MatchingUserInfo();
        Lobby.UpdatePage();
        // Only the drawing of the mailbox depends on this check; the rewards and the message are
        // shown either way. Redraw has to come first, because it rebuilds the list that countitem
        // counts.
        if (this != null)
        {
            Redraw();
            if (now is { countitem: 0 }) EnterNextWithMails();
        }
        if (rewardList.Count > 0) ShowRewards();
        ProcessError(result);
    }

    // What lies in another tab would be overlooked.
    void EnterNextWithMails()
    {
        // The first tab in the order of categorys wins; if all are empty, the player stays where
        // he is.
        if (Array.Find(categorys, static category => category.countitem > 0) is { } next) EnterCategory(next.mail_type);
    }

    void ShowRewards()
    {
        PopUps.PopUpClick(EPopUpMenu.POP_SingleGetWnd, rewardOpenValue);
        if (PopUps.FindPopup(EPopUpMenu.POP_SingleGetWnd) is not Pop_SingleGetWnd window) return;
        foreach (var reward in rewardList) window.AddItem(reward.itemCode, reward.itemCount, reward.isn);
        window.ShowButton(0);
        window.OpenUI();
    }

    public static void ProcessError(int code)
    {
        // Taken, like any code not named here, gives 0 and so no message.
        int text = code switch { TooManyPoints => 7056, SomeFailed => 135, Failed => 134, _ => 0 };
        if (text != 0) Refuse(text);
    }
}
