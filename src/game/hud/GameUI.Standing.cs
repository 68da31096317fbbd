namespace Game;

// Who is winning, while that can still change, and who has won.
public sealed partial class GameUI
{
    const int VictoryText = 9126, LostText = 28414, DrawText = 28415, PlaceText = 28499;
    const int WinningText = 28731, AmongWinnersText = 28735, LosingText = 28732, EvenText = 28733;       // with the seconds that are left
    const float TellSeconds = 1.2f;         // until the next one tells it anew

    [Stored] public Label uiOutcome;        // below the banner of a finish shot

    [Stored] public KillerCard uiLastShot;

    int standingNews, secondsLeft;
    (Player Killer, Player Victim)? lastShot;       // none if somebody has felled himself
    Player? unpaid;                                 // who has felled me, until I fell somebody

    // Whom my last kill has paid back.
    public Player? PaidBackLast { get; private set; }

    void NoteRevenge(Player killer, Player victim)
    {
        if (victim == Registry.MyPlayer) unpaid = killer;
        if (killer == Registry.MyPlayer) (PaidBackLast, unpaid) = (victim == unpaid ? victim : null, null);
    }

    // By kills, which the player sees beside his own: fewer deaths settle a tie only in the end.
    static int KillsAhead
    {
        get
        {
            int most = 0;
            foreach (var other in Registry.BattleRoom.Players)
                if (other != Registry.MyPlayer && other.GameCharacter is CharacterHuman he && he != null) most = Math.Max(most, he.kill);
            return Registry.MyCharacter is CharacterHuman me ? me.kill - most : 0;
        }
    }

    public void TellStanding(int seconds)
    {
        if (Util.GetGameMode<VersusMode>() is not VersusMode mode || mode.GameResult != eResult.None || !IsFighting && !ShowsKiller) return;
        secondsLeft = seconds;
        if (seconds == 0) uiNews.SetVisible(false);
        else if (seconds is UIWnd_Timer.LastSeconds or UIWnd_Timer.Hurry) standingNews = uiNews.Call(Standing(mode), CallSeconds, StandingColor(mode));
        else if (HasNews && uiNews.IsCall) RenewStanding();         // while it is read it goes on with the clock
        else if (seconds < UIWnd_Timer.Hurry)
        {
            uiNews.ShowMessage(Standing(mode), TellSeconds, float.MaxValue);
            standingNews = uiNews.Number;
        }
    }

    // What is read agrees with the score beside it.
    void RenewStanding()
    {
        if (!HasNews || uiNews.Number != standingNews || Util.GetGameMode<VersusMode>() is not VersusMode mode) return;
        uiNews.message.Text = Standing(mode);
        if (uiNews.IsCall) uiNews.message.Color = StandingColor(mode);
    }

    string Standing(VersusMode mode) => Text(mode.Standing switch
    {
        eResult.Win when Util.IsIndividualPlay() && KillsAhead <= 0 => KillsAhead == 0 ? EvenText : AmongWinnersText,
        eResult.Win => WinningText,
        eResult.Lose => LosingText,
        _ => EvenText,
    }, secondsLeft);

    static Color StandingColor(VersusMode mode) => mode.Standing == eResult.Lose ? Theme.Ember : Theme.Signal;

    // The result of the match is known by now.
    void ShowOutcome()
    {
        uiOutcome.Text = "";
        bool isLost = false;
        if (Util.GetGameMode<VersusMode>() is not VersusMode || Registry.MyPlayer is not { } me || Data.InGameRewardData is not { } end) return;
        if (Util.IsTeamPlay() && GameInfo.Current is GameInfo match)
        {
            var result = Util.GetGameResult_Team(end.winTeamID, end.isWin);
            isLost = result == eResult.Lose;
            int word = result switch { eResult.Win => VictoryText, eResult.Lose => LostText, _ => DrawText };
            uiOutcome.Text = $"{Text(word)}  {match.teamInfos[me.TeamID].TeamScore} : {match.teamInfos[1 - me.TeamID].TeamScore}";
        }
        else
        {
            Util.UpdateScore_Individual();
            isLost = Util.GetGameResult_FFA(me) == eResult.Lose;
            uiOutcome.Text = Text(PlaceText, me.GameResultRanking);
        }
        var finish = objFinish.Get<Label>()!;
        if (isLost) (finish.Color, finish.Foot) = (Theme.Mist, Theme.Fog);      // gold is for a victory
    }

    public void TellDecider(Player victor)
    {
        const int MineText = 29040, HisText = 29041;
        uiLastShot.Show(victor, victor == Registry.MyPlayer ? Text(MineText) : Text(HisText, victor.ShownName));
    }

    // Whom the last picture shows, and who felled him.
    public void TellLastShot()
    {
        const int LastShotText = 28851, MyShotText = 28877, FelledMeText = 28878;      // a newcomer does not know his own name yet
        if (lastShot is not var (killer, victim)) return;
        string by = killer.ShownName, fallen = victim.ShownName;
        uiLastShot.Show(killer, killer == Registry.MyPlayer ? Text(MyShotText, fallen)
            : victim == Registry.MyPlayer ? Text(FelledMeText, by) : Text(LastShotText, by, fallen));
    }
}
