namespace Game;

// What there is to tell a player who stays in the lobby, one window at a time: his promotion, a weapon that is free, what has opened, and
// at last what wants something of him.
public sealed partial class LobbyUI
{
    bool mayHaveNews, hasOfferedWeapon, hasOfferedSoldier;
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
        if (mayHaveNews && HasTimeForNews) mayHaveNews = TellPromotion() || OfferFreeWeapon() || OfferFreeSoldier() || TellWhatHasOpened() || MakeOffer();
    }

    static bool TellPromotion()
    {
        UIUtil.ShowRankUpUI();
        return PopUps.IsShow(EPopUpMenu.POP_RankUP);
    }

    // Once, before he pays for one or hears of one that he could pay for.
    bool OfferFreeWeapon()
    {
        bool mayPay = UnlockPop_Control.Instance.HasNews || currentLobbyPage is MainMarket { gateway: MainMarket.Weapons };
        if (!mayPay || hasOfferedWeapon || WeaponChoice == null || !LobbyPlayGuide.WasSeen(LobbyPlayGuide.TutorialType.MultiPvp)) return false;
        hasOfferedWeapon = true;
        ChooseWeapon();
        return true;
    }

    // The same for a soldier, but never over the page where he gets ready for his next match.
    bool OfferFreeSoldier()
    {
        bool mayPay = UnlockPop_Control.Instance.HasNews && GetCurrentPage() == ELobbyPage.MainLobby;
        if (!mayPay || hasOfferedSoldier || !IsSoldierInMail || !LobbyPlayGuide.WasSeen(LobbyPlayGuide.TutorialType.MultiPvp)) return false;
        hasOfferedSoldier = true;
        PopUps.PopUpClick(EPopUpMenu.POP_Mail);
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
