namespace Game;

// Kills without a death between them. Mine are cheered below the list of kills, each step louder than the last: mates cheer too, and enemies call for my end.
// Others' are news, from the tenth on with a place on everybody's map, and who ends a run is told so.
public sealed partial class GameUI
{
    const int RunText = 28962, StoppedText = 28963, TheirRunText = 28964, LostRunText = 28965, StopHimText = 28966, LoneVictorCheer = 28984;
    const int RunStep = 5, GreatRun = 10;
    const float BoardSeconds = 1.6f, GreatBoardSeconds = 2.2f, BoardFades = .25f, RunNewsSeconds = 2.5f;

    // The steps of a run. What others say of it comes a moment later, from their enemies only when it is great.
    readonly record struct Cheer(int Words, string Cue, int Mate = 0, int Enemy = 0, bool IsGreat = false, bool IsGolden = false);

    static readonly Cheer[] cheers =
    [
        new(RunText, Cue.Run, Mate: 28970),
        new(28967, Cue.Combos[2], Mate: 28971, Enemy: 28973, IsGreat: true),
        new(28968, Cue.Combos[3], Mate: 28972, Enemy: 28974, IsGreat: true, IsGolden: true),        // and all above
    ];
    static readonly Cheer stopped = new(StoppedText, Cue.Revenge);

    [Stored] public SceneObject objGreatBoard, objGold;
    [Stored] public Label uiMsgBoardWords, uiGreatBoardWords;

    readonly Queue<(int Count, string Words, Cheer Look)> boards = [];
    SceneObject? shownBoard;
    float boardLeft;

    static int MyLastRun => MySoldier is CharacterHuman me ? me.LastKillRun : 0;
    static bool HasLostRun => MyLastRun >= RunStep;

    // The one to stop. Alone against all it is also whoever is called out as about to win.
    public static bool IsHunted(CharacterHuman soldier) => soldier.KillRun >= GreatRun || VersusMode.IsAboutToWin(soldier);

    void TellRun(Player killer, Player victim)
    {
        if (killer.GameCharacter is not CharacterHuman he || victim.GameCharacter is not CharacterHuman fallen) return;
        bool isCheered = he.KillRun > 0 && he.KillRun % RunStep == 0;
        if (killer != Registry.MyPlayer)
        {
            if (isCheered) TellTheirRun(killer, he.KillRun);
            return;
        }
        if (isCheered)
        {
            var cheer = cheers[Math.Min(he.KillRun / RunStep, cheers.Length) - 1];
            boards.Enqueue((he.KillRun, Text(cheer.Words), cheer));
            Run(HearOthers(cheer));
        }
        if (fallen.LastKillRun >= RunStep) boards.Enqueue((fallen.LastKillRun, Text(stopped.Words, victim.ShownName), stopped));
    }

    // Unless there is something graver to read, and once he has read what they speak of.
    Steps HearOthers(Cheer cheer)
    {
        const float UntilMate = 1, UntilEnemy = 3;      // seconds
        yield return Wait.Seconds(UntilMate);
        while (IsPraised || shownBoard != null) yield return Wait.Frame;
        Hear(cheer.Mate, mates: true);
        yield return Wait.Seconds(UntilEnemy);
        Hear(cheer.Enemy, mates: false);
    }

    void Hear(int words, bool mates)
    {
        if (words != 0 && !HasNews && MayCheer && Registry.MyPlayer is { } me) Shout(words, to: me, mates);
    }

    // One of the computer's players: the others speak for themselves.
    void Shout(int words, Player to, bool mates)
    {
        var speakers = Registry.BattleRoom.Players.FindAll(player => player.IsAI && player != to && IsMate(player) == mates);
        if (speakers.Count > 0) Say(speakers[(int)Clock.Now % speakers.Count], words, to, mates);
    }

    void Say(Player speaker, int words, Player to, bool mates)
    {
        uiNews.ShowMessage($"{speaker.ShownName}: {InHisWords(speaker, Text(words, to.ShownName))}", RunNewsSeconds, float.MaxValue);
        uiNews.message.Color = mates ? Theme.Sky : Theme.Ember;
    }

