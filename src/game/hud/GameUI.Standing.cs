namespace Game;

// Who is winning, while that can still change, and who has won.
public sealed partial class GameUI
{
    const int VictoryText = 9126, LostText = 28414, DrawText = 28415, PlaceText = 28499;
    const int WinningText = 28731, AmongWinnersText = 28735, LosingText = 28732, EvenText = 28733;       // with the seconds that are left
    const float TellSeconds = 1.2f;         // until the next one tells it anew

    [Stored] public Label uiOutcome;        // below the banner of a finish shot

    [Stored] public KillerCard uiLastShot;

    int standingCall;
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
    static bool LeadsAlone => Registry.MyPlayer is { GameCharacter: CharacterHuman me } player
        && !Registry.BattleRoom.Players.Exists(other => other != player && other.GameCharacter is CharacterHuman he && he != null && he.kill >= me.kill);

    public void TellStanding(int seconds)
    {
        if (Util.GetGameMode<VersusMode>() is not VersusMode mode || mode.GameResult != eResult.None || !IsFighting && !ShowsKiller) return;
        if (seconds == 0)
        {
            uiNews.SetVisible(false);
            return;
        }
        int text = mode.Standing switch
        {
            eResult.Win when Util.IsIndividualPlay() && !LeadsAlone => AmongWinnersText,
            eResult.Win => WinningText,
            eResult.Lose => LosingText,
            _ => EvenText,
        };
        bool isFirst = seconds is UIWnd_Timer.LastSeconds or UIWnd_Timer.Hurry;
        string words = Text(text, seconds);
        if (isFirst) standingCall = uiNews.Call(words, CallSeconds, mode.Standing == eResult.Lose ? Theme.Ember : Theme.Signal);
        else if (HasNews && uiNews.IsCall)
        {
            if (uiNews.Number == standingCall) uiNews.message.Text = words;       // while it is read it goes on with the clock
        }
        else if (seconds < UIWnd_Timer.Hurry) uiNews.ShowMessage(words, TellSeconds, float.MaxValue);
    }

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
