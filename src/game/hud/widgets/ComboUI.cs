namespace Game;

// The kills in a row, and the time that is left for the next. Those of whoever fights for me count too; then it is the team's.
// A single kill makes none yet.
public sealed class ComboUI : Component
{
    const int MineText = 28409, TeamText = 28505;

    [Stored] public Sprite uiTimeGage;
    [Stored] public Label uiWord;
    [Stored] public Sprite[] uiComboCount = [];
    [Stored] public float fActiveTime = 5;

    float fCheckTime;
    int iComboCnt;

    public int ComboCount => iComboCnt;
    public bool IsTeams { get; private set; }

    protected override void Created() => fCheckTime = fActiveTime;

    public void Activate()
    {
        fCheckTime = fActiveTime;
        QZManager.SetImageFont(uiComboCount, ++iComboCnt, EImageFontSize.Combo);
        ShowCount();
    }

    // After other praise, which has the same place and says the same.
    void ShowCount() => Object.Get<Panel>()!.Alpha = iComboCnt > 1 && !(GameUI.instance is var hud && hud != null && hud.HasPraiseInWords) ? 1 : 0;

    public bool IsSeen => Object.Active && Object.Get<Panel>()!.Alpha > 0;

    public void NameAfter(bool myKill)
    {
        IsTeams = !myKill || IsTeams && iComboCnt > 1;
        uiWord.Text = Text(IsTeams ? TeamText : MineText);
    }

    public void Deactive() => (iComboCnt, Object.Active) = (0, false);

    public static string CheckComboMsg(int combo) =>
        combo switch { 6 => "Good", 9 => "Nice", 11 => "Cool", 14 => "Great", >= 17 => "God", _ => "" };

    protected override void Tick()
    {
        if ((fCheckTime -= Clock.Delta) < 0) Deactive();
        else ShowCount();
        uiTimeGage.FillAmount = fCheckTime / fActiveTime;
    }
}
