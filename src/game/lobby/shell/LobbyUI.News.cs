namespace Game;

// What there is to tell a player who stays in the lobby, one window at a time: his promotion, a weapon that is free, what has opened, and
// at last what wants something of him.
public sealed partial class LobbyUI
{
    bool mayHaveNews, hasOfferedWeapon, hasToldPromotion;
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
        if (mayHaveNews && HasTimeForNews) mayHaveNews = TellPromotion() || OfferFreeWeapon() || TellWhatHasOpened() || MakeOffer();
    }

    bool TellPromotion()
    {
        UIUtil.ShowRankUpUI();
        bool isTold = PopUps.IsShow(EPopUpMenu.POP_RankUP);
        hasToldPromotion |= isTold;
        return isTold;
    }

    // Once, before he pays for one; and where he gets ready for a match, unless another window has just held him up there.
    // On the first page a button leads to it, as to a free soldier: whoever presses another one wants that.
    bool OfferFreeWeapon()
    {
        bool isDue = currentLobbyPage is MainMarket { gateway: MainMarket.Weapons }
            || GetCurrentPage() == ELobbyPage.MultiPVP && UnlockPop_Control.Instance.HasNews && !hasToldPromotion;
        if (!isDue || hasOfferedWeapon || WeaponChoice == null || !KnowsMatches) return false;
        hasOfferedWeapon = true;
        ChooseWeapon();
        return true;
    }

    static bool TellWhatHasOpened() => UnlockPop_Control.Instance.UnLockPopUp();

    bool MakeOffer()
    {
        if (!offers.TryDequeue(out var open)) return false;
        open();
        return true;
    }
}
