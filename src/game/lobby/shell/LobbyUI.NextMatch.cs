namespace Game;

// The player has asked for the next match on the last one's result: that leads straight to the search. What the last match has brought
// him is told when he stays in the lobby, be it after the next one.
public sealed partial class LobbyUI
{
    const float CalmSeconds = .4f, LongFrame = .05f;

    public bool IsGoingOn { get; private set; }

    // As if he had pressed "Start". Whoever turns to another page stays there.
    Steps GoOnToNextMatch()
    {
        yield return Wait.For(UntilNothingIsOpen());
        if (GetCurrentPage() == ELobbyPage.MultiPVP)
        {
            ((MultiPvP)currentLobbyPage!).OnGameStart();
            yield return Wait.For(UntilNothingIsOpen());
        }
        IsGoingOn = false;
    }

    // Neither the search nor a window or a loading picture. A match that is found ends the lobby, and this with it.
    Steps UntilNothingIsOpen()
    {
        float calm = 0;
        while (calm < CalmSeconds)
        {
            yield return Wait.Frame;
            calm = IsBusy ? 0 : calm + MathF.Min(Clock.RealDelta, LongFrame);      // one frame that took long is no rest
        }
    }
}
