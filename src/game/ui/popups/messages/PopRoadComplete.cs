namespace Game;

// The player has gone the soldier's road to its end. However it is closed, what the lobby has to tell goes on.
public sealed class PopRoadComplete : PopUpPage
{
    public override void ClosePopUp()
    {
        CloseItself();
        CallAction();
    }
}
