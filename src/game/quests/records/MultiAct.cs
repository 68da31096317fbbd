namespace Game;

// The page of the acts that are played together. It has nothing of its own.
public sealed class MultiAct : LobbyPage
{
    protected override void Created() => pageOpen = true;
}
