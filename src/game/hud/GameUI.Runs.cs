namespace Game;

// Kills without a death between them. Mine are cheered at the side, others' are news, and who ends a run is told so.
public sealed partial class GameUI
{
    const int RunText = 28962, StoppedText = 28963, TheirRunText = 28964, LostRunText = 28965;
    const int RunStep = 5;
    const float BoardSeconds = 2, BoardFades = .25f, RunNewsSeconds = 2.5f;

    [Stored] public Label uiMsgBoardWords;

    readonly Queue<(int Count, string Words, string Cue)> boards = [];
    float boardLeft;

    static int MyLastRun => MySoldier is CharacterHuman me ? me.LastKillRun : 0;
    static bool HasLostRun => MyLastRun >= RunStep;

    void TellRun(Player killer, Player victim)
    {
        if (killer.GameCharacter is not CharacterHuman he || victim.GameCharacter is not CharacterHuman fallen) return;
        bool isCheered = he.KillRun > 0 && he.KillRun % RunStep == 0;
        if (killer != Registry.MyPlayer)
        {
            if (isCheered) TellTheirRun(killer, he.KillRun);
            return;
        }
        if (isCheered) boards.Enqueue((he.KillRun, Text(RunText), Cue.Run));
        if (fallen.LastKillRun >= RunStep) boards.Enqueue((fallen.LastKillRun, Text(StoppedText, victim.ShownName), Cue.Revenge));
    }

    // What is said of the score, of the time or of his state stays.
    void TellTheirRun(Player player, int run)
    {
        if (HasNews) return;
        uiNews.ShowMessage(Text(TheirRunText, player.ShownName, run), RunNewsSeconds, float.MaxValue);
        uiNews.message.Color = Util.IsTeamPlay() && TeamTint.IsMySide(player.TeamID) ? Theme.Sky : Theme.Ember;
    }

    void HideZerosBefore(int count)
    {
        foreach (var digit in objMsgBoard.Get<MsgBoard>()!.uiCount)
        {
            digit.Enabled = count > 0;
            count /= 10;
        }
    }

    // None over the picture of my death or of the match's end.
    void UpdateBoard()
    {
        if (!objMainPanel.Active || MySoldier != null && MySoldier.IsDead())
        {
            boards.Clear();
            if (objMsgBoard.Active) SetMsgBoard(false, 0);
        }
        else if (objMsgBoard.Active)
        {
            boardLeft -= Clock.Delta;
            objMsgBoard.Get<Panel>()!.Alpha = Math.Clamp(boardLeft / BoardFades, 0, 1);
            if (boardLeft <= 0) SetMsgBoard(false, 0);
        }
        else if (boards.TryDequeue(out var next))
        {
            (uiMsgBoardWords.Text, boardLeft) = (next.Words, BoardSeconds);
            objMsgBoard.Get<Panel>()!.Alpha = 1;
            SetMsgBoard(true, next.Count);
            HideZerosBefore(next.Count);
            Util.PlaySound(next.Cue, UISound.Trigger.Custom);
        }
    }
}
