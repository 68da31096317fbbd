namespace Game;

// Who has won a round, and by what.
public sealed class UIWnd_DemModeRoundResult : UIWndBase
{
    const float ShowTime = 4;
    const int WonText = 9174, LostText = 9175, UnguardedText = 9188;
    const int DefuserText = 29018, MeDefusingText = 29019, PlanterText = 29020, MePlantingText = 29021;

    [Stored] public Label win_lose, message;
    [Stored] public Label uiDecidedBy;  // the bomb's planter or defuser
    [Stored] public Label uiFeat;       // of whoever was left alone, and has won it, or the most kills if they are mine

    float updateTime;

    public void ShowRoundResult(bool bShow, bool bWin, DemolitionMode.eRoundResult result)
    {
        SetVisible(bShow);
        if (!bShow) return;
        updateTime = 0;
        win_lose.Text = Text(bWin ? WonText : LostText);
        message.Text = result switch
        {
            DemolitionMode.eRoundResult.AllDeath => Text(bWin ? 9178 : LeavesBomb ? UnguardedText : 9179),
            DemolitionMode.eRoundResult.BombExplosion => Text(9180),
            DemolitionMode.eRoundResult.BombDefused => Text(9182),
            DemolitionMode.eRoundResult.TimeOver => Text(bWin ? 9183 : 9184),
            _ => "",
        };
        uiFeat.Object.Parent!.Active = uiDecidedBy.Object.Parent!.Active = false;
    }

    public void ShowWhoDecided(DemolitionMode.RoundEnd round)
    {
        if (round.By is not { } player) return;
        bool defused = round.How == DemolitionMode.eRoundResult.BombDefused;
        uiDecidedBy.Text = player == Registry.MyPlayer ? Text(defused ? MeDefusingText : MePlantingText)
            : Text(defused ? DefuserText : PlanterText, player.ShownName);
        uiDecidedBy.Object.Parent!.Active = true;
    }

    public void ShowFeat(string words)
    {
        uiFeat.Text = words;
        uiFeat.Object.Parent!.Active = true;
    }

    // Else the attackers wonder why the round is lost while their bomb ticks.
    static bool LeavesBomb =>
        Util.IsOffenceTeam() && Util.GetGameMode<DemolitionMode>() is var mode && mode != null && mode.IsAlreadyBombInstalled();

    protected override void Tick()
    {
        if ((updateTime += Clock.Delta) < ShowTime) return;
        updateTime = 0;
        SetVisible(false);
    }
}
