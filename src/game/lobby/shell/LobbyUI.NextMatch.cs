namespace Game;

// The player has asked for the next match on the last one's result.
public sealed partial class LobbyUI
{
    const float NewsSeconds = 3, CalmSeconds = .4f;

    // The news goes by itself, unless he points at it. When all has been said, the search begins as if he had pressed "Start"; what asks
    // him something or leads to the shop waits for his answer, and whoever turns to another page stays there.
    Steps GoOnToNextMatch()
    {
        float calmSince = Clock.RealNow, newsSince = Clock.RealNow;
        string told = "";
        while (Clock.RealNow - calmSince < CalmSeconds)
        {
            yield return Wait.Frame;
            if (GetCurrentPage() != ELobbyPage.MultiPVP) yield break;
            if (HasNews || PopUps.PopupCount > 0 || LoadingUI.IsShow()) calmSince = Clock.RealNow;
            var box = Boxes.News;
            string news = PopUps.IsShow(EPopUpMenu.POP_RankUP) ? nameof(EPopUpMenu.POP_RankUP) : box != null ? box.Headline : "";
            bool isHeld = box != null && (box.LeadsToShop || box.IsPointedAt);
            if (news != told || isHeld) (told, newsSince) = (news, Clock.RealNow);
            else if (news != "" && Clock.RealNow - newsSince > NewsSeconds) PutNewsAway();
        }
        ((MultiPvP)currentLobbyPage!).OnGameStart();
    }

    static void PutNewsAway()
    {
        if (PopUps.FindPopup(EPopUpMenu.POP_RankUP) is var rank && rank != null) rank.ClosePopUp();
        else if (Boxes.News is var box && box != null) box.OnClickButton_R();
    }
}
