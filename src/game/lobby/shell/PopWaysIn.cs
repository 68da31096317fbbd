namespace Game;

// Depot 7 in the lobby: asks whether the player wants the act or the range.
public sealed class PopWaysIn : PopUpPage
{
    [Stored] public Label uiGoOn;   // below the act's name

    public override void EnterPopUp()
    {
        if (RangeGate.GoOnText != 0) (uiGoOn.iLanguageTableIndex, uiGoOn.Text) = (0, Text(RangeGate.GoOnText));
    }

    protected override void Tick()
    {
        if (Input.Down(Key.Digit1)) OnClick_Act();
        else if (Input.Down(Key.Digit2)) OnClick_Range();
    }

    [Handler] public void OnClick_Act() => Go(RangeGate.Way.Act);
    [Handler] public void OnClick_Range() => Go(RangeGate.Way.Range);

    void Go(RangeGate.Way way)
    {
        ClosePopUp();
        RangeGate.Chosen = way;
        if (Lobby.currentLobbyPage is MultiMode modes) modes.TrainingGameStart();
        else Lobby.StartTraining();
    }
}
