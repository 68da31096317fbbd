namespace Game;

// The player has asked for the next match on the last one's result: that leads straight to the search. What the last match has brought
// him is told when he stays in the lobby, be it after the next one.
public sealed partial class LobbyUI
{
    const float CalmSeconds = .4f;

    public bool IsGoingOn { get; private set; }

    // As if he had pressed "Start". Whoever turns to another page stays there.
    Steps GoOnToNextMatch(bool hasRisen)
    {
        yield return Wait.For(UntilNothingIsOpen());
        if (GetCurrentPage() == ELobbyPage.MultiPVP)
        {
            ((MultiPvP)currentLobbyPage!).OnGameStart();
            yield return Wait.For(UntilNothingIsOpen());
        }
        IsGoingOn = false;
        if (!hasRisen) SettingLobbyPageAfterIngameAct(false);
        Run(TellNews());
    }

    // Neither the search nor a window or a loading picture. A match that is found ends the lobby, and this with it.
    Steps UntilNothingIsOpen()
    {
        float calmSince = Clock.RealNow;
        while (Clock.RealNow - calmSince < CalmSeconds)
        {
            yield return Wait.Frame;
            if (IsLaunching || Boxes.IsShown || PopUps.PopupCount > 0) calmSince = Clock.RealNow;
        }
    }
}
