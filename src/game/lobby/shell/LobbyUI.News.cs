namespace Game;

// What there is to tell a player who stays in the lobby, one window at a time: his promotion, what has opened, and at last what wants something of
// him. A weapon or a soldier that is free has a button on the first page: whoever presses another one wants that.
public sealed partial class LobbyUI
{
    bool mayHaveNews;
    readonly Queue<Action> offers = [];

    // Whoever may have brought some, or time for it, says so. It is told as soon as he has time for it.
    public void TellNews() => mayHaveNews = true;

    // Opens a window, or several, when all news has been told: it would lie under that.
    public void OfferAfterNews(Action open)
    {
        offers.Enqueue(open);
        TellNews();
    }

    // Not on his way to the next match, nor in the shop for a gun that he has just heard of. His mail may hold the free weapon.
    bool HasTimeForNews => _isInitLobby && !IsGoingOn && !IsAtNewGun && !IsBusy && !Protocols.IsReadingMail;

    bool IsBusy => IsLaunching || Boxes.IsShown || PopUps.IsAnyShown;

    void GoOnWithNews()
    {
        if (mayHaveNews && HasTimeForNews) mayHaveNews = TellPromotion() || TellWhatHasOpened() || MakeOffer();
    }

    bool TellPromotion()
    {
        UIUtil.ShowRankUpUI();
        return PopUps.IsShow(EPopUpMenu.POP_RankUP);
    }

    static bool TellWhatHasOpened() => UnlockPop_Control.Instance.UnLockPopUp();

    bool MakeOffer()
    {
        if (!offers.TryDequeue(out var open)) return false;
        open();
        return true;
    }
}
