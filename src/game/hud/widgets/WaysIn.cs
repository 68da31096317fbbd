namespace Game;

// Asks who comes to the training ground without having chosen in the lobby whether he wants the act or the range. The pointer is free meanwhile.
public sealed class WaysIn : Component
{
    const float LongestWait = 4;

    [Stored] public Label uiGoOn;   // below the act's name

    public static bool Asks => RangeGate.Current is RangeGate { Asks: true };

    protected override void Created()
    {
        Object.Active = Asks;
        if (RangeGate.GoOnText != 0) uiGoOn.iLanguageTableIndex = RangeGate.GoOnText;
    }

    protected override void Tick()
    {
        if (!Asks || !Core.Process.PlayRunning) return;
        if (Registry.MyCharacter is GameCharacter me) me.HoldInput(InputHold.Choice);
        if (Input.Down(Key.Digit1)) OnClick_Act();
        else if (Input.Down(Key.Digit2)) OnClick_Range();
    }

    [Handler]
    public void OnClick_Range()
    {
        if (!Asks) return;
        RangeGate.Current!.EnterRange();
        LetGo();
        Object.Active = false;
    }

    [Handler]
    public void OnClick_Act()
    {
        if (!Asks) return;
        RangeGate.Current!.EnterAct();
        LetGo();
        Run(StayUntilItBegins());
    }

    static void LetGo()
    {
        if (Registry.MyCharacter is GameCharacter me) me.HoldInput(InputHold.Choice, false);
    }

    // Or he would see the range for a moment.
    Steps StayUntilItBegins()
    {
        for (float waited = 0; waited < LongestWait && !IsFilmRunning; waited += Clock.Delta) yield return Wait.Frame;
        Object.Active = false;
    }

    static bool IsFilmRunning => CutSceneControl.instance != null && CutSceneControl.instance.IsCutscenePlaying();
}
