namespace Game;

// The kills in a row, and the time that is left for the next.
public sealed class ComboUI : Component
{
    [Stored] public Sprite uiTimeGage;
    [Stored] public Sprite[] uiComboCount = [];
    [Stored] public float fActiveTime = 5;

    float fCheckTime;
    int iComboCnt;

    public int ComboCount => iComboCnt;

    protected override void Created() => fCheckTime = fActiveTime;

    public void Activate()
    {
        fCheckTime = fActiveTime;
        QZManager.SetImageFont(uiComboCount, ++iComboCnt, EImageFontSize.Combo);
    }

    public void Deactive() => (iComboCnt, Object.Active) = (0, false);

    public static string CheckComboMsg(int combo) =>
        combo switch { 6 => "Good", 9 => "Nice", 11 => "Cool", 14 => "Great", >= 17 => "God", _ => "" };

    protected override void Tick()
    {
        if ((fCheckTime -= Clock.Delta) < 0) Deactive();
        uiTimeGage.FillAmount = fCheckTime / fActiveTime;
    }
}