    // A text can hold several ways to say it, with a "|" between them. Each soldier has his own.
    public static string InHisWords(Player speaker, string ways)
    {
        var all = ways.Split('|');
        int letters = 0;
        foreach (char letter in speaker.ShownName) letters += letter;
        return all[letters % all.Length];
    }

    // Of my side. Over the round's closing shot he hears of it from those who fell before him.
    public void TellLoneVictor(Player victor, int against)
    {
        const int MeText = 28985, MateText = 28986;
        if (GetUIWnd(eUIWndType.DemModeRoundResult) is UIWnd_DemModeRoundResult banner)
            banner.ShowFeat(victor == Registry.MyPlayer ? Text(MeText, against) : Text(MateText, victor.ShownName, against));
        Util.PlaySound(Cue.Combos[^1], UISound.Trigger.Custom);
        Run(HearMate(victor));
    }

    Steps HearMate(Player victor)
    {
        const float UntilMate = 1;      // seconds, not slowed down
        yield return Wait.RealSeconds(UntilMate);
        Shout(LoneVictorCheer, victor, mates: true);
    }

    static bool IsMate(Player player) => Util.IsTeamPlay() && TeamTint.IsMySide(player.TeamID);

    // What is said of the score, of the time or of his state stays.
    void TellTheirRun(Player player, int run)
    {
        if (HasNews) return;
        bool isMate = IsMate(player);
        if (!isMate && run >= GreatRun)
        {
            uiNews.Call(Text(StopHimText, player.ShownName, run), RunNewsSeconds, Theme.Ember);
            Util.PlaySound(Cue.Warning, UISound.Trigger.Custom);
            return;
        }
        uiNews.ShowMessage(Text(TheirRunText, player.ShownName, run), RunNewsSeconds, float.MaxValue);
        uiNews.message.Color = isMate ? Theme.Sky : Theme.Ember;
    }

    // Not over the picture of my death or of the match's end.
    bool MayCheer => objMainPanel.Active && !(MySoldier != null && MySoldier.IsDead());

    void UpdateBoard()
    {
        if (!MayCheer)
        {
            boards.Clear();
            HideBoard();
        }
        else if (shownBoard != null)
        {
            boardLeft -= Clock.Delta;
            shownBoard.Get<Panel>()!.Alpha = Math.Clamp(boardLeft / BoardFades, 0, 1);
            if (boardLeft <= 0) HideBoard();
        }
        else if (!IsPraised && boards.TryDequeue(out var next)) ShowBoard(next.Count, next.Words, next.Look);
    }

    void ShowBoard(int count, string words, Cheer look)
    {
        EndKillMark();      // it has the same place
        (shownBoard, boardLeft) = (look.IsGreat ? objGreatBoard : objMsgBoard, look.IsGreat ? GreatBoardSeconds : BoardSeconds);
        var (board, text) = (shownBoard.Get<MsgBoard>()!, look.IsGreat ? uiGreatBoardWords : uiMsgBoardWords);
        text.Text = words;
        shownBoard.Get<Panel>()!.Alpha = 1;
        board.SetMsgBoard(true, count);
        foreach (var digit in board.uiCount)
        {
            digit.Enabled = count > 0;      // no noughts before it
            count /= 10;
        }
        if (look.IsGreat) DressInGold(board, look.IsGolden);
        Util.PlaySound(look.Cue, UISound.Trigger.Custom);
    }

    void DressInGold(MsgBoard board, bool isGolden)
    {
        objGold.Active = isGolden;
        uiGreatBoardWords.Color = isGolden ? Theme.Umber : Theme.Paper;
        foreach (var digit in board.uiCount) digit.Color = isGolden ? Theme.Umber : Theme.Signal;
        objGreatBoard.Find("Sign")!.Get<Sprite>()!.Color = isGolden ? Theme.Umber : Theme.Signal;
    }

    void HideBoard()
    {
        if (shownBoard != null) shownBoard.Get<MsgBoard>()!.SetMsgBoard(false, 0);
        shownBoard = null;
    }
}
